/*
 * Serves the orders of the signed-in shop: listing, showing, selling by hand and changing the
 * status. While it is set up, it writes a sales history for each shop and declares the links
 * between tables that `$relations` in a request can name. The routes find the caller's shop first
 * and look for orders only there. Booking and status rules are left to saleRecords.
 */
import { changeSaleStatus, checkStep, linesOf, recordSale } from '../../books/saleRecords';
import { listRows, showRow } from '../../list';
import { bodyOf, type Domain, ok } from '../../shop';
import { many, one } from '../../store';
import { diceOf, imagineOrder, offerOf } from './imaginedOrder';
import { sellByHand } from './manualSale';
import { writeHistory } from './salesHistory';

export const sales: Domain = (shop) => {
  const { api, store } = shop;
  // The branches and products must already be in the store, as writeHistory reads them and fails
  // for a shop without a branch.
  for (const shopRow of store.rows('shops')) writeHistory(shop, shopRow);

  store.link('notifications', { sales: one('sales', 'sales_id') });
  store.link('payment_customers', { payments: one('payments', 'payment_id') });
  store.link('sales_detail', {
    products: one('products', 'product_id'),
    product_variants: one('product-variants', 'product_varian_id'),
  });

  store.link('sales', {
    customers: one('customers', 'customer_id'),
    payments: one('payments', 'payment_id'),
    payment_customers: one('payment_customers', 'payment_customer_id'),
    deliveries: one('deliveries', 'delivery_id'),
    sales_detail: many('sales_detail', 'sales_id'),
  });

  api.get('/sales', (c) => {
    const query = new URL(c.req.url).searchParams;
    // A missing seller_id becomes 0 and a text that is no number becomes NaN. Both switch the
    // filter off.
    const seller = Number(query.get('seller_id'));
    const rows = store
      .where('sales', 'shop_id', shop.caller(c).shop.id)
      .filter((sale) => !seller || linesOf(store, sale).some((line) => line.seller_id === seller));
    const { data, metadata } = listRows(store, 'sales', rows, query);
    // The extra fields go into copies, so they never reach the stored orders.
    const listed = data.map((sale) => ({
      ...sale,
      payment_name: store.find('payments', sale.payment_id)?.payment_name ?? null,
      items: linesOf(store, sale).map(({ id, qty }) => ({ id, qty })),
    }));
    return c.json(ok(listed, { metadata }));
  });
  api.get('/sales/:id{[0-9]+}', (c) => {
    const sale = shop.rowFor(shop.caller(c).shop, 'sales', c.req.param('id'));
    // The second showRow starts from the result of the first, so the three fixed relations stay
    // when the request names others.
    const always = showRow(store, 'sales', sale, new URLSearchParams({ $relations: '[customers,payments,deliveries]' }));
    return c.json(ok(showRow(store, 'sales', always, new URL(c.req.url).searchParams)));
  });
  api.post('/sales', async (c) => c.json(ok(sellByHand(shop, shop.caller(c), await bodyOf(c))), 201));
  api.put('/sales/:id{[0-9]+}', async (c) => {
    const { shop: shopRow } = shop.caller(c);
    const sale = shop.rowFor(shopRow, 'sales', c.req.param('id'));
    const status = String((await bodyOf(c)).status);
    // This has to come before the change: it refuses by throwing, which leaves the order as it
    // was.
    checkStep(sale, status);
    return c.json(ok(changeSaleStatus(shop, shopRow, sale, status)));
  });

  /** Only in the sample shop: creates a paid online order, to test how the app reacts. */
  api.post('/sample/new-order', (c) => {
    const { shop: shopRow } = shop.caller(c);
    // The number of orders is the seed. Each call adds an order, so the next one gets another
    // seed.
    const order = imagineOrder(offerOf(store, shopRow, 3), diceOf(store.rows('sales').length), true);
    return c.json(ok(recordSale(shop, shopRow, order, { status: 'PAID' })), 201);
  });
};
