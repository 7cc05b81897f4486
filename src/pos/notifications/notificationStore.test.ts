import { type PosNotification, selectUnreadNotificationCount as unread } from './notificationList';
import { useNotificationsStore } from './notificationStore';

const list = () => useNotificationsStore.getState();
const rows = (from: number, to: number, read = false): PosNotification[] =>
  Array.from({ length: from - to + 1 }, (_, i) => ({ id: from - i, recipients_read: read ? { id: 1 } : null }));
const ids = () => list().notificationsGlobal.map((row) => row.id);

beforeEach(() => useNotificationsStore.setState(useNotificationsStore.getInitialState()));

test('a new first page keeps the older pages and the number of unread notifications beyond them', () => {
  list().setNotificationsFirstPage({ rows: rows(190, 141), hasMore: true, unreadTotal: 62 });
  expect(list().unreadBeyond).toBe(12);
  list().appendNotificationsPage({ rows: rows(145, 101), hasMore: true });
  expect(list()).toMatchObject({ notificationsPage: 2, unreadBeyond: 0 });
  expect(ids()).toEqual(rows(190, 101).map((row) => row.id));

  list().addNotification({ id: 'order-7' });
  expect([ids().length, ids()[0], ids().at(-1)]).toEqual([90, 'order-7', 102]);
  list().setNotificationsFirstPage({ rows: rows(200, 151), hasMore: true, unreadTotal: 102 });
  expect(ids()).toEqual(rows(200, 102).map((row) => row.id));
  expect([list().notificationsPage, list().unreadBeyond]).toEqual([2, 3]);

  list().setNotificationsFirstPage({ rows: rows(201, 199, true), hasMore: false, unreadTotal: 9 });
  expect([ids().length, list().unreadBeyond, list().notificationsPage]).toEqual([3, 0, 1]);
});

test('the list keeps the newest 50 notifications, or as many as were loaded, and can be marked as read', () => {
  for (let id = 1; id <= 60; id += 1) list().addNotification({ id });
  expect([ids().length, ids()[0]]).toEqual([50, 60]);
  useNotificationsStore.setState({ unreadBeyond: 4 });
  list().markNotificationAsRead(60);
  expect(unread(list())).toBe(53);
  list().markAllNotificationsAsRead();
  expect(unread(list())).toBe(0);
});
