/*
 * Checks how sales, cancellations and adjustments change the stock of ingredients and the usage
 * report. The tests share one shop and run in order, so each starts from the stock and settings
 * that the earlier ones left. Sales go through the cart and order routes, as they would at the
 * till.
 */
import { shopToday } from '@/lib/time/dates';
import { createShop } from '../../createShop';
import type { Row } from '../../store';
import { visit } from '../../visit';

const shop = createShop();
const { store } = shop;
const named = (table: string, column: string, value: unknown) =>
  store.rows(table).find((row) => row.shop_id === 2 && row[column] === value)!;
const product = (name: string) => named('products', 'product_name', name);
const stockOf = (...names: string[]) => names.map((name) => product(name).stock);
const option = (name: string) => named('addon-details', 'addon_detail_name', name);
let ask: Awaited<ReturnType<typeof visit>>;
let carts = 0;

beforeAll(async () => {
  ask = await visit(shop, 'owner@kenanga.test');
});

/**
 * Each sale gets a new cart session, so that it does not meet the lines of an earlier one.
 */
async function sell(name: string, qty: number, more = {}) {
  const { data } = await ask('pos/cart', 'POST', { cart_session: `cart${++carts}`, product_id: product(name).id, qty, ...more });
  return ask('pos/order', 'POST', { payment_id: named('payments', 'code', 'cash').id, carts: [{ id: data.id }] });
}

/**
 * The sample data also has usage for today, so the tests compare with a report taken before
 * instead of with fixed totals.
 */
async function usageOf(name: string) {
  const today = shopToday('Asia/Jakarta');
  const { data } = await ask(`recipes/usage-report?date_from=${today}&date_to=${today}`);
  return data.find((row: Row) => row.name === name);
}

test('a sale uses ingredients and records missing ones, and a cancellation undoes both', async () => {
  const variant = (name: string) => ({ product_varian_id: named('product-variants', 'product_variant_name', name).id });
  await sell('Es Teh Manis', 2, variant('Biasa'));
  expect(stockOf('Teh Tubruk', 'Gula Pasir')).toEqual([1490, 0]);

  // Three dishes need 120 of the sugar, 40 each. With 50 in stock, the sale takes 50 and records
  // 70 as a shortfall. The cancellation must return only those 50.
  product('Gula Pasir').stock = 50;
  const before = await usageOf('Gula Pasir');
  const { data } = await sell('Es Teh Manis', 3, variant('Jumbo'));
  expect(stockOf('Teh Tubruk', 'Gula Pasir')).toEqual([1466, 0]);
  expect(await usageOf('Gula Pasir')).toMatchObject({ used: before.used + 120, shortfall: before.shortfall + 70 });

  await ask(`sales/${data.sales_id}`, 'PUT', { status: 'CANCELED' });
  expect(stockOf('Teh Tubruk', 'Gula Pasir')).toEqual([1490, 50]);
  expect(await usageOf('Gula Pasir')).toEqual(before);
});

test('each piece of an add-on uses its ingredients', async () => {
  const pick = ({ id, addon_id, addon_detail_name }: Row, qty: number) => ({
    [addon_id]: { addon_details: { [id]: { addon_detail_name, qty } } },
  });
  // The quantity of an add-on counts per dish, so 2 on each of 3 dishes cooks its recipe 6 times.
  await sell('Nasi Bakar Cumi', 3, { addon_data: { ...pick(option('Sedang'), 1), ...pick(option('Telur ceplok'), 2) } });
  expect(stockOf('Telur')).toEqual([79]);
});

test('with the policy "BLOCK", a shop cannot sell more dishes than its ingredients allow', async () => {
  await ask('recipes/settings', 'PUT', { stock_policy: 'BLOCK' });
  // A refused sale must take nothing. The 10 left after eight dishes are too few for a ninth.
  expect((await sell('Es Jeruk', 9)).code).toBe('INSUFFICIENT_INGREDIENTS');
  await sell('Es Jeruk', 8);
  expect(stockOf('Jeruk Peras')).toEqual([10]);
});

test('the usage report separates spilt ingredients from used ones', async () => {
  const before = await usageOf('Madu');
  await ask('stock-adjustments', 'POST', {
    request_id: 'spilt',
    product_id: product('Madu').id,
    reason: 'DAMAGED',
    qty_delta: -30,
  });
  // The 30 spilt count as adjusted out, and `used` stays as it was.
  expect(await usageOf('Madu')).toMatchObject({ used: before.used, adjusted_in: 0, adjusted_out: 30, current_stock: 870 });
});
