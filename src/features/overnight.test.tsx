import { screen, waitFor } from '@testing-library/react-native';
import { setClock, sleepUntil } from '@/testing/clock';
import { gone, press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { BookingsScreen } from './bookings/list/BookingsScreen';
import { RentalsScreen } from './bookings/rentals/RentalsScreen';
import { PurchaseOrderDetailScreen } from './stock/purchasing/detail/PurchaseOrderDetailScreen';

const TODAY = Date.now();
const sleepTillMorning = () => sleepUntil(TODAY + 24 * 3_600_000);

beforeEach(() => setClock(TODAY));

test("after midnight, yesterday's bookings disappear from today's list", async () => {
  await renderScreen(<BookingsScreen />, { path: '/bookings', as: 'owner@anggrek.test' });
  await screen.findByText(/^Siti Rahmawati · .*Alya/);
  await sleepTillMorning();
  await gone(/^Siti Rahmawati · .*Alya/);
});

test('a rental that was due yesterday is shown as late', async () => {
  await renderScreen(<RentalsScreen />, { path: '/rentals', as: 'owner@teratai.test' });
  await screen.findByText('Hari ini');
  await sleepTillMorning();
  await gone('Hari ini');
  // The text is in the tile, the filter and two rentals.
  await waitFor(() => expect(screen.getAllByText('Terlambat')).toHaveLength(4));
});

test('goods that arrive after midnight are received with the new date', async () => {
  await renderScreen(<PurchaseOrderDetailScreen />, { path: '/purchase-order-detail?id=5' });
  await screen.findAllByText(/PO-0005/);
  await sleepTillMorning();
  await press(/^Terima/);
  await screen.findByDisplayValue(new Date(Date.now() + 7 * 3_600_000).toISOString().slice(0, 10));
});
