/*
 * Drives the order form as a user would, by label and typed text, against the tables of a test
 * shop. A test opens the form by its route, acts on it, and then checks the screen, the path or
 * the stored rows. Lost, held or refused responses are set up with the intercept helpers, which
 * return a function that lets the requests go on as normal. The labels are Indonesian, so the
 * texts here must match the translations.
 */
import { onlineManager } from '@tanstack/react-query';
import { act, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { PurchaseOrderFormScreen } from './PurchaseOrderFormScreen';

const { store } = testShop();
/**
 * Returns the stored row itself, and some tests rely on this: they change the row directly or look
 * at it again after a save.
 */
const firstRow = (table: string, column: string, value: string) => store.rows(table).find((row) => row[column] === value)!;
const newestOrder = () => store.rows('purchase-orders').at(-1)!;
const openForm = (query = '', as?: string) =>
  renderScreen(<PurchaseOrderFormScreen />, { path: `/purchase-order-form${query}`, as });

async function addProduct(name: string) {
  await type('Nama, SKU, atau barcode', name);
  // Waits for the search to bring exactly one match. The anchors rule out longer names that
  // contain this one.
  await waitFor(() => expect(screen.queryAllByRole('button', { name: new RegExp(`^${name}$`) }).length).toBe(1));
  await press(new RegExp(`^${name}$`));
}

async function saveDraft() {
  // The button is disabled while the branches load, and a press before that would do nothing.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Simpan draf' })).toBeEnabled());
  await press('Simpan draf');
}

test('a double tap saves an order with a new supplier, a variant, a branch and a decimal tax rate only once', async () => {
  const app = await openForm();
  const before = store.rows('purchase-orders').length;
  await addProduct('Kaus Polos');
  await screen.findByText('Pilih varian');
  await press('Simpan draf');
  await screen.findByText('Pilih pemasok dulu.');
  await screen.findByText('Baris 1: Pilih variannya dulu.');

  await press('Pemasok baru');
  await type('Nama pemasok', 'Konveksi Jaya');
  await press('Buat');
  await screen.findByText('Pemasok ditambahkan');
  await press('Varian');
  await press('Hitam / L');
  await press('Cabang');
  await press('Gudang Bogor');
  await type('Jumlah', '10');
  await type('Diskon', '20.000');
  await type('Pajak', '12,5');
  // The unit cost is not typed, so the form must have filled it in. With 30.000 the sum is 10 ×
  // 30.000 − 20.000 = 280.000, and 12,5% tax adds 35.000, which gives 315.000.
  await screen.findByText(/^Rp.315\.000$/);
  await press('Simpan draf');
  // The label changes during a save, so the second tap accepts either text.
  await press(/^(Simpan draf|Menyimpan…)$/);

  await waitFor(() => expect(app.getPathnameWithParams()).toBe(`/purchase-order-detail?id=${newestOrder().id}`));
  expect(store.rows('purchase-orders')).toHaveLength(before + 1);
  expect(newestOrder()).toMatchObject({
    status: 'DRAFT',
    supplier_id: firstRow('suppliers', 'supplier_name', 'Konveksi Jaya').id,
    branch_id: firstRow('shop-branches', 'branch_name', 'Gudang Bogor').id,
    tax_rate: 12.5,
    lines: [{ product_variant_id: firstRow('product-variants', 'product_variant_name', 'Hitam / L').id, qty_ordered: 10 }],
  });
});

test('after a lost connection, the user can still choose the branch and the variant of a new order', async () => {
  const restore = intercept(/shop-branches|product-variants/, noConnection);
  await openForm(`?supplier_id=${newestOrder().supplier_id}`);
  await addProduct('Kaus Polos');
  // One retry line belongs to the branches and one to the variants. Each repeats just its own
  // read, so the test presses twice.
  await waitFor(() => expect(screen.getAllByText('Coba lagi')).toHaveLength(2));
  restore();
  await press('Coba lagi');
  await press('Varian');
  await press('Hitam / L');
  await press('Coba lagi');
  await press('Cabang');
  await press('Gudang Bogor');
  await press('Simpan draf');
  await screen.findByText('Draf tersimpan');
  expect(newestOrder()).toMatchObject({
    branch_id: firstRow('shop-branches', 'branch_name', 'Gudang Bogor').id,
    lines: [{ product_variant_id: firstRow('product-variants', 'product_variant_name', 'Hitam / L').id }],
  });
});

test('a new supplier that is saved late does not replace the supplier that the user has chosen since', async () => {
  await openForm();
  await press('Pemasok baru');
  await type('Nama pemasok', 'Konveksi Lambat');
  // Holds just the request that creates the supplier, so the lists can still be read while it
  // waits.
  const respond = holdResponses(/POST .*suppliers/);
  await press('Buat');
  await press('Batal');
  await press('Pemasok');
  await press('CV Sumber Pangan');
  // The creation succeeds only now, after another supplier was picked, and that choice must stay.
  respond();
  await screen.findByText('Pemasok ditambahkan');
  screen.getByText('CV Sumber Pangan');
});

test('the form keeps typed values after a lost response, and the draft stays saved if marking it as ordered fails', async () => {
  const draft = firstRow('purchase-orders', 'status', 'DRAFT');
  await openForm(`?id=${draft.id}`);
  await type('Jumlah', '45');
  // The response is lost, so the app cannot tell whether the order was saved, and the message says
  // "mungkin" (maybe).
  const restore = intercept(/PUT .*purchase-orders/, loseResponse);
  await press('Simpan draf');
  await screen.findByText(/mungkin/i);
  restore();

  await type('Harga beli satuan', '26000');
  // This refusal comes with HTTP status 200, so `status: false` in the body is what marks it as
  // one.
  const allowOrdering = intercept(/mark-ordered$/, respondWith(200, { status: false, message: 'Belum bisa' }));
  await press('Simpan & pesan');
  await press('Tandai dipesan');
  await screen.findByText('Belum bisa');
  await screen.findByText('Draf tersimpan');
  allowOrdering();
  // The quantity typed before the lost response and the cost typed after it are both stored. Just
  // the step to ORDERED failed.
  expect(draft).toMatchObject({ status: 'DRAFT', lines: [{ qty_ordered: 45, unit_cost: 26_000 }] });
});

test('an order that another device has changed is not placed before the user has seen the changes', async () => {
  const [draft] = store.where('purchase-orders', 'status', 'DRAFT');
  await openForm(`?id=${draft.id}`);
  await type('Jumlah', '46');
  const other = firstRow('products', 'product_name', 'Gula Pasir 1 kg');
  // Changes the stored order without telling the form, as a save from another device would.
  draft.lines = [...draft.lines, { ...draft.lines[0], id: 9999, product_id: other.id, product_name: other.product_name }];
  const placeOrder = async () => {
    await press('Simpan & pesan');
    await press('Tandai dipesan');
  };
  await placeOrder();
  await screen.findByText(/^Belum disimpan.* kini tampil di sini/);
  await screen.findByText('Gula Pasir 1 kg');
  expect(draft.status).toBe('DRAFT');
  // The added line is on the screen now, so the same steps go through. The typed 46 must have
  // survived next to the new line.
  await placeOrder();
  await waitFor(() => expect(draft).toMatchObject({ status: 'ORDERED', lines: [{ qty_ordered: 46 }, { product_id: other.id }] }));
});

test('a new order counts as saved even if the response does not contain the order', async () => {
  const app = await openForm(`?supplier_id=${newestOrder().supplier_id}`);
  // The body has no order and so no id to open, which is why the list is expected and not the
  // detail page.
  const restore = intercept(/purchase-orders$/, respondWith(200, { status: true }));
  await saveDraft();
  await waitFor(() => expect(app.getPathname()).toBe('/purchase-orders')).finally(restore);
});

test('if the user leaves the form during the save, the order opens when the user returns', async () => {
  const app = await openForm(`?supplier_id=${newestOrder().supplier_id}`);
  const respond = holdResponses(/purchase-orders/);
  await saveDraft();
  act(() => router.push('/sales'));
  // The save ends while another page is in front. The toast appears, but the path must not change
  // until the user goes back.
  await act(async () => respond());
  await screen.findByText('Draf tersimpan');
  expect(app.getPathname()).toBe('/sales');
  act(() => router.back());
  await waitFor(() => expect(app.getPathnameWithParams()).toBe(`/purchase-order-detail?id=${newestOrder().id}`));
});

test('an order that has been placed cannot be edited in the form', async () => {
  const app = await openForm(`?id=${firstRow('purchase-orders', 'status', 'ORDERED').id}`);
  await press('Buka PO');
  expect(app.getPathname()).toBe('/purchase-order-detail');
});

test('an order for an ingredient starts with the missing quantity, and can be saved as soon as the branches have loaded', async () => {
  const chicken = firstRow('products', 'product_name', 'Ayam Potong');
  // The quantity to order is 8000 − 6500 = 1500. The cost price of 99 differs from the 38 expected
  // below, which shows that the cost comes from the last purchase.
  Object.assign(chicken, { stock: 6500, reorder_point: 8000, cost_price: 99 });
  const respond = holdResponses(/shop-branches/);
  await openForm(`?ingredient_id=${chicken.id}`, 'owner@kenanga.test');
  await screen.findByText('Jumlah (g)');
  // Without the choice of a branch, the goods would go to the default branch.
  expect(screen.getByRole('button', { name: 'Simpan draf' })).toBeDisabled();
  respond();
  await saveDraft();
  await screen.findByText('Draf tersimpan');
  expect(newestOrder()).toMatchObject({
    supplier_id: firstRow('suppliers', 'supplier_name', 'Pasar Induk Bu Eni').id,
    lines: [{ product_id: chicken.id, qty_ordered: 1500, unit_cost: 38 }],
  });
});

test('if the ingredient of an order fails to load, a message says so, and the form has only the last supplier', async () => {
  const chicken = firstRow('products', 'product_name', 'Ayam Potong');
  // The read of the ingredient fails, but the last purchase still loads, so its supplier is filled
  // in.
  intercept(/ingredients\/\d/, noConnection);
  await openForm(`?ingredient_id=${chicken.id}`, 'owner@kenanga.test');
  await screen.findByText('Pasar Induk Bu Eni');
  screen.getByText(/^Tidak ada koneksi/);
  expect(screen.queryByText('Ayam Potong')).toBeNull();
});

test('the page says if suggestions fail to load, filters them by supplier, and never adds one twice', async () => {
  const restore = intercept(/reorder-suggestions/, noConnection);
  await openForm(`?suggest=1&supplier_id=${firstRow('suppliers', 'supplier_name', 'CV Sumber Pangan').id}`);
  await screen.findByText(/^Tidak ada koneksi/);
  restore();
  await press(/Coba lagi/);
  await screen.findByText('Roti Tawar');
  expect(screen.queryByText('Kopi Bubuk 250 g')).not.toBeOnTheScreen();
  await press('Roti Tawar');
  await press('Hanya dari CV Sumber Pangan');
  await screen.findByText('Kopi Bubuk 250 g');
  await press(/^Tambah \(/);
  await press('Saran pesan ulang');
  await press('Hanya dari CV Sumber Pangan');
  await screen.findByText('Tambah (1)');
  // This product is already a line of the order, so it is disabled and not part of the count.
  // Setting the quantity of the remaining one to 0 takes the count from 1 to 0.
  expect(screen.getByRole('checkbox', { name: 'Kopi Bubuk 250 g' })).toBeDisabled();
  await type('Jumlah', '0');
  await screen.findByText('Tambah (0)');
});

test('suggestions stay visible while they are re-read after a lost connection', async () => {
  await openForm('?suggest=1');
  const { children } = await screen.findByText(/^Tambah \([1-9]/);
  // On reconnecting, TanStack Query re-reads data that is stale, so time passes first. The
  // response is then held, and the old count must stay on the screen.
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  const respond = holdResponses(/reorder-suggestions/);
  onlineManager.setOnline(false);
  onlineManager.setOnline(true);
  await act(() => jest.advanceTimersByTimeAsync(100));
  screen.getByText(String(children));
  respond();
});

test('suggestions from before an order are not offered again while the new suggestions load', async () => {
  const app = await openForm('?suggest=1');
  await press(/^Tambah \([1-9]/);
  await press('Pemasok');
  await press('CV Sumber Pangan');
  await press('Simpan & pesan');
  await press('Tandai dipesan');
  await waitFor(() => expect(app.getPathname()).toBe('/purchase-order-detail'));
  // Holds the new suggestions back, so a count above 0 could come only from the ones read before
  // the order.
  const respond = holdResponses(/reorder-suggestions/);
  act(() => router.push('/purchase-order-form?suggest=1'));
  await screen.findByText('Tambah (0)');
  respond();
  await screen.findByText('Tidak ada saran');
});
