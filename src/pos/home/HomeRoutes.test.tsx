/*
 * Runs the whole till against a test shop and checks its tab frame: which tabs a shop gets, where
 * they sit at each window width, what Android's back button does and which language is shown.
 * Tests set the window width first, open the till as a shop's owner, then press tabs and read
 * accessibility labels in tree order. The till is reset before each test.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions } from 'react-native';
import { openTill, resetTill } from '@/pos/testing/till';
import { gone } from '@/testing/person';
import { testShop } from '@/testing/shop';
import * as icons from './routeIcon';

// Jest moves this call above the imports, so the factory has to load the emitter itself. Every
// makeSocket call gets the same emitter.
jest.mock('@/platform/net/realtime', () => {
  const socket = new (require('node:events').EventEmitter)();
  return { makeSocket: () => socket, applySocketToken: jest.fn() };
});
/**
 * The "mock" prefix lets a mock factory refer to this variable. The arrow function around it reads
 * it only when a toast is shown, after it has been set.
 */
const mockToast = jest.fn();
jest.mock('@/platform/toast', () => ({ showToast: (text: string) => mockToast(text) }));

const resize = (width: number) => {
  const window = { width, height: 800, scale: 2, fontScale: 1 };
  act(() => Dimensions.set({ window, screen: window }));
};
const names = (role: 'tab' | 'button') => screen.getAllByRole(role).map((one) => one.props.accessibilityLabel);
const press = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));
/** Returns the selected tab of the tab bar. A page may have tabs too, but the tab bar comes last. */
const selected = () => screen.getAllByRole('tab', { selected: true }).at(-1)?.props.accessibilityLabel;
const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

/**
 * The width is set before the till opens, so the first render already has the right layout; 390
 * gives the phone bar.
 */
async function open(username = 'melati', width = 390) {
  resize(width);
  const till = await openTill({ as: `owner@${username}.test` });
  await screen.findByText('Shortcuts');
  return till;
}
beforeEach(resetTill);

const BAR = ['Home', 'Orders', 'Products', 'More'];
test.each([
  { shop: 'melati', modules: {}, others: ['Customers', 'Alerts', 'Settings'] },
  { shop: 'anggrek', modules: { checkin: { enabled: true } }, others: ['Absen', 'Customers', 'Alerts', 'Settings'] },
  { shop: 'kenanga', modules: {}, others: ['Kitchen', 'Tables', 'Customers', 'Alerts', 'Settings'] },
])('on a phone, the other tabs of $shop are under "More"', async ({ shop, modules, others }) => {
  const row = testShop()
    .store.rows('shops')
    .find((one) => one.shop_username === shop)!;
  // Each shop gets the label, but only "anggrek" enables the module, so a label alone must not add
  // a tab. The expected "Absen" has no outer spaces.
  Object.assign(row, { modules, checkin_label: ' Absen ' });
  await open(shop);
  expect(names('tab')).toEqual(BAR);
  press('More');
  await screen.findByRole('header', { name: 'More' });
  // The sheet's tiles come last in the tree, so the negative slice leaves out the buttons of the
  // header and page.
  expect(names('button').slice(-others.length)).toEqual(others);
  fireEvent.press(screen.getAllByRole('button', { name: 'Customers' }).at(-1)!);
  expect(screen.queryByRole('header', { name: 'More' })).toBeNull();
  expect(screen.getByRole('header', { name: 'Customers' })).toBeTruthy();
  expect(selected()).toBe('More');
});

test('in a wider window the tabs keep their state, move to the side, and "More" closes', async () => {
  await open();
  // Kept to compare by identity later: a remounted page would have a new element with the same
  // text.
  const orders = screen.getByText('Order history');
  press('More');
  await screen.findByRole('header', { name: 'More' });
  // 600 is the narrowest width with the side rail, and 599 below is the widest with the phone bar.
  resize(600);
  expect(screen.queryByRole('header', { name: 'More' })).toBeNull();
  expect(names('tab')).toEqual(['Home', 'Orders', 'Customers', 'Products', 'Alerts', 'Settings']);
  expect(screen.getByText('Order history')).toBe(orders);
  resize(599);
  expect(names('tab')).toEqual(BAR);
});

test('changing the tab re-renders only two tabs, and all keep their state', async () => {
  const drawnIcons = jest.spyOn(icons, 'routeIcon');
  await open();
  // The unread count arrives late and updates the frame. Waiting for it keeps that update out of
  // the counted icon calls.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Alerts' })).toHaveTextContent(/\d/));
  drawnIcons.mockClear();
  const revenue = screen.getByText("Today's sales");
  press('Orders');
  expect(drawnIcons.mock.calls.map(([name]) => name)).toEqual(['HomePos', 'Transaction']);
  drawnIcons.mockClear();
  press('Orders');
  expect(drawnIcons).not.toHaveBeenCalled();
  press('Home');
  expect(screen.getByText("Today's sales")).toBe(revenue);
});

test('Android’s back button leads to the first tab, then out of the till', async () => {
  const { host } = await open();
  press('Orders');
  back();
  expect(selected()).toBe('Home');
  expect(host.exit).not.toHaveBeenCalled();
  // Press both "New sale" buttons. Only one page opens, so one step back leads to the tabs.
  for (const button of screen.getAllByRole('button', { name: 'New sale' })) fireEvent.press(button);
  await gone('Shortcuts');
  back();
  expect(host.exit).not.toHaveBeenCalled();
  back();
  expect(host.exit).toHaveBeenCalledTimes(1);
});

test('the owner’s till uses the dashboard’s language, also for dates, and has no language setting', async () => {
  // The helper open() would wait for an English text, so the till is opened directly. At 800 the
  // settings tab is in the rail, not under "More".
  resize(800);
  await openTill({ as: 'owner@melati.test', language: 'id' });
  expect(await screen.findByText(/^(Min|Sen|Sel|Rab|Kam|Jum|Sab), \d+ \w{3} · /)).toBeTruthy();
  press('Pengaturan');
  await screen.findByText('Tema & warna');
  expect(screen.queryByText('Bahasa')).toBeNull();
});
