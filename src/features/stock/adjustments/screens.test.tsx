import { screen, waitFor } from '@testing-library/react-native';
import { exportCsv } from '@/platform/files/shareFile';
import { setClock } from '@/testing/clock';
import { holdResponses, intercept, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { StockAlertsScreen } from '../StockAlertsScreen';
import { LossReportScreen } from './LossReportScreen';
import { StockAdjustmentsScreen } from './StockAdjustmentsScreen';

jest.mock('@/platform/files/shareFile', () => ({ exportCsv: jest.fn(async () => {}) }));

const { store } = testShop();
const product = (name: string) => store.rows('products').find((row) => row.product_name === name)!;
const openPage = (query = '', as?: string) =>
  renderScreen(<StockAdjustmentsScreen />, { path: `/stock-adjustments${query}`, as });

async function pickItem(name: string) {
  await type('Nama, SKU, atau barcode', name);
  await press(new RegExp(`^${product(name).sku}( · |$)`));
}

async function chooseReason(reason: RegExp) {
  await press('Pilih alasan');
  await press(reason);
}

async function exportFile() {
  jest.mocked(exportCsv).mockClear();
  await press('Ekspor CSV');
  await waitFor(() => expect(exportCsv).toHaveBeenCalled());
  return jest.mocked(exportCsv).mock.lastCall!;
}

test('"show more" can be repeated after a failure, and a save re-reads only the first page', async () => {
  await openPage();
  await press('30 hari');
  await screen.findByText(/^Tampilkan lebih banyak · \d+/);
  const restore = intercept(/page=2/, noConnection);
  await press(/^Tampilkan lebih banyak/);
  await screen.findByText('Coba lagi');
  restore();
  await press(/^Tampilkan lebih banyak/);
  await gone(/^Tampilkan lebih banyak/);
  expect(screen.getAllByText(/^\d+ → \d+$/).length).toBeGreaterThan(20);

  const request = jest.fn();
  const stopCounting = intercept(/GET .*stock-adjustments\?.*page=/, (send) => {
    request();
    return send();
  });
  await press('Sesuaikan stok');
  await pickItem('Baterai AA Isi 4');
  await chooseReason(/^Rusak \(/);
  await type('Jumlah', '1');
  await press('Simpan');
  await screen.findByText(/^Stok Baterai AA Isi 4: /);
  expect(request).toHaveBeenCalledTimes(1);
  stopCounting();

  await press('Stok masuk');
  await gone(/^Rusak · /);
  await screen.findAllByText(/^Ditemukan · /);
});

test('while the reasons load, the adjustments do not show their codes', async () => {
  const respond = holdResponses(/adjustments\/reasons/);
  await openPage();
  await press('30 hari');
  await screen.findAllByText(/^\d+ → \d+$/);
  expect(screen.queryByText(/^[A-Z_]+ · /)).toBeNull();
  respond();
  await screen.findAllByText(/^Rusak · /);
});

test('if the reasons fail to load, the filters offer a retry', async () => {
  const restore = intercept(/adjustments\/reasons/, noConnection);
  await openPage();
  await screen.findByText('Alasan gagal dimuat.');
  restore();
  await press('Coba lagi');
  await screen.findByText('Semua alasan');
});

test('an adjustment changes the stock of one branch only, and its note cannot run as a formula in the file', async () => {
  await openPage();
  await press('Sesuaikan stok');
  await pickItem('Beras Pandan Wangi 5 kg');
  await chooseReason(/^Koreksi \(/);
  await type('Jumlah', '0');
  await press('Cabang bawaan');
  await press('Cabang Bandung');
  await type('Catatan', ' =1+1 ');
  await press('Simpan');
  await screen.findByText('Stok Beras Pandan Wangi 5 kg: 3 → 0');
  expect(product('Beras Pandan Wangi 5 kg')).toMatchObject({
    stock: 74,
    branch_stocks: [{ stock: 14 }, { stock: 0 }, { stock: 60 }],
  });

  await press('Alat lainnya');
  const [name, text] = await exportFile();
  expect(name).toMatch(/^stock-adjustments-\d{4}-\d\d-01-[\d-]{10}\.csv$/);
  expect(text).toMatch(/Cabang Bandung,CORRECTION,-3,3,0,69500,-208500,MANUAL,,[^,]+,'=1\+1/);
});

test('a stock alert opens the form with its variant, and the next form shows the new stock', async () => {
  await renderScreen(<StockAlertsScreen />, { path: '/stock-alerts', routes: { 'stock-adjustments': StockAdjustmentsScreen } });
  await type('Cari barang atau varian', 'l isi 30');
  await press('L isi 30');
  await press('Sesuaikan stok');
  await chooseReason(/^Rusak \(/);
  await type('Jumlah', '3');
  await screen.findByText('Stok: 4 → 1');
  await press('Simpan');
  await screen.findByText(/L isi 30: 4 → 1$/);
  await press('Sesuaikan stok');
  await chooseReason(/^Rusak \(/);
  await screen.findByText('Stok sekarang: 1');
});

test('an item from a link that loads slowly is added to the form that the user has already opened', async () => {
  const { id, product_name } = product('Gula Pasir 1 kg');
  const respond = holdResponses(/GET .*products\?.*Gula/);
  await openPage(`?product_id=${id}&name=${encodeURIComponent(product_name)}`);
  await press('Sesuaikan stok');
  await type('Catatan', 'Jatuh');
  respond();
  await screen.findByText('Ganti');
  screen.getByDisplayValue('Jatuh');
});

test('an item that is searched again after its adjustment is offered only with its new stock', async () => {
  const { sku } = product('Baterai AA Isi 4');
  await openPage();
  await press('Sesuaikan stok');
  await pickItem('Baterai AA Isi 4');
  await chooseReason(/^Rusak \(/);
  await type('Jumlah', '1');
  await press('Simpan');
  await screen.findByText(/^Stok Baterai AA Isi 4: /);
  const request = jest.fn();
  intercept(/GET .*products\?.*Baterai/, (send) => {
    request();
    return send();
  });
  const respond = holdResponses(/GET .*products\?.*Baterai/);
  await press('Sesuaikan stok');
  await type('Nama, SKU, atau barcode', 'Baterai AA Isi 4');
  await waitFor(() => expect(request).toHaveBeenCalled());
  expect(screen.queryByText(new RegExp(`^${sku}( · |$)`))).toBeNull();
  respond();
  await press(new RegExp(`^${sku}( · |$)`));
  await chooseReason(/^Rusak \(/);
  await screen.findByText(`Stok sekarang: ${product('Baterai AA Isi 4').stock}`);
});

test('the variants in a bulk adjustment can be loaded again after a failure', async () => {
  await openPage();
  await press('Alat lainnya');
  await press('Penyesuaian massal');
  const restore = intercept(/product-variants/, noConnection);
  await pickItem('Kaus Polos');
  await screen.findByText('Coba lagi', {}, { timeout: 5000 });
  restore();
  await press('Coba lagi');
  await press('Pilih varian');
});

test('an ingredient is adjusted in its unit', async () => {
  await openPage(`?ingredient_id=${product('Ayam Potong').id}`, 'owner@kenanga.test');
  await chooseReason(/^Kedaluwarsa \(/);
  await type('Jumlah', '1500');
  await screen.findByText('Stok: 6.500 g → 5.000 g');
  await press('Simpan');
  await screen.findByText('−1.500 g');
  await press('Sesuaikan stok');
  await chooseReason(/^Rusak \(/);
  await screen.findByText('Stok sekarang: 5.000 g');
});

test('if one line of a bulk adjustment is refused, no stock changes and the error names the line', async () => {
  const stocks = () => ['Gula Pasir 1 kg', 'Telur Ayam 1 kg'].map((name) => product(name).stock);
  await openPage();
  await press('Alat lainnya');
  await press('Penyesuaian massal');
  await chooseReason(/^Hilang \(/);
  await pickItem('Gula Pasir 1 kg');
  await type('Jumlah', '1');
  await pickItem('Telur Ayam 1 kg');
  await type('Jumlah', '17');
  await press('Simpan (2)');
  await screen.findByText('Baris 2: Stok tidak cukup: hanya ada 16.');
  expect(stocks()).toEqual([41, 16]);
  await type('Jumlah', '16');
  expect(screen.queryByText(/Stok tidak cukup/)).toBeNull();
  await press('Simpan (2)');
  await screen.findByText('2 penyesuaian tersimpan');
  expect(stocks()).toEqual([40, 0]);
});

test('a bundle without its own stock cannot be adjusted', async () => {
  const { id, product_name } = store.change(product('Kecap Manis 520 ml'), { is_bundle: 1, bundle_stock_mode: 'VIRTUAL' });
  await openPage(`?product_id=${id}&name=${encodeURIComponent(product_name)}`);
  await chooseReason(/^Ditemukan \(/);
  await type('Jumlah', '1');
  await press('Simpan');
  await screen.findByText(/tidak punya stok sendiri/);
});

test('the adjustments of a stock-take are listed even outside the period, and an admin sees the branch number', async () => {
  const [first] = store.rows('stock-adjustments');
  store.add('stock-adjustments', { ...first, id: undefined, opname_id: 77, created_at: '2020-01-01T00:00:00Z' });
  await openPage('?opname_id=77&transfer_id=x', 'admin@melati.test');
  await press(new RegExp(`1 Jan, 07.00 · #${first.branch_id}$`));
  await screen.findByText('Dicatat sendiri · #77');
  await press('Tutup');
  await press('Hapus filter ini');
  await screen.findByText('Bulan ini');
});

test('the loss report of one branch shows the same figures on the page and in the file', async () => {
  const [first] = store.rows('stock-adjustments');
  const { id: branch_id } = store.rows('shop-branches').find((row) => row.branch_name === 'Gudang Bogor')!;
  const common = { ...first, id: undefined, branch_id, created_at: new Date().toISOString() };
  store.add('stock-adjustments', { ...common, reason: 'LOST', qty_delta: -2, cost_price: 1000, cost_value: -2000 });
  store.add('stock-adjustments', { ...common, reason: 'FOUND', qty_delta: 1, cost_price: null, cost_value: null });
  await renderScreen(<LossReportScreen />, { path: '/stock-loss-report' });
  await press('Semua cabang');
  await press('Gudang Bogor');
  await screen.findByText('2 keluar · 1 masuk');
  screen.getByText('1 tanpa harga modal');
  expect((await exportFile())[1].trim().split(/\r?\n/).slice(1)).toEqual([
    'LOST,Hilang,1,2,0,-2,2000,0,-2000,0',
    'FOUND,Ditemukan,1,0,1,1,0,0,0,1',
    'TOTAL,TOTAL,2,2,1,-1,2000,0,-2000,1',
  ]);
});

test.each([StockAdjustmentsScreen, LossReportScreen])('%p is closed to cashiers and sends no request', async (Page) => {
  const request = jest.fn(noConnection);
  const stop = intercept(/stock-adjustments/, request);
  await renderScreen(<Page />, { path: '/stock-adjustments', as: 'kasir@melati.test' });
  await screen.findByText('Tidak ada akses');
  expect(request).not.toHaveBeenCalled();
  stop();
});

test.each([
  ['in a shop in Jakarta after midnight', 'Asia/Jakarta', '2026-12-28T23:50:00+07:00', '2026-12-29T00:10:00+07:00'],
  ['in a shop in Papua just after New Year', 'Asia/Jayapura', '2027-01-01T00:29:00+09:00', '2027-01-01T00:30:00+09:00'],
])('an adjustment posted %s appears in the list of this month', async (_, timezone, openedAt, savedAt) => {
  setClock(Date.parse(openedAt));
  store.change(store.rows('shops')[0], { timezone });
  await openPage();
  await press('Sesuaikan stok');
  await pickItem('Baterai AA Isi 4');
  await chooseReason(/^Rusak \(/);
  await type('Jumlah', '2');
  await type('Catatan', timezone);
  jest.setSystemTime(Date.parse(savedAt));
  await press('Simpan');
  await screen.findByText(/^Stok Baterai AA Isi 4: /);
  await screen.findByText(new RegExp(` · ${timezone}$`));
});
