/*
 * Lets customers buy now and pay later: it keeps their accounts and invoices, records payments and
 * checks orders on account. No balance is stored; `withFigures` adds it up from the open invoices,
 * so payments, new orders and cancellations change it through the invoices. The order hooks work
 * in sequence: `check` refuses an order, `placed` adds its invoice, and `moved` clears what is
 * still due once the sale is closed.
 */
import { addDays, daysBetween, shopToday } from '@/lib/dates';
import { CREDIT_ACCOUNTS, CREDIT_SETTINGS } from '../data/credit';
import { bodyOf, type Domain, ok, Refusal } from '../shop';
import type { Row } from '../store';
import { onOrder } from './orderHooks';
import { changeSaleStatus, isClosed } from './saleRecords';

/**
 * What is still owed on one invoice. With a total of 165,000, of which 100,000 is paid and 15,000
 * credited, 50,000 is due. The invoice counts as open while this is above 0.
 */
const amountDue = (invoice: Row): number =>
  invoice.amount_total - invoice.amount_paid - invoice.amount_credited - invoice.amount_written_off;

/** Customers who buy now and pay later. */
export const credit: Domain = (shop) => {
  const { api, store } = shop;

  // Falls back to the default settings if the shop has no row of its own.
  const settingsOf = (own: Row) => store.where('credit-settings', 'shop_id', own.id)[0] ?? CREDIT_SETTINGS;
  const accountOf = (customer: Row): Row | undefined => store.where('credit-accounts', 'customer_id', customer.id)[0];
  // The earliest due date comes first. Both the overdue figure and the order in which a payment is
  // spread depend on this.
  const openInvoices = (account: Row) =>
    store
      .where('credit-receivables', 'credit_account_id', account.id)
      .filter((invoice) => amountDue(invoice) > 0)
      .sort((a, b) => a.due_date.localeCompare(b.due_date));

  // Available credit does not go below 0: a limit of 500,000 with 550,000 owed gives 0, not
  // -50,000. If nothing is owed, `oldest_due_date` is null and `overdue_days` is 0.
  function withFigures(own: Row, account: Row): Row {
    const open = openInvoices(account);
    const balance = open.reduce((sum, invoice) => sum + amountDue(invoice), 0);
    const oldest_due_date = open[0]?.due_date ?? null;
    return {
      ...account,
      customer_name: store.find('customers', account.customer_id)?.fullname,
      balance,
      available_credit: Math.max(0, account.credit_limit - balance),
      oldest_due_date,
      overdue_days: oldest_due_date ? Math.max(0, daysBetween(oldest_due_date, shopToday(own.timezone))) : 0,
    };
  }

  // The number continues from the count of rows of all shops together: the first invoice is
  // TG-1001, the fourth TG-1004. Taking rows out of the table would make a number appear twice.
  const addInvoice = ({ id, shop_id, customer_id, terms_days }: Row, amount_total: number, issue_date: string, sale?: Row) =>
    store.add('credit-receivables', {
      shop_id,
      credit_account_id: id,
      customer_id,
      sales_id: sale?.id ?? null,
      invoice_no: `TG-${1001 + store.rows('credit-receivables').length}`,
      issue_date,
      due_date: addDays(issue_date, terms_days),
      amount_total,
      amount_paid: 0,
      amount_credited: 0,
      amount_written_off: 0,
    });

  for (const own of store.rows('shops')) {
    store.add('credit-settings', { ...CREDIT_SETTINGS, shop_id: own.id });
    for (const { customer, invoices, blocked_reason = null, ...terms } of CREDIT_ACCOUNTS[own.shop_username] ?? []) {
      // The customers must be in the store before this runs, because a name that is not found
      // throws here.
      const customer_id = store.where('customers', 'shop_id', own.id).find(({ fullname }) => fullname === customer)!.id;
      const status = blocked_reason ? 'BLOCKED' : 'ACTIVE';
      const account = store.add('credit-accounts', { ...terms, shop_id: own.id, customer_id, status, blocked_reason, notes: '' });
      // The due date follows from the issue date. An invoice from 40 days ago with terms of 30
      // days is 10 days overdue.
      for (const [amount, daysAgo] of invoices) addInvoice(account, amount, addDays(shopToday(own.timezone), -daysAgo));
    }
  }

  api.get('/credit-accounts/by-customer/:id{[0-9]+}', (c) => {
    const { shop: own } = shop.caller(c);
    const account = accountOf(shop.rowFor(own, 'customers', c.req.param('id')));
    // A customer without an account gets null instead of an error, and the days of grace are sent
    // in both cases.
    return c.json(ok(account ? withFigures(own, account) : null, { meta: { grace_days: settingsOf(own).grace_days } }));
  });

  api.post('/credit-payments', async (c) => {
    const { shop: own, user } = shop.caller(c);
    const { customer_id, amount, method, request_id, reference = null } = (await bodyOf(c)) as Row;
    if (user.staff_role === 'KITCHEN') throw new Refusal(403, 'ROLE_FORBIDDEN', 'Peran ini tidak boleh mencatat pembayaran');
    if (user.staff_role === 'CASHIER' && !settingsOf(own).allow_cashier_payments)
      throw new Refusal(403, 'CASHIER_PAYMENTS_DISABLED', 'Kasir tidak boleh mencatat pembayaran');
    // The amount must be a whole number of at least 1, so text such as `'5000'` is refused as
    // well.
    if (!request_id || !Number.isSafeInteger(amount) || amount < 1 || !['CASH', 'TRANSFER', 'OTHER'].includes(method))
      throw new Refusal(422, 'VALIDATION_ERROR', 'Periksa jumlah dan cara pembayaran');
    const account = accountOf(shop.rowFor(own, 'customers', customer_id));
    if (!account) throw new Refusal(404, 'NOT_FOUND', 'Pelanggan ini tidak punya akun kredit');

    const details = { customer_id: account.customer_id, amount, method, reference };
    // This lookup comes before the checks of the debt. Otherwise, repeating the payment that
    // cleared an account would be refused with NOTHING_OUTSTANDING instead of returning the
    // recorded payment.
    const earlier = store.where('credit-payments', 'request_id', request_id).find((row) => row.shop_id === own.id);
    // The same request id with another customer, amount, method or reference is a different
    // payment, so it is not answered with the old one.
    if (earlier && Object.entries(details).some(([column, value]) => earlier[column] !== value))
      throw new Refusal(409, 'REQUEST_ID_MISMATCH', 'Pembayaran ini sudah dicatat dengan rincian lain');
    if (earlier) return c.json(ok(earlier, { replayed: true }));

    const outstanding = withFigures(own, account).balance;
    if (outstanding === 0) throw new Refusal(422, 'NOTHING_OUTSTANDING', 'Tidak ada tagihan');
    // Thanks to this limit, the loop below always uses up the whole amount.
    if (amount > outstanding) throw new Refusal(422, 'OVERPAYMENT', 'Jumlah melebihi tagihan', { outstanding });
    let left = amount;
    // Pays the invoices in order of their due date. With 50,000 and 80,000 open, a payment of
    // 70,000 covers the first, puts 20,000 towards the second, and leaves a balance of 60,000.
    // Invoices that get nothing are not listed.
    const allocations = openInvoices(account).flatMap((invoice) => {
      const share = Math.min(left, amountDue(invoice));
      if (share === 0) return [];
      left -= share;
      store.change(invoice, { amount_paid: invoice.amount_paid + share });
      return { receivable_id: invoice.id, invoice_no: invoice.invoice_no, amount: share };
    });
    const payment = { ...details, shop_id: own.id, request_id, allocations, balance_after: outstanding - amount };
    return c.json(ok(store.add('credit-payments', { ...payment, received_at: new Date().toISOString() })), 201);
  });

  onOrder(shop, {
    check({ own, customer, payment }, { sale }) {
      if (payment?.code !== 'on_account') return;
      // The back end says no to credit inside a reply that is otherwise fine.
      const no = (code: string, credit?: object) => new Refusal(200, code, 'Pesanan ini tidak bisa dibayar tempo', { credit });
      if (!['RETAIL', 'DIGITAL'].includes(own.shop_type)) throw no('CREDIT_NOT_SUPPORTED');
      if (!customer) throw no('CREDIT_CUSTOMER_REQUIRED');
      const account = accountOf(customer);
      if (!account) throw no('CREDIT_NO_ACCOUNT');
      const { status, overdue_days, available_credit: available } = withFigures(own, account);
      const figures = { overdue_days, available, requested: sale.total_price };
      if (status === 'BLOCKED') throw no('CREDIT_BLOCKED', figures);
      // The last day of grace still passes: with 3 days of grace, 3 overdue days are accepted and
      // 4 are refused.
      if (overdue_days > settingsOf(own).grace_days) throw no('CREDIT_OVERDUE', figures);
      // An order that uses up exactly the available credit is accepted.
      if (sale.total_price > available) throw no('CREDIT_LIMIT_EXCEEDED', figures);
    },
    /** The order is settled; what is owed stands on the account from now on. */
    placed({ own, customer, payment }, sale) {
      if (payment?.code !== 'on_account') return undefined;
      // The assertions rely on `check`, which has already refused orders without a customer or an
      // account.
      const account = accountOf(customer!)!;
      const { due_date } = addInvoice(account, sale.total_price, shopToday(own.timezone), sale);
      changeSaleStatus(shop, own, sale, 'PAID');
      // The figures are read after the invoice is added, so the available credit already takes
      // this order into account.
      return { status: sale.status, credit: { due_date, available_credit: withFigures(own, account).available_credit } };
    },
    moved(sale) {
      if (!isClosed(sale.status)) return;
      // Credits only the part that is still due, which brings the invoice to 0. With 30,000 of
      // 100,000 paid, 70,000 is credited. A second call adds nothing.
      for (const invoice of store.where('credit-receivables', 'sales_id', sale.id))
        store.change(invoice, { amount_credited: invoice.amount_credited + amountDue(invoice) });
    },
  });
};
