/*
 * Tests the inbox with one read and one unread notification in the sample shop. Pressing an unread
 * one has to store the read mark first and open the target page afterwards, so the tests hold or
 * refuse that write and watch the current path. The remaining tests cover marking everything as
 * read, a list that fails to load and announcements without notifications.
 */
import { router } from 'expo-router';
import { act, fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { holdResponses } from '@/testing/intercept';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { NotificationsScreen } from './NotificationsScreen';

/**
 * Reads the store again on each call, so an assertion after a press sees the current rows.
 */
const rows = () => testShop().store.rows('notifications');
const open = () => renderScreen(<NotificationsScreen />, { path: '/notifications' });

/** Refuses requests with this method and path until the returned function is called. */
function refuse(method: string, path: string) {
  const originalFetch = globalThis.fetch;
  // The function carries its own counter. The replaced fetch raises it on the same object, so a
  // test can wait until a request has really been refused.
  const allow = Object.assign(
    () => {
      globalThis.fetch = originalFetch;
    },
    { refused: 0 },
  );
  globalThis.fetch = async (input, init) => {
    // Other requests go through unchanged, so a test can refuse the write while the list still
    // loads.
    if (init?.method !== method || !String(input).includes(path)) return originalFetch(input, init);
    allow.refused += 1;
    return Response.json({ status: false, message: 'Server sibuk' }, { status: 500 });
  };
  return allow;
}

beforeEach(() => {
  useLocaleStore.setState({ locale: 'en' });
  // Marks the sample notifications as deleted, which leaves the two added below as the only ones
  // in the list.
  for (const row of [...rows()]) row.deleted_at = new Date().toISOString();
  const add = (type: string, title: string, more = {}) =>
    testShop().store.add('notifications', { shop_id: 1, type, notification_object: { title }, recipients_read: null, ...more });
  // This one is already read and the next one is not, so the header starts at 1.
  add('BOOKING-COMPLETED', 'Visit done', { reference_id: 55, recipients_read: { id: 1 } });
  add('LOW-STOCK', 'Coffee is low');
});

test('pressing a notification marks it as read and opens its page', async () => {
  const app = await open();
  expect(await screen.findByText('Coffee is low')).toBeTruthy();
  expect(screen.getByText('1')).toBeTruthy();
  fireEvent.press(screen.getByText('Coffee is low'));
  await waitFor(() => expect(app.getPathname()).toBe('/stock-alerts'));
  expect(rows().at(-1)?.recipients_read).toEqual({ id: 1 });
});

test('a notification does not open over the page that the user has opened in the meantime', async () => {
  const app = await open();
  // The pattern begins with the method, so the list still loads while the response to the write is
  // held.
  const release = holdResponses(/^PUT .*notifications/);
  fireEvent.press(await screen.findByText('Coffee is low'));
  await act(async () => router.push('/products'));
  release();
  // The inbox is now covered by the products page, so its header is found only if hidden elements
  // are included. The 0 shows that the write has been processed.
  await screen.findByText('0', { includeHiddenElements: true });
  // Lets pending work finish, so that a late navigation would have happened before the path is
  // checked.
  await act(async () => {});
  expect(app.getPathname()).toBe('/products');
});

test('a notification that is already read opens without a write', async () => {
  const app = await open();
  // If opening a read notification depended on a write, the refusal would keep the page closed.
  // The 55 in the path is the notification's reference_id.
  refuse('PUT', 'notifications/');
  fireEvent.press(await screen.findByText('Visit done'));
  expect(app.getPathnameWithParams()).toBe('/sales?id=55');
});

test('a notification that could not be marked as read stays unread and does not open', async () => {
  const app = await open();
  const allow = refuse('PUT', 'notifications/');
  fireEvent.press(await screen.findByText('Coffee is low'));
  // Waiting for the refusal comes first, because the row is also enabled before the write begins
  // and the next check would prove nothing.
  await waitFor(() => expect(allow.refused).toBe(1));
  const row = screen.getByRole('button', { name: /Coffee is low/ });
  await waitFor(() => expect(row).toBeEnabled());
  expect(app.getPathname()).toBe('/notifications');
  allow();
  // The same row must work again after the refusal, without reloading the list.
  fireEvent.press(row);
  await waitFor(() => expect(app.getPathname()).toBe('/stock-alerts'));
});

test('all notifications can be marked as read at once', async () => {
  await open();
  fireEvent.press(await screen.findByText('Mark all read'));
  expect(await screen.findByText('0')).toBeTruthy();
  // With nothing left unread, the button has no more work and is disabled.
  expect(screen.getByRole('button', { name: 'Mark all read' })).toBeDisabled();
});

test('a failed list shows the reason and can be retried', async () => {
  // The question mark limits the refusal to the list request, which has parameters.
  const allow = refuse('GET', 'notifications?');
  await open();
  expect(await screen.findByText('Server sibuk')).toBeTruthy();
  allow();
  fireEvent.press(screen.getByText('Retry'));
  expect(await screen.findByText('Coffee is low')).toBeTruthy();
});

test('announcements are shown even if there are no notifications', async () => {
  // Removes the two notifications from the setup as well, so the empty text and the announcement
  // must appear together.
  for (const row of rows()) row.deleted_at = new Date().toISOString();
  await open();
  expect(await screen.findByText('No notifications yet')).toBeTruthy();
  expect(await screen.findByText('Laporan laba rugi sudah hadir')).toBeTruthy();
  await act(async () => {});
});
