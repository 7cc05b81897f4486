import { screen } from '@testing-library/react-native';
import { useLocalSearchParams } from 'expo-router';
import { Text } from 'react-native';
import { loseReply, meddle, noLine } from '@/testing/meddle';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import type { Row } from '../../../../sample-shop/store';
import { visit } from '../../../../sample-shop/visit';
import { AddonsScreen } from './AddonsScreen';

const Recipe = () => <Text>{`Resep ${useLocalSearchParams().id}`}</Text>;
const open = (as = 'owner@kenanga.test') =>
  renderScreen(<AddonsScreen />, { path: '/addons', as, routes: { 'addon-recipe': Recipe } });
const live = (table: string, column: string, value: unknown) =>
  testShop()
    .store.where(table, column, value)
    .filter((row) => !row.deleted_at);

/** What the till offers with a dish: the names and prices of the options, by group. */
async function offeredAtTill() {
  const ask = await visit(testShop(), 'owner@kenanga.test');
  const { data } = await ask('pos/products?product_name=Nasi Bakar Cumi&$relations=[product_addons.addons.addon_details]');
  return Object.fromEntries(
    data[0].product_addons.map(({ addons }: Row) => [
      addons.addon_name,
      addons.addon_details.map((option: Row) => `${option.addon_detail_name} ${option.price}`),
    ]),
  );
}

/** The first request whose body holds these words is refused, in a reply that looks well. */
function refuseOnce(words: string) {
  const send = globalThis.fetch;
  let refused = false;
  globalThis.fetch = async (address, init) => {
    if (refused || !String(init?.body).includes(words)) return send(address, init);
    refused = true;
    return Response.json({ status: false, message: 'Sedang sibuk' });
  };
}

async function addOption(number: number, name: string) {
  await press('Tambah pilihan');
  await type(`Nama pilihan: Pilihan ${number}`, name);
}

test('options are changed, removed and added, also at a second try, and the till offers just those', async () => {
  await open();
  await screen.findByText('Pilih hingga 2 · 1 habis');
  await press('Tambahan');
  await type('Harga: Pilihan 1', '4.500');
  await press('Hapus pilihan: Pilihan 2');
  await addOption(3, 'Tahu');
  await addOption(4, '');
  await press('Simpan');
  await screen.findByText('Nama pilihan wajib diisi');

  await type('Nama pilihan: Pilihan 4', 'Petai');
  refuseOnce('Petai');
  await press('Simpan');
  await screen.findByText(/belum semua pilihannya. Sedang sibuk/);
  await press('Simpan');
  await screen.findByText('Boleh beberapa · 4 pilihan');
  expect((await offeredAtTill()).Tambahan).toEqual(['Telur ceplok 4500', 'Tempe mendoan 2500', 'Tahu 0', 'Petai 0']);
});

test.each(['read', 'not read'])(
  'a new option whose answer was lost is made once, though its group was %s after that',
  async (how) => {
    const name = `Abon ${how}`;
    await open();
    await press('Tambahan');
    await press('Tambah pilihan');
    await type(/^Nama pilihan: /, name);
    await type(/^Harga: /, how === 'read' ? '' : '4.500');
    let mendReads = () => {};
    const mend = meddle(/POST .*addon-details/, (send) => {
      if (how === 'not read') mendReads = meddle(/^GET/, noLine);
      return loseReply(send);
    });
    await press('Simpan');
    await screen.findByText(/mungkin sudah tersimpan/);
    mend();
    mendReads();
    await press('Simpan');
    await screen.findByText('Add-on diperbarui');
    expect(live('addon-details', 'addon_detail_name', name)).toHaveLength(1);
  },
);

test('an option that was edited here and removed on another phone is told, and comes back at a second word', async () => {
  await open();
  await press('Level Pedas');
  await type('Harga: Pilihan 1', '900');
  const [group] = live('addons', 'addon_name', 'Level Pedas');
  const [first] = live('addon-details', 'addon_id', group.id);
  testShop().store.remove(first);
  await press('Simpan');
  await screen.findByText(`Dihapus di perangkat lain: ${first.addon_detail_name} · Rp\u00a0900`);
  await press('Simpan');
  await screen.findByText('Add-on diperbarui');
  expect(live('addon-details', 'addon_id', group.id).at(-1)).toMatchObject({
    addon_detail_name: first.addon_detail_name,
    price: 900,
  });
});

test('an option that is removed and typed again is still there after the save', async () => {
  await open();
  await press('Tambahan');
  const [{ addon_detail_name: name, price }] = live('addon-details', 'addon_id', live('addons', 'addon_name', 'Tambahan')[0].id);
  await press('Hapus pilihan: Pilihan 1');
  await press('Tambah pilihan');
  await type(/^Nama pilihan: /, name);
  await type(/^Harga: /, String(price));
  await press('Simpan');
  await screen.findByText('Add-on diperbarui');
  expect(live('addon-details', 'addon_detail_name', name)).toHaveLength(1);
});

test('a copy that was stored in part goes on as an edit: there is one of everything', async () => {
  await open();
  await press('Aksi lainnya: Gula');
  await press('Duplikat');
  refuseOnce('Tanpa gula');
  await press('Buat');
  await screen.findByText('Ubah add-on');
  await press('Simpan');
  await screen.findByText('Add-on diperbarui');
  const copies = live('addons', 'addon_name', 'Gula (salinan)');
  expect(copies).toMatchObject([{ addon_type: 'SELECT', max_select: 1 }]);
  expect(live('addon-details', 'addon_id', copies[0].id).map((option) => [option.addon_detail_name, option.is_default])).toEqual([
    ['Normal', 1],
    ['Sedikit gula', 0],
    ['Tanpa gula', 0],
  ]);
});

test('a deleted group is no longer asked for at the till', async () => {
  await open();
  await press('Aksi lainnya: Level Pedas');
  await press('Hapus');
  await screen.findByText(/“Level Pedas” akan dihapus/);
  await press('Hapus');
  await gone('Level Pedas');
  expect(Object.keys(await offeredAtTill())).toEqual(['Sambal', 'Tambahan']);
});

test('a group of which only one is picked needs no typed code', async () => {
  await open();
  await press('Tambah add-on');
  await type('Nama add-on', 'Suhu');
  await press('Hanya satu');
  await addOption(1, 'Panas');
  await press('Buat');
  await screen.findByText('Add-on dibuat');
  expect(live('addons', 'addon_name', 'Suhu')).toMatchObject([{ addon_type: 'SELECT', max_select: 1 }]);
});

test('a stored option leads to its recipe, a new one must be saved first', async () => {
  await open();
  await press('Sambal');
  for (const number of [4, 3, 2]) await press(`Hapus pilihan: Pilihan ${number}`);
  await addOption(2, 'Sambal bawang');
  await screen.findByText(/Simpan dulu/);
  await press('Bahan yang dipakai');
  await screen.findByText(`Resep ${live('addon-details', 'addon_detail_name', 'Sambal terasi')[0].id}`);
});

test('a shop that does not cook hears nothing of recipes', async () => {
  await open('owner@melati.test');
  await press('Tambah add-on');
  await addOption(1, 'Bungkus kado');
  expect(screen.queryByText(/Simpan dulu/)).not.toBeOnTheScreen();
});
