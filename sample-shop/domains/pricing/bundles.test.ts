/*
 * Follows bundles from creation through sale, cancellation and refund, and checks the stock of
 * their components at each step. The tests share one shop, so they build on each other: the second
 * one starts from the sugar and tea that the first has put back. The owner manages bundles and the
 * cashier sells them. Refusals are read from the code of a reply.
 */
import { linesOf } from '../../books/saleRecords';
import { createShop } from '../../createShop';
import type { Row } from '../../store';
import { visit } from '../../visit';
import { refundSale } from '../orders/refunds';

const shop = createShop();
const { store } = shop;
const product = (name: string) => store.where('products', 'product_name', name)[0];
const [sugar, tea, shirt, rice] = ['Gula Pasir 1 kg', 'Teh Celup Isi 25', 'Kaus Polos', 'Beras Pandan Wangi 5 kg'].map(product);
const blackM = store.where('product-variants', 'product_id', shirt.id)[0];
/**
 * Builds one entry of a bundle's items from store rows: one piece without a variant, unless told
 * otherwise.
 */
const part = ({ id }: Row, qty = 1, variant?: Row) => ({ product_id: id, product_variant_id: variant?.id ?? null, qty });
const PLAIN = {
  name: 'Paket Uji',
  stock_mode: 'VIRTUAL',
  price_mode: 'FIXED',
  price: 30_000,
  items: [part(sugar), part(tea, 2)],
};

let owner: Awaited<ReturnType<typeof visit>>;
let cashier: typeof owner;
/**
 * Gives each sale a cart session of its own, so that lines of earlier sales do not mix in.
 */
let carts = 0;
beforeAll(async () => {
  [owner, cashier] = [await visit(shop, 'owner@melati.test'), await visit(shop, 'kasir@melati.test')];
});

const make = async (more = {}): Promise<Row> => (await owner('bundles', 'POST', { ...PLAIN, ...more })).data;
const totalOf = (sales_id: number) => store.find('sales', sales_id)!.total_price;
const atTill = async (id: number) => (await cashier('pos/products?limit=0')).data.find((row: Row) => row.id === id);

/**
 * Selling takes two requests. If the cart already refuses the line, that reply is returned, so a
 * test can read the code whichever step refuses.
 */
async function sell(product_id: number, qty: number) {
  const line = await cashier('pos/cart', 'POST', { cart_session: `cart${++carts}`, product_id, qty });
  const payment_id = store.rows('payments').find((row) => row.shop_id === 1 && row.code === 'cash')!.id;
  return line.status ? cashier('pos/order', 'POST', { payment_id, carts: [{ id: line.data.id }] }) : line;
}

test('a virtual bundle takes its components from the stock, and a cancellation returns exactly these components', async () => {
  const items = [part(sugar, 2), part(shirt, 1, blackM), part(rice)];
  const { id } = await make({ price_mode: 'SUM_DISCOUNT', discount_type: 'PERCENT', discount_value: 10, items });
  const stocks = () => [sugar.stock, blackM.stock, rice.branch_stocks[0].stock, rice.branch_stocks[1].stock, tea.stock];
  expect(stocks()).toEqual([41, 9, 14, 3, 33]);
  // The price is 158,000 less 10 percent. The stock is that of the scarcest component: the sugar
  // is enough for 20 bundles, the shirts for 9.
  expect(await atTill(id)).toMatchObject({ effective_price: 142_200, stock: 9, bundle: { components_total: 158_000 } });

  const { sales_id } = (await sell(id, 3)).data;
  // Three bundles cost 426,600 and take 6 sugar, 3 shirts and 3 rice from the first branch. The 6
  // shirts left then limit the bundle to 6.
  expect([totalOf(sales_id), stocks(), (await atTill(id)).stock]).toEqual([426_600, [35, 6, 11, 3, 33], 6]);
  expect([(await sell(id, 7)).code, stocks()]).toEqual(['INSUFFICIENT_STOCK', [35, 6, 11, 3, 33]]);
  expect((await owner(`bundles/${id}`, 'DELETE')).code).toBe('OPEN_ORDERS');

  // The contents change while the order is open. The cancellation must still return what was taken
  // then, not the sugar and tea of the new contents.
  expect((await owner(`bundles/${id}`, 'PUT', PLAIN)).status).toBe(true);
  await cashier(`pos/order/cancel/${sales_id}`, 'POST', {});
  expect(stocks()).toEqual([41, 9, 14, 3, 33]);
  expect((await owner(`bundles/sale-lines/${sales_id}`)).data[0].items).toMatchObject([
    { name: 'Gula Pasir 1 kg', qty: 6, qty_restored: 6 },
    { variant_name: 'Hitam / M', qty: 3, qty_restored: 3 },
    { qty: 3, qty_restored: 3 },
  ]);
});

test('an assembled bundle takes its components when it is assembled, and is sold from its own stock', async () => {
  const { id } = await make({ stock_mode: 'ASSEMBLED' });
  const stock = () => [store.find('products', id)!.stock, sugar.stock, tea.stock];
  const move = (direction: string, qty: number) => owner(`bundles/${id}/${direction}`, 'POST', { qty });
  expect((await sell(id, 1)).code).toBe('INSUFFICIENT_STOCK');
  // 17 bundles need 34 tea, one more than there is. The sugar is enough, so it is not listed.
  expect((await move('assemble', 17)).shortages).toEqual([{ name: 'Teh Celup Isi 25', needed: 34, available: 33 }]);
  await move('assemble', 5);
  expect(stock()).toEqual([5, 36, 23]);
  // Both changes are refused while 5 bundles are packed, because taking them apart would then
  // return other goods.
  for (const change of [{ stock_mode: 'VIRTUAL' }, { items: [part(sugar)] }])
    expect((await owner(`bundles/${id}`, 'PUT', { ...PLAIN, stock_mode: 'ASSEMBLED', ...change })).code).toBe('HAS_OWN_STOCK');

  const { sales_id } = (await sell(id, 2)).data;
  expect([totalOf(sales_id), stock()]).toEqual([60_000, [3, 36, 23]]);
  // Marks the order as paid directly in the store, without the status route and its checks.
  const sale = store.change(store.find('sales', sales_id)!, { status: 'PAID' });
  refundSale(shop, store.find('shops', 1)!, sale, { items: [{ sales_detail_id: linesOf(store, sale)[0].id, qty: 1 }] });
  // Two bundles held 4 tea, and the refund of one restores 2.
  expect((await owner(`bundles/sale-lines/${sales_id}`)).data[0].items[1]).toMatchObject({ qty: 4, qty_restored: 2 });

  // The refunded bundle went back packed, so the bundle's own stock is 3 + 1 = 4 and taking 5
  // apart is too much.
  expect((await move('disassemble', 5)).code).toBe('INSUFFICIENT_STOCK');
  await move('disassemble', 4);
  // Four bundles return 4 sugar and 8 tea. The bundle that stayed sold accounts for the missing 1
  // and 2.
  expect(stock()).toEqual([0, 40, 31]);
});

test('a refresh applies new component prices to a bundle, and a bundle with an inactive component cannot be sold', async () => {
  const salt = product('Garam Halus 250 g');
  const { id } = await make({
    price_mode: 'SUM_DISCOUNT',
    discount_type: 'AMOUNT',
    discount_value: 1000,
    items: [part(salt, 3)],
  });
  store.change(salt, { price: 5000 });
  // The saved price of 11,000 stays until a refresh. Three pieces at 5,000 less 1,000 would now be
  // 14,000.
  expect((await owner(`bundles/${id}`)).data).toMatchObject({ price: 11_000, computed_price: 14_000, price_stale: true });
  expect((await owner('bundles/reprice', 'POST', {})).data.updated).toBe(1);
  expect(totalOf((await sell(id, 1)).data.sales_id)).toBe(14_000);

  store.change(salt, { status: 0 });
  expect((await sell(id, 1)).code).toBe('COMPONENT_UNAVAILABLE');
  expect((await owner('bundles?unavailable=1&stock_mode=VIRTUAL')).data).toMatchObject([{ id, unavailable_reason: 'INACTIVE' }]);
  // A virtual bundle has no stock of its own to assemble.
  expect((await owner(`bundles/${id}/assemble`, 'POST', { qty: 1 })).code).toBe('NOT_ASSEMBLED');
  expect((await owner(`bundles/${id}`, 'PUT', { ...PLAIN, items: [part({ id })] })).code).toBe('SELF_REFERENCE');
});

// The table is built while the tests are collected, before beforeAll has signed anyone in, so it
// may use the store but not `owner`. Karedok exists in another shop, which is why it is not found
// here.
test.each([
  ['NESTED_BUNDLE', { items: [part(product('Paket Sembako Hemat'))] }],
  ['DUPLICATE_COMPONENT', { items: [part(tea), part(tea)] }],
  ['VARIANT_REQUIRED', { items: [part(shirt)] }],
  ['COMPONENT_NOT_FOUND', { items: [part(product('Karedok'))] }],
  ['COMPONENT_NOT_FOUND', { items: [part(tea, 1, blackM)] }],
  ['DISCOUNT_TOO_HIGH', { price_mode: 'SUM_DISCOUNT', discount_type: 'AMOUNT', discount_value: 34_500 }],
])('a bundle that is refused with %s is not saved', async (code, more) => {
  const before = store.rows('products').length;
  // Bundles are stored as products, so an unchanged number of products shows that nothing was
  // saved.
  expect([(await owner('bundles', 'POST', { ...PLAIN, ...more })).code, store.rows('products').length]).toEqual([code, before]);
});

test('cashiers and shops without stock have no bundles, and ingredients cannot be in a bundle', async () => {
  // The ingredient has to belong to the restaurant. Otherwise the check of the shop would refuse
  // it first, as not found.
  const ingredient = store.rows('products').find((row) => row.is_ingredient)!;
  const [restaurant, salon] = [await visit(shop, 'owner@kenanga.test'), await visit(shop, 'owner@anggrek.test')];
  const replies = [
    await cashier('bundles'),
    await restaurant('bundles', 'POST', { ...PLAIN, items: [part(ingredient)] }),
    await salon('bundles'),
  ];
  expect(replies.map(({ code }) => code)).toEqual(['ROLE_FORBIDDEN', 'IS_INGREDIENT', 'UNSUPPORTED_STOCK_MODEL']);
});
