import * as SecureStore from 'expo-secure-store';
import { createTurns } from '@/lib/net/turns';

/**
 * Secrets and preferences, kept encrypted on the device. Some phones take no more than 2 KB a value, so a longer one is kept
 * in pieces, and its own key only says where they are. Two sets of pieces take turns: a write that is cut short leaves the
 * value before it whole.
 */

const MOST_BYTES = 2000;
const POINTER = /^korvanta-pieces:([ab]):(\d+)$/;
const inTurn = createTurns();

const pieceKeys = (key: string, set: string, count: number) => Array.from({ length: count }, (_, i) => `${key}.${set}${i}`);

/** What a key holds itself, and the pieces that this points to. */
async function headOf(key: string) {
  const text = await SecureStore.getItemAsync(key);
  const [, set, count = 0] = POINTER.exec(text ?? '') ?? [];
  return { text, set, keys: pieceKeys(key, set, Number(count)) };
}

/** What can no longer be read, as after a lost key of the phone, must still be written over. */
const headToReplace = (key: string) => headOf(key).catch(() => ({ set: undefined, keys: [] }));

const drop = (keys: string[]) => Promise.allSettled(keys.map((key) => SecureStore.deleteItemAsync(key)));

/** By its bytes in UTF-8, and never within a character. */
function cut(value: string): string[] {
  const pieces = [''];
  let bytes = 0;
  for (const character of value) {
    const code = character.codePointAt(0)!;
    const size = code < 0x80 ? 1 : code < 0x800 ? 2 : code < 0x10000 ? 3 : 4;
    if (bytes + size > MOST_BYTES) {
      pieces.push('');
      bytes = 0;
    }
    pieces[pieces.length - 1] += character;
    bytes += size;
  }
  return pieces;
}

export const readSecure = (key: string): Promise<string | null> =>
  inTurn(key, async () => {
    const { text, set, keys } = await headOf(key);
    if (!set) return text;
    const pieces = await Promise.all(keys.map((piece) => SecureStore.getItemAsync(piece)));
    return pieces.includes(null) ? null : pieces.join('');
  });

export const writeSecure = (key: string, value: string): Promise<void> =>
  inTurn(key, async () => {
    const before = await headToReplace(key);
    const pieces = cut(value);
    const set = before.set === 'a' ? 'b' : 'a';
    const keys = pieces.length > 1 ? pieceKeys(key, set, pieces.length) : [];
    try {
      for (const [i, piece] of keys.entries()) await SecureStore.setItemAsync(piece, pieces[i]);
      await SecureStore.setItemAsync(key, keys.length ? `korvanta-pieces:${set}:${keys.length}` : value);
    } catch (error) {
      await drop(keys);
      throw error;
    }
    await drop(before.keys);
  });

export const deleteSecure = (key: string): Promise<void> =>
  inTurn(key, async () => {
    const { keys } = await headToReplace(key);
    await SecureStore.deleteItemAsync(key);
    await drop(keys);
  });
