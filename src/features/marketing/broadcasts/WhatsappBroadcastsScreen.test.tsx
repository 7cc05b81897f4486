import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { t } from '@/core/i18n/translate';
import { CustomerSegmentsScreen } from '@/features/customers/segments/CustomerSegmentsScreen';
import { intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { WhatsappBroadcastsScreen } from './WhatsappBroadcastsScreen';

const open = (query = '', as?: string) =>
  renderScreen(<WhatsappBroadcastsScreen />, { path: `/whatsapp-broadcasts${query}`, as });
const storedBroadcast = (name: string, shop = 1) =>
  testShop()
    .store.rows('whatsapp-broadcasts')
    .find((row) => row.name === name && row.shop_id === shop)!;
const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

function countRequests(address: RegExp) {
  const requests = jest.fn((send: () => Promise<Response>) => send());
  return { requests, restore: intercept(address, requests) };
}

test('a draft is sent only once after a double tap, and polling stops when all messages are sent', async () => {
  const [everyone] = testShop().store.rows('customer-segments');
  const page = await open(`?segment_id=${everyone.id}`);
  await screen.findByText(/^\d+ pelanggan di segmen ini/);
  expect(page.getSearchParams().segment_id).toBeUndefined();

  await type('Isi pesan', ' \n ');
  await press('Simpan draf');
  await screen.findByText('Tulis pesannya dulu.');
  await type('Nama broadcast', ' Gajian ');
  await type('Isi pesan', 'Diskon\n\n20%');
  await press('Simpan draf');
  await gone('Simpan draf');
  expect(storedBroadcast('Gajian')).toMatchObject({ status: 'DRAFT', segment_id: everyone.id, message: 'Diskon\n\n20%' });

  const sends = countRequests(/\/send$/);
  await press('Aksi lainnya: Gajian');
  await press('Kirim atau jadwalkan');
  const send = await screen.findByRole('button', { name: 'Kirim sekarang' });
  await act(async () => {
    fireEvent.press(send);
    fireEvent.press(send);
  });
  await screen.findByText('Pengiriman dimulai');
  expect(sends.requests).toHaveBeenCalledTimes(1);
  expect(storedBroadcast('Gajian').status).toBe('SENDING');

  const { total } = storedBroadcast('Gajian');
  await wait(11);
  await screen.findByText(new RegExp(`^${total} dari ${total} `));
  expect(storedBroadcast('Gajian').status).toBe('SENT');
  const reads = countRequests(/whatsapp-broadcasts/);
  await wait(20);
  expect(reads.requests).not.toHaveBeenCalled();
  reads.restore();
  sends.restore();
});

test('a typed message stays while the user creates the first segment', async () => {
  const restore = intercept(/customer-segments/, respondWith(200, { status: true, data: [] }));
  await open();
  await press('Tambah broadcast');
  await type('Isi pesan', 'Diskon 20%');
  await press('Belum ada segmen. Buat dulu');
  restore();
  await act(async () => router.back());
  await press('Tambah broadcast');
  await screen.findByDisplayValue('Diskon 20%');
});

test('a typed message stays if the user returns through the action of a segment', async () => {
  const restore = intercept(/customer-segments/, respondWith(200, { status: true, data: [] }));
  await renderScreen(<WhatsappBroadcastsScreen />, {
    path: '/whatsapp-broadcasts',
    routes: { 'customer-segments': CustomerSegmentsScreen },
  });
  await press('Tambah broadcast');
  await type('Isi pesan', 'Diskon 20%');
  restore();
  await press('Belum ada segmen. Buat dulu');
  const [segment] = testShop().store.rows('customer-segments');
  await press(`Aksi lainnya: ${segment.name}`);
  await press('Kirim broadcast WhatsApp');
  await screen.findByDisplayValue('Diskon 20%');
});

test('a renamed draft keeps a message that was written on another device', async () => {
  await open('', 'owner@kenanga.test');
  await press('Kami kangen');
  await type('Nama broadcast', 'Kami rindu');
  const draft = storedBroadcast('Kami kangen', 2);
  draft.message = 'Dari HP lain';
  await press('Simpan draf');
  await gone('Simpan draf');
  expect(draft).toMatchObject({ name: 'Kami rindu', message: 'Dari HP lain' });
  draft.name = 'Kami kangen';
});

test('after a lost response, a broadcast cannot be sent again', async () => {
  await open('', 'owner@kenanga.test');
  await press('Aksi lainnya: Kami kangen');
  await press('Kirim atau jadwalkan');
  const restore = intercept(/\/send$/, loseResponse);
  await press('Kirim sekarang');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Kirim sekarang' })).toBeDisabled());
  expect(storedBroadcast('Kami kangen', 2).status).not.toBe('DRAFT');
  restore();
});

test('a segment id may be a text in one response and a number in another', async () => {
  storedBroadcast('Kami kangen', 2).status = 'DRAFT';
  await open('', 'owner@kenanga.test');
  await press('Aksi lainnya: Kami kangen');
  await press('Kirim atau jadwalkan');
  const restore = intercept(/GET .*whatsapp-broadcasts\/\d+$/, async (send) => {
    const { data } = await (await send()).json();
    return Response.json({ data: { ...data, segment_id: String(data.segment_id) } });
  });
  await press('Kirim sekarang');
  await screen.findByText('Pengiriman dimulai');
  restore();
});

test('a draft that another device has sent is not sent again', async () => {
  storedBroadcast('Kami kangen', 2).status = 'DRAFT';
  await open('', 'owner@kenanga.test');
  await press('Aksi lainnya: Kami kangen');
  await press('Kirim atau jadwalkan');
  await screen.findByText(/^\d+ pelanggan di segmen ini/);
  storedBroadcast('Kami kangen', 2).status = 'SENT';
  const sends = countRequests(/\/send$/);
  await press('Kirim sekarang');
  await screen.findByText(/sudah bukan draf/);
  expect(sends.requests).not.toHaveBeenCalled();
  sends.restore();
});

test('a refusal because of the quota shows a hint, and a scheduled broadcast can be cancelled', async () => {
  const { store } = testShop();
  const [quota] = store.rows('whatsapp-quotas');
  const [segment] = store.rows('customer-segments');
  const regulars = store.add('customer-segments', { ...segment, id: undefined, name: 'Langganan' });
  quota.left = 0;
  await open();
  await press('Aksi lainnya: Kami kangen');
  await press('Kirim atau jadwalkan');
  storedBroadcast('Kami kangen').segment_id = regulars.id;
  await press('Kirim sekarang');
  await screen.findByText(t('id', 'waBroadcasts.changed'));
  await press('Kirim sekarang');
  await screen.findByText(/Coba lagi setelah kuota/);
  // The text is in the dialog and in the row behind it.
  expect(await screen.findAllByText('Ke: Langganan')).toHaveLength(2);
  await press('Nanti');
  await gone(/Coba lagi setelah kuota/);

  quota.left = 100;
  await type('Tanggal (WIB)', '2020-01-01');
  await press('Jadwalkan');
  await screen.findByText('Waktu itu sudah lewat.');
  await type('Tanggal (WIB)', '2099-01-02');
  await press('Jadwalkan');
  await screen.findByText('Dijadwalkan 2 Jan 2099, 09.00 WIB');

  await press('Kami kangen');
  await press('Batalkan broadcast');
  await press('Ya, batalkan');
  await screen.findByText('Broadcast dibatalkan');
  expect(storedBroadcast('Kami kangen').status).toBe('CANCELED');
});

test('the list grows by ten, and a filter that fails does not show the rows of another filter', async () => {
  await open('', 'owner@anggrek.test');
  await press(/Tampilkan lebih banyak · 2 lagi/);
  await screen.findByText('Kabar mingguan 1');
  const restore = intercept(/status=CANCELED/, noConnection);
  fireEvent.press(screen.getAllByRole('button', { name: 'Dibatalkan' })[0]);
  await screen.findByText('Gagal memuat broadcast');
  await gone('Kabar mingguan 1');
  restore();
});
