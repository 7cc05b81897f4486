/*
 * Records sales, moves them through their statuses and offers them for reading together with their
 * linked rows. The routes find the shop of the caller and check the input, then leave the work to
 * `recordSale` and `changeSaleStatus`. Before any route is registered, each shop gets its sales
 * history.
 */
import { resource } from '../resource';
import { bodyOf, type Domain, ok, Refusal } from '../shop';
import { many, one } from '../store';
import { diceOf, imagineOrder, offerOf } from './imaginedOrder';
import type { SaleOrder } from './orderPricing';
import { changeSaleStatus, checkStep, recordSale, soldBy } from './saleRecords';
import { writeHistory } from './salesHistory';

export const sales: Domain = (shop) => {
  const { api, store } = shop;
  for (const own of store.rows('shops')) writeHistory(shop, own);

  store.link('notifications', { sales: one('sales', 'sales_id') });
  store.link('payment_customers', { payments: one('payments', 'payment_id') });
  store.link('sales_detail', {
    products: one('products', 'product_id'),
    product_variants: one('product-variants', 'product_varian_id'),
  });

  api.post('/sales', async (c) => {
    const { shop: own, user } = shop.caller(c);
    const order = (await bodyOf(c)) as SaleOrder;
    // A missing list and an empty one are both refused, before anything is recorded.
    if (!order.products?.length) throw new Refusal(422, 'PRODUCTS_REQUIRED', 'Pilih produk yang dijual');
    return c.json(ok(recordSale(shop, own, order, soldBy(user))), 201);
  });
  api.put('/sales/:id{[0-9]+}', async (c) => {
    const { shop: own } = shop.caller(c);
    const sale = shop.rowFor(own, 'sales', c.req.param('id'));
    const status = String((await bodyOf(c)).status);
    // The step is checked before the change, so a check that throws leaves the sale as it was.
    checkStep(sale, status);
    return c.json(ok(changeSaleStatus(shop, own, sale, status)));
  });
  // Read-only, because new sales and status changes must pass through the two routes above with
  // their checks.
  resource(shop, 'sales', {
    readOnly: true,
    links: {
      customers: one('customers', 'customer_id'),
      payments: one('payments', 'payment_id'),
      payment_customers: one('payment_customers', 'payment_customer_id'),
      deliveries: one('deliveries', 'delivery_id'),
      sales_detail: many('sales_detail', 'sales_id'),
    },
  });

  /** The sample shop's own: somebody buys something online, and has paid. */
  api.post('/sample/new-order', (c) => {
    const { shop: own } = shop.caller(c);
    // The number of sales feeds the dice, so the starting value moves on as sales are added.
    const order = imagineOrder(offerOf(store, own, 3), diceOf(store.rows('sales').length), true);
    return c.json(ok(recordSale(shop, own, order, { status: 'PAID' })), 201);
  });
};
