import { buildCsv, type CsvColumn, type CsvFile, safeCell } from '@/lib/text/csv';
import type { DayRange } from '@/lib/time/dates';
import type { CommissionLedgerEntry, CommissionPeriodSummary } from '../records';

const SUMMARY: CsvColumn<CommissionPeriodSummary>[] = [
  ['period_start', (row) => row.bucket],
  ['group', (row) => row.group],
  ['staff', (row) => safeCell(row.staff_name)],
  ['sales', (row) => row.sales_count],
  ['earned', (row) => row.earned],
  ['reversed', (row) => row.reversed],
  ['net', (row) => row.net],
  ['paid', (row) => row.paid],
];

const LEDGER: CsvColumn<CommissionLedgerEntry>[] = [
  ['occurred_at_utc', (row) => row.occurred_at],
  ['staff', (row) => safeCell(row.staff_name)],
  ['type', (row) => row.type],
  ['sales_no', (row) => safeCell(row.sales_no)],
  ['basis', (row) => row.basis_amount ?? ''],
  ['amount', (row) => row.amount],
  ['note', (row) => safeCell(row.note)],
];

export const summaryCsv = ({ from, to }: DayRange, rows: CommissionPeriodSummary[]): CsvFile => ({
  name: `commission-${from}-${to}.csv`,
  text: buildCsv(SUMMARY, rows),
});

export const ledgerCsv = ({ from, to }: DayRange, rows: CommissionLedgerEntry[]): CsvFile => ({
  name: `commission-ledger-${from}-${to}.csv`,
  text: buildCsv(LEDGER, rows),
});
