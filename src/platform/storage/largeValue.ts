import { File, Paths } from 'expo-file-system';

const fileOf = (key: string) => new File(Paths.document, `${key.replace(/[^\w-]/g, '_')}.json`);

/** Caches of many megabytes. Android's key-value store cannot read back a value over 2 MB, so each is a file. */
export async function readLargeValue(key: string): Promise<string | null> {
  const file = fileOf(key);
  return file.exists ? file.text() : null;
}

export const writeLargeValue = async (key: string, value: string): Promise<void> => fileOf(key).write(value);
