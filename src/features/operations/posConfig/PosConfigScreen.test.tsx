/*
 * Renders the till settings page against an in-memory shop and drives it as a person would. The
 * first test follows one theme choice through a refused save, a successful save and a change made
 * behind the page's back. The second signs in as a cashier and checks which ways to reach the till
 * are offered.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { Linking, Share } from 'react-native';
import { intercept, noConnection, respondWith } from '@/testing/intercept';
import { gone, press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { PosConfigScreen } from './PosConfigScreen';

const open = (as?: string) => renderScreen(<PosConfigScreen />, { path: '/pos-config', as });
const saveButton = () => screen.getByLabelText(/^Simpan/);

test('a theme can be chosen, and saving it after a refusal changes nothing else in the shop', async () => {
  // This is the live record of the store, so assigning to it later acts as a change from another
  // device, and reading it shows what a save really wrote.
  const shop = testShop().store.find('shops', 1)!;
  await open();
  await screen.findByText('Buka kasir di sini');
  expect(saveButton()).toBeDisabled();
  expect(screen.queryByText('Download APK')).not.toBeOnTheScreen();

  await press(/^Malam/);
  // The refusal arrives with HTTP 200 and `status: false`, so the page must read the body to
  // notice it.
  const restore = intercept(/\/shop$/, respondWith(200, { status: false, message: 'Tidak boleh' }));
  await press(/^Simpan/);
  await screen.findByText('Tidak boleh');
  restore();
  await press('Batalkan');
  await gone('Tidak boleh');
  await press(/^Malam/);

  // Renamed after the page has loaded the profile: a save that sent the loaded name back would
  // undo this.
  shop.shop_name = 'Renamed elsewhere';
  await press(/^Simpan/);
  await screen.findByText('Tema kasir tersimpan.');
  expect(shop).toMatchObject({ pos_theme: 'midnight', shop_name: 'Renamed elsewhere' });
  expect(saveButton()).toBeDisabled();

  // The page still believes that midnight is saved, so pressing it starts a re-read, which fails
  // here. The second press re-reads classic, and the choice counts as unsaved again.
  shop.pos_theme = 'classic';
  const restoreConnection = intercept(/^GET/, noConnection);
  await press(/^Malam/);
  await screen.findByText('Profil toko gagal dimuat');
  restoreConnection();
  await press(/^Malam/);
  await waitFor(() => expect(saveButton()).toBeEnabled());
  await press(/^Simpan/);
  await waitFor(() => expect(shop.pos_theme).toBe('midnight'));
});

test('a cashier sees the app and the web till, but not the till inside the dashboard', async () => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const shared = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  const url = 'https://files.example/pos.apk';
  // A size of 0 must vanish from the subtitle, which leaves `v2.1 · Android 8+`.
  intercept(/\/pos\/android\.json$/, respondWith(200, { url, version: '2.1', sizeMb: 0 }));
  await open('kasir@melati.test');

  await screen.findByText('v2.1 · Android 8+');
  await press('Download APK');
  await press('Buka POS web');
  await press('Bagikan tautan');
  expect(opened.mock.calls).toEqual([[url], ['https://pos.korvanta.shop?shop=melati']]);
  expect(shared).toHaveBeenCalledWith({ message: `Download Korvanta POS untuk Android: ${url}` });
  await gone('Buka kasir di sini');
});
