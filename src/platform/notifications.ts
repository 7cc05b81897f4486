import * as Notifications from 'expo-notifications';
import type { TapData } from './notificationTaps';

/** Android shows the name of a channel in its settings, where the user can silence the channel. */
export type Channel = { id: string; name: string; vibration: number[] };

export function showNotificationsWhileOpen() {
  Notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: true,
      shouldSetBadge: true,
    }),
  });
}

/** Returns the address to which the back end sends notifications for this device, or null if the user does not allow them. */
export async function pushToken({ id, name, vibration }: Channel): Promise<string | null> {
  await Notifications.setNotificationChannelAsync(id, {
    name,
    importance: Notifications.AndroidImportance.MAX,
    vibrationPattern: vibration,
    // Without `sound`, the channel has the default sound. For `sound: 'default'`, Android would look for a file with this name.
    lockscreenVisibility: Notifications.AndroidNotificationVisibility.PUBLIC,
  });
  let permission = await Notifications.getPermissionsAsync();
  if (!permission.granted && permission.canAskAgain) permission = await Notifications.requestPermissionsAsync();
  if (!permission.granted) return null;
  const { data } = await Notifications.getDevicePushTokenAsync();
  return typeof data === 'string' ? data : null;
}

/** Cancels the current address of this device. The back end can no longer send notifications to this address. */
export const forgetPushToken = () => Notifications.unregisterForNotificationsAsync();

export async function showNotification(
  channelId: string,
  content: { title: string; body: string; data: TapData },
): Promise<void> {
  await Notifications.scheduleNotificationAsync({ content: { ...content, sound: 'default' }, trigger: { channelId } });
}
