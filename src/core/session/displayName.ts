/*
 * Picks the name to show for a user: the first field that still has words after clean-up, else the
 * fallback.
 */
import type { UserRecord } from './authCalls';

/** Returns "Front Desk Two" for "front_desk.two@shop.test". */
function readableName(value: unknown): string {
  // Without `?? ''`, a missing field would turn into the name "Undefined".
  const words = String(value ?? '')
    .trim()
    .split('@')[0]
    .split(/[\s._-]+/);
  return words
    .filter(Boolean)
    .map((word) => word[0].toUpperCase() + word.slice(1).toLowerCase())
    .join(' ');
}

export function getUserDisplayName(user: Partial<UserRecord> | null | undefined, fallback = 'Korvanta User'): string {
  const names = [user?.staff_name, user?.fullname, user?.username, user?.staff_username, user?.email];
  return names.map(readableName).find(Boolean) ?? fallback;
}
