import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useMarkAllNotificationsAsReadMutation } from '@/core/notifications';
import { useTheme } from '@/core/theme/themeColors';
import { Tap } from '@/kit/Tap';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ThemedText } from '@/ui/primitives/Themed';
import '@/texts/notifications/notifications';

/** How many notifications are unread, where that is known, and the way to mark them all as read. */
export function UnreadTile({ count }: { count?: number }) {
  const t = useT();
  const theme = useTheme();
  const { mutate, isPending } = useMarkAllNotificationsAsReadMutation();
  const filled = !!count;
  const pill = (
    <Tap
      onPress={mutate}
      disabled={!filled || isPending}
      style={[styles.pill, { backgroundColor: filled ? 'rgba(255,255,255,0.2)' : theme.accentMuted }, !filled && styles.dimmed]}
    >
      <ThemedText type="smallBold" themeColor={filled ? 'onAccent' : 'accentStrong'}>
        {t(isPending ? 'notifications.marking' : 'notifications.markAll')}
      </ThemedText>
    </Tap>
  );
  return (
    <BentoTile
      tone={filled ? 'accent' : 'surface'}
      icon="bell"
      label={t('notifications.title')}
      value={String(count ?? '–')}
      unit={t('notifications.unread')}
      caption={t('notifications.tapHint')}
      trailing={pill}
    />
  );
}

const styles = StyleSheet.create({
  pill: { minHeight: 36, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 999 },
  dimmed: { opacity: 0.6 },
});
