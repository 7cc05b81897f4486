import { readJsonRecord } from '@/lib/net/json';
import { deleteSecure, readSecure, writeSecure } from '@/platform/storage/secureStore';
import type { ShopRecord, UserRecord } from './authCalls';

export type ShopSession = { token: string; refreshToken: string; user: UserRecord | null; shop: ShopRecord | null };

const TOKEN = 'korvanta.dashboard.access_token';
const REFRESH_TOKEN = 'korvanta.dashboard.refresh_token';
const SESSION = 'korvanta.dashboard.session';

let lastWrite: Promise<unknown> = Promise.resolve();

/** Runs the writes one after the other, so that a slow save cannot bring a session back after a sign-out. */
function runInTurn(write: () => Promise<unknown>): Promise<void> {
  const done = lastWrite.then(write).then(() => {});
  lastWrite = done.catch(() => {});
  return done;
}

/** Writes the session. If the write fails, deletes the old session. Otherwise, the next start would use its tokens. */
async function writeSession(session: ShopSession) {
  try {
    await writeSecure(SESSION, JSON.stringify(session));
  } catch (error) {
    await deleteSecure(SESSION);
    throw error;
  }
}

export const saveStoredSession = (session: ShopSession) =>
  runInTurn(() =>
    Promise.all([writeSecure(TOKEN, session.token), writeSecure(REFRESH_TOKEN, session.refreshToken), writeSession(session)]),
  );

export const clearStoredSession = () => runInTurn(() => Promise.all([TOKEN, REFRESH_TOKEN, SESSION].map(deleteSecure)));

export async function readStoredSession(): Promise<ShopSession | null> {
  const stored = readJsonRecord<Partial<ShopSession>>(await readSecure(SESSION)) ?? {};
  const token = stored.token || (await readSecure(TOKEN));
  const refreshToken = stored.refreshToken || (await readSecure(REFRESH_TOKEN));
  if (!token || !refreshToken) return null;
  return { token, refreshToken, user: stored.user ?? null, shop: stored.shop ?? null };
}
