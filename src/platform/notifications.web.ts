import type { Channel } from './notifications';
import type { TapData } from './notificationTaps';

/** The browser build has no notifications. */
export function showNotificationsWhileOpen() {}
export const pushToken = async (_channel: Channel): Promise<string | null> => null;
export async function forgetPushToken() {}
export async function showNotification(
  _channelId: string,
  _content: { title: string; body: string; data: TapData },
): Promise<void> {}
