import type { NotificationResponse } from 'expo-notifications';
// Import only this file, because the whole library would make each start of the app slower.
import {
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getLastNotificationResponse,
} from 'expo-notifications/build/NotificationsEmitter';

/** The data of a notification, from the back end or from `showNotification`. */
export type TapData = Record<string, unknown>;

let handledId: string | undefined;

/** Calls `listener` once for each tap on a notification, including the tap that started the app. */
export function onNotificationTap(listener: (data: TapData) => void): () => void {
  const handle = (response: NotificationResponse) => {
    const { identifier, content } = response.notification.request;
    if (identifier === handledId) return;
    handledId = identifier;
    clearLastNotificationResponse();
    listener(content.data ?? {});
  };
  const startingTap = getLastNotificationResponse();
  if (startingTap) handle(startingTap);
  const subscription = addNotificationResponseReceivedListener(handle);
  return () => subscription.remove();
}
