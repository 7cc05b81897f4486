/** Decides what must be sent to the server, and when. */

import { cartTime } from './cartTime';
import { NO_FAILURES, NO_KEYS, needsOp, SYNC_FAILED, withDerivedStatus } from './lines';
import type { PosCartLine, PosCartOp } from './types';

export type PosCartPlan = { ops: PosCartOp[]; needReconcile: boolean; nextWakeAt: number | null };

/** Whether another screen of the app has made the line's last change. That screen sends the change, so `planOps` does not. */
const isChangedByOtherScreen = (line: PosCartLine) => line._external_at !== 0 && line._intent_at <= line._external_at;

/** Whether the line holds a change that the server may not have. */
export const hasLocalIntent = (line: PosCartLine, now = cartTime()): boolean =>
  line._external_until > now || (!isChangedByOtherScreen(line) && needsOp(line));

/** Whether the line must be sent, or another screen has added the line and will create its row. */
export const isUnsettled = (line: PosCartLine): boolean => needsOp(line) || line._external;

export const isFrozen = (line: PosCartLine, now = cartTime()): boolean => line._external_until > now || line._external;

function opFor(line: PosCartLine): PosCartOp {
  const { _key: key, _server_id: cart_id, qty, product_varian_id, addon_data, booking_date, booking_session_id } = line;
  if (cart_id !== null) return qty === 0 ? { type: 'DELETE', key, cart_id } : { type: 'UPDATE', key, qty, cart_id };
  const body = {
    product_id: line.product_id!,
    cart_session: line.cart_session ?? '',
    qty,
    ...(product_varian_id ? { product_varian_id } : null),
    ...(addon_data ? { addon_data } : null),
    ...(booking_date ? { booking_date } : null),
    ...(booking_session_id ? { booking_session_id } : null),
    // If the row of a pass must be created again, the pass keeps its holder and its start date.
    ...(line.pass_start_date ? { pass_start_date: line.pass_start_date } : null),
    ...(line.pass_holder_label ? { pass_holder_label: line.pass_holder_label } : null),
    ...(line.pass_holder_attendee_id ? { pass_holder_attendee_id: line.pass_holder_attendee_id } : null),
  };
  return { type: 'CREATE', key, qty, body };
}

/** Returns what to send now. Set `force` to include failed lines, and lines that still wait for their retry. */
export function planOps(lines: PosCartLine[], { inflight = NO_KEYS, now = cartTime(), force = false } = {}): PosCartPlan {
  const plan: PosCartPlan = { ops: [], needReconcile: false, nextWakeAt: null };
  const wakeAt = (time: number) => {
    plan.nextWakeAt = Math.min(plan.nextWakeAt ?? time, time);
  };
  for (const line of lines) {
    if (!isUnsettled(line) || inflight.has(line._key) || (line._sync_status === SYNC_FAILED && !force)) continue;
    if (line._external_until > now) wakeAt(line._external_until);
    else if (isFrozen(line, now) || isChangedByOtherScreen(line)) plan.needReconcile = true;
    else if (line._next_retry_at > now && !force) wakeAt(line._next_retry_at);
    // Re-read the cart first, because a second request could add the goods twice.
    else if (line._create_uncertain) plan.needReconcile = true;
    else plan.ops.push(opFor(line));
  }
  return plan;
}

export const isSettled = (lines: PosCartLine[], inflight = NO_KEYS): boolean => inflight.size === 0 && !lines.some(isUnsettled);

export const failedLines = (lines: PosCartLine[]): PosCartLine[] => lines.filter((line) => line._sync_status === SYNC_FAILED);

export const forceRetry = (lines: PosCartLine[], keys: string[] | null = null): PosCartLine[] =>
  lines.map((line) =>
    (!keys || keys.includes(line._key)) && (needsOp(line) || line._sync_status === SYNC_FAILED)
      ? withDerivedStatus({ ...line, ...NO_FAILURES })
      : line,
  );
