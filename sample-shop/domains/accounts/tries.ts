import { Refusal, type Shop } from '../../shop';
import type { Row } from '../../store';

/** Counts wrong attempts in a database row. After too many, the row is locked for a while. */

export const secondsLocked = (row: Row): number =>
  row.locked_until ? Math.max(0, Math.ceil((Date.parse(row.locked_until) - Date.now()) / 1000)) : 0;

/** Returns the number of attempts that are left. */
export function countWrong(row: Row, { most, seconds }: { most: number; seconds: number }): number {
  row.wrong_tries = (row.wrong_tries ?? 0) + 1;
  if (row.wrong_tries < most) return most - row.wrong_tries;
  Object.assign(row, { wrong_tries: 0, locked_until: new Date(Date.now() + seconds * 1000).toISOString() });
  return 0;
}

export function refuseLocked(row: Row, http: number, code: string) {
  const retry_after = secondsLocked(row);
  if (retry_after) throw new Refusal(http, code, 'Terlalu banyak percobaan. Coba lagi nanti.', { retry_after });
}

/** Returns a row that counts wrong attempts at `what`. Use this if no other row can count them. */
export const triesOf = ({ store }: Shop, what: string): Row =>
  store.where('tries', 'what', what)[0] ?? store.add('tries', { what });
