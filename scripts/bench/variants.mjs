import { press, type } from '../openApp.mjs';
import { slowDown, timeOf, timeOfKeys } from './measure.mjs';

const OPTIONS = {
  Bahan: ['Katun', 'Linen', 'Rayon'],
  Ukuran: ['XS', 'S', 'M', 'L', 'XL'],
  Warna: ['Hitam', 'Putih', 'Merah', 'Biru', 'Hijau'],
};

/** Creates 3 × 5 × 5 variants, changes all their prices and SKUs in one step, and searches them. */
export default async function variants(visit) {
  const [product] = visit.shop.store.where('products', 'product_name', 'Gula Pasir 1 kg');
  const page = await visit.open(`/product-variants?id=${product.id}`);
  const field = (name) => page.getByRole('textbox', { name, exact: true }).last();
  // Replace non-breaking spaces, which the app writes between a number and its word.
  const shows = (text) => document.body.textContent.replace(/\s/g, ' ').includes(text);

  for (const [i, [name, values]] of Object.entries(OPTIONS).entries()) {
    await press(page, 'Tambah opsi.*');
    await type(page, `Opsi ${i + 1}`, name);
    for (const [j, value] of values.entries()) {
      if (j > 0) await page.getByRole('button', { name: 'Tambah pilihan' }).last().click();
      await field('Pilihan').fill(value);
    }
  }
  await page.getByText('75 baru').waitFor();
  await slowDown(page);

  const valueKey = await timeOfKeys(page, field('Pilihan'), 'tuasekali');
  const startKey = await timeOfKeys(page, field('Harga'), '1250000');
  await page.getByText('75 baru').waitFor();
  const apply = await timeOf(page, () => press(page, 'Terapkan'), shows, '75 dari opsi');

  await press(page, 'Pilih beberapa');
  const selectAll = await timeOf(page, () => press(page, 'Pilih semua'), shows, 'Ubah (75)');
  await press(page, 'Ubah \\(75\\)');
  const priceKey = await timeOfKeys(page, field('Harga baru'), '1350000');
  await press(page, 'Buat ulang SKU');
  const patternKey = await timeOfKeys(page, field('Pola SKU'), '-baru26');
  const save = await timeOf(page, () => press(page, 'Terapkan'), shows, '75 varian tersimpan');
  const searchKey = await timeOfKeys(page, field('Cari nama atau SKU'), 'linen / xl');

  return [
    { what: '75 variants: a key in a value', value: valueKey, goal: 50 },
    { what: '75 variants: a key in their starting price', value: startKey, goal: 50 },
    { what: '75 variants: a key in the price of all', value: priceKey, goal: 50 },
    { what: '75 variants: a key in the SKU pattern of all', value: patternKey, goal: 50 },
    { what: '75 variants: a key in their search', value: searchKey, goal: 50 },
    { what: '75 variants: until they are made and shown', value: apply },
    { what: '75 variants: selecting all', value: selectAll },
    { what: '75 variants: until a change of all is saved', value: save },
  ];
}
