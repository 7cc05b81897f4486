import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import { noticeOf, noticeTime } from './notice';
import type { PosNotification } from './notificationList';

type Props = { row: PosNotification; language?: AppLocale; onPress: (row: PosNotification) => void };

export const NotificationRow = memo(function NotificationRow({ row, language, onPress }: Props) {
  const { color } = useUi();
  const { icon, tone, title, text } = noticeOf(row, language);
  return (
    <Tap onPress={() => onPress(row)} accessibilityLabel={title} style={styles.row}>
      <IconWell icon={icon} tone={tone} size={42} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Txt v={row.read ? 'body' : 'bodyBold'} numberOfLines={2} style={styles.title}>
            {title}
          </Txt>
          <Txt v="tiny" color={row.read ? undefined : color.accent}>
            {noticeTime(row.created_at, Date.now(), language)}
          </Txt>
        </View>
        <Txt v="small" numberOfLines={2}>
          {text}
        </Txt>
      </View>
      {row.read ? (
        <View style={styles.dot} />
      ) : (
        <View role="img" accessibilityLabel="Unread" style={[styles.dot, { backgroundColor: color.primary }]} />
      )}
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 12 },
  texts: { flex: 1, minWidth: 0, gap: 3 },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  title: { flex: 1 },
  dot: { width: 9, height: 9, borderRadius: 5 },
});
