import { readJsonRecord } from '@/lib/net/json';
import { deleteSecure, readSecure, writeSecure } from '@/platform/storage/secureStore';
import type { ShopRecord, UserRecord } from './authCalls';

export type ShopSession = { token: string; refreshToken: string; user: UserRecord | null; shop: ShopRecord | null };

const TOKEN = 'korvanta.dashboard.access_token';
const REFRESH_TOKEN = 'korvanta.dashboard.refresh_token';
const SESSION = 'korvanta.dashboard.session';

let last: Promise<unknown> = Promise.resolve();

/** Runs the writes one after the other, so that a slow save cannot bring a session back after a sign-out. */
function inTurn(write: () => Promise<unknown>): Promise<void> {
  const done = last.then(write).then(() => {});
  last = done.catch(() => {});
  return done;
}

/**
 * Writes the session. If the write fails, deletes the old session. Otherwise, the next start would use the tokens of the old
 * session.
 */
async function writeRecord(session: ShopSession) {
  try {
    await writeSecure(SESSION, JSON.stringify(session));
  } catch (error) {
    await deleteSecure(SESSION);
    throw error;
  }
}

export const saveStoredSession = (session: ShopSession) =>
  inTurn(() =>
    Promise.all([writeSecure(TOKEN, session.token), writeSecure(REFRESH_TOKEN, session.refreshToken), writeRecord(session)]),
  );

export const clearStoredSession = () => inTurn(() => Promise.all([TOKEN, REFRESH_TOKEN, SESSION].map(deleteSecure)));

export async function readStoredSession(): Promise<ShopSession | null> {
  const stored = readJsonRecord<Partial<ShopSession>>(await readSecure(SESSION)) ?? {};
  const token = stored.token || (await readSecure(TOKEN));
  const refreshToken = stored.refreshToken || (await readSecure(REFRESH_TOKEN));
  if (!token || !refreshToken) return null;
  return { token, refreshToken, user: stored.user ?? null, shop: stored.shop ?? null };
}
