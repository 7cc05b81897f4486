import { screen } from '@testing-library/react-native';
import { intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { visit } from '../../../../sample-shop/visit';
import { ProductWholesaleScreen } from '../wholesale/ProductWholesaleScreen';
import { PriceRulesScreen } from './PriceRulesScreen';
import { ResellersScreen } from './ResellersScreen';

const { store } = testShop();
const storedRules = (name: string) => store.rows('price-rules').filter((rule) => rule.name === name && !rule.deleted_at);
const openRules = () => renderScreen(<PriceRulesScreen />, { path: '/price-rules' });

test('the till uses the price rule and the wholesale tier that the owner has set', async () => {
  const water = store.rows('products').find((product) => product.product_name === 'Air Mineral')!;
  const [, medium] = store.where('product-variants', 'product_id', water.id);
  const rules = await openRules();
  await press('Tambah aturan');
  await type('Nama aturan', 'Haus');
  await press('Buat');
  await screen.findByText('Isi dengan angka bulat.');
  expect(screen.queryByText('Harga tetap')).not.toBeOnTheScreen();

  await press(/^Produk/);
  await press('Air Mineral');
  await press(/^Varian/);
  await press('600 ml');
  await press('Harga tetap');
  await type('Nilai', '-3.800');
  for (const day of ['Sen', 'Sel', 'Rab', 'Kam', 'Jum']) await press(day);
  await screen.findByText('Setiap hari · Jadi Rp 3.800');
  await press('Buat');
  await screen.findByText('Air Mineral · 600 ml · Prioritas 0');
  rules.unmount();

  await renderScreen(<ProductWholesaleScreen />, { path: `/product-wholesale?id=${water.id}` });
  await press('Tambah tingkat (0/6)');
  await type('Min. beli', '12');
  await type('Diskon (%)', '12,5');
  await press('Simpan');
  await screen.findByText('Harga grosir tersimpan.');

  const callTillApi = await visit(testShop(), 'kasir@melati.test');
  async function addToCart(qty: number) {
    await callTillApi('pos/cart', 'POST', { cart_session: 'a', product_id: water.id, product_varian_id: medium.id, qty });
    return (await callTillApi('pos/cart?cart_session:eq=a')).data;
  }
  expect(await addToCart(11)).toMatchObject([{ unit_price: 3800, price_rule: { name: 'Haus' }, next_tier: { qty_needed: 1 } }]);
  expect(await addToCart(1)).toMatchObject([{ unit_price: 3500, price_tier: { min_qty: 12 } }]);
});

test('a price change without a minus sign is shown as an increase, and one tap turns it into a discount', async () => {
  await openRules();
  await press('Tambah aturan');
  await type('Nilai', '10');
  await screen.findByText('Aturan ini menaikkan harga.');
  await press('Jadikan diskon');
  expect(screen.getByLabelText('Nilai').props.value).toBe('-10');
  expect(screen.queryByText('Aturan ini menaikkan harga.')).not.toBeOnTheScreen();
});

test('a price rule can be switched on, duplicated, found and deleted', async () => {
  await openRules();
  await press('Aturan aktif: Diskon akhir pekan');
  await screen.findByText('Aturan harga diperbarui');
  expect(storedRules('Diskon akhir pekan')).toMatchObject([{ is_active: 1, weekdays: '0,6', adjustment_value: -5 }]);

  await press('Aksi lainnya: Diskon akhir pekan');
  await press('Duplikat');
  await press('Buat');
  await screen.findByText('Aturan harga dibuat');
  await type('Cari aturan', ' salinan ');
  await gone('Promo Gajian');
  await press('Aksi lainnya: Diskon akhir pekan (salinan)');
  await press('Hapus');
  await screen.findByText(/akan dihapus/);
  await press('Hapus');
  await screen.findByText('Tidak ada aturan yang cocok.');
  expect(storedRules('Diskon akhir pekan')).toHaveLength(1);
});

test('a price rule that the form would refuse opens for correction instead of being switched on', async () => {
  const [model] = storedRules('Diskon akhir pekan');
  const broken = store.add('price-rules', { ...model, id: 0, name: 'Rusak', is_active: 0, adjustment_type: 'FIXED_PRICE' });
  await openRules();
  await press('Aturan aktif: Rusak');
  await screen.findByText('Ubah aturan harga');
  await screen.findByText('Harga tetap hanya untuk satu produk. Pilih produknya.');
  expect(broken.is_active).toBe(0);
});

test('a customer becomes a reseller and can be switched off, and a refused switch shows the reason', async () => {
  const customer = store.where('customers', 'shop_id', 1)[4];
  const resellerRows = () => store.where('resellers', 'customer_id', customer.id);
  await renderScreen(<ResellersScreen />, { path: '/resellers' });
  await screen.findByText(/Gang Mawar/);
  await press('Tambah reseller');
  await press('Buat');
  await screen.findByText('Wajib diisi');
  await press(/^Pelanggan(,|:|$)/);
  await press(`${customer.fullname} (#${customer.id})`);
  await type('Catatan', ' Kios pasar ');
  await press('Buat');
  await screen.findByText('Reseller ditambahkan');
  expect(resellerRows()).toMatchObject([{ status: 1, notes: 'Kios pasar' }]);

  await type('Cari reseller', customer.fullname);
  await gone(/Gang Mawar/);
  await press(`Aksi lainnya: ${customer.fullname}`);
  await press('Nonaktifkan');
  await screen.findByText('Reseller diperbarui');
  expect(resellerRows()).toMatchObject([{ status: 0, notes: 'Kios pasar' }]);

  store.change(resellerRows()[0], { deleted_at: new Date().toISOString() });
  await press(`Aksi lainnya: ${customer.fullname}`);
  await press('Aktifkan');
  await screen.findByText('Data ini sudah dihapus.');
});

test.each([
  ['products of a rule', <PriceRulesScreen key="rules" />, /product-variants/, 'Tambah aturan'],
  ['customers of a reseller', <ResellersScreen key="resellers" />, /\/customers/, 'Tambah reseller'],
])('the form says that the %s cannot be loaded', async (_, page, address, addButton) => {
  const restore = intercept(address, respondWith(200, { status: false }));
  await renderScreen(page);
  await press(addButton);
  await screen.findByText('Pilihannya gagal dimuat.');
  restore();
});
