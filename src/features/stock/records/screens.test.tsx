import { screen } from '@testing-library/react-native';
import { holdResponses, intercept, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { StockInScreen } from './StockInScreen';
import { StockSalesScreen } from './StockSalesScreen';
import { StocksScreen } from './StocksScreen';

const { store } = testShop();

test('a stock-in is checked and saved with its total cost, and can be deleted', async () => {
  const supplier = store.rows('suppliers').find((row) => row.shop_id === 1)!;
  await renderScreen(<StockInScreen />, { path: '/stock-in' });
  await screen.findByText(/yang tampil/);
  await press('Catat stok masuk');
  await type('Jumlah', '');
  await press('Buat');
  await screen.findByText('Minimal 1');
  expect(screen.getAllByText('Wajib diisi')).toHaveLength(2);

  await press('Pilih produk');
  await press('Air Mineral');
  await press('Tanpa varian');
  await press('600 ml');
  await press('Air Mineral');
  await press('Baterai AA Isi 4');
  await press('Pilih pemasok');
  await press(supplier.supplier_name);
  await type('Harga satuan', '2500');
  await type('Jumlah', '3');
  await screen.findByDisplayValue('7.500');
  await type('Total biaya', '8000');
  await press('Buat');
  await screen.findByText('Stok masuk dicatat');
  const record = store.rows('stock-in').at(-1);
  expect(record).toMatchObject({ product_variant_id: null, supplier_id: supplier.id, qty: 3, price: 2500, total_price: 8000 });

  await type('Cari stok masuk', supplier.supplier_name);
  await screen.findByText(/^3 unit/);
  await press('Aksi lainnya: Baterai AA Isi 4');
  await press('Hapus');
  await screen.findByText(/akan dihapus/);
  await press('Hapus');
  await screen.findByText('Tidak ada stok masuk yang cocok dengan pencarian ini.');
});

test.each([
  ['Catat stok masuk', StockInScreen],
  ['Tambah unit stok', StocksScreen],
])('while the products load, the form "%s" does not say that there are none', async (addLabel, Page) => {
  const respond = holdResponses(/GET .*products/);
  await renderScreen(<Page />);
  await press(addLabel);
  await press('Pilih produk');
  expect(screen.queryByText('Belum ada pilihan')).toBeNull();
  respond();
  await press('Beras Pandan Wangi 5 kg');
});

test.each([
  ['Catat stok masuk', StockInScreen],
  ['Tambah unit stok', StocksScreen],
])('if the products fail to load, the form "%s" can load them again', async (addLabel, Page) => {
  const restore = intercept(/GET .*products/, noConnection);
  await renderScreen(<Page />);
  await screen.findByText('Coba lagi', {}, { timeout: 5000 });
  await press(addLabel);
  await screen.findAllByText('Pilihannya gagal dimuat.');
  restore();
  await press('Coba lagi');
  await press('Pilih produk');
  await press('Beras Pandan Wangi 5 kg');
});

test('a search that fails does not make the form say that the products are missing', async () => {
  await renderScreen(<StocksScreen />, { path: '/stocks' });
  await screen.findByText(/^\d+$/);
  intercept(/stocks\?/, noConnection);
  await type('Cari stok', 'beras');
  await screen.findByText('Coba lagi', {}, { timeout: 5000 });
  await press('Tambah unit stok');
  await screen.findByText('Pilih produk');
  expect(screen.queryByText('Pilihannya gagal dimuat.')).toBeNull();
});

test('a unit can be marked as sold only on an existing date', async () => {
  await renderScreen(<StocksScreen />, { path: '/stocks' });
  await press('Tersedia');
  await gone(/NOTA/);
  await press('Gas 3 kg Isi Ulang');
  await press(/^Status/);
  await press('Terjual');
  await type('Tanggal terjual', '2026-02-30');
  await press('Simpan');
  await screen.findByText('Pakai format YYYY-MM-DD, mis. 2026-01-31');
  await type('Tanggal terjual', '2026-02-28');
  await press('Simpan');
  await screen.findByText('Unit stok diperbarui');
  expect(screen.getAllByText('Belum terjual')).toHaveLength(2);
  expect(store.rows('stocks').filter((unit) => unit.sold_date === '2026-02-28')).toMatchObject([
    { status: 'SOLD', sales_no: '' },
  ]);
});

test('if another device has just reserved a unit, the sale must be confirmed', async () => {
  const unit = store.rows('stocks').find((row) => row.status === 'AVAILABLE')!;
  await renderScreen(<StocksScreen />, { path: '/stocks' });
  await press('Tersedia');
  await gone(/NOTA/);
  await press('Gas 3 kg Isi Ulang');
  unit.status = 'RESERVED';
  await type('No. penjualan', 'NOTA-200');
  await press('Simpan');
  await screen.findAllByText('Baru diubah di perangkat lain.');
  expect([unit.status, unit.sales_no]).toEqual(['RESERVED', undefined]);
});

test('the search finds a sale by its number', async () => {
  await renderScreen(<StockSalesScreen />, { path: '/stock-sales' });
  await screen.findByText(/NOTA-101/);
  await type(/^Cari produk/, 'nota-103');
  await gone(/NOTA-101/);
  await screen.findByText('Retur');
});
