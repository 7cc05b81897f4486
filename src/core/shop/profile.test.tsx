import { act, waitFor } from '@testing-library/react-native';
import { useWrite } from '@/core/api/useWrite';
import { useAuthStore } from '@/core/session/authStore';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { useShopIdentity } from './identity';
import { SHOP_PROFILE_QUERY_KEY, updateShop, useLocationOptionsQuery, useShopProfileQuery } from './profile';
import { toShopProfileForm } from './profileForm';

const createHolder = <T,>(): { now: T } => ({ now: undefined as T });
const header = createHolder<ReturnType<typeof useShopIdentity>>();
const page = createHolder<ReturnType<typeof usePage>>();

function usePage() {
  const profile = useShopProfileQuery(useAuthStore((state) => state.user?.id)).data;
  const cities = useLocationOptionsQuery('cities', profile?.form.location_province_id).data;
  return { profile, cities, save: useWrite(updateShop, [SHOP_PROFILE_QUERY_KEY]) };
}
function Header() {
  header.now = useShopIdentity();
  return null;
}
function Page() {
  page.now = usePage();
  return <Header />;
}

beforeEach(() => {
  Object.assign(testShop().store.find('shops', 1)!, { shop_name: 'Toko Melati', shop_logo_url: undefined });
});

test('a header does not load the shop profile', async () => {
  const requests = jest.spyOn(globalThis, 'fetch');
  await renderScreen(<Header />);
  expect(header.now).toEqual({ shopName: 'Toko Melati', logoUri: undefined });
  expect(requests).toHaveBeenCalledTimes(1);
});

test('the shop profile loads with its places, and a saved name appears in the header', async () => {
  await renderScreen(<Page />);
  await waitFor(() => expect(page.now.cities?.map(({ name }) => name)).toEqual(['Jakarta Selatan', 'Jakarta Barat']));
  expect(page.now.profile?.form).toMatchObject({ shop_name: 'Toko Melati', postal_code: '12820' });
  expect(page.now.profile?.provinces.length).toBeGreaterThan(3);

  await act(() => page.now.save({ shop_name: 'Melati Baru', shop_logo_url: 'https://cdn.test/logo.png' }));
  await waitFor(() => expect(page.now.profile?.form.shop_name).toBe('Melati Baru'));
  expect(header.now).toEqual({ shopName: 'Melati Baru', logoUri: 'https://cdn.test/logo.png' });
  expect(testShop().store.find('shops', 1)?.shop_name).toBe('Melati Baru');
});

test('a refused save throws the message of the back end', async () => {
  await renderScreen(<Page />);
  await waitFor(() => expect(page.now.cities).toBeDefined());
  globalThis.fetch = async () => Response.json({ status: false, message: 'Nama sudah dipakai' });
  await act(() => expect(page.now.save({})).rejects.toThrow('Nama sudah dipakai'));
});

test.each([
  [{ is_use_stock: 1, is_multivendor: '1', is_watermark_product_image: 'true' }, [true, true, false]],
  [{ is_use_stock: 0, is_multivendor: null, is_watermark_product_image: true }, [false, false, true]],
])('the stored switches %j become the form values %j', (shop, flags) => {
  const form = toShopProfileForm(shop);
  expect([form.is_use_stock, form.is_multivendor, form.is_watermark_product_image]).toEqual(flags);
});

test.each([
  ['seller_min_withdrawal', 100.6, '101'],
  ['seller_min_withdrawal', -5, '0'],
  ['seller_min_withdrawal', 'abc', '0'],
  ['seller_commission_value', '7.5', '7.5'],
  ['seller_approval_mode', 'auto', 'AUTO'],
  ['seller_approval_mode', 'weekly', 'MANUAL'],
  ['seller_product_moderation', 'true', false],
  ['low_stock_default', undefined, ''],
  ['low_stock_default', 0, '0'],
  ['timezone', ' ', 'Asia/Jakarta'],
  ['storefront_theme', 'Neon', 'classic'],
  ['storefront_theme', ' neon ', 'neon'],
  ['pos_theme', undefined, 'bento'],
  ['seller_required_documents', '{"key":"ktp"}', []],
  ['seller_required_documents', 'no JSON', []],
  [
    'seller_required_documents',
    '[{"key":"ktp","required":"0","valid_days":30},null]',
    [{ key: 'ktp', label: '', required: false, valid_days: '30', touched: true }],
  ],
] as const)('the stored field %s with the value %p becomes %p', (field, stored, expected) =>
  expect(toShopProfileForm({ [field]: stored })[field]).toEqual(expected),
);

test('the form knows which fields the back end supports, and leaves unknown places empty', () => {
  const form = toShopProfileForm({ holder_label: 'Anggota', seller_label: null, location_villages: { id: 4 } });
  expect([form.labels_supported, form.m1_labels_supported]).toEqual([true, false]);
  expect([form.location_village_id, form.location_district_id, form.location_province_id]).toEqual([4, undefined, undefined]);
});
