import { act, screen, waitFor } from '@testing-library/react-native';
import { t } from '@/core/i18n/translate';
import { exportCsv } from '@/platform/files/shareFile';
import { setClock } from '@/testing/clock';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, texts, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { StockAdjustmentsScreen } from '../adjustments/StockAdjustmentsScreen';
import { AddonRecipeScreen, ProductRecipeScreen } from './editor/RecipeScreens';
import { RecipesScreen } from './hub/RecipesScreen';
import { IngredientsScreen } from './ingredients/IngredientsScreen';
import { IngredientUsageScreen } from './usage/IngredientUsageScreen';

jest.mock('@/platform/files/shareFile', () => ({ exportCsv: jest.fn(async () => {}) }));

const as = 'owner@kenanga.test';
const { store } = testShop();
const product = (name: string) => store.where('products', 'product_name', name).find((row) => row.shop_id === 2)!;
const openRecipe = (name: string) =>
  renderScreen(<ProductRecipeScreen />, { as, path: `/product-recipe?id=${product(name).id}` });
const openIngredients = () => renderScreen(<IngredientsScreen />, { as, path: '/ingredients' });
const openHub = () => renderScreen(<RecipesScreen />, { as, path: '/recipes' });

async function addLine(name: string, unit: string, qty: string) {
  await press('Tambah bahan');
  await press(`${name} (${unit})`);
  await type(`Takaran ${name}`, qty);
}

test.each([
  ['kasir@melati.test', 'Bukan untuk kasir'],
  ['owner@melati.test', 'Khusus usaha makanan dan minuman'],
])('recipes are closed to %s and send no request', async (as, title) => {
  const request = jest.fn(noConnection);
  const stop = intercept(/api\/(recipes|ingredients)/, request);
  await renderScreen(<RecipesScreen />, { as, path: '/recipes' });
  await screen.findByText(title);
  stop();
  expect(request).not.toHaveBeenCalled();
});

test('an ingredient is created, changed and deleted', async () => {
  await openIngredients();
  await press('Tambah bahan');
  await press('Buat');
  await screen.findByText('Isi nama bahan.');
  await type('Nama bahan', ' Santan ');
  await press('ml');
  await type('Modal per ml (Rp)', '25a');
  await type('Stok awal (ml)', '3000');
  await press('Buat');
  await screen.findByText(/3\.000 ml · Rp\s25 per ml/);
  expect(product('Santan')).toMatchObject({ is_ingredient: 1, stock: 3000, reorder_point: null });

  await press('Santan');
  await type('Batas menipis (ml)', '4000');
  await type('SKU', '');
  await press('Simpan');
  await screen.findByText('Bahan tersimpan');
  expect(product('Santan').sku).toMatch(/^P-/);
  await press(/^Menipis/);
  await gone('Beras');
  await press(/Aksi lainnya.*Santan/);
  await press('Hapus');
  await screen.findByText('Hapus bahan ini?');
  await press('Hapus');
  await gone('Santan');
  expect(product('Santan').deleted_at).toBeTruthy();
});

test('an ingredient in a recipe keeps its unit and its unedited cost, and cannot be deleted', async () => {
  product('Cabai Merah').cost_price = '55.50';
  await openIngredients();
  await press('Cabai Merah');
  await screen.findByText('Nasi Liwet Ayam · 100 g');
  await press('pcs');
  await press('Simpan');
  await screen.findByText('Bahan tersimpan');
  expect(product('Cabai Merah')).toMatchObject({ ingredient_unit: 'g', cost_price: 55.5 });

  await press(/Aksi lainnya.*Cabai Merah/);
  await press('Hapus');
  await screen.findByText('Hapus bahan ini?');
  await press('Hapus');
  await screen.findAllByText(/masih dipakai di resep/);
});

test('a button in the form of an ingredient saves the edits before it opens another page', async () => {
  await openIngredients();
  await press('Cabai Merah');
  await type('Modal per g (Rp)', '77');
  await press('Sesuaikan stok');
  await gone('Modal per g (Rp)');
  expect(product('Cabai Merah').cost_price).toBe(77);
});

test('after a refused save, a button in the form of an ingredient does not discard the edits', async () => {
  await openIngredients();
  await press('Cabai Merah');
  await type('Modal per g (Rp)', '79');
  const stop = intercept(/PUT .*ingredients/, respondWith(422, { status: false, message: 'Ditolak' }));
  await press('Simpan');
  await screen.findByText('Ditolak');
  stop();
  await press('Sesuaikan stok');
  await gone('Modal per g (Rp)');
  expect(product('Cabai Merah').cost_price).toBe(79);
});

test('a button in the form of an ingredient does not save an unreadable number', async () => {
  const before = product('Cabai Merah').cost_price;
  await openIngredients();
  await press('Cabai Merah');
  await type('Modal per g (Rp)', '7,5');
  await press('Sesuaikan stok');
  await screen.findByText(t('id', 'fields.whole'));
  expect(product('Cabai Merah').cost_price).toBe(before);
});

test('an ingredient that is saved slowly opens no other page after its form was closed', async () => {
  const app = await openIngredients();
  await press('Cabai Merah');
  await type('Modal per g (Rp)', '78');
  const respond = holdResponses(/(PUT|PATCH|POST) .*(products|ingredients)/);
  await press('Sesuaikan stok');
  await screen.findByText('Menyimpan…');
  await press('Batal');
  respond();
  await screen.findByText('Bahan tersimpan');
  await act(async () => {});
  expect(app.getPathname()).toBe('/ingredients');
});

test('if an ingredient is reopened during its save, its form closes, because the form shows the old cost', async () => {
  await openIngredients();
  await press('Cabai Merah');
  await type('Modal per g (Rp)', '56');
  const respond = holdResponses(/PUT .*ingredients/);
  await press('Simpan');
  await waitFor(() => expect(product('Cabai Merah').cost_price).toBe(56));
  await press('Batal');
  await gone('Modal per g (Rp)');
  await press('Cabai Merah');
  respond();
  await gone('Modal per g (Rp)');
});

test('if an ingredient is reopened and edited during its save, its form stays open, and the edit can be saved', async () => {
  await openIngredients();
  await press('Cabai Merah');
  await type('Modal per g (Rp)', '57');
  const respond = holdResponses(/PUT .*ingredients/);
  await press('Simpan');
  await waitFor(() => expect(product('Cabai Merah').cost_price).toBe(57));
  await press('Batal');
  await gone('Modal per g (Rp)');
  await press('Cabai Merah');
  await type('SKU', 'CABAI-9');
  respond();
  await screen.findByText('Bahan tersimpan');
  await press('Simpan');
  await gone('Modal per g (Rp)');
  expect(product('Cabai Merah')).toMatchObject({ cost_price: 57, sku: 'CABAI-9' });
});

test('the cost of a recipe changes while the user types, and becomes the cost price only when the owner applies it', async () => {
  await openRecipe('Nasi Tutug Oncom');
  await addLine('Beras', 'g', '1,5');
  await press('kg');
  await type('Susut (%)', '90,5');
  await screen.findByText(/susut antara 0 dan 90/);
  expect(screen.getByRole('button', { name: 'Simpan resep' })).toBeDisabled();
  await type('Susut (%)', '10');
  await type('Hasil (porsi)', '7,5');
  await screen.findByText(/^Rp\s14\.920 \(82,9%\)/);

  const stop = intercept(/recipes\/product/, respondWith(200, { status: false, code: 'UNIT_MISMATCH' }));
  await press('Simpan resep');
  await screen.findByText('Satuan tidak cocok dengan satuan bahannya.');
  stop();
  await press('Simpan resep');
  await screen.findByText('Resep tersimpan.');
  await screen.findByDisplayValue('1500');

  await press('Pakai sebagai harga modal');
  await screen.findByText(/7\.500 → Rp\s3\.080/);
  expect(product('Nasi Tutug Oncom').cost_price).toBe(7500);
  await press('Terapkan');
  await screen.findByText(/Harga modal sekarang: Rp\s3\.080/);

  await press('Hapus resep');
  await screen.findByText('Belum ada bahan di resep ini.');
  expect(product('Nasi Tutug Oncom').cost_price).toBe(3080);
});

test('while a recipe is saved, the user cannot add an ingredient, which would be lost', async () => {
  await openRecipe('Es Teh Manis');
  await type('Takaran Teh Tubruk', '50,0');
  const respond = holdResponses(/PUT .*recipes/);
  await press('Simpan resep');
  await screen.findByText('Menyimpan…');
  expect(screen.getByLabelText('Tambah bahan')).toBeDisabled();
  respond();
  await screen.findByText('Resep tersimpan.');
  expect(screen.getByLabelText('Tambah bahan')).toBeEnabled();
});

test('each variant keeps its own draft, and saves its own recipe', async () => {
  await openRecipe('Es Teh Manis');
  await type('Takaran Teh Tubruk', '55');
  await press('Biasa');
  await screen.findByText(/mengikuti resep utama/);
  await addLine('Madu', 'ml', '20');
  await press('Simpan resep');
  await screen.findByText('Varian ini punya resep sendiri.');
  await press('Pakai sebagai harga modal');
  await screen.findByText('Dilewati: ada bahan tanpa harga modal.');

  await press('Resep utama');
  expect(screen.getByLabelText('Takaran Teh Tubruk')).toHaveDisplayValue('55');
  await press('Batalkan');
  expect(screen.getByLabelText('Takaran Teh Tubruk')).toHaveDisplayValue('50');
  await gone('Dilewati: ada bahan tanpa harga modal.');
});

test('the recipe of an add-on can be saved, and offers no button to apply its cost', async () => {
  const [{ id }] = store.where('addon-details', 'addon_detail_name', 'Sambal ijo');
  await renderScreen(<AddonRecipeScreen />, { as, path: `/addon-recipe?id=${id}` });
  await addLine('Cabai Merah', 'g', '15');
  await press('Simpan resep');
  await screen.findByText('Hapus resep');
  await gone('Pakai sebagai harga modal');
  expect(store.rows('recipes').at(-1)).toMatchObject({ dish_table: 'addon-details', dish_id: id, lines: [{ qty: 15 }] });
});

test('the recipe overview shows new costs of ingredients, and can apply them to all products at once', async () => {
  product('Jeruk Peras').cost_price = 60;
  await openHub();
  await screen.findByText('-20%');
  await press('Belum lengkap');
  await gone('Es Jeruk');
  await screen.findByText('Ayam Bakar Madu');
  await press('Lihat perubahan');
  await press(/^Terapkan/);
  await screen.findByText(/harga modal diperbarui/);
  expect([product('Es Jeruk').cost_price, product('Ayam Bakar Madu').cost_price]).toEqual([10_800, 11_000]);

  await press('Sisa porsi');
  await screen.findByText('Dibatasi Jeruk Peras');
  expect(texts(/^\d+ porsi$/).slice(0, 3)).toEqual(['0 porsi', '0 porsi', '8 porsi']);
});

test('the stock rule changes on the page only after the back end has saved it', async () => {
  await openHub();
  await press('Aturan');
  await screen.findByText(/Pesanan tetap diterima/);
  const stop = intercept(/recipes\/settings/, respondWith(403, { status: false }));
  await press('Tolak pesanan');
  await screen.findByText('Peran Anda tidak boleh melakukan ini.');
  await gone(/Pesanan ditolak/);
  stop();
  await press('Tolak pesanan');
  await screen.findByText(/Pesanan ditolak/);

  const restore = intercept(/recipes\/settings/, (send) => {
    restore();
    return loseResponse(send);
  });
  await press('Tetap jual');
  await screen.findByText(/Pesanan tetap diterima/);
});

test('the usage report shows whole units and exports the exact figures', async () => {
  const row = { ingredient_id: 9, name: '=Gula, halus', unit: 'g', used: '2.50', used_cost: 40, purchased: 0, current_stock: 7 };
  const data = [{ ...row, shortfall: 2, shortfall_events: 1, adjusted_in: 0, adjusted_out: 3, opname_delta: 4 }];
  const summary = { ingredients: 1, used_cost: 40, shortfall_events: 1 };
  const range = { date_from: '2025-03-01', date_to: '2025-03-31' };
  const stop = intercept(/usage-report/, respondWith(200, { status: true, data, summary, range }));
  await renderScreen(<IngredientUsageScreen />, { as, path: '/ingredient-usage' });
  for (const text of [/^3 g \(Rp\s40\)/, '+0 / -3 g', '+4 g', '2 g (1 kali)', /^1 kali bahan/]) await screen.findByText(text);
  await press('Ekspor CSV');
  await screen.findByText('1 bahan diekspor');
  stop();
  const [name, text] = jest.mocked(exportCsv).mock.calls[0];
  expect([name, text.split('\n')[1]]).toEqual([
    'ingredient-usage-2025-03-01-2025-03-31.csv',
    `9,"'=Gula, halus",g,2.5,40,2,0,0,3,4,7`,
  ]);
});

test('a report that fails to load does not look empty and can be retried', async () => {
  const stop = intercept(/cost-report/, respondWith(200, { status: false, message: 'Laporan gagal' }));
  await openHub();
  await screen.findByText('Laporan gagal');
  await gone('Belum ada resep di sini');
  stop();
  await press('Coba lagi');
  await screen.findByText('Nasi Liwet Ayam');
});

test('an ingredient that was viewed before is adjusted with its new stock', async () => {
  await renderScreen(<IngredientsScreen />, {
    as,
    path: '/ingredients',
    routes: { 'stock-adjustments': StockAdjustmentsScreen },
  });
  await press('Cabai Merah');
  await screen.findByText('Nasi Liwet Ayam · 100 g');
  await press('Batal');
  store.change(product('Cabai Merah'), { stock: 4321 });
  setClock(Date.now() + 60_000);
  await press(/Aksi lainnya.*Cabai Merah/);
  await press('Sesuaikan stok');
  await press('Pilih alasan');
  await press(/^Rusak \(/);
  await screen.findByText('Stok sekarang: 4.321 g');
});
