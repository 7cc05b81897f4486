/*
 * Shows the notification events with their channel switches, and above them the number of active
 * switches and the delivery counts of each channel. The query's data is the base, and the values
 * still being saved are laid over it before anything is drawn, so the cards and the header agree.
 * A change enters that overlay first, is then sent, and leaves the overlay when the request has
 * ended, after which the query's data decides again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { BentoList } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/notifications/notificationSettings';
import { EventCard } from './EventCard';
import { channelLabel, eventLabel } from './settingNames';
import {
  NOTIFICATION_CHANNELS,
  type NotificationChannel,
  type NotificationEventSetting,
  normalize,
  useNotificationSettingsQuery,
  useUpdateNotificationSettingMutation,
} from './settingsApi';

const ICONS: Record<NotificationChannel, string> = { whatsapp: 'chat', email: 'email', push: 'notifications-active' };
/**
 * Stands in until data arrives, so the events and the counts of each channel can be read without
 * checks. Created once, it also stays the same object between renders.
 */
const EMPTY_SETTINGS = normalize();

/**
 * One key for each switch, such as ORDER_PAID:push, so that several switches can be saved at the
 * same time without sharing an entry.
 */
const keyOf = (event: string, channel: NotificationChannel) => `${event}:${channel}`;

/** Which notifications customers get about their orders, and on which channels. */
export function NotificationSettingsScreen() {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const toast = useToast();
  const { data = EMPTY_SETTINGS, isLoading, error, refetch } = useNotificationSettingsQuery();
  const { mutateAsync } = useUpdateNotificationSettingMutation();
  /** The new values of the switches that are being saved. */
  const [saving, setSaving] = useState<Record<string, boolean | undefined>>({});
  // Show the spinner only after the user has pulled the page down, not for the re-read after each switch.
  const [isRefreshing, setRefreshing] = useState(false);
  const refresh = () => {
    setRefreshing(true);
    refetch().then(() => setRefreshing(false));
  };

  const events = data.events.map((setting) => {
    // A copy, because the loop below writes to it and the query's data must stay as it was loaded.
    const channels = { ...setting.channels };
    // The operator has to be ?? because false is a real value here. For a stored true that is
    // being switched off, the overlay holds false, and || would show the switch as still on.
    for (const channel of NOTIFICATION_CHANNELS) channels[channel] = saving[keyOf(setting.event, channel)] ?? channels[channel];
    return { ...setting, channels };
  });
  // Counts the merged values and not the loaded ones, so the header changes with the tap:
  // switching one on shows 10 instead of 9 before the save has ended.
  const switchedOn = events.flatMap(({ channels }) => Object.values(channels)).filter(Boolean).length;

  // Saves a single switch. It shows the new value at once, waits for the request, reports the
  // result in a toast and then gives up the temporary value.
  const toggle = async (setting: NotificationEventSetting, channel: NotificationChannel, enabled: boolean) => {
    const { event } = setting;
    // Builds on the current state and not on the one from the render. Two saves that overlap would
    // otherwise erase each other's entries.
    const setSavedValue = (value?: boolean) => setSaving((current) => ({ ...current, [keyOf(event, channel)]: value }));
    setSavedValue(enabled);
    try {
      await mutateAsync({ event, channel, enabled });
      const names = { event: eventLabel(setting, locale), channel: channelLabel(channel, locale) };
      toast.success(t(enabled ? 'notificationSettings.enabled' : 'notificationSettings.disabled', names));
    } catch (failure) {
      // An error's own message is preferred, since it can carry the back end's reason, such as a
      // used-up quota.
      toast.error(failure instanceof Error ? failure.message : t('notificationSettings.updateFailed'));
    }
    // Runs after success and failure alike. Undefined means "not being saved", so the switch is
    // enabled again and shows the query's value, which after a refusal is the old one. Clearing it
    // before the request has ended would let the switch jump back for a moment.
    setSavedValue();
  };

  return (
    <DashboardFrame refreshing={isRefreshing} onRefresh={refresh}>
      <BentoGrid>
        <BentoCell span={2}>
          {isLoading ? (
            <Skeleton height={124} radius={28} />
          ) : (
            <BentoTile
              tone="accent"
              icon="bell"
              label={getRouteText('/notification-settings', locale)?.label ?? 'Customer Notifications'}
              value={String(switchedOn)}
              caption={t('notificationSettings.subtitle')}
            />
          )}
        </BentoCell>
        {NOTIFICATION_CHANNELS.map((channel) => {
          // A single failed message is enough to give the channel's tile the danger tone.
          const { sent, failed } = data.stats[channel];
          const counts = [t('notificationSettings.sent', { count: sent }), t('notificationSettings.failed', { count: failed })];
          return (
            <BentoCell key={channel}>
              {isLoading ? (
                <Skeleton height={92} radius={28} />
              ) : (
                <BentoTile
                  tone={failed > 0 ? 'danger' : 'surface'}
                  icon={ICONS[channel]}
                  label={channelLabel(channel, locale)}
                  caption={counts.join(' · ')}
                />
              )}
            </BentoCell>
          );
        })}
      </BentoGrid>

      <Txt v="heading" style={styles.heading}>
        {t('notificationSettings.eventsTitle')}
      </Txt>
      <CrudListState
        isLoading={isLoading}
        skeletonCount={4}
        error={error}
        errorTitle={t('notificationSettings.loadFailed')}
        onRetry={refetch}
        isEmpty={events.length === 0}
        emptyIcon="bell"
        emptyTitle={t('notificationSettings.emptyTitle')}
      >
        <BentoList>
          {events.map((setting) => (
            <EventCard
              key={setting.event}
              setting={setting}
              isSaving={(channel) => saving[keyOf(setting.event, channel)] !== undefined}
              onToggle={(channel, enabled) => toggle(setting, channel, enabled)}
            />
          ))}
        </BentoList>
      </CrudListState>

      <BentoTile tone="soft" label={t('notificationSettings.noteTitle')}>
        {NOTIFICATION_CHANNELS.map((channel) => (
          <View key={channel} style={styles.note}>
            <Icon name={ICONS[channel]} size={16} color={color.accent} />
            <Txt v="small" color={color.accent} style={styles.noteText}>
              {t(`notificationSettings.note.${channel}`)}
            </Txt>
          </View>
        ))}
      </BentoTile>
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: 8 },
  note: { flexDirection: 'row', gap: 8 },
  noteText: { flex: 1 },
});
