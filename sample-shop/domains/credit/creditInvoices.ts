/*
 * Serves the routes that list a shop's receivables, show one with its history, write off debt and
 * record customer payments. The two writing routes follow the same order: check role and body,
 * look for an earlier record of the request id, check the amount against what is due, change the
 * invoices, and store a record last. That record is what a repeated request gets back. The amounts
 * due come from the credit book, so the handlers keep no balances of their own.
 */
import { sumOf } from '@/lib/numbers/number';
import { shopToday } from '@/lib/time/dates';
import {
  accountOf,
  amountDue,
  creditSettings,
  openInvoices,
  ownerOrAdmin,
  payInvoice,
  shownInvoice,
  writeOffInvoice,
} from '../../books/creditBook';
import { listRows } from '../../list';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row } from '../../store';

/**
 * A numeric string such as "500" fails `isSafeInteger`, so only real whole numbers above 0 pass.
 */
const isAmount = (amount: unknown) => Number.isSafeInteger(amount) && Number(amount) > 0;

/** The invoices of sales on account, with their payments and write-offs. */
export const creditInvoices: Domain = (shop) => {
  const { api, store } = shop;

  /** Returns the earlier record with this request id. Refuses the request if its details differ from the earlier record. */
  function recordedBefore(table: string, shopRow: Row, request_id: string, details: object): Row | undefined {
    // The same request id may occur in several shops, so the match is narrowed to the caller's
    // shop.
    const earlier = store.where(table, 'request_id', request_id).find((row) => row.shop_id === shopRow.id);
    // The comparison is strict and goes column by column. Both callers must therefore store
    // exactly the `details` they pass here, with plain values and not objects. A payment of 5000
    // repeated as 6000 is refused.
    if (earlier && Object.entries(details).some(([column, value]) => earlier[column] !== value))
      throw new Refusal(409, 'REQUEST_ID_MISMATCH', 'Permintaan ini sudah dicatat dengan rincian lain');
    return earlier;
  }

  function checkTakes(invoice: Row, amount: number) {
    // The zero check comes first so that a closed invoice gets its own code and not
    // AMOUNT_EXCEEDS_DUE. With 30 000 due, 30 000 passes and 30 001 is refused.
    const outstanding = amountDue(invoice);
    if (outstanding === 0) throw new Refusal(422, 'INVOICE_NOT_PAYABLE', 'Tagihan ini sudah ditutup');
    if (amount > outstanding) throw new Refusal(422, 'AMOUNT_EXCEEDS_DUE', 'Jumlah melebihi tagihan', { outstanding });
  }

  api.get('/credit-receivables', (c) => {
    const { shop: shopRow } = shop.caller(c);
    const today = shopToday(shopRow.timezone);
    // The conversion runs before the filter because the filter reads `amount_due` of the shown
    // form. Invoices with the same issue date are ordered by the higher id first.
    const rows = store
      .where('credit-receivables', 'shop_id', shopRow.id)
      .map((invoice) => shownInvoice(store, invoice, today))
      .filter((invoice) => !c.req.query('open') || invoice.amount_due > 0)
      .sort((a, b) => b.issue_date.localeCompare(a.issue_date) || b.id - a.id);
    const { data, metadata } = listRows(store, 'credit-receivables', rows, new URL(c.req.url).searchParams, [
      'invoice_no',
      'customer_name',
    ]);
    return c.json(ok(data, { metadata }));
  });

  api.get('/credit-receivables/:id{[0-9]+}', (c) => {
    const { shop: shopRow, user } = shop.caller(c);
    const invoice = shop.rowFor(shopRow, 'credit-receivables', c.req.param('id'));
    const rowsOfInvoice = (table: string) => store.where(table, 'receivable_id', invoice.id);
    // For a cashier the value is undefined, and JSON drops such keys, so the response has no
    // `ledger` key at all.
    const ledger = user.staff_role === 'CASHIER' ? undefined : rowsOfInvoice('credit-ledger');
    const history = { payments: rowsOfInvoice('credit-allocations'), credit_notes: rowsOfInvoice('credit-notes'), ledger };
    return c.json(ok({ ...shownInvoice(store, invoice, shopToday(shopRow.timezone)), ...history }));
  });

  api.post('/credit-receivables/:id{[0-9]+}/write-off', async (c) => {
    const shopRow = ownerOrAdmin(shop.caller(c));
    const invoice = shop.rowFor(shopRow, 'credit-receivables', c.req.param('id'));
    // A missing amount becomes null, which stands for everything still due.
    const { reason, request_id, amount: requestedAmount = null } = (await bodyOf(c)) as Row;
    if (!request_id || String(reason ?? '').trim().length < 3 || (requestedAmount !== null && !isAmount(requestedAmount)))
      throw invalid('Periksa alasan dan jumlah');
    // `asked` keeps the amount as requested, not as resolved. A request without an amount stores
    // null here, so its repeat still matches although the amount due has changed since.
    const details = { receivable_id: invoice.id, reason, asked: requestedAmount };
    // A repeat must be answered before `checkTakes`, because the first request has already changed
    // the invoice and the same amount may no longer fit.
    const earlier = recordedBefore('credit-write-offs', shopRow, request_id, details);
    if (earlier) return c.json(ok(earlier, { replayed: true }));

    const amount = requestedAmount ?? amountDue(invoice);
    checkTakes(invoice, amount);
    writeOffInvoice(store, invoice, amount, { note: reason });
    return c.json(ok(store.add('credit-write-offs', { ...details, shop_id: shopRow.id, request_id, amount })), 201);
  });

  api.post('/credit-payments', async (c) => {
    const { shop: shopRow, user } = shop.caller(c);
    // Omitted fields become null to match what the first request stored. Left undefined, they
    // would differ from null and a plain repeat would be refused.
    const { customer_id, amount, method, request_id, reference = null, receivable_id = null, dry_run } = (await bodyOf(c)) as Row;
    if (user.staff_role === 'KITCHEN') throw new Refusal(403, 'ROLE_FORBIDDEN', 'Peran ini tidak boleh mencatat pembayaran');
    if (user.staff_role === 'CASHIER' && !creditSettings(store, shopRow).allow_cashier_payments)
      throw new Refusal(403, 'CASHIER_PAYMENTS_DISABLED', 'Kasir tidak boleh mencatat pembayaran');
    if (!request_id || !isAmount(amount) || !['CASH', 'TRANSFER', 'OTHER'].includes(method))
      throw invalid('Periksa jumlah dan cara pembayaran');
    const account = accountOf(store, shop.rowFor(shopRow, 'customers', customer_id));
    if (!account) throw new Refusal(404, 'NOT_FOUND', 'Pelanggan ini tidak punya akun kredit');

    // The customer id comes from the account and not from the body, so a repeat compares equal
    // however the client wrote the id.
    const details = { customer_id: account.customer_id, amount, method, reference, receivable_id };
    // A dry run skips this lookup, since it calculates a preview and records nothing.
    const earlier = !dry_run && recordedBefore('credit-payments', shopRow, request_id, details);
    if (earlier) return c.json(ok(earlier, { replayed: true }));

    const open = openInvoices(store, account.id);
    // This is the debt of the whole account, also when the payment names one invoice. It is read
    // before any invoice is paid, so `balance_after` can subtract the amount from it.
    const outstanding = sumOf(open, amountDue);
    const named = receivable_id && shop.rowFor(shopRow, 'credit-receivables', receivable_id);
    // `rowFor` gets only the shop and the id, so the link to the paying customer's account has to
    // be checked here.
    if (named && named.credit_account_id !== account.id) throw new Refusal(404, 'NOT_FOUND', 'Tagihan ini milik pelanggan lain');
    if (named) checkTakes(named, amount);
    if (outstanding === 0) throw new Refusal(422, 'NOTHING_OUTSTANDING', 'Tidak ada tagihan');
    // This limit guarantees that the invoices below can take the full amount and nothing is left
    // over.
    if (amount > outstanding) throw new Refusal(422, 'OVERPAYMENT', 'Jumlah melebihi tagihan', { outstanding });

    // The amount fills the invoices in the order of `openInvoices`. A payment of 70 000 on debts
    // of 50 000 and 30 000 gives shares of 50 000 and 20 000, and a balance of 10 000. Once `left`
    // is 0, further invoices are dropped by the empty array.
    let left = amount;
    const allocations = (named ? [named] : open).flatMap((invoice) => {
      // The share is fixed before `payInvoice` runs, because paying changes the amount due. A dry
      // run gets the same shares without paying.
      const share = Math.min(left, amountDue(invoice));
      if (share === 0) return [];
      left -= share;
      if (!dry_run) payInvoice(store, invoice, share, { method, reference });
      return { receivable_id: invoice.id, invoice_no: invoice.invoice_no, amount: share };
    });
    const outcome = { allocations, balance_after: outstanding - amount };
    if (dry_run) return c.json(ok(null, outcome));
    const payment = { ...details, ...outcome, shop_id: shopRow.id, request_id, received_at: new Date().toISOString() };
    return c.json(ok(store.add('credit-payments', payment)), 201);
  });
};
