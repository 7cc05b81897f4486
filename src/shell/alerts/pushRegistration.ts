import { apiRequest } from '@/core/api/client';
import { createTurns } from '@/lib/net/turns';
import { forgetPushToken, pushToken } from '@/platform/notifications';

export const ORDERS_CHANNEL = { id: 'orders', name: 'Pesanan', vibration: [0, 250, 150, 250] };

/** A slow farewell must not take the address from whoever signs in next. */
const inTurn = createTurns();

/** After a sign-out: what the back end still sends to this phone is for somebody who has left. */
export const leavePush = () => inTurn('address', forgetPushToken);

/** Tells the back end where this phone can be reached. Without its owner's permission, nothing is sent. */
export async function registerForPush(): Promise<string | null> {
  const token = await inTurn('address', () => pushToken(ORDERS_CHANNEL));
  if (!token) return null;
  const body = { token, platform: 'android', deviceId: 'dashboard-mobile-android' };
  await apiRequest('push-subscriptions/fcm', { method: 'POST', body }).catch(() => {});
  return token;
}
