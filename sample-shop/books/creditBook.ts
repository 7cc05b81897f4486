/** All changes of debts go through this file, so that invoices and ledger always agree. */
import { sumOf } from '@/lib/numbers/number';
import { addDays, daysBetween, shopToday } from '@/lib/time/dates';
import { CREDIT_SETTINGS } from '../data/credit';
import { type Caller, CREW, Refusal } from '../shop';
import type { Row, Store } from '../store';

export const amountDue = (invoice: Row): number =>
  invoice.amount_total - invoice.amount_paid - invoice.amount_credited - invoice.amount_written_off;

export const creditSettings = (store: Store, shopRow: Row) =>
  store.where('credit-settings', 'shop_id', shopRow.id)[0] ?? CREDIT_SETTINGS;

export const accountOf = (store: Store, customer: Row): Row | undefined =>
  store.where('credit-accounts', 'customer_id', customer.id)[0];

export const openInvoices = (store: Store, accountId: number): Row[] =>
  store
    .where('credit-receivables', 'credit_account_id', accountId)
    .filter((invoice) => amountDue(invoice) > 0)
    .sort((a, b) => a.due_date.localeCompare(b.due_date));

export function ownerOrAdmin(caller: Caller): Row {
  if (CREW.includes(caller.user.staff_role)) throw new Refusal(403, 'ROLE_FORBIDDEN', 'Khusus pemilik dan admin');
  return caller.shop;
}

export function shownAccount(store: Store, shopRow: Row, account: Row): Row {
  const open = openInvoices(store, account.id);
  const balance = sumOf(open, amountDue);
  const oldest_due_date = open[0]?.due_date ?? null;
  return {
    ...account,
    customer_name: store.find('customers', account.customer_id)?.fullname,
    balance,
    available_credit: Math.max(0, account.credit_limit - balance),
    oldest_due_date,
    overdue_days: oldest_due_date ? Math.max(0, daysBetween(oldest_due_date, shopToday(shopRow.timezone))) : 0,
  };
}

function statusOf(invoice: Row, isLate: boolean): string {
  if (isLate) return 'OVERDUE';
  if (amountDue(invoice) > 0) return invoice.amount_paid > 0 ? 'PARTIAL' : 'OPEN';
  if (invoice.amount_written_off > 0) return 'WRITTEN_OFF';
  return invoice.amount_paid === 0 && invoice.amount_credited > 0 ? 'CREDITED' : 'PAID';
}

export function shownInvoice(store: Store, invoice: Row, today: string): Row {
  const amount_due = amountDue(invoice);
  const days_past_due = amount_due > 0 ? Math.max(0, daysBetween(invoice.due_date, today)) : 0;
  const customer_name = store.find('customers', invoice.customer_id)?.fullname;
  return { ...invoice, customer_name, amount_due, days_past_due, status: statusOf(invoice, days_past_due > 0) };
}

/** The details of a ledger entry. Sample data sets `at` to create entries in the past. */
type Entry = { note?: string | null; at?: string };

function enter(store: Store, invoice: Row, entry_type: string, amount: number, { note = null, at }: Entry) {
  const { id, shop_id, credit_account_id, invoice_no } = invoice;
  const balance_before = store.where('credit-ledger', 'credit_account_id', credit_account_id).at(-1)?.balance_after ?? 0;
  const entry = { shop_id, credit_account_id, receivable_id: id, invoice_no, entry_type, amount, note };
  store.add('credit-ledger', { ...entry, balance_before, balance_after: balance_before + amount, ...(at && { created_at: at }) });
}

export function addInvoice(
  store: Store,
  account: Row,
  amount_total: number,
  issue_date: string,
  { sale, at }: { sale?: Row; at?: string },
): Row {
  const invoice = store.add('credit-receivables', {
    shop_id: account.shop_id,
    credit_account_id: account.id,
    customer_id: account.customer_id,
    sales_id: sale?.id ?? null,
    invoice_no: `TG-${1001 + store.rows('credit-receivables').length}`,
    issue_date,
    due_date: addDays(issue_date, account.terms_days),
    amount_total,
    amount_paid: 0,
    amount_credited: 0,
    amount_written_off: 0,
    write_off_reason: null,
  });
  enter(store, invoice, 'INVOICE', amount_total, { note: sale?.sales_no, at });
  return invoice;
}

export function payInvoice(
  store: Store,
  invoice: Row,
  amount: number,
  paid: { method: string; reference?: string | null; at?: string },
) {
  const { method, reference = null, at = new Date().toISOString() } = paid;
  store.change(invoice, { amount_paid: invoice.amount_paid + amount });
  store.add('credit-allocations', { receivable_id: invoice.id, amount, method, reference, received_at: at });
  enter(store, invoice, 'PAYMENT', -amount, { note: reference, at });
}

export function writeOffInvoice(store: Store, invoice: Row, amount: number, why: Entry) {
  store.change(invoice, { amount_written_off: invoice.amount_written_off + amount, write_off_reason: why.note });
  enter(store, invoice, 'WRITE_OFF', -amount, why);
}

/** Subtracts the value of returned goods from the open amount. Refunds the rest, up to the paid amount. */
export function creditInvoice(store: Store, invoice: Row, worth: number, why: Entry) {
  const amount = Math.min(worth, amountDue(invoice));
  const alreadyRefunded = sumOf(store.where('credit-notes', 'receivable_id', invoice.id), (note) => note.refund_due);
  const refund_due = Math.min(worth - amount, invoice.amount_paid - alreadyRefunded);
  if (amount + refund_due <= 0) return;
  store.change(invoice, { amount_credited: invoice.amount_credited + amount });
  store.add('credit-notes', { receivable_id: invoice.id, amount, refund_due });
  if (amount > 0) enter(store, invoice, 'CREDIT_NOTE', -amount, why);
}
