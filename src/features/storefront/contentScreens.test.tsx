import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { localDate } from '@/lib/time/dates';
import { pickDocument } from '@/platform/files/documents';
import { holdResponses, intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { AppsScreen } from './apps/AppsScreen';
import { BannerScreen } from './banners/BannerScreen';
import { BlogCategoriesScreen } from './blog/BlogCategoriesScreen';
import { BlogsScreen } from './blog/BlogsScreen';
import { CartsScreen } from './carts/CartsScreen';
import { ShopCatalogsScreen } from './catalog/ShopCatalogsScreen';
import { CustomDomainScreen } from './domains/CustomDomainScreen';
import { FaqsScreen } from './faqs/FaqsScreen';
import { ShopLinksScreen } from './links/ShopLinksScreen';
import { ShippingOptionsScreen } from './shipping/ShippingOptionsScreen';

jest.mock('@/platform/files/documents');
jest.mock('@/platform/files/files', () => ({
  toFormPart: async ({ name, type }: Record<string, string>) => new File(['%PDF'], name, { type }),
}));

const storedRows = (table: string) =>
  testShop()
    .store.rows(table)
    .filter((row) => row.shop_id === 1 && !row.deleted_at);
const refuseWith = (message: string) => respondWith(200, { status: false, message });

test('a question can be added, found, edited and deleted, and is saved without outer spaces', async () => {
  await renderScreen(<FaqsScreen />, { path: '/faqs' });
  await screen.findByText('Apakah bisa bayar di tempat?');
  await press('Tambah FAQ');
  await type('Pertanyaan', '  ');
  await press('Buat');
  expect(await screen.findAllByText('Wajib diisi')).toHaveLength(2);

  await type('Pertanyaan', ' Buka Minggu? ');
  await type('Jawaban', 'Ya.\n');
  await press('Buat');
  await screen.findByText('Berhasil dibuat');
  expect(storedRows('faqs').at(-1)).toMatchObject({ question: 'Buka Minggu?', answer: 'Ya.' });

  await type('Cari pertanyaan', ' minggu ');
  await gone('Apakah bisa bayar di tempat?');
  await press('Buka Minggu?');
  await type('Jawaban', 'Sampai siang.');
  await press('Simpan');
  await screen.findByText('Sampai siang.');

  await press('Aksi lainnya: Buka Minggu?');
  await press('Hapus');
  await screen.findByText(/“Buka Minggu\?” akan dihapus/);
  await press('Hapus');
  await screen.findByText('Tidak ada pertanyaan yang cocok dengan pencarian ini.');
});

test('a category opens its articles, and an article can be read and copied', async () => {
  await renderScreen(<BlogCategoriesScreen />, { path: '/blog-categories', routes: { blogs: BlogsScreen } });
  await press('Aksi lainnya: Resep & tips');
  await press('Lihat artikel');
  await screen.findByText('Es teh yang tidak sepat');
  expect(screen.getByDisplayValue('Resep & tips')).toBeOnTheScreen();
  expect(screen.queryByText('Jam buka selama libur')).not.toBeOnTheScreen();

  await press('Aksi lainnya: Es teh yang tidak sepat');
  await press('Duplikat');
  await screen.findByDisplayValue(localDate());
  await press('Pratinjau');
  await screen.findByText('tiga menit');
  await type('Tanggal terbit', '2026-1');
  await press('Buat');
  await screen.findByText('Gunakan format YYYY-MM-DD.');

  await type('Tanggal terbit', '');
  await press('Clear');
  await press('Buat');
  await screen.findByText('Resep & tips · Tanpa tanggal');
  const [{ article, blog_category_id, image_url }, copy] = storedRows('blogs').filter(({ title }) => title.startsWith('Es teh'));
  expect(image_url).toBeTruthy();
  expect(copy).toMatchObject({
    title: 'Es teh yang tidak sepat (salinan)',
    article,
    blog_category_id,
    date: '',
    image_url: null,
  });
});

test('a new banner is last in the order, and needs a target of its own kind', async () => {
  await renderScreen(<BannerScreen />, { path: '/banner' });
  await screen.findByText('Urutan 1 · Splash');
  await press('Tambah banner');
  await press('Blog');
  await press('Pilih artikel');
  await press('Jam buka selama libur');
  await press('Kategori');
  await press('Buat');
  await screen.findByText('Wajib diisi');

  await press('Blog');
  await press('Pilih artikel');
  await press('Es teh yang tidak sepat');
  await press('Tampilkan sebagai splash');
  await press('Buat');
  await screen.findByText('Urutan 4 · Splash');
  expect(storedRows('banner').at(-1)).toMatchObject({
    title: '',
    type: 'BLOG',
    type_id: storedRows('blogs')[1].id,
    is_splash: 1,
    image_url: null,
  });
});

test('the list of carts grows by pages, can be searched, and shows the products of a cart', async () => {
  await renderScreen(<CartsScreen />, { path: '/carts' });
  await press(/4 lagi/);
  await screen.findByText(/^#24 · /);
  await type('Cari pelanggan atau produk', 'guest');
  await gone(/^#24 · /);
  expect(screen.getAllByText('Keranjang tamu')).toHaveLength(5);

  await type('Cari pelanggan atau produk', '#12');
  await gone(/^#2 · /);
  expect(screen.getByText('Keranjang ditinggalkan')).toBeOnTheScreen();
  await press('Keranjang tamu');
  await screen.findByText('Isi keranjang');
  expect(screen.getAllByText(/^\d×$/)).toHaveLength(3);
});

test('a domain can be added, goes live and can be removed, and failures are shown', async () => {
  let restore = intercept(/custom-domains$/, refuseWith('Sedang gangguan'));
  await renderScreen(<CustomDomainScreen />, { path: '/custom-domain' });
  await screen.findByText('Sedang gangguan');
  expect(screen.queryByText('Add domain')).not.toBeOnTheScreen();
  restore();
  await press(/Coba lagi|Retry/);

  await type('Domain', 'toko saya');
  await press('Add');
  await screen.findByText('Nama domain tidak valid');
  await type('Domain', ' melati.example ');
  await press('Add');
  await screen.findByText('203.0.113.10');
  await press('Verify');
  await screen.findByText(/^Ownership verified. Now point/);
  await press('Check SSL status');
  await screen.findByText(/^Your domain is live/);

  restore = intercept(/primary$/, refuseWith('Belum bisa'));
  await press('Set primary');
  await screen.findByText('Belum bisa');
  restore();
  await press('Set primary');
  await screen.findByText('Live & secured · primary');
  await press('Remove');
  await press('Hapus');
  await screen.findByText('Add domain');
});

test('the first page of links keeps its text after a refusal, and can be opened after the save', async () => {
  await renderScreen(<ShopLinksScreen />, { path: '/shop-links', as: 'owner@anggrek.test' });
  await type('Title', 'Anggrek');
  expect(screen.getByRole('button', { name: 'Buka Korvanta Link' })).toBeDisabled();
  await press('Tambah link');
  await press('Tambah link');
  await type('Link 2 title', 'Menu');
  await press('Hapus link 1');

  const restore = intercept(/shop-links$/, refuseWith('Link ditolak'));
  await press('Simpan link');
  await screen.findByText('Link ditolak');
  restore();
  await press('Simpan link');
  await screen.findByText('Link toko diperbarui.');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Buka Korvanta Link' })).toBeEnabled());
  expect(testShop().store.rows('shop-links').at(-1)).toMatchObject({
    title: 'Anggrek',
    data_link: [{ title: 'Menu', type: 'SINGLE', link: '' }],
  });
});

test('a catalogue that contains only a file makes its app active', async () => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const file = { uri: 'file:///menu.pdf', name: 'menu.pdf', mimeType: 'application/pdf' };
  jest.mocked(pickDocument).mockImplementation(() => new Promise((picked) => setTimeout(picked, 0, file)));
  await renderScreen(<AppsScreen />, { path: '/apps', routes: { 'shop-catalogs': ShopCatalogsScreen } });
  await press('Buka Korvanta Store');
  expect(opened).toHaveBeenLastCalledWith('https://melati.korvanta.shop/');
  expect(screen.queryByLabelText('Buka Korvanta Catalog')).not.toBeOnTheScreen();

  await press('Kelola Korvanta Catalog');
  await press('Upload File');
  await screen.findByText(/\.pdf$/);
  await press('Simpan Katalog');
  await screen.findByText('Katalog toko diperbarui.');
  expect(storedRows('shop-catalogs')).toMatchObject([{ title: '', file: expect.stringMatching(/^catalogs\//) }]);

  await press('Back');
  await press('Buka Korvanta Catalog');
  expect(opened).toHaveBeenLastCalledWith('https://catalog.korvanta.shop/melati');
});

test('the catalogue opens its newest file, even after two uploads in one visit', async () => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  jest.mocked(pickDocument).mockResolvedValue({ uri: 'file:///baru.pdf', name: 'baru.pdf', mimeType: 'application/pdf' });
  await renderScreen(<ShopCatalogsScreen />, { path: '/shop-catalogs' });
  for (const _ of ['first', 'second']) {
    const { file_url } = storedRows('shop-catalogs')[0];
    await press('Replace File');
    await gone('Uploading...');
    await press('Simpan Katalog');
    await waitFor(() => expect(storedRows('shop-catalogs')[0].file_url).not.toBe(file_url));
    await gone('Menyimpan…');
    await press('Open file');
    expect(opened).toHaveBeenLastCalledWith(storedRows('shop-catalogs')[0].file_url);
  }
});

test('a courier that the shop has never used gets a fee and can be switched on', async () => {
  await renderScreen(<ShippingOptionsScreen />, { path: '/shipping-options' });
  await press('Ekspedisi');
  await type('Ongkir tetap (Rp)', '');
  await press('Simpan');
  await screen.findByText('Wajib diisi');
  await type('Ongkir tetap (Rp)', '-45.000');
  await press('Simpan');
  await screen.findByText('Ongkir Rp45.000');

  await type('Cari kurir', '450');
  await gone('JNE');
  const toggle = screen.getByLabelText('Aktifkan Ekspedisi');
  fireEvent(toggle, 'valueChange', true);
  fireEvent(toggle, 'valueChange', true);
  await screen.findByText('Ekspedisi diaktifkan');
  await waitFor(() => expect(screen.getByText('6/6')).toBeOnTheScreen());
  expect(storedRows('deliveries').filter((row) => row.mst_delivery_id === 8)).toMatchObject([{ status: 1, fee: 45_000 }]);
});

test('"switch off" does not switch on a courier that another device has already switched off', async () => {
  await renderScreen(<ShippingOptionsScreen />, { path: '/shipping-options' });
  await screen.findByLabelText('Nonaktifkan JNE');
  const jne = Object.assign(storedRows('deliveries').find(({ delivery_name }) => delivery_name === 'JNE')!, { status: 0 });
  await press('Nonaktifkan JNE');
  await screen.findByText('JNE dinonaktifkan');
  expect(jne.status).toBe(0);
});

test('a new title keeps the links that another device has added', async () => {
  await renderScreen(<ShopLinksScreen />, { path: '/shop-links' });
  await type('Title', 'Baru');
  const data_link = [{ title: 'Menu', type: 'SINGLE', link: 'https://a.test' }];
  storedRows('shop-links')[0].data_link = data_link;
  await press('Simpan link');
  await screen.findByText('Link toko diperbarui.');
  expect(storedRows('shop-links')).toMatchObject([{ title: 'Baru', data_link }]);
});

test.each([
  ['faqs', FaqsScreen, 'question', 'Pertanyaan', { answer: 'Dari HP lain' }],
  ['blogs', BlogsScreen, 'title', 'Judul', { article: 'Dari HP lain' }],
  ['banner', BannerScreen, 'title', 'Judul', { type: 'BLOG', type_id: 2, order: 9 }],
])('an edit of %s keeps what another device has saved', async (table, Screen, name, label, otherEdits) => {
  const [row] = storedRows(table);
  await renderScreen(<Screen />, { path: `/${table}` });
  await press(`Aksi lainnya: ${row[name]}`);
  await press('Ubah');
  Object.assign(row, otherEdits);
  await type(label, `Baru di ${table}`);
  await press('Simpan');
  await screen.findByText('Tersimpan');
  expect(row).toMatchObject({ ...otherEdits, [name]: `Baru di ${table}` });
});

test('a question that another device has deleted is not saved, and the form says why', async () => {
  const [row] = storedRows('faqs');
  await renderScreen(<FaqsScreen />, { path: '/faqs' });
  await press(row.question);
  row.deleted_at = row.created_at;
  await press('Simpan');
  await screen.findByText('Data ini sudah dihapus.');
});

test.each([
  [BannerScreen, 'Tambah banner', 'Pilih produk'],
  [BlogsScreen, 'Tambah artikel', 'Tanpa kategori'],
])('while the choices of the form of %p load, the form does not say that there are none', async (Screen, add, field) => {
  const respond = holdResponses(/\/(banner|blogs)\?/);
  await renderScreen(<Screen />);
  await press(add);
  await press(field);
  await screen.findAllByLabelText('Tutup');
  expect(screen.queryByText('Belum ada pilihan')).toBeNull();
  respond();
});

test('a new banner is last in the order, even if its form opens before the list has loaded', async () => {
  const respond = holdResponses(/\/banner\?/);
  await renderScreen(<BannerScreen />, { path: '/banner' });
  await press('Tambah banner');
  respond();
  const lastOrder = Math.max(...storedRows('banner').map(({ order }) => order));
  await waitFor(() => expect(screen.getByLabelText('Urutan').props.value).toBe(String(lastOrder + 1)));
});

test.each([
  [BannerScreen, 'Tambah banner', 'Pilih produk', 'Beras Pandan Wangi 5 kg'],
  [BlogsScreen, 'Tambah artikel', 'Tanpa kategori', 'Resep & tips'],
])('if the choices of the form of %p fail to load, the form can load them again', async (Screen, add, field, choice) => {
  const restore = intercept(/GET .*\/(products|blog-categories)\?/, respondWith(200, { status: false }));
  await renderScreen(<Screen />);
  await screen.findByText('Coba lagi');
  await press(add);
  await waitFor(() => expect(screen.getAllByText('Coba lagi')).toHaveLength(2));
  restore();
  await press('Coba lagi');
  await press(field);
  await press(choice);
});
