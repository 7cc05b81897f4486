import { buildCsv, type CsvColumn, type CsvFile, safeCell } from '@/lib/text/csv';
import { formatUtcAsWib } from '@/lib/time/dates';
import type { AdjustmentFilters, StockAdjustmentRecord, StockLossReport, StockLossRow } from '../adjustmentRecords';

const plainColumns = <Row>(...fields: (keyof Row & string)[]) =>
  fields.map((field): CsvColumn<Row> => [field, (row) => row[field] as string | number | null]);

export function adjustmentsFile(
  rows: StockAdjustmentRecord[],
  { date_from = 'all', date_to = 'all' }: AdjustmentFilters,
  branchName: (id: number | null) => string,
): CsvFile {
  const columns: CsvColumn<StockAdjustmentRecord>[] = [
    ['created_at_wib', (row) => formatUtcAsWib(row.created_at, 'en')],
    ['product', (row) => safeCell(row.product_name)],
    ['variant', (row) => safeCell(row.variant_name)],
    ['sku', (row) => safeCell(row.sku)],
    ['branch', (row) => safeCell(branchName(row.branch_id))],
    ...plainColumns<StockAdjustmentRecord>(
      'reason',
      'qty_delta',
      'qty_before',
      'qty_after',
      'cost_price',
      'cost_value',
      'source',
      'opname_id',
    ),
    ['created_by', (row) => safeCell(row.created_by_name)],
    ['note', (row) => safeCell(row.note)],
  ];
  return { name: `stock-adjustments-${date_from}-${date_to}.csv`, text: buildCsv(columns, rows) };
}

export function lossFile({ period, by_reason, totals }: StockLossReport, labelOf: (row: StockLossRow) => string): CsvFile {
  const columns: CsvColumn<StockLossRow>[] = [
    ['reason', (row) => row.reason],
    ['label', (row) => safeCell(row.label ? labelOf(row) : row.reason)],
    ...plainColumns<StockLossRow>(
      'count',
      'qty_out',
      'qty_in',
      'net_qty',
      'loss_value',
      'gain_value',
      'net_value',
      'rows_without_cost',
    ),
  ];
  return {
    name: `stock-loss-${period?.date_from ?? 'all'}-${period?.date_to ?? 'all'}.csv`,
    text: buildCsv(columns, [...by_reason, { ...totals, reason: 'TOTAL' }]),
  };
}
