/*
 * Tests the cross-sell pages as a user sees them, against a test shop whose store can be read and
 * changed directly. Most checks compare two sides: the texts on screen and the rows in the store,
 * which shows whether an action was saved or only drafted. Intercepted requests stand for
 * refusals, lost or delayed responses and unusual data. An interceptor that must not affect later
 * steps has to be stopped first.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { Button } from '@/kit/Button';
import { holdResponses, intercept, loseResponse, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { useUnlinkMutation } from './api';
import { CrossSellScreen } from './CrossSellScreen';
import { ProductCrossSellScreen } from './ProductCrossSellScreen';

const product = (name: string) => testShop().store.where('products', 'product_name', name)[0];
/**
 * Needs an existing row of links for the product; without one, reading `links` throws.
 */
const linksOf = (name: string) => testShop().store.where('cross-sell-links', 'product_id', product(name).id)[0].links;
/**
 * Builds a link in the form in which it is stored. The defaults equal those of a newly pinned
 * link.
 */
const link = (name: string, more = {}) => ({
  related_product_id: product(name).id,
  type: 'FREQUENTLY_BOUGHT_TOGETHER',
  label: null,
  ...more,
});
/**
 * The product page is registered as a route, so that a press in the overview can really open it.
 */
const openOverview = () =>
  renderScreen(<CrossSellScreen />, { path: '/cross-sell', routes: { 'product-cross-sell': ProductCrossSellScreen } });
/**
 * The id goes into the path unchecked, so that ids such as "abc" can be tested too.
 */
const openProduct = (id: unknown, as?: string) =>
  renderScreen(<ProductCrossSellScreen />, { as, path: `/product-cross-sell?id=${id}` });
const isSwitchOn = (label: string) => screen.getByLabelText(label).props.on;
const SEARCH = 'Cari produk untuk ditambahkan';

test('a setting changes only after it is saved, cannot leave its range, and does not change after a refusal', async () => {
  await openOverview();
  await press('Saat checkout');
  await waitFor(() => expect(isSwitchOn('Saat checkout')).toBe(true));
  const [stored] = testShop().store.rows('cross-sell-settings');
  // The second field was not part of the change, so it shows that a save leaves other settings
  // alone.
  expect(stored).toMatchObject({ show_on_checkout: true, show_on_cart: true });

  // The refusal comes with HTTP status 200. Only the body says that it failed.
  const restore = intercept(/settings/, respondWith(200, { status: false, code: 'role_forbidden' }));
  await press('Di keranjang');
  await screen.findByText('Peran Anda tidak boleh mengatur cross-sell.');
  expect(isSwitchOn('Di keranjang')).toBe(true);
  restore();

  // Takes the stored settings and replaces only the maximum and the meta.
  const response = (max_items: number, meta: object) => respondWith(200, { status: true, data: { ...stored, max_items }, meta });
  intercept(/settings/, response(5, { max_items_range: [2, 6] }));
  await press('Tambah');
  await screen.findByText('Dari 2 sampai 6 produk.');
  // This response has no meta, so the range of 2 to 6 must survive from the one before. The value
  // 6 then equals the upper end, which disables plus and leaves minus enabled.
  const restoreSettings = intercept(/settings/, response(6, {}));
  await press('Tambah');
  await screen.findByText('6');
  restoreSettings();
  expect(
    [screen.getByLabelText('Tambah'), screen.getByLabelText('Kurangi')].map(({ props }) => !!props.accessibilityState.disabled),
  ).toEqual([true, false]);
});

test('if the response to a changed setting is lost, the page shows the value that the back end has stored', async () => {
  await openOverview();
  await screen.findByLabelText('Di keranjang');
  // The interceptor stops itself at the first request, so only the response to the save is lost
  // and the re-read that follows gets a real answer.
  const stop = intercept(/settings/, (send) => {
    stop();
    return loseResponse(send);
  });
  await press('Di keranjang');
  await screen.findByText(/mungkin sudah tersimpan/);
  // The switch was on before the press. Off means that the page shows the stored value and not its
  // old one.
  await waitFor(() => expect(isSwitchOn('Di keranjang')).toBe(false));
});

test('edited links are saved in order, and links to deleted products are left out', async () => {
  // Set before the page opens, so that one of the two links already points to a deleted product.
  product('Gula Aren Bubuk 250 g').deleted_at = '2025-01-01';
  await openProduct(product('Kopi Bubuk 250 g').id);
  await screen.findByText('Cross-sell untuk Kopi Bubuk 250 g');
  await screen.findByText('Dihapus');
  await press('Lepas');
  // Cancelling brings the removed link back, which the count of 2 confirms.
  await press('Batalkan');
  await screen.findByText('2/20');

  // This label lands on the link to the deleted product, so it must not appear in the saved list.
  await type('Label (opsional)', 'Tidak ikut');
  await type(SEARCH, 'korek');
  await press('Korek Gas');
  // The spaces check that labels are trimmed: the list below expects "Murah".
  await type('Label (opsional)', ' Murah ');
  await press('Jenis');
  await press('Pilihan lebih tinggi');
  await screen.findByText(/pengganti yang lebih baik/);
  await press('Naikkan');
  await press('Hitung ulang');
  await screen.findByText(/pasangan ditemukan/);
  // The draft now holds three links, but the store still has two: neither editing nor
  // recalculating saves the draft.
  expect(linksOf('Kopi Bubuk 250 g')).toHaveLength(2);

  // A failure without a code shows the fallback text of the request. The second save works without
  // new input, so the draft survives a failed one.
  const stop = intercept(/links/, respondWith(200, { status: false }));
  await press('Simpan');
  await screen.findByText('Unable to save cross-sell');
  stop();
  await press('Simpan');
  await screen.findByText('Disimpan. 1 produk yang sudah dihapus dilepas.');
  await gone('Simpan');
  // Three links were in the draft. The one to the deleted product is gone, and the other two keep
  // their order.
  expect(linksOf('Kopi Bubuk 250 g')).toEqual([
    link('Gula Pasir 1 kg', { label: 'Teman ngopi' }),
    link('Korek Gas', { type: 'UPSELL', label: 'Murah' }),
  ]);
});

test('during a save, the user cannot change the links, because the save ends the draft', async () => {
  await openProduct(product('Kopi Bubuk 250 g').id);
  await type('Label (opsional)', 'Laris');
  // Holds back the response to the save, so that the page can be checked while it is still
  // running.
  const respond = holdResponses(/^PUT .*links/);
  await press('Simpan');
  await screen.findByText('Menyimpan…');
  // A function, because the fields must be looked up again after the page has been redrawn.
  const fields = () => [screen.getByPlaceholderText(SEARCH), ...screen.getAllByLabelText('Jenis')];
  for (const field of fields()) expect(field).toBeDisabled();
  respond();
  await screen.findByText('Pilihan tersimpan.');
  for (const field of fields()) expect(field).toBeEnabled();
});

test('a pinned suggestion is saved at once, but joins the draft if the user is editing the links', async () => {
  await openOverview();
  await type('Cari produk untuk diatur', 'beras');
  await press('Beras Pandan Wangi 5 kg');
  await press(/^Sematkan: /);
  await screen.findByText(/ disematkan\.$/);
  // No save button was pressed, so a link in the store shows that the pin itself was saved.
  const pinned = linksOf('Beras Pandan Wangi 5 kg');
  expect(pinned).toHaveLength(1);

  // Even a label of spaces counts as an edit and opens a draft, so the next pin joins that draft.
  await type('Label (opsional)', '  ');
  await press(/^Sematkan: /);
  await screen.findByText('2/20');
  // Both suggestions are marked as linked, while the store still holds only the first pin.
  expect([screen.getAllByText('Terkait').length, linksOf('Beras Pandan Wangi 5 kg')]).toEqual([2, pinned]);
  await press('Naikkan');
  await press('Simpan');
  await screen.findByText('Pilihan tersimpan.');
  // The second pin was moved up and comes first. The first one is unchanged, so its label of
  // spaces was not stored as text.
  expect(linksOf('Beras Pandan Wangi 5 kg')).toEqual([expect.anything(), pinned[0]]);
});

test('if another device has also changed the links, a save shows the changes instead of overwriting them', async () => {
  const { id } = product('Telur Ayam 1 kg');
  testShop().store.add('cross-sell-links', { shop_id: 1, product_id: id, links: [link('Korek Gas')] });
  await openProduct(id);
  await type('Label (opsional)', 'Murah');
  // Changes the store behind the open draft, as another device would: a new label on the same link
  // and one more link.
  testShop().store.change(testShop().store.where('cross-sell-links', 'product_id', id)[0], {
    links: [{ ...link('Korek Gas'), label: 'Praktis' }, link('Gula Pasir 1 kg')],
  });
  await press('Simpan');
  await screen.findByText(/^Kini di perangkat lain: Korek Gas · .* · Praktis$/);
  // Still the two links of the other device, so the refused save has overwritten nothing.
  expect(linksOf('Telur Ayam 1 kg')).toHaveLength(2);
  // Dropping the draft shows the list of the other device, including the link this page had not
  // loaded before.
  await press('Batalkan');
  await screen.findByText('Gula Pasir 1 kg');
  await screen.findByText('2/20');
});

/**
 * Hooks need a component, so this button gives the test a way to call the mutation.
 */
function Unlink() {
  const unlink = useUnlinkMutation(product('Mi Goreng Instan').id);
  return <Button label="Unlink" onPress={() => unlink(product('Telur Ayam 1 kg').id)} />;
}

test('a product whose last link is removed disappears from the overview', async () => {
  // Both are rendered in one tree and so share a query cache. Without that, the removal could not
  // refresh the overview.
  await renderScreen(
    <>
      <CrossSellScreen />
      <Unlink />
    </>,
    { path: '/cross-sell' },
  );
  await screen.findByText('Mi Goreng Instan');
  await press('Unlink');
  await gone('Mi Goreng Instan');
});

test('the overview leaves out rows without a product', async () => {
  // The first row has an id of its own but no product_id, so it must be dropped.
  const rows = [{ id: 1 }, { product_id: 2, product_name: 'Teh Tubruk', link_count: 1 }];
  const restore = intercept(/cross-sell\/products\?/, respondWith(200, { status: true, data: rows }));
  await openOverview();
  // Restores the requests even if the text does not appear.
  await screen.findByText('Teh Tubruk').finally(restore);
  expect(screen.getAllByText(/produk terkait$/)).toHaveLength(1);
});

test('a product with the maximum number of links accepts no more links', async () => {
  // One link with a maximum of 1 means the list is full from the start. Records without a product
  // are shown by id, hence "#3" below.
  const data = { links: [{ related_product_id: 2 }], suggestions: [{ related_product_id: 3, pair_orders: 4 }] };
  const stop = intercept(/products\/1$/, respondWith(200, { status: true, data, meta: { max_links: 1 } }));
  await openProduct(1);
  // Opens a draft first, so that the pin tries to join the draft and is not sent directly.
  await type('Label (opsional)', 'x');
  await press('Sematkan: #3');
  // After the refused pin, the message is on screen twice, the search field is missing and the
  // count is still 1/1.
  expect(screen.getAllByText('Paling banyak 1 produk terkait.')).toHaveLength(2);
  expect([screen.queryByPlaceholderText(SEARCH), screen.getAllByText('1/1').length]).toEqual([null, 1]);
  stop();
});

// The three cases end at different points: an id that is not a number, a user whose role has no
// access, and an id that the back end does not know.
test.each([
  ['abc', undefined, 'Belum ada produk yang dipilih'],
  ['1', 'kasir@melati.test', 'Tidak tersedia untuk kasir'],
  ['99999', undefined, 'Data tidak ditemukan'],
])('the page of product %s (user: %s, undefined is the owner) says "%s" and shows no links', async (id, as, message) => {
  await openProduct(id, as);
  await screen.findByText(message);
  // Waiting for the message first matters, because the links are also absent while the page is
  // still loading.
  await gone('Pilihan Anda');
});
