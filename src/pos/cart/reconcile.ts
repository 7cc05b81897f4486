/** Merges a read of the server's cart into the lines. */

import { cartTime } from './cartTime';
import { lineMatchKey } from './lineKeys';
import { fromServerRow, type Keys, NO_KEYS, SYNC_FAILED, toQty, withDerivedStatus } from './lines';
import { withoutRow } from './opResults';
import { hasLocalIntent } from './syncPlan';
import type { PosCartLine, PosCartRow } from './types';

export type ReadOptions = {
  /** The keys of the lines that must not change, such as lines that were written during the read. */
  inflight?: Keys;
  now?: number;
  cartSession?: string;
  /** Set this if the cashier has not seen the server's quantities. The cashier's changes are then added to these quantities. */
  addQuantities?: boolean;
};

const SIGNATURE_FIELDS = [
  ...(['id', 'qty', '_server_id', '_server_qty', '_sync_status', '_sync_error'] as const),
  ...(['_stale', '_external', '_create_uncertain', '_is_pending_delete', '_unanswered'] as const),
  ...(['unit_price', 'price_rule', 'price_tier', 'next_tier', 'addon_data', 'addon_error', 'is_flash_sale'] as const),
  ...(['products', 'product_variants', 'booking_sessions', 'booking_date', 'booking_session_id'] as const),
];

/** Returns a text that changes if the line looks different on the screen. */
export const lineSignature = (line: PosCartLine): string => JSON.stringify(SIGNATURE_FIELDS.map((field) => line[field]));

/** If one of these objects is unchanged, the line keeps the old object, so that the screens do not draw the line again. */
const OBJECT_FIELDS = ['products', 'product_variants', 'booking_sessions', 'addon_data', 'price_rule'] as const;

function mergeRow(line: PosCartLine, row: PosCartRow, { now, cartSession, addQuantities }: ReadOptions): PosCartLine {
  const serverLine = fromServerRow(row, line, cartSession);
  for (const field of OBJECT_FIELDS)
    if (JSON.stringify(line[field]) === JSON.stringify(serverLine[field])) Object.assign(serverLine, { [field]: line[field] });
  const isFailed = line._sync_status === SYNC_FAILED;
  const failure = isFailed && { _sync_status: line._sync_status, _sync_error: line._sync_error };

  if (!hasLocalIntent(line, now)) {
    const next = isFailed && line._sync_error ? { ...serverLine, ...failure } : serverLine;
    return lineSignature(next) === lineSignature(line) ? line : next;
  }
  // The server may have applied a write without a response. Adding the difference would then count that write twice.
  const mustAddDifference = addQuantities && !line._create_uncertain && !line._unanswered && !line._external_at;
  const addedOnServer = mustAddDifference ? serverLine.qty - toQty(line._server_qty) : 0;
  const qty = line._is_pending_delete ? 0 : toQty(line.qty + addedOnServer);
  const { _is_pending_delete, _attempt, _next_retry_at, _intent_at, _external_at, _external_until } = line;
  const localState = { qty, _is_pending_delete, _attempt, _next_retry_at, _intent_at, _external_at, _external_until };
  return withDerivedStatus({ ...serverLine, ...localState, ...failure, _stale: qty !== serverLine.qty });
}

function mergeMissingRow(line: PosCartLine, now: number, keepsAdded: boolean): PosCartLine | undefined {
  if (line.qty === 0) return undefined;
  if (line._server_id !== null) {
    if (line._unanswered) return line._unanswered === 'DELETE' ? withoutRow(line) : undefined;
    const addedQty = toQty(line.qty - toQty(line._server_qty));
    return keepsAdded && addedQty > 0 ? withoutRow({ ...line, qty: addedQty }) : undefined;
  }
  if (line._external_until > now) return line;
  if (line._external) return undefined;
  // The read has shown that the server has no row for this line, so the till can safely create the row.
  return withDerivedStatus({ ...line, _create_uncertain: false, _external_at: 0, _external_until: 0 });
}

export function reconcileWithServer(lines: PosCartLine[], rows: PosCartRow[], options: ReadOptions = {}): PosCartLine[] {
  const { inflight = NO_KEYS, now = cartTime(), cartSession = '', addQuantities = false } = options;
  const unmatchedRows = rows.filter((row) => row?.id);
  const takeRow = (isMatch: (row: PosCartRow) => boolean) => {
    const index = unmatchedRows.findIndex(isMatch);
    return index < 0 ? undefined : unmatchedRows.splice(index, 1)[0];
  };

  const rowsFoundById = lines.map(({ _server_id }) =>
    _server_id === null ? undefined : takeRow(({ id }) => `${id}` === `${_server_id}`),
  );
  // If the server no longer has any cart row that this till knows, another till has probably sold or emptied the order.
  const isOrderOpen = rowsFoundById.some((row) => row);
  const merged = lines.flatMap((line, i) => {
    // Find the row even for a line whose create is still running. Otherwise the row would appear as a second line.
    const row = line._server_id === null ? takeRow((other) => lineMatchKey(other) === line._match_key) : rowsFoundById[i];
    if (inflight.has(line._key)) return line;
    return (row ? mergeRow(line, row, { ...options, now }) : mergeMissingRow(line, now, addQuantities && isOrderOpen)) ?? [];
  });
  return [...merged, ...unmatchedRows.map((row) => fromServerRow(row, null, cartSession))];
}
