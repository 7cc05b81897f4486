import { newRequestId } from '@/lib/net/requestId';
import { num, sumOf, wholeUnlessMissing } from '@/lib/numbers/number';
import { isIsoDay } from '@/lib/time/dates';
import { type CostPolicy, PO_COST_MAX, type PoReceiptPayload, type PurchaseOrderLine } from '../records';

export type ReceiptRow = { qty: string; cost: string };

export type ReceiptDraft = {
  /** The id that all requests share until the sheet is closed. */
  requestId: string;
  /** The quantity that had already arrived when the user last saw the order. */
  received: number;
  /** The typed quantity and cost of each line, by the id of the line. */
  rows: Record<number, ReceiptRow | undefined>;
  date: string;
  note: string;
  policy?: CostPolicy;
  allowOver: boolean;
  showsMore: boolean;
  markedLine?: number;
};

type Line = Pick<PurchaseOrderLine, 'id' | 'qty_remaining' | 'unit_cost'>;

export const receivableLines = <Each extends Line>(lines?: readonly Each[] | null) =>
  (lines ?? []).filter((line) => line.qty_remaining > 0);

/** The quantity is 0 if the line became receivable after the sheet was opened. */
export const rowOf = ({ rows }: Pick<ReceiptDraft, 'rows'>, line: Line): ReceiptRow =>
  rows[line.id] ?? { qty: '0', cost: wholeUnlessMissing(line.unit_cost) };

/** Returns rows with the full remaining quantity of each line, or with 0. Typed costs stay. */
export const filledRows = (
  draft: Pick<ReceiptDraft, 'rows'>,
  lines: readonly Line[],
  fill: 'all' | 'nothing',
): ReceiptDraft['rows'] =>
  Object.fromEntries(
    lines.map((line) => [line.id, { ...rowOf(draft, line), qty: fill === 'all' ? String(num(line.qty_remaining)) : '0' }]),
  );

export const newReceipt = (lines: readonly Line[], today: string, received = 0): ReceiptDraft => ({
  requestId: newRequestId(),
  received,
  rows: filledRows({ rows: {} }, lines, 'all'),
  date: today,
  note: '',
  allowOver: false,
  showsMore: false,
});

const receivedRows = (draft: ReceiptDraft, lines: readonly Line[]) =>
  lines.map((line) => ({ line, ...rowOf(draft, line) })).filter(({ qty }) => num(qty) > 0);

export const receiptTotals = (draft: ReceiptDraft, lines: readonly Line[]) => ({
  qty: sumOf(receivedRows(draft, lines), ({ qty }) => num(qty)),
  value: sumOf(receivedRows(draft, lines), ({ qty, cost }) => num(qty) * num(cost)),
  allFull: lines.every((line) => num(rowOf(draft, line).qty) === num(line.qty_remaining)),
});

type Problem = { key: string; values?: Record<string, number>; lineId?: number };

export function receiptProblem(draft: ReceiptDraft, lines: readonly Line[], today: string): Problem | undefined {
  const rows = receivedRows(draft, lines);
  if (rows.length === 0) return { key: 'po.receive.nothing' };
  if (!isIsoDay(draft.date)) return { key: 'po.validation.receivedAt' };
  if (draft.date > today) return { key: 'po.validation.receivedFuture' };
  for (const { line, qty, cost } of rows) {
    const remaining = num(line.qty_remaining);
    if (!draft.allowOver && num(qty) > remaining) return { key: 'po.error.overReceive', values: { remaining }, lineId: line.id };
    if (num(cost) > PO_COST_MAX) return { key: 'po.validation.cost', lineId: line.id };
  }
}

export const receiptPayload = (draft: ReceiptDraft, lines: readonly Line[], today: string): PoReceiptPayload => ({
  request_id: draft.requestId,
  received_at: draft.date === today ? undefined : draft.date,
  note: draft.note.trim() || null,
  cost_policy: draft.policy,
  allow_over_receive: draft.allowOver,
  lines: receivedRows(draft, lines).map(({ line, qty, cost }) => ({
    purchase_order_line_id: line.id,
    qty: num(qty),
    unit_cost: cost === '' ? undefined : num(cost),
    note: null,
  })),
});
