import { act, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactElement } from 'react';
import { t } from '@/core/i18n/translate';
import { addDays, shopToday } from '@/lib/time/dates';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { CalendarsScreen } from './calendars/CalendarsScreen';
import { BookingDetailScreen } from './detail/BookingDetailScreen';
import { BookingsScreen } from './list/BookingsScreen';
import { RentalsScreen } from './rentals/RentalsScreen';
import { BookingSettingsScreen } from './settings/BookingSettingsScreen';
import { BookingStaffDetailScreen } from './staff/BookingStaffDetailScreen';
import { BookingStaffScreen } from './staff/BookingStaffScreen';

/** In these tests, another device changes the shop while a page is open, or a response is late, lost or incomplete. */

const as = 'owner@anggrek.test';
const open = (page: ReactElement, path: string) => renderScreen(page, { as, path });
const see = (text: string | RegExp) => screen.findByText(text);
const storedRow = (table: string, column: string, value: unknown) => testShop().store.where(table, column, value)[0];
const today = () => shopToday(storedRow('shops', 'id', 3).timezone);

function bookingOf(customer: string, inDays: number) {
  const { store } = testShop();
  return store
    .where('booking_details', 'booking_date', addDays(today(), inDays))
    .find((row) => store.find('customers', row.customer_id)?.fullname === customer)!;
}
const openBooking = ({ id }: { id: number }) => open(<BookingDetailScreen />, `/booking-detail?id=${id}`);

describe('a booking', () => {
  test('if a deposit was paid since the list loaded, the app asks again before it records a no-show', async () => {
    const booking = bookingOf('Ilham Maulana', -1);
    booking.deposit_status = 'PENDING';
    await open(<BookingsScreen />, '/bookings');
    await press('Semua tanggal');
    await type(/^Cari pelanggan/, storedRow('sales', 'id', booking.sales_id).sales_no);
    await see('Sebelumnya · 1');
    await press('Aksi lainnya: Pijat Relaksasi 60 Menit');
    await press('Pelanggan tidak datang');
    await see(t('id', 'booking.ns.noDeposit'));

    booking.deposit_status = 'HELD';
    intercept(/bookings\?/, noConnection);
    await press('Tandai');
    await see(t('id', 'booking.err.moneyChanged'));
    expect(booking.status).toBe('BOOKED');
    await press('Kembalikan DP');
    await press('Tandai');
    await waitFor(() => expect(booking.deposit_status).toBe('REFUND_DUE'));
  });

  test('if the balance has changed, the app asks again before it saves the collected amount', async () => {
    const booking = bookingOf('Mega Utami', -1);
    await openBooking(booking);
    await press('Terima pelunasan');
    booking.full_price = booking.deposit_amount + 777_000;
    await press('Terima');
    await see(t('id', 'booking.err.moneyChanged'));
    expect(booking.balance_collected).toBeFalsy();
    await press('Terima');
    await waitFor(() => expect(booking.balance_collected).toBe(777_000));
  });

  test('a sheet that opens while another booking is being checked shows its own booking', async () => {
    await open(<BookingsScreen />, '/bookings');
    await press('Aksi lainnya: Smoothing');
    await press('Batalkan booking');
    const respond = holdResponses(/^GET/);
    await press('Ya, batalkan');
    await press('Jangan');
    await press('Aksi lainnya: Pijat Relaksasi 60 Menit');
    await press('Batalkan booking');
    await see(/^Pijat Relaksasi 60 Menit · /);
    respond();
    await see('Dibatalkan sebelum terkirim.');
  });

  test('if the response to a move is lost, the sheet still says that the new time may be saved', async () => {
    await openBooking(bookingOf('Mega Utami', 1));
    await press('Ubah jadwal');
    await press('7 hari lagi');
    await screen.findByLabelText('12:00, Tak ada staf');
    await press('13:00');
    intercept(/reschedule$/, loseResponse);
    await press('Pindahkan');
    await screen.findByLabelText('13:00, Saat ini');
    screen.getByText(t('id', 'connection.maybeSaved'));
  });

  test.each([
    [{ id: 1, product_name: 'Tanpa uang', date: '2024-01-05', start: '10:00', end: '11:00', money: null }, 'Tanpa uang'],
    [[], t('id', 'booking.d.loadFailed')],
  ])('a booking response of %j does not crash the page', async (data, shown) => {
    intercept(/bookings\/1$/, respondWith(200, { status: true, data }));
    await openBooking({ id: 1 });
    await see(shown);
  });
});

test('if the response to the return of a rental has no amounts, the message does not say that nothing is refunded', async () => {
  await renderScreen(<RentalsScreen />, { path: '/rentals', as: 'owner@teratai.test' });
  await press('Kamera Aksi 4K');
  await press('Terima pengembalian');
  intercept(/return$/, respondWith(200, { status: true }));
  await press('Konfirmasi kembali');
  await gone('Konfirmasi kembali');
  expect(screen.queryByText(/Deposit kembali/)).not.toBeOnTheScreen();
});

describe('the settings', () => {
  const settings = () => storedRow('booking-settings', 'shop_id', 3);
  const save = async () => {
    await press('Simpan');
    await see('Pengaturan booking tersimpan');
  };

  test('a save keeps the changes of another phone', async () => {
    await open(<BookingSettingsScreen />, '/booking-settings');
    await type(t('id', 'booking.set.grace'), '25');
    settings().deposit_refund_hours = 72;
    await save();
    expect(settings()).toMatchObject({ no_show_grace_minutes: 25, deposit_refund_hours: 72 });
    screen.getByDisplayValue('72');
  });

  test('reminders and questions from both phones are kept', async () => {
    await open(<BookingSettingsScreen />, '/booking-settings');
    await press('+ 30 menit');
    await press('Tambah pertanyaan');
    await type('Pertanyaan', 'Warna kulit');
    const otherQuestion = { key: 'jenis_kulit', label: 'Jenis kulit', type: 'text', required: false };
    Object.assign(settings(), {
      reminder_offsets_minutes: [1440, 180, 120],
      attendee_fields: [...(settings().attendee_fields ?? []), otherQuestion],
    });
    await save();
    expect(settings().reminder_offsets_minutes).toEqual([1440, 180, 120, 30]);
    const keys = settings().attendee_fields.map(({ key }: typeof otherQuestion) => key);
    expect(keys).toEqual(expect.arrayContaining(['jenis_kulit', 'warna_kulit']));
  });

  test('the user can revert an edit whose response was lost', async () => {
    settings().no_show_grace_minutes = 10;
    await open(<BookingSettingsScreen />, '/booking-settings');
    await type(t('id', 'booking.set.grace'), '30');
    const restore = intercept(/booking-settings$/, async (send) => {
      const response = await send();
      return settings().no_show_grace_minutes === 30 ? noConnection(send) : response;
    });
    await press('Simpan');
    await see(t('id', 'connection.maybeSaved'));
    restore();
    await type(t('id', 'booking.set.grace'), '10');
    await save();
    expect(settings().no_show_grace_minutes).toBe(10);
  });

  test('a save whose response has no data does not reset the form to the defaults', async () => {
    settings().default_meeting_url = 'https://meet.test/salon';
    await open(<BookingSettingsScreen />, '/booking-settings');
    await see('Simpan');
    intercept(/^PUT .*booking-settings$/, (send) => send().then(() => Response.json({ status: true })));
    await save();
    screen.getByDisplayValue('https://meet.test/salon');
    expect(settings().default_meeting_url).toBe('https://meet.test/salon');
  });
});

describe('staff', () => {
  test('deactivating a staff member keeps changes from another phone, and their page does not open with old data', async () => {
    const rina = storedRow('booking-staff', 'name', 'Rina');
    const routes = { 'booking-staff-detail': BookingStaffDetailScreen };
    await renderScreen(<BookingStaffScreen />, { as, path: '/booking-staff', routes });
    await press('Rina');
    await see('Simpan profil');
    act(() => router.back());
    rina.phone = '0899';
    await press('Aksi lainnya: Rina');
    await press('Nonaktifkan');
    await see('Data staf tersimpan');
    expect(rina).toMatchObject({ status: 0, phone: '0899' });

    const respond = holdResponses(/booking-staff\/\d+$/);
    await press('Rina');
    await act(async () => respond());
    const { props } = await screen.findByLabelText(t('id', 'booking.staff.status'));
    expect(props.on ?? props.value).toBe(false);
  });

  test('saving a name does not reactivate a staff member', async () => {
    const maya = storedRow('booking-staff', 'name', 'Maya');
    await open(<BookingStaffDetailScreen />, `/booking-staff-detail?id=${maya.id}`);
    await type('Nama', 'Maya S.');
    maya.status = 0;
    await press('Simpan profil');
    await see('Data staf tersimpan');
    expect(maya).toMatchObject({ name: 'Maya S.', status: 0 });
  });

  test('changes of the services from other devices appear in the form until the user edits the services', async () => {
    const bayu = storedRow('booking-staff', 'name', 'Bayu');
    const [one, two] = ['Creambath', 'Smoothing'].map((name) => storedRow('products', 'product_name', name).id);
    bayu.product_ids = [];
    await open(<BookingStaffDetailScreen />, `/booking-staff-detail?id=${bayu.id}`);
    await type('Telepon', '0811');
    bayu.product_ids = [one];
    await press('Simpan profil');
    await see('Creambath');

    await press(/^Layanan/);
    await press('Smoothing');
    bayu.product_ids = [];
    await press('Simpan');
    await see(/Simpan lagi untuk/);
    expect(bayu.product_ids).toEqual([]);
    await press('Simpan');
    await see(t('id', 'booking.staff.servicesSaved'));
    expect(bayu.product_ids).toEqual([one, two]);
  });
});

test('a session keeps a capacity from another phone, but its start and end are saved as a pair', async () => {
  const session = storedRow('booking-sessions', 'calendar_id', storedRow('booking-calendars', 'name', 'Ruang perawatan').id);
  await open(<CalendarsScreen />, '/calendars');
  await press('Ruang perawatan');
  await press('Pagi');
  await type('Selesai (JJ:mm)', '11:15');
  Object.assign(session, { capacity: 5, start_time: '10:30', end_time: '12:00' });
  await press('Simpan');
  await see(/Simpan lagi untuk/);
  expect(session).toMatchObject({ start_time: '10:30', end_time: '12:00' });
  await press('Simpan');
  await gone('Simpan');
  expect(session).toMatchObject({ capacity: 5, start_time: '10:00', end_time: '11:15' });
});
