/*
 * Runs the real tab layout on fake timers and checks when tabs are created, prepared, reloaded and
 * left. `createdTabs` lists the test pages in the order in which they are mounted, so a second
 * copy of a tab would show up as a second entry. `requestCount` serves both as the number of
 * requests and as the data they return.
 */
import { useQuery } from '@tanstack/react-query';
import { router } from 'expo-router';
import { act, fireEvent, screen } from 'expo-router/testing-library';
import { useState } from 'react';
import { Txt } from '@/kit/Txt';
import { renderPages } from '@/testing/renderPages';
import { PageHeader } from '@/ui/frame/PageHeader';
import { preloadSheets } from '@/ui/sheet/BottomSheet';
import { TabsLayout } from './TabsLayout';

jest.mock('@/platform/net/reportError', () => ({ reportError: jest.fn() }));
// Preparing the sheets is the last step of the tab preparation, so a call to this mock marks its
// end.
jest.mock('@/ui/sheet/BottomSheet', () => ({ preloadSheets: jest.fn() }));

let createdTabs: string[];
let requestCount: number;

function TabPage({ name }: { name: string }) {
  // The initializer runs once for each mounted copy, so further renders of the same tab add no
  // entry.
  useState(() => createdTabs.push(name));
  return <Txt>{name}</Txt>;
}

function Orders() {
  useQuery({ queryKey: ['orders'], queryFn: () => ++requestCount });
  return <TabPage name="sales" />;
}

/** Throws an error for the first response. */
function Fragile() {
  const { data } = useQuery({ queryKey: ['fragile'], queryFn: () => ++requestCount });
  // The first request returns 1 and breaks the page, the second returns 2 and shows 'Sound'. If
  // "try again" kept the cached 1, the page would throw again without a new request.
  if (data === 1) throw new Error('Odd data');
  return <Txt>{data ? 'Sound' : 'Asking'}</Txt>;
}

const pages = {
  'ask-ai': () => <TabPage name="ask-ai" />,
  '(tabs)/_layout': TabsLayout,
  '(tabs)/index': () => <TabPage name="index" />,
  '(tabs)/sales': Orders,
  '(tabs)/products': () => <TabPage name="products" />,
  '(tabs)/shop': () => <TabPage name="shop" />,
  '(tabs)/reports': () => <TabPage name="reports" />,
};

const press = (name: string, role: 'tab' | 'button' = 'tab') => fireEvent.press(screen.getByRole(role, { name }));
/**
 * `getByRole` fails on no match and on several, so this also checks that exactly one tab is
 * selected.
 */
const selected = () => screen.getByRole('tab', { selected: true }).props.accessibilityLabel;

// The count must start at 0 for each test, because `Fragile` throws for exactly the value 1.
beforeEach(() => {
  jest.useFakeTimers();
  createdTabs = [];
  requestCount = 0;
});
afterEach(() => jest.useRealTimers());

test('a tab is created on its first use and stays, and old data is re-read when the user returns to the tab', async () => {
  const app = renderPages(pages, '/');
  expect(createdTabs).toEqual(['index']);
  press('Pesanan');
  expect(app.getPathname()).toBe('/sales');
  expect(selected()).toBe('Pesanan');
  await act(() => jest.advanceTimersByTimeAsync(100));
  press('Beranda');
  press('Pesanan');
  await act(() => jest.advanceTimersByTimeAsync(100));
  // The data is about 100 ms old when the user returns, so it still counts as fresh and no second
  // request goes out. After the 31 seconds below it is old, and the return reads it again.
  expect(requestCount).toBe(1);
  press('Beranda');
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  press('Pesanan');
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(requestCount).toBe(2);
  // The long wait also lets the preparation create other tabs, so the list is cut down to the two
  // that matter here. Each appears once, which shows that leaving a tab does not destroy it.
  expect(createdTabs.filter((name) => ['index', 'sales'].includes(name))).toEqual(['index', 'sales']);
});

test('the other tabs are prepared one after the other, and then the sheets', async () => {
  // An earlier test also runs past the last step, so its calls must be cleared before
  // `not.toHaveBeenCalled` can hold.
  jest.mocked(preloadSheets).mockClear();
  renderPages(pages, '/');
  // The first step comes after 1500 ms and the others 700 ms apart: sales at 1500, products at
  // 2200, shop at 2900 and the sheets at 3600. The checks therefore stand at 1600, 3000 and 3700
  // ms.
  await act(() => jest.advanceTimersByTimeAsync(1_600));
  expect(createdTabs).toEqual(['index', 'sales']);
  await act(() => jest.advanceTimersByTimeAsync(1_400));
  expect(createdTabs).toEqual(['index', 'sales', 'products', 'shop']);
  expect(preloadSheets).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(700));
  expect(preloadSheets).toHaveBeenCalled();
});

test('the other tabs are not prepared while another page is open above the tabs', async () => {
  renderPages(pages, '/');
  press('Korvanta AI', 'button');
  // The timer fires at 1500, 2200, 2900 and 3600 ms, but takes no step from the queue while the
  // assistant is open. After "back", the steps follow at 4300, 5000 and 5700 ms, which the further
  // 2100 ms cover.
  await act(() => jest.advanceTimersByTimeAsync(4_000));
  expect(createdTabs).toEqual(['index', 'ask-ai']);
  act(() => router.back());
  await act(() => jest.advanceTimersByTimeAsync(2_100));
  expect(createdTabs).toEqual(['index', 'ask-ai', 'sales', 'products', 'shop']);
});

test('orders that are opened one after the other from the notifications do not add more and more pages', async () => {
  const inbox = () => <TabPage name="notifications" />;
  const app = renderPages({ ...pages, '(tabs)/sales': PageHeader, notifications: inbox }, '/');
  act(() => router.push('/notifications'));
  // This opens a second copy of the tabs above the inbox. That copy prepares nothing, because
  // there are pages below it, so four seconds later the list is still the same.
  act(() => router.push('/sales?id=1'));
  await act(() => jest.advanceTimersByTimeAsync(4_000));
  expect(createdTabs).toEqual(['index', 'notifications']);
  // The button in the header must go back to the open inbox. A new inbox would add another
  // 'notifications' entry.
  press('Notifications', 'button');
  expect(app.getPathname()).toBe('/notifications');
  expect(createdTabs).toEqual(['index', 'notifications']);
  act(() => router.back());
  // After one "back" nothing is left to dismiss, so the order page did not stay in the history.
  expect(router.canDismiss()).toBe(false);
});

test('a tab that was opened by a link keeps the parameters of the link', async () => {
  const app = renderPages(pages, '/sales?id=7');
  // Four seconds include the step at 1500 ms, which prepares `sales` although it is the open tab.
  // The id 7 must survive that.
  await act(() => jest.advanceTimersByTimeAsync(4_000));
  expect(app.getPathnameWithParams()).toBe('/sales?id=7');
});

test('on the reports page the More tab is selected, and a tap on it opens the menu', () => {
  const app = renderPages(pages, '/reports');
  expect(selected()).toBe('Lainnya');
  // The tab just looks selected here. The current route is `reports` and not `shop`, so the tap
  // still navigates.
  press('Lainnya');
  expect(app.getPathname()).toBe('/shop');
});

test('"Back" on the reports page returns to the menu, and then to the home page', () => {
  const app = renderPages(pages, '/');
  press('Lainnya');
  act(() => router.push('/reports'));
  // "Back" has to follow the order of the visits, '/', '/shop', '/reports', and must not jump
  // straight to the first tab.
  act(() => router.back());
  expect(app.getPathname()).toBe('/shop');
  act(() => router.back());
  expect(app.getPathname()).toBe('/');
});

test('the button in the middle of the tab bar opens the assistant', () => {
  const app = renderPages(pages, '/');
  press('Korvanta AI', 'button');
  expect(app.getPathname()).toBe('/ask-ai');
});

test('if a tab page throws an error, the other tabs still work, and "try again" loads new data', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  renderPages({ ...pages, '(tabs)/sales': Fragile }, '/sales');
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByText('Halaman ini mengalami masalah')).toBeTruthy();
  press('Produk');
  expect(screen.getByText('products')).toBeTruthy();
  // The crashed tab keeps its error page while another tab is open, so the button is still there
  // on return.
  press('Pesanan');
  press('Coba lagi', 'button');
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByText('Sound')).toBeTruthy();
});
