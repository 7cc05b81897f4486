import { onlineManager } from '@tanstack/react-query';
import { fireEvent, screen } from 'expo-router/testing-library';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { periodRange } from '@/lib/time/reportPeriod';
import { renderScreen } from '@/testing/renderScreen';
import { CustomerInsightsScreen, OperationsScreen, SalesPerformanceScreen } from './focusScreens';
import type { ReportOverview } from './overviewApi';

/** Responds to each request for a report with `report`. The returned list collects the dates in these requests. */
function respondWith(report: ReportOverview | { refused: string }) {
  const originalFetch = globalThis.fetch;
  const requestedRanges: object[] = [];
  globalThis.fetch = async (input, init) => {
    const { pathname, searchParams } = new URL(String(input));
    if (!pathname.endsWith('reports/overview')) return originalFetch(input, init);
    requestedRanges.push(Object.fromEntries(searchParams));
    return Response.json('refused' in report ? { status: false, message: report.refused } : { status: true, data: report });
  };
  return requestedRanges;
}

beforeEach(() => useLocaleStore.setState({ locale: 'en' }));

test('choosing another period requests its dates', async () => {
  const requestedRanges = respondWith({ kpis: { total_orders: 1234, average_order_value: '2500000' } });
  await renderScreen(<SalesPerformanceScreen />, { path: '/sales-performance' });
  expect(await screen.findByText('Rp 2.5M')).toBeTruthy();
  expect(screen.getAllByText('1,234')).toBeTruthy();
  fireEvent.press(screen.getByText('7 days'));
  expect(await screen.findByText('Sales Performance · 7 days')).toBeTruthy();
  expect(requestedRanges).toEqual([periodRange(30), periodRange(7)]);
});

test('a failed report shows the reason and can be retried', async () => {
  const originalFetch = globalThis.fetch;
  respondWith({ refused: 'Server sibuk' });
  await renderScreen(<SalesPerformanceScreen />, { path: '/sales-performance' });
  expect(await screen.findByText('Server sibuk')).toBeTruthy();
  globalThis.fetch = originalFetch;
  respondWith({});
  fireEvent.press(screen.getByText('Retry'));
  expect(await screen.findByText('No data in this period yet.')).toBeTruthy();
});

test('without a connection, a period does not look empty', async () => {
  respondWith({ kpis: { total_orders: 12 } });
  await renderScreen(<SalesPerformanceScreen />, { path: '/sales-performance' });
  await screen.findByText('Sales Performance · 30 days');
  globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
  onlineManager.setOnline(false);
  fireEvent.press(screen.getByText('7 days'));
  expect(await screen.findByText('Unable to load report')).toBeTruthy();
  onlineManager.setOnline(true);
});

test('the best customers come first, and "show more" shows the remaining customers', async () => {
  const top_customers = [1, 3, 2, 6, 5, 4].map((n) => ({ name: `Customer ${n}`, revenue: n * 1000, total_orders: n }));
  respondWith({ top_customers });
  await renderScreen(<CustomerInsightsScreen />, { path: '/customer-insights' });
  expect(await screen.findByText('6 orders')).toBeTruthy();
  const names = () => screen.getAllByText(/^Customer \d/).map(({ props }) => props.children);
  expect(names()).toEqual([6, 5, 4, 3, 2].map((n) => `Customer ${n}`));
  fireEvent.press(screen.getByText('Show more'));
  expect(names()).toHaveLength(6);
  fireEvent.press(screen.getByText('30 days'));
  expect(names()).toHaveLength(5);
});

test('the operations report shows the orders per hour and the products with low stock', async () => {
  useLocaleStore.setState({ locale: 'id' });
  respondWith({
    charts: { sales_by_hour_today: [{ hour: 9, total_orders: 2 }] },
    low_stock_products: [{ name: 'Kopi', stock: 1500, sku: 'K-1' }],
  });
  await renderScreen(<OperationsScreen />, { path: '/operations' });
  expect(await screen.findByText('Pesanan per jam hari ini')).toBeTruthy();
  expect(screen.getByText('09')).toBeTruthy();
  expect(screen.getByText('Peringkat · Product')).toBeTruthy();
  expect(screen.getByText('1.500')).toBeTruthy();
});

test('the statuses of orders have readable names', async () => {
  useLocaleStore.setState({ locale: 'id' });
  respondWith({ charts: { sales_by_status: [{ status: 'DELIVERED', total: 2 }] } });
  await renderScreen(<SalesPerformanceScreen />, { path: '/sales-performance' });
  expect(await screen.findByText(/Selesai/)).toBeTruthy();
  expect(screen.queryByText(/DELIVERED/)).toBeNull();
});
