import { act, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { holdResponses, intercept, loseResponse, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ProductReviewsScreen } from './ProductReviewsScreen';

const openPage = (query = '', as?: string) => renderScreen(<ProductReviewsScreen />, { path: `/product-reviews${query}`, as });
const reviewBy = (name: string, shop = 1) =>
  testShop()
    .store.where('product-reviews', 'shop_id', shop)
    .find((row) => row.customer.name === name)!;
const card = (name: string) => new RegExp(`^[^:]+, ${name}$`);
const menuOf = (name: string) => new RegExp(`^Aksi lainnya: .+, ${name}$`);

test('waiting reviews come first, and a review can be answered, approved and pinned in its sheet', async () => {
  await openPage();
  await screen.findByText('Ulasan baru tayang setelah disetujui.');
  await screen.findByText('+1');
  await gone(card('Wulan'));
  await press('Foto ulasan 4');
  await screen.findByText('4 dari 5');
  await press('Tutup');

  await press(card('Rina'));
  await type('Balasan toko', '  Makasih, Kak ');
  await press('Simpan balasan');
  await screen.findByText('Balasan tersimpan');
  await press('Setujui');
  await press('Sematkan');
  await screen.findByText('Ulasan disematkan');
  expect(reviewBy('Rina')).toMatchObject({ status: 'PUBLISHED', admin_reply: 'Makasih, Kak', is_featured: 1 });

  const stop = intercept(/feature/, respondWith(200, { status: false, code: 'invalid_status' }));
  await press('Lepas sematan');
  await screen.findByText(/Status ulasan ini sudah berubah/);
  await gone('Ulasan disematkan');
  stop();
  await press('Hapus balasan');
  expect(await screen.findByPlaceholderText('Tulis balasan untuk pembeli')).toHaveDisplayValue('');
});

test('a notification opens its review, and hiding a review needs a reason and closes its reports', async () => {
  await openPage(`?tab=reported&review_id=${reviewBy('Joni').id}`);
  await screen.findByText('Isinya iklan toko lain.');
  await press('Sembunyikan');
  await press('Sembunyikan');
  await screen.findByText('Alasan wajib diisi.');
  await press('Spam atau iklan');
  await press('Sembunyikan');
  await screen.findByText('Alasan: Spam atau iklan');
  await gone('Belum ditangani');
  await screen.findByText('Tidak ada ulasan yang dilaporkan');
});

test('a notification opens a review that is newer than the loaded list', async () => {
  await openPage('?tab=pending');
  await screen.findByLabelText(card('Putri'));
  const { id: _, ...putri } = reviewBy('Putri');
  const { id } = testShop().store.add('product-reviews', { ...putri, customer: { name: 'Sari' }, photos: [] });
  act(() => router.push(`/product-reviews?tab=pending&review_id=${id}`));
  await screen.findByPlaceholderText('Tulis balasan untuk pembeli');
});

test('moderating several reviews skips those that a filter has removed, and names those that were refused', async () => {
  await openPage('?tab=all', 'owner@kenanga.test');
  await screen.findByLabelText(card('Yanto'));
  await press('Pilih');
  for (const name of ['Putri', 'Yanto', 'Bambang', 'Rina']) await press(card(name));
  await press(/^Filter/);
  for (const stars of ['4 ★', '2 ★', '1 ★']) await press(stars);
  await screen.findByText('3 dipilih');
  await press('Setujui');
  await screen.findByText('2 diperbarui, 1 dilewati.');
  screen.getByText('Dilewati karena statusnya: Tersembunyi');
  expect(['Putri', 'Yanto', 'Rina'].map((name) => reviewBy(name, 2).status)).toEqual(['PUBLISHED', 'HIDDEN', 'PENDING']);
});

test('a review can be rejected from its menu, and the approval setting changes only after it is saved', async () => {
  await openPage('?tab=pending');
  await press(menuOf('Bambang'));
  await press('Tolak');
  await type('Alasan', ' Salah toko ');
  await press('Tolak');
  await screen.findByText('Ulasan ditolak');
  expect(reviewBy('Bambang')).toMatchObject({ status: 'REJECTED', moderation_reason: 'Salah toko' });

  await press('Pengaturan');
  await screen.findByText(/menunggu persetujuan/);
  const stop = intercept(/settings/, respondWith(403, {}));
  await press('Setujui ulasan dulu');
  await screen.findByText('Peran Anda tidak boleh mengelola ulasan.');
  screen.getByText(/menunggu persetujuan/);
  stop();
  await press('Setujui ulasan dulu');
  await screen.findByText('Ulasan baru langsung tayang.');

  const restore = intercept(/^PUT .*settings/, loseResponse);
  await press('Setujui ulasan dulu');
  await screen.findByText(/mungkin sudah tersimpan/);
  await screen.findByText(/menunggu persetujuan/);
  restore();
});

test('a cashier can read reviews but not change them', async () => {
  await openPage('?tab=pending', 'kasir@melati.test');
  await press(menuOf('Putri'));
  await gone('Setujui');
  await press('Buka dan balas');
  await screen.findByText('Peran Anda hanya bisa melihat ulasan.');
  for (const name of ['Pilih', 'Setujui', 'Simpan balasan']) await gone(name);
});

test('a typed reply stays if the review of a notification loads late, or if an older text is still being saved', async () => {
  await openPage('?tab=pending');
  await screen.findByLabelText(card('Putri'));
  let respond = holdResponses(/inbox/);
  act(() => router.push(`/product-reviews?tab=pending&review_id=${reviewBy('Rina').id}`));
  await press(card('Putri'));
  await type('Balasan toko', 'Makasi');
  respond();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  screen.getByDisplayValue('Makasi');

  respond = holdResponses(/PUT .+reply/);
  await press('Simpan balasan');
  await waitFor(() => expect(reviewBy('Putri').admin_reply).toBe('Makasi'));
  await type('Balasan toko', 'Makasih, Kak');
  respond();
  await screen.findByText('Balasan tersimpan');
  await press('Simpan balasan');
  await gone('Simpan balasan');
  expect(reviewBy('Putri').admin_reply).toBe('Makasih, Kak');
});

test('while another tab loads, the reviews of the previous tab cannot be moderated together', async () => {
  await openPage('?tab=pending');
  await screen.findByLabelText(card('Putri'));
  await press('Pilih');
  const respond = holdResponses(/inbox/);
  await press(/^Tayang/);
  await press(/^Pilih semua/);
  await screen.findByText('0 dipilih');
  respond();
});

test('a review that is closed and reopened while its reply is saved shows the saved reply', async () => {
  const { id: _, ...putri } = reviewBy('Putri');
  testShop().store.add('product-reviews', { ...putri, customer: { name: 'Tono' }, admin_reply: null });
  await openPage('?tab=all');
  await press(card('Tono'));
  await type('Balasan toko', 'Makasih');
  const respond = holdResponses(/PUT .+reply/);
  await press('Simpan balasan');
  await waitFor(() => expect(reviewBy('Tono').admin_reply).toBe('Makasih'));
  await press('Tutup');
  await gone('Simpan balasan');
  await press(card('Tono'));
  await screen.findByText('Simpan balasan');
  respond();
  await screen.findByText('Balasan tersimpan');
  await gone('Simpan balasan');
  screen.getByText('Makasih');
});
