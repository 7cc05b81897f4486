import { buildCsv, safeCell } from '@/lib/text/csv';
import { routeOf, type StockTransferLine, type StockTransferRecord } from './records';

export const transfersCsv = (transfers: StockTransferRecord[]): string =>
  buildCsv<StockTransferRecord>(
    [
      ['transfer_no', (row) => row.transfer_no],
      ['status', (row) => row.status],
      ['from_branch', (row) => safeCell(routeOf(row).from)],
      ['to_branch', (row) => safeCell(routeOf(row).to)],
      ['line_count', (row) => row.line_count],
      ['qty_sent', (row) => row.qty_sent_total],
      ['qty_received', (row) => row.qty_received_total],
      ['qty_short', (row) => row.qty_short_total],
      ['value_sent', (row) => row.value_sent],
      ['value_short', (row) => row.value_short],
      ['created_at_utc', (row) => row.created_at],
      ['sent_at_utc', (row) => row.sent_at],
      ['received_at_utc', (row) => row.received_at],
      ['note', (row) => safeCell(row.note)],
    ],
    transfers,
  );

export const packingListCsv = (lines: StockTransferLine[]): string =>
  buildCsv<StockTransferLine>(
    [
      ['line_no', (line) => Number(line.line_no) + 1],
      ['product_name', (line) => safeCell(line.product_name)],
      ['variant_name', (line) => safeCell(line.variant_name)],
      ['sku', (line) => safeCell(line.sku)],
      ['barcode', (line) => safeCell(line.barcode)],
      ['qty_sent', (line) => line.qty_sent],
      ['qty_received', (line) => line.qty_received],
      ['qty_short', (line) => line.qty_short],
      ['note', (line) => safeCell(line.note)],
    ],
    lines,
  );
