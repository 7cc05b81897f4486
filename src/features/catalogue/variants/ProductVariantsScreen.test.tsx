import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdResponses, intercept, loseResponse, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { visit } from '../../../../sample-shop/visit';
import { ProductVariantsScreen } from './ProductVariantsScreen';

const { store } = testShop();
const product = (name: string) => store.where('products', 'product_name', name)[0];
const variantsOf = (name: string) =>
  store.where('product-variants', 'product_id', product(name).id).filter((row) => !row.deleted_at);
const openPage = (name: string, as?: string) =>
  renderScreen(<ProductVariantsScreen />, { path: `/product-variants?id=${product(name).id}`, as });

async function addOption(n: number, name: string, values: string[]) {
  await press(/^Tambah opsi/);
  await type(`Opsi ${n}`, name);
  for (const [i, value] of values.entries()) {
    if (i > 0) await press('Tambah pilihan');
    await type('Pilihan', value);
  }
}

test('options become variants that the till sells, and removing a value of an option must be confirmed', async () => {
  const name = 'Gula Pasir 1 kg';
  await openPage(name);
  await screen.findByText('Kombinasi (0)');
  await addOption(1, 'Warna', ['Putih', 'Cokelat']);
  await addOption(2, 'Butir', ['Halus', 'Kasar']);
  await type('Harga', '19000');
  await screen.findByText('4 baru');
  await press('Terapkan');
  await screen.findByText('4 kombinasi diterapkan');
  await screen.findByText('Cokelat / Kasar');

  const callApi = await visit(testShop(), 'kasir@melati.test');
  const [productAtTill] = (await callApi(`pos/products?product_name=${name}&$relations=[product_variants]`)).data;
  expect(productAtTill.product_variants[1]).toMatchObject({
    sku: `${productAtTill.sku}-PUT-KAS`,
    effective_price: 19_000,
    option_values: [
      { option_name: 'Warna', value: 'Putih' },
      { option_name: 'Butir', value: 'Kasar' },
    ],
  });

  variantsOf(name)[1].stock = 3;
  await press('Opsi');
  await press('Hapus pilihan');
  await screen.findByText('Dihapus: Cokelat / Kasar');
  screen.getByText('Dinonaktifkan: Putih / Kasar');
  await press('Terapkan');
  await type('Berat', '5');
  await screen.findByText('Dihapus: Cokelat / Kasar');
  await press('Terapkan');
  expect(variantsOf(name)).toHaveLength(4);
  await press('Ya: hapus 1, nonaktifkan 1');
  await screen.findByText('Nonaktif (1)');
  expect(variantsOf(name).map((row) => row.is_active)).toEqual([1, 0, 1]);
});

test('while the options are applied, the user cannot add a value, which would be lost', async () => {
  await openPage('Korek Gas');
  await addOption(1, 'Warna', ['Merah']);
  await screen.findByText('1 baru');
  const respond = holdResponses(/^PUT .*variant-matrix$/);
  await press('Terapkan');
  await screen.findByText('Menerapkan…');
  await press('Tambah pilihan');
  expect(screen.getAllByLabelText('Pilihan')).toHaveLength(1);
  respond();
  await screen.findByText('1 kombinasi diterapkan');
});

test('an older variant becomes a combination and keeps its stock, even if the response is lost', async () => {
  const [smallBottle] = variantsOf('Air Mineral');
  const { stock } = smallBottle;
  await openPage('Air Mineral');
  await press('Opsi');
  await addOption(1, 'Isi', ['Kecil']);
  await press(/^330 ml/);
  await press('Kecil');
  await screen.findByText('1 dari varian lama');
  screen.getByText(/Varian lama tetap ada/);

  const restore = intercept(/^PUT .*variant-matrix$/, (send) => {
    restore();
    return loseResponse(send);
  });
  await press('Terapkan');
  await screen.findAllByText(/mungkin sudah/i);
  await gone('Terapkan');
  expect(smallBottle).toMatchObject({ product_variant_name: 'Kecil', is_matrix: true, stock });
});

test('a late preview does not replace the preview of the latest options', async () => {
  await openPage('Telur Ayam 1 kg');
  let respond: (() => Promise<void>) | undefined;
  const restore = intercept(/preview/, (send) => new Promise((resolve) => (respond = () => send().then(resolve))));
  await addOption(1, 'Ukuran', ['Kecil']);
  await waitFor(() => expect(respond).toBeDefined());
  restore();
  await type('Pilihan', 'Besar');
  await screen.findByText(/^\+ Besar/);
  await act(respond!);
  screen.getByText(/^\+ Besar/);
});

test('all selected variants are saved, including hidden ones, and a duplicate SKU is named', async () => {
  const [first, second, third] = variantsOf('Kaus Polos');
  const { price } = third;
  await openPage('Kaus Polos');
  await press('Pilih beberapa');
  for (const { product_variant_name } of [first, second]) fireEvent.press(screen.getByText(product_variant_name));
  await type('Cari nama atau SKU', second.sku);
  await gone(first.product_variant_name);
  await press('Ubah (2)');
  await type('Harga baru', '61000');
  await type('Stok baru', '7');
  await press('Terapkan');
  await screen.findByText('2 varian tersimpan');
  expect([first, second, third]).toMatchObject([{ price: 61_000, stock: 7 }, { price: 61_000, stock: 7 }, { price }]);
  expect(product('Kaus Polos').stock).toBe(variantsOf('Kaus Polos').reduce((sum, row) => sum + row.stock, 0));

  // The stock that the user typed for the previous selection must be gone.
  await type('Cari nama atau SKU', '');
  await press('Pilih beberapa');
  await press(third.product_variant_name);
  await press('Ubah (1)');
  expect(await screen.findByLabelText('Stok baru')).toHaveDisplayValue('');
  await press('Batal');
  await press('Selesai');

  await press(second.product_variant_name);
  await press('Simpan');
  await screen.findByText('Belum ada yang diubah.');
  await type('SKU', first.sku);
  await press('Simpan');
  await screen.findByText(`SKU ${first.sku} sudah dipakai.`);
});

test('a save never silently overwrites what another device has changed', async () => {
  const name = 'Kaus Polos';
  const [first, second] = variantsOf(name);
  await openPage(name);
  await screen.findByText(first.product_variant_name);
  Object.assign(first, { price: 70_000, stock: 3, barcode: '899' });
  await press(first.product_variant_name);
  await type('Harga', '65000');
  await type('Stok sekarang', '20');
  await press('Simpan');
  await screen.findByText(/^Belum disimpan: isian bertanda/);
  await screen.findByText(/^Kini di perangkat lain: Rp.70\.000$/);
  screen.getByText('Kini di perangkat lain: 3');
  expect(first).toMatchObject({ price: 70_000, stock: 3 });
  await press('Simpan');
  await screen.findByText('1 varian tersimpan');
  expect(first).toMatchObject({ price: 65_000, stock: 20, barcode: '899' });

  await press('Pilih beberapa');
  await press(second.product_variant_name);
  await press('Ubah (1)');
  await type('Stok baru', '9');
  second.stock = 1;
  await press('Terapkan');
  await screen.findByText(/stok varian ini baru berubah/);
  await screen.findByText(/Stok 1$/);
  const finishReads = holdResponses(/^GET .*variant-matrix/);
  await press('Terapkan');
  await press('Batal');
  await press('Ubah (1)');
  finishReads();
  await screen.findByText('Dibatalkan sebelum terkirim.');
  expect(second.stock).toBe(1);

  // A late response must not close an editor that the user has opened since.
  await type('Stok baru', '2');
  const respond = holdResponses(/^PUT .*bulk$/);
  await press('Terapkan');
  await waitFor(() => expect(second.stock).toBe(2));
  await press('Batal');
  await press(first.product_variant_name);
  await press('Ubah (2)');
  await type('Harga baru', '66000');
  respond();
  await screen.findByText('1 varian tersimpan');
  await waitFor(() => expect(screen.getByText('Terapkan')).toBeEnabled());
  expect(screen.getByLabelText('Harga baru')).toHaveDisplayValue('66.000');
  await press('Batal');

  await press('Opsi');
  await press('Tambah pilihan');
  await type('Pilihan', 'XXL');
  await screen.findByText('3 baru');
  const callApi = await visit(testShop(), 'owner@melati.test');
  const path = `products/${product(name).id}/variant-matrix`;
  const { options } = (await callApi(path)).data;
  options[0].values.push({ value: 'Biru' });
  await callApi(path, 'PUT', { options, sku_pattern: '{sku}-{codes}', defaults: { stock: 7 } });
  await press('Terapkan');
  await screen.findByText(/^Belum diterapkan: opsi ini baru diubah/);
  await screen.findByText(/^\+ Biru \/ XXL/);
  await press('Terapkan');
  await screen.findByText(/kombinasi diterapkan$/);
  const added = variantsOf(name).filter(({ product_variant_name }) => /^Biru/.test(product_variant_name));
  expect(added.map(({ is_active, stock }) => `${is_active} ${stock}`)).toEqual(['1 7', '1 7', '1 7', '1 0']);
});

test('a cashier can look at variants but not change them', async () => {
  await openPage('Kaus Polos', 'kasir@melati.test');
  await press(variantsOf('Kaus Polos')[0].product_variant_name);
  for (const text of ['Opsi', 'Pilih beberapa', 'Simpan']) expect(screen.queryByText(text)).not.toBeOnTheScreen();
});

test.each([
  ['-3', 'Produk belum dipilih'],
  ['999999', 'Data tidak ditemukan'],
])('the page for the id %s says "%s"', async (id, message) => {
  await renderScreen(<ProductVariantsScreen />, { path: `/product-variants?id=${id}` });
  await screen.findByText(message);
});

test('if a gateway times out, the page says that the new stock may be saved', async () => {
  const [first] = variantsOf('Kaus Polos');
  await openPage('Kaus Polos');
  fireEvent.press(await screen.findByText(first.product_variant_name));
  await type(/^Stok/, '41');
  const restore = intercept(/bulk$/, (send) => send().then(() => respondWith(504, {})(send)));
  await press('Simpan');
  await screen.findByText(/mungkin sudah/i);
  restore();
});

test('a price that is typed while new options are applied stays', async () => {
  await openPage('Kaus Polos');
  await press('Opsi');
  await press('Tambah pilihan');
  await type('Pilihan', 'XXXL');
  await screen.findByText(/^\d+ baru$/);
  const respond = holdResponses(/^PUT .*variant-matrix$/);
  await press('Terapkan');
  await screen.findByText('Menerapkan…');
  await press(/^Kombinasi/);
  await press(variantsOf('Kaus Polos')[0].product_variant_name);
  await type('Harga', '64000');
  respond();
  await screen.findByText(/kombinasi diterapkan$/);
  expect(screen.getByLabelText('Harga')).toHaveDisplayValue('64000');
});
