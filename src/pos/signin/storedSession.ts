import { localDate, readInstant } from '@/lib/time/dates';
import { readSecure, writeSecure } from '@/platform/storage/secureStore';
import type { PosSession } from '@/pos/data/session';

/** The storage key of the session, if the till runs without the dashboard. "{}" means that nobody is signed in. */
export const SESSION_KEY = 'user';

/** Returns the stored session. It can be used until the end of the day on which it expires. */
export async function readStoredSession(now = Date.now()): Promise<PosSession> {
  try {
    const session: PosSession = JSON.parse((await readSecure(SESSION_KEY)) ?? '{}');
    const end = readInstant(session.expired);
    if (end === undefined || localDate(now) <= localDate(end)) return session;
    await writeSecure(SESSION_KEY, '{}');
  } catch {
    // An unreadable session signs nobody in.
  }
  return {};
}
