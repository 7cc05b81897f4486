/** Applies what other screens do to the cart: rows that they write into the shared list, and actions that they have stored. */

import { cartTime } from './cartTime';
import { isLocalId, lineMatchKey } from './lineKeys';
import {
  addItemToLines,
  EXTERNAL_WINDOW_MS,
  ensureLine,
  isServerRow,
  SYNC_FAILED,
  SYNC_PENDING,
  setLineQty,
  toQty,
} from './lines';
import type { SharedCartRow } from './sharedList';
import { hasLocalIntent } from './syncPlan';
import type { PosCartSyncAction } from './syncQueue';
import type { PosCartLine } from './types';

type Ingested = { kind: 'server' | 'local'; lines: PosCartLine[]; changed: boolean };
type IngestOptions = {
  now?: number;
  cartSession?: string;
  /** The shared list before the other screen changed it. */
  baseLines?: SharedCartRow[] | null;
};

const localKeyOf = (row: SharedCartRow): string | undefined =>
  row._key || (isLocalId(row.id) && String(row.local_id || row.id || '')) || undefined;
const externalWindow = (now: number) => ({ _external_at: now, _external_until: now + EXTERNAL_WINDOW_MS });

const actionIdsOf = ({ _pending_action: action }: SharedCartRow): string[] =>
  Array.isArray(action?.action_ids) ? action.action_ids : [];

/** Lets the cart send the line to the server, because another screen of the app has failed to send the line. */
const takeOverLine = (line: PosCartLine, row: SharedCartRow, now: number): PosCartLine => ({
  ...line,
  _legacy_action_ids: actionIdsOf(row),
  _external: false,
  _external_at: 0,
  _external_until: 0,
  // The server may have created the line's row, although the other screen reports a failure.
  _create_uncertain: line._server_id === null,
  _sync_status: SYNC_PENDING,
  _sync_error: null,
  _intent_at: now,
});

function createExternalLine(row: SharedCartRow, now: number, cartSession: string): PosCartLine {
  const line = ensureLine(row, cartSession);
  if (row._sync_status === SYNC_FAILED) return takeOverLine(line, row, now);
  const pendingStatus = { _sync_status: SYNC_PENDING, _sync_error: null } as const;
  return { ...line, ...pendingStatus, ...externalWindow(now), _external: true, _legacy_action_ids: actionIdsOf(row) };
}

function withDifference(line: PosCartLine, difference: number, now: number): PosCartLine {
  if (difference === 0) return line;
  const qty = toQty(line.qty + difference);
  // If the server does not have this till's own change yet, the next read must not replace the new quantity.
  const isUnsent = !line._external && hasLocalIntent({ ...line, _external_until: 0 }, now);
  const unsentFields = isUnsent && { _intent_at: now + 1, _create_uncertain: line._server_id === null };
  return { ...line, ...externalWindow(now), ...unsentFields, qty, _is_pending_delete: qty === 0, _stale: true };
}

export function ingestExternalRows(lines: PosCartLine[], sharedRows: SharedCartRow[], options: IngestOptions = {}): Ingested {
  const { now = cartTime(), cartSession = '', baseLines } = options;
  const rows = sharedRows.filter(Boolean);
  if (rows.every((row) => !row._key && isServerRow(row))) return { kind: 'server', lines, changed: false };
  // The rest of this function runs only in tests, because other screens write only rows from the server today.

  const findBaseRow = (key: string) => baseLines?.find((row) => localKeyOf(row) === key);
  const linesByKey = new Map(lines.map((line) => [line._key, line]));
  const ingestedLines = new Map<string, PosCartLine>();
  const findLine = (isMatch: (line: PosCartLine) => boolean) => [...linesByKey.values()].find(isMatch);

  function ingestRow(row: SharedCartRow): PosCartLine | undefined {
    const key = localKeyOf(row);
    const line = key ? linesByKey.get(key) : findLine(({ _server_id }) => String(_server_id) === String(row.id));
    if (line && !key) return line;
    if (line) {
      const next = withDifference(line, toQty(row.qty) - toQty((findBaseRow(line._key) ?? line).qty), now);
      return line._external && row._sync_status === SYNC_FAILED ? takeOverLine(next, row, now) : next;
    }
    if (row.cart_session && cartSession && row.cart_session !== cartSession) return undefined;
    // Do not add a second line for the same choice, because the server keeps one row for each choice.
    const matchingLine = key ? findLine(({ _match_key }) => _match_key === lineMatchKey(row)) : undefined;
    return matchingLine
      ? withDifference(matchingLine, toQty(row.qty) - toQty(findBaseRow(key!)?.qty), now)
      : createExternalLine(row, now, cartSession);
  }

  for (const row of rows) {
    const line = ingestRow(row);
    if (line) for (const list of [linesByKey, ingestedLines]) list.set(line._key, line);
  }
  const next = [...ingestedLines.values(), ...lines.filter((line) => !ingestedLines.has(line._key) && !line._external)];
  const changed = next.length !== lines.length || next.some((line) => !lines.includes(line));
  return { kind: 'local', lines: changed ? next : lines, changed };
}

export function applyLegacyQueueActions(
  lines: PosCartLine[],
  actions: Partial<PosCartSyncAction>[],
  { now = cartTime(), cartSession = '' } = {},
): PosCartLine[] {
  return actions.reduce((list, { type = '', cart_id, body = {}, product_snapshot: product, cart_session }) => {
    const kind = type.toUpperCase();
    if (kind === 'CREATE') {
      if (!body.product_id || list.some((line) => line._match_key === lineMatchKey(body))) return list;
      return addItemToLines(list, { ...body, product, cart_session: cartSession || cart_session }, now);
    }
    const line = cart_id ? list.find(({ _server_id }) => String(_server_id) === String(cart_id)) : undefined;
    if (!line || (kind !== 'UPDATE' && kind !== 'DELETE')) return list;
    return setLineQty(list, line._key, kind === 'DELETE' ? 0 : body.qty, now);
  }, lines);
}
