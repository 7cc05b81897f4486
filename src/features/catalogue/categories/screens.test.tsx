/*
 * Runs the screens for groups, categories and tags against a sample shop, the way a person uses
 * them: pressing labels, typing and waiting for texts. The labels are Indonesian, as the screens
 * show them here. Several tests also look at the stored row after a save, so they cover the form,
 * the payload and the reloaded list together. To cause a failure, a test intercepts a request and
 * answers with status 200 and a body that reports the failure.
 */
import { screen } from '@testing-library/react-native';
import { intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { visit } from '../../../../sample-shop/visit';
import { GroupsScreen } from './GroupsScreen';
import { ProductCategoriesScreen } from './ProductCategoriesScreen';
import { TagsScreen } from './TagsScreen';

/**
 * Gives the row that a test has just created, as long as nothing else has been added to the table
 * since.
 */
const newestRow = (table: string) => testShop().store.rows(table).at(-1);

/**
 * The menu and the confirmation use the same button text. Waiting for the question in between
 * makes sure that the second press confirms.
 */
async function deleteRow(name: string) {
  await press(`Aksi lainnya: ${name}`);
  await press('Hapus');
  await screen.findByText(/akan dihapus/);
  await press('Hapus');
}

test('a group of categories can be created, renamed and deleted', async () => {
  await renderScreen(<GroupsScreen />, { path: '/groups' });
  await press('Tambah grup');
  // A name of only spaces must count as missing.
  await type('Nama', '  ');
  await press('Buat');
  await screen.findByText('Wajib diisi');
  await type('Nama', ' Segar ');
  await type('Urutan', '07');
  await press('Buat');
  await screen.findByText('Urutan 7');

  await press('Segar');
  // An emptied position is stored as 0.
  await type('Urutan', '');
  await press('Simpan');
  await gone('Urutan 7');
  expect(newestRow('product-category-groups')).toMatchObject({ group_name: 'Segar', sort_order: 0 });

  // The search stays active after the deletion, so the list must say that nothing matches and not
  // that there are no groups.
  await type('Cari grup', 'SEG');
  await deleteRow('Segar');
  await screen.findByText('Tidak ada grup yang cocok.');
});

test('if the groups fail to load, the page does not say that there are none', async () => {
  intercept(/product-category-groups/, respondWith(200, { status: false }));
  await renderScreen(<GroupsScreen />, { path: '/groups' });
  await screen.findByText('Unable to load category groups', {}, { timeout: 5000 });
});

test('the till shows a new category, and a category with products cannot be deleted', async () => {
  await renderScreen(<ProductCategoriesScreen />, { path: '/product-categories' });
  await screen.findByText('Sembako');
  await press('Tambah kategori');
  await type('Nama', ' Beku ');
  await press(/Grup kategori/);
  await press('Kebutuhan Rumah');
  await press('Buat');
  await screen.findByText('Beku');
  // Reads through the API of the till as a separate user, so the check does not depend on what
  // this screen has cached.
  const callTillApi = await visit(testShop(), 'kasir@melati.test');
  expect((await callTillApi('pos/product-categories?deleted_at:isNull=true')).data.at(-1)).toMatchObject({
    product_category_name: 'Beku',
    product_category_group_id: 2,
    image_url: null,
  });

  // The refusal leaves the confirmation open, so it must be closed before the next row can be
  // deleted.
  await deleteRow('Sembako');
  await screen.findAllByText(/masih berisi \d+ produk/);
  await press('Jangan');
  await deleteRow('Beku');
  await gone('Beku');
});

test('the list grows by twenty categories, and a failed search does not show the rows of the previous search', async () => {
  // Adds 45 rows, from 10 to 54. The first 20 leave 25, the next 20 leave 5, and the last press
  // shows number 54.
  for (let n = 10; n < 55; n += 1) testShop().store.add('product-categories', { shop_id: 1, product_category_name: `Rak ${n}` });
  await renderScreen(<ProductCategoriesScreen />, { path: '/product-categories' });
  await type('Cari kategori', ' rak ');
  await press('Tampilkan lebih banyak · 25 lagi');
  await press('Tampilkan lebih banyak · 5 lagi');
  await screen.findByText('Rak 54');
  await gone(/Tampilkan lebih banyak/);

  // Only the tags fail, but they belong to the same query as the categories, so the category list
  // must show the error.
  intercept(/product-tags/, respondWith(200, { status: false, message: 'Sedang sibuk' }));
  await type('Cari kategori', 'kopi');
  await screen.findByText('Sedang sibuk', {}, { timeout: 5000 });
  expect(screen.queryByText('Rak 10')).not.toBeOnTheScreen();
});

test('a tag can be added to a suggested group, and a refusal with status 200 keeps the form open', async () => {
  await renderScreen(<TagsScreen />, { path: '/tags' });
  await screen.findByText('Sorotan · 2');
  await press('Tambah tag');
  await type('Nama', 'Hemat');
  await press('Sorotan');
  // The letter is dropped, and the remaining 123456 is cut to 9999.
  await type('Urutan dalam grup', '12a3456');
  // A new tag starts as active, so this press turns it off.
  await press('Aktif');
  await press('Buat');
  await screen.findByText('Sorotan · 3');
  expect(newestRow('product-tags')).toMatchObject({ tag_name: 'Hemat', group_name: 'Sorotan', group_sort: 9999, is_active: 0 });

  await press('Hemat');
  // One character more than the limit of 40.
  await type('Nama grup', 'x'.repeat(41));
  await press('Simpan');
  await screen.findByText('Nama grup paling banyak 40 karakter');
  await type('Nama grup', '  ');
  await press('Simpan');
  await screen.findByText('Tanpa grup · 2');
  expect(newestRow('product-tags')?.group_name).toBeNull();

  // The form must show the text from `message_i18n` and not the plain `message`.
  const refusal = { status: false, code: 'VALIDATION_ERROR', message: 'x', message_i18n: { id: 'Nama sudah ada' } };
  // The pattern needs an id after the slash, so the list of tags still loads.
  intercept(/product-tags\/\d/, respondWith(200, refusal));
  await press('Hemat');
  await press('Simpan');
  await screen.findByText('Nama sudah ada');
});
