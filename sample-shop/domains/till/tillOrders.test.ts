import { createShop } from '../../createShop';
import type { Row } from '../../store';
import { visit } from '../../visit';

const shop = createShop();
const { store } = shop;
const named = (table: string, column: string, value: unknown) =>
  store.rows(table).find((row) => row.shop_id === 1 && row[column] === value)!;
const coupon = (code: string) => named('coupons', 'coupon_code', code).id;
const rina = named('customers', 'fullname', 'Rina Wijaya');
let ask: Awaited<ReturnType<typeof visit>>;
let carts = 0;

beforeAll(async () => {
  ask = await visit(shop, 'kasir@melati.test');
  for (const code of ['BARU', 'PILIHAN']) await ask(`pos/coupons/claim/${coupon(code)}/${rina.id}`, 'POST');
});

/** Returns a cash order for one piece, with a new cart. */
async function orderOf(name: string, more = {}) {
  const product_id = named('products', 'product_name', name).id;
  const { data } = await ask('pos/cart', 'POST', { cart_session: `cart${++carts}`, product_id });
  return { payment_id: named('payments', 'code', 'cash').id, carts: [{ id: data.id }], ...more };
}
const send = (order: object) => ask('pos/order', 'POST', order);
const totalOf = ({ data }: Row) => store.find('sales', data.sales_id)!.total_price;

test('an order deletes its cart rows, so that the same request cannot create a second order', async () => {
  const order = await orderOf('Korek Gas');
  expect([totalOf(await send(order)), (await send(order)).code]).toEqual([4000, 'NOT_FOUND']);
});

test.each([
  ['PAYMENT_REQUIRED', { payment_id: null }],
  ['GRAND_TOTAL_MISMATCH', { grand_total: 3999 }],
  ['COUPON_LOGIN_REQUIRED', { coupon_id: coupon('HEMAT10') }],
  ['COUPON_NOT_CLAIMED', { coupon_id: coupon('PENJUAL'), customer_id: rina.id }],
  ['COUPON_FIRST_ORDER_ONLY', { coupon_id: coupon('BARU'), customer_id: rina.id }],
  ['COUPON_SCOPE_MISMATCH', { coupon_id: coupon('PILIHAN'), customer_id: rina.id }],
])('an order refused with %s changes nothing', async (code, more) => {
  const order = await orderOf('Korek Gas', more);
  const snapshot = () => [
    store.rows('sales').length,
    store.rows('carts').length,
    named('products', 'product_name', 'Korek Gas').stock,
  ];
  const before = snapshot();
  expect([(await send(order)).code, snapshot()]).toEqual([code, before]);
});

test('with a coupon for some products, the total excludes the payment fee, and the coupon can be used up', async () => {
  const choices = { coupon_id: coupon('PILIHAN'), customer_id: rina.id, payment_id: named('payments', 'mst_payment_id', 9).id };
  const order = await orderOf('Garam Halus 250 g', choices);
  expect(await send(order)).toMatchObject({ code: 'COUPON_APP_UPDATE_REQUIRED', grand_total: 3200 });
  const again = async () => send(await orderOf('Garam Halus 250 g', { ...choices, grand_total: 3200 }));
  expect([totalOf(await again()), (await again()).status, (await again()).code]).toEqual([7200, true, 'COUPON_EXHAUSTED']);
  const claimedCoupons: Row[] = (await ask(`pos/coupon-customers/${rina.id}`)).data;
  expect(claimedCoupons.find((row) => row.coupon_id === choices.coupon_id)?.remaining_uses).toBe(0);
});

test('points pay a part of an order, and are returned after a cancellation', async () => {
  const putri = named('customers', 'fullname', 'Putri Lestari');
  const { points } = putri;
  const response = await send(await orderOf('Korek Gas', { customer_id: putri.id, use_points: true }));
  expect([totalOf(response), putri.points]).toEqual([4000 - points, 0]);
  await ask(`pos/order/cancel/${response.data.sales_id}`, 'POST', {});
  expect(putri.points).toBe(points);
});
