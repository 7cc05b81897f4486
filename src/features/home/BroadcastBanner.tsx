import { StyleSheet, View } from 'react-native';
import { type ThemeColors, useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { useBroadcastsQuery } from './broadcastsApi';
import { useDismissedBroadcasts } from './dismissedBroadcasts';

function lookOf(level: string | null | undefined, theme: ThemeColors) {
  if (level === 'critical') return { icon: 'alert-circle', background: theme.dangerSoft, ink: theme.danger };
  if (level === 'warning') return { icon: 'alert-triangle', background: theme.warningSoft, ink: theme.warning };
  return { icon: 'volume-2', background: theme.accentSoft, ink: theme.accent };
}

/** The platform's broadcasts to this shop, less those that the user has closed. */
export function BroadcastBanner() {
  const theme = useTheme();
  const { radius } = useUi();
  const { data = [] } = useBroadcastsQuery();
  const [dismissed, dismiss] = useDismissedBroadcasts();
  // Until it is known what was closed, nothing flashes up.
  const shown = dismissed ? data.filter(({ id, dismissible }) => !dismissible || !dismissed.includes(id)) : [];
  if (!shown.length) return null;
  return (
    <View style={styles.column}>
      {shown.map(({ id, title, body, level, dismissible }) => {
        const { icon, background, ink } = lookOf(level, theme);
        return (
          <View key={id} style={[styles.banner, { backgroundColor: background, borderRadius: radius.tile }]}>
            <Icon name={icon} size={20} color={ink} />
            <View style={styles.texts}>
              <Txt v="bodyBold" color={ink}>
                {title}
              </Txt>
              <Txt v="small">{body}</Txt>
            </View>
            {dismissible && (
              <Tap onPress={() => dismiss(id)} hitSlop={8} accessibilityLabel="Dismiss announcement">
                <Icon name="x" size={18} color={ink} />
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
