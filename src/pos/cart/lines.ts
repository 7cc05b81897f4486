/** Creates and changes cart lines. No function changes a list in place. */

import type { PosCatalogProduct } from '@/pos/goods/types';
import { cartTime } from './cartTime';
import { cloneAddonData, isLocalId, legacyFingerprint, lineMatchKey, newLocalKey, parseAddonData } from './lineKeys';
import type { SharedCartRow } from './sharedList';
import type { CartChoice, Id, PosCartItem, PosCartLine, PosCartRow } from './types';

export const SYNC_PENDING = 'PENDING';
export const SYNC_FAILED = 'FAILED';
export const MAX_AUTO_ATTEMPTS = 4;
export const EXTERNAL_WINDOW_MS = 2500;

export type Keys = ReadonlySet<string>;
export const NO_KEYS: Keys = new Set();

export function toQty(value: unknown): number {
  const qty = Math.floor(Number(value));
  return Number.isFinite(qty) && qty > 0 ? qty : 0;
}

/** The highest quantity of the line at its flash-sale price, or 0 if there is no limit. */
export function flashSaleLimit(line: PosCartLine): number {
  const item = line.product_varian_id ? line.product_variants : line.products;
  return (line.is_flash_sale && Number(item?.flash_sales_limit)) || 0;
}

/** Whether the server's cart may differ from this line. */
export function needsOp(line?: PosCartLine | null): boolean {
  if (!line) return false;
  if (line._create_uncertain) return true;
  if (line._server_id === null) return line.qty > 0;
  return line.qty === 0 || line.qty !== line._server_qty || line._unanswered !== null;
}

export function withDerivedStatus(line: PosCartLine): PosCartLine {
  if (line._sync_status === SYNC_FAILED) return line;
  return needsOp(line) ? { ...line, _sync_status: SYNC_PENDING } : { ...line, _sync_status: null, _sync_error: null };
}

export const NO_FAILURES = { _sync_status: null, _sync_error: null, _attempt: 0, _next_retry_at: 0 } as const;

const INITIAL_SYNC_STATE = {
  ...NO_FAILURES,
  _server_id: null,
  _server_qty: null,
  _intent_at: 0,
  _external_at: 0,
  _external_until: 0,
  _external: false,
  _create_uncertain: false,
  _unanswered: null,
  _is_pending_delete: false,
  _optimistic: false,
  _stale: false,
} as const;

export const replaceLine = (lines: PosCartLine[], line: PosCartLine): PosCartLine[] =>
  lines.map((other) => (other._key === line._key ? line : other));

export function fromServerRow(row: PosCartRow, previous?: PosCartLine | null, cartSession = ''): PosCartLine {
  const qty = toQty(row.qty);
  return {
    ...row,
    ...INITIAL_SYNC_STATE,
    id: row.id,
    qty,
    addon_data: parseAddonData(row.addon_data),
    _key: previous?._key ?? `srv-${row.id}`,
    _fingerprint: legacyFingerprint(row, cartSession),
    _match_key: lineMatchKey(row),
    _server_id: row.id,
    _server_qty: qty,
  };
}

export const isServerRow = (row: SharedCartRow): boolean => !isLocalId(row.id) && !row._optimistic;

const isLine = (row: SharedCartRow): row is PosCartLine => !!row._key && !!row._match_key;

/** Makes a line from a row that another screen has written. */
export function ensureLine(row: SharedCartRow, cartSession = ''): PosCartLine {
  if (isLine(row)) return row;
  if (isServerRow(row)) return fromServerRow(row, null, cartSession);
  const key = String(row._key || row.local_id || row.id || newLocalKey());
  return withDerivedStatus({
    ...row,
    ...INITIAL_SYNC_STATE,
    id: row.id || key,
    qty: toQty(row.qty),
    addon_data: parseAddonData(row.addon_data),
    _key: key,
    _fingerprint: row._fingerprint || legacyFingerprint(row, cartSession),
    _match_key: lineMatchKey(row),
    _sync_status: row._sync_status ?? null,
    _sync_error: row._sync_error ?? null,
    _optimistic: true,
    _stale: true,
  });
}

/** Returns the product, the variant and the booking session that a line shows until the server responds. */
export function snapshotsOf(product: PosCatalogProduct | null | undefined, choice: CartChoice) {
  const findById = <Row extends { id?: Id }>(rows: Row[] | null | undefined, id?: Id | null) =>
    (id && rows?.find((row) => Number(row.id) === Number(id))) || null;
  return {
    products: product ?? null,
    product_variants: findById(product?.product_variants, choice.product_varian_id),
    booking_sessions: findById(product?.booking_sessions, choice.booking_session_id),
  };
}

const withNewQty = (line: PosCartLine, qty: number, changedAt: number) =>
  withDerivedStatus({ ...line, ...NO_FAILURES, qty, _is_pending_delete: qty === 0, _intent_at: changedAt, _stale: true });

export function addItemToLines(lines: PosCartLine[], item: PosCartItem, changedAt = cartTime()): PosCartLine[] {
  const qty = toQty(item.qty) || 1;
  const addons = parseAddonData(item.addon_data);
  const choice = {
    product_id: item.product_id || null,
    product_varian_id: item.product_varian_id || null,
    booking_date: item.booking_date || null,
    booking_session_id: item.booking_session_id || null,
    addon_data: addons && cloneAddonData(addons),
  };
  const matchKey = lineMatchKey(choice);
  const existingLine = lines.find((line) => line._match_key === matchKey);
  if (existingLine) return replaceLine(lines, withNewQty(existingLine, existingLine.qty + qty, changedAt));

  const key = newLocalKey(changedAt);
  const line: PosCartLine = {
    ...INITIAL_SYNC_STATE,
    ...choice,
    ...snapshotsOf(item.product, choice),
    id: key,
    local_id: key,
    cart_session: item.cart_session ?? '',
    qty,
    _key: key,
    _fingerprint: legacyFingerprint(choice, item.cart_session),
    _match_key: matchKey,
    _optimistic: true,
  };
  return [...lines, withNewQty(line, qty, changedAt)];
}

/** A quantity of 0 hides the line. The line stays in the list until the server has deleted its row. */
export function setLineQty(lines: PosCartLine[], key: string, value: unknown, changedAt = cartTime()): PosCartLine[] {
  const line = lines.find(({ _key }) => _key === key);
  const qty = toQty(value);
  if (!line || (line.qty === qty && line._is_pending_delete === (qty === 0))) return lines;
  return replaceLine(lines, withNewQty(line, qty, changedAt));
}

export function changeLineQty(lines: PosCartLine[], key: string, change = 0, changedAt = cartTime()): PosCartLine[] {
  const line = lines.find(({ _key }) => _key === key);
  return line ? setLineQty(lines, key, line.qty + change, changedAt) : lines;
}

export const visibleLines = (lines: readonly PosCartLine[]): PosCartLine[] =>
  lines.filter((line) => !line._is_pending_delete && line.qty > 0);

/** Drops removed lines, but only if the server surely has no row for them. */
export const pruneLines = (lines: PosCartLine[], inflight = NO_KEYS): PosCartLine[] =>
  lines.filter((line) => line.qty > 0 || inflight.has(line._key) || line._server_id !== null || line._create_uncertain);

export type OrderCartRow = { id: Id | null; notes: string | null };

export const buildOrderCartRows = (lines: readonly PosCartLine[], notes: Record<string, string> = {}): OrderCartRow[] =>
  visibleLines(lines).map((line) => ({ id: line._server_id, notes: notes[line._key] ?? null }));
