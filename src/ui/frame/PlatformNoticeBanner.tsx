import { StyleSheet, Text, View } from 'react-native';
import { type ThemeColors, useTheme } from '@/core/theme/themeColors';
import { Radius } from '@/core/theme/tokens';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { type PlatformSettings, usePlatformSettings } from './platformSettings';

type Notice = { icon: string; background: string; foreground: string; text: string };

function noticesOf({ maintenance_mode, announcement }: PlatformSettings, theme: ThemeColors): Notice[] {
  const notices: Notice[] = [];
  if (maintenance_mode)
    notices.push({
      icon: 'tool',
      background: theme.warningSoft,
      foreground: theme.warning,
      text: 'Maintenance in progress — some features may be temporarily unavailable.',
    });
  const text = announcement?.trim();
  if (text) notices.push({ icon: 'volume-2', background: theme.accentSoft, foreground: theme.accent, text });
  return notices;
}

export function PlatformNoticeBanner() {
  const theme = useTheme();
  const { face } = useUi();
  const { data } = usePlatformSettings();
  const notices = data ? noticesOf(data, theme) : [];
  if (!notices.length) return null;
  return (
    <FadeInContent style={styles.column}>
      {notices.map(({ icon, background, foreground, text }) => (
        <View key={icon} style={[styles.notice, { backgroundColor: background }]}>
          <View style={styles.icon}>
            <Icon name={icon} size={18} color={foreground} />
          </View>
          <Text style={[face.regular, styles.text, { color: foreground }]}>{text}</Text>
        </View>
      ))}
    </FadeInContent>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  notice: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: Radius.md,
  },
  icon: { marginTop: 1 },
  text: { flex: 1, fontSize: 14, lineHeight: 20 },
});
