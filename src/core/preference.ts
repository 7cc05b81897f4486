import { readSecure } from '@/platform/storage/secureStore';

/** A stored preference, or none when it is missing, unknown or the store cannot be read. */
export async function readPreference<T extends string>(key: string, known: readonly T[]): Promise<T | undefined> {
  const stored = await readSecure(key).catch(() => null);
  return known.find((value) => value === stored);
}
