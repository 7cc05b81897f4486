/*
 * Exercises purchasing by placing and receiving orders through API requests and then checking
 * replies and stored rows. One shop and its store serve the whole run, so stock and orders left by
 * one test are visible to the next. placeOrder brings an order to ORDERED and returns a receive
 * function that books deliveries for it.
 */
import { createShop } from '../../createShop';
import { visit } from '../../visit';

const shop = createShop();
const { store } = shop;
const product = (name: string) => store.rows('products').find((row) => row.product_name === name)!;

async function placeOrder(lines: object[], header: object = {}) {
  const ask = await visit(shop, 'owner@melati.test');
  const { data: order } = await ask('purchase-orders', 'POST', { supplier_id: store.rows('suppliers')[0].id, lines, ...header });
  const path = `purchase-orders/${order.id}`;
  await ask(`${path}/mark-ordered`, 'POST', {});
  // Quantities are matched to order lines by position. A fresh request_id makes each call a new
  // delivery instead of a repeat of the previous one.
  const receive = (quantities: number[], more: object = {}) =>
    ask(`${path}/receipts`, 'POST', {
      request_id: crypto.randomUUID(),
      lines: quantities.map((qty, i) => ({ purchase_order_line_id: order.lines[i].id, qty })),
      ...more,
    });
  return { ask, order, path, receive };
}

// AVERAGE gives (30 × 2,000 + 10 × 6,000) / 40 = 3,000, LATEST takes the delivered 6,000, and KEEP
// leaves 2,000.
test.each([
  ['AVERAGE', 3000],
  ['LATEST', 6000],
  ['KEEP', 2000],
])(
  'if 10 pieces at 6,000 are added to 30 pieces at 2,000, the policy %s results in the cost price %i',
  async (cost_policy, cost_price) => {
    const salt = store.change(product('Garam Halus 250 g'), { stock: 30, cost_price: 2000 });
    const { receive } = await placeOrder([{ product_id: salt.id, qty_ordered: 10, unit_cost: 6000 }]);
    await receive([10], { cost_policy });
    expect(salt).toMatchObject({ stock: 40, cost_price });
  },
);

test('a delivery is added to the stock of its branch and variant, completely or not at all', async () => {
  const rice = product('Beras Pandan Wangi 5 kg');
  const [branchStock, variant] = [rice.branch_stocks[1], store.rows('product-variants')[0]];
  // Copies the numbers, because the same row objects are read again after the deliveries.
  const before = [branchStock.stock, variant.stock];
  const lines = [
    { product_id: rice.id, qty_ordered: 4 },
    { product_id: variant.product_id, product_variant_id: variant.id, qty_ordered: 6 },
  ];
  const { ask, path, receive } = await placeOrder(lines, { branch_id: branchStock.branch_id });
  // The first line is valid and the second asks for 7 of 6 pieces. The error names index 1, and
  // the unchanged stock below shows that the valid line was not booked either.
  expect(await receive([4, 7])).toMatchObject({ code: 'OVER_RECEIVE', line: 1, remaining: 6 });
  expect([branchStock.stock, variant.stock]).toEqual(before);
  await receive([4, 7], { allow_over_receive: true });
  expect([branchStock.stock, variant.stock]).toEqual([before[0] + 4, before[1] + 7]);
  expect((await ask(path)).data.status).toBe('RECEIVED');
  // The order is RECEIVED by now, so this code also shows that receipts are checked before the
  // status.
  expect((await ask(`${path}/cancel`, 'POST', {})).code).toBe('HAS_RECEIPTS');
});

test('pieces that are already ordered are not suggested again', async () => {
  const { id } = product('Kopi Bubuk 250 g');
  const ask = await visit(shop, 'owner@melati.test');
  const suggested = async () =>
    (await ask('purchase-orders/reorder-suggestions')).data.find((row: { product_id: number }) => row.product_id === id);
  const { suggested_qty, last_purchase } = await suggested();
  expect(last_purchase).toMatchObject({ supplier_name: 'PT Tirta Niaga', unit_cost: 17_800 });
  // Ordering one piece fewer than suggested must leave a suggestion of exactly 1.
  await placeOrder([{ product_id: id, qty_ordered: suggested_qty - 1 }]);
  expect(await suggested()).toMatchObject({ suggested_qty: 1, on_order: suggested_qty - 1 });
});
