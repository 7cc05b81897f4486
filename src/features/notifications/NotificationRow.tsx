/*
 * Turns one notification into an inbox row with its kind, title, description, reference and age.
 * Icon, colour and kind text come from the notification's kind, and the weight of the title and
 * the trailing mark depend on whether it is unread. The row stores nothing: pressing it hands the
 * notification to the parent, which reports progress back through `opening` and `disabled`.
 */
import { memo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { isUnread, type NotificationItem } from '@/core/notifications';
import { useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import '@/texts/notifications/notifications';
import { formatRelativeTime } from './dayGroups';
import { InboxRow } from './InboxRow';
import { kindStyleOf, referenceText } from './notificationKinds';

type Props = {
  notification: NotificationItem;
  first: boolean;
  last: boolean;
  /**
   * Reaches InboxRow through the rest props, together with `first` and `last`.
   */
  disabled: boolean;
  /** True while the app marks the pressed notification as read. After that, the page of the notification opens. */
  opening: boolean;
  /**
   * Receives the notification, so a parent can give the same function to all rows. A new function
   * for each render would defeat the memoisation.
   */
  onOpen: (notification: NotificationItem) => void;
};

/** Memoised, because a long list renders its rows again while it scrolls. */
export const NotificationRow = memo(function NotificationRow({ notification, opening, onOpen, ...row }: Props) {
  const t = useT();
  const locale = useLocale();
  const theme = useTheme();
  const { icon, color, text } = kindStyleOf(notification);
  const { id, created_at, notification_object: content } = notification;
  const unread = isUnread(notification);
  // The notification's own title goes first, then the title of its kind. The last resort is the
  // general text with the id, such as #12, so that the row is never without a title.
  const title = content?.title || t(`notifications.type.${text}Title`) || `${t('notifications.noDesc')} #${id}`;
  // The spinner takes the place of the dot. Both are passed on only while the notification is
  // unread, so the spinner also goes away once it counts as read.
  const dot = opening ? (
    <ActivityIndicator size="small" color={theme.accent} />
  ) : (
    <View accessibilityLabel={t('notifications.unread')} style={[styles.dot, { backgroundColor: theme.accent }]} />
  );
  return (
    <InboxRow {...row} icon={icon} color={color} onPress={() => onOpen(notification)} trailing={unread && dot}>
      {!!text && (
        <Txt v="smallBold" color={theme[color]}>
          {t(`notifications.type.${text}`)}
        </Txt>
      )}
      <Txt v={unread ? 'bodyBold' : 'body'} numberOfLines={2}>
        {title}
      </Txt>
      <Txt v="small" numberOfLines={3}>
        {content?.description || t('notifications.noDesc')}
      </Txt>
      <Txt v="small">{`${t(...referenceText(notification))} • ${formatRelativeTime(created_at, locale)}`}</Txt>
    </InboxRow>
  );
});

const styles = StyleSheet.create({ dot: { width: 10, height: 10, borderRadius: 5, marginTop: 6 } });
