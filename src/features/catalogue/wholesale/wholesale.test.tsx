/*
 * Drives the wholesale price pages of a single product and of many products as a user would, by
 * pressing and typing on a rendered screen. Each flow that saves is then checked twice: by the
 * text that the page shows, and by the rows in the test shop's store. The store also plays the
 * other device, because a test can change its rows while a page is open. One store is made for the
 * whole file, and the helpers look rows up again at every call, so an expectation after a save
 * sees the present state.
 */
import { act, screen } from '@testing-library/react-native';
import { holdResponses } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ProductWholesaleScreen } from './ProductWholesaleScreen';
import { WholesaleTiersScreen } from './WholesaleTiersScreen';

const { store } = testShop();
/**
 * The row is looked up at each call, so `product(name).is_grosir` after a save gives the new
 * value. A misspelled name gives undefined despite the `!`, and the test then fails when it reads
 * a property.
 */
const product = (name: string) => store.rows('products').find(({ product_name }) => product_name === name)!;
/**
 * A deleted tier can stay in the store with `deleted_at` set, so such rows are left out here. The
 * tiers of the variants are included, because they carry the same `product_id`.
 */
const tiersOf = (name: string) =>
  store.where('wholesale-tiers', 'product_id', product(name).id).filter((tier) => !tier.deleted_at);
const openProduct = (name: string) =>
  renderScreen(<ProductWholesaleScreen />, { path: `/product-wholesale?id=${product(name).id}` });
const openBulk = () => renderScreen(<WholesaleTiersScreen />, { path: '/wholesale-tiers' });

// One test replaces the global `fetch` with a delayed one. Without this restore, the tests after
// it would still go through that mock.
afterEach(() => jest.restoreAllMocks());

// The first two rows use an ordinary id, so the account decides the message. The last two use an
// account that may open the page, so the id decides: -3 counts as no product chosen, while 99999
// is accepted as an id but has no data.
test.each([
  ['kasir@melati.test', '?id=1', 'Tidak tersedia untuk kasir'],
  ['owner@anggrek.test', '?id=1', 'Tidak untuk jenis toko ini'],
  ['owner@melati.test', '?id=-3', 'Pilih produknya dulu'],
  ['owner@melati.test', '?id=99999', 'Data tidak ditemukan'],
])('the wholesale page of %s at "%s" says "%s"', async (as, query, text) => {
  await renderScreen(<ProductWholesaleScreen />, { as, path: `/product-wholesale${query}` });
  await screen.findByText(text);
});

test.each([
  ['Mi Goreng Instan', false],
  ['Mi Kuah Ayam Bawang', true],
])('the wholesale tiers of %s are checked, previewed and saved (older price kept: %s)', async (name, keepsLegacy) => {
  // The typed prices use a dot for thousands, so "2.500" has to reach the store as 2500. A price
  // of 3.500 is not below the normal price and blocks saving. A price of 2.500 is below cost,
  // which gives a warning but still lets the user save.
  await openProduct(name);
  await screen.findByText(/^Mulai 40 pcs: /);
  await press('Tambah tingkat (0/6)');
  await press('Harga tetap');
  await type('Harga satuan', '3.500');
  await screen.findByText('Harga harus di bawah harga normal.');
  expect(screen.getByRole('button', { name: 'Simpan' })).toBeDisabled();

  await type('Harga satuan', '2.500');
  await screen.findByText('Harga mulai 2 pcs di bawah modal.');
  expect(screen.getByText('Rugi')).toBeOnTheScreen();
  // For the product with an older price, the switch is pressed before the save, and `is_grosir`
  // must still be true afterwards. For the other product it must be false.
  if (keepsLegacy) await press('Matikan harga grosir lama');
  await press('Simpan');
  await screen.findByText('Harga grosir tersimpan.');
  expect(tiersOf(name)).toMatchObject([{ min_qty: 2, discount_type: 'PRICE', value: 2500 }]);
  expect(product(name).is_grosir).toBe(keepsLegacy);

  // Deleting the tiers takes effect without another press of "Simpan", so the store is checked
  // directly after the message.
  await press('Hapus semua tingkat');
  await screen.findByText('Tingkat harga dihapus.');
  expect(tiersOf(name)).toEqual([]);
});

test('saving without tiers keeps the older wholesale price', async () => {
  // Adding a tier and removing it again leaves an empty list that can still be saved. Such a save
  // must leave `is_grosir` as it was, since no tier has come to replace the older price.
  await openProduct('Mi Kuah Ayam Bawang');
  await press('Tambah tingkat (0/6)');
  await press('Hapus tingkat');
  await press('Simpan');
  await screen.findByText('Harga grosir tersimpan.');
  expect(product('Mi Kuah Ayam Bawang').is_grosir).toBe(true);
});

test('changing a tier does not end the older price that the owner has kept next to the tiers', async () => {
  // The tier goes straight into the store before the page opens, so the page finds a tier and the
  // older price side by side. Changing 5% to 6% must then leave `is_grosir` true, without a press
  // of the switch for the older price.
  const { id: product_id, shop_id } = product('Mi Kuah Ayam Bawang');
  store.add('wholesale-tiers', {
    product_id,
    shop_id,
    product_variant_id: null,
    min_qty: 12,
    discount_type: 'PERCENT',
    value: 5,
  });
  await openProduct('Mi Kuah Ayam Bawang');
  await type('Diskon (%)', '6');
  await press('Simpan');
  await screen.findByText('Harga grosir tersimpan.');
  expect(tiersOf('Mi Kuah Ayam Bawang')).toMatchObject([{ value: 6 }]);
  expect(product('Mi Kuah Ayam Bawang').is_grosir).toBe(true);
});

test('a variant can copy the percentages of its product, and product and variants keep separate drafts', async () => {
  await openProduct('Air Mineral');
  await press('Tambah tingkat (0/6)');
  await type('Diskon (%)', '5');
  // No minimum quantity is typed for either tier. The saved text "2+ 5% · 4+ Rp 3.500" shows that
  // the page fills in 2 for the first and 4 for the second.
  await press('Tambah tingkat (1/6)');
  await press('Harga tetap');
  await type('Harga satuan', '3500');
  await screen.findAllByText(/^margin/);
  // The note that a tier does not apply to variants must appear once: for the fixed price, and not
  // for the percentage.
  expect(screen.getAllByText(/tidak berlaku untuk varian/)).toHaveLength(1);
  await press('Simpan');
  await screen.findByText('Tersimpan: 2+ 5% · 4+ Rp 3.500');

  // Before the variant has tiers of its own, it follows the 5% of the product: 6.175 is 95% of
  // 6.500. The copy takes over the percentage but not the fixed price, which is why the store ends
  // with a single variant row.
  await press('1,5 L');
  await screen.findByText('Mulai 2 pcs: diskon 5%, jadi Rp 6.175');
  await press('Salin untuk diubah');
  await type('Diskon (%)', '8');
  // The product's draft has no changes, so its page shows no save button, although the variant has
  // an unsaved 8%. Back on the variant, that draft must still be there to be saved.
  await press('Produk');
  await gone('Simpan');
  await press('1,5 L');
  await press('Simpan');
  await screen.findByText('1,5 L •');
  // The boolean tells the rows of a variant from those of the product. The product's 5 and 3500
  // must be unchanged after the variant is saved.
  expect(tiersOf('Air Mineral').map((tier) => [!!tier.product_variant_id, tier.value])).toEqual([
    [false, 5],
    [false, 3500],
    [true, 8],
  ]);
});

test('if another device has also changed a tier, the first save warns and the second save overwrites the change', async () => {
  const name = 'Telur Ayam 1 kg';
  const ladder = { shop_id: 1, product_id: product(name).id, product_variant_id: null };
  const tier = store.add('wholesale-tiers', { ...ladder, min_qty: 10, discount_type: 'PERCENT', value: 5 });
  await openProduct(name);
  await screen.findByText('Tersimpan: 10+ 5%');
  await type('Min. beli', '20');
  // The change comes after the page has loaded 5%, so the draft rests on a value that the store no
  // longer holds. Made before `openProduct`, it would cause no conflict.
  store.change(tier, { value: 8 });
  await press('Simpan');
  await screen.findByText('Kini di perangkat lain: 10+ 8%');
  // The first save must not write anything, so the store still has 10 and 8. The second save
  // writes the whole draft: 20 from the typing and 5 from the loaded tier, which replaces the 8.
  expect(tiersOf(name)).toMatchObject([{ min_qty: 10, value: 8 }]);
  await press('Simpan');
  await screen.findByText('Harga grosir tersimpan.');
  expect(tiersOf(name)).toMatchObject([{ min_qty: 20, value: 5 }]);
});

test('a save keeps a tier that another device has added, and sorts the tiers by quantity', async () => {
  const name = 'Telur Ayam 1 kg';
  const { id: product_id } = product(name);
  // Removes the tiers that the product may already have, so that the page opens with exactly one.
  for (const tier of tiersOf(name)) store.drop('wholesale-tiers', tier.id);
  const addTier = (min_qty: number, value: number) =>
    store.add('wholesale-tiers', { shop_id: 1, product_id, product_variant_id: null, min_qty, discount_type: 'PERCENT', value });
  const first = addTier(10, 5);
  await openProduct(name);
  await type('Min. beli', '20');
  // The loaded tier disappears and another one arrives while the user is editing. One press of
  // "Simpan" has to be enough here: the edited tier is written as 20+ 5%, and the unknown 5+ 3%
  // stays and comes first.
  store.drop('wholesale-tiers', first.id);
  addTier(5, 3);
  await press('Simpan');
  await screen.findByText('Harga grosir tersimpan.');
  expect(tiersOf(name)).toMatchObject([
    { min_qty: 5, value: 3 },
    { min_qty: 20, value: 5 },
  ]);
});

test('if overwriting is off, the chosen products get the same tiers, except those that already have tiers', async () => {
  await openBulk();
  await press('Terapkan');
  await screen.findByText('Pilih dulu kategori atau produknya.');
  await press('Pilih produk');
  // Waiting for the SKU makes sure that the search result has arrived before it is pressed.
  for (const name of ['Korek Gas', 'Sabun Mandi Batang']) {
    await type('Cari produk untuk ditambahkan', name);
    await screen.findByText(product(name).sku);
    await press(product(name).sku);
  }
  await press('Pratinjau');
  await screen.findByText('Pratinjau 2 produk');
  // This press turns overwriting off. The preview was calculated with the earlier setting, so it
  // has to disappear before the tiers are applied.
  await press('Timpa tingkat yang ada');
  await gone('Pratinjau 2 produk');
  await press('Terapkan');
  await screen.findByText('Sabun Mandi Batang: Sudah punya tingkat harga');
  // The test types no tiers, so 5 and 10 are the values that the page starts with.
  expect(tiersOf('Korek Gas').map((tier) => tier.value)).toEqual([5, 10]);

  await press('Bertingkat');
  await screen.findByText('2 tingkat · 10+ 5%');
  await gone(/^Halaman/);
});

test('a preview that arrives after the user has changed the choice of products is not shown', async () => {
  const category = store.find('product-categories', product('Air Mineral').product_category_id)!;
  await openBulk();
  await press(/^Kategori/);
  await press(`${category.product_category_name} (#${category.id})`);
  await press('Pratinjau');
  await screen.findByText(/^Pratinjau \d+ produk/);

  // Keep the real function before the spy takes its place. A mock that called `globalThis.fetch`
  // would call itself.
  const realFetch = globalThis.fetch;
  let releaseResponse = () => {};
  // The function given to a Promise runs at once, so `releaseResponse` is the real resolver before
  // any request waits for it. Each request from here on stays behind `released`.
  const released = new Promise<void>((resolve) => {
    releaseResponse = resolve;
  });
  jest.spyOn(globalThis, 'fetch').mockImplementation((...request) => released.then(() => realFetch(...request)));
  await press('Pratinjau');
  await screen.findByText('Menghitung…');
  await press('Pilih produk');
  // The choice has changed by now, so the late answer belongs to the earlier one. Once the loading
  // text is gone, the answer has been handled, and the missing preview shows that it was dropped
  // and not merely slow.
  await act(async () => releaseResponse());
  await gone('Menghitung…');
  expect(screen.queryByText(/^Pratinjau \d+ produk/)).not.toBeOnTheScreen();
});

test('while tiers are applied, the user cannot choose another category, which would seem to have got the tiers', async () => {
  const nameOf = (id: number) => `${store.find('product-categories', id)!.product_category_name} (#${id})`;
  const [applied, other] = ['Air Mineral', 'Kaus Polos'].map((name) => nameOf(product(name).product_category_id));
  await openBulk();
  await press(/^Kategori/);
  await press(applied);
  // Only the answer to the bulk request is held back, which keeps the page in its applying state
  // until `respond` is called.
  const respond = holdResponses(/bulk-apply/);
  await press('Terapkan');
  await screen.findByText('Menerapkan…');
  // The same press opened the list of categories earlier in this test. While the tiers are being
  // applied it must have no effect, so the other category stays out of sight.
  await press(/^Kategori/);
  expect(screen.queryByText(other)).not.toBeOnTheScreen();
  respond();
  await screen.findByText(/^Diterapkan/);
  // `getByText` throws if the text is missing, so this line works as a check that the category is
  // still the one that got the tiers.
  screen.getByText(applied);
});
