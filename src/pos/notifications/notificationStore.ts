import { shopStore } from '@/pos/data/session';
import {
  appendPage,
  type FirstPage,
  mergeFirstPage,
  type NextPage,
  NO_NOTIFICATIONS,
  type NotificationList,
  type PosNotification,
} from './notificationList';

type NotificationsStore = NotificationList & {
  setNotificationsFirstPage: (page: FirstPage) => void;
  appendNotificationsPage: (page: NextPage) => void;
  addNotification: (item: PosNotification) => void;
  /** The two functions below change only the list on this till. The requests with the same names inform the back end. */
  markNotificationAsRead: (id: PosNotification['id']) => void;
  markAllNotificationsAsRead: () => void;
};
const MAX_NOTIFICATIONS = 50;
export const useNotificationsStore = shopStore<NotificationsStore>((set) => ({
  ...NO_NOTIFICATIONS,
  setNotificationsFirstPage: (page) => set((list) => mergeFirstPage(list, page)),
  appendNotificationsPage: (page) => set((list) => appendPage(list, page)),
  addNotification: (item) =>
    set(({ notificationsGlobal: rows }) => ({
      notificationsGlobal: [item, ...rows].slice(0, Math.max(MAX_NOTIFICATIONS, rows.length)),
    })),
  markNotificationAsRead: (id) =>
    set(({ notificationsGlobal: rows }) => ({
      notificationsGlobal: rows.map((row) => (row.id === id ? { ...row, read: true } : row)),
    })),
  markAllNotificationsAsRead: () =>
    set(({ notificationsGlobal: rows }) => ({
      notificationsGlobal: rows.map((row) => ({ ...row, read: true })),
      unreadBeyond: 0,
    })),
}));
