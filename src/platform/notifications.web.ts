import type { Channel } from './notifications';
import type { TapData } from './notificationTaps';

/** The browser build has no notifications. */
export function showWhileOpen() {}
export const pushToken = async (_channel: Channel): Promise<string | null> => null;
export async function forgetPushToken() {}
export async function notifyNow(_channelId: string, _content: { title: string; body: string; data: TapData }): Promise<void> {}
