import { screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { normalizeRow } from '@/core/shop/modulesApi';
import { intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { CheckinReportsScreen } from './CheckinReportsScreen';
import { CheckinRosterScreen } from './CheckinRosterScreen';
import { CheckinSettingsSheet } from './CheckinSettingsSheet';
import { CheckinsScreen } from './CheckinsScreen';

const as = 'owner@anggrek.test';

test('voiding a check-in keeps it in the log and returns its credit', async () => {
  const { store } = testShop();
  await renderScreen(<CheckinsScreen />, { path: '/checkins', as });
  await press('Aksi lainnya: Maya Sari');
  await press('Batalkan check-in');
  await type('Alasan', ' ab ');
  await press('Batalkan check-in');
  await screen.findByText(/^Tulis alasannya/);
  await type('Alasan', ' Salah orang ');
  await press('Batalkan check-in');
  await screen.findByText('Dibatalkan');
  const voided = store.rows('checkins').find((row) => row.voided_at)!;
  expect([voided.void_reason, store.find('passes', voided.customer_pass_id)!.credits_left]).toEqual(['Salah orang', 8]);

  await press('30 hari');
  await waitFor(() => screen.getByText(/^Tampilkan/));
});

test('each report shows its own error, and the user can write to a customer who stays away', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const restore = intercept(/heatmap/, respondWith(200, { status: false }));
  await renderScreen(<CheckinReportsScreen />, { path: '/checkin-reports', as });
  await screen.findByText('Belum pernah check-in');
  await screen.findByText('Laporan gagal dimuat');
  restore();
  await press(/^Coba lagi/);
  await screen.findByText(/^Paling ramai/);
  expect(screen.getAllByText(/ OK · /)).toHaveLength(14);

  await press('60 hari');
  await gone('38 hari yang lalu');
  await press('WhatsApp: Ratna Dewi');
  expect(openURL).toHaveBeenCalledWith('https://wa.me/6281311200119');
});

test('a cashier can mark who has come, even on the list of a later day, but cannot open the log', async () => {
  for (const booking of testShop().store.rows('booking_details')) booking.start = '23:59';
  const view = await renderScreen(<CheckinRosterScreen />, { path: '/checkin-roster', as: 'kasir@anggrek.test' });
  await press('Hari berikutnya');
  await screen.findByLabelText('Datang: Lina Marlina');
  await press('Hari sebelumnya');
  await press('Datang: Agung Setiawan');
  await screen.findByText('Ditandai datang. Booking selesai setelah sesinya mulai.');
  await screen.findByText('1 dibooking · 1 datang');
  expect(testShop().store.rows('checkins').at(-1)).toMatchObject({ method: 'ROSTER', result: 'OK' });
  view.unmount();

  await renderScreen(<CheckinsScreen />, { path: '/checkins', as: 'kasir@anggrek.test' });
  expect(screen.queryByText('7 hari')).not.toBeOnTheScreen();
});

test('the opening hours need both a start and an end', async () => {
  const onClose = jest.fn();
  const { modules } = testShop().store.find('shops', 3)!;
  modules.checkin = { ...modules.checkin, settings: { door_code_version: 7 } };
  const row = normalizeRow({ key: 'checkin', ...modules.checkin });
  await renderScreen(<CheckinSettingsSheet row={row} open onClose={onClose} locale="id" checkinWord="Absen" />, { as });
  await type('Dari', '2200');
  await press('Buat kode pintu baru');
  await press('Simpan');
  await screen.findByText('Tulis HH:MM, mis. 06:00');
  await type('Sampai', '0200');
  await press('Simpan');
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  expect(testShop().store.find('shops', 3)!.modules.checkin).toMatchObject({
    enabled: true,
    settings: { door_code_version: 8, access_start_minute: 1320, access_end_minute: 120, repeat_minutes: 10 },
  });
});
