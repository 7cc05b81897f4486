/*
 * These tests use the add-on screen through its visible texts and accessibility labels, against a
 * sample shop. Each test opens the page with `openPage` and acts as a user would, and most then
 * check the live rows in the store or the options that a till request returns. Several tests make
 * a request fail, or change the store behind the form, and then save a second time, because a
 * retry must neither lose an option nor create it twice. The tests wait for a message on the
 * screen before they read the store, since that message shows that the save has ended.
 */
import { screen } from '@testing-library/react-native';
import { useLocalSearchParams } from 'expo-router';
import { Text } from 'react-native';
import { intercept, loseResponse, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import type { Row } from '../../../../sample-shop/store';
import { visit } from '../../../../sample-shop/visit';
import { AddonsScreen } from './AddonsScreen';

const Recipe = () => <Text>{`Resep ${useLocalSearchParams().id}`}</Text>;
const openPage = (as = 'owner@kenanga.test') =>
  renderScreen(<AddonsScreen />, { path: '/addons', as, routes: { 'addon-recipe': Recipe } });
/**
 * Rows with a `deleted_at` value are left out, so an expected length of 1 means one live row, even
 * if a row with the same name was deleted before.
 */
const storedRows = (table: string, column: string, value: unknown) =>
  testShop()
    .store.where(table, column, value)
    .filter((row) => !row.deleted_at);

/** Returns the options that the till offers with one dish: their names and prices, by group. */
async function offeredAtTill() {
  const callApi = await visit(testShop(), 'owner@kenanga.test');
  const { data } = await callApi('pos/products?product_name=Nasi Bakar Cumi&$relations=[product_addons.addons.addon_details]');
  return Object.fromEntries(
    data[0].product_addons.map(({ addons }: Row) => [
      addons.addon_name,
      addons.addon_details.map((option: Row) => `${option.addon_detail_name} ${option.price}`),
    ]),
  );
}

/** Makes the back end refuse the first request whose body contains `bodyText`. The refusal has HTTP status 200. */
function refuseOnce(bodyText: string) {
  const send = globalThis.fetch;
  let hasRefused = false;
  globalThis.fetch = async (address, init) => {
    // A request without a body is compared as the text "undefined", so it passes through unless
    // `bodyText` occurs in that word.
    if (hasRefused || !String(init?.body).includes(bodyText)) return send(address, init);
    hasRefused = true;
    // The HTTP request itself succeeds here. Only `status: false` in the body tells the app that
    // the save was refused.
    return Response.json({ status: false, message: 'Sedang sibuk' });
  };
}

/**
 * `number` is the position that the new card gets among the visible options, not an id. With three
 * options of which one was removed, the next card is number 3.
 */
async function addOption(number: number, name: string) {
  await press('Tambah pilihan');
  await type(`Nama pilihan: Pilihan ${number}`, name);
}

test('the till offers exactly the saved options, even if the first save stored only some of them', async () => {
  await openPage();
  await screen.findByText('Pilih hingga 2 · 1 habis');
  await press('Tambahan');
  // The dot is the Indonesian thousands separator, so the till must later report 4500 and not 4.5.
  await type('Harga: Pilihan 1', '4.500');
  await press('Hapus pilihan: Pilihan 2');
  await addOption(3, 'Tahu');
  await addOption(4, '');
  await press('Simpan');
  await screen.findByText('Nama pilihan wajib diisi');

  await type('Nama pilihan: Pilihan 4', 'Petai');
  // Only the request for this one option contains the name, because the group and each option are
  // sent separately. The group and the other options are therefore stored by the first save.
  refuseOnce('Petai');
  await press('Simpan');
  await screen.findByText(/belum semua pilihannya. Sedang sibuk/);
  await press('Simpan');
  await screen.findByText('Boleh beberapa · 4 pilihan');
  // "Tahu" was stored by the first save and must appear once after the second. Its price field was
  // left empty, which is saved as 0.
  expect((await offeredAtTill()).Tambahan).toEqual(['Telur ceplok 4500', 'Tempe mendoan 2500', 'Tahu 0', 'Petai 0']);
});

test.each(['re-read', 'not re-read'])(
  'if the response for a new option is lost, a second save does not create the option again (the group was %s in between)',
  async (readMode) => {
    // Each mode uses its own name, so the count at the end cannot include a row from the other
    // mode.
    const name = `Abon ${readMode}`;
    await openPage();
    await press('Tambahan');
    await press('Tambah pilihan');
    await type(/^Nama pilihan: /, name);
    // In the re-read case the form holds an empty price while the request carries 0. The stored
    // option must still be recognised as the one in the form.
    await type(/^Harga: /, readMode === 're-read' ? '' : '4.500');
    let restoreReads = () => {};
    const restore = intercept(/POST .*addon-details/, (send) => {
      // Reads are cut off only when the POST starts, because the page needs them earlier to show
      // the group.
      if (readMode === 'not re-read') restoreReads = intercept(/^GET/, noConnection);
      return loseResponse(send);
    });
    await press('Simpan');
    await screen.findByText(/mungkin sudah tersimpan/);
    restore();
    restoreReads();
    await press('Simpan');
    await screen.findByText('Add-on diperbarui');
    expect(storedRows('addon-details', 'addon_detail_name', name)).toHaveLength(1);
  },
);

test('if another device has removed an edited option, the first save warns and the second creates the option again', async () => {
  await openPage();
  await press('Level Pedas');
  await type('Harga: Pilihan 1', '900');
  const [group] = storedRows('addons', 'addon_name', 'Level Pedas');
  // The first stored option has to be the one shown as "Pilihan 1", since the price was typed
  // there and the warning is expected to combine this name with the price 900.
  const [deletedOption] = storedRows('addon-details', 'addon_id', group.id);
  // The option is removed directly in the store after the form has loaded it, so the form still
  // holds an id that no longer exists.
  testShop().store.remove(deletedOption);
  await press('Simpan');
  await screen.findByText(`Dihapus di perangkat lain: ${deletedOption.addon_detail_name} · Rp\u00a0900`);
  await press('Simpan');
  await screen.findByText('Add-on diperbarui');
  // The option that was created again is expected as the last live row of the group.
  expect(storedRows('addon-details', 'addon_id', group.id).at(-1)).toMatchObject({
    addon_detail_name: deletedOption.addon_detail_name,
    price: 900,
  });
});

test('an option that the user removes and types again still exists after the save', async () => {
  await openPage();
  await press('Tambahan');
  // The name and price come from the store, so that the option typed later has the same name and
  // price as the removed one.
  const [{ addon_detail_name: name, price }] = storedRows(
    'addon-details',
    'addon_id',
    storedRows('addons', 'addon_name', 'Tambahan')[0].id,
  );
  await press('Hapus pilihan: Pilihan 1');
  await press('Tambah pilihan');
  await type(/^Nama pilihan: /, name);
  await type(/^Harga: /, String(price));
  await press('Simpan');
  await screen.findByText('Add-on diperbarui');
  expect(storedRows('addon-details', 'addon_detail_name', name)).toHaveLength(1);
});

test('a retry after a partly saved copy creates nothing twice', async () => {
  await openPage();
  await press('Aksi lainnya: Gula');
  await press('Duplikat');
  refuseOnce('Tanpa gula');
  await press('Buat');
  // The title for editing shows that the form now belongs to the group that was already created.
  // The next save must therefore update that group instead of creating another copy.
  await screen.findByText('Ubah add-on');
  await press('Simpan');
  await screen.findByText('Add-on diperbarui');
  const copies = storedRows('addons', 'addon_name', 'Gula (salinan)');
  expect(copies).toMatchObject([{ addon_type: 'SELECT', max_select: 1 }]);
  expect(
    storedRows('addon-details', 'addon_id', copies[0].id).map((option) => [option.addon_detail_name, option.is_default]),
  ).toEqual([
    ['Normal', 1],
    ['Sedikit gula', 0],
    ['Tanpa gula', 0],
  ]);
});

test('the till no longer offers a deleted add-on group', async () => {
  await openPage();
  await press('Aksi lainnya: Level Pedas');
  await press('Hapus');
  await screen.findByText(/“Level Pedas” akan dihapus/);
  // The first press opened the confirmation, and this one confirms it.
  await press('Hapus');
  await gone('Level Pedas');
  expect(Object.keys(await offeredAtTill())).toEqual(['Sambal', 'Tambahan']);
});

test('the choice "only one" saves a group as a single choice', async () => {
  await openPage();
  await press('Tambah add-on');
  await type('Nama add-on', 'Suhu');
  await press('Hanya satu');
  await addOption(1, 'Panas');
  await press('Buat');
  await screen.findByText('Add-on dibuat');
  // The test never types a limit. The maximum of 1 follows from the single-choice type.
  expect(storedRows('addons', 'addon_name', 'Suhu')).toMatchObject([{ addon_type: 'SELECT', max_select: 1 }]);
});

test('the recipe button of an option saves the form before it opens the recipe', async () => {
  await openPage();
  await press('Sambal');
  // The numbers are positions among the visible cards, so removing from the highest down keeps the
  // lower numbers unchanged. Only "Pilihan 1" is left, and the added option becomes number 2.
  for (const number of [4, 3, 2]) await press(`Hapus pilihan: Pilihan ${number}`);
  await addOption(2, 'Sambal bawang');
  // The hint belongs to the new option, which has no stored id yet. The recipe button appears only
  // on the option that is already stored.
  await screen.findByText(/Simpan dulu/);
  await press('Bahan yang dipakai');
  await screen.findByText(`Resep ${storedRows('addon-details', 'addon_detail_name', 'Sambal terasi')[0].id}`);
  expect(storedRows('addon-details', 'addon_detail_name', 'Sambal bawang')).toHaveLength(1);
});

test('a shop without recipes sees no text about recipes', async () => {
  await openPage('owner@melati.test');
  await press('Tambah add-on');
  await addOption(1, 'Bungkus kado');
  expect(screen.queryByText(/Simpan dulu/)).not.toBeOnTheScreen();
});
