import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { rowsOf, textOf } from '@/lib/net/responseBody';

export const NOTIFICATION_CHANNELS = ['whatsapp', 'email', 'push'] as const;
export type NotificationChannel = (typeof NOTIFICATION_CHANNELS)[number];
type PerChannel<Value> = Record<NotificationChannel, Value>;

/** An event of an order, and the channels that notify the customer. */
export type NotificationEventSetting = {
  event: string;
  label?: string | null;
  description?: string | null;
  channels: PerChannel<boolean>;
};
export type ChannelStats = { sent: number; failed: number };
export type NotificationSettings = { events: NotificationEventSetting[]; stats: PerChannel<ChannelStats> };

type SettingsResponse = {
  events?: (Omit<NotificationEventSetting, 'channels'> & { channels?: Partial<PerChannel<unknown>> })[];
  stats?: Partial<PerChannel<Partial<ChannelStats>>>;
};

const perChannel = <Value>(valueFor: (channel: NotificationChannel) => Value) =>
  Object.fromEntries(NOTIFICATION_CHANNELS.map((channel) => [channel, valueFor(channel)])) as PerChannel<Value>;

export const normalize = (response?: SettingsResponse | null): NotificationSettings => ({
  events: rowsOf(response?.events)
    .filter(({ event }) => textOf(event))
    .map((event) => ({ ...event, channels: perChannel((channel) => !!event.channels?.[channel]) })),
  stats: perChannel((channel) => {
    const { sent, failed } = response?.stats?.[channel] ?? {};
    return { sent: Number(sent) || 0, failed: Number(failed) || 0 };
  }),
});

const PATH = 'notification-settings';
const settingsKey = [PATH];

export const fetchNotificationSettings = async (): Promise<NotificationSettings> =>
  normalize(dataOf<SettingsResponse | undefined>(await apiRequest(PATH), 'Unable to load notification settings'));

export const useNotificationSettingsQuery = () => useQuery({ queryKey: settingsKey, queryFn: fetchNotificationSettings });

type Change = { event: string; channel: NotificationChannel; enabled: boolean };

export const updateNotificationSetting = async (body: Change) =>
  dataOf(await apiRequest(PATH, { method: 'PUT', body }), 'Unable to update notification setting');

const withChange = (settings: NotificationSettings, { event, channel, enabled }: Change): NotificationSettings => ({
  ...settings,
  events: settings.events.map((setting) =>
    setting.event === event ? { ...setting, channels: { ...setting.channels, [channel]: enabled } } : setting,
  ),
});

let pendingWrites = 0;

export function useUpdateNotificationSettingMutation() {
  const cache = useQueryClient();
  const write = useWrite(updateNotificationSetting, []);
  return useMutation({
    mutationFn: (change: Change) => write(change),
    onMutate: () => {
      pendingWrites += 1;
      return cache.cancelQueries({ queryKey: settingsKey });
    },
    // Responses may arrive out of order, so each response updates only its own switch.
    onSuccess: (_, change) => cache.setQueryData<NotificationSettings>(settingsKey, (old) => old && withChange(old, change)),
    onSettled: () => {
      pendingWrites -= 1;
      // A write without a response may be saved, so re-read all switches after the last write.
      if (pendingWrites === 0) cache.invalidateQueries({ queryKey: settingsKey });
    },
  });
}
