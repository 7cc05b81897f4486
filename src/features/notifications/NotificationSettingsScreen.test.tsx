/*
 * Tests the settings page through its switches, whose values are saved one at a time. The number
 * in the header is the main witness, because it counts the switches that are on, including those
 * still being saved. Several tests replace the global fetch to refuse a save, lose its response or
 * delay it, and then check that the page settles on the right state.
 */
import { act, fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { renderScreen } from '@/testing/renderScreen';
import { NotificationSettingsScreen } from './NotificationSettingsScreen';
import { eventLabel } from './settingNames';
import { normalize } from './settingsApi';

/** Waits until `count` switches are on. The header of the page shows this number. */
const waitForCount = (count: number) => screen.findByText(String(count));
/**
 * Sends the wanted value itself instead of flipping the current one. The switch is returned so
 * that a test can check whether it is disabled.
 */
const setSwitch = async (name: string, on: boolean) => {
  const toggle = await screen.findByLabelText(name);
  fireEvent(toggle, 'valueChange', on);
  return toggle;
};

// Nine switches are on at the start. Waiting for this number ensures that the settings have loaded
// before a test touches a switch.
beforeEach(async () => {
  useLocaleStore.setState({ locale: 'en' });
  await renderScreen(<NotificationSettingsScreen />, { path: '/notification-settings' });
  await waitForCount(9);
});

test('a switch is saved at once, and is disabled during the save', async () => {
  const toggle = await setSwitch('Order paid – Push', true);
  // The save is still under way here, yet the header already counts 10.
  expect(toggle).toBeDisabled();
  expect(screen.getByText('10')).toBeTruthy();
  expect(await screen.findByText('Order paid: Push is on')).toBeTruthy();
  expect(toggle).toBeEnabled();
  await setSwitch('Order paid – Push', false);
  expect(await screen.findByText('Order paid: Push is off')).toBeTruthy();
  expect(screen.getByText('9')).toBeTruthy();
});

test('a refused switch changes back and shows the reason', async () => {
  const originalFetch = globalThis.fetch;
  // Only the write is refused, with HTTP status 200 and the reason in the body. Reads still pass,
  // and the count goes from 9 to 8 and back to 9.
  globalThis.fetch = async (input, init) =>
    init?.method === 'PUT' ? Response.json({ status: false, message: 'Kuota habis' }) : originalFetch(input, init);
  await setSwitch('Order refunded – Email', false);
  expect(screen.getByText('8')).toBeTruthy();
  expect(await screen.findByText('Kuota habis')).toBeTruthy();
  await waitForCount(9);
});

test('after a lost response, a switch shows the state in the back end', async () => {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (input, init) => {
    // The request is carried out before the error is raised, so the back end has the new value
    // although the page sees a failed fetch. The count must therefore settle at 10 and not return
    // to 9.
    const response = await originalFetch(input, init);
    return init?.method === 'PUT' ? Promise.reject(new TypeError('fetch failed')) : response;
  };
  await setSwitch('Order paid – Push', true);
  await screen.findByText(/may have been saved/);
  await waitForCount(10);
  await setSwitch('Order paid – Push', false);
  await waitFor(() => expect(screen.getByLabelText('Order paid – Push')).toBeEnabled());
  await waitForCount(9);
});

test('a slow response does not undo a switch that was saved in the meantime', async () => {
  const originalFetch = globalThis.fetch;
  let release: (() => void) | undefined;
  globalThis.fetch = async (input, init) => {
    const response = await originalFetch(input, init);
    // Only the first response to arrive is held, because `release` is set from then on. Later
    // requests pass at once.
    if (!release) await new Promise<void>((resolve) => (release = resolve));
    return response;
  };
  await setSwitch('Order paid – Push', true);
  // Ensures that the first save is the one being held before the second switch is used.
  await waitFor(() => expect(release).toBeDefined());
  await setSwitch('Order refunded – Email', false);
  await screen.findByText('Order refunded: Email is off');
  await act(async () => release?.());
  await screen.findByText('Order paid: Push is on');
  // One switch went on and another went off, so 9 + 1 - 1 is 9. If the late response brought back
  // an older state, the second switch would be on again and the count would be 10.
  expect(screen.getByText('9')).toBeTruthy();
});

test('flags and counts can be numbers or texts, or can be missing', () => {
  // The empty event is dropped because it has no name. A missing channel becomes false, and a
  // count that is null or missing becomes 0, while '2' becomes the number 2.
  const data = {
    events: [{ event: 'X', channels: { whatsapp: 1, email: 0 } }, {}],
    stats: { push: { sent: null, failed: '2' } },
  };
  expect(normalize(data as never)).toEqual({
    events: [{ event: 'X', channels: { whatsapp: true, email: false, push: false } }],
    stats: { whatsapp: { sent: 0, failed: 0 }, email: { sent: 0, failed: 0 }, push: { sent: 0, failed: 2 } },
  });
  expect(normalize(null).events).toEqual([]);
});

// A known event keeps its own translated name whatever the label says. An unknown one shows its
// label, and with an empty label its key is turned into words.
test.each([
  ['ORDER_PAID', 'Whatever', 'Order paid'],
  ['STOCK_LOW', 'Low on stock', 'Low on stock'],
  ['LOW_STOCK_ALERT', '', 'Low Stock Alert'],
])('the event %s with the name "%s" is shown as "%s"', (event, label, name) => {
  expect(eventLabel({ event, label, channels: normalize().events[0]?.channels }, 'en')).toBe(name);
});
