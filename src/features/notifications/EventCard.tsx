/*
 * Draws one notification event with a labelled switch for each channel. It keeps no state: the
 * switch positions come from the setting, and a change goes to the parent, which has to pass the
 * new value back down for the switch to stay moved.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { Txt } from '@/kit/Txt';
import { ThemedSwitch } from '@/ui/tiles/ThemedSwitch';
import { channelLabel, eventLabel } from './settingNames';
import { NOTIFICATION_CHANNELS, type NotificationChannel, type NotificationEventSetting } from './settingsApi';

type Props = {
  setting: NotificationEventSetting;
  /**
   * Asked for each channel separately, so saving one channel disables its own switch and leaves
   * the others usable.
   */
  isSaving: (channel: NotificationChannel) => boolean;
  onToggle: (channel: NotificationChannel, enabled: boolean) => void;
};

export function EventCard({ setting, isSaving, onToggle }: Props) {
  const locale = useLocale();
  // Also part of each switch's accessibility label, such as "Order paid – Push". Without it, the
  // switches for the same channel on different cards would sound alike, and the tests find
  // switches by this label.
  const name = eventLabel(setting, locale);
  return (
    <View style={styles.card}>
      <View>
        <Txt v="bodyBold">{name}</Txt>
        {!!setting.description && <Txt v="small">{setting.description}</Txt>}
      </View>
      <View style={styles.channels}>
        {NOTIFICATION_CHANNELS.map((channel) => (
          <View key={channel} style={styles.channel}>
            <Txt v="small" numberOfLines={1}>
              {channelLabel(channel, locale)}
            </Txt>
            <ThemedSwitch
              value={setting.channels[channel]}
              disabled={isSaving(channel)}
              onValueChange={(enabled) => onToggle(channel, enabled)}
              accessibilityLabel={`${name} – ${channelLabel(channel, locale)}`}
            />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 14 },
  channels: { flexDirection: 'row', gap: 8 },
  channel: { flex: 1, minWidth: 0, alignItems: 'flex-start', gap: 6 },
});
