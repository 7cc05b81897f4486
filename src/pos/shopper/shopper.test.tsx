import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { money } from '@/lib/numbers/money';
import { useUserStore } from '@/pos/data/session';
import { applyLook, ShopStores } from '@/pos/data/shopLook';
import { CustomerStores } from '@/pos/data/shopperCopy';
import { type ShopperCustomerSession, useCustomerStore } from '@/pos/data/shopperSession';
import { setPosHost } from '@/pos/host/bridge';
import { PosKit } from '@/pos/kit/PosKit';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { RootPage } from '@/pos/root/RootStack';
import { hostWith, resetTill, sessionOf } from '@/pos/testing/till';
import { BusyLayer } from '@/pos/ui/Loader';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { testShop } from '@/testing/shop';
import { changeSaleStatus } from '../../../sample-shop/books/saleRecords';
import { openShopperSession } from '../../../sample-shop/domains/accounts/shopperSession';
import { useSearchStore, useWishlistsStore } from './catalog/shopperStores';

const mockPdf = jest.fn(async (_html: string) => ({}));
jest.mock('@/platform/printing/print', () => ({ sharePdf: (html: string) => mockPdf(html) }));
jest.mock('@/pos/home/HomeRoutes', () => ({ HomeRoutes: () => null }));
const alert = jest.spyOn(Alert, 'alert');

const { store } = testShop();
const shop = store.rows('shops').find((shop) => shop.shop_username === 'kenanga')!;
const rows = (table: string) => store.rows(table).filter((row) => row.shop_id === shop.id);
const product = (name: string) => rows('products').find((row) => row.product_name === name)!;
const customer = rows('customers')[2];
const rupiah = (amount: number) => money(shop.shop_currency, amount);
const session = () => useCustomerStore.getState().customer;

const navigation = createNavigationContainerRef<RootStackParams>();
const push = (page: keyof RootStackParams, params?: object) => act(() => navigation.dispatch(StackActions.push(page, params)));
const waitForIdle = () => waitFor(() => expect(screen.queryAllByTestId('busy-layer').length).toBe(0));

async function open(
  page: keyof RootStackParams,
  params?: object,
  shopper: ShopperCustomerSession = openShopperSession(testShop(), customer),
) {
  const owner = await sessionOf('owner@kenanga.test');
  const host = hostWith(owner);
  setPosHost(host);
  useUserStore.getState().setUser(owner);
  applyLook(shop);
  await ShopStores.save(shop);
  useCustomerStore.getState().setCustomer(shopper);
  render(
    <PosKit>
      <NavigationContainer ref={navigation}>
        <RootPage />
      </NavigationContainer>
      <BusyLayer />
    </PosKit>,
  );
  push(page, params);
  return host;
}

const realFetch = globalThis.fetch;
afterEach(() => {
  globalThis.fetch = realFetch;
  alert.mockClear();
  resetTill();
});

test('a shopper can search a product, use a coupon and points, and order once', async () => {
  customer.points = 1500;
  await open('SearchPage');
  await type('Search Product...', 'susu aren');
  fireEvent(screen.getByPlaceholderText('Search Product...'), 'submitEditing');
  await press('Kopi Susu Aren');
  await press('Dingin');
  await press('Sedikit gula');
  await press('+ Cart');
  await screen.findByText('Added to Cart Successfully');
  await press('Cart');
  await press('Increase Kopi Susu Aren');
  await press('Increase Kopi Susu Aren');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Kopi Susu Aren' }));
  await screen.findByText(rupiah(51_000));
  await press('Checkout');
  await type('notes', 'tanpa es');
  await press('Choose Coupon');
  await press('Available Coupons');
  await press('20% Off');
  await press('Proceed');
  await waitFor(() => expect(screen.getAllByText('Claimed').length).toBe(3));
  await waitForIdle();
  await press('My Coupons');
  await press('10% Off');
  await press(/^Use Points\?/);
  expect(screen.getByText(`-${rupiah(5100)}`)).toBeTruthy();

  const before = rows('sales').length;
  const releaseResponses = holdResponses(/kenanga\/order$/);
  await press('Confirm Order');
  await press('Confirm Order');
  releaseResponses();
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('TransactionDetailPage'));
  const [sale, ...more] = rows('sales').slice(before);
  expect([more, alert.mock.calls]).toEqual([[], []]);
  expect(sale).toMatchObject({ customer_id: customer.id, price: 51_000, coupon_price: 5100, points_spend: 1500 });
  const [detail] = store.where('sales_detail', 'sales_id', sale.id);
  expect(detail).toMatchObject({ qty: 3, price: 17_000, notes: 'tanpa es' });
  expect(JSON.stringify(detail.addon_data)).toContain('Sedikit gula');
  await waitFor(() => expect([session().customer?.points, session().couponCustomer]).toEqual([0, undefined]));

  act(() => void changeSaleStatus(testShop(), shop, sale, 'PAID'));
  push('TransactionDetailPage', { sales_id: sale.id });
  await press('View Receipt');
  await screen.findByText(`${rupiah(17_000)} x 3`);
  push('PointsPage');
  await screen.findByText(`ORDER : ${sale.sales_no}`);
}, 60_000);

test('a double tap orders a product only once, and a lost response is not reported as a failure', async () => {
  await open('CheckoutProductPage', { product_id: product('Es Teh Manis').id });
  await press('Increase Es Teh Manis');
  await screen.findAllByRole('radio', { checked: true });
  const before = rows('sales').length;
  intercept(/kenanga\/order$/, loseResponse);
  const button = screen.getByRole('button', { name: 'Confirm Order' });
  fireEvent.press(button);
  fireEvent.press(button);
  await waitFor(() => expect(alert).toHaveBeenCalledWith('No answer', expect.stringContaining('may have gone through')));
  expect(rows('sales').slice(before)).toMatchObject([{ price: 12_000 }]);
});

test('the page cannot be left while the order is sent, and a late second tap does not order again', async () => {
  await open('CheckoutProductPage', { product_id: product('Es Teh Manis').id });
  await screen.findByText('Es Teh Manis');
  await screen.findAllByRole('radio', { checked: true });
  const before = rows('sales').length;
  const releaseResponses = holdResponses(/kenanga\/order$/);
  const button = screen.getByRole('button', { name: 'Confirm Order' });
  fireEvent.press(button);
  act(() => navigation.goBack());
  releaseResponses();
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('TransactionDetailPage'));
  fireEvent.press(button);
  await screen.findByText('Grand Total');
  await screen.findByText(rows('sales')[before].sales_no);
  expect(rows('sales').length).toBe(before + 1);
});

test('a refused token of a shopper is not sent again, and the till stays signed in', async () => {
  const tokens: unknown[] = [];
  globalThis.fetch = (url, init) => {
    if (String(url).includes('customer-profile')) tokens.push(new Headers(init?.headers).get('Authorization'));
    return realFetch(url, init);
  };
  const host = await open('MyProfilePage', undefined, { token: 'stale', customer: { fullname: 'Tono' } });
  await type('fullname', 'Toni');
  await press('Submit');
  await screen.findByDisplayValue('Tono');
  act(() => useCustomerStore.getState().setCustomer({}));
  await press('Submit');
  await waitForIdle();
  expect(tokens).toEqual(['Bearer stale', null]);
  expect([host.refresh.mock.calls, host.exit.mock.calls, !!useUserStore.getState().user.token]).toEqual([[], [], true]);
});

test('a new search text re-reads the products, and opening a category clears the text', async () => {
  useSearchStore.getState().setSearch('teh');
  await open('CategoryListPage');
  await press('Minuman');
  await screen.findByText('Kopi Susu Aren');
  expect(useSearchStore.getState().search).toBe('');
  product('Kopi Susu Aren').product_name = 'Kopi Susu Gula Aren';
  act(() => useSearchStore.getState().setSearch('kopi'));
  await screen.findByText('Kopi Susu Gula Aren');
  product('Kopi Susu Gula Aren').product_name = 'Kopi Susu Aren';
});

test('the wishlist shows its products', async () => {
  await open('WishlistPage');
  await screen.findByText('Wishlist is Empty');
  act(() => useWishlistsStore.getState().setWishlists([{ id: 1, product_name: 'Nastar', price: 85_000 }]));
  await screen.findByText('Nastar');
  expect(screen.queryByText('Wishlist is Empty')).toBeNull();
});

test.each<keyof RootStackParams>([
  'ProductListPage',
  'CategoryListPage',
  'ProductDetailPage',
  'ArticleDetailPage',
  'WishlistPage',
  'CartPage',
  'CheckoutCartPage',
  'CheckoutProductPage',
  'FaqPage',
  'PointsPage',
  'CouponsPage',
  'MembershipsPage',
])('%s reports a failed read, and its loader disappears', async (page) => {
  intercept(/api\/(web|pos)\//, noConnection);
  await open(page);
  await screen.findAllByText('This could not be loaded.');
  await waitForIdle();
});

test('the PDF contains every text of the receipt, with its HTML escaped', async () => {
  const addon_data = [{ addon_details: [{ addon_detail_name: 'Boba', qty: 3 }] }];
  const sales_detail = [{ products: { product_name: '<b>Teh</b>' }, price: 12_000, addon_price: 3000, addon_data, qty: 2 }];
  const order = {
    sales_no: 'INV-1',
    created_at: '2026-01-02',
    sales_detail,
    price: 30_000,
    coupon_price: 3000,
    delivery_fee: { fee: 9000 },
    tax_amount: 2700,
    total_price: 38_700,
  };
  await open('InvoiceDetailPage', { order, customer: { fullname: 'Rina' } }, {});
  await screen.findByText('To: Rina');
  const figures = screen.getAllByText(/\d/).map(({ props }) => props.children);
  await press('Download PDF');
  await waitFor(() => expect(mockPdf).toHaveBeenCalled());
  const [html] = mockPdf.mock.calls[0];
  const printed = [...html.matchAll(/<p[^>]*>([^<]*\d[^<]*)</g)].map(([, text]) => text);
  expect(printed).toEqual(figures);
  expect(printed).toEqual(expect.arrayContaining(['Addon: Boba x3', `${rupiah(15_000)} x 2`, rupiah(2700), rupiah(38_700)]));
  expect(html).toContain('&lt;b&gt;Teh');
});

test('an article shows its Markdown as formatted text, and its HTML tags as plain text', async () => {
  const { id } = store.add('blogs', { shop_id: shop.id, title: 'Kabar', article: '**Baru** di <etalase> kami' });
  await open('ArticleDetailPage', { blog_id: id });
  await screen.findByText('Baru di <etalase> kami');
});

test('an HTML article is shown without its scripts, and its texts are not translated', async () => {
  const article =
    '<p onclick="x()">Halo</p><p>Dapat <b>Poin</b> ganda</p><script>steal()</script><iframe src="javascript:x()"></iframe>';
  intercept(/blogs/, respondWith(200, { status: true, data: [{ id: 1, title: 'Kabar', article }] }));
  await open('ArticleDetailPage', { blog_id: 1 });
  await screen.findByText('Halo');
  expect(screen.getByText('Dapat Poin ganda')).toBeTruthy();
  expect(screen.queryAllByText(/steal|x\(\)/).length).toBe(0);
});

test('saving the profile updates the stored session, and a new password is checked before it is sent', async () => {
  await open('MyProfilePage', undefined, {
    ...openShopperSession(testShop(), customer),
    couponCustomer: { id: 1, coupon_id: 1 },
  });
  await type('phone', '0899');
  customer.address = 'Dari HP lain';
  await press('Submit');
  await screen.findByText('Profil disimpan');
  await screen.findByDisplayValue('Dari HP lain');
  expect(customer.address).toBe('Dari HP lain');
  expect(await CustomerStores.read()).toEqual(JSON.parse(JSON.stringify(session())));
  expect([customer.phone, Math.round((Date.parse(session().expired!) - Date.now()) / 86_400_000)]).toEqual(['0899', 6]);

  push('ChangePasswordPage');
  await type('current password', 'korvanta-demo');
  await type('new password', 'rahasia-baru');
  await press('Submit');
  await screen.findByText('new password and confirm password does not match');
  await type('confirm new password', 'rahasia-baru');
  await press('Submit');
  await screen.findByText('Kata sandi diganti');
  expect(screen.queryAllByDisplayValue('rahasia-baru').length).toBe(0);
});

test('a visitor can register from the cart, and the fields stay filled if the request fails', async () => {
  await open('CartPage', undefined, {});
  await press('Register');
  const fields = {
    fullname: 'Ani',
    username: 'ani',
    email: 'ani@surel.test',
    password: 'rahasia-ani',
    'confirm password': 'rahasia-ani',
  };
  for (const [field, text] of Object.entries(fields)) await type(field, text);
  const restore = intercept(/register$/, noConnection);
  await press('Register');
  await waitFor(() => expect(alert).toHaveBeenCalled());
  await waitForIdle();
  restore();
  await press('Register');
  await screen.findByText("Please check your inbox 'ani@surel.test' to verify your account");
  expect(rows('customers').at(-1)).toMatchObject({ fullname: 'Ani', username: 'ani' });
});

test('the questions are searched when the user presses Enter, and a tap on a question opens its answer', async () => {
  store.add('faqs', { shop_id: shop.id, question: 'Teh & kopi?', answer: 'Ada.' });
  const [{ question }] = rows('faqs');
  await open('FaqPage', undefined, {});
  await screen.findByText(question);
  await type('Search...', 'teh & ko');
  fireEvent(screen.getByPlaceholderText('Search...'), 'submitEditing');
  await gone(question);
  await press('Teh & kopi?');
  await screen.findByText('Ada.');
  await press('Clear search');
  await press(question);
  await gone('Ada.');
});

test('points buy only affordable coupons, and the reward of a level can be claimed once', async () => {
  customer.points = 500;
  const [silver] = rows('memberships');
  silver.minimum_transaction = 0;
  await open('PointsPage');
  await press('Exchange Points');
  expect(await screen.findByRole('button', { name: '10% Off' })).toBeDisabled();
  await press(/^Rp.* Off$/);
  await screen.findByText(/^Do you want to exchange '.+' using 500 points\?$/);
  await press('Proceed');
  await screen.findByText('0 Points');

  push('MembershipsPage');
  await screen.findByText(/ remaining$/);
  await press('Silver');
  await waitForIdle();
  await press(/^Rp.* Off$/);
  await press('Proceed');
  await screen.findByText('Claimed');
  expect(store.rows('reward-claims')).toMatchObject([{ customer_id: customer.id }]);
});
