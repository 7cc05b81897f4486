/*
 * Tests the till's cart through its web paths, signed in as one shop owner. The shop and its store
 * are shared by the tests and not reset, so each test uses cart sessions of its own.
 */
import { createShop } from '../../createShop';
import type { Row } from '../../store';
import { visit } from '../../visit';

const shop = createShop();
let ask: Awaited<ReturnType<typeof visit>>;
/**
 * Returns the row in the store itself, so a test can change its stock directly.
 */
const product = (name: string) => shop.store.rows('products').find(({ product_name }) => product_name === name)!;
const add = (cart_session: string, name: string, more = {}) =>
  ask('pos/cart', 'POST', { cart_session, product_id: product(name).id, ...more });
const rowsIn = async (session: string): Promise<Row[]> => (await ask(`pos/cart?cart_session:eq=${session}`)).data;

beforeAll(async () => {
  ask = await visit(shop, 'owner@melati.test');
});

test('equal products in a cart share a row, and their price depends on the total quantity', async () => {
  const { data: first } = await add('a', 'Sabun Mandi Batang');
  // The first call sends no quantity and counts as 1, so 1 + 6 = 7. Empty addon_data equals none
  // at all.
  expect(await add('a', 'Sabun Mandi Batang', { qty: 6, addon_data: {} })).toMatchObject({ data: { id: first.id, qty: 7 } });
  await add('b', 'Sabun Mandi Batang');
  await add('a', 'Kacang Atom 130 g');
  // Seven pieces reach the tier from 6. Five more are needed for the next price, which starts at
  // 12. The piece in cart b does not count.
  expect(await rowsIn('a')).toMatchObject([
    { qty: 7, unit_price: 4200, price_tier: { min_qty: 6 }, next_tier: { qty_needed: 5, price: 4000 }, addon_error: null },
    { qty: 1, seller_name_snapshot: 'Camilan Mang Ujang' },
  ]);
});

test('a cart cannot exceed the stock, reserves nothing, and can always be reduced', async () => {
  const { data } = await add('c', 'Roti Tawar', { qty: 2 });
  const short = { status: false, code: 'INSUFFICIENT_STOCK', message: 'Stok Roti Tawar tinggal 2' };
  expect(await add('c', 'Roti Tawar')).toMatchObject(short);
  expect(await ask(`pos/cart/${data.id}`, 'PUT', { qty: 3 })).toMatchObject(short);
  // Two pieces lie in the cart, yet the stock still reads 2.
  expect(product('Roti Tawar').stock).toBe(2);
  product('Roti Tawar').stock = 0;
  // Going from 2 to 1 works even with a stock of 0, because only increases are checked.
  expect(await ask(`pos/cart/${data.id}`, 'PUT', { qty: 1 })).toMatchObject({ data: { qty: 1 } });
});

test('a deleted cart row and a cart row of another shop are not found', async () => {
  const { data } = await add('d', 'Korek Gas');
  await ask(`pos/cart/${data.id}`, 'DELETE');
  // Each shop starts with sample cart rows, so a row of another shop exists.
  const theirs = shop.store.rows('carts').find(({ shop_id }) => shop_id !== data.shop_id)!;
  for (const { id } of [data, theirs])
    for (const method of ['PUT', 'DELETE'])
      expect((await ask(`pos/cart/${id}`, method, { qty: 1 })).message).toMatch(/not found/);
});

test('saving a cart twice leaves one saved order, and an empty cart cannot be saved', async () => {
  expect(await ask('pos/save-order', 'POST', { cart_session: 'e' })).toMatchObject({ code: 'CART_EMPTY' });
  await add('e', 'Korek Gas');
  for (const customer_id of [1, 2]) await ask('pos/save-order', 'POST', { cart_session: 'e', customer_id });
  // The second save replaced the first, so customer 2 remains. The other entry is the shop's
  // sample order.
  expect((await ask('pos/saved-order?orderByDesc=id')).data).toMatchObject([
    { cart_session: 'e', customer_id: 2, products: { product_name: 'Korek Gas' } },
    { cart_session: 'titipan001' },
  ]);
});
