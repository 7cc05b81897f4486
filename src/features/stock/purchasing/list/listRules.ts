import { buildCsv, type CsvColumn, safeCell } from '@/lib/text/csv';
import { isBadDay } from '@/lib/time/dates';
import { PO_STATUSES, type PoListFilters, type PurchaseOrderRecord } from '../records';

export const PO_TABS = ['all', ...PO_STATUSES, 'payables'] as const;
export type PoTab = (typeof PO_TABS)[number];

/** The filter for placed orders that are not fully paid. */
export const PAYABLES = { status: 'ORDERED,PARTIALLY_RECEIVED,RECEIVED,CLOSED', payment_status: 'UNPAID,PARTIAL' };

/** The filters of `PoFilterSheet`. Dates are texts as typed. */
export type PoChoices = { supplier_id: number | null; branch_id: number | null; date_from: string; date_to: string };
export const NO_CHOICES: PoChoices = { supplier_id: null, branch_id: null, date_from: '', date_to: '' };

export const hasBadDay = ({ date_from, date_to }: PoChoices): boolean => isBadDay(date_from) || isBadDay(date_to);

export const filtersOf = (tab: PoTab, choices: PoChoices, search: string): PoListFilters => ({
  ...(tab === 'payables' ? PAYABLES : tab !== 'all' && { status: tab }),
  ...choices,
  ...(hasBadDay(choices) && { date_from: '', date_to: '' }),
  search,
});

/** Orders without a due date come last. */
export const byDueDate = <Row extends { due_date: string | null }>(rows: readonly Row[]): Row[] =>
  [...rows].sort((a, b) => (a.due_date || '9999').localeCompare(b.due_date || '9999'));

const plainColumns = (...fields: Exclude<keyof PurchaseOrderRecord, 'allowed_actions' | 'supplier' | 'lines' | 'receipts'>[]) =>
  fields.map((field): CsvColumn<PurchaseOrderRecord> => [field, (row) => row[field]]);

const COLUMNS: CsvColumn<PurchaseOrderRecord>[] = [
  ...plainColumns('po_number', 'status'),
  ['supplier', (row) => safeCell(row.supplier_name)],
  ['branch', (row) => safeCell(row.branch_name)],
  ...plainColumns('order_date', 'expected_date', 'qty_ordered', 'qty_received', 'grand_total', 'received_value'),
  ...plainColumns('payment_status', 'paid_amount', 'amount_due', 'due_date'),
];

export const purchaseOrdersCsv = (rows: readonly PurchaseOrderRecord[]): string => buildCsv(COLUMNS, rows);
