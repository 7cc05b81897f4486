/*
 * Asks for the analytics report of two shops as their owners, then compares it with figures worked
 * out from the stored orders. It also checks the report against itself: each breakdown must add up
 * to the overview, and a report for today alone must repeat the last day of the longer one.
 */
import { sumOf } from '@/lib/numbers/number';
import { isSold } from '../../books/saleRecords';
import { createShop } from '../../createShop';
import type { Row } from '../../store';
import { visit } from '../../visit';
import { moneyOf, ordersIn } from '../reports/figures';

const shop = createShop();

test.each([
  [1, 'melati', '7d'],
  [2, 'kenanga', '90d'],
])('the figures of shop %d (%s) for %s add up, and match its paid online orders', async (id, name, range) => {
  const ask = await visit(shop, `owner@${name}.test`);
  const { data, meta } = await ask(`storefront-analytics/report?range=${range}`);
  const { sessions, paid_orders, revenue } = data.overview.current;
  const shopRow = { ...shop.store.find('shops', id)!, timezone: 'Asia/Jakarta' };
  // Orders that carry a seller's name or id are left out, which leaves the sales that the report
  // counts.
  const paid = ordersIn(shop.store, shopRow, meta).filter((sale) => isSold(sale) && !sale.sold_by_name && !sale.sold_by_id);
  expect(paid.length).toBeGreaterThan(0);
  expect([paid_orders, revenue]).toEqual([paid.length, paid.reduce((total, sale) => total + moneyOf(sale).collected, 0)]);

  const counts: number[] = data.funnel.steps.map(({ count }: Row) => count);
  expect([counts[0], counts[4]]).toEqual([sessions, paid_orders]);
  // Sorting a copy matters: sort works in place, so sorting counts itself would compare the array
  // with itself.
  expect(counts).toEqual([...counts].sort((a, b) => b - a));
  for (const parts of [data.timeseries.points, data.channels, data.sources, data.devices])
    expect(['sessions', 'paid_orders', 'revenue'].map((column) => sumOf<Row>(parts, column))).toEqual([
      sessions,
      paid_orders,
      revenue,
    ]);

  const today = await ask('storefront-analytics/report?range=today');
  expect(today.data.timeseries.points).toEqual(data.timeseries.points.slice(-1));
});
