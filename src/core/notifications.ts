import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { useAuthStore } from '@/core/session/authStore';
import { readersOf } from '@/lib/shop/notifications';

export type NotificationItem = {
  id: number;
  type?: string | null;
  notification_object?: { title?: string | null; description?: string | null } | null;
  /** For example the id of a sale or a review, depending on `type`. */
  reference_id?: number | null;
  sales?: { id?: number } | null;
  recipients_read?: { id?: number | null } | null;
  created_at?: string | null;
};

const notificationsKey = ['notifications'];

export async function fetchNotifications(): Promise<NotificationItem[]> {
  const path = 'notifications?$relations=[sales.customers]&deleted_at:isNull=true&orderByDesc=id';
  return listOf(await apiRequest(path), 'Unable to load notifications');
}

export const useNotificationsQuery = () =>
  useQuery({ queryKey: notificationsKey, queryFn: fetchNotifications, staleTime: 30_000, gcTime: 120_000 });

export const isUnread = (row: NotificationItem): boolean => readersOf(row.recipients_read).length === 0;
export const unreadCount = (rows: NotificationItem[]): number => rows.filter(isUnread).length;

/** Returns a mutation that stays pending until the list has been re-read. */
function useNotificationWrite<Input>(write: (input: Input) => Promise<unknown>) {
  const cache = useQueryClient();
  return useMutation({ mutationFn: write, onSuccess: () => cache.invalidateQueries({ queryKey: notificationsKey }) });
}

export const useMarkNotificationAsReadMutation = () =>
  useNotificationWrite((id: number) => {
    const { user, shop } = useAuthStore.getState();
    // The back end expects `recipients_read` as a JSON text.
    const recipients_read = JSON.stringify({ id: user?.shop_id ?? shop?.id ?? null });
    return apiRequest(`notifications/${id}`, { method: 'PUT', body: { recipients_read } });
  });

export const useMarkAllNotificationsAsReadMutation = () =>
  useNotificationWrite(() => apiRequest('notifications/mark-all-as-read', { method: 'PUT', body: {} }));
