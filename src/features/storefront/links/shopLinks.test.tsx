import { screen, waitFor } from '@testing-library/react-native';
import { press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ShopLinksScreen } from './ShopLinksScreen';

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
