import { act, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { BookingCalendarScreen } from '@/features/bookings/calendar/BookingCalendarScreen';
import { BookingsScreen } from '@/features/bookings/list/BookingsScreen';
import { BookingStaffDetailScreen } from '@/features/bookings/staff/BookingStaffDetailScreen';
import { ShopReportsScreen } from '@/features/marketplace/reports/ShopReportsScreen';
import { CommissionSettingsScreen } from '@/features/operations/commission/rules/CommissionSettingsScreen';
import { KitchenReportScreen } from '@/features/operations/kitchen/KitchenReportScreen';
import { SalesScreen } from '@/features/orders/SalesScreen';
import { PurchaseOrdersScreen } from '@/features/stock/purchasing/list/PurchaseOrdersScreen';
import { intercept, noConnection } from '@/testing/intercept';
import { gone, press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';

type Case = {
  name: string;
  Screen: ComponentType;
  path: string;
  shop: string;
  /** The requests that fail. */
  requests: RegExp;
  /** The button that opens the form, if the field is not on the page. */
  opener?: string;
  field: string;
  option: RegExp;
};
const CASES: Case[] = [
  {
    name: 'the sellers of the orders',
    Screen: SalesScreen,
    path: '/sales',
    shop: 'melati',
    requests: /\/sellers\?/,
    field: 'Semua penjual',
    option: /Mbak Yanti/,
  },
  {
    name: "the sellers of the customers' reports",
    Screen: ShopReportsScreen,
    path: '/shop-reports',
    shop: 'melati',
    requests: /\/sellers\?/,
    field: 'Semua penjual',
    option: /Mbak Yanti/,
  },
  {
    name: 'the services of new staff',
    Screen: BookingStaffDetailScreen,
    path: '/booking-staff-detail?id=new',
    shop: 'anggrek',
    requests: /booking-services/,
    field: 'Layanan',
    option: /Pewarnaan/,
  },
  {
    name: 'the logins of new staff',
    Screen: BookingStaffDetailScreen,
    path: '/booking-staff-detail?id=new',
    shop: 'anggrek',
    requests: /\/staffs/,
    field: 'Login yang terhubung',
    option: /\(cashier\)/,
  },
  {
    name: 'the services of the staff calendar',
    Screen: BookingCalendarScreen,
    path: '/booking-calendar',
    shop: 'anggrek',
    requests: /booking-services/,
    field: 'Layanan',
    option: /Pewarnaan/,
  },
  {
    name: 'the staff of the bookings',
    Screen: BookingsScreen,
    path: '/bookings',
    shop: 'anggrek',
    requests: /booking-staff/,
    field: 'Saring menurut staf',
    option: /^Maya/,
  },
  {
    name: 'the categories of a commission',
    Screen: CommissionSettingsScreen,
    path: '/commission-settings',
    shop: 'kenanga',
    requests: /product-categories/,
    field: 'Tambah kategori',
    option: /Minuman/,
  },
  {
    name: 'the stations of the kitchen report',
    Screen: KitchenReportScreen,
    path: '/kitchen-report',
    shop: 'kenanga',
    requests: /kitchen-stations/,
    field: 'Stasiun',
    option: /^Bar/,
  },
  {
    name: 'the suppliers of the purchase orders',
    Screen: PurchaseOrdersScreen,
    path: '/purchase-orders',
    shop: 'melati',
    requests: /\/suppliers/,
    opener: 'Filter',
    field: 'Pemasok',
    option: /Sumber Pangan/,
  },
];

test.each(CASES)('$name can be loaded again after a failure', async ({ Screen, path, shop, requests, opener, field, option }) => {
  const restore = intercept(requests, noConnection);
  await renderScreen(<Screen />, { path, as: `owner@${shop}.test` });
  if (opener) await press(opener);
  await screen.findByText('Pilihannya gagal dimuat.');
  await press(field);
  await act(async () => {});
  expect(screen.queryByText('Belum ada pilihan')).not.toBeOnTheScreen();
  restore();
  await press('Coba lagi');
  await gone('Pilihannya gagal dimuat.');
  await waitFor(() => expect(screen.getAllByLabelText(option)).toBeTruthy());
});
