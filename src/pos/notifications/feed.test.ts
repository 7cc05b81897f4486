import { useUserStore } from '@/pos/data/session';
import { loadMoreNotifications, refreshNotifications, refreshNotificationsSoon } from './feed';
import { selectUnreadNotificationCount } from './notificationList';
import { useNotificationsStore } from './notificationStore';

/** `total` is the number of notifications in the back end. `unread` is the number of unread ones, which are the newest. */
let server: { total: number; unread: number };
let online: boolean;
let requests: string[];
/** Set this to an array to hold back responses. Each function in it releases one response. */
let waiting: (() => void)[] | undefined;
let session: { token: string; shopId: number };
let shops = 0;

const list = () => useNotificationsStore.getState();
const ids = () => list().notificationsGlobal.map((row) => row.id);
const signIn = () => {
  shops += 1;
  session = { token: `token-of-shop-${shops}`, shopId: shops };
  useUserStore.getState().setUser({ token: session.token, user: { id: 1, shop_id: shops } });
};
const finishRequests = () => new Promise(setImmediate);

beforeEach(() => {
  server = { total: 3, unread: 1 };
  online = true;
  requests = [];
  waiting = undefined;
  signIn();
  globalThis.fetch = async (input) => {
    const query = new URL(String(input)).searchParams;
    requests.push(query.get('recipients_read:isNull') ? 'unread' : `page ${query.get('page')}`);
    const { total, unread } = { ...server };
    if (waiting) await new Promise<void>((resolve) => waiting?.push(resolve));
    if (!online) throw new TypeError('Network request failed');
    const [limit, page] = [Number(query.get('limit')), Number(query.get('page'))];
    const rows = Array.from({ length: total }, (_, i) => ({
      id: total - i,
      recipients_read: i < unread ? null : [session.shopId],
    }));
    const metadata = { has_next_page: total > limit * page, item_total: query.get('recipients_read:isNull') ? unread : total };
    return Response.json({ status: true, data: rows.slice(limit * (page - 1), limit * page), metadata });
  };
});

test('one request is enough for a short list, which is not re-read for ten seconds', async () => {
  const now = jest.spyOn(performance, 'now').mockReturnValue(1000);
  expect(await Promise.all([refreshNotifications(session), refreshNotifications(session)])).toEqual([true, true]);
  expect([requests, ids(), selectUnreadNotificationCount(list())]).toEqual([['page 1'], [3, 2, 1], 1]);
  now.mockReturnValue(10_999);
  expect(await refreshNotifications(session)).toBe(true);
  expect(requests).toHaveLength(1);
  now.mockReturnValue(11_000);
  await refreshNotifications(session);
  expect(requests).toHaveLength(2);
  now.mockRestore();
  expect(await refreshNotifications({ token: '' })).toBe(false);
});

test('for a long list, the back end counts the unread notifications, and more pages load one by one', async () => {
  server = { total: 120, unread: 70 };
  await refreshNotifications(session);
  expect([requests, ids().length, selectUnreadNotificationCount(list())]).toEqual([['page 1', 'unread'], 50, 70]);
  expect([await loadMoreNotifications(session), await loadMoreNotifications(session)]).toEqual([true, true]);
  expect([ids().length, selectUnreadNotificationCount(list())]).toEqual([120, 70]);
  expect(await loadMoreNotifications(session)).toBe(false);
});

test('a failed read keeps the list, and the next read sends a request again', async () => {
  online = false;
  expect(await refreshNotifications(session)).toBe(false);
  online = true;
  expect(await refreshNotifications(session)).toBe(true);
  online = false;
  expect(await refreshNotifications({ ...session, force: true })).toBe(false);
  expect(ids()).toEqual([3, 2, 1]);
});

test('a slow response does not replace a newer response', async () => {
  waiting = [];
  const slow = refreshNotifications(session);
  await finishRequests();
  useUserStore.getState().setUser({ ...useUserStore.getState().user, token: 'renewed' });
  server = { total: 4, unread: 2 };
  const quick = refreshNotifications({ ...session, token: 'renewed', force: true });
  await finishRequests();
  waiting[1]();
  expect(await quick).toBe(true);
  waiting[0]();
  expect(await slow).toBe(false);
  expect(ids()).toEqual([4, 3, 2, 1]);
});

test('a late response for the previous shop is not shown in the next shop', async () => {
  server = { total: 120, unread: 0 };
  await refreshNotifications(session);
  waiting = [];
  const loads = [refreshNotifications({ ...session, force: true }), loadMoreNotifications(session)];
  refreshNotificationsSoon(session);
  await finishRequests();
  signIn();
  for (const respond of waiting) respond();
  waiting = undefined;
  expect(await Promise.all(loads)).toEqual([false, false]);
  await new Promise((resolve) => setTimeout(resolve, 320));
  expect([ids(), requests.slice(2)]).toEqual([[], ['page 1', 'page 2', 'unread']]);
});

test('several quick events cause only one re-read, after the last event', async () => {
  jest.useFakeTimers();
  for (let event = 0; event < 3; event += 1) {
    refreshNotificationsSoon(session);
    jest.advanceTimersByTime(200);
  }
  expect(requests).toEqual([]);
  await jest.advanceTimersByTimeAsync(100);
  expect(requests).toEqual(['page 1']);
  jest.useRealTimers();
});
