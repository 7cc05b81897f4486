import { num } from '@/lib/numbers/number';
import { buildCsv, type CsvColumn, type CsvFile, safeCell } from '@/lib/text/csv';
import { BUCKETS, type Bucket, type CreditLedgerEntry, type CreditSettings, type Debtor } from './records';

export const accountPath = (customerId: number, name?: string | null) =>
  `/customer-credit?id=${customerId}&name=${encodeURIComponent(name ?? '')}` as const;

export const customerLabel = (row: { customer_id: number; customer_name?: string | null }): string =>
  row.customer_name || (row.customer_id ? `#${row.customer_id}` : '-');

export const isLate = (invoice: { days_past_due: number; amount_due: number }): boolean =>
  invoice.days_past_due > 0 && invoice.amount_due > 0;

export const cashiersMayPay = (settings: CreditSettings | undefined): boolean => num(settings?.allow_cashier_payments) !== 0;

export const isLateBucket = (bucket: Bucket, amount: number): boolean => bucket !== 'current' && amount > 0;

export function accountFaults({ limit, terms }: { limit: string; terms: string }) {
  const days = Number(terms);
  return {
    limitMissing: !limit.trim(),
    limitInvalid: !Number.isFinite(Number(limit)) || Number(limit) < 0,
    termsInvalid: !terms.trim() || !Number.isInteger(days) || days < 0 || days > 365,
  };
}

const STATEMENT_COLUMNS: CsvColumn<CreditLedgerEntry>[] = [
  ['created_at_utc', (entry) => entry.created_at],
  ['type', (entry) => entry.entry_type],
  ['invoice_no', (entry) => entry.invoice_no],
  ['note', (entry) => safeCell(entry.note)],
  ['amount', (entry) => entry.amount],
  ['balance', (entry) => entry.balance_after],
];

export const statementFile = (customer: string, from: string | undefined, entries: CreditLedgerEntry[]): CsvFile => ({
  name: `statement-${customer.replace(/\s+|[/\\:*?"<>|]/g, '-')}-${from ?? 'all'}.csv`,
  text: buildCsv(STATEMENT_COLUMNS, entries),
});

const AGING_COLUMNS: CsvColumn<Debtor>[] = [
  ['customer', (debtor) => safeCell(debtor.customer_name)],
  ...BUCKETS.map((bucket): CsvColumn<Debtor> => [bucket, (debtor) => debtor[bucket]]),
  ['total', (debtor) => debtor.total],
  ['invoices', (debtor) => debtor.count],
];

export const agingFile = (asOf: string, debtors: Debtor[]): CsvFile => ({
  name: `receivables-aging-${asOf}.csv`,
  text: buildCsv(AGING_COLUMNS, debtors),
});
