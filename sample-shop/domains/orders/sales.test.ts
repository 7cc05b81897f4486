/*
 * Compares the figures of the reports with the stored orders, and checks what orders, status
 * changes and refunds do to stock, messages and revenue. Each test gets a new shop filled with a
 * history of sales. Requests go through `ask`, which signIn sets to the session of a cashier, so a
 * test signs in before it asks. Tests that need a chosen branch, status or time call recordSale
 * and refundSale directly; there a refusal is thrown, while a refused request answers with a code.
 */
import { sumOf } from '@/lib/numbers/number';
import { addDays, shopToday } from '@/lib/time/dates';
import { linesOf, recordSale } from '../../books/saleRecords';
import { createShop } from '../../createShop';
import { SHOPS } from '../../data/shops';
import type { Shop } from '../../shop';
import type { Row } from '../../store';
import { visit } from '../../visit';
import { refundSale } from './refunds';

let shop: Shop;
let ask: Awaited<ReturnType<typeof visit>>;
// The tests change stock and orders. With a shared shop, their figures would depend on the order
// in which they run.
beforeEach(() => {
  shop = createShop();
});

async function signIn(username: string) {
  ask = await visit(shop, `kasir@${username}.test`);
  return shop.store.rows('shops').find((row) => row.shop_username === username)!;
}

test.each(SHOPS.map((shopRow) => shopRow.shop_username))('all reports of %s contain the same sales', async (username) => {
  const { timezone } = await signIn(username);
  const to = shopToday(timezone);
  // Both ends count, so going back 29 days gives a range of 30 days.
  const from = addDays(to, -29);
  const isInRange = (day: string) => day >= from && day <= to;
  const days = `start_date=${from}&end_date=${to}`;

  const { kpis, charts } = (await ask(`reports/overview?${days}`)).data;
  const statement = (await ask(`reports/profit-loss?${days}`)).data;
  const orders: Row[] = (await ask('sales?limit=0&$relations=[sales_detail]&status:in=PAID,ON-DELIVERY,DELIVERED')).data;
  // created_at is a moment, so it is first turned into a day of the shop. In a zone seven hours
  // ahead of UTC, an order at 18:00Z already belongs to the next day.
  const sold = orders.filter((sale) => isInRange(shopToday(timezone, Date.parse(sale.created_at))));
  const lines = sold.flatMap((sale) => sale.sales_detail);
  const expenses = (await ask('expense?limit=0')).data.filter((row: Row) => isInRange(row.date));
  const alerts = (await ask('stock-alerts')).meta;

  // A refunded order still counts as an order and lowers the revenue by the refunded amount alone.
  const revenue = sumOf(sold, 'gross_total') - sumOf(sold, 'refunded_amount');
  // Without this check, a shop without sales would pass the comparisons below with zeros on both
  // sides.
  expect(revenue).toBeGreaterThan(0);
  expect(kpis).toMatchObject({
    gross_revenue: revenue,
    total_orders: sold.length,
    today_revenue: charts.sales_trend.at(-1).gross_revenue,
    today_orders: sumOf(charts.sales_by_hour_today, 'total_orders'),
    low_stock_products: alerts.total_low,
    out_of_stock_products: alerts.total_out,
    items_sold: statement.units_sold,
  });
  // The trend needs a row for each day in ascending order, also for a day without orders.
  expect(charts.sales_trend.map((row: Row) => row.date)).toEqual(Array.from({ length: 30 }, (_, i) => addDays(from, i)));
  for (const chart of [charts.sales_trend, charts.payment_summary]) expect(sumOf(chart, 'total_orders')).toBe(sold.length);
  expect(sumOf(charts.sales_trend, 'gross_revenue')).toBe(revenue);
  for (const chart of [charts.payment_summary, charts.sales_by_status]) expect(sumOf(chart, 'revenue')).toBe(revenue);

  // Refunded pieces cost nothing, as they are back in the stock: 3 sold and 1 refunded at a cost
  // of 1,000 give 2,000. A missing cost price counts as 0.
  const cost = lines.reduce((total, line) => total + (line.qty - line.refunded_qty) * (line.cost_price ?? 0), 0);
  expect(statement).toMatchObject({ collected: revenue, cogs: cost, total_expenses: sumOf(expenses, 'amount') });
  const { tax, delivery, payment_fees, net_sales, gross_profit, net_profit } = statement;
  expect(net_sales).toBe(revenue - tax - delivery - payment_fees);
  // With net sales of 100, a cost of 60 and expenses of 15, the gross profit is 40 and the net
  // profit 25.
  expect([gross_profit, net_profit]).toEqual([net_sales - cost, net_sales - cost - sumOf(expenses, 'amount')]);
});

test('the stock is the purchased quantity minus the sold quantity', () => {
  const { store } = shop;
  // Closed orders have given their goods back, so their lines must not count as sold.
  const closed = new Set(
    store
      .rows('sales')
      .filter((sale) => /CANCELED|EXPIRED/.test(sale.status))
      .map((sale) => sale.id),
  );
  const sold = store.rows('sales_detail').filter((line) => !closed.has(line.sales_id));
  for (const product of store.rows('products').filter((row) => row.shop_id <= 2)) {
    const bought = store.rows('stock-in').filter((row) => row.product_id === product.id);
    const gone = sold.filter((line) => line.product_id === product.id);
    // With 10 bought, 4 sold and 1 of these refunded, 7 must be left. The name is on both sides so
    // that a failure shows which product is wrong.
    expect([product.product_name, product.stock]).toEqual([
      product.product_name,
      sumOf(bought, 'qty') - sumOf(gone, 'qty') + sumOf(gone, 'refunded_qty'),
    ]);
  }
});

test('a new order changes the figures of all pages, and its cancellation restores them', async () => {
  const shopRow = await signIn('melati');
  const heard: string[] = [];
  shop.listen((event, { sales_no }) => heard.push(`${event} ${sales_no}`));
  // The stock is negated so that a sale raises each of the five figures: when the stock falls from
  // 200 to 197, the figure goes from -200 to -197, which is 3 more.
  const look = async () => {
    const { kpis, charts } = (await ask('reports/overview')).data;
    const { collected } = (await ask('reports/profit-loss')).data;
    return [kpis.gross_revenue, kpis.today_revenue, charts.sales_trend.at(-1).gross_revenue, collected, -kpis.total_stock];
  };
  const before = await look();

  const sale: Row = (await ask('sample/new-order', 'POST')).data;
  const pieces = sumOf(linesOf(shop.store, sale), 'qty');
  const { gross_total: paid, sales_no } = sale;
  expect(await look()).toEqual([paid, paid, paid, paid, pieces].map((more, i) => before[i] + more));
  const [news] = (await ask('notifications?orderByDesc=id&$relations=[sales]')).data;
  expect(news).toMatchObject({ type: 'ORDER-NEW', sales: { sales_no }, recipients_read: null });

  await ask(`sales/${sale.id}`, 'PUT', { status: 'CANCELED' });
  expect(await look()).toEqual(before);
  expect(await ask(`sales/${sale.id}`, 'PUT', { status: 'PAID' })).toMatchObject({ status: false, code: 'ORDER_CLOSED' });
  const status = `ORDER-STATUS-POS-${shopRow.id}`;
  // A new order is heard once, and a status change twice: on the channel of the shop and on that
  // of the order. The refused change to PAID adds nothing.
  expect(heard).toEqual([`ORDER-NEW-${shopRow.id} ${sales_no}`, `${status} ${sales_no}`, `${status}-${sale.id} ${sales_no}`]);
});

test('an order that exceeds the stock changes nothing', async () => {
  await signIn('melati');
  const { store } = shop;
  const [eggs, coffee] = ['Telur Ayam 1 kg', 'Kopi Bubuk 250 g'].map(
    (name) => store.rows('products').find((row) => row.product_name === name)!,
  );
  // The rows are live objects that an order changes, so the numbers are read out beforehand.
  const [left, orders] = [eggs.stock, store.rows('sales').length];
  // Each coffee line fits the stock of 3, but together they ask for 4. The eggs come first, so
  // taking goods line by line before the whole order is checked would show in their stock.
  const products = [
    { id: eggs.id, qty: 1 },
    { id: coffee.id, qty: 2 },
    { id: coffee.id, qty: 2, notes: 'digiling halus' },
  ];
  expect(await ask('sales', 'POST', { products })).toMatchObject({ code: 'INSUFFICIENT_STOCK', available: 3 });
  expect([eggs.stock, coffee.stock, store.rows('sales').length]).toEqual([left, 3, orders]);
});

test('an order with an invalid quantity, or with a variant of another product, changes nothing', async () => {
  const shopRow = await signIn('melati');
  const rowsOf = (table: string) => shop.store.rows(table).filter((row) => row.shop_id === shopRow.id);
  const [rice, oil] = rowsOf('products');
  const [kind] = rowsOf('product-variants');
  const before = [rice.stock, oil.stock, kind.stock, rowsOf('sales').length];
  // 1e300 passes Number.isInteger, so it tests that the quantity must also be a safe integer.
  for (const qty of [0, -1, 1.5, '2', 1e300, null])
    expect(await ask('sales', 'POST', { products: [{ id: oil.id, qty }] })).toMatchObject({ code: 'QTY_INVALID' });
  const products = [{ id: rice.id, qty: 1, product_varian_id: kind.id }];
  expect(await ask('sales', 'POST', { products })).toMatchObject({ code: 'PRODUCT_UNKNOWN' });
  expect([rice.stock, oil.stock, kind.stock, rowsOf('sales').length]).toEqual(before);
});

test('an unknown status is refused, and a repeated status sends no second message', async () => {
  await signIn('melati');
  const sale: Row = (await ask('sample/new-order', 'POST')).data;
  // Without a status in the body, the route reads the text "undefined", which is not a status.
  expect(await ask(`sales/${sale.id}`, 'PUT', { notes: 'x' })).toMatchObject({ code: 'STATUS_UNKNOWN' });
  const sent = async () => (await ask('notification-settings')).data.stats.whatsapp.sent;
  const before = await sent();
  // Both requests succeed with the same reply, so the counter of sent messages is what tells them
  // apart.
  for (const status of ['DELIVERED', 'DELIVERED'])
    expect(await ask(`sales/${sale.id}`, 'PUT', { status })).toMatchObject({ data: { status } });
  expect(await sent()).toBe(before + 1);
});

test('refunds return exactly the paid amount, and the goods go back to their branch', async () => {
  const shopRow = await signIn('melati');
  const { store } = shop;
  const rowOf = (table: string, test: (row: Row) => boolean) =>
    store.rows(table).find((row) => row.shop_id === shopRow.id && test(row))!;
  const rice = rowOf('products', (row) => row.stock_mode === 'BRANCH');
  const order = {
    products: [{ id: rice.id, qty: 3 }],
    coupon_id: rowOf('coupons', (row) => row.type === 1).id,
    delivery_id: rowOf('deliveries', (row) => row.fee > 0).id,
  };
  // map builds a new array on each call, so `before` keeps the old numbers while the rows change.
  const stocks = () => rice.branch_stocks.map(({ stock }: Row) => stock);
  const before = stocks();
  const sale = recordSale(shop, shopRow, order, { status: 'PAID', branch_id: rice.branch_stocks[2].branch_id });
  expect(stocks()).toEqual([before[0], before[1], before[2] - 3]);

  const [line] = linesOf(store, sale);
  // Both entries name the same line. Each 2 fits the 3 sold pieces, but their sum of 4 does not,
  // so entries must be added up per line.
  const twice = [2, 2].map((qty) => ({ sales_detail_id: line.id, qty }));
  expect(() => refundSale(shop, shopRow, sale, { items: twice })).toThrow('melebihi');
  // The coupon's 5,000 is spread over the pieces. At a price of 70,000, one of three pieces
  // returns (210,000 - 5,000) / 3, rounded to 68,333.
  refundSale(shop, shopRow, sale, { items: [{ sales_detail_id: line.id, qty: 1 }] });
  expect(sale).toMatchObject({ refund_status: 'PARTIAL', refunded_amount: Math.round((3 * rice.price - 5000) / 3) });
  // The last refund has to absorb the rounding of the first, so that both add up to the paid total
  // including delivery.
  refundSale(shop, shopRow, sale, { items: [{ sales_detail_id: line.id, qty: 2 }], include_shipping: true });
  expect(sale).toMatchObject({ refund_status: 'FULL', refunded_amount: sale.gross_total });
  expect(stocks()).toEqual(before);

  const canceled = recordSale(shop, shopRow, order, { status: 'CANCELED' });
  const items = linesOf(store, canceled).map(({ id, qty }) => ({ sales_detail_id: id, qty }));
  expect(() => refundSale(shop, shopRow, canceled, { items })).toThrow('sudah ditutup');
});

test("a day in the reports begins at midnight in the shop's time zone", async () => {
  const shopRow = await signIn('melati');
  const today = shopToday(shopRow.timezone);
  const revenueOf = async (day: string) =>
    (await ask(`reports/overview?start_date=${day}&end_date=${day}`)).data.kpis.gross_revenue;
  const before = await revenueOf(today);
  const products = [{ id: shop.store.rows('products')[1].id, qty: 1 }];
  // Midnight in this shop is 17:00 UTC of the day before. The first sale is one second too early
  // for today, so today's revenue may grow only by the second.
  const times = ['T16:59:59Z', 'T17:00:00Z'].map((time) => addDays(today, -1) + time);
  const [, first] = times.map((created_at) => recordSale(shop, shopRow, { products }, { status: 'PAID', created_at }));
  expect((await revenueOf(today)) - before).toBe(first.gross_total);
});
