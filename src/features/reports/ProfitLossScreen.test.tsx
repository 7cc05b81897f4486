import { fireEvent, renderHook, screen } from 'expo-router/testing-library';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { renderScreen } from '@/testing/renderScreen';
import { profitSentence } from './ProfitLoss';
import { ProfitLossScreen } from './ProfitLossScreen';
import { REPORT_PERIODS } from './periods';
import type { ProfitLossReport } from './profitLossApi';
import { usePeriod } from './usePeriod';

const open = (report?: ProfitLossReport) => {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (input, init) =>
    String(input).includes('reports/profit-loss') ? Response.json({ status: true, data: report }) : originalFetch(input, init);
  return renderScreen(<ProfitLossScreen />, { path: '/profit-loss', routes: { products: () => null, expenses: () => null } });
};

beforeEach(() => useLocaleStore.setState({ locale: 'en' }));

test.each([
  ['today', '2024-02-10'],
  ['7d', '2024-02-04'],
  ['30d', '2024-01-12'],
  ['year', '2023-02-11'],
] as const)('the period %s ends today and starts on %s', (key, start_date) => {
  const lateEvening = jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2024-02-10T23:30:00+07:00'));
  const { range } = renderHook(() => usePeriod(REPORT_PERIODS, key)).result.current;
  lateEvening.mockRestore();
  expect(range).toEqual({ start_date, end_date: '2024-02-10' });
});

test.each<[ProfitLossReport, string, string]>([
  [
    { collected: '5000000', net_profit: 1250000 },
    'Laba bersih Rp 1,3 jt dari penjualan Rp 5 jt',
    'Net profit Rp 1.3M on Rp 5M sales',
  ],
  [{ total_expenses: 9, net_profit: -9000 }, 'Rugi Rp 9 rb dari penjualan Rp 0', 'Net loss Rp 9K on Rp 0 sales'],
  [{}, 'Belum ada penjualan atau biaya di periode ini.', 'No sales or expenses in this period yet.'],
])('the report %j is described in the right sentence', (report, id, en) => {
  const plain = (text: string) => text.replaceAll('\u00a0', ' ');
  expect(plain(profitSentence(report, 'id'))).toBe(id);
  expect(plain(profitSentence(report, 'en'))).toBe(en);
});

test('an empty period shows zeros, and warns that no cost is known', async () => {
  await open({});
  expect(await screen.findAllByText('Rp 0')).toHaveLength(12);
  expect(screen.queryByText(/^-/)).toBeNull();
  expect(screen.getAllByText('No margin yet')).toHaveLength(2);
  expect(screen.getByText('No expenses in this period yet.')).toBeTruthy();
  expect(screen.getByText(/^Only 0%/)).toBeTruthy();
});

test('a loss is shown as a loss, and a cost coverage of 99.96% is not shown as 100%', async () => {
  const app = await open({ net_profit: -1500, net_margin_pct: -12.345, cost_coverage_pct: 99.96, tax: 100 });
  expect(await screen.findAllByText('-Rp 1.500')).toHaveLength(2);
  expect(screen.getByText('-12.3% margin')).toBeTruthy();
  expect(screen.getByText('-Rp 100')).toBeTruthy();
  fireEvent.press(screen.getByText(/^Only 99.9%/));
  expect(app.getPathname()).toBe('/products');
});

test('the eight largest expenses are listed with readable names', async () => {
  useLocaleStore.setState({ locale: 'id' });
  const others = Array.from({ length: 8 }, (_, i) => ({ category: `Lain ${i}`, amount: i }));
  const app = await open({
    cost_coverage_pct: 100,
    expenses_by_category: [...others, { category: 'Rent', amount: '500' }, { category: '', amount: 400 }],
  });
  expect(await screen.findByText('Sewa tempat')).toBeTruthy();
  expect(screen.getByText('-')).toBeTruthy();
  expect(screen.getAllByText(/^Lain \d/).map(({ props }) => props.children)).toEqual([7, 6, 5, 4, 3, 2].map((i) => `Lain ${i}`));
  expect(screen.queryByText(/harga modal/)).toBeNull();
  fireEvent.press(screen.getByText('Kelola biaya'));
  expect(app.getPathname()).toBe('/expenses');
});

test('a response without a report is shown as a failure', async () => {
  await open();
  expect(await screen.findByText('Unable to load profit & loss report')).toBeTruthy();
});
