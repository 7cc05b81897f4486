import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';

export const NOTIFICATION_CHANNELS = ['whatsapp', 'email', 'push'] as const;
export type NotificationChannel = (typeof NOTIFICATION_CHANNELS)[number];
type PerChannel<Value> = Record<NotificationChannel, Value>;

/** Something that happens to an order, and the channels over which its customer hears of it. */
export type NotificationEventSetting = {
  event: string;
  label?: string | null;
  description?: string | null;
  channels: PerChannel<boolean>;
};
/** How many messages went out. */
export type ChannelStats = { sent: number; failed: number };
export type NotificationSettings = { events: NotificationEventSetting[]; stats: PerChannel<ChannelStats> };

type SettingsReply = {
  events?: (Omit<NotificationEventSetting, 'channels'> & { channels?: Partial<PerChannel<unknown>> })[];
  stats?: Partial<PerChannel<Partial<ChannelStats>>>;
};

const perChannel = <Value>(pick: (channel: NotificationChannel) => Value) =>
  Object.fromEntries(NOTIFICATION_CHANNELS.map((channel) => [channel, pick(channel)])) as PerChannel<Value>;

export const normalize = (reply?: SettingsReply | null): NotificationSettings => ({
  events: (reply?.events ?? []).map((event) => ({ ...event, channels: perChannel((channel) => !!event.channels?.[channel]) })),
  stats: perChannel((channel) => ({ sent: 0, failed: 0, ...reply?.stats?.[channel] })),
});

const PATH = 'notification-settings';
const settingsKey = [PATH];

export const fetchNotificationSettings = async (): Promise<NotificationSettings> =>
  normalize(dataOf<SettingsReply | undefined>(await apiRequest(PATH), 'Unable to load notification settings'));

export const useNotificationSettingsQuery = () => useQuery({ queryKey: settingsKey, queryFn: fetchNotificationSettings });

type Change = { event: string; channel: NotificationChannel; enabled: boolean };

/** Resolves to all settings, where the back end sends them along. */
export async function updateNotificationSetting(body: Change): Promise<NotificationSettings | undefined> {
  const reply = await apiRequest(PATH, { method: 'PUT', body });
  const data = dataOf<SettingsReply | undefined>(reply, 'Unable to update notification setting');
  return data?.events && normalize(data);
}

export function useUpdateNotificationSettingMutation() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: updateNotificationSetting,
    onSuccess: async (settings) => {
      if (settings) cache.setQueryData(settingsKey, settings);
      else await cache.invalidateQueries({ queryKey: settingsKey });
    },
  });
}
