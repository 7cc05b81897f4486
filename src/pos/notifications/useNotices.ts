import { useCallback } from 'react';
import { useUserStore } from '@/pos/data/session';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { noticeOf } from './notice';
import type { PosNotification } from './notificationList';
import { useNotificationsStore } from './notificationStore';

/** Returns the session whose notifications are shown. */
export function useFeedSession() {
  const token = useUserStore(({ user }) => user.token);
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  return { token, shopId };
}

export function useOpenNotice() {
  const push = usePushPage();
  return useCallback(
    (row: PosNotification) => {
      useNotificationsStore.getState().markNotificationAsRead(row.id);
      const { order } = noticeOf(row);
      if (order) push('TransactionDetailPage', order);
    },
    [push],
  );
}
