import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { readPickedCsvText } from '@/platform/files/documents';
import { exportCsv } from '@/platform/files/shareFile';
import { Providers } from '@/shell/Providers';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { visit } from '../../../../sample-shop/visit';
import { useExportSelection } from './files/useExportSelection';
import { ProductsScreen } from './ProductsScreen';

jest.mock('@/platform/files/documents', () => ({ readPickedCsvText: jest.fn() }));
jest.mock('@/platform/files/shareFile', () => ({ exportCsv: jest.fn() }));
jest.mock('@/platform/files/pickImages', () => ({ pickImages: async () => [{ uri: 'file:///foto.png' }] }));
const mockUpload = jest.fn();
jest.mock('@/ui/media/upload', () => ({ uploadProductImage: () => mockUpload() }));

const { store } = testShop();
const storedRows = (table: string, column: string, value: unknown) =>
  store.where(table, column, value).filter((row) => !row.deleted_at);
const productsNamed = (name: string) => storedRows('products', 'product_name', name);
const picturesOf = (name: string) =>
  storedRows('product-images', 'product_id', productsNamed(name)[0].id).map((row) => row.image_url);
const refusal = respondWith(200, { status: false, message: 'Penyimpanan penuh' });

const openPage = (as = 'owner@melati.test') => renderScreen(<ProductsScreen />, { path: '/products', as });

async function findProduct(name: string) {
  await type(/^Cari nama/, name);
  await screen.findByText(/^1 produk$/);
  await screen.findByText(name);
}

async function editProduct(name: string) {
  await findProduct(name);
  await press(name);
  await screen.findByText('Ubah produk');
  await gone('Memuat data lengkap produk…');
}

async function fillNewProduct(name: string) {
  await press('Tambah produk');
  await type('Nama produk', name);
  await press(/^Kategori/);
  await press('Minuman');
  await type('Harga jual', '20.000');
}

beforeEach(() => {
  mockUpload.mockResolvedValue({ key: 'products/foto.png' });
});

test('quick double taps create one product, which the till sells until it is deleted', async () => {
  await openPage();
  await press('Tambah produk');
  await press('Buat');
  await screen.findByText('Pilih kategori');
  await press('Batal');

  await fillNewProduct('Es Selendang');
  await press('Beri diskon');
  await type('Potongan', '25');
  const create = screen.getByRole('button', { name: 'Buat' });
  fireEvent.press(create);
  fireEvent.press(create);
  await screen.findByText('Berhasil dibuat');
  await screen.findByText('Es Selendang');
  expect(productsNamed('Es Selendang')).toMatchObject([
    { price: 20_000, discount_value: 5000, description: 'Es Selendang', status: 1 },
  ]);

  const callApi = await visit(testShop(), 'kasir@melati.test');
  const productsAtTill = async () => (await callApi('pos/products?deleted_at:isNull=true&product_name=Es Selendang')).data;
  expect(await productsAtTill()).toMatchObject([{ effective_price: 15_000 }]);

  await press('Aksi lainnya: Es Selendang');
  await press('Hapus');
  await screen.findByText(/“Es Selendang” akan dihapus/);
  await press('Hapus');
  await gone('Es Selendang');
  expect(await productsAtTill()).toEqual([]);
});

test('a product can be saved only after it has loaded completely, and keeps the fields that the form does not show', async () => {
  const [product] = productsNamed('Nasi Bakar Cumi');
  store.change(product, { description: 'Pedas sedang', notes: 'Cumi dari Pak Har', reorder_point: 4 });
  const before = { ...product };
  const addonsOf = () => storedRows('product-addons', 'product_id', product.id).map((link) => link.addon_id);
  const addons = addonsOf();
  await openPage('owner@kenanga.test');
  await findProduct('Nasi Bakar Cumi');

  const restore = intercept(/products\/\d+\?/, noConnection);
  await press('Nasi Bakar Cumi');
  await screen.findByText(/belum bisa disimpan/);
  expect(screen.getByRole('button', { name: 'Simpan' })).toBeDisabled();
  await type('Harga jual', '31000');

  restore();
  await press('Coba lagi');
  await screen.findByDisplayValue('Cumi dari Pak Har');
  await press('Simpan');
  await screen.findByText('Tersimpan');
  expect(product).toMatchObject({ ...before, price: 31_000, updated_at: product.updated_at });
  expect(addonsOf()).toEqual(addons);
});

test('text that is typed while a product loads stays, and does not overwrite a stored note that the user has not seen', async () => {
  const [product] = productsNamed('Telur Ayam 1 kg');
  store.change(product, { notes: 'Dari Pak Har', cost_price: null });
  await openPage();
  await findProduct('Telur Ayam 1 kg');
  const release = holdResponses(/products\/\d+\?/);
  await press('Telur Ayam 1 kg');
  await type(/^Harga modal/, '4500');
  await type(/^Catatan internal/, 'Retak sebagian');
  release();
  await gone('Memuat data lengkap produk…');
  await press('Simpan');
  await screen.findByText(/Dari Pak Har/);
  expect(product.notes).toBe('Dari Pak Har');
  await press('Simpan');
  await screen.findByText('Tersimpan');
  expect(product).toMatchObject({ notes: 'Retak sebagian', cost_price: 4500 });
});

test('if the back end refuses a picture, the fields are saved and the old pictures stay', async () => {
  const name = 'Gula Pasir 1 kg';
  store.add('product-images', { shop_id: 1, product_id: productsNamed(name)[0].id, image_url: 'second.png' });
  const pictures = picturesOf(name);
  await openPage();
  await editProduct(name);
  await type('Harga jual', '18000');
  await act(async () => fireEvent.press(screen.getByText('Ganti gambar')));

  const restore = intercept(/product-images/, refusal);
  await press('Simpan');
  await screen.findByText(/^Produk tersimpan, tetapi .*Penyimpanan penuh/);
  expect([productsNamed(name)[0].price, picturesOf(name)]).toEqual([18_000, pictures]);

  restore();
  await press('Simpan');
  await screen.findByText('Tersimpan');
  expect(picturesOf(name)).toEqual(['products/foto.png']);
});

test('if the back end refuses the add-ons of a new product, the page says that the product exists', async () => {
  await openPage();
  await fillNewProduct('Es Dawet');
  intercept(/product-addons/, refusal);
  await press('Buat');
  await screen.findByText(/Produk tersimpan, tetapi .*Penyimpanan penuh/);
  await screen.findByText('Es Dawet');
  expect(productsNamed('Es Dawet')).toHaveLength(1);
});

test('a picture that is still uploading when the user closes the form is not added to another product', async () => {
  let finishUpload = (_file: object) => {};
  mockUpload.mockReturnValue(new Promise((resolve) => (finishUpload = resolve)));
  const pictures = picturesOf('Telur Ayam 1 kg');
  await openPage();
  await findProduct('Telur Ayam 1 kg');
  await press('Tambah produk');
  const upload = await screen.findByText('Unggah gambar');
  await act(async () => void fireEvent.press(upload));
  await screen.findByText('Mengunggah…');
  await press('Batal');

  await editProduct('Telur Ayam 1 kg');
  await act(async () => finishUpload({ key: 'products/other.png' }));
  await press('Simpan');
  await screen.findByText('Tersimpan');
  expect(picturesOf('Telur Ayam 1 kg')).toEqual(pictures);
});

test('a rental shop sees its stock, and a new price in the quick form does not undo a stock change from a rental', async () => {
  const [product] = productsNamed('Kamera Aksi 4K');
  await openPage('owner@teratai.test');
  await findProduct('Kamera Aksi 4K');
  await screen.findByText(`Stok ${product.stock}`);
  await press('Aksi lainnya: Kamera Aksi 4K');
  await press('Ubah harga dan stok');
  product.stock = 41;
  await type('Harga jual', '');
  await press('Simpan');
  await screen.findByText('Wajib diisi');
  await type('Harga jual', '475000');
  await press('Simpan');
  await screen.findByText('Tersimpan');
  expect(product).toMatchObject({ price: 475_000, stock: 41 });
});

test('if the response to the quick form is lost, the user can save the new stock again', async () => {
  const [product] = productsNamed('Kamera Aksi 4K');
  await openPage('owner@teratai.test');
  await findProduct('Kamera Aksi 4K');
  await press('Aksi lainnya: Kamera Aksi 4K');
  await press('Ubah harga dan stok');
  await type('Harga jual', '476000');
  await type(/^Stok/, '55');
  const restore = intercept(/^PUT .*products/, loseResponse);
  await press('Simpan');
  await screen.findByText(/mungkin sudah tersimpan/);
  restore();
  await press('Simpan');
  await screen.findByText('Tersimpan');
  expect(product).toMatchObject({ price: 476_000, stock: 55 });
});

test('a salon sees no stock field, and its new service is not shown as sold out', async () => {
  await openPage('owner@anggrek.test');
  await press('Tambah produk');
  await type('Nama produk', 'Hair Spa');
  await press(/^Kategori/);
  await press('Rambut');
  await press('Buat');
  await screen.findByText('Isi harga jual. Kalau gratis, ketik 0');
  await type('Harga jual', '125000');
  expect(screen.queryByLabelText(/^Stok|^Batas stok/)).not.toBeOnTheScreen();
  await press('Buat');
  await screen.findByText('Berhasil dibuat');
  await findProduct('Hair Spa');
  expect(screen.queryByText(/stok/i)).not.toBeOnTheScreen();
});

test('the quick form warns that a new price does not change the prices of the variants', async () => {
  await openPage();
  await findProduct('Kaus Polos');
  await press('Aksi lainnya: Kaus Polos');
  await press('Ubah harga');
  await screen.findByText(/^Tiap varian punya harga sendiri/);
});

test('saving the editor keeps changes from another device and sales made while the editor was open', async () => {
  const [product] = productsNamed('Member Bulanan');
  await openPage('owner@anggrek.test');
  await editProduct('Member Bulanan');
  await press('Batal');
  await gone('Ubah produk');
  product.price = 480_000;
  await editProduct('Member Bulanan');
  product.stock = 39;
  await type('Berat', '1.500');
  await press('Simpan');
  await screen.findByText('Tersimpan');
  expect(product).toMatchObject({ price: 480_000, stock: 39, weight: 1500 });
});

test('the button "adjust stock" is disabled until a new picture is uploaded, and first saves this picture and the typed price', async () => {
  let finishUpload = (_file: object) => {};
  mockUpload.mockReturnValue(new Promise((resolve) => (finishUpload = resolve)));
  await openPage();
  await editProduct('Cokelat Batang 58 g');
  await type('Harga jual', '13.500');
  await press('Ganti gambar');
  await screen.findByText('Mengunggah…');
  fireEvent.press(screen.getByText('Sesuaikan stok'));
  await act(async () => finishUpload({ key: 'products/new.png' }));
  await press('Sesuaikan stok');
  await gone('Ubah produk');
  expect(productsNamed('Cokelat Batang 58 g')).toMatchObject([{ price: 13_500 }]);
  expect(picturesOf('Cokelat Batang 58 g')).toEqual(['products/new.png']);
});

test('the button "adjust stock" is disabled until the complete product has loaded', async () => {
  const respond = holdResponses(/products\/\d+\?/);
  await openPage();
  await findProduct('Cokelat Batang 58 g');
  await press('Cokelat Batang 58 g');
  const button = await screen.findByRole('button', { name: 'Sesuaikan stok' });
  expect(button).toBeDisabled();
  respond();
  await waitFor(() => expect(button).toBeEnabled());
});

test('a product that is saved slowly opens no other page after its form was closed', async () => {
  const app = await openPage();
  await editProduct('Cokelat Batang 58 g');
  await type('Harga jual', '13.700');
  const respond = holdResponses(/product-addons/);
  await press('Sesuaikan stok');
  await screen.findByText('Menyimpan…');
  await press('Batal');
  respond();
  await screen.findByText('Tersimpan');
  await act(async () => {});
  expect(app.getPathname()).toBe('/products');
});

test('a service can become a pass plan with a shared calendar, and each error is shown at its field', async () => {
  const product = store.where('products', 'shop_id', 3)[0];
  store.change(product, { product_name: 'Paket Coba' });
  await openPage('owner@anggrek.test');
  await editProduct('Paket Coba');
  await press('Kalender bersama');
  await press(/^Kalender yang dipakai/);
  await press('Ruang perawatan');
  await press('Kredit');
  expect(screen.queryByLabelText('Masa tenggang (hari)')).not.toBeOnTheScreen();
  await type('Jumlah kredit', '0');
  await press('Simpan');
  await screen.findByText('Isi antara 1 dan 100000');
  await screen.findByText('Lengkapi isian yang ditandai.');

  await type('Jumlah kredit', '8');
  await gone('Isi antara 1 dan 100000');
  await gone('Lengkapi isian yang ditandai.');
  await type('Cari produk biaya', 'Member Bulanan');
  await press(/^Member Bulanan/);
  await press('Simpan');
  await screen.findByText('Biaya harus berupa produk biasa, bukan paket');

  await press('Batalkan pilihan');
  await press('Simpan');
  await screen.findByText('Tersimpan');
  const [shared] = store.where('booking-calendars', 'name', 'Ruang perawatan');
  expect(product).toMatchObject({ pass_kind: 'CREDITS', pass_credits: 8, calendar_id: shared.id });
});

test('an upload with an invalid row sends nothing, and the result lists refused rows and unused columns', async () => {
  await openPage();
  await press('Kelola produk');
  await press('Unggah produk dari CSV');
  await type('Atau tempel isinya', 'name,category,price\nJamu Kunyit,Minuman,8000\nJamu Pahit,Minuman,0');
  await press('Unggah');
  await screen.findByText('Row 2: price must be greater than 0');
  expect(productsNamed('Jamu Kunyit')).toEqual([]);

  jest
    .mocked(readPickedCsvText)
    .mockResolvedValue('name,category,price,sku,stock\r\nJamu Kunyit,minuman,8000,,12\r\nJamu Pahit,Minuman,7000,P-1,');
  await act(async () => fireEvent.press(screen.getByText('Pilih file CSV')));
  await gone(/^Row 2/);
  await press('Unggah');
  await screen.findByText('Baris 2 · Jamu Pahit · SKU P-1 sudah dipakai');
  await screen.findByText('Kolom yang tidak diunggah: stock.');
  await screen.findByText('Jamu Kunyit');
  expect([productsNamed('Jamu Kunyit').length, productsNamed('Jamu Pahit').length]).toEqual([1, 0]);
});

test('all chosen products are exported to a marketplace, also those that a later search hides', async () => {
  await openPage();
  await press('Kelola produk');
  await press('Pilih produk untuk diekspor');
  await findProduct('Kaus Polos');
  await press('Kaus Polos');
  await type(/^Cari nama/, 'tidak ada');
  await screen.findByText('Tidak ditemukan');
  await press('Ekspor (1)');
  await press('Tokopedia & TikTok Shop');
  await screen.findByText('Nama terlalu pendek (1)');
  await press('Unduh CSV');
  await waitFor(() => expect(exportCsv).toHaveBeenCalled());
  const [name, text] = jest.mocked(exportCsv).mock.calls[0];
  expect(name).toMatch(/^tokopedia-tiktok-products-\d{4}-\d\d-\d\d\.csv$/);
  expect(text.match(/^Kaus Polos,/gm)).toHaveLength(
    storedRows('product-variants', 'product_id', productsNamed('Kaus Polos')[0].id).length,
  );
});

test('if the check of an export fails, the old figures disappear, but the file can still be downloaded', async () => {
  await openPage();
  await press('Kelola produk');
  await press('Ekspor ke marketplace');
  await screen.findByText(/ produk, \d+ baris$/);
  const restore = intercept(/products\/preview/, respondWith(422, { message: 'Gagal diperiksa' }));
  await press('Tokopedia & TikTok Shop');
  await screen.findByText('Gagal diperiksa');
  expect(screen.queryByText(/ produk, \d+ baris$/)).toBeNull();
  expect(screen.getByRole('button', { name: 'Unduh CSV' })).toBeEnabled();
  restore();
});

test('if the maximum number of products is selected for an export, the user can remove products but not add any', () => {
  const { result } = renderHook(() => useExportSelection(2), { wrapper: Providers });
  for (const id of [1, 2, 3, 1]) act(() => result.current.toggle({ id }));
  expect([...result.current.ids]).toEqual([2]);
});

test('if the list of a new filter fails to load, the rows of the previous filter disappear', async () => {
  await openPage();
  await findProduct('Air Mineral');
  const restore = intercept(/status%3Aeq=0/, respondWith(422, { message: 'Saringan gagal' }));
  await press('Nonaktif');
  await screen.findByText('Saringan gagal');
  expect(screen.queryByText('Air Mineral')).not.toBeOnTheScreen();
  restore();
});

test('if the categories fail to load, the filters offer a retry', async () => {
  const restore = intercept(/product-categories/, noConnection);
  await openPage();
  await screen.findByText('Kategori gagal dimuat.');
  restore();
  await press('Coba lagi');
  await screen.findByText('Semua kategori');
});

test('the quick form and the full editor refuse a price below the discounted price', async () => {
  const goods = store.add('products', {
    ...productsNamed('Air Mineral')[0],
    ...{ id: 0, product_name: 'Sirop Pandan', sku: 'SP-1', barcode: null },
    ...{ price: 20_000, discount_price: 15_000, is_discount: 1 },
  });
  await openPage();
  await findProduct('Sirop Pandan');
  await press('Aksi lainnya: Sirop Pandan');
  await press(/^Ubah harga/);
  await type('Harga jual', '10.000');
  await press('Simpan');
  await screen.findByText(/Lebih rendah dari harga diskonnya/);
  await press('Batal');

  await editProduct('Sirop Pandan');
  await type('Harga jual', '10.000');
  await press('Simpan');
  await screen.findByText('Tidak boleh di atas harga jual');
  expect(goods.price).toBe(20_000);
});
