import type { ShopRecord, UserRecord } from '@/core/session/authCalls';
import { shownGroups, type Viewer } from './menuVisibility';

const owner: UserRecord = { id: 1 };
const staff = (staff_role: string): UserRecord => ({ id: 2, auth_type: 'staff', staff_role });
const shop = (shop_type: string, more: Partial<ShopRecord> = {}): ShopRecord => ({ id: 1, shop_type, ...more });

function menu(viewer: Partial<Viewer>, query = '') {
  const groups = shownGroups({ locale: 'en', user: owner, shop: shop('RETAIL'), seesTransfers: false, ...viewer }, query);
  return groups.flatMap((group) => group.items.map(({ href }) => href));
}

const STOCK_WORK = ['/stock-adjustments', '/stock-opname', '/purchase-orders', '/bundles'];
const passesOn = { modules: { passes: { enabled: 1 }, checkin: { enabled: true } } };

test.each<[who: string, viewer: Partial<Viewer>, sees: string[], never: string[]]>([
  [
    'a cashier of a restaurant',
    { user: staff('cashier'), shop: shop('FNB', { reports_enabled: 1 }) },
    ['/fnb-tables', '/my-commission'],
    ['/kitchen-stations', '/ingredients', '/recipes', '/shop-reports', '/activity-log'],
  ],
  [
    'the owner of a booking shop',
    { shop: shop('BOOKING') },
    ['/bookings', '/inventory', '/stock-in', '/stocks', '/stock-alerts', '/suppliers'],
    [...STOCK_WORK, '/wholesale-tiers', '/my-commission', '/rentals'],
  ],
  ['a digital shop without stock', { shop: shop('DIGITAL') }, ['/activity-log'], STOCK_WORK],
  ['a digital shop with stock', { shop: shop('DIGITAL', { is_use_stock: 1 }) }, STOCK_WORK, ['/stock-transfers']],
  ['a shop whose type is in small letters', { shop: shop('rental') }, [], ['/rentals', '/bundles']],
  ['an admin', { user: staff('ADMIN'), shop: shop('RETAIL', { reports_enabled: '1' }) }, ['/shop-reports'], ['/activity-log']],
  ['an admin without customer reports', { user: staff('ADMIN') }, ['/my-commission'], ['/shop-reports']],
  ['a member of the kitchen staff', { user: staff('KITCHEN') }, ['/carts'], ['/my-commission', '/activity-log']],
  ['an owner who signs in as staff', { user: staff('OWNER') }, ['/my-commission', '/activity-log'], []],
  ['a shop with two branches', { seesTransfers: true }, ['/stock-transfers'], []],
  ['a rental shop with two branches', { seesTransfers: true, shop: shop('RENTAL') }, [], ['/stock-transfers']],
  ['a marketplace', { shop: shop('RETAIL', { is_multivendor: 1 }) }, ['/sellers', '/seller-withdrawals'], []],
  ['a plain shop', {}, [], ['/sellers', '/seller-withdrawals', '/passes', '/checkins', '/checkin-reports']],
  ['a shop with passes', { shop: shop('RETAIL', passesOn) }, ['/passes', '/checkins'], ['/checkin-roster']],
])('the menu has the right pages for %s', (_, viewer, sees, never) => {
  const visiblePages = menu(viewer);
  expect(visiblePages).toEqual(expect.arrayContaining(sees));
  expect(visiblePages.filter((href) => never.includes(href))).toEqual([]);
});

test.each<[query: string, viewer: Partial<Viewer>, first: string | undefined]>([
  ['profit-loss', {}, '/profit-loss'],
  ['  STOCK IN ', { locale: 'id' }, '/stock-in'],
  ['accounts', { locale: 'id' }, '/bank-accounts'],
  ['rekening', { locale: 'id' }, '/bank-accounts'],
  ['rekening', { locale: 'en' }, undefined],
  ['pemasaran', { locale: 'id' }, '/coupons'],
  ['biaya', { locale: 'id' }, '/expenses'],
  ['klub', { shop: shop('RETAIL', { ...passesOn, pass_label: 'Klub Batik' }) }, '/passes'],
])('the search for "%s" finds the right page first', (query, viewer, first) => {
  expect(menu(viewer, query)[0]).toBe(first);
});
