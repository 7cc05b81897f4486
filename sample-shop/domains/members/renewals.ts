/*
 * Makes, lists and cancels the renewal invoices of passes. An invoice is a row that points to an
 * ordinary order for one unit of the plan, so the order is recorded first and its id, number and
 * total are copied into the row. Payment and cancellation act on the order, and passSales.ts then
 * updates the row and the pass. For this reason nothing here sets the status of an existing
 * invoice directly.
 */
import type { Context } from 'hono';
import { storefrontUrl } from '@/lib/links/storefrontUrl';
import { ownerOrAdmin } from '../../books/creditBook';
import { byStaff, logPass, needModule, needReason, passFor, planOf, statusOn, todayAt } from '../../books/passRecords';
import { changeSaleStatus, recordSale, soldBy } from '../../books/saleRecords';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

const invoicesOf = (store: Store, pass: Row) => store.where('pass-renewals', 'customer_pass_id', pass.id);
const openInvoiceOf = (store: Store, pass: Row) => invoicesOf(store, pass).find(({ status }) => status === 'OPEN');

/**
 * The kind and holder label of the pass go along as choices, so the order line describes the pass
 * being renewed. The invoice is payable in cash, and payment_id is undefined if the shop has no
 * such method.
 */
export const renewalOrder = (store: Store, { shop_id, customer_id, product_id, kind, holder_label }: Row) => ({
  products: [{ id: product_id, qty: 1, choices: { pass_kind: kind, pass_holder_label: holder_label } }],
  customer_id,
  payment_id: store.where('payments', 'shop_id', shop_id).find(({ code }) => code === 'cash')?.id,
});

/**
 * period_ends_at keeps the end date from before the renewal. If a paid renewal is cancelled later,
 * passSales.ts sets the pass back to it. The samples pass another status to add invoices that are
 * already closed.
 */
export const addRenewal = (store: Store, pass: Row, { id, sales_no, total_price }: Row, status = 'OPEN'): Row =>
  store.add('pass-renewals', {
    shop_id: pass.shop_id,
    customer_pass_id: pass.id,
    status,
    period_ends_at: pass.ends_at,
    sales_id: id,
    sales_no,
    total_price,
    pay_url: storefrontUrl(store.find('shops', pass.shop_id)!.shop_username, { renewal: sales_no }),
  });

/** Cancels the unpaid renewal invoice of a pass, together with its order. */
export function cancelOpenInvoice(shop: Shop, shopRow: Row, pass: Row) {
  // A pass without an open invoice is left as it is, so callers need not test for one first.
  const open = openInvoiceOf(shop.store, pass);
  if (open) changeSaleStatus(shop, shopRow, shop.store.find('sales', open.sales_id)!, 'CANCELED');
}

/** The renewal invoices of passes. passSales.ts renews a pass when its invoice is paid. */
export const passRenewals: Domain = (shop) => {
  const { api, store } = shop;
  const managed = (c: Context) => ownerOrAdmin(shop.caller(c));

  api.get('/pass-renewals', (c) => {
    const pass = passFor(store, shop.caller(c).shop, c.req.query('customer_pass_id'));
    // Reverses a copy, because reverse works in place, and so puts the last added invoice first. A
    // limit that is missing, 0 or not a number becomes 20.
    return c.json(ok([...invoicesOf(store, pass)].reverse().slice(0, Number(c.req.query('limit')) || 20)));
  });

  api.post('/pass-renewals', async (c) => {
    const { shop: shopRow, user } = shop.caller(c);
    needModule(shopRow, 'passes');
    const pass = passFor(store, shopRow, (await bodyOf(c)).customer_pass_id);
    const plan = planOf(store, pass);
    // Renewing means moving an end date, so passes sold by credits and passes without an end are
    // refused.
    if (pass.kind === 'CREDITS' || !pass.ends_at) throw new Refusal(422, 'RENEWAL_KIND_UNSUPPORTED', 'Paket ini tidak berjangka');
    // Uses the status worked out for today in the shop, so a pass that has since run out is
    // refused.
    if (!['ACTIVE', 'FROZEN', 'PAST_DUE'].includes(statusOn(store, pass, todayAt(store, shopRow.id))))
      throw new Refusal(409, 'PASS_BAD_STATE', 'Paket ini tidak bisa diperpanjang');
    if (plan.deleted_at || !plan.status) throw new Refusal(409, 'PLAN_UNAVAILABLE', 'Paket ini tidak dijual lagi');
    const open = openInvoiceOf(store, pass);
    // Makes the request repeatable: a second call gets the same invoice with created set to false
    // and the default status, while a new one answers 201.
    if (open) return c.json(ok(open, { created: false }));
    const sale = recordSale(shop, shopRow, renewalOrder(store, pass), soldBy(user));
    return c.json(ok(addRenewal(store, pass, sale), { created: true }), 201);
  });

  api.post('/pass-renewals/:id{[0-9]+}/cancel', (c) => {
    const shopRow = managed(c);
    const invoice = store.find('pass-renewals', c.req.param('id'));
    // An invoice of another shop gets the same answer as one that does not exist.
    if (!invoice || invoice.shop_id !== shopRow.id) throw new Refusal(404, 'RENEWAL_NOT_FOUND', 'Tagihan tidak ditemukan');
    if (invoice.status !== 'OPEN') throw new Refusal(409, 'RENEWAL_CLOSED', 'Tagihan ini sudah ditutup');
    cancelOpenInvoice(shop, shopRow, passFor(store, shopRow, invoice.customer_pass_id));
    return c.json(ok(invoice));
  });

  api.post('/pass-renewals/stop-auto-renew', async (c) => {
    const shopRow = managed(c);
    const { customer_pass_id, reason } = await bodyOf(c);
    const pass = passFor(store, shopRow, customer_pass_id);
    // Checked before the first write, so a request without a valid reason changes nothing.
    needReason(reason);
    // Logged only if renewal was still on, so a repeated request adds no second entry. It still
    // cancels an open invoice.
    if (pass.auto_renew) logPass(store, pass, 'AUTO_RENEW_STOP', byStaff(shop.caller(c).user, reason));
    store.change(pass, { auto_renew: false });
    cancelOpenInvoice(shop, shopRow, pass);
    return c.json(ok(null));
  });
};
