export type PosNotification = {
  /** A text if the till itself has created the notification. */
  id?: number | string;
  type?: string;
  title?: string;
  description?: string;
  message?: string;
  notification_object?: { title?: string; description?: string };
  reference_id?: number | string | null;
  sales_id?: number;
  sales_no?: string;
  /** The shops that have read the notification: a record `{ id }`, a list of ids, or null if there are none. */
  recipients_read?: unknown;
  /** Whether this shop has read the notification, on this till or according to the back end. */
  read?: boolean;
  created_at?: string;
  raw?: unknown;
};

export type NotificationList = {
  /** Newest first. */
  notificationsGlobal: PosNotification[];
  /** The number of unread notifications that are not loaded yet. */
  unreadBeyond: number;
  hasMoreNotifications: boolean;
  /** The last page that was loaded. */
  notificationsPage: number;
};

export const NO_NOTIFICATIONS: NotificationList = {
  notificationsGlobal: [],
  unreadBeyond: 0,
  hasMoreNotifications: false,
  notificationsPage: 1,
};

const unreadOnServer = (rows: PosNotification[]): number => rows.filter((row) => !row.recipients_read).length;

export const selectUnreadNotificationCount = ({ notificationsGlobal, unreadBeyond }: NotificationList): number =>
  notificationsGlobal.filter((row) => !row.read).length + unreadBeyond;

export type FirstPage = { rows?: PosNotification[]; hasMore?: boolean; unreadTotal?: number | null };

/** Replaces the part of the list that the new first page covers, and keeps the older pages. */
export function mergeFirstPage(
  list: NotificationList,
  { rows = [], hasMore = false, unreadTotal = null }: FirstPage,
): NotificationList {
  const countUnloadedUnread = (loaded: PosNotification[]) => Math.max(0, (unreadTotal ?? 0) - unreadOnServer(loaded));
  if (!hasMore || list.notificationsPage <= 1 || rows.length === 0)
    return {
      notificationsGlobal: rows,
      unreadBeyond: hasMore ? countUnloadedUnread(rows) : 0,
      hasMoreNotifications: hasMore,
      notificationsPage: 1,
    };
  const oldest = Math.min(...rows.map((row) => Number(row.id)).filter(Boolean));
  const merged = [...rows, ...list.notificationsGlobal.filter((row) => Number(row.id) < oldest)];
  return { ...list, notificationsGlobal: merged, unreadBeyond: countUnloadedUnread(merged) };
}

export type NextPage = { rows?: PosNotification[]; hasMore?: boolean; page?: number };

export function appendPage(list: NotificationList, { rows = [], hasMore = false, page }: NextPage): NotificationList {
  const loaded = new Set(list.notificationsGlobal.map((row) => row.id));
  const added = rows.filter((row) => !loaded.has(row.id));
  return {
    notificationsGlobal: [...list.notificationsGlobal, ...added],
    unreadBeyond: hasMore ? Math.max(0, list.unreadBeyond - unreadOnServer(added)) : 0,
    hasMoreNotifications: hasMore,
    notificationsPage: page ?? list.notificationsPage + 1,
  };
}
