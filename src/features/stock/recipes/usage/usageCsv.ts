import type { UsageReport, UsageReportRow } from '@/features/stock/recipeRecords';
import { buildCsv, type CsvColumn, safeCell } from '@/lib/text/csv';

const PLAIN_FIELDS = [
  'unit',
  'used',
  'used_cost',
  'shortfall',
  'purchased',
  'adjusted_in',
  'adjusted_out',
  'opname_delta',
  'current_stock',
] as const;

const COLUMNS: CsvColumn<UsageReportRow>[] = [
  ['ingredient_id', (row) => row.ingredient_id],
  ['ingredient', (row) => safeCell(row.name)],
  ...PLAIN_FIELDS.map((field): CsvColumn<UsageReportRow> => [field, (row) => row[field]]),
];

export const usageCsv = ({ rows, range }: UsageReport) => ({
  name: `ingredient-usage-${range.date_from}-${range.date_to}.csv`,
  text: buildCsv(COLUMNS, rows),
});
