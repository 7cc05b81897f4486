import { apiRequest } from '@/core/api/client';
import { createTurns } from '@/lib/net/turns';
import { forgetPushToken, pushToken } from '@/platform/notifications';

export const ORDERS_CHANNEL = { id: 'orders', name: 'Pesanan', vibration: [0, 250, 150, 250] };

/** Runs one request after the other, so that a slow sign-out cannot remove the registration of the next user. */
const runInOrder = createTurns();

/** Call this after a sign-out, because the back end may still send notifications for the previous user to this phone. */
export const unregisterFromPush = () => runInOrder('address', forgetPushToken);

/** Registers this phone for notifications. Asks for permission first if necessary. Returns null without the permission. */
export async function registerForPush(): Promise<string | null> {
  const token = await runInOrder('address', () => pushToken(ORDERS_CHANNEL));
  if (!token) return null;
  const body = { token, platform: 'android', deviceId: 'dashboard-mobile-android' };
  await apiRequest('push-subscriptions/fcm', { method: 'POST', body }).catch(() => {});
  return token;
}
