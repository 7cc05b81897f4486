/*
 * Sends label requests to a sample shop as different users and checks the answers, first the
 * refusals with their codes, then the assignment of barcodes. All cases share one shop, and the
 * last test writes barcodes into it. The refusal cases must therefore run first: "Telur Ayam 1 kg"
 * would no longer count as an item without a barcode after the assignment.
 */
import { createShop } from '../../createShop';
import { visit } from '../../visit';

const shop = createShop();
const idOf = (name: string) => shop.store.where('products', 'product_name', name)[0].id;
const jobOf = (name: string, copies = 1, more = {}) => ({ items: [{ product_id: idOf(name), copies }], ...more });

test.each([
  ['owner@melati', 'render-data', jobOf('Roti Tawar', 501), 'LABEL_LIMIT_EXCEEDED'],
  ['owner@melati', 'render-data', jobOf('Air Mineral'), 'VARIANT_REQUIRED'],
  ['owner@melati', 'render-data', jobOf('Permen Jahe Isi 20'), 'BARCODE_INVALID'],
  ['owner@melati', 'render-data', jobOf('Telur Ayam 1 kg', 1, { on_missing_barcode: 'skip' }), 'NOTHING_TO_RENDER'],
  ['owner@kenanga', 'preview', jobOf('Roti Tawar'), 'NOT_FOUND'],
  ['kasir@melati', 'assign-barcodes', { all_missing: true }, 'ROLE_FORBIDDEN'],
])('a request of %s for %s with %j is refused with %s', async (who, path, body, code) => {
  const ask = await visit(shop, `${who}.test`);
  expect(await ask(`labels/${path}`, 'POST', body)).toMatchObject({ status: false, code });
});

test('new barcodes are assigned only to products of the shop, and only to those without a barcode', async () => {
  const assign = async (who: string) =>
    (await (await visit(shop, who))('labels/assign-barcodes', 'POST', { all_missing: true })).data;
  // If this call also changed other shops, the next one would find nothing left to assign.
  await assign('owner@kenanga.test');
  expect(await assign('owner@melati.test')).toEqual({ assigned_count: 2, remaining_missing: 0 });
  expect(shop.store.find('products', idOf('Permen Jahe Isi 20'))?.barcode).toBe('8991234567890');
});
