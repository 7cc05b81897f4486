import { act, fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { Linking } from 'react-native';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { HELP_CENTRE, SUPPORT_EMAIL } from '@/lib/links/addresses';
import { reportError } from '@/platform/net/reportError';
import { device, secureStore } from '@/testing/device';
import { holdResponses } from '@/testing/intercept';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { SettingsScreen } from './SettingsScreen';

jest.mock('@/platform/net/reportError', () => ({ reportError: jest.fn() }));

const open = (as = 'owner@melati.test') => renderScreen(<SettingsScreen />, { as, path: '/settings' });
const queryRow = (name: string) => screen.queryByRole('button', { name });
const press = async (name: string) => {
  const [button] = (await screen.findAllByRole('button', { name })).slice(-1);
  await act(async () => fireEvent.press(button));
};

beforeEach(() => useLocaleStore.setState({ locale: 'id' }));

/** Replaces the response for one path. Returns a mock that counts its requests. */
function respondWith(path: string, respond: () => Promise<Response>) {
  const originalFetch = globalThis.fetch;
  const requests = jest.fn(respond);
  globalThis.fetch = (input, init) => (String(input).endsWith(path) ? requests() : originalFetch(input, init));
  return requests;
}

test.each([
  ['owner@melati.test', true, true],
  ['admin@melati.test', false, true],
  ['kasir@melati.test', false, false],
])('the settings show %s the security page: %p, and webhooks: %p', async (as, security, webhooks) => {
  await open(as);
  expect(screen.getByText(as)).toBeTruthy();
  expect(queryRow('Verifikasi 2 langkah & perangkat') !== null).toBe(security);
  expect(queryRow('Webhook') !== null).toBe(webhooks);
});

test('the picture of a user without a name shows the letters KO, and a missing e-mail address is left out', async () => {
  await open();
  const user = { ...useAuthStore.getState().user!, fullname: '  ', email: null };
  act(() => useAuthStore.setState({ user }));
  expect(screen.getByText('KO')).toBeTruthy();
  expect(screen.queryByText('owner@melati.test')).toBeNull();
});

test('the language, font and colours change at once and are saved', async () => {
  await open();
  await press('Bahasa');
  await press('Inggris');
  expect(screen.getByText('Appearance')).toBeTruthy();
  await press('Font');
  expect(await screen.findByText('Sharper, cleaner, and more product-tech')).toBeTruthy();
  await press('Geist');
  fireEvent.press(screen.getByRole('tab', { name: 'Dark' }));
  await waitFor(() => expect(screen.getByRole('tab', { name: 'Dark' })).toBeSelected());
  expect(Object.fromEntries(device)).toMatchObject({
    'korvanta.dashboard.locale': 'en',
    'korvanta.dashboard.font-theme': 'geist',
    'korvanta.dashboard.color-mode': 'dark',
  });
});

test('help opens another app, or shows the address if no app can open it', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No app for this'));
  await open();
  await press('Hubungi dukungan');
  expect(openURL).toHaveBeenCalledWith(`mailto:${SUPPORT_EMAIL}`);
  expect(await screen.findByText(SUPPORT_EMAIL)).toBeTruthy();
  await press('Pusat bantuan');
  expect(openURL).toHaveBeenCalledWith(`https://${HELP_CENTRE}`);
});

describe('restoring the first steps of a new shop', () => {
  const RESTORE = 'Tampilkan lagi langkah awal toko';
  const checklist = async (dismissed: boolean, completed: boolean) =>
    Response.json({ status: true, data: { steps: [{ key: 'first_order' }], dismissed, completed } });

  test.each([
    [true, true],
    [false, false],
  ])('is not offered if the steps are hidden: %p, done: %p', async (dismissed, completed) => {
    const requests = respondWith('/onboarding', () => checklist(dismissed, completed));
    await open();
    await waitFor(() => expect(requests).toHaveBeenCalled());
    await act(async () => {});
    expect(queryRow(RESTORE)).toBeNull();
  });

  test('sends one request after a double tap, shows the row again after a refusal, and then shows the steps on the home page', async () => {
    respondWith('/onboarding', () => checklist(true, false));
    let status = false;
    const restore = respondWith('/onboarding/restore', async () => Response.json({ status }));
    const app = await open();
    const button = await screen.findByRole('button', { name: RESTORE });
    fireEvent.press(button);
    fireEvent.press(button);
    expect(await screen.findByText('Langkah awal belum bisa ditampilkan. Coba lagi.')).toBeTruthy();
    expect(restore).toHaveBeenCalledTimes(1);
    status = true;
    await press(RESTORE);
    expect(await screen.findByText('Langkah awal toko ada lagi di Beranda.')).toBeTruthy();
    expect(app.getPathname()).toBe('/');
  });

  test('does not close a page that the user has opened in the meantime', async () => {
    respondWith('/onboarding', () => checklist(true, false));
    const app = await open();
    const respond = holdResponses(/onboarding\/restore/);
    fireEvent.press(await screen.findByRole('button', { name: RESTORE }));
    fireEvent.press(await screen.findByRole('button', { name: 'Ubah profil' }));
    await waitFor(() => expect(app.getPathname()).toBe('/edit-profile'));
    respond();
    await screen.findByText('Langkah awal toko ada lagi di Beranda.');
    expect(app.getPathname()).toBe('/edit-profile');
  });
});

describe('signing out', () => {
  const signedIn = () => useAuthStore.getState().isAuthenticated;
  const openSignOut = async () => {
    await open();
    await press('Keluar');
    await screen.findByText('Keluar dari akun ini?');
  };
  const confirm = () => fireEvent.press(screen.getAllByRole('button', { name: 'Keluar' }).at(-1)!);

  test('ends the session on the device and in the back end', async () => {
    await openSignOut();
    const { token } = useAuthStore.getState();
    confirm();
    await waitFor(() => expect(signedIn()).toBe(false));
    expect(
      testShop()
        .store.rows('sessions')
        .find((session) => session.token === token)?.revoked,
    ).toBe(true);
  });

  test('waits at most three seconds for the back end', async () => {
    respondWith('/logout', () => new Promise(() => {}));
    await openSignOut();
    jest.useFakeTimers();
    confirm();
    await act(() => jest.advanceTimersByTimeAsync(2_900));
    expect(signedIn()).toBe(true);
    expect(screen.getByRole('button', { name: 'Menyimpan…' })).toBeDisabled();
    await act(() => jest.advanceTimersByTimeAsync(200));
    expect(signedIn()).toBe(false);
    jest.useRealTimers();
  });

  test('fails if the session cannot be deleted from the device', async () => {
    const failure = new Error('The key store is locked');
    await openSignOut();
    const deleteSpy = jest.spyOn(secureStore, 'deleteSecure').mockRejectedValue(failure);
    confirm();
    await waitFor(() => expect(reportError).toHaveBeenCalledWith(failure));
    expect(await screen.findByText('Gagal keluar dari akun. Coba lagi.')).toBeTruthy();
    expect(signedIn()).toBe(true);
    deleteSpy.mockRestore();
  });
});
