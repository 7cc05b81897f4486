import { num } from '@/lib/numbers/number';
import { buildCsv, type CsvColumn, type CsvFile, safeCell } from '@/lib/text/csv';
import {
  BUCKETS,
  type Bucket,
  type CreditAccount,
  type CreditAccountPayload,
  type CreditLedgerEntry,
  type CreditSettings,
  type Debtor,
} from './records';

export const accountPath = (customerId: number, name?: string | null) =>
  `/customer-credit?id=${customerId}&name=${encodeURIComponent(name ?? '')}` as const;

export const customerLabel = (row: { customer_id: number; customer_name?: string | null }): string =>
  row.customer_name || (row.customer_id ? `#${row.customer_id}` : '-');

export const isLate = (invoice: { days_past_due: number; amount_due: number }): boolean =>
  invoice.days_past_due > 0 && invoice.amount_due > 0;

export const cashiersMayPay = (settings: CreditSettings | undefined): boolean => num(settings?.allow_cashier_payments) !== 0;

export const isLateBucket = (bucket: Bucket, amount: number): boolean => bucket !== 'current' && amount > 0;

/** An account as its form holds it; without one, what the shop proposes for a new one. */
export const accountValues = (account?: CreditAccount | null, settings?: CreditSettings) => ({
  id: account?.id,
  limit: String(num(account?.credit_limit ?? settings?.default_credit_limit)),
  terms: String(num(account?.terms_days ?? settings?.default_terms_days ?? 30)),
  notes: account?.notes ?? '',
  status: account?.status ?? 'ACTIVE',
  reason: account?.blocked_reason ?? '',
});
export type AccountValues = ReturnType<typeof accountValues>;

export function accountFaults({ limit, terms }: AccountValues) {
  const days = Number(terms);
  return {
    limitMissing: !limit.trim(),
    limitInvalid: !Number.isFinite(Number(limit)) || Number(limit) < 0,
    termsInvalid: !terms.trim() || !Number.isInteger(days) || days < 0 || days > 365,
  };
}

export function accountPayload(
  { id, limit, terms, notes, status, reason }: AccountValues,
  customer_id: number,
): CreditAccountPayload {
  const agreed = { credit_limit: Number(limit), terms_days: Number(terms), notes: notes.trim() };
  return id ? { ...agreed, status, blocked_reason: status === 'BLOCKED' ? reason.trim() : null } : { customer_id, ...agreed };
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
