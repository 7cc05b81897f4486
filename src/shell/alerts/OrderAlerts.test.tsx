import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { router } from 'expo-router';
import { act, fireEvent, screen } from 'expo-router/testing-library';
import { useState } from 'react';
import { AppState, TextInput } from 'react-native';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { pushToken, showNotification } from '@/platform/notifications';
import type { TapData } from '@/platform/notificationTaps';
import { noteOwnSale } from '@/pos/host/ownSales';
import { renderPages } from '@/testing/renderPages';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { TabsLayout } from '../TabsLayout';
import { NotificationTaps } from './NotificationTaps';
import { OrderAlerts } from './OrderAlerts';

let mockTap: (data: TapData) => void;
jest.mock('@/platform/notifications', () => ({
  pushToken: jest.fn(async () => 'phone-1'),
  showNotification: jest.fn(async () => {}),
}));
jest.mock('@/platform/notificationTaps', () => ({
  onNotificationTap: (listener: typeof mockTap) => {
    mockTap = listener;
    return () => {};
  },
}));

const mockShop = () => testShop();
const mockConnections: { token?: string }[] = [];
/** Call a listener to simulate an event of the socket, such as "connect". */
const mockListeners: Record<string, (payload?: unknown) => void> = {};
jest.mock('@/platform/net/realtime', () => ({
  ...jest.requireActual('@/platform/net/realtime'),
  makeSocket: () => {
    const stops: (() => void)[] = [];
    return {
      auth: {},
      active: false,
      on: (event: string, listener: (payload: unknown) => void) => {
        mockListeners[event] = listener;
        stops.push(mockShop().listen((name, payload) => name === event && listener(payload)));
      },
      off: () => {
        for (const stop of stops) stop();
      },
      connect() {
        this.active = true;
        mockConnections.push(this.auth);
      },
      disconnect() {
        this.active = false;
      },
    };
  },
}));

let cache: QueryClient;
function Page() {
  cache = useQueryClient();
  return (
    <>
      <NotificationTaps />
      <OrderAlerts />
    </>
  );
}

function Form() {
  const [text, setText] = useState('');
  return <TextInput accessibilityLabel="Note" value={text} onChangeText={setText} />;
}

const KEYS = ['sales', 'notifications', 'report-overview', 'shop-reports', 'products'];
const announce = (event: string, payload?: Record<string, unknown>) => act(async () => testShop().announce(event, payload));
const staleKeys = () => KEYS.filter((key) => cache.getQueryState([key])?.isInvalidated);

async function openPage() {
  const app = await renderScreen(<Page />);
  await act(() => jest.advanceTimersByTimeAsync(10));
  for (const key of KEYS) cache.setQueryData([key], []);
  return app;
}

beforeEach(() => {
  AppState.currentState = 'active';
  useLocaleStore.setState({ locale: 'en' });
});

test('a new order shows a toast and re-reads the order lists, but an order of another shop does not', async () => {
  await openPage();
  await announce('ORDER-NEW-2', { sales_id: 7, sales_no: 'B-7' });
  expect(staleKeys()).toEqual([]);
  await announce('ORDER-NEW-1', { sales_id: 8, sales_no: 'A-8' });
  expect(screen.getByText('New order received · #A-8')).toBeTruthy();
  expect(staleKeys()).toEqual(['sales', 'notifications', 'report-overview']);
});

test("a sale of this device's till is not announced, even if the event arrives before the response to the sale", async () => {
  await openPage();
  let respond = (_id: number) => {};
  noteOwnSale(new Promise((resolve) => (respond = resolve)));
  await announce('ORDER-NEW-1', { sales_id: 20, sales_no: 'A-20' });
  await announce('ORDER-NEW-1', { sales_id: 21, sales_no: 'A-21' });
  await act(async () => respond(21));
  expect(screen.getByText(/^New order received/)).toHaveTextContent(/A-20/);
  expect(staleKeys()).toEqual(['sales', 'notifications', 'report-overview']);
});

test.each([
  ['ORDER-STATUS-POS-1', ['sales', 'notifications', 'report-overview']],
  ['SHOP-REPORT-1', ['notifications', 'shop-reports']],
])('the event %s re-reads its lists without a toast', async (event, refreshed) => {
  await openPage();
  await announce(event);
  expect(staleKeys()).toEqual(refreshed);
  expect(screen.queryByText(/order|proof/i)).toBeNull();
});

test.each([undefined, null])('a new order is announced even if the payload of its event is %p', async (payload) => {
  await openPage();
  await act(async () => mockListeners['ORDER-NEW-1'](payload));
  expect(screen.getByText('New order received')).toBeTruthy();
});

test('after each connection, also the first, the lists are re-read, because earlier events may be missing', async () => {
  await openPage();
  expect(staleKeys()).toEqual([]);
  await act(async () => mockListeners.connect());
  expect(staleKeys()).toEqual(['sales', 'notifications', 'report-overview']);
});

test('a tap on a notification opens the order above the current page, which keeps its typed text', async () => {
  await signIn();
  const empty = () => null;
  const others = Object.fromEntries(['sales', 'products', 'shop', 'reports'].map((tab) => [`(tabs)/${tab}`, empty]));
  const app = renderPages({ '(tabs)/_layout': TabsLayout, '(tabs)/index': NotificationTaps, ...others, form: Form }, '/');
  act(() => router.push('/form'));
  fireEvent.changeText(screen.getByLabelText('Note'), '12 karung');
  act(() => mockTap({ sales_id: 5 }));
  expect(app.getPathnameWithParams()).toBe('/sales?id=5');
  act(() => router.back());
  expect(app.getPathname()).toBe('/form');
  expect(screen.getByDisplayValue('12 karung')).toBeTruthy();
});

test('while another app is in front, a new payment proof posts a notification, and a tap on it opens the order', async () => {
  const app = await openPage();
  AppState.currentState = 'background';
  await announce('PAYMENT-PROOF-1', { id: 9, sales_no: 'A-9' });
  const content = { title: 'New payment proof', body: '#A-9 · Tap to open the order', data: { sales_id: '9' } };
  expect(showNotification).toHaveBeenCalledWith('orders', content);
  act(() => mockTap(content.data));
  expect(app.getPathnameWithParams()).toBe('/sales?id=9');
});

test.each([
  [{ type: 'shop_report', report_id: 12 }, '/shop-reports?id=12'],
  [{ salesId: 5 }, '/sales?id=5'],
  [{ sales_id: null }, '/'],
])('a tap on a notification with %j opens %s', async (data, path) => {
  const app = await openPage();
  act(() => mockTap(data));
  expect(app.getPathnameWithParams()).toBe(path);
});

test('a new token causes one new connection, and after a sign-out no event shows a toast', async () => {
  await openPage();
  mockConnections.length = 0;
  await act(() => useAuthStore.getState().refresh());
  const { token } = useAuthStore.getState();
  expect(mockConnections).toEqual([{ token }]);
  await act(() => useAuthStore.getState().logout());
  await announce('ORDER-NEW-1', { sales_no: 'A-10' });
  expect(screen.queryByText(/A-10/)).toBeNull();
});

test('the phone is registered for notifications once per session, and only with permission', async () => {
  const rows = () => testShop().store.rows('push-subscriptions').length;
  jest.mocked(pushToken).mockResolvedValueOnce(null);
  const before = rows();
  const { unmount } = await openPage();
  expect(rows()).toBe(before);
  unmount();
  await openPage();
  await act(() => useAuthStore.getState().refresh());
  expect(rows()).toBe(before + 1);
});
