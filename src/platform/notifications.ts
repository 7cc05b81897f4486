import * as Notifications from 'expo-notifications';
import type { TapData } from './notificationTaps';

/** Android shows a channel's name in its settings, where its owner can silence it. */
export type Channel = { id: string; name: string; vibration: number[] };

/** From now on notifications that arrive while the app is open are shown like any other. */
export function showWhileOpen() {
  Notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: true,
      shouldSetBadge: true,
    }),
  });
}

/** The address under which the back end reaches this device, or none when its owner does not want to be reached. */
export async function pushToken({ id, name, vibration }: Channel): Promise<string | null> {
  await Notifications.setNotificationChannelAsync(id, {
    name,
    importance: Notifications.AndroidImportance.MAX,
    vibrationPattern: vibration,
    // No sound is named: that gives the default one, while 'default' would be looked for as a file of the app's.
    lockscreenVisibility: Notifications.AndroidNotificationVisibility.PUBLIC,
  });
  let permission = await Notifications.getPermissionsAsync();
  if (!permission.granted && permission.canAskAgain) permission = await Notifications.requestPermissionsAsync();
  if (!permission.granted) return null;
  const { data } = await Notifications.getDevicePushTokenAsync();
  return typeof data === 'string' ? data : null;
}

/** What is sent to the address that this device has had reaches it no more. */
export const forgetPushToken = () => Notifications.unregisterForNotificationsAsync();

export async function notifyNow(channelId: string, content: { title: string; body: string; data: TapData }): Promise<void> {
  await Notifications.scheduleNotificationAsync({ content: { ...content, sound: 'default' }, trigger: { channelId } });
}
