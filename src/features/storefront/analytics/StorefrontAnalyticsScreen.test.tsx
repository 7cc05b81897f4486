import { screen } from '@testing-library/react-native';
import { copyText } from '@/platform/files/share';
import { intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { StorefrontAnalyticsScreen } from './StorefrontAnalyticsScreen';

jest.mock('@/platform/files/share', () => ({ copyText: jest.fn(async () => 'shared') }));

const openPage = (as?: string) => renderScreen(<StorefrontAnalyticsScreen />, { path: '/storefront-analytics', as });
function watchRequests() {
  const requests = jest.spyOn(globalThis, 'fetch');
  return () => requests.mock.calls.flatMap(([address]) => String(address).split('storefront-analytics/').slice(1));
}
afterEach(() => jest.restoreAllMocks());

test('the page needs only one request, another sort order has a separate request, and a link opens its campaign', async () => {
  const requests = watchRequests();
  const app = await openPage();
  await screen.findByText('Pencarian di toko');
  screen.getByText(/^Paling banyak hilang/);
  expect(requests()).toEqual(['report?range=7d']);

  await press('Masuk keranjang');
  await screen.findByText(/mudah naik turun/);
  await press('Link');
  await screen.findAllByHintText('Buka kampanye');
  expect(requests().slice(1)).toEqual(['products?range=7d&sort=add_to_cart_rate&limit=10', 'sources?range=7d&dim=link&limit=10']);
  const { store } = testShop();
  const [link] = store.rows('marketing-links');
  const campaign = store.find('marketing-campaigns', link.campaign_id)!;
  // Two links of one campaign must have different labels.
  await press(`${campaign.name} · ${link.slug}`);
  expect(app.getPathnameWithParams()).toBe(`/marketing?campaign=${campaign.id}`);
});

test('custom dates are validated first, and a period without visits offers the link to share', async () => {
  const requests = watchRequests();
  await openPage();
  await press('Pilih tanggal');
  await type('Dari tanggal', '20230110');
  await type('Sampai tanggal', '20230101');
  await press('Terapkan');
  await screen.findByText('Tanggal akhir tidak boleh sebelum tanggal awal.');
  await type('Sampai tanggal', '20230131');
  await press('Terapkan');
  await press('Bagikan link toko');
  screen.getByText('10 Jan – 31 Jan');
  expect(requests()).toEqual(['report?range=7d', 'report?range=custom&from=2023-01-10&to=2023-01-31']);
  expect(copyText).toHaveBeenCalledWith(expect.stringMatching(/^https:\/\/melati\./));
  jest.mocked(copyText).mockResolvedValueOnce('failed');
  await press('Bagikan link toko');
  await screen.findByText('Link toko gagal dibagikan.');
});

test.each([
  [{ status: false, code: 'role_forbidden' }, 'Peran Anda tidak bisa melihat analitik toko online.'],
  [{ status: true, data: null }, 'Analitik gagal dimuat'],
  [{ data: { overview: { current: { paid_orders: 1, visitors: '1200.00', visitors_exact: false } } } }, '≈ 1.200'],
  [{ data: { overview: { current: { sessions: 1 } }, channels: [{ key: null, share: 1 }] } }, 'Tidak ditandai 100%'],
])('the response %j shows "%s"', async (response, text) => {
  const stop = intercept(/storefront-analytics/, respondWith(200, response));
  await openPage();
  await screen.findByText(text);
  await gone(/undefined|NaN|null/);
  stop();
});

test('a cashier cannot open the page, and no request is sent', async () => {
  const requests = watchRequests();
  await openPage('kasir@melati.test');
  await screen.findByText('Tidak ada akses');
  expect(requests()).toEqual([]);
});
