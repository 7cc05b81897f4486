import { screen } from '@testing-library/react-native';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { BundleEditorScreen } from './BundleEditorScreen';
import { BundlesScreen } from './BundlesScreen';
import { SaleBundleLines } from './SaleBundleLines';

const product = (name: string) => testShop().store.where('products', 'product_name', name)[0];
const openList = (as?: string) =>
  renderScreen(<BundlesScreen />, { as, path: '/bundles', routes: { 'bundle-editor': BundleEditorScreen } });
const SEARCH = 'Cari produk untuk ditambahkan';

test('a bundle can be created, updated to the new price of a component, and deleted', async () => {
  await openList();
  await press('Paket baru');
  await press('Buat');
  await screen.findByText('Tambahkan sedikitnya satu produk');

  await type('Nama paket', ' Paket Santai ');
  await type(SEARCH, 'paket sembako');
  await screen.findByText('Tidak ditemukan');
  await type(SEARCH, 'teh celup');
  const respond = holdResponses(/variants/);
  await press('Teh Celup Isi 25');
  // The bundle cannot be saved before the component is in the form.
  expect(screen.getByRole('button', { name: 'Buat' })).toBeDisabled();
  respond();
  await type('Jumlah', '2');
  await type(SEARCH, 'kaus');
  await press('Kaus Polos');
  await press('Batal');
  await press('Kaus Polos');
  await press('Hitam / M');
  await screen.findByText('Kaus Polos (Hitam / M)');
  expect(screen.getByPlaceholderText(SEARCH)).toHaveDisplayValue('');
  await press('Total dikurangi diskon');
  await type('Besar diskon', '10');
  await screen.findByText(/Harga paket: Rp\s55\.800/);
  await screen.findByText('dibatasi Kaus Polos');
  await press('Buat');

  await screen.findByText('2 × Teh Celup Isi 25, 1 × Kaus Polos (Hitam / M)');
  await gone(SEARCH);
  expect(product('Paket Santai')).toMatchObject({ price: 55_800, stock: 9, is_bundle: 1 });

  product('Teh Celup Isi 25').price = 10_000;
  await type('Cari nama atau SKU paket', 'santai');
  await gone('Paket Sembako Hemat');
  await press('Perbarui harga (1)');
  await screen.findByText(/^Rp\s58\.500/);

  await press('Paket Santai');
  await press('Hapus paket');
  await screen.findByText(/“Paket Santai” tidak akan dijual lagi/);
  await press('Hapus paket');
  await screen.findByText(/^1 paket · 0 virtual/);
});

test('the assembly form names missing components and reports a lost response, and the editor keeps unsaved text', async () => {
  await openList();
  await press('Paket Sembako Hemat');
  await type('Nama paket', 'Belum disimpan');
  await type('Jumlah', '');
  await press('Rakit');
  await screen.findByText('Isi jumlah dari 1 sampai 10.000');
  await type('Jumlah', '28');
  await press('Rakit');
  await screen.findByText(/Tepung Terigu 1 kg \(28\/27\)/);

  const restore = intercept(/assemble/, loseResponse);
  await type('Jumlah', '2');
  await press('Rakit');
  await screen.findByText(/mungkin sudah tersimpan/);
  await screen.findByText('Stok rakitan sekarang: 14');
  restore();
  await press('Bongkar');
  await screen.findByText('Stok rakitan sekarang: 12');
  expect(screen.getByDisplayValue('Belum disimpan')).toBeOnTheScreen();
});

test('a second tap after a lost response does not assemble the bundles twice', async () => {
  await openList();
  await press('Paket Sembako Hemat');
  await screen.findByText('Stok rakitan sekarang: 12');
  let release = () => {};
  const restore = intercept(/assemble/, (send) => {
    release = holdResponses(/GET .*bundles/);
    return loseResponse(send);
  });
  await type('Jumlah', '2');
  await press('Rakit');
  await screen.findByText(/mungkin sudah tersimpan/);
  restore();
  await press('Rakit');
  release();
  await screen.findByText(/Statusnya sudah berubah.*Stok rakitan sekarang: 14/);
  expect(product('Paket Sembako Hemat').stock).toBe(14);
});

test('a save that is refused with status 200, or has no connection, keeps the form open', async () => {
  await openList();
  await press('Paket Sembako Hemat');
  await type('Nama paket', 'Paket Baru');
  const stop = intercept(/PUT .*bundles/, respondWith(200, { status: false, code: 'OPEN_ORDERS' }));
  await press('Simpan');
  await screen.findAllByText(/masih ada di pesanan yang berjalan/);
  stop();
  let restore = () => {};
  const cut = intercept(/PUT .*bundles/, (send) => {
    cut();
    restore = intercept(/bundles/, noConnection);
    return noConnection(send);
  });
  await press('Simpan');
  await screen.findByText(/mungkin sudah tersimpan/);
  await screen.findByText('Coba lagi');
  restore();
  await press('Simpan');
  await gone(SEARCH);
  expect(product('Paket Baru').price).toBe(59_000);
});

test.each([
  ['kasir@melati.test', 'Khusus pemilik dan admin'],
  ['owner@anggrek.test', 'Paket hanya untuk toko yang mencatat stok barang.'],
])('the bundle page shows %s the message "%s" instead of a list', async (as, message) => {
  await openList(as);
  await screen.findByText(message);
  await gone('Daftar paket');
});

test('an order shows the components of its bundles, and how many of each were returned to stock', async () => {
  const items = [
    { product_id: 7, name: '', qty: 2, qty_restored: 0 },
    { product_id: 8, name: 'Kaus', variant_name: 'M', qty: 3, qty_restored: 1 },
    { product_id: 9, name: 'Topi', qty: null, qty_restored: 0 },
  ];
  intercept(/sale-lines\/5$/, respondWith(200, { status: true, data: [{ sales_detail_id: 1, items }] }));
  await renderScreen(<SaleBundleLines salesId={5} hasBundle />);
  await screen.findByText('2 × #7');
  await screen.findByText('3 × Kaus (M) · 1 kembali ke stok');
  await screen.findByText('Topi');
});
