/*
 * Tests the life of an order from a till's cart to payment, cancellation or delivery. Requests go
 * straight to the app without a network, and the tests share one store and one signed-in cashier.
 * Results are read either through the till's order list or directly from the store.
 */
import { createShop } from '../../createShop';
import { PASSWORD } from '../../data/shops';
import type { Row } from '../../store';
import { QRIS_PAID_AFTER } from '../orders/paymentGateway';

const { api, store } = createShop();
/**
 * Empty until beforeAll has signed in; ask reads it anew on each call.
 */
let token = '';
async function ask(path: string, method = 'GET', body?: object) {
  const init = { method, headers: { Authorization: `Bearer ${token}` }, body: body && JSON.stringify(body) };
  return (await api.request(`/api/${path}`, init)).json();
}
const read = async ({ id }: Row) => (await ask(`pos/order?sales.id:eq=${id}`)).data[0];
const move = ({ id }: Row, status: string) => ask(`sales/${id}`, 'PUT', { status });

/**
 * Puts one product in the cart, orders it with the shop's payment of the given method, and returns
 * the stored sale. Fields in more are added to the order.
 */
async function order(method: number, more = {}): Promise<Row> {
  const product_id = store.rows('products').find((row) => row.product_name === 'Air Mineral')!.id;
  const line = (await ask('pos/cart', 'POST', { cart_session: 'a', product_id })).data;
  const payment_id = store.rows('payments').find((row) => row.shop_id === 1 && row.mst_payment_id === method)!.id;
  const { data } = await ask('pos/order', 'POST', { carts: [{ id: line.id }], payment_id, ...more });
  return store.find('sales', data.sales_id)!;
}

beforeAll(async () => {
  token = (await ask('login', 'POST', { email: 'kasir@melati.test', password: PASSWORD })).data.token;
});
// Restores the clock even if a test fails halfway, so later tests do not run on fake time.
afterEach(() => jest.useRealTimers());

test('an order is paid once and never returns to an earlier status', async () => {
  const sale = await order(1);
  await move(sale, 'PAID');
  // Repeating the same status is refused as well, not only going back.
  expect((await move(sale, 'PAID')).message).toBe('Order is already PAID');
  await move(sale, 'DELIVERED');
  for (const status of ['PAYMENT-WAITING', 'PAID', 'ON-DELIVERY'])
    expect((await move(sale, status)).message).toMatch(/already DELIVERED/);
  // Cancelling must not change a delivered order, so the status is read again.
  await ask(`pos/order/cancel/${sale.id}`, 'POST');
  expect((await read(sale)).status).toBe('DELIVERED');
});

test('an order with an automatic QRIS is marked as paid after a while, unless the order was cancelled', async () => {
  // These three stay real, because the awaited requests need them to finish while the clock stands
  // still.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const sales = [await order(11), await order(11), await order(9)];
  expect((await read(sales[0])).trx.qr_url).toMatch(/^data:image/);
  await ask(`pos/order/cancel/${sales[1].id}`, 'POST');
  // Moves the clock past the delay at once. The first order becomes paid, the cancelled one stays
  // cancelled, and the one with the other method keeps waiting.
  jest.advanceTimersByTime(QRIS_PAID_AFTER);
  expect(sales.map(({ id }) => store.find('sales', id)!.status)).toEqual(['PAID', 'CANCELED', 'PAYMENT-WAITING']);
});

test('a parcel gets its waybill after the payment, and can be tracked until its delivery', async () => {
  const delivery_id = store.rows('deliveries').find((row) => row.mst_delivery_id === 4)!.id;
  const sale = await order(1, { delivery_id });
  await move(sale, 'PAID');
  const path = `pos/shipping/track-pos/${(await read(sale)).metadata.shipping_metadata.biteship.waybill_id}`;
  expect((await ask(path)).data.status).toBe('confirmed');
  await move(sale, 'DELIVERED');
  expect((await ask(path)).data.status).toBe('delivered');
  // An added digit makes a waybill number that no order has.
  expect((await ask(`${path}0`)).status).toBe(false);
});
