import { startCount } from '../../sample-shop/domains/stock/counts';
import { press } from '../openApp.mjs';
import { pressAfterPause, slowDown, timeOf, timeOfKeys } from './measure.mjs';

const LINES = 300;

/** Measures a stock count with 300 lines, all on one page. */
export default async function count(visit) {
  const { store } = visit.shop;
  const [model] = store.where('products', 'product_name', 'Gula Pasir 1 kg');
  const [branch] = store.where('shop-branches', 'shop_id', model.shop_id);
  const goods = Array.from({ length: LINES }, (_, i) =>
    store.add('products', { ...model, id: 0, product_name: `Barang ${101 + i}`, sku: `B-${101 + i}` }),
  );
  const { id } = startCount(store, { shop_id: model.shop_id, counted_branch_id: branch.id, title: 'Gudang' }, goods);

  const page = await visit.open(`/stock-opname-session?id=${id}`);
  const field = (line) => page.getByLabel(`Hitungan Barang ${100 + line}`, { exact: true });
  for (let shown = 50; shown < LINES; shown += 50) {
    await press(page, 'Tampilkan lebih banyak.*');
    await field(shown + 50).waitFor();
  }
  await slowDown(page);

  const key = await timeOfKeys(page, field(150), '1234567');
  await page.getByText('Semua hitungan tersimpan').waitFor();
  await field(151).click();
  const firstKey = await timeOf(page, () => pressAfterPause(page, '4'));
  await page.getByText('Semua hitungan tersimpan').waitFor();
  const searchKey = await timeOfKeys(page, page.getByPlaceholder('Nama, SKU, atau barcode'), 'barang');

  return [
    { what: 'a count of 300 lines: a key in one line', value: key, goal: 50 },
    { what: 'a count of 300 lines: the first key after a save', value: firstKey, goal: 50 },
    { what: 'a count of 300 lines: a key in its search', value: searchKey, goal: 50 },
  ];
}
