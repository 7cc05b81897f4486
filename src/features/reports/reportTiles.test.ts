import type { ReportOverview } from './overviewApi';
import { reportTilesFor, tileFigures, type Viewer } from './reportTiles';

const owner: Viewer = { isCashier: false, stockTracked: true, shopType: 'fnb' };

test.each<[string, Partial<Viewer>, string[]]>([
  ['an owner with a kitchen', {}, ['/stock-loss-report', '/credit-report', '/kitchen-report', '/storefront-analytics']],
  ['an owner without stock', { shopType: 'BOOKING', stockTracked: false }, ['/credit-report', '/storefront-analytics']],
  ['a cashier', { isCashier: true }, []],
])('%s sees the right reports besides the ten for everyone', (_, viewer, expectedPaths) => {
  const paths = reportTilesFor({ ...owner, ...viewer }).map(({ path }) => path);
  expect(paths.slice(0, 10)).not.toContain('/credit-report');
  expect(paths.slice(10)).toEqual(expectedPaths);
});

const rows = (...orders: (number | undefined)[]) => orders.map((total_orders) => ({ total_orders, total_deliveries: 5 }));

test.each<[string, ReportOverview, object]>([
  ['missing figures', { kpis: null, charts: { payment_summary: null } }, { revenue: 0, paymentMethods: 0 }],
  ['numbers as text', { kpis: { gross_revenue: '1500', total_orders: 'some' } }, { revenue: 1500, orders: 0 }],
  ['products with low or no stock', { kpis: { low_stock_products: 2, out_of_stock_products: '1' } }, { lowOrOut: 3 }],
  [
    'more used promotions than active ones',
    { kpis: { active_promotions: 1 }, charts: { promotion_summary: [{}, {}] } },
    { promotions: 2 },
  ],
  ['delivered orders', { kpis: { total_deliveries: 10 }, charts: { delivery_summary: rows(12, 0) } }, { deliveries: 12 }],
  ['deliveries without a number of orders', { charts: { delivery_summary: rows(undefined, 1) } }, { deliveries: 6 }],
])('the tiles are right for %s', (_, overview, figures) => expect(tileFigures(overview)).toMatchObject(figures));
