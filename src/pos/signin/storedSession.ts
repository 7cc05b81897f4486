import { localDate, readInstant } from '@/lib/time/dates';
import { readSecure, writeSecure } from '@/platform/storage/secureStore';
import type { PosSession } from '@/pos/data/session';

/** Where a till that runs alone keeps who is signed in; "{}" for nobody. */
export const SESSION_KEY = 'user';

/** Whoever signed in here last, until the end of the day on which that runs out. */
export async function readStoredSession(now = Date.now()): Promise<PosSession> {
  try {
    const session: PosSession = JSON.parse((await readSecure(SESSION_KEY)) ?? '{}');
    const end = readInstant(session.expired);
    if (end === undefined || localDate(now) <= localDate(end)) return session;
    await writeSecure(SESSION_KEY, '{}');
  } catch {
    // What cannot be read signs nobody in.
  }
  return {};
}
