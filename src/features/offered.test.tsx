import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { useBookingMeetingUrlMutation } from './bookings/records/api';
import { useBookingServiceQuery } from './bookings/records/setupApi';
import { useCreateMarketingTemplateMutation } from './marketing/api';
import { useSellerCommissionMutation } from './marketplace/sellers/api';
import { useUpdateDeviceMutation } from './operations/devices/api';
import { useUpdateOpnameMutation } from './stock/counts/api';
import { fetchPoPrint } from './stock/purchasing/api';
import { useReviewInboxQuery } from './storefront/reviews/api';
import { isReviewError, reviewRequest } from './storefront/reviews/errors';
import { useUpdateShippingFeeMutation } from './storefront/shipping/api';

/** Tests of requests that no page uses yet. */

const cache = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: 0 } } });
const wrapper = ({ children }: { children: ReactNode }) => <QueryClientProvider client={cache}>{children}</QueryClientProvider>;
const renderQuery = <T,>(useHook: () => T) => renderHook(useHook, { wrapper }).result;

const rows = (table: string) => testShop().store.rows(table);

test('one page of reviews can be loaded', async () => {
  await signIn();
  const inbox = renderQuery(() => useReviewInboxQuery({ rating: [5] }, 1, 2));
  await waitFor(() => expect(inbox.current.data?.rows.length).toBeGreaterThan(0));
  expect(inbox.current.data?.rows.every(({ rating }) => Number(rating) === 5)).toBe(true);
  const refusal = await reviewRequest('product-reviews/999999/hide', '', { method: 'POST', body: {} }).catch((error) => error);
  expect([isReviewError(refusal, 'NOT_FOUND'), isReviewError(refusal, 'PIN_LIMIT')]).toEqual([true, false]);
});

test('the rules of a service are loaded, and without a service, nothing is requested', async () => {
  await signIn('owner@anggrek.test');
  const { product_id } = rows('booking-services')[0];
  const service = renderQuery(() => useBookingServiceQuery(product_id));
  await waitFor(() => expect(service.current.data?.row.config).toMatchObject({ max_advance_days: expect.any(Number) }));
  expect(renderQuery(() => useBookingServiceQuery(null)).current.fetchStatus).toBe('idle');
});

test('a stock-take can be renamed, a purchase order loaded for printing, and a marketing template created', async () => {
  await signIn();
  const count = rows('stock-opnames').find(({ status }) => status === 'COUNTING' || status === 'DRAFT')!;
  const rename = renderQuery(useUpdateOpnameMutation).current;
  await act(() => rename({ id: count.id, title: 'Rak depan', notes: 'Ulang' }));
  expect(testShop().store.find('stock-opnames', count.id)).toMatchObject({ title: 'Rak depan', notes: 'Ulang' });

  const { id } = rows('purchase-orders')[0];
  expect(await fetchPoPrint(id)).toMatchObject({ id });

  const create = renderQuery(useCreateMarketingTemplateMutation).current;
  await act(() => create({ name: 'Gajian', channels: ['whatsapp'] }));
  expect(rows('marketing-templates').at(-1)).toMatchObject({ name: 'Gajian', usage_count: 0 });
});

test('single fields of a till, a seller, a courier and a booking can be changed', async () => {
  await signIn('owner@kenanga.test');
  const renameTill = renderQuery(useUpdateDeviceMutation).current;
  const till = rows('pos-devices').find((row) => row.shop_id === 2 && !row.revoked)!;
  await act(() => renameTill({ id: till.id, label: 'Kasir depan' }));
  expect(till.label).toBe('Kasir depan');

  await signIn();
  const setCommission = renderQuery(useSellerCommissionMutation).current;
  const [seller] = rows('sellers');
  await act(() => setCommission({ id: seller.id, type: 'PERCENT', value: 7 }));
  expect([seller.commission_type, seller.commission_value]).toEqual(['PERCENT', 7]);
  await act(() => setCommission({ id: seller.id, type: null, value: 7 }));
  expect([seller.commission_type, seller.commission_value]).toEqual([null, null]);

  const setFee = renderQuery(useUpdateShippingFeeMutation).current;
  const courier = rows('deliveries').find((row) => row.shop_id === seller.shop_id)!;
  await act(() => setFee(courier.mst_delivery_id, 12_000));
  expect(courier.fee).toBe(12_000);

  await signIn('owner@anggrek.test');
  const setMeetingUrl = renderQuery(useBookingMeetingUrlMutation).current;
  const booking = rows('booking_details').find(({ status }) => status === 'BOOKED')!;
  booking.service_mode = 'ONLINE';
  await act(() => setMeetingUrl({ id: booking.id, meeting_url: 'https://meet.test/a' }));
  expect(booking.meeting_url).toBe('https://meet.test/a');
});
