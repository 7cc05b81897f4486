import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';
import { useUserStore } from '@/pos/data/session';
import { PosKit } from '@/pos/kit/PosKit';
import { press } from '@/testing/person';
import { testShop } from '@/testing/shop';
import { refreshNotifications } from './feed';
import { NotificationMenuPos } from './NotificationMenuPos';
import { NotificationPage } from './NotificationPage';
import { useNotificationsStore } from './notificationStore';

const mockNavigation = { dispatch: jest.fn(), isFocused: () => true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}));
const mockToast = jest.fn();
jest.mock('@/platform/toast', () => ({ showToast: (text: string) => mockToast(text) }));
const openedPage = () => mockNavigation.dispatch.mock.lastCall?.[0].payload;

const storedNotifications = () => testShop().store.rows('notifications');
const addNotification = (type: string, title: string, more = {}) =>
  testShop().store.add('notifications', {
    shop_id: 1,
    type,
    notification_object: { title, description: `About ${title}` },
    recipients_read: null,
    ...more,
  });
const addTillNotification = () =>
  act(() =>
    useNotificationsStore.getState().addNotification({
      id: 'order-9-1',
      type: 'new_order',
      title: 'New Order',
      message: 'Order S-9 from Rina',
      sales_id: 9,
      sales_no: 'S-9',
      created_at: new Date().toISOString(),
      read: false,
    }),
  );

beforeEach(async () => {
  useUserStore.getState().setUser({});
  mockNavigation.dispatch.mockClear();
  for (const row of [...storedNotifications()]) testShop().store.drop('notifications', row.id);
  addNotification('REVIEW-PENDING', 'Five stars', { reference_id: 7 });
  addNotification('ORDER-NEW', 'Seen order', { reference_id: 56, recipients_read: { id: 1 } });
  addNotification('ORDER-NEW', 'Fresh order', { reference_id: 55 });
  const body = JSON.stringify({ email: 'kasir@melati.test', password: 'korvanta-demo' });
  const response = await testShop().api.request('/api/login', { method: 'POST', body });
  useUserStore.getState().setUser((await response.json()).data);
});

test('a tap marks a notification as read, also on the back end, and opens its order', async () => {
  render(<NotificationPage />, { wrapper: PosKit });
  fireEvent.press(await screen.findByText('Fresh order'));
  expect(openedPage()).toEqual({ name: 'TransactionDetailPage', params: { sales_id: 55 } });
  await waitFor(() => expect(storedNotifications().at(-1)?.recipients_read).toEqual({ id: 1 }));
  await waitFor(() => expect(screen.getAllByLabelText('Unread')).toHaveLength(1));

  const fetches = jest.spyOn(globalThis, 'fetch');
  fireEvent.press(screen.getByText('Seen order'));
  expect(openedPage().params).toEqual({ sales_id: 56 });
  expect(fetches).not.toHaveBeenCalled();

  fireEvent.press(screen.getByText('Five stars'));
  expect(mockNavigation.dispatch).toHaveBeenCalledTimes(2);
  screen.unmount();
});

test('a tap on a notification that the till has created opens its order, and sends no request to mark it as read', async () => {
  render(<NotificationPage />, { wrapper: PosKit });
  await screen.findByText('Fresh order');
  addTillNotification();
  const fetches = jest.spyOn(globalThis, 'fetch');
  fireEvent.press(screen.getByText('Order S-9 from Rina'));
  expect(openedPage().params).toEqual({ sales_id: 9, sales_no: 'S-9' });
  expect(fetches).not.toHaveBeenCalled();
});

test('"Mark All" marks all notifications as read', async () => {
  render(<NotificationPage />, { wrapper: PosKit });
  await screen.findByText('Fresh order');
  await press('Mark All');
  expect(screen.queryByLabelText('Unread')).toBeNull();
  await waitFor(() => expect(storedNotifications().every((row) => row.recipients_read)).toBe(true));
  screen.unmount();
});

test('if the notifications could not be loaded, the page does not say that there are none', async () => {
  const realFetch = globalThis.fetch;
  globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
  render(<NotificationPage />, { wrapper: PosKit });
  await screen.findByText('Please check your connection and try again.');
  globalThis.fetch = realFetch;
  for (const row of [...storedNotifications()]) testShop().store.drop('notifications', row.id);
  fireEvent.press(screen.getAllByRole('button', { name: 'Refresh' }).at(-1)!);
  await screen.findByText('No Notifications');
});

test('if older notifications could not be loaded, the page says so and can try again', async () => {
  for (let i = 1; i <= 50; i += 1) addNotification('LOW-STOCK', `Coffee ${i}`);
  render(<NotificationPage />, { wrapper: PosKit });
  await screen.findByText('Load more');
  const realFetch = globalThis.fetch;
  globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
  await press('Load more');
  await waitFor(() => expect(mockToast).toHaveBeenCalledWith('Please check your connection and try again.'));
  globalThis.fetch = realFetch;
  await press('Load more');
  await screen.findByText('Five stars');
  expect(mockToast).toHaveBeenCalledTimes(1);
});

test('the bell opens a panel with the eight newest notifications', async () => {
  for (let i = 1; i <= 20; i += 1) addNotification('LOW-STOCK', `Coffee ${i}`);
  const { token, user } = useUserStore.getState().user;
  await refreshNotifications({ token, shopId: user?.shop_id });
  jest.spyOn(View.prototype, 'measure').mockImplementation((onMeasure) => onMeasure(0, 0, 44, 44, 0, 0));
  render(<NotificationMenuPos />, { wrapper: PosKit });
  screen.getByText('22');
  await press('notifications');
  expect(screen.getAllByText(/^Coffee/).map((title) => title.props.children)).toEqual(
    [20, 19, 18, 17, 16, 15, 14, 13].map((i) => `Coffee ${i}`),
  );
  await press('Mark all read');
  expect(screen.queryByText('Mark all read')).toBeNull();
  fireEvent.press(screen.getByText('Coffee 20'));
  expect(screen.queryByText('Notifications')).toBeNull();
});
