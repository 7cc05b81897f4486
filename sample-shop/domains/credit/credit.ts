/*
 * Runs credit accounts on top of the credit book, which does the bookkeeping of invoices, payments
 * and credits. Setup gives each shop its settings, accounts and past invoices. The routes that
 * open, change or remind an account get the shop from `ownerOrAdmin`, and terms reach an account
 * only through `termsOf`. The order hooks refuse or charge an order on account, and later credit
 * its invoice if the sale is closed or refunded.
 */
import { shopToday } from '@/lib/time/dates';
import {
  accountOf,
  addInvoice,
  creditInvoice,
  creditSettings,
  ownerOrAdmin,
  payInvoice,
  shownAccount,
  writeOffInvoice,
} from '../../books/creditBook';
import { onOrder } from '../../books/orderHooks';
import { changeSaleStatus, isClosed } from '../../books/saleRecords';
import { CREDIT_ACCOUNTS, CREDIT_SETTINGS, type SampleInvoice } from '../../data/credit';
import { hoursAgo } from '../../data/times';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';

/** Adds each invoice and its payments before the next invoice, so that the ledger of the account is sorted by time. */
function addSampleInvoices(store: Store, shopRow: Row, account: Row, invoices: SampleInvoice[]) {
  for (const [amount, daysAgo, { paid, returned, writtenOff } = {}] of invoices) {
    const raised = hoursAgo(daysAgo * 24);
    // The issue date is the calendar day in the shop's time zone at the moment when the invoice
    // was raised.
    const invoice = addInvoice(store, account, amount, shopToday(shopRow.timezone, Date.parse(raised)), { at: raised });
    // Whatever happens to an invoice happens 3 days after it was raised: one from 10 days ago is
    // paid 7 days ago. An invoice with such an event must be at least 3 days old, or the event
    // would lie in the future.
    const at = hoursAgo((daysAgo - 3) * 24);
    if (paid) payInvoice(store, invoice, paid, { method: 'TRANSFER', at });
    if (returned) creditInvoice(store, invoice, amount, { note: 'Barang dikembalikan', at });
    // Only the part that was not paid is written off: 165,000 with 50,000 paid leaves 115,000.
    // `writtenOff` holds the reason, not an amount.
    if (writtenOff) writeOffInvoice(store, invoice, amount - (paid ?? 0), { note: writtenOff, at });
  }
}

/**
 * Returns just these five fields, so nothing else in a request body can reach the account.
 */
function termsOf({ credit_limit, terms_days, notes = '', status, blocked_reason = null }: Record<string, unknown>) {
  // Both ends of the range are allowed, so terms of 0 and 365 days pass and 366 do not. Numbers
  // sent as text are refused, because `Number.isInteger` does not convert them.
  const isWhole = (value: unknown, most: number) => Number.isInteger(value) && Number(value) >= 0 && Number(value) <= most;
  if (
    !isWhole(credit_limit, Number.MAX_SAFE_INTEGER) ||
    !isWhole(terms_days, 365) ||
    (status !== 'ACTIVE' && status !== 'BLOCKED')
  )
    throw invalid('Periksa limit, tempo, dan status');
  // An active account does not keep a reason for blocking, even if one was sent or stored earlier.
  return { credit_limit, terms_days, notes, status, blocked_reason: status === 'BLOCKED' ? blocked_reason : null };
}

/** Customers who buy on account: their credit accounts, and the checks of their orders. */
export const credit: Domain = (shop) => {
  const { api, store } = shop;

  for (const shopRow of store.rows('shops')) {
    store.add('credit-settings', { ...CREDIT_SETTINGS, shop_id: shopRow.id });
    for (const { customer, invoices, ...terms } of CREDIT_ACCOUNTS[shopRow.shop_username] ?? []) {
      const customer_id = store.where('customers', 'shop_id', shopRow.id).find(({ fullname }) => fullname === customer)!.id;
      // The data has no status of its own; a reason for blocking is what makes an account blocked.
      const agreed = termsOf({ ...terms, status: terms.blocked_reason ? 'BLOCKED' : 'ACTIVE' });
      addSampleInvoices(store, shopRow, store.add('credit-accounts', { ...agreed, shop_id: shopRow.id, customer_id }), invoices);
    }
  }

  api.get('/credit-settings', (c) => c.json(ok(creditSettings(store, shop.caller(c).shop))));

  api.get('/credit-accounts/by-customer/:id{[0-9]+}', (c) => {
    const { shop: shopRow } = shop.caller(c);
    const account = accountOf(store, shop.rowFor(shopRow, 'customers', c.req.param('id')));
    return c.json(
      ok(account ? shownAccount(store, shopRow, account) : null, {
        meta: { grace_days: creditSettings(store, shopRow).grace_days },
      }),
    );
  });

  api.post('/credit-accounts', async (c) => {
    const shopRow = ownerOrAdmin(shop.caller(c));
    const body = await bodyOf(c);
    const customer = shop.rowFor(shopRow, 'customers', body.customer_id);
    // This keeps each customer to one account, which matters because `accountOf` looks an account
    // up by customer alone.
    if (accountOf(store, customer)) throw new Refusal(409, 'ACCOUNT_EXISTS', 'Pelanggan ini sudah punya akun kredit');
    // `status` comes after the body, so a new account starts as ACTIVE whatever was sent.
    const account = store.add('credit-accounts', {
      ...termsOf({ ...body, status: 'ACTIVE' }),
      shop_id: shopRow.id,
      customer_id: customer.id,
    });
    return c.json(ok(shownAccount(store, shopRow, account)), 201);
  });

  api.put('/credit-accounts/:id{[0-9]+}', async (c) => {
    const shopRow = ownerOrAdmin(shop.caller(c));
    const account = shop.rowFor(shopRow, 'credit-accounts', c.req.param('id'));
    // The body is laid over the stored account before the check, so a request can send only what
    // changes. `{ status: 'BLOCKED' }` alone keeps the limit and the terms. If the check throws,
    // the account stays as it was.
    return c.json(ok(shownAccount(store, shopRow, store.change(account, termsOf({ ...account, ...(await bodyOf(c)) })))));
  });

  api.post('/credit-accounts/:id{[0-9]+}/remind', (c) => {
    const shopRow = ownerOrAdmin(shop.caller(c));
    const account = shop.rowFor(shopRow, 'credit-accounts', c.req.param('id'));
    const { balance } = shownAccount(store, shopRow, account);
    const email = store.find('customers', account.customer_id)?.email;
    const today = shopToday(shopRow.timezone);
    // Nothing is sent if nothing is owed, if there is no email address, or if a reminder already
    // went out today in the shop's time zone. None of these is an error; the response only says
    // `sent: false`.
    if (balance === 0 || !email || account.reminded_on === today) return c.json(ok({ sent: false }));
    store.change(account, { reminded_on: today });
    shop.mail(email, 'Pengingat tagihan', `Sisa tagihan Anda Rp ${balance.toLocaleString('id-ID')}.`);
    return c.json(ok({ sent: true }));
  });

  // A sale that was not on account has no invoices, so the hooks that loop over them do nothing
  // for it.
  const invoicesOf = (sale: Row) => store.where('credit-receivables', 'sales_id', sale.id);

  onOrder(shop, {
    check({ shopRow, customer, payment }, { sale }) {
      if (payment?.code !== 'on_account') return;
      // The response to a refused sale on account has the status 200.
      const no = (code: string, credit?: object) => new Refusal(200, code, 'Pesanan ini tidak bisa dibayar tempo', { credit });
      if (!['RETAIL', 'DIGITAL'].includes(shopRow.shop_type)) throw no('CREDIT_NOT_SUPPORTED');
      if (!customer) throw no('CREDIT_CUSTOMER_REQUIRED');
      const account = accountOf(store, customer);
      if (!account) throw no('CREDIT_NO_ACCOUNT');
      const {
        status,
        credit_limit,
        blocked_reason,
        balance,
        overdue_days,
        available_credit: available,
      } = shownAccount(store, shopRow, account);
      const { grace_days } = creditSettings(store, shopRow);
      // The tests below run in a fixed order and the first that applies gives the code: a blocked
      // account that is also over its limit is reported as blocked. The figures are the same for
      // all three.
      const figures = { credit_limit, balance, available, requested: sale.total_price, blocked_reason, overdue_days, grace_days };
      if (status === 'BLOCKED') throw no('CREDIT_BLOCKED', figures);
      // Being overdue by exactly the days of grace is still accepted, as is a total equal to the
      // available credit.
      if (overdue_days > grace_days) throw no('CREDIT_OVERDUE', figures);
      if (sale.total_price > available) throw no('CREDIT_LIMIT_EXCEEDED', figures);
    },
    /** Marks an order on account as paid, and adds its total to the debt in the customer's credit account. */
    placed({ shopRow, customer, payment }, sale) {
      if (payment?.code !== 'on_account') return undefined;
      // `check` has already refused orders without a customer or an account, which is why neither
      // is tested again.
      const account = accountOf(store, customer!)!;
      // The invoice must be added before the response is built, because `available_credit` is
      // worked out from the debt at that moment.
      const { due_date } = addInvoice(store, account, sale.total_price, shopToday(shopRow.timezone), { sale });
      changeSaleStatus(shop, shopRow, sale, 'PAID');
      return {
        status: sale.status,
        credit: { due_date, available_credit: shownAccount(store, shopRow, account).available_credit },
      };
    },
    moved(sale) {
      if (!isClosed(sale.status)) return;
      // Passes the full total, even if part of it was paid or credited before. `creditInvoice`
      // splits it into a cut of the debt and a refund, and counts only goods that were not
      // credited yet.
      for (const invoice of invoicesOf(sale)) creditInvoice(store, invoice, invoice.amount_total, { note: 'Pesanan dibatalkan' });
    },
    refunded(sale, { money_amount }) {
      // A sale can be refunded in parts; each refund credits its own amount.
      for (const invoice of invoicesOf(sale)) creditInvoice(store, invoice, money_amount, { note: 'Barang dikembalikan' });
    },
  });
};
