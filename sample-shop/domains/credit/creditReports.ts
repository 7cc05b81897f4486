/*
 * Calculates account statements, debt by age and a summary, for owners and admins. Debt figures
 * come from the unpaid invoices as of today in the shop's timezone, while movements come from the
 * ledger entries. The summary joins both: `unpaid` and `aged` give the present debt, and
 * `statementOf` gives what was invoiced and paid in the period. Nothing is stored, so each request
 * calculates its figures anew.
 */
import { sumOf } from '@/lib/numbers/number';
import { addDays, shopToday } from '@/lib/time/dates';
import { ownerOrAdmin, shownInvoice } from '../../books/creditBook';
import { type Domain, ok } from '../../shop';
import type { Row } from '../../store';

/** The groups of the aging report, by the days after the due date. */
const AGES = { current: [0, 0], d1_30: [1, 30], d31_60: [31, 60], d61_90: [61, 90], d90_plus: [91, Number.POSITIVE_INFINITY] };
/**
 * Sets both the start of the summary period and the factor in `dso`, which must cover the same
 * number of days.
 */
const SUMMARY_DAYS = 30;

function aged(invoices: Row[]) {
  // Both ends count: 30 days late falls in `d1_30`, and 31 days in `d31_60`. An invoice with
  // negative days would be in no group and not in `total`, so invoices not yet due must carry 0.
  const within = (from: number, to = Number.POSITIVE_INFINITY) =>
    sumOf(invoices, ({ days_past_due: days, amount_due }) => (days >= from && days <= to ? amount_due : 0));
  const buckets = Object.fromEntries(Object.entries(AGES).map(([bucket, [from, to]]) => [bucket, within(from, to)]));
  return { ...buckets, total: within(0), overdue: within(1) };
}

/**
 * Returns null when there is nothing to compare with, which avoids a division by zero. 1 of 3
 * gives 33.
 */
const percent = (part: number, whole: number) => (whole > 0 ? Math.round((part * 100) / whole) : null);

/** Account statements, the aging report of all debts, and a summary with figures of the last 30 days. */
export const creditReports: Domain = (shop) => {
  const { api, store } = shop;

  function unpaid(shopRow: Row): Row[] {
    const today = shopToday(shopRow.timezone);
    const invoices = store
      .where('credit-receivables', 'shop_id', shopRow.id)
      .map((invoice) => shownInvoice(store, invoice, today));
    return invoices.filter((invoice) => invoice.amount_due > 0);
  }

  /** Returns the statement of one account or of all accounts. Without `from` and `to`, the statement contains all entries. */
  function statementOf(shopRow: Row, ledger: readonly Row[], from = '', to = '9999') {
    // Days are compared as text, so the bounds must have the format that `shopToday` returns.
    const day = (entry: Row) => shopToday(shopRow.timezone, Date.parse(entry.created_at));
    // `filter` makes a new array, so `reverse` leaves the ledger's own order alone. Both end days
    // are included.
    const entries = ledger.filter((entry) => day(entry) >= from && day(entry) <= to).reverse();
    // Reads the whole ledger, because `entries` has already lost what came before the period. With
    // an opening balance of 60 000, an invoice of +50 000 and a payment of -30 000, the closing
    // balance is 80 000.
    const opening_balance = sumOf(ledger, (entry) => (day(entry) < from ? entry.amount : 0));
    // The totals by type drop the sign, so a payment of -30 000 shows as 30 000 paid. The closing
    // balance uses the signed amounts and includes entries of other types too.
    const moved = (type: string) => sumOf(entries, (entry) => (entry.entry_type === type ? Math.abs(entry.amount) : 0));
    return {
      opening_balance,
      invoiced: moved('INVOICE'),
      paid: moved('PAYMENT'),
      credit_notes: moved('CREDIT_NOTE'),
      written_off: moved('WRITE_OFF'),
      closing_balance: opening_balance + sumOf(entries, (entry) => entry.amount),
      entries,
    };
  }

  api.get('/credit-accounts/:id{[0-9]+}/statement', (c) => {
    const shopRow = ownerOrAdmin(shop.caller(c));
    const { id } = shop.rowFor(shopRow, 'credit-accounts', c.req.param('id'));
    const ledger = store.where('credit-ledger', 'credit_account_id', id);
    // Absent query parameters are undefined, so the defaults of `statementOf` apply.
    return c.json(ok(statementOf(shopRow, ledger, c.req.query('date_from'), c.req.query('date_to'))));
  });

  api.get('/credit-reports/aging', (c) => {
    const shopRow = ownerOrAdmin(shop.caller(c));
    const invoices = unpaid(shopRow);
    // The ids come from these same invoices, so `theirs` has at least one row and `theirs[0]`
    // exists.
    const customers = [...new Set(invoices.map((invoice) => invoice.customer_id))].map((customer_id) => {
      const theirs = invoices.filter((invoice) => invoice.customer_id === customer_id);
      return { customer_id, customer_name: theirs[0].customer_name, ...aged(theirs), count: theirs.length };
    });
    return c.json(
      ok({ as_of: shopToday(shopRow.timezone), totals: aged(invoices), customers: customers.sort((a, b) => b.total - a.total) }),
    );
  });

  api.get('/credit-reports/summary', (c) => {
    const shopRow = ownerOrAdmin(shop.caller(c));
    const { total, overdue } = aged(unpaid(shopRow));
    // Today is part of the period, hence 1 - 30 = -29 days: on 30 June it starts on 1 June.
    const from = addDays(shopToday(shopRow.timezone), 1 - SUMMARY_DAYS);
    const { opening_balance, invoiced, paid } = statementOf(shopRow, store.where('credit-ledger', 'shop_id', shopRow.id), from);
    // A debt of 600 000 with 900 000 invoiced gives a `dso` of 20 days. If 300 000 was paid and
    // the opening balance was 300 000, the collection rate is 300 000 of 1 200 000, or 25.
    const period = {
      dso: invoiced > 0 ? Math.round((total * SUMMARY_DAYS) / invoiced) : null,
      collection_rate_pct: percent(paid, opening_balance + invoiced),
    };
    return c.json(ok({ outstanding: total, overdue, overdue_pct: percent(overdue, total), period }));
  });
};
