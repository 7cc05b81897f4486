import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { FlashSalesScreen } from './FlashSalesScreen';

const open = () => renderScreen(<FlashSalesScreen />, { path: '/flash-sales' });
const salesNamed = (name: string) =>
  testShop()
    .store.rows('flash-sales')
    .filter((sale) => sale.flash_sale_name === name);
const itemsOf = (name: string) =>
  testShop()
    .store.rows('flash-sales-details')
    .filter((item) => item.flash_sale_id === salesNamed(name)[0].id && !item.deleted_at);
afterEach(() => jest.restoreAllMocks());

test('a flash sale can be created with a product, and the product can be removed', async () => {
  await open();
  await screen.findByText('Segera berakhir');
  await press('Tambah flash sale');
  await type('Nama', ' Kilat ');
  await press('Buat');
  expect(await screen.findAllByText('Harus lebih dari 0.')).toHaveLength(2);
  await press('Pilih produk');
  await press('Air Mineral');
  await type('Harga flash (Rp)', '3.000');
  await type('Stok promo', '50');
  await press('Buat');
  await screen.findByText('1 produk · Terjadwal');
  expect(itemsOf('Kilat')).toMatchObject([{ price: 3000, stock_qty: 50, product_variant_id: null }]);

  await press('Kilat');
  await screen.findByText('Terjual: 0');
  await press('Hapus produk');
  await press('Simpan');
  await screen.findByText('0 produk · Terjadwal');
});

test.each([
  ['refused', respondWith(200, { status: false, message: 'Stok kurang' }), /Stok kurang/],
  ['unanswered', loseResponse, /^Tidak ada koneksi/],
])(
  'if the write of a product is %s, the save fails, and the second try creates nothing twice',
  async (name, failure, message) => {
    await open();
    await press('Aksi lainnya: Gajian Hemat');
    await press('Duplikat');
    await screen.findByText('Flash sale baru');
    await type('Nama', name);
    let sent = 0;
    const restore = intercept(/flash-sales-detail$/, (send) => (++sent === 2 ? failure(send) : send()));
    await press('Buat');
    await screen.findByText(message);
    await screen.findByText(name);
    restore();

    await press('Simpan');
    await gone('Ubah flash sale');
    const prices = (saleName: string) =>
      itemsOf(saleName)
        .map(({ price }) => price)
        .sort();
    expect([salesNamed(name).length, prices(name)]).toEqual([1, prices('Gajian Hemat')]);
  },
);

test('if the user closes the form during the re-read, the new flash sale is not created', async () => {
  await open();
  await press('Aksi lainnya: Gajian Hemat');
  await press('Duplikat');
  await type('Nama', 'Batal jadi');
  const respond = holdResponses(/^GET/);
  await press('Buat');
  await press('Batal');
  respond();
  await screen.findByText('Dibatalkan sebelum terkirim.');
  expect(salesNamed('Batal jadi')).toEqual([]);
});

test('a flash sale whose response was lost is completed by the second try, not created again', async () => {
  await open();
  await press('Aksi lainnya: Gajian Hemat');
  await press('Duplikat');
  await screen.findByText('Flash sale baru');
  await type('Nama', 'Hilang');
  const restore = intercept(/flash-sales$/, loseResponse);
  await press('Buat');
  await screen.findByText('Ubah flash sale');
  restore();

  await press('Simpan');
  await gone('Ubah flash sale');
  expect([salesNamed('Hilang').length, itemsOf('Hilang').length]).toEqual([1, itemsOf('Gajian Hemat').length]);
});

test('the switch and an unedited save keep dates and prices if the phone is in another time zone', async () => {
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(480);
  const name = 'Diskon Akhir Pekan';
  const dates = { start_date: '2024-05-03 10:00', end_date: '2024-05-05T17:00:00.000Z' };
  const sale = Object.assign(salesNamed(name)[0], dates, { is_active: '1' });
  const item = Object.assign(itemsOf(name)[0], { price: '15000.00', stock_qty: '20.00' });
  await open();
  await press(/^Selesai/);
  await press('Aktif');
  await screen.findByText('Flash sale dijeda');
  expect([sale, item]).toMatchObject([
    { ...dates, is_active: 0 },
    { price: 15000, stock_qty: 20 },
  ]);

  item.price = '16000.00';
  await press(name);
  await press('Simpan');
  await waitFor(() => expect(item.price).toBe(16000));
  await gone('Ubah flash sale');
  expect(sale).toMatchObject({ ...dates, is_active: 0 });
});

test('a flash sale whose response was lost is found again, even if the list failed to reload', async () => {
  await open();
  await press('Aksi lainnya: Gajian Hemat');
  await press('Duplikat');
  await screen.findByText('Flash sale baru');
  await type('Nama', 'Putus');
  let restoreList = () => {};
  const restore = intercept(/flash-sales$/, (send) => {
    restoreList = intercept(/product-variants/, noConnection);
    return loseResponse(send);
  });
  await press('Buat');
  await screen.findByText(/mungkin sudah tersimpan/);
  restore();
  await press('Buat');
  await waitFor(() => expect(itemsOf('Putus')).toHaveLength(3));
  expect(salesNamed('Putus')).toHaveLength(1);
  restoreList();
});

test('the switch and the form keep a price that another phone has changed', async () => {
  const name = 'Promo Musim Hujan';
  await open();
  await press(name);
  await type('Stok promo', '7');
  const item = Object.assign(itemsOf(name)[0], { price: 12_000 });
  salesNamed(name)[0].description = 'Baru';
  await press('Simpan');
  await gone('Ubah flash sale');
  expect([item, salesNamed(name)[0]]).toMatchObject([{ price: 12_000, stock_qty: 7 }, { description: 'Baru' }]);

  await press(/^Selesai/);
  const ended = Object.assign(itemsOf('Diskon Akhir Pekan')[0], { price: 9_000 });
  await press('Aktif');
  await screen.findByText(/^Flash sale di(jeda|aktifkan)/);
  expect(ended.price).toBe(9_000);
});

test('a second item for the same product does not change the first one', async () => {
  const name = 'Promo Musim Hujan';
  const { id: product_id } = testShop().store.where('products', 'product_name', 'Air Mineral')[0];
  const [first] = itemsOf(name);
  first.product_id = product_id;
  const { id, price, stock_qty } = first;
  await open();
  await press(name);
  await press('Tambah produk');
  await press('Pilih produk');
  await press('Air Mineral');
  fireEvent.changeText(screen.getAllByLabelText('Harga flash (Rp)').at(-1)!, '2500');
  fireEvent.changeText(screen.getAllByLabelText('Stok promo').at(-1)!, '9');
  await press('Simpan');
  await gone('Ubah flash sale');
  expect(itemsOf(name)).toMatchObject([
    { id, price, stock_qty },
    { product_id, price: 2500 },
  ]);
});

test('if the back end refuses to send the product variants, the list shows an error', async () => {
  const restore = intercept(/product-variants/, respondWith(200, { status: false }));
  await open();
  await screen.findByText('Flash sale gagal dimuat');
  await screen.findByText('Unable to load product variants');
  restore();
});

test('if the products fail to load, the form offers a retry and keeps what the user has typed', async () => {
  const restore = intercept(/product-variants/, noConnection);
  await open();
  await screen.findByText('Flash sale gagal dimuat');
  await press('Tambah flash sale');
  await type('Nama', 'Kilat Sore');
  restore();
  // The other button is on the page behind the form.
  fireEvent.press((await screen.findAllByText('Coba lagi'))[1]);
  await press('Pilih produk');
  await press('Air Mineral');
  expect(screen.getByLabelText('Nama')).toHaveDisplayValue('Kilat Sore');
});

const productIdOf = (name: string) => testShop().store.where('products', 'product_name', name)[0].id;
async function addItem(name: string, price: string) {
  await press('Tambah produk');
  await press('Pilih produk');
  await press(name);
  fireEvent.changeText(screen.getAllByLabelText('Harga flash (Rp)').at(-1)!, price);
  fireEvent.changeText(screen.getAllByLabelText('Stok promo').at(-1)!, '9');
}

test('before a save, the form shows which items another phone has removed or added', async () => {
  const name = 'Kilat Camilan Sore';
  const { store } = testShop();
  await open();
  await press(name);
  const [wafer] = itemsOf(name);
  fireEvent.changeText((await screen.findAllByLabelText('Harga flash (Rp)'))[0], '7000');
  await addItem('Air Mineral', '2500');
  store.change(wafer, { deleted_at: new Date().toISOString() });
  const otherItem = store.add('flash-sales-details', {
    ...wafer,
    id: undefined,
    deleted_at: null,
    product_id: productIdOf('Air Mineral'),
    price: 4400,
  });
  await press('Simpan');
  await screen.findByText(/^Dihapus di perangkat lain: .+ Kini di perangkat lain: Air Mineral · Rp.4\.400$/);
  expect(itemsOf(name)).toHaveLength(2);

  // The form now also shows the item from the other phone. Remove the last item, which this phone has added.
  await press('Hapus produk');
  await press('Simpan');
  await gone('Ubah flash sale');
  expect(otherItem).toMatchObject({ price: 4400 });
});

test.each([
  ['removed from the form', () => press('Hapus produk')],
  [
    'changed to another product',
    async () => {
      await press('Air Mineral');
      await press('Gula Pasir 1 kg');
    },
  ],
])(
  'if an item was saved although its response was lost, and is then %s, the next save removes the saved item',
  async (_, changeMind) => {
    const name = 'Promo Musim Hujan';
    for (const item of itemsOf(name)) item.deleted_at = new Date().toISOString();
    await open();
    await press(name);
    await addItem('Air Mineral', '2500');
    const restore = intercept(/flash-sale-detail\/update/, loseResponse);
    await press('Simpan');
    await screen.findByText(/mungkin sudah tersimpan/);
    restore();
    await changeMind();
    await press('Simpan');
    await gone('Ubah flash sale');
    expect(itemsOf(name).map(({ product_id }) => product_id)).not.toContain(productIdOf('Air Mineral'));
  },
);

test('an item that is edited between tries whose responses are lost is saved only once', async () => {
  const name = 'Promo Musim Hujan';
  for (const item of itemsOf(name)) item.deleted_at = new Date().toISOString();
  await open();
  await press(name);
  await addItem('Air Mineral', '2500');
  for (const failure of [noConnection, loseResponse]) {
    const restore = intercept(/flash-sale-detail\/update/, failure);
    await press('Simpan');
    await screen.findByText(/mungkin sudah tersimpan/);
    restore();
    fireEvent.changeText(screen.getAllByLabelText('Harga flash (Rp)').at(-1)!, '3000');
  }
  await press('Simpan');
  await gone('Ubah flash sale');
  expect(itemsOf(name)).toMatchObject([{ price: 3000 }]);
});
