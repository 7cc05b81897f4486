import { screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { holdResponses, intercept, noConnection } from '@/testing/intercept';
import { isFaded } from '@/testing/isFaded';
import { press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { BookingsScreen } from './bookings/list/BookingsScreen';
import { WholesaleTiersScreen } from './catalogue/wholesale/WholesaleTiersScreen';
import { CustomersScreen } from './customers/records/CustomersScreen';
import { ReferralScreen } from './customers/referral/ReferralScreen';
import { SalesScreen } from './orders/SalesScreen';
import { PurchaseOrdersScreen } from './stock/purchasing/list/PurchaseOrdersScreen';
import { IngredientsScreen } from './stock/recipes/ingredients/IngredientsScreen';
import { ProductReviewsScreen } from './storefront/reviews/ProductReviewsScreen';

/** `count` is the number in the tile above the list. */
test.each<[string, ComponentType, { row: RegExp | string; chip: string; count?: string; as?: string }]>([
  ['/customers', CustomersScreen, { row: 'Agung Setiawan', chip: 'Member', count: '24' }],
  ['/purchase-orders', PurchaseOrdersScreen, { row: /PO-0006/, chip: 'Utang', count: '6' }],
  ['/ingredients', IngredientsScreen, { row: 'Beras', chip: 'Menipis', as: 'owner@kenanga.test' }],
  ['/bookings', BookingsScreen, { row: 'Manikur & Pedikur', chip: 'Selesai', as: 'owner@anggrek.test' }],
  ['/wholesale-tiers', WholesaleTiersScreen, { row: /^Rp/, chip: 'Bertingkat' }],
  ['/referral', ReferralScreen, { row: /Ratna Dewi/, chip: 'Semua' }],
  ['/product-reviews', ProductReviewsScreen, { row: /Rina/, chip: 'Tersembunyi' }],
])(
  'on %s, the rows of the previous filter are faded while the next one loads',
  async (path, Screen, { row, chip, count, as }) => {
    await renderScreen(<Screen />, { path, as });
    await waitFor(() => expect(isFaded(screen.getAllByText(row)[0])).toBe(false));
    if (count) screen.getByText(count);
    const respond = holdResponses(/^GET/);
    await press(chip);
    await waitFor(() => expect(isFaded(screen.getAllByText(row)[0])).toBe(true));
    if (count) expect(screen.queryByText(count)).toBeNull();
    respond();
    await waitFor(() => expect(screen.queryAllByText(row).some(isFaded)).toBe(false));
  },
);

test('rows of the previous filter stay faded while a failed read is repeated', async () => {
  await renderScreen(<PurchaseOrdersScreen />, { path: '/purchase-orders' });
  await screen.findByText(/PO-0006/);
  const restore = intercept(/^GET .*purchase-orders/, noConnection);
  await press('Utang');
  await screen.findByText('Coba lagi');
  restore();
  const respond = holdResponses(/^GET/);
  await press('Coba lagi');
  expect(isFaded(await screen.findByText(/PO-0006/))).toBe(true);
  respond();
});

test('a new filter for orders does not say that there are no orders before its response has arrived', async () => {
  await renderScreen(<SalesScreen />, { path: '/sales' });
  await press('Dikirim');
  await waitFor(() => expect(screen.getAllByRole('button', { name: /^INV-/ })).toHaveLength(1));
  const respond = holdResponses(/^GET/);
  await press('Selesai');
  await waitFor(() => expect(screen.queryByRole('button', { name: /^INV-/ })).toBeNull());
  expect(screen.queryByText(/^Tidak ada pesanan/)).toBeNull();
  respond();
  await screen.findAllByRole('button', { name: /^INV-/ });
});
