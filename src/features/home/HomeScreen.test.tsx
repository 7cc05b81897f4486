import { fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { RefreshControl } from 'react-native';
import { fetchReportOverview } from '@/features/reports/overviewApi';
import { formatIdr } from '@/lib/numbers/money';
import { periodRange } from '@/lib/time/reportPeriod';
import { readSecure, writeSecure } from '@/platform/storage/secureStore';
import { gone } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { HomeScreen } from './HomeScreen';

/** Requests that fail, those that are never answered, and all that were made. */
let lost: RegExp | undefined;
let stuck: RegExp | undefined;
let asked: string[] = [];
beforeEach(() => {
  const answer = globalThis.fetch;
  lost = undefined;
  stuck = undefined;
  for (const shop of testShop().store.rows('shops')) shop.onboarding_dismissed = 0;
  globalThis.fetch = async (input, init) => {
    const path = String(input).split('/api/')[1];
    asked.push(path.replace(/[?].*/, ''));
    if (lost?.test(path)) throw new TypeError('Network request failed');
    if (stuck?.test(path)) await new Promise(() => {});
    return answer(input, init);
  };
});

/** The owner of the one sample shop whose first steps are not all done. */
const NEW_SHOP = 'owner@anggrek.test';

const revenueOf = async (days: number) => {
  const { kpis } = await fetchReportOverview(periodRange(days));
  return formatIdr(Number(kpis?.gross_revenue));
};

test('shows the revenue of the chosen period', async () => {
  await renderScreen(<HomeScreen />);
  expect(await screen.findByText(await revenueOf(7))).toBeTruthy();
  fireEvent.press(screen.getByText('30 hari'));
  expect(await screen.findByText(await revenueOf(30))).toBeTruthy();
});

test.each([
  ['owner@melati.test', true],
  ['kasir@melati.test', false],
])('%s sees the way to the till: %p', async (as, shown) => {
  await renderScreen(<HomeScreen />, { as });
  await screen.findByText('Pelanggan');
  expect(screen.queryByText('Kasir') !== null).toBe(shown);
});

test('what could not be loaded says so, and loads when it is pressed', async () => {
  lost = /stock-alerts|reports/;
  await renderScreen(<HomeScreen />);
  expect(await screen.findByText('Lihat semua')).toBeTruthy();
  expect(screen.queryByText('Aman')).toBeNull();
  lost = undefined;
  fireEvent.press(await screen.findByText('Ketuk untuk coba lagi'));
  await waitFor(() => expect(screen.getAllByText('Ketuk untuk meninjau')).toHaveLength(2));
  fireEvent.press(screen.getAllByText('Gagal dimuat. Ketuk untuk coba lagi.')[0]);
  expect(await screen.findByText(await revenueOf(7))).toBeTruthy();
});

test.each([
  ['the checklist', /onboarding/, /^\d+ pesanan/],
  ['any reply', /^(?!login)/, 'Kasir'],
])('the page does not wait for long for %s', async (_, unanswered, text) => {
  stuck = unanswered;
  await renderScreen(<HomeScreen />);
  expect(await screen.findByText(text)).toBeTruthy();
});

test('nothing is called clear before it is known', async () => {
  stuck = /^(?!login)/;
  await renderScreen(<HomeScreen />);
  expect(await screen.findAllByText('Memuat…')).toHaveLength(2);
  expect(screen.queryByText('Aman')).not.toBeOnTheScreen();
});

test.each([
  null,
  { status: true, data: {} },
  { status: true, data: [null] },
  { status: true, data: { announcement: { id: 'Libur' }, charts: { sales_trend: {} }, data: {}, steps: [null] } },
])('stands when every reply is %j', async (body) => {
  const answer = globalThis.fetch;
  globalThis.fetch = async (input, init) => (String(input).endsWith('/login') ? answer(input, init) : Response.json(body));
  await renderScreen(<HomeScreen />);
  expect(await screen.findByText(body ? 'Belum ada pesanan. Pesanan baru muncul di sini.' : 'Lihat semua')).toBeTruthy();
  expect(await screen.findAllByText(body ? '0 pesanan' : /Gagal dimuat/)).toBeTruthy();
});

test('the change says what it compares: the last day with the one before', async () => {
  const answer = globalThis.fetch;
  const data = { kpis: { total_orders: 3 }, charts: { sales_trend: [{ revenue: 200 }, { revenue: 150 }] } };
  globalThis.fetch = async (input, init) => (/overview/.test(String(input)) ? Response.json({ data }) : answer(input, init));
  await renderScreen(<HomeScreen />);
  expect(await screen.findByText('3 pesanan · ▼ 25% hari ini dibanding kemarin')).toBeTruthy();
});

test('pulling down asks for everything again, the figures first', async () => {
  await renderScreen(<HomeScreen />);
  await screen.findByText(await revenueOf(7));
  asked = [];
  screen.UNSAFE_getByType(RefreshControl).props.onRefresh();
  await waitFor(() =>
    expect([...new Set(asked)]).toEqual(['reports/overview', 'notifications', 'onboarding', 'sales', 'stock-alerts']),
  );
});

test('a closed broadcast stays away, unless the platform insists on it', async () => {
  const DISMISSED = 'korvanta.dashboard.broadcasts.dismissed';
  const [closed] = testShop().store.rows('broadcasts');
  const closable = testShop().store.add('broadcasts', { title: 'Perawatan QRIS', body: '', dismissible: true });
  const { id } = testShop().store.add('broadcasts', { title: 'Versi baru', body: '', dismissible: false });
  await writeSecure(DISMISSED, JSON.stringify([String(closed.id), 'x', id]));
  await renderScreen(<HomeScreen />);
  expect(await screen.findByText('Versi baru')).toBeTruthy();
  expect(screen.queryByText(closed.title)).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Dismiss announcement' }));
  await gone(closable.title);
  expect(await readSecure(DISMISSED)).toBe(JSON.stringify([closed.id, id, closable.id]));
});

test('the checklist comes back when it cannot be hidden', async () => {
  lost = /dismiss/;
  await renderScreen(<HomeScreen />, { as: NEW_SHOP });
  fireEvent.press(await screen.findByText('Sembunyikan'));
  expect(await screen.findByText('Daftar belum bisa disembunyikan. Coba lagi.')).toBeTruthy();
  expect(screen.getByText('Siapkan toko Anda')).toBeTruthy();
});

test('the checklist leads to the next step, until it is hidden', async () => {
  const app = await renderScreen(<HomeScreen />, { as: NEW_SHOP });
  fireEvent.press(await screen.findByText('Mulai'));
  expect(app.getPathname()).toBe('/shop-links');
  // A salon keeps no stock that could run low.
  expect(screen.queryByText('Stok menipis', { includeHiddenElements: true })).not.toBeOnTheScreen();
  fireEvent.press(screen.getByText('Sembunyikan', { includeHiddenElements: true }));
  await waitFor(() => expect(screen.queryByText('Siapkan toko Anda', { includeHiddenElements: true })).not.toBeOnTheScreen());
  await waitFor(() => expect(testShop().store.find('shops', 3)?.onboarding_dismissed).toBe(1));
});
