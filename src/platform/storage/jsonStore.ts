import { createTurns } from '@/lib/net/turns';
import { readValue, writeValue } from './keyValue';

const inTurn = createTurns();

/** A text that is no JSON counts as absent, so that the next change writes over it. */
async function read(key: string): Promise<unknown> {
  const text = await readValue(key);
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

/** What is stored under a key, after all changes that were asked for before. Fails where the device does. */
export const readJson = (key: string): Promise<unknown> => inTurn(key, () => read(key));

/** Reads, changes and writes in one turn: of two quick changes, neither is lost. Fails where the device does. */
export const updateJson = <Value>(key: string, change: (stored: unknown) => Value): Promise<Value> =>
  inTurn(key, async () => {
    const value = change(await read(key));
    await writeValue(key, JSON.stringify(value));
    return value;
  });
