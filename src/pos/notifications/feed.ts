import { readersOf } from '@/lib/shop/notifications';
import type { PosResponse } from '@/pos/data/request';
import { onIdentityChange } from '@/pos/data/session';
import { allNotifications } from './api';
import type { PosNotification } from './notificationList';
import { useNotificationsStore } from './notificationStore';

export const NOTIFICATIONS_PAGE_SIZE = 50;
const FRESH_FOR = 10_000;
const PAUSE_IN_BURST = 300;

type FeedSession = { token?: string; shopId?: number };

/** The state of one session's notifications. Reads are numbered, so that a slow response does not replace a newer response. */
type Feed = {
  started: number;
  applied: number;
  key?: string;
  loadedAt: number;
  unreadTotal?: number;
  underWay?: { key: string; load: Promise<boolean> };
};
const NEW_FEED: Feed = { started: 0, applied: 0, loadedAt: 0 };
let feed = { ...NEW_FEED };
let pause: ReturnType<typeof setTimeout> | undefined;

/** Ignore late responses for the previous session. */
onIdentityChange(() => {
  feed = { ...NEW_FEED };
  clearTimeout(pause);
});

const keyOf = ({ token = '', shopId = 0 }: FeedSession) => `${token.slice(-12)}:${shopId}`;

type Page = { rows: PosNotification[]; meta: NonNullable<PosResponse['metadata']> };

/** Resolves to undefined if the request fails. */
const readPage = (token: string | undefined, page: { limit?: number; page?: number; query?: string }) =>
  new Promise<Page | undefined>((resolve) =>
    allNotifications(
      (rows, response) =>
        resolve(response?.status ? { rows: Array.isArray(rows) ? rows : [], meta: response.metadata ?? {} } : undefined),
      { token },
      undefined,
      { limit: NOTIFICATIONS_PAGE_SIZE, ...page },
    ),
  );

const withRead = (rows: PosNotification[], shopId = 0) =>
  rows.map((row) => ({ ...row, read: readersOf(row.recipients_read).includes(shopId) }));

async function loadFirstPage(session: FeedSession): Promise<boolean> {
  const mine = feed;
  mine.started += 1;
  const number = mine.started;
  const first = await readPage(session.token, {});
  if (!first) return false;
  const hasMore = !!first.meta.has_next_page;
  let unreadTotal: number | undefined;
  if (hasMore) {
    const unread = await readPage(session.token, { limit: 1, query: 'recipients_read:isNull=true' });
    unreadTotal = unread ? (unread.meta.item_total ?? 0) : mine.unreadTotal;
  }
  if (feed !== mine || mine.applied > number) return false;
  Object.assign(mine, { applied: number, unreadTotal, key: keyOf(session), loadedAt: performance.now() });
  useNotificationsStore
    .getState()
    .setNotificationsFirstPage({ rows: withRead(first.rows, session.shopId), hasMore, unreadTotal });
  return true;
}

/** Reads the newest notifications, unless they were read a moment ago. Resolves to whether the list is up to date. */
export async function refreshNotifications({ force = false, ...session }: FeedSession & { force?: boolean }): Promise<boolean> {
  if (!session.token) return false;
  const key = keyOf(session);
  if (!force) {
    if (feed.underWay?.key === key) return feed.underWay.load;
    if (feed.key === key && performance.now() - feed.loadedAt < FRESH_FOR) return true;
  }
  const mine = feed;
  const underWay = { key, load: loadFirstPage(session) };
  mine.underWay = underWay;
  const done = await underWay.load;
  if (mine.underWay === underWay) mine.underWay = undefined;
  return done;
}

/** Re-reads the notifications after a pause. Each call restarts the pause, so that several quick events cause one re-read. */
export function refreshNotificationsSoon(session: FeedSession) {
  if (!session.token) return;
  clearTimeout(pause);
  pause = setTimeout(() => refreshNotifications({ ...session, force: true }), PAUSE_IN_BURST);
}

/** Resolves to whether another page was added. */
export async function loadMoreNotifications({ token, shopId }: FeedSession): Promise<boolean> {
  const { hasMoreNotifications, notificationsPage, appendNotificationsPage } = useNotificationsStore.getState();
  if (!token || !hasMoreNotifications) return false;
  const mine = feed;
  const page = notificationsPage + 1;
  const next = await readPage(token, { page });
  if (!next || feed !== mine) return false;
  appendNotificationsPage({ rows: withRead(next.rows, shopId), hasMore: !!next.meta.has_next_page, page });
  return true;
}

/** Whether the list was read in this session. Before the first read, an empty list may be incomplete. */
export const feedHasLoaded = (): boolean => feed.applied > 0;
