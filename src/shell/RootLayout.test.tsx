/*
 * Starts the app with the real `RootLayout` around small test pages, and checks the splash, the
 * session, the redirects and the handling of errors. A test that calls `signIn` before `startApp`
 * begins with a stored session, because `startApp` resets the store in memory and the app must
 * find the session again. `signInAgain` signs in while the app already runs. The tests move time
 * on with `advanceTime`, since the splash and the redirects need time to finish.
 */
import { useQueryClient } from '@tanstack/react-query';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { useState } from 'react';
import type { ReactTestInstance } from 'react-test-renderer';
import { apiRequest } from '@/core/api/client';
import { useAuthStore } from '@/core/session/authStore';
import { ImpersonateScreen } from '@/features/auth/links/ImpersonateScreen';
import { Txt } from '@/kit/Txt';
import { reportError } from '@/platform/net/reportError';
import { showNotificationsWhileOpen } from '@/platform/notifications';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { RootLayout } from './RootLayout';

/**
 * Jest moves `jest.mock` above the imports and lets a factory use an outer variable if its name
 * starts with `mock`, so keep that prefix. The map is read inside the functions, at a time when it
 * exists.
 */
const mockDevice = new Map<string, string>();
jest.mock('@/platform/storage/secureStore', () => ({
  readSecure: async (key: string) => mockDevice.get(key) ?? null,
  writeSecure: async (key: string, value: string) => void mockDevice.set(key, value),
  deleteSecure: async (key: string) => void mockDevice.delete(key),
}));
jest.mock('@/platform/net/reportError', () => ({ reportError: jest.fn() }));
// `RootLayout` calls `preventAutoHideAsync` and `setOptions` as soon as it is imported, so both
// must be present here.
jest.mock('expo-splash-screen', () => ({ preventAutoHideAsync() {}, setOptions() {}, hideAsync: async () => {} }));
jest.mock('@/platform/notifications', () => ({ showNotificationsWhileOpen: jest.fn() }));
jest.mock('./alerts/OrderAlerts', () => ({ OrderAlerts: () => null }));
jest.mock('./alerts/NotificationTaps', () => ({ NotificationTaps: () => null }));

/** Writes a mark into the cache, and shows whether the cache already had a mark. */
function Home() {
  const cache = useQueryClient();
  // The initial state is read once, before the next line writes the mark. A plain read on each
  // render would find the page's own mark the second time and wrongly show 'Beranda lama'.
  const [oldMark] = useState(() => cache.getQueryData(['mark']));
  cache.setQueryData(['mark'], 'kept');
  return <Txt>{oldMark ? 'Beranda lama' : 'Beranda'}</Txt>;
}

/**
 * Counts how often the page is mounted, not how often it renders, because the state initializer
 * runs once for each mounted copy. The count is not reset between tests, so a later test must
 * compare it with a value taken beforehand.
 */
let securityRenders = 0;
function Security() {
  useState(() => {
    securityRenders += 1;
  });
  return <Txt>Keamanan</Txt>;
}

function Broken(): never {
  throw new Error('Broken page');
}

const pages = {
  _layout: RootLayout,
  index: Home,
  sales: () => <Txt>Pesanan</Txt>,
  security: Security,
  broken: Broken,
  impersonate: ImpersonateScreen,
  // Shows the `signedOut` flag as text, so that a test can tell a session ended by the back end
  // from a start without a session.
  login: () => <Txt>{useAuthStore().signedOut ? 'Sesi berakhir' : 'Masuk'}</Txt>,
};
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const splash = () => screen.queryByLabelText('Korvanta');

/**
 * Passing `true` replaces the whole state, so no user from a `signIn` before this call stays in
 * memory. The time passes in two steps, so that React can render after the first second and start
 * new timers, which the 400 ms then cover.
 */
async function startApp(path = '/') {
  useAuthStore.setState(useAuthStore.getInitialState(), true);
  const app = renderRouter(pages, { initialUrl: path });
  await advanceTime(1_000);
  await advanceTime(400);
  return app;
}

/**
 * The extra 10 ms let the redirect that follows the sign-in take place.
 */
async function signInAgain() {
  await act(() => signIn());
  await advanceTime(10);
}

// Empties the storage of the device, so that a start does not read what an earlier test has
// written.
beforeEach(() => mockDevice.clear());
afterEach(() => jest.useRealTimers());

test('a signed-out user must sign in and then sees the home page, without a second splash', async () => {
  const app = await startApp('/sales');
  expect(app.getPathname()).toBe('/login');
  expect(showNotificationsWhileOpen).toHaveBeenCalled();
  // The address of the start, '/sales', is not remembered: the sign-in leads to the home page.
  await signInAgain();
  expect(app.getPathname()).toBe('/');
  expect(screen.getByText('Beranda')).toBeTruthy();
  expect(splash()).toBeNull();
});

test('if the back end ends the session, the sign-in page shows a notice, and the next user sees no old data', async () => {
  await signIn();
  const app = await startApp('/');
  expect(screen.getByText('Beranda')).toBeTruthy();
  // The app does not notice the revoked sessions until its next request, so one is sent below. The
  // error of that request is dropped, because the test looks at the effect on the app.
  for (const row of testShop().store.rows('sessions')) row.revoked = true;
  await act(() => apiRequest('notifications').catch(() => {}));
  await advanceTime(10);
  expect(app.getPathname()).toBe('/login');
  expect(screen.getByText('Sesi berakhir')).toBeTruthy();
  await signInAgain();
  // The exact text 'Beranda' shows that the cache was emptied. `Home` left its mark there before
  // the session ended, and with that mark it would now say 'Beranda lama'.
  expect(screen.getByText('Beranda')).toBeTruthy();
});

test('if the back end requires a second factor, the security page opens, and later requests do not reload it', async () => {
  await signIn();
  const app = await startApp('/');
  const refuseRequest = async () => {
    // Builds a new `Response` for each call, because a body can be read just once.
    globalThis.fetch = async () => new Response('{"code":"TWO_FACTOR_SETUP_REQUIRED"}', { status: 403 });
    await act(() => apiRequest('notifications').catch(() => {}));
    await advanceTime(10);
  };
  await refuseRequest();
  expect(app.getPathname()).toBe('/security');
  await refuseRequest();
  // One mount after two refused requests: the second one left the open page alone.
  expect(securityRenders).toBe(1);
});

test('if a user is signed in, a link that signs in to another shop only opens the home page, and closes no page', async () => {
  await signIn('owner@kenanga.test');
  const app = await startApp('/');
  // Puts a page above the home page, which the link must not close.
  act(() => router.push('/security'));
  const rendersBefore = securityRenders;
  const { link } = testShop().mails.find((mail) => mail.link?.startsWith('/impersonate'))!;
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  act(() => router.navigate(link as '/impersonate'));
  await advanceTime(500);
  expect(app.getPathname()).toBe('/');
  expect(useAuthStore.getState().shop).toMatchObject({ shop_name: 'Warung Kenanga' });
  // No request address contains 'impersonate', so the link was not used up and the first shop
  // stays signed in.
  expect(fetchSpy.mock.calls.filter(([address]) => String(address).includes('impersonate'))).toEqual([]);
  // "Back" must lead to the same copy of the security page. An unchanged count shows that it was
  // not mounted again.
  act(() => router.back());
  expect(app.getPathname()).toBe('/security');
  expect(securityRenders).toBe(rendersBefore);
});

test('if the back end does not respond, the app starts with the stored session after a few seconds', async () => {
  await signIn();
  // A promise that never settles, so nothing but the app's own time limit can end the wait.
  globalThis.fetch = () => new Promise(() => {});
  await startApp('/');
  expect(splash()).toBeTruthy();
  expect(screen.queryByText('Beranda')).toBeNull();
  // `startApp` has used 1.4 seconds, and the splash is still there. Three more seconds pass the
  // limit, and the last 400 ms let the splash go, so the home page shows after 4.8 seconds.
  await advanceTime(3_000);
  await advanceTime(400);
  expect(screen.getByText('Beranda')).toBeTruthy();
  expect(splash()).toBeNull();
});

test('a page that throws an error says so, reports the error and has a "back" button', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await signIn();
  const app = await startApp('/broken');
  expect(screen.getByText('Halaman ini mengalami masalah')).toBeTruthy();
  // Looks at the first argument alone, because React also hands `componentDidCatch` the component
  // stack.
  expect(jest.mocked(reportError).mock.lastCall?.[0]).toEqual(new Error('Broken page'));
  // The app was opened at '/broken', without a visit to the home page, and the button must still
  // lead there.
  fireEvent.press(screen.getByRole('button', { name: 'Kembali' }));
  await advanceTime(10);
  expect(app.getPathname()).toBe('/');
  expect(screen.getByText('Beranda')).toBeTruthy();
});

test('after a tap has opened another page, the previous page ignores taps for a moment', async () => {
  await signIn();
  await startApp('/');
  // On a phone, an element gets no touch if one of its parents captures the touch.
  const takesTouch = (element: ReactTestInstance | null): boolean =>
    !element || (!element.props.onStartShouldSetResponderCapture?.() && takesTouch(element.parent));
  const home = screen.getByText('Beranda');
  expect(takesTouch(home)).toBe(true);
  act(() => router.push('/sales'));
  // The home page stays mounted under the new page, so the element found before can be asked
  // again. `takesTouch` climbs from it to the root and stops at the first parent that captures the
  // touch.
  expect(takesTouch(home)).toBe(false);
  expect(takesTouch(screen.getByText('Pesanan'))).toBe(true);
  // If the phone's clock is set back, the page must not ignore taps for longer.
  jest.setSystemTime(Date.now() - 3_600_000);
  // A block that waited for a stored `Date.now()` time would last about an hour more here, so 500
  // ms are enough only if it goes by elapsed time.
  await advanceTime(500);
  expect(takesTouch(home)).toBe(true);
});
