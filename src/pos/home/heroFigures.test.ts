/*
 * Checks how a sales report becomes the figures and the small chart line on the home page,
 * including missing and malformed values.
 */
import { heroFigures, type PosOverviewReport, sparkPath } from './heroFigures';

/**
 * 05:00 UTC is noon in Jakarta, on the same date.
 */
const NOON = Date.parse('2026-03-01T05:00:00Z');
const figuresOf = (kpis: PosOverviewReport['kpis'], charts?: PosOverviewReport['charts']) =>
  heroFigures({ kpis, charts }, NOON, 'Asia/Jakarta');

test('figures that are missing in the report are left out', () => {
  expect(heroFigures()).toBeUndefined();
  expect(heroFigures({ charts: {} })).toBeUndefined();
  expect(figuresOf({ today_revenue: 'x', low_stock_products: null })).toEqual({ todayRevenue: 0, todayOrders: 0, series: [] });
  // Numbers may arrive as strings; 150 / 4 = 37.5 is rounded to 38.
  expect(figuresOf({ today_revenue: '150', today_orders: 4, low_stock_products: '4' })).toMatchObject({
    todayRevenue: 150,
    averageToday: 38,
    lowStock: 4,
  });
});

// From 200 to 250 is 50 / 200 = 25%. A drop of 0.5% rounds to 0, and zero sales yesterday give no
// percentage.
test.each([
  [200, 250, 25],
  [250, 200, -20],
  [200, 199, 0],
  [200, 200, 0],
  [0, 200, undefined],
])('for sales of %d yesterday and %d today, the change in percent is %p', (yesterday, today_revenue, change) => {
  const sales_trend = [
    { date: '2026-02-27', gross_revenue: 7 },
    { date: '2026-02-28T00:00:00Z', gross_revenue: yesterday },
  ];
  const shownChange = figuresOf({ today_revenue }, { sales_trend })?.change;
  // Adding 0 turns -0 into 0, which toBe treats as different.
  expect(shownChange === undefined ? undefined : shownChange + 0).toBe(change);
  expect(figuresOf({ today_revenue }, { sales_trend: sales_trend.slice(0, 1) })?.change).toBeUndefined();
});

test('yesterday is determined in the shop’s time zone', () => {
  const sales_trend = [{ date: '2026-03-01', gross_revenue: 100 }];
  // In Jakarta it is already 00:30 on March 2, so yesterday is March 1; by UTC it would be
  // February 28.
  const evening = Date.parse('2026-03-01T17:30:00Z');
  expect(heroFigures({ kpis: { today_revenue: 110 }, charts: { sales_trend } }, evening, 'Asia/Jakarta')?.change).toBe(10);
});

test('the hours are sorted, and a single hour makes no line', () => {
  const hour = (time: number, total_orders: number) => ({ hour: time, total_orders });
  expect(figuresOf({}, { sales_by_hour_today: [hour(10, 5), hour(9, 0), hour(11, 2)] })?.series).toEqual([0, 5, 2]);
  expect(figuresOf({}, { sales_by_hour_today: [hour(10, 5)] })?.series).toEqual([]);
  // The highest value lies at 4 and zero at 36, which leaves a margin of 4 within the height of
  // 40.
  expect(sparkPath([0, 5], 104, 40)).toBe('M0.0 36.0 L104.0 4.0');
  expect(sparkPath([5], 104, 40)).toBe('');
});
