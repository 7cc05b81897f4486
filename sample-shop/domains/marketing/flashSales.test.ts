/*
 * Checks flash sales through the point-of-sale requests, using the sample sales that start-up adds
 * to shop 1. The tests share one shop and one signed-in visitor, so stock sold in one test stays
 * sold for the next.
 */
import { createShop } from '../../createShop';
import { visit } from '../../visit';

const shop = createShop();
const named = (table: string, column: string, value: unknown) =>
  shop.store.rows(table).find((row) => row.shop_id === 1 && row[column] === value)!;
const idOf = (name: string) => named('products', 'product_name', name).id;
let ask: Awaited<ReturnType<typeof visit>>;
let carts = 0;
/**
 * Each line gets a cart session of its own, so quantities of earlier lines can't count towards the
 * limit per customer.
 */
const lineOf = async (name: string, qty: number) =>
  (await ask('pos/cart', 'POST', { cart_session: `cart${++carts}`, product_id: idOf(name), qty })).data;

beforeAll(async () => {
  ask = await visit(shop, 'owner@melati.test');
});

// The flash price of the wafer is 80% of 8500, so 6800, rounded to the nearest 500: 7000. The
// sample limit is 3 per customer, so 4 pieces cost the normal price.
test.each([
  ['is running', 'Wafer Cokelat 120 g', 3, 7000, 1],
  ['allows fewer pieces', 'Wafer Cokelat 120 g', 4, 8500, 0],
  ['is switched off', 'Payung Lipat', 1, 48_000, 0],
  ['is over', 'Kopi Saset Isi 10', 1, 14_500, 0],
  ['has not started', 'Beras Pandan Wangi 5 kg', 1, 78_000, 0],
])('a cart line has the right price if the flash sale of its product %s', async (_, name, qty, unit_price, is_flash_sale) =>
  expect(await lineOf(name, qty)).toMatchObject({ unit_price, is_flash_sale }),
);

test('an order is charged the flash price and reduces the stock of the flash sale', async () => {
  const name = 'Biskuit Kelapa 300 g';
  // The sample item has a stock of 20, so 18 sold leaves 2, the limit expected on the line. The
  // order takes both, and the next line is back at the normal price.
  named('flash-sales-details', 'product_id', idOf(name)).sold_qty = 18;
  const line = await lineOf(name, 2);
  const { data } = await ask('pos/order', 'POST', { payment_id: named('payments', 'code', 'cash').id, carts: [line] });
  expect([line.products.flash_sales_limit, shop.store.find('sales', data.sales_id)!.total_price]).toEqual([2, 20_000]);
  expect(await lineOf(name, 1)).toMatchObject({ unit_price: 10_900, is_flash_sale: 0 });
});
