import { num } from '@/lib/numbers/number';
import type { StockTransferLine, TransferReceiveRequest } from '../records';

/** The received quantity of a line in the form. */
export type ReceiptRow = { id: number; line: StockTransferLine; sent: number; qty: string; note: string };

export const receiptRows = (lines: StockTransferLine[]): ReceiptRow[] =>
  lines
    .filter((line) => !line.skipped)
    .map((line) => ({ id: line.id, line, sent: num(line.qty_sent), qty: String(num(line.qty_sent)), note: '' }));

/** If the field is empty, everything is missing. */
export const missingQtyOf = ({ sent, qty }: ReceiptRow): number => Math.max(sent - Number(qty), 0);

export function receiptOf(rows: ReceiptRow[], note: string, request_id: string): TransferReceiveRequest {
  const lines = rows.map((row) => ({ line_id: row.id, qty_received: Number(row.qty), note: row.note.trim() || null }));
  const isComplete = rows.every((row) => !missingQtyOf(row) && !row.note.trim());
  return { request_id, note: note.trim() || null, ...(!isComplete && { lines }) };
}
