import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdResponses } from '@/testing/intercept';
import { press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { AppsScreen } from '../apps/AppsScreen';
import { ShopLinksScreen } from './ShopLinksScreen';

jest.mock('@/platform/files/pickImages', () => ({ pickImages: async () => [{ uri: 'file:///foto.png' }] }));
let finishUpload = (_file: object) => {};
jest.mock('@/ui/media/upload', () => ({
  uploadProductImage: () => new Promise((resolve) => (finishUpload = resolve)),
}));

test("after a save with the colours of the theme, the user can still return to the shop's own colours", async () => {
  const [links] = testShop().store.where('shop-links', 'shop_id', 1);
  Object.assign(links, { custom_primary_color: '#112233' });
  await renderScreen(<ShopLinksScreen />, { path: '/shop-links' });
  await press(/Warna (sendiri|kustom|custom)|Custom/i);
  await press('Simpan link');
  await waitFor(() => expect(links.custom_primary_color).toBe(null));
  await screen.findByText('Link toko diperbarui.');
  await press(/tema/i);
  screen.getByDisplayValue('#112233');
  links.title = 'Dari HP lain';
  await press('Simpan link');
  await waitFor(() => expect(links.custom_primary_color).toBe('#112233'));
  expect(links.title).toBe('Dari HP lain');
});

test('links that two devices have added are all kept', async () => {
  const [links] = testShop().store.where('shop-links', 'shop_id', 1);
  const link = (title: string, place: string) => ({ title, type: 'SINGLE', link: `https://melati.test/${place}` });
  links.data_link = [link('Menu', 'a'), link('Peta', 'b')];
  await renderScreen(<ShopLinksScreen />, { path: '/shop-links' });
  await type('Link 1 title', 'Menu baru');
  links.data_link = [link('Menu', 'a'), link('Peta', 'b2'), link('Promo', 'c')];
  await press('Simpan link');
  await screen.findByText('Link toko diperbarui.');
  expect(links.data_link).toEqual([link('Menu baru', 'a'), link('Peta', 'b2'), link('Promo', 'c')]);
});

test('the links cannot be saved without a picture that is still uploading', async () => {
  const [links] = testShop().store.where('shop-links', 'shop_id', 1);
  await renderScreen(<ShopLinksScreen />, { path: '/shop-links' });
  fireEvent.press((await screen.findAllByText(/^(Unggah|Ganti) gambar$/))[0]);
  await screen.findByText('Mengunggah…');
  expect(screen.getByRole('button', { name: 'Simpan link' })).toBeDisabled();
  await act(async () => finishUpload({ key: 'links/new.png' }));
  await press('Simpan link');
  await screen.findByText('Link toko diperbarui.');
  expect(JSON.stringify(links)).toContain('links/new.png');
});

test('if the cached links are old, the form shows the stored links as soon as they are re-read', async () => {
  const [links] = testShop().store.where('shop-links', 'shop_id', 1);
  await renderScreen(<AppsScreen />, { path: '/apps', routes: { 'shop-links': ShopLinksScreen } });
  await screen.findByLabelText('Buka Korvanta Link');
  links.title = 'Judul dari laptop';
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  await press('Kelola Korvanta Link');
  await screen.findByDisplayValue('Judul dari laptop');
});

test('while the links are saved, no link can be added, because the message "saved" would not be true for it', async () => {
  await renderScreen(<ShopLinksScreen />, { path: '/shop-links' });
  await screen.findByText('Tambah link');
  const countLinks = () => screen.queryAllByLabelText(/^Link \d+ URL$/).length;
  const before = countLinks();
  const respond = holdResponses(/^POST .*shop-links/);
  await press('Simpan link');
  await screen.findByText('Menyimpan…');
  await press('Tambah link');
  expect(countLinks()).toBe(before);
  respond();
  await screen.findByText('Link toko diperbarui.');
  await press('Tambah link');
  expect(countLinks()).toBe(before + 1);
});
