import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { broadcastStyle, useBroadcastsQuery } from './broadcastsApi';
import { useDismissedBroadcasts } from './dismissedBroadcasts';

/** The platform's announcements to this shop, without those that the user has dismissed. */
export function BroadcastBanner() {
  const theme = useTheme();
  const { radius } = useUi();
  const { data = [] } = useBroadcastsQuery();
  const [dismissed, dismiss] = useDismissedBroadcasts();
  // Show nothing until the dismissed ids are loaded. Otherwise, a dismissed announcement would appear for a moment.
  const visibleBroadcasts = dismissed ? data.filter(({ id, dismissible }) => !dismissible || !dismissed.includes(id)) : [];
  if (!visibleBroadcasts.length) return null;
  return (
    <View style={styles.column}>
      {visibleBroadcasts.map((broadcast) => {
        const { id, title, body, dismissible } = broadcast;
        const { icon, color } = broadcastStyle(broadcast);
        const textColor = theme[color];
        return (
          <View key={id} style={[styles.banner, { backgroundColor: theme[`${color}Soft`], borderRadius: radius.tile }]}>
            <Icon name={icon} size={20} color={textColor} />
            <View style={styles.texts}>
              <Txt v="bodyBold" color={textColor}>
                {title}
              </Txt>
              <Txt v="small">{body}</Txt>
            </View>
            {dismissible && (
              <Tap onPress={() => dismiss(id)} hitSlop={8} accessibilityLabel="Dismiss announcement">
                <Icon name="x" size={18} color={textColor} />
              </Tap>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  banner: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, paddingHorizontal: 14, paddingVertical: 12 },
  texts: { flex: 1, gap: 2 },
});
