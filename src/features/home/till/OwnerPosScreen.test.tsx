/*
 * Runs the till screen inside a real router with a fake till page, and checks who may open it, how
 * loading recovers, and what leaving does to the page stack and the cache. The counters below live
 * outside the tests and the fake module is loaded only once successfully, so the order of the
 * tests matters. The host bridge is the real one, so `exitPos` reaches the screen as it does in
 * the app.
 */
import { QueryClient } from '@tanstack/react-query';
import { router } from 'expo-router';
import { act, fireEvent, screen } from 'expo-router/testing-library';
import { DeviceEventEmitter, Text } from 'react-native';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { exitPos, getPosHost, hostLanguage, hostUserSession } from '@/pos/host/bridge';
import { renderScreen } from '@/testing/renderScreen';
import { OwnerPosScreen } from './OwnerPosScreen';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
let mockLoads = 0;
let mockOffline = true;
let mockOpened = 0;
jest.mock('@/pos/root/Page', () => {
  mockLoads += 1;
  // A factory that throws leaves no module behind, so the next attempt runs it again. This is what
  // makes the retry testable.
  if (mockOffline) throw new Error('Loading chunk failed');
  const { useEffect } = require('react');
  const { Text } = require('react-native');
  const { onBackButton } = require('@/platform/input/backButton');
  const { exitPos: leave } = require('@/pos/host/bridge');
  function Page() {
    useEffect(() => {
      // Counts mounts, not renders, so a till that stays open below another page does not raise
      // it.
      mockOpened += 1;
      return onBackButton(() => {
        leave();
        return true;
      });
    }, []);
    return <Text>Kasir</Text>;
  }
  return { Page };
});

const open = (email: string) =>
  renderScreen(<OwnerPosScreen />, {
    as: email,
    path: '/pos',
    routes: { index: () => <Text>Beranda</Text>, menu: () => <Text>Menu</Text> },
  });

test('staff are sent to the home page, and no code of the till is loaded', async () => {
  // Both values are compared with their state before opening, to show that the redirect happens
  // without touching the till.
  const before = [mockLoads, getPosHost()];
  const app = await open('admin@melati.test');
  expect(await screen.findByText('Beranda')).toBeTruthy();
  expect(app.getPathname()).toBe('/');
  expect([mockLoads, getPosHost()]).toEqual(before);
});

test('if the till fails to load, the user can try again, and the till loads only once', async () => {
  const app = await open('owner@melati.test');
  expect(await screen.findByText('Kasir tidak bisa dibuka')).toBeTruthy();
  mockOffline = false;
  fireEvent.press(screen.getByRole('button', { name: 'Coba lagi' }));
  expect(await screen.findByText('Kasir')).toBeTruthy();

  // The bridge must hand the till the owner's current session, and a later change of language must
  // reach it too.
  const { token, shop } = useAuthStore.getState();
  expect(hostUserSession()).toMatchObject({ token, shop, via: 'owner' });
  await act(() => useLocaleStore.getState().setLocale('en'));
  expect(hostLanguage()).toBe('en');

  const invalidateSpy = jest.spyOn(QueryClient.prototype, 'invalidateQueries');
  act(() => exitPos());
  expect(await screen.findByText('Beranda')).toBeTruthy();
  expect(app.getPathname()).toBe('/');
  expect(invalidateSpy).toHaveBeenCalledTimes(1);
  // By now the till is closed, so this checks that a late exit call does no harm.
  expect(exitPos).not.toThrow();

  act(() => router.push('/menu'));
  act(() => router.push('/pos'));
  expect(await screen.findByText('Kasir')).toBeTruthy();
  // One failed load and one successful load. Opening the till a second time reuses the loaded
  // module.
  expect(mockLoads).toBe(2);
  // Two exits in a row must close one page only. If both counted, the menu below the till would
  // close as well.
  act(() => {
    exitPos();
    exitPos();
  });
  expect(app.getPathname()).toBe('/menu');
});

test('if the till closes because the session has ended, nothing is re-read', async () => {
  mockOffline = false;
  await open('owner@melati.test');
  await screen.findByText('Kasir');
  const invalidateSpy = jest.spyOn(QueryClient.prototype, 'invalidateQueries').mockClear();
  // The sign-out comes first because the screen looks at the session at the moment of the exit,
  // and skips both the re-read and the navigation if it has ended.
  await act(async () => {
    useAuthStore.getState().logout();
    exitPos();
  });
  expect(invalidateSpy).not.toHaveBeenCalled();
});

describe('a till below a page that a notification has opened', () => {
  // Emits the event by which React Native reports the Android back button.
  const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

  async function openPageAbove() {
    mockOffline = false;
    const app = await open('owner@melati.test');
    await screen.findByText('Kasir');
    // Reset after the till has mounted, so a count of 0 later proves that the same till is still
    // open.
    mockOpened = 0;
    act(() => router.push('/'));
    expect(app.getPathname()).toBe('/');
    return app;
  }

  test('"Kasir" returns to the open till instead of opening a second one', async () => {
    const app = await openPageAbove();
    act(() => router.push('/menu'));
    act(() => router.push('/pos'));
    expect(app.getPathname()).toBe('/pos');
    expect(mockOpened).toBe(0);
    act(() => exitPos());
    expect(app.getPathname()).toBe('/');
    // No page may remain below or above: the till and everything opened over it have left the
    // stack.
    expect(router.canDismiss()).toBe(false);
  });

  test('the back button belongs to the page above, and to the till again after that page closes', async () => {
    const app = await openPageAbove();
    // The first press closes only the page above. The second one reaches the till's own handler,
    // which leaves the till.
    back();
    expect(app.getPathname()).toBe('/pos');
    expect(mockOpened).toBe(0);
    back();
    expect(app.getPathname()).toBe('/');
  });

  test('closing the till does not close the page above', async () => {
    const app = await openPageAbove();
    act(() => router.push('/menu'));
    // The till now lies below two pages. Its exit must remove it from the middle of the stack, so
    // the next back press goes from the menu to the home page.
    act(() => exitPos());
    expect(app.getPathname()).toBe('/menu');
    back();
    expect(app.getPathname()).toBe('/');
    expect(screen.queryByText('Kasir')).toBeNull();
  });
});
