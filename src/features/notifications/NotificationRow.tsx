import { memo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { isUnread, type NotificationItem } from '@/core/notifications';
import { useTheme } from '@/core/theme/themeColors';
import { ThemedText } from '@/ui/primitives/Themed';
import '@/texts/notifications/notifications';
import { formatRelativeTime } from './dayGroups';
import { InboxRow } from './InboxRow';
import { lookOf, referenceText } from './notificationKinds';

type Props = {
  notification: NotificationItem;
  first: boolean;
  last: boolean;
  disabled: boolean;
  /** It was tapped, and opens as soon as it is marked as read. */
  opening: boolean;
  onOpen: (notification: NotificationItem) => void;
};

/** Remembered, since a long list draws its rows anew whenever it moves. */
export const NotificationRow = memo(function NotificationRow({ notification, opening, onOpen, ...row }: Props) {
  const t = useT();
  const locale = useLocale();
  const { accent } = useTheme();
  const { icon, color, text } = lookOf(notification);
  const { id, created_at, notification_object: content } = notification;
  const unread = isUnread(notification);
  const title = content?.title || t(`notifications.type.${text}Title`) || `${t('notifications.noDesc')} #${id}`;
  const dot = opening ? (
    <ActivityIndicator size="small" color={accent} />
  ) : (
    <View accessibilityLabel={t('notifications.unread')} style={[styles.dot, { backgroundColor: accent }]} />
  );
  return (
    <InboxRow {...row} icon={icon} color={color} onPress={() => onOpen(notification)} trailing={unread && dot}>
      {!!text && (
        <ThemedText type="smallBold" themeColor={color}>
          {t(`notifications.type.${text}`)}
        </ThemedText>
      )}
      <ThemedText type={unread ? 'link' : 'default'} themeColor="textStrong" numberOfLines={2}>
        {title}
      </ThemedText>
      <ThemedText type="small" themeColor="textSecondary" numberOfLines={3}>
        {content?.description || t('notifications.noDesc')}
      </ThemedText>
      <ThemedText type="small" themeColor="textSecondary">
        {`${t(...referenceText(notification))} • ${formatRelativeTime(created_at, locale)}`}
      </ThemedText>
    </InboxRow>
  );
});

const styles = StyleSheet.create({ dot: { width: 10, height: 10, borderRadius: 5, marginTop: 6 } });
