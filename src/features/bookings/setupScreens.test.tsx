import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type Href, router } from 'expo-router';
import type { ReactElement } from 'react';
import { t } from '@/core/i18n/translate';
import { addDays, formatDay, localDate } from '@/lib/time/dates';
import { holdResponses, intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { BlockedDatesScreen } from './blockedDates/BlockedDatesScreen';
import { CalendarsScreen } from './calendars/CalendarsScreen';
import { BookingServicesScreen } from './services/BookingServicesScreen';
import { BookingSettingsScreen } from './settings/BookingSettingsScreen';
import { BookingStaffDetailScreen } from './staff/BookingStaffDetailScreen';
import { BookingStaffScreen } from './staff/BookingStaffScreen';

const open = (page: ReactElement, path: string) => renderScreen(page, { as: 'owner@anggrek.test', path });
const storedRow = (table: string, column: string, value: unknown) => testShop().store.where(table, column, value)[0];
const openStaff = (name: string) =>
  open(<BookingStaffDetailScreen />, `/booking-staff-detail?id=${storedRow('booking-staff', 'name', name).id}`);

/** Presses the save button of a form that has an error, so nothing is saved. */
const pressInVain = (name: string) => act(async () => fireEvent.press(screen.getByText(name)));

afterEach(() => jest.restoreAllMocks());

test.each([
  ['kasir@anggrek.test', 'booking.forbiddenTitle'],
  ['owner@melati.test', 'booking.notBookingShop'],
])('%s cannot open the set-up', async (as, titleKey) => {
  await renderScreen(<BookingSettingsScreen />, { as, path: '/booking-settings' });
  await screen.findByText(t('id', titleKey));
  expect(screen.queryByText('Simpan')).toBeNull();
});

test('a link opens the rules of a service, and the user can set its duration and a deposit', async () => {
  const { id } = storedRow('products', 'product_name', 'Rias Wisuda');
  await open(<BookingServicesScreen />, `/booking-services?id=${id}`);
  await press('Slot waktu');
  await type('Durasi', '3');
  await press('Persen');
  await type('Uang muka (DP), dari harga', '20');
  await screen.findByText(/membayar Rp.50\.000 sekarang dan Rp.200\.000 nanti/);
  await press('Simpan');
  await screen.findByText('Antara 5 dan 720');
  await type('Durasi', '4x5');
  await press('Simpan');
  await screen.findByText('45 menit · DP 20%');
  await gone('Cara pelanggan memesan');
  expect(storedRow('booking-services', 'product_id', id).config).toMatchObject({ mode: 'DURATION', duration_minutes: 45 });
});

test('saving unedited settings changes nothing, and a saved question keeps its key', async () => {
  const settings = storedRow('booking-settings', 'shop_id', 3);
  const { updated_at: _, ...before } = structuredClone(settings);
  await open(<BookingSettingsScreen />, '/booking-settings');
  await press('Simpan');
  await screen.findByText('Pengaturan booking tersimpan');
  expect(settings).toEqual({ ...before, updated_at: expect.any(String) });

  await press('+ 30 menit');
  await press('Tambah pertanyaan');
  await pressInVain('Simpan');
  await screen.findByText(/Setiap pertanyaan harus diisi/);
  await type('Pertanyaan', 'Warna kulit');
  await press('Simpan');
  await waitFor(() => expect(settings.reminder_offsets_minutes).toEqual([1440, 120, 30]));
  await screen.findByText('Simpan');
  await type('Pertanyaan', 'Jenis kulit');
  await press('Simpan');
  await waitFor(() => expect(settings.attendee_fields.at(-1)).toMatchObject({ key: 'warna_kulit', label: 'Jenis kulit' }));
});

test('the working hours of a staff member need at least one working day and must not overlap', async () => {
  await openStaff('Rina');
  await press('Jam sendiri');
  await pressInVain('Simpan jam kerja');
  await screen.findByText(/minimal satu hari kerja/);

  await press('Tambah jam: Senin');
  await press('Tambah jam: Senin');
  await pressInVain('Simpan jam kerja');
  await screen.findByText(/^Senin: .*tidak boleh bertumpuk/);
  await press('Hapus: Senin');
  expect(screen.queryByText(/tidak boleh bertumpuk/)).toBeNull();
  await press('Salin ke semua hari');
  await press('Hapus: Minggu');
  await press('Simpan jam kerja');
  await screen.findByText(/^Jam kerja tersimpan/);
  expect(storedRow('booking-staff', 'name', 'Rina').hours).toEqual(
    [1, 2, 3, 4, 5, 6].map((weekday) => ({ weekday, start_minute: 540, end_minute: 1020 })),
  );
});

test('a new staff member is saved with their services, and their page opens', async () => {
  await open(<BookingStaffDetailScreen />, '/booking-staff-detail?id=new');
  await press('Simpan profil');
  await screen.findByText('Nama wajib diisi');
  await type('Nama', ' Wulan ');
  await press(/^Layanan/);
  await press('Smoothing');
  const release = holdResponses(/^POST .*booking-staff/);
  await press('Simpan profil');
  await screen.findByText('Menyimpan…');
  // The page closes after the save, so a colour that is chosen now would be lost.
  const color = screen.getByRole('radio', { name: /1565C0/ });
  fireEvent.press(color);
  expect(color).not.toBeChecked();
  release();
  await screen.findByText('Jam kerja');
  const product_ids = [storedRow('products', 'product_name', 'Smoothing').id];
  expect(storedRow('booking-staff', 'name', 'Wulan')).toMatchObject({ phone: null, color: '#2E7D32', product_ids });
});

test('if the user has opened another page while a new staff member is saved, that page stays open', async () => {
  const app = await open(<BookingStaffDetailScreen />, '/booking-staff-detail?id=new');
  await type('Nama', 'Ratna');
  const release = holdResponses(/^POST .*booking-staff/);
  await press('Simpan profil');
  await screen.findByText('Menyimpan…');
  act(() => router.push('/sales'));
  release();
  await screen.findByText(t('id', 'booking.staff.created'));
  expect(app.getPathname()).toBe('/sales');
  act(() => router.back());
  await screen.findByText('Jam kerja');
});

test.each([
  ['staff-detail', BookingStaffDetailScreen, 'booking.staff.phone', '081234500', 'Simpan profil'],
  ['settings', BookingSettingsScreen, 'booking.set.grace', '17', 'Simpan'],
])(
  'if the user leaves the page /booking-%s during a save and comes back, it shows the saved value',
  async (name, Page, ...texts) => {
    const [labelKey, value, save] = texts;
    const path = `/booking-${name}?id=${storedRow('booking-staff', 'name', 'Lestari').id}` as Href & string;
    await open(<Page />, path);
    await type(t('id', labelKey), value);
    const finishRead = holdResponses(/^GET .*booking-(staff|settings)/);
    await press(save);
    await screen.findByText(/^Menyimpan/);
    act(() => router.replace('/'));
    act(() => router.replace(path));
    await screen.findByText(save);
    expect(screen.queryByDisplayValue(value)).toBeNull();
    finishRead();
    await screen.findByDisplayValue(value);
  },
);

test('a typed name stays after a refused save, even if another device has changed the staff member', async () => {
  const lestari = storedRow('booking-staff', 'name', 'Lestari');
  await openStaff('Lestari');
  await type('Nama', 'Lestari Ayu');
  const smoothing = storedRow('products', 'product_name', 'Smoothing');
  testShop().store.change(lestari, { product_ids: [...lestari.product_ids, smoothing.id] });
  intercept(/^PUT .*booking-staff/, respondWith(422, { status: false, message: 'Ditolak' }));
  await press('Simpan profil');
  await screen.findByText('Ditolak');
  await screen.findByText(/Smoothing/);
  screen.getByDisplayValue('Lestari Ayu');
});

test('a deleted staff member disappears from the list, and is not requested again', async () => {
  const { id: _, ...lestari } = storedRow('booking-staff', 'name', 'Lestari');
  const { id } = testShop().store.add('booking-staff', { ...lestari, name: 'Tari' });
  const routes = { 'booking-staff-detail': BookingStaffDetailScreen };
  await renderScreen(<BookingStaffScreen />, { as: 'owner@anggrek.test', path: '/booking-staff', routes });
  await press('Tari');
  await screen.findByText('Jam kerja');
  const request = jest.fn((send) => send());
  intercept(new RegExp(`booking-staff/${id}\\b`), request);
  fireEvent.press(screen.getByRole('button', { name: 'Hapus staf' }));
  await press('Hapus');
  await screen.findByText(t('id', 'booking.staff.deleted'));
  await screen.findByText('Maya');
  await gone('Tari');
  expect(request).toHaveBeenCalledTimes(1);
});

test('chosen services stay after a save of the profile, and a warning says if a service has no staff now', async () => {
  await openStaff('Maya');
  await press(/^Layanan/);
  await press('Lulur Bali 90 Menit');
  await type('Telepon', '0811');
  await press('Simpan profil');
  await screen.findByText('Data staf tersimpan');
  await press('Simpan');
  await screen.findByText(/kini tanpa staf/);
});

test('if the back end refuses a change of a staff member, the app explains why in its own words', async () => {
  await openStaff('Rina');
  intercept(/^PUT .*booking-staff/, respondWith(403, { status: false, message: 'Forbidden' }));
  await press('Simpan profil');
  await screen.findAllByText('Akun Anda tidak punya akses untuk ini.');
});

test("new time off shows today's date in the shop as an example, and a list that fails to load does not look empty", async () => {
  const { store } = testShop();
  const salon = store.find('shops', 3)!;
  const { timezone } = salon;
  store.change(salon, { timezone: 'Asia/Jayapura' });
  // The time is 23:30 on the phone, but the next day has already begun in the shop.
  const today = localDate();
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse(`${today}T23:30:00+07:00`));
  const tomorrow = addDays(today, 1);
  await openStaff('Lestari');
  await screen.findAllByPlaceholderText(tomorrow);

  await type('Dari tanggal', tomorrow);
  await type('Dari jam', '09:00');
  await pressInVain('Tambah cuti');
  await screen.findByText(/Isi kedua jam/);
  await type('Sampai jam', '12:00');
  await press('Tambah cuti');
  await screen.findByText('09:00 - 12:00');

  intercept(/time-off\?/, respondWith(403, {}));
  await press(`Hapus: ${formatDay(tomorrow, 'id')}`);
  await screen.findByText(t('id', 'booking.err.forbidden'));
  expect(screen.queryByText('Tidak ada cuti mendatang.')).toBeNull();
  store.change(salon, { timezone });
});

test('dates that are typed while time off is saved stay in the form', async () => {
  const [first, next] = [addDays(localDate(), 20), addDays(localDate(), 30)];
  await openStaff('Lestari');
  await type('Dari tanggal', first);
  await type(t('id', 'booking.off.reason'), 'Mudik');
  const release = holdResponses(/^POST .*time-off/);
  await press('Tambah cuti');
  await screen.findByText(t('id', 'common.saving'));
  await type('Dari tanggal', next);
  release();
  await screen.findByText(formatDay(first, 'id'));
  await screen.findByText('Tambah cuti');
  expect(screen.getByLabelText('Dari tanggal').props.value).toBe(next);
  expect(screen.getByLabelText(t('id', 'booking.off.reason')).props.value).toBe('');
});

test('the search finds staff by their services, and activating a staff member changes nothing else', async () => {
  const lestari = storedRow('booking-staff', 'name', 'Lestari');
  const before = { ...lestari };
  await open(<BookingStaffScreen />, '/booking-staff');
  await screen.findByText('Bayu');
  await type('Cari staf atau layanan', 'manikur');
  await gone('Bayu');
  await press('Aksi lainnya: Lestari');
  await press('Aktifkan');
  await gone('Nonaktif');
  expect(lestari).toEqual({ ...before, status: 1, updated_at: expect.any(String) });
});

test('a date can be blocked for one product, and unblocked again', async () => {
  const day = formatDay(localDate(), 'id');
  await open(<BlockedDatesScreen />, '/blocked-dates');
  await screen.findByText('Pelatihan staf');
  await press(day);
  await screen.findByText('Tidak ada blokir di tanggal ini.');
  await press('Tambah blokir');
  await press('Produk');
  await press('Buat');
  await screen.findByText('Wajib diisi');
  await press('Pilih…');
  await press(/^Creambath \(#/);
  await press('Buat');
  await screen.findByText('Produk · Creambath');
  screen.getByText('Berlangsung');

  await press(`Aksi lainnya: ${day}`);
  await press('Hapus');
  await screen.findByText(/akan dihapus/);
  await press('Hapus');
  await gone('Produk · Creambath');
});

test('a calendar can get a session and a product, and cannot be deleted while it has a product', async () => {
  await open(<CalendarsScreen />, '/calendars');
  await press('Tambah kalender');
  await type('Nama', 'Studio A');
  await press('Buat');
  await gone('Kalender baru');
  await press('Studio A');
  await press('Tambah sesi');
  await press('Min');
  await press('Sen');
  await type('Mulai (JJ:mm)', '09:00');
  await type('Selesai (JJ:mm)', '10:30');
  await press('Buat');
  await screen.findByText('09:00–10:30 · tanpa batas');
  screen.getByText('Sen, Min');

  await press('Tambahkan ke kalender: Creambath');
  await screen.findByLabelText('Lepas dari kalender: Creambath');
  await press('Aksi lainnya: Studio A');
  await press('Hapus');
  await screen.findByText(/akan dihapus/);
  await press('Hapus');
  await screen.findAllByText('Lepas dulu produk dari kalender ini');
});
