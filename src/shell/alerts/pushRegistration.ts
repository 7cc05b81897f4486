import { apiRequest } from '@/core/api/client';
import { pushToken } from '@/platform/notifications';

export const ORDERS_CHANNEL = { id: 'orders', name: 'Pesanan', vibration: [0, 250, 150, 250] };

/** Tells the back end where this phone can be reached. Without its owner's permission, nothing is sent. */
export async function registerForPush(): Promise<string | null> {
  const token = await pushToken(ORDERS_CHANNEL);
  if (!token) return null;
  const body = { token, platform: 'android', deviceId: 'dashboard-mobile-android' };
  await apiRequest('push-subscriptions/fcm', { method: 'POST', body }).catch(() => {});
  return token;
}
