import type { NotificationResponse } from 'expo-notifications';
// Not by the library's own door, which brings all of it: this part is there from the start.
import {
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getLastNotificationResponse,
} from 'expo-notifications/build/NotificationsEmitter';

/** What stands behind a notification: the back end's own words, or what `notifyNow` was given. */
export type TapData = Record<string, unknown>;

let answered: string | undefined;

/** Calls for each tap on a notification, also for the one that started the app, and never twice for the same. */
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
