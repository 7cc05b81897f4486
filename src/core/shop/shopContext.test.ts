import { act, renderHook } from '@testing-library/react-native';
import type { ShopRecord, UserRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';
import { extractUploadedFileKey, resolveMediaUrl } from './media';
import { useIsCashier, useIsOwner, useIsOwnerOrAdmin } from './roles';
import { shopWords } from './shopWords';
import { useShopUsesStockModule, useStockTracked } from './stockTracking';
import { nowInTimezone, timezoneLabel, useShopTimezone } from './timeZones';

const staff = (staff_role?: string): Partial<UserRecord> => ({ auth_type: 'staff', staff_role });

test('the role hooks are right for owners, admins, cashiers and signed-out users', () => {
  const { result } = renderHook(() => [useIsOwner(), useIsOwnerOrAdmin(), useIsCashier()]);
  const rolesOf = (user: Partial<UserRecord> | null) => {
    act(() => useAuthStore.setState({ user: user as UserRecord | null }));
    return result.current;
  };
  expect(rolesOf({ auth_type: 'user' })).toEqual([true, true, false]);
  expect(rolesOf(staff('owner'))).toEqual([true, true, false]);
  expect(rolesOf(staff('ADMIN'))).toEqual([false, true, false]);
  expect(rolesOf(staff('CASHIER'))).toEqual([false, false, true]);
  expect(rolesOf(staff())).toEqual([false, false, false]);
  expect(rolesOf(null)).toEqual([false, false, false]);
});

test("stock tracking, the stock module and the time zone follow the shop's record", () => {
  const { result } = renderHook(() => [useStockTracked(), useShopUsesStockModule(), useShopTimezone()]);
  const settingsOf = (shop: Partial<ShopRecord> | null) => {
    act(() => useAuthStore.setState({ shop: shop as ShopRecord | null }));
    return result.current;
  };
  expect(settingsOf(null)).toEqual([true, false, 'Asia/Jakarta']);
  expect(settingsOf({ shop_type: 'booking', is_use_stock: 1, timezone: '  ' })).toEqual([false, true, 'Asia/Jakarta']);
  expect(settingsOf({ shop_type: 'DIGITAL', is_use_stock: '1', timezone: ' Asia/Makassar' })).toEqual([
    true,
    true,
    'Asia/Makassar',
  ]);
  expect(settingsOf({ shop_type: 'DIGITAL', is_use_stock: 'true' })).toEqual([false, true, 'Asia/Jakarta']);
  expect(settingsOf({ shop_type: 'RETAIL', is_use_stock: 0 })).toEqual([true, false, 'Asia/Jakarta']);
});

test('a time zone has a readable name and the right time', () => {
  expect(['UTC', 'Asia/Ho_Chi_Minh', 'America/Indiana/Knox'].map(timezoneLabel)).toEqual([
    'UTC',
    'Ho Chi Minh (Asia)',
    'Indiana / Knox (America)',
  ]);
  const lateInJakarta = Date.parse('2024-05-01T23:30+07:00');
  expect(nowInTimezone('Asia/Jayapura', lateInJakarta)).toBe('01:30');
  expect(nowInTimezone('Moon/Base', lateInJakarta)).toBeUndefined();
});

test('the key of a stored file becomes its URL', () => {
  const base = resolveMediaUrl('x')?.slice(0, -1);
  expect(base).toMatch(/^https?:.*\/$/);
  expect(resolveMediaUrl('//shops/1/logo.png')).toBe(`${base}shops/1/logo.png`);
  expect(resolveMediaUrl(' HTTPS://cdn.test/a.png ')).toBe('HTTPS://cdn.test/a.png');
  expect([resolveMediaUrl(null), resolveMediaUrl('  ')]).toEqual([undefined, undefined]);
});

test.each([
  [{ data: { file: { Location: 'a' }, key: 'b' } }, 'a'],
  [{ file: { url: ' c ' }, data: { Key: 'd' } }, 'c'],
  [{ data: { key: '', url: 'e' } }, 'e'],
  [{ data: null, path: 'f' }, 'f'],
  [{ data: { key: 7 } }, undefined],
  [undefined, undefined],
])('the key in the upload response %j is %j', (response, key) => expect(extractUploadedFileKey(response)).toBe(key));

test('the shop’s own words replace the default words', () => {
  const shopLabels = { pass_label: 'Kartu Gym ', holder_label: '  ', checkin_label: null };
  expect(shopWords(shopLabels, 'en')).toEqual({
    pass: 'Kartu Gym',
    passes: 'Kartu Gym',
    holder: 'Holder',
    checkin: 'Check-in',
    resource: 'Resource',
  });
  expect(shopWords(null, 'id').passes).toBe('Paket Member');
});
