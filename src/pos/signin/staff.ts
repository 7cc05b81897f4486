/*
 * Reads the name, role and sign-in method of staff from sessions that keep these in different
 * places.
 */
import { initialsOf } from '@/lib/text/initials';
import type { PosSession } from '@/pos/data/session';

export const isPinSession = ({ via, session }: PosSession): boolean => via === 'pin' || session?.via === 'pin';

/**
 * `Array.from` splits by code point, so a letter made of two code units stays whole.
 */
export const firstLetter = (name: unknown, withoutName: string): string => Array.from(initialsOf(name))[0] ?? withoutName;

/** Returns the signed-in staff member, and whether they used a PIN or a password. */
export function servingStaff({ user, staff, ...session }: PosSession) {
  // An empty `user` still wins over `staff` here, because `??` skips only null and undefined.
  const person = user ?? staff ?? {};
  return {
    name: person.staff_name || person.fullname || session.fullname || '',
    role: person.staff_role || session.staff_role || '',
    via: isPinSession(session) ? 'PIN' : 'PASSWORD',
  };
}

/** Formats "CASHIER" as "Cashier". */
export function roleLabel(role?: string | null): string {
  const [first = '', ...rest] = role?.trim().toLowerCase() ?? '';
  return first.toUpperCase() + rest.join('');
}

export const KITCHEN_ROLE = 'KITCHEN';

export function isKitchenRole(session?: PosSession | null): boolean {
  // Unlike `servingStaff`, this goes on to `staff` if `user` has no role.
  const role = session?.user?.staff_role || session?.staff?.staff_role || session?.staff_role;
  return role?.trim().toUpperCase() === KITCHEN_ROLE;
}

export const soldByName = (order?: { sold_by_name?: unknown } | null): string =>
  typeof order?.sold_by_name === 'string' ? order.sold_by_name.trim() : '';
