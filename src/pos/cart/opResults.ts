/** Applies the result of an operation to its line, which the cashier may have changed since the request. */

import { backoffMs, type PosCartApiResult, type PosCartFailure } from './apiResult';
import type { PosCartWriteResult } from './cartRequests';
import { cartTime } from './cartTime';
import { MAX_AUTO_ATTEMPTS, replaceLine, SYNC_FAILED, SYNC_PENDING, toQty, withDerivedStatus } from './lines';
import type { PosCartLine, PosCartNotice, PosCartOp, PosCartRow } from './types';

export type RefusalNotice = Omit<PosCartNotice, 'id'>;
type Outcome = { lines: PosCartLine[]; notice: RefusalNotice | null };

const CONFIRMED = { _attempt: 0, _next_retry_at: 0, _unanswered: null } as const;

const isNotFound = (failure: PosCartFailure) => failure.kind !== 'network' && /not found/i.test(failure.message);

/** Whether the result proves that the row no longer exists. */
export const isRowGone = (op: PosCartOp, result: PosCartApiResult): boolean =>
  op.type !== 'CREATE' && (result.ok ? op.type === 'DELETE' : isNotFound(result));

/** Removes the deleted row from a line whose goods the cashier still wants. The till then creates a new row. */
export const withoutRow = (line: PosCartLine): PosCartLine =>
  withDerivedStatus({ ...line, ...CONFIRMED, id: line._key, _server_id: null, _server_qty: null });

/** Sets the line back to the confirmed quantity, so that the till does not repeat a refused change. */
export const giveUpChange = (lines: PosCartLine[], key: string): PosCartLine[] =>
  lines.map((line) =>
    line._key === key && line.qty > 0 ? withDerivedStatus({ ...line, ...CONFIRMED, qty: toQty(line._server_qty) }) : line,
  );

function markUnanswered(line: PosCartLine, op: PosCartOp, message: string, now: number): PosCartLine {
  const attempt = line._attempt + 1;
  const givesUp = attempt >= MAX_AUTO_ATTEMPTS;
  return {
    ...line,
    ...(op.type === 'CREATE' ? { _create_uncertain: true } : { _unanswered: line._unanswered === 'DELETE' ? 'DELETE' : op.type }),
    _attempt: attempt,
    _next_retry_at: now + backoffMs(attempt),
    _sync_status: givesUp ? SYNC_FAILED : SYNC_PENDING,
    _sync_error: givesUp ? message || 'Network error. Tap retry.' : null,
  };
}

function applyCreate(lines: PosCartLine[], line: PosCartLine, sentQty: number, row: Partial<PosCartRow> | null): PosCartLine[] {
  if (!row?.id) return replaceLine(lines, { ...line, _create_uncertain: true });
  // `row.qty` is higher than `sentQty` if the server has added the sent units to an existing row.
  const confirmedQty = toQty(row.qty ?? sentQty);
  const duplicate = lines.find((other) => other !== line && String(other._server_id) === String(row.id));
  const unsentQty = line.qty - sentQty + (duplicate ? duplicate.qty - toQty(duplicate._server_qty) : 0);
  const createdLine = withDerivedStatus({
    ...line,
    ...CONFIRMED,
    id: row.id,
    qty: line._is_pending_delete ? 0 : toQty(confirmedQty + unsentQty),
    _server_id: row.id,
    _server_qty: confirmedQty,
    _create_uncertain: false,
    _optimistic: false,
    _stale: true,
  });
  return replaceLine(lines, createdLine).filter((other) => other !== duplicate);
}

export function applyOpResult(lines: PosCartLine[], op: PosCartOp, result: PosCartWriteResult, now = cartTime()): Outcome {
  const line = lines.find(({ _key }) => _key === op.key);
  if (!line) return { lines, notice: null };
  const replaceWith = (next: PosCartLine, notice: Outcome['notice'] = null) => ({ lines: replaceLine(lines, next), notice });
  const removeLine = (notice: Outcome['notice'] = null) => ({ lines: lines.filter((other) => other !== line), notice });

  if (result.ok) {
    if (op.type === 'CREATE') return { lines: applyCreate(lines, line, op.qty, result.data), notice: null };
    if (op.type === 'UPDATE') return replaceWith(withDerivedStatus({ ...line, ...CONFIRMED, _server_qty: op.qty, _stale: true }));
    return line.qty === 0 ? removeLine() : replaceWith(withoutRow(line));
  }
  const { kind, message } = result;
  if (kind === 'network') return replaceWith(markUnanswered(line, op, message, now));

  const label = line.products?.product_name || 'Item';
  const notice: RefusalNotice = { type: 'error', kind, key: line._key, label, message: message || 'Request refused' };
  if (op.type === 'CREATE') return removeLine(notice);
  if (isNotFound(result)) {
    // This till has asked to delete the row, so a missing row is no refusal.
    const isDeleted = op.type === 'DELETE' || line._unanswered === 'DELETE';
    if (isDeleted) return line.qty === 0 ? removeLine() : replaceWith(withoutRow(line));
    return removeLine(notice);
  }
  const restoredLine: PosCartLine = {
    ...line,
    qty: toQty(line._server_qty),
    _is_pending_delete: false,
    _attempt: 0,
    _next_retry_at: 0,
    _sync_status: SYNC_FAILED,
    _sync_error: message || 'Refused by server',
  };
  return replaceWith(restoredLine, notice);
}
