import {
  buildReportCharts,
  buildReportDetails,
  buildReportSummary,
  type ReportFocus,
  reportHeroFigure,
} from './focusDefinitions';
import type { ReportOverview } from './overviewApi';

const FOCUSES: ReportFocus[] = [
  'overview',
  'sales',
  'products',
  'customers',
  'operations',
  'payments',
  'inventory',
  'promotions',
  'deliveries',
];

const dataOf = (focus: ReportFocus, report: ReportOverview, card = 0) => buildReportCharts(focus, report)[card].data;

test.each(FOCUSES)('without data, the report "%s" has three zeros, two empty charts and no rows', (focus) => {
  expect(reportHeroFigure(focus, {})).toBe(0);
  expect(buildReportSummary(focus, {}).map(({ value }) => value)).toEqual([0, 0, 0]);
  expect(buildReportCharts(focus, {}).map(({ data }) => data.some(({ value }) => value > 0))).toEqual([false, false]);
  expect(buildReportDetails(focus, {})).toEqual([]);
});

test('payment methods with the same name share one slice of the chart', () => {
  const payment_summary = [
    { payment_name: 'QRIS ', revenue: '1000', status: 'PAID', total_orders: 0, total_payments: 9 },
    { payment_name: ' QRIS', revenue: 500, status: 'PAID', total_orders: 2 },
    { payment_name: null, revenue: 5, total_orders: null, total_payments: 3 },
  ];
  const report = { kpis: { total_payments: 4 }, charts: { payment_summary } };
  expect(dataOf('payments', report)).toEqual([
    { label: 'QRIS', value: 1500 },
    { label: 'Unknown', value: 5 },
  ]);
  // `total_payments` counts only in a row without `total_orders`. In a row with 0 orders, it is ignored.
  expect(reportHeroFigure('payments', report)).toBe(5);
});

test('the number of products with enough stock is never negative', () => {
  const kpis = { total_products: 5, low_stock_products: 4, out_of_stock_products: '3' };
  expect(dataOf('inventory', { kpis }).map(({ value }) => value)).toEqual([0, 4, 3]);
});

test.each<[string, ReportFocus, ReportOverview, object]>([
  ['an hour', 'operations', { charts: { sales_by_hour_today: [{ hour: 7, total_orders: '2' }] } }, { label: '07:00', value: 2 }],
  ['no hour', 'operations', { charts: { sales_by_hour_today: [{}] } }, { label: '00:00', value: 0 }],
  [
    'a product under its other names',
    'products',
    { top_products: [{ name: ' Kopi ', revenue: 9, qty: 0, items_sold: 4 }] },
    { label: 'Kopi', value: 9, secondaryValue: 4 },
  ],
  ['a day without its date', 'sales', { charts: { sales_trend: [{ gross_revenue: 3 }] } }, { label: '-', value: 3 }],
])('%s has the right label in the chart', (_, focus, report, datum) => {
  expect(dataOf(focus, report)).toEqual([datum]);
});

test('products without a name are ranked too', () => {
  expect(buildReportDetails('inventory', { low_stock_products: [{ product_name: ' ', total_stock: 2 }] })).toEqual([
    { title: 'Unknown product', detailLabel: 'Stock', detailValue: 2, eyebrow: 'Inventory item' },
  ]);
});
