import { readSecure } from '@/platform/storage/secureStore';

export async function readPreference<T extends string>(key: string, allowedValues: readonly T[]): Promise<T | undefined> {
  const stored = await readSecure(key).catch(() => null);
  return allowedValues.find((value) => value === stored);
}
