import { readSecure } from '@/platform/storage/secureStore';

/** Returns a stored preference, or undefined if it is missing, unknown or unreadable. */
export async function readPreference<T extends string>(key: string, allowedValues: readonly T[]): Promise<T | undefined> {
  const stored = await readSecure(key).catch(() => null);
  return allowedValues.find((value) => value === stored);
}
