import { File, Paths } from 'expo-file-system';

/** Each value has its own file, because Android's key-value store cannot read values of more than 2 MB. */
const fileOf = (key: string) => new File(Paths.document, `${key.replace(/[^\w-]/g, '_')}.json`);

export async function readLargeValue(key: string): Promise<string | null> {
  const file = fileOf(key);
  return file.exists ? file.text() : null;
}

export const writeLargeValue = async (key: string, value: string): Promise<void> => fileOf(key).write(value);
