/*
 * Checks refunds through the shop's own routes, from placing and paying an order to its effect on
 * money, points, stock and passes. The tests share one sample shop, so changes made by one stay
 * visible to the next. The sell helper places an order and returns its stored row with functions
 * to pay and refund it.
 */
import { passSoldBy } from '../../books/passRecords';
import { linesOf } from '../../books/saleRecords';
import { createShop } from '../../createShop';
import type { Row } from '../../store';
import { visit } from '../../visit';

const shop = createShop();
const { store } = shop;
const named = (table: string, column: string, name: string) => store.rows(table).find((row) => row[column] === name)!;
const itemsOf = (lines: Row[]) => lines.map(({ id, qty }) => ({ sales_detail_id: id, qty }));

async function sell(email: string, order: object) {
  const ask = await visit(shop, email);
  // Takes the row from the store rather than the reply, so that later expectations see what
  // payments, splits and refunds did to it.
  const sale = store.find('sales', (await ask('sales', 'POST', order)).data.id)!;
  const pay = () => ask(`sales/${sale.id}`, 'PUT', { status: 'PAID' });
  const refund = (body: object) => ask('sales-refunds', 'POST', { sales_id: sale.id, ...body });
  return { ask, sale, lines: linesOf(store, sale), pay, refund };
}

test('a refund returns points only once, and never more money than was paid', async () => {
  const customer = Object.assign(named('customers', 'fullname', 'Rina Wijaya'), { points: 1000 });
  const products = [{ id: named('products', 'product_name', 'Minyak Goreng 2 L').id, qty: 3 }];
  const { ask, sale, lines, pay, refund } = await sell('owner@melati.test', {
    products,
    customer_id: customer.id,
    use_points: true,
  });
  const items = [{ sales_detail_id: lines[0].id, qty: 1 }];
  const preview = async () => (await ask(`sales-refunds/preview?sales_id=${sale.id}&items=${JSON.stringify(items)}`)).data;
  // An unpaid order still gets a successful preview, with the reason in quote_error instead of a
  // quote.
  expect(await preview()).toMatchObject({ quote: null, quote_error: expect.stringContaining('belum dibayar') });

  await pay();
  const { quote } = await preview();
  // One of three pieces is returned, so a third of the 1000 points comes back, rounded from 333.33
  // to 333.
  expect(quote).toMatchObject({ money_amount: Math.round(sale.gross_total / 3), points_returned: 333 });
  // This request must fail without changing anything, or the next refund would no longer match the
  // earlier quote.
  expect(await refund({ items, amount: sale.gross_total + 1 })).toMatchObject({ code: 'REFUND_TOO_MUCH' });
  expect(await refund({ items })).toMatchObject({ data: quote });
  // The order spent all 1000 points, so the balance holds just the returned 333.
  expect(customer.points).toBe(333);
  // Cancelling gives back only the other 667 points. Returning the full 1000 again would leave
  // 1333.
  await ask(`sales/${sale.id}`, 'PUT', { status: 'CANCELED' });
  expect(customer.points).toBe(1000);
});

test('an order from the dashboard takes its pieces from a variant, and a refund returns the pieces to this variant', async () => {
  const product = store.find('products', store.rows('product-variants')[0].product_id)!;
  const stocks = () => store.where('product-variants', 'product_id', product.id).map(({ stock }) => stock);
  const [before, pieces] = [stocks(), product.stock];
  const { sale, lines, pay, refund } = await sell('owner@melati.test', {
    products: [{ id: product.id, qty: 2, product_varian_id: null }],
    customer_id: named('customers', 'fullname', 'Maya Sari').id,
    coupon_id: named('coupons', 'coupon_name', 'Hemat 10%').id,
  });
  // The price is that of the product, although a variant supplies the pieces, and it is taken
  // before the coupon.
  expect(sale.price).toBe(2 * product.price);
  // The product's stock and the sum over its variants must both fall by 2, so the two counts stay
  // in step.
  expect([product.stock, stocks().reduce((sum, stock) => sum + stock)]).toEqual([pieces - 2, pieces - 2]);
  await pay();
  await refund({ items: itemsOf(lines), restock: true });
  // Compares each variant and not the sum, which would also match if the pieces went back to the
  // wrong one.
  expect(stocks()).toEqual(before);
});

test('after an even split, a refund of the bill with the dishes returns only the amount of this bill', async () => {
  const { id } = named('products', 'product_name', 'Nasi Bakar Cumi');
  const { ask, sale, lines, pay, refund } = await sell('owner@kenanga.test', { products: [{ id, qty: 2 }] });
  // Read before the split, because the split lowers gross_total on this same row.
  const whole = sale.gross_total;
  await ask(`sales/${sale.id}/split-even`, 'POST', { ways: 4 });
  await pay();
  const items = [{ sales_detail_id: lines[0].id, qty: 1 }];
  // The bill keeps a quarter of the total but both dishes, so each dish is worth an eighth. Two
  // refunds then use up the bill exactly.
  for (const _ of [1, 2]) expect((await refund({ items })).data.money_amount).toBe(whole / 8);
  expect(sale).toMatchObject({ refund_status: 'FULL', refunded_amount: sale.gross_total });
});

test('the refund of a plan cancels its pass, but not the other passes of the order', async () => {
  const plans = store.rows('products').filter((row) => row.pass_kind && !row.pass_joining_fee_product_id);
  const customer_id = store.where('customers', 'shop_id', plans[0].shop_id)[0].id;
  const products = plans.slice(0, 2).map(({ id }) => ({ id, qty: 1 }));
  const { ask, sale, lines, pay, refund } = await sell('owner@anggrek.test', { products, customer_id });
  await pay();
  const preview = (await ask(`sales-refunds/preview?sales_id=${sale.id}`)).data;
  // The pass has just been sold, so its whole price is still left.
  expect(preview.lines[0].pass).toEqual({ prorated_value: lines[0].total_price });
  await refund({ items: itemsOf(lines.slice(0, 1)) });
  expect(lines.map((line) => passSoldBy(store, line)!.status)).toEqual(['CANCELED', 'ACTIVE']);
});
