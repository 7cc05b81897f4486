import type { NotificationResponse } from 'expo-notifications';
// Import this file instead of the whole library, because it is loaded at the start of the app.
import {
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getLastNotificationResponse,
} from 'expo-notifications/build/NotificationsEmitter';

/** The data of a notification, from the back end or from `notifyNow`. */
export type TapData = Record<string, unknown>;

let answered: string | undefined;

/**
 * Calls `listener` once for each tap on a notification, including the tap that started the app. Returns a function that stops
 * listening.
 */
export function onNotificationTap(listener: (data: TapData) => void): () => void {
  const answer = (response: NotificationResponse) => {
    const { identifier, content } = response.notification.request;
    if (identifier === answered) return;
    answered = identifier;
    clearLastNotificationResponse();
    listener(content.data ?? {});
  };
  const started = getLastNotificationResponse();
  if (started) answer(started);
  const subscription = addNotificationResponseReceivedListener(answer);
  return () => subscription.remove();
}
