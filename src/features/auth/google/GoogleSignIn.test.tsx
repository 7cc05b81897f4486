/*
 * Tests Google sign-in through the rendered login page, from the button to the setup of a new
 * shop. The account chooser is mocked, and a test that needs a refusal, a delay or a lost
 * connection changes how requests are answered. The checks look at the Indonesian texts on the
 * page, the session store and the rows of the shop table.
 */
import { act, fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { useAuthStore } from '@/core/session/authStore';
import { getGoogleIdToken } from '@/platform/apps/googleSignIn';
import { holdResponses, intercept, noConnection } from '@/testing/intercept';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { googleToken } from '../../../../sample-shop/domains/accounts/accounts';
import { LoginScreen } from '../LoginScreen';

// Jest moves these mocks above the imports, so the login page already gets the mocked chooser when
// it loads.
jest.mock('@/platform/apps/googleSignIn', () => ({ getGoogleIdToken: jest.fn() }));
// Without a client ID the button would not be rendered at all. The other settings keep their real
// values.
jest.mock('@/core/config/appEnv', () => {
  const { appEnv } = jest.requireActual('@/core/config/appEnv');
  return { appEnv: { ...appEnv, googleWebClientId: 'web-client' } };
});

const chooser = jest.mocked(getGoogleIdToken);
/**
 * A function, so each use searches the page as it is now and does not hold on to an old button.
 */
const google = () => screen.getByRole('button', { name: 'Lanjutkan dengan Google' });
const signedIn = () => useAuthStore.getState().isAuthenticated;
/**
 * Replaces `fetch` for every request that follows, not just for the next one, so call it only when
 * the page has loaded what it needs.
 */
const refuse = (body: object) => {
  globalThis.fetch = async () => new Response(JSON.stringify({ status: false, ...body }), { status: 403 });
};

beforeEach(async () => {
  // Removes the calls and the answers of the previous test. Otherwise its token could be used
  // again, and the count of chooser calls would be wrong.
  chooser.mockReset();
  await renderScreen(<LoginScreen />, { as: null, path: '/login' });
  // The logo of Google loads a moment later.
  await act(async () => {});
});

test('a user who closes the account chooser can continue', async () => {
  chooser.mockResolvedValue(null);
  // The awaited `act` lets the null token be handled first. Without it, the check for a missing
  // alert could pass simply because it came too early.
  await act(async () => fireEvent.press(google()));
  expect(screen.queryByRole('alert')).toBeNull();
  expect(google()).toBeEnabled();
});

test('a known account signs in only once after a double tap', async () => {
  chooser.mockResolvedValue(googleToken({ email: 'owner@melati.test', name: 'Sari' }));
  const button = google();
  // Both presses share one `act`, so the second arrives before the button has re-rendered as
  // loading. The handler itself has to stop it.
  act(() => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  await waitFor(() => expect(signedIn()).toBe(true));
  // The chooser is the first step of a sign-in, so one call proves that the second press was
  // dropped at the start.
  expect(chooser).toHaveBeenCalledTimes(1);
});

test.each([
  ['PLAY_SERVICES_NOT_AVAILABLE', 'Layanan Google Play tidak tersedia di perangkat ini.'],
  ['10', 'Gagal masuk dengan Google. Silakan coba lagi.'],
])('if the account chooser fails with the code %s, the page shows "%s"', async (code, text) => {
  // Keeps the expected warning from `chooserFailure` out of the test output.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  // An error with an extra `code` property, which is what `chooserFailure` reads. The page must
  // show a text chosen by that code, and not the message `DEVELOPER_ERROR`.
  chooser.mockRejectedValue(Object.assign(new Error('DEVELOPER_ERROR'), { code }));
  fireEvent.press(google());
  expect(await screen.findByText(text)).toBeTruthy();
  expect(google()).toBeEnabled();
});

test('if the back end has switched off the sign-in with Google, the button disappears', async () => {
  chooser.mockResolvedValue('token');
  // Every request is now refused, so the token can be any text.
  refuse({ code: 'GOOGLE_LOGIN_DISABLED' });
  fireEvent.press(google());
  expect(await screen.findByText('Masuk dengan Google sedang tidak tersedia.')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Lanjutkan dengan Google' })).toBeNull();
});

test('no shop is created before the user can choose the kind of business', async () => {
  // Counted beforehand, so the test does not depend on how many shops the test data contains.
  const shops = testShop().store.rows('shops').length;
  // Holds back the kinds of business, so the form can be submitted by button and by keyboard while
  // they are still loading.
  const release = holdResponses(/business-presets/);
  chooser.mockResolvedValue(googleToken({ email: 'toko@lambat.test', name: 'Salon Lambat' }));
  fireEvent.press(google());
  const username = await screen.findByLabelText('Username toko');
  fireEvent.press(screen.getByRole('button', { name: 'Buat toko' }));
  fireEvent(username, 'submitEditing');
  await act(async () => release());
  await screen.findByText('Gym & studio');
  // Now that the list is visible, the same press must ask for a choice instead of creating a shop.
  fireEvent.press(screen.getByRole('button', { name: 'Buat toko' }));
  await screen.findByText('Pilih jenis usaha dulu.');
  expect(testShop().store.rows('shops')).toHaveLength(shops);
});

test('if the kinds of business have failed to load, they are requested again before a shop is created', async () => {
  const shops = testShop().store.rows('shops').length;
  const restore = intercept(/business-presets/, noConnection);
  chooser.mockResolvedValue(googleToken({ email: 'toko@putus.test', name: 'Salon Putus' }));
  fireEvent.press(google());
  // The button shows loading while the kinds of business are requested. Once it is enabled, the
  // first request has failed and the connection can be restored.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Buat toko' })).toBeEnabled());
  restore();
  fireEvent.press(screen.getByRole('button', { name: 'Buat toko' }));
  // This text asks the user to choose, so the press has not gone on to create a shop.
  await screen.findByText('Pilih jenis usaha dulu.');
  expect(testShop().store.rows('shops')).toHaveLength(shops);
});

describe('a new account', () => {
  const username = () => screen.getByLabelText('Username toko');
  const create = () => fireEvent.press(screen.getByRole('button', { name: 'Buat toko' }));

  let accounts = 0;

  beforeEach(async () => {
    accounts += 1;
    chooser.mockResolvedValue(googleToken({ email: `kopi.senja@mail${accounts}.test`, name: 'Kopi Senja' }));
    fireEvent.press(google());
    await screen.findByText('Siapkan tokomu');
    // Waits until the kinds of business are on the page, so the tests can choose one at once.
    await screen.findByText('Gym & studio');
  });

  test('sets up its shop, and sees at each step what is missing', async () => {
    expect(username().props.value).toBe('kopisenja');
    // The field corrects the capital and the space while typing but keeps the hyphen at the start,
    // which leaves an error for the next press to find.
    fireEvent.changeText(username(), '-Mel ati');
    expect(username().props.value).toBe('-melati');
    create();
    expect(screen.getByText(/^Huruf kecil, angka, dan tanda hubung/)).toBeTruthy();
    fireEvent.changeText(username(), 'melati');
    create();
    expect(screen.getByText('Pilih jenis usaha dulu.')).toBeTruthy();
    fireEvent.press(screen.getByRole('radio', { name: /^Usaha lain/ }));
    create();
    expect(screen.getByText('Pilih jenis toko dulu.')).toBeTruthy();
    fireEvent.press(screen.getByText('Makanan & minuman'));
    expect(screen.queryByText('Pilih jenis toko dulu.')).toBeNull();
    // The username `melati` has a valid form and the business is chosen, so this time the refusal
    // comes from the back end.
    create();
    const takenText = 'Username toko ini sudah dipakai. Coba yang lain.';
    expect(await screen.findByText(takenText)).toBeTruthy();
    // Editing the field must remove the old error straight away, before the next press.
    fireEvent.changeText(username(), 'kopi-senja');
    expect(screen.queryByText(takenText)).toBeNull();
    create();
    await waitFor(() => expect(signedIn()).toBe(true));
    // The new shop is the last row. `toMatchObject` ignores the columns that are not listed here.
    expect(testShop().store.rows('shops').at(-1)).toMatchObject({ shop_name: 'Kopi Senja', shop_type: 'FNB', modules: {} });
  });

  test('must choose again if its preset no longer exists, and can cancel', async () => {
    fireEvent.press(screen.getByRole('radio', { name: /^Gym/ }));
    const originalFetch = globalThis.fetch;
    // The kinds of business were loaded in `beforeEach`, so only requests made from here on are
    // refused.
    refuse({ code: 'PRESET_UNKNOWN' });
    create();
    expect(await screen.findByText('Pilihan usaha ini sudah tidak ada. Pilih yang lain.')).toBeTruthy();
    globalThis.fetch = originalFetch;
    // The refusal must also clear the choice, or the next press would send the same unknown preset
    // again.
    expect(screen.getByRole('radio', { name: /^Gym/ })).not.toBeChecked();
    fireEvent.press(screen.getByText('Batal'));
    expect(screen.getByText('Masuk ke tokomu')).toBeTruthy();
    expect(google()).toBeEnabled();
  });
});
