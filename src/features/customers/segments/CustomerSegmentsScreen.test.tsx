/*
 * Tests the segments screen as a user would work with it, through its Indonesian labels, and
 * checks the rows in the test shop's store where the saved result matters. The tests cover
 * creating, editing, previewing, listing and deleting segments, and a failed load of choices. Two
 * of them intercept requests, to delay and count them or to make them fail, and call `restore` to
 * end this.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { holdResponses, intercept, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { CustomerSegmentsScreen } from './CustomerSegmentsScreen';

const open = () => renderScreen(<CustomerSegmentsScreen />, { path: '/customer-segments' });
/**
 * Reads the store and not the screen, so an assertion on it proves what was saved. The result is
 * undefined if no row has exactly this name.
 */
const storedSegment = (name: string) =>
  testShop()
    .store.rows('customer-segments')
    .find((row) => row.name === name);

/**
 * `name` is both the search text and the label to press, so it must be the full label of the rule.
 */
async function addCondition(name: string) {
  await press('Tambah syarat');
  await type('Cari', name);
  await press(name);
}

test('a segment can be created, and incomplete or contradictory conditions prevent the save', async () => {
  await open();
  await press('Tambah segmen');
  await screen.findByText('24 pelanggan');
  await addCondition('Total belanja minimal');
  // The name and the amount are both still empty, and one press must report both.
  await press('Buat');
  await screen.findByText('Nama segmen wajib diisi');
  screen.getByText('Isi “Total belanja minimal” dengan nilai yang benar.');

  // The spaces must be gone after the save, because the lookup at the end searches for "Menengah"
  // without them.
  await type('Nama segmen', ' Menengah ');
  // The field must drop the "x": the rule is expected to be stored as 200,000.
  await type('Total belanja minimal', '200x000');
  await gone(/dengan nilai yang benar/);
  await addCondition('Total belanja maksimal');
  // 100,000 is below the minimum of 200,000, so the two conditions contradict each other and no
  // customer count can be shown.
  await type('Total belanja maksimal', '100000');
  await press('Buat');
  await screen.findByText(/tidak boleh melebihi/);
  screen.getByText('—');

  await type('Total belanja maksimal', '900000');
  await press('Buat');
  await screen.findByText('Belanja maksimal Rp900.000');
  expect(storedSegment('Menengah')?.rules).toEqual({ total_spend_gte: 200_000, total_spend_lte: 900_000 });
});

test('saving an unedited segment keeps all its rules, including 0, "no", a deleted product and passes', async () => {
  const rules = { order_count_gte: 0, total_spend_gte: 0, purchased_product_id: 9999, pass_status: 'FROZEN', has_email: false };
  // The stored rules are a JSON text with a lower-case status and "0" for "no". After the save,
  // they must be an object with "FROZEN" and false.
  const oldRules = JSON.stringify({ ...rules, pass_status: 'frozen', has_email: '0' });
  testShop().store.add('customer-segments', { shop_id: 1, name: 'Warisan', rules: oldRules });
  await open();
  // The row names two of the five rules and counts the other three.
  await screen.findByText('Belanja minimal Rp0 · +3 syarat lagi');
  await press('Warisan');
  await screen.findByText('#9999');
  await press('Simpan');
  await screen.findByText('Segmen diperbarui');
  expect(storedSegment('Warisan')?.rules).toEqual(rules);
});

test('the preview never shows the number of customers of earlier conditions', async () => {
  await open();
  await press('Semua pelanggan');
  await screen.findByText('24 pelanggan');
  expect(screen.getAllByText(/\*\*\*\*/)).toHaveLength(5);

  let requests = 0;
  const respond = holdResponses(/preview$/);
  const restore = intercept(/preview$/, (send) => {
    requests += 1;
    return send();
  });
  await addCondition('Punya email');
  // The old number must disappear at once, before the new request is even sent.
  expect(screen.queryByText('24 pelanggan')).not.toBeOnTheScreen();
  await waitFor(() => expect(requests).toBe(1));

  // The response for "yes" arrives after the user has chosen "no".
  await press('Tidak');
  await act(async () => respond());
  expect(screen.queryByText('19 pelanggan')).not.toBeOnTheScreen();
  // The 24 customers split into 19 with an email address and 5 without.
  await screen.findByText('5 pelanggan');
  await press('Ya');
  await screen.findByText('19 pelanggan');
  // The second "yes" needs no new request.
  expect(requests).toBe(2);
  restore();
});

test('the customers of a segment are listed by page, and the segment can be deleted', async () => {
  await open();
  await press('Aksi lainnya: Semua pelanggan');
  await press('Lihat pelanggan');
  // 24 customers at 20 per page make two pages.
  await screen.findByText('Halaman 1 dari 2');
  expect(screen.getAllByText('Menolak promo')).toHaveLength(3);
  await press('Berikutnya');
  await screen.findByText('Yohana Simanjuntak');
  await press('Tutup');

  await press('Aksi lainnya: Semua pelanggan');
  await press('Hapus');
  await screen.findByText(/akan dihapus/);
  // The first "Hapus" is the menu item, and this one confirms the deletion.
  await press('Hapus');
  await screen.findByText('Segmen dihapus');
  await gone('Aksi lainnya: Semua pelanggan');
});

test('if the choices of a condition fail to load, the condition shows the error and the user can retry', async () => {
  const restore = intercept(/\/memberships\?/, noConnection);
  await open();
  await press('Tambah segmen');
  await addCondition('Pernah membeli produk');
  await addCondition('Level member');
  // `findByText` accepts exactly one match, so this also proves that the product condition, whose
  // list did load, shows no error.
  await screen.findByText('Pilihannya gagal dimuat.');
  // The connection must work again before the retry, or the retry would fail as well.
  restore();
  await press('Coba lagi');
  await gone('Pilihannya gagal dimuat.');
});
