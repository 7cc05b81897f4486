import * as SecureStore from 'expo-secure-store';
import { createTurns } from '@/lib/net/turns';

/** Some phones store at most 2 KB under a key, so a longer value is split into parts with their own keys. */
const MAX_BYTES = 2000;
/** If a value is split into 3 parts, the key of the value stores "korvanta-pieces:a:3" or "korvanta-pieces:b:3". */
const POINTER = /^korvanta-pieces:([ab]):(\d+)$/;
const runInOrder = createTurns();

const partKeys = (key: string, keySet: string, count: number) => Array.from({ length: count }, (_, i) => `${key}.${keySet}${i}`);

/** Returns the text that is stored under the key itself, and the keys of the parts that this text refers to. */
async function readHead(key: string) {
  const text = await SecureStore.getItemAsync(key);
  const [, keySet, count = 0] = POINTER.exec(text ?? '') ?? [];
  return { text, keySet, keys: partKeys(key, keySet, Number(count)) };
}

/** A value that the phone can no longer read can still be replaced or deleted. */
const headToReplace = (key: string) => readHead(key).catch(() => ({ keySet: undefined, keys: [] }));

const deleteKeys = (keys: string[]) => Promise.allSettled(keys.map((key) => SecureStore.deleteItemAsync(key)));

/** Splits a value by its length in UTF-8, and never inside a character. */
function splitIntoParts(value: string): string[] {
  const parts = [''];
  let bytes = 0;
  for (const character of value) {
    const code = character.codePointAt(0)!;
    const size = code < 0x80 ? 1 : code < 0x800 ? 2 : code < 0x10000 ? 3 : 4;
    if (bytes + size > MAX_BYTES) {
      parts.push('');
      bytes = 0;
    }
    parts[parts.length - 1] += character;
    bytes += size;
  }
  return parts;
}

export const readSecure = (key: string): Promise<string | null> =>
  runInOrder(key, async () => {
    const { text, keySet, keys } = await readHead(key);
    if (!keySet) return text;
    const parts = await Promise.all(keys.map((partKey) => SecureStore.getItemAsync(partKey)));
    return parts.includes(null) ? null : parts.join('');
  });

export const writeSecure = (key: string, value: string): Promise<void> =>
  runInOrder(key, async () => {
    const previous = await headToReplace(key);
    const parts = splitIntoParts(value);
    // Do not overwrite the previous parts, because an interrupted write must keep the previous value.
    const keySet = previous.keySet === 'a' ? 'b' : 'a';
    const keys = parts.length > 1 ? partKeys(key, keySet, parts.length) : [];
    try {
      for (const [i, partKey] of keys.entries()) await SecureStore.setItemAsync(partKey, parts[i]);
      await SecureStore.setItemAsync(key, keys.length ? `korvanta-pieces:${keySet}:${keys.length}` : value);
    } catch (error) {
      await deleteKeys(keys);
      throw error;
    }
    await deleteKeys(previous.keys);
  });

export const deleteSecure = (key: string): Promise<void> =>
  runInOrder(key, async () => {
    const { keys } = await headToReplace(key);
    await SecureStore.deleteItemAsync(key);
    await deleteKeys(keys);
  });
