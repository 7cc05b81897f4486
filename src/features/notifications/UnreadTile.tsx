import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useMarkAllNotificationsAsReadMutation } from '@/core/notifications';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { BentoTile } from '@/ui/bento/BentoTile';
import '@/texts/notifications/notifications';

export function UnreadTile({ count }: { count?: number }) {
  const t = useT();
  const { color } = useUi();
  const { mutate, isPending } = useMarkAllNotificationsAsReadMutation();
  const filled = !!count;
  const pill = (
    <Tap
      onPress={mutate}
      disabled={!filled || isPending}
      style={[styles.pill, { backgroundColor: filled ? 'rgba(255,255,255,0.2)' : color.primarySoft }, !filled && styles.dimmed]}
    >
      <Txt v="smallBold" color={filled ? color.onPrimary : color.accent}>
        {t(isPending ? 'notifications.marking' : 'notifications.markAll')}
      </Txt>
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
