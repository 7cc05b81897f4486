import { fireEvent, screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/translate';
import { couponDiscount } from '@/lib/sale/coupon';
import { holdResponses, intercept, loseResponse, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { visit } from '../../../../sample-shop/visit';
import { CouponsScreen } from './CouponsScreen';

const open = () => renderScreen(<CouponsScreen />, { path: '/coupons' });
const storedRow = (table: string, column: string, value: string) =>
  testShop()
    .store.rows(table)
    .find((row) => row.shop_id === 1 && row[column] === value)!;
afterEach(() => jest.restoreAllMocks());

test('a new coupon gives the same discount at the till', async () => {
  await open();
  await press('Tambah kupon');
  await type('Nama kupon', ' Akhir Tahun ');
  await type('Kode yang diketik pembeli', 'hemat 10');
  await press('Persen (%)');
  await type('Besar potongan (%)', '101');
  await press('Buat');
  await screen.findByText('Maksimal 100%.');

  await type('Besar potongan (%)', '15');
  await type('Potongan maksimal (Rp)', '10.000');
  await press('Buat');
  expect(await screen.findAllByText('Kode ini sudah dipakai kupon lain')).toHaveLength(2);
  await type('Kode yang diketik pembeli', 'akhir');
  await press('Buat');
  await screen.findByText('Diskon 15% (maks. Rp10.000)');

  const till = await visit(testShop(), 'kasir@melati.test');
  const customer_id = storedRow('customers', 'fullname', 'Rina Wijaya').id;
  const [offered] = (await till(`pos/coupons/${customer_id}`)).data;
  expect(offered).toMatchObject({ coupon_name: 'Akhir Tahun', coupon_code: 'AKHIR', is_show: 1, expired_period: 30 });
  await till(`pos/coupons/claim/${offered.id}/${customer_id}`, 'POST');
  const product_id = storedRow('products', 'product_name', 'Beras Pandan Wangi 5 kg').id;
  const { data: line } = await till('pos/cart', 'POST', { cart_session: 'a', product_id });
  const payment_id = storedRow('payments', 'code', 'cash').id;
  const { data } = await till('pos/order', 'POST', { payment_id, customer_id, coupon_id: offered.id, carts: [line] });
  const { total_price } = storedRow('sales', 'id', data.sales_id);
  expect([couponDiscount(offered, line.unit_price), total_price]).toEqual([10_000, line.unit_price - 10_000]);
});

test('the switch of a coupon and an unedited save keep the dates, the amounts, and the maximum of a fixed discount', async () => {
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(480);
  const expired_date_claim = '2099-01-01T00:00:00.000Z';
  const coupon = storedRow('coupons', 'coupon_code', 'GAJIAN25');
  const setOldValues = () =>
    Object.assign(coupon, { type: 1, expired_date_claim, max_amount: '15000.00', minimum_transaction: '75000.00' });
  const expected = { type: 1, expired_date_claim, amount: 25, max_amount: 15000, minimum_transaction: 75000, max_uses: 100 };
  setOldValues();
  await open();
  await press(/^Disembunyikan/);
  await press('Spesial Gajian');
  await press('Simpan');
  await gone('Ubah kupon');
  expect(coupon).toMatchObject({ ...expected, is_show: 0 });

  await press('Tampil di halaman kupon');
  await screen.findByText('Tidak ada kupon di filter ini.');
  expect(coupon).toMatchObject({ ...expected, is_show: 1 });
});

test('a coupon is copied without its code, and deleted', async () => {
  await open();
  await press('Aksi lainnya: Ulang Tahun Toko');
  await press('Duplikat');
  await press('Buat');
  await screen.findByText('Wajib diisi');
  await type('Kode yang diketik pembeli', 'ULTAH2');
  await press('Buat');
  await press('Aksi lainnya: Ulang Tahun Toko (salinan)');
  await press('Hapus');
  await screen.findByText(/akan dihapus/);
  await press('Hapus');
  await gone('ULTAH2');
  expect(storedRow('coupons', 'coupon_code', 'ULTAH2')).toMatchObject({ amount: 15_000, deleted_at: expect.any(String) });
});

test('if the coupons fail to load, the page shows an error; if the categories fail to load, only their names are missing', async () => {
  const restore = intercept(/\/coupons\?/, noConnection);
  const restoreCategories = intercept(/product-categories/, noConnection);
  await open();
  await screen.findByText('Kupon gagal dimuat');
  restore();
  await press('Coba lagi');
  await screen.findByText(/^Khusus Kategori #/);
  restoreCategories();
});

test('the form and the switch keep a discount that was changed on another device', async () => {
  const coupon = Object.assign(storedRow('coupons', 'coupon_code', 'GAJIAN25'), { is_show: 0 });
  await open();
  await press(/^Disembunyikan/);
  await press('Spesial Gajian');
  await type('Nama kupon', 'Gajian');
  coupon.amount = 10;
  await press('Simpan');
  await gone('Ubah kupon');
  expect(coupon).toMatchObject({ coupon_name: 'Gajian', amount: 10 });

  coupon.amount = 5;
  await press('Tampil di halaman kupon');
  await screen.findByText('Tidak ada kupon di filter ini.');
  expect(coupon).toMatchObject({ is_show: 1, amount: 5 });
});

test('after a lost response, closing the form during the next save says that the coupon may be saved', async () => {
  await open();
  await press('Hemat 10%');
  await type('Nama kupon', 'Hemat');
  const restore = intercept(/PUT .*coupons/, loseResponse);
  await press('Simpan');
  await screen.findByText(t('id', 'connection.maybeSaved'));
  restore();
  const respond = holdResponses(/^GET/);
  await press('Simpan');
  await press('Batal');
  await gone('Ubah kupon');
  respond();
  await screen.findByText(`Ubah kupon: ${t('id', 'connection.maybeSaved')}`);
});

test('totals and filters count all coupons, not only the first page', async () => {
  const { store } = testShop();
  const original = storedRow('coupons', 'coupon_code', 'HEMAT10');
  for (let i = 1; i <= 25; i++)
    store.add('coupons', {
      ...original,
      id: undefined,
      coupon_name: `Zona ${i}`,
      coupon_code: `Z${i}`,
      expired_date_claim: '2020-01-01',
    });
  const ended = store.live('coupons', 'shop_id', 1).filter((row) => Date.parse(row.expired_date_claim) < Date.now());
  await open();
  await screen.findByText(new RegExp(`· ${ended.length} kedaluwarsa$`));
  await press(/^Kedaluwarsa/);
  await screen.findByText('Zona 1');
});

test('if the categories fail to load, the form still says that a coupon is only for one category', async () => {
  const coupon = storedRow('coupons', 'coupon_name', 'Ulang Tahun Toko');
  coupon.category_id = 3;
  const restore = intercept(/product-categories/, noConnection);
  await open();
  await press('Ulang Tahun Toko');
  await screen.findByText('Ubah kupon');
  await screen.findByText('Kategori #3');
  restore();
});

test('while the products, categories and sellers load, the form does not say that there are none', async () => {
  const respond = holdResponses(/\/(coupons|sellers)\b/);
  await open();
  await press('Tambah kupon');
  for (const field of ['coupons.field.product', 'r19.cpn.category', 'r19.cpn.seller']) {
    await press(t('id', field));
    await screen.findAllByLabelText('Tutup');
    expect(screen.queryByText('Belum ada pilihan')).toBeNull();
    await press('Tutup');
  }
  respond();
});

test('if the products fail to load, the form offers a retry, so that the coupon can still be limited to a product', async () => {
  const restore = intercept(/products\?/, noConnection);
  await open();
  await screen.findByText('Kupon gagal dimuat');
  await press('Tambah kupon');
  await type('Nama kupon', 'Khusus air');
  restore();
  // The other button is on the page behind the form.
  fireEvent.press((await screen.findAllByText('Coba lagi'))[1]);
  await gone('Coba lagi');
  await press('Semua produk');
  await press('Air Mineral');
  expect(screen.getByLabelText('Nama kupon')).toHaveDisplayValue('Khusus air');
});

test('if the sellers fail to load, the form of a marketplace says so and offers a retry', async () => {
  const restore = intercept(/\/sellers\?/, noConnection);
  await open();
  await press('Tambah kupon');
  await screen.findByText('Pilihannya gagal dimuat.');
  restore();
  await press('Coba lagi');
  await gone('Pilihannya gagal dimuat.');
});
