import { readSecure } from '@/platform/storage/secureStore';

/** Returns a stored preference, or undefined if it is missing, unknown or unreadable. */
export async function readPreference<T extends string>(key: string, known: readonly T[]): Promise<T | undefined> {
  const stored = await readSecure(key).catch(() => null);
  return known.find((value) => value === stored);
}
