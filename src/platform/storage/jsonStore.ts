import { createTurns } from '@/lib/net/turns';
import { readValue, writeValue } from './keyValue';

const runInOrder = createTurns();

/** Returns undefined if the text is not JSON, so that the next change overwrites the text. */
async function readStored(key: string): Promise<unknown> {
  const text = await readValue(key);
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

/** Returns the stored value after all earlier changes are done. Throws if the device cannot read it. */
export const readJson = (key: string): Promise<unknown> => runInOrder(key, () => readStored(key));

/** Reads, changes and writes the value in one step, so that two quick changes are both kept. */
export const updateJson = <Value>(key: string, change: (stored: unknown) => Value): Promise<Value> =>
  runInOrder(key, async () => {
    const value = change(await readStored(key));
    await writeValue(key, JSON.stringify(value));
    return value;
  });
