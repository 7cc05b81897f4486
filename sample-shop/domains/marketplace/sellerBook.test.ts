/*
 * Follows the ledger of a seller through the API: an order that is placed, paid, partly refunded
 * and cancelled, and a booking that is paid in two parts. Each test creates its own shop. The
 * first test compares with the balance at its start, because the sample data already contains
 * income.
 */
import { linesOf } from '../../books/saleRecords';
import { createShop } from '../../createShop';
import { visit } from '../../visit';
import { ledgerOf } from './sellerBook';

test('a seller earns from a paid sale after the holding period, and a refund uses the commission of the sale', async () => {
  const shop = createShop();
  const { store } = shop;
  const ask = await visit(shop, 'owner@melati.test');
  // Three days on hold keep the new income in `pending`, so `available` must not move during this
  // test.
  await ask('shop', 'POST', { seller_payout_hold_days: 3 });
  const [{ id: product_id, seller_id }] = store.where('products', 'product_name', 'Kue Nastar Bu Sari');
  const balance = async () => (await ask(`sellers/${seller_id}/balance`)).data;
  const before = await balance();

  const line = (await ask('pos/cart', 'POST', { cart_session: 'a', product_id, qty: 3 })).data;
  const payment_id = store.where('payments', 'shop_id', 1)[0].id;
  const { sales_id } = (await ask('pos/order', 'POST', { carts: [{ id: line.id }], payment_id })).data;
  // Placing the order books nothing, because it is not paid yet.
  expect(await balance()).toEqual(before);

  for (const status of ['PAID', 'DELIVERED']) await ask(`sales/${sales_id}`, 'PUT', { status });
  // The seller keeps 42,500 of each item after commission, so 127,500 for three.
  expect(await balance()).toMatchObject({ available: before.available, pending: 3 * 42_500 });

  // The new rate must not matter to the refund below. One of three items goes back, so a third of
  // the booked income and a third of the booked commission are reversed, and 85,000 remains.
  await ask(`sellers/${seller_id}`, 'PUT', { commission_type: 'PERCENT', commission_value: 50 });
  const [detail] = linesOf(store, { id: sales_id });
  await ask('sales-refunds', 'POST', { sales_id, items: [{ sales_detail_id: detail.id, qty: 1 }] });
  expect(await balance()).toMatchObject({ available: before.available, pending: 2 * 42_500 });

  await ask(`sales/${sales_id}`, 'PUT', { status: 'CANCELED' });
  expect(await balance()).toEqual(before);
  // The ledger route lists the newest entry first, so one row per page shows the balance after the
  // cancellation.
  expect((await ask(`sellers/${seller_id}/ledger?per_page=1`)).data).toMatchObject([{ balance_after: before.total }]);
});

test('a seller earns the deposit of a booking at once, and the rest when it is collected', async () => {
  const shop = createShop();
  const { store } = shop;
  const ask = await visit(shop, 'owner@anggrek.test');
  const [partner] = store.where('sellers', 'display_name', 'Maya Pijat Sehat');
  // The seller is found on the report because `addReport` copied it from the line of this booking.
  const booking = store.find('booking_details', store.where('shop-reports', 'seller_id', partner.id)[0].booking_id)!;
  const earned = () =>
    ledgerOf(store, partner.id).flatMap(({ sales_id, amount }) => (sales_id === booking.sales_id ? amount : []));
  expect(earned()).toEqual([50_000]);

  await ask(`bookings/${booking.id}/collect-balance`, 'POST', { method: 'CASH' });
  // The deposit and the rest add up to 160,000. A commission would appear as one more entry, so
  // this also checks that none was booked.
  expect(earned()).toEqual([50_000, 110_000]);
});
