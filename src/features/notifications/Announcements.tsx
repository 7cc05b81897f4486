import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { broadcastLook, useBroadcastsQuery } from '@/features/home/broadcastsApi';
import { ThemedText } from '@/ui/primitives/Themed';
import '@/texts/notifications/notifications';
import { formatRelativeTime } from './dayGroups';
import { InboxHeading, InboxRow } from './InboxRow';

/** All that the platform tells this shop, also what was closed on the home page. */
export function Announcements() {
  const t = useT();
  const locale = useLocale();
  const { data = [] } = useBroadcastsQuery();
  if (!data.length) return null;
  return (
    <View>
      <InboxHeading>{t('notifications.announcementsTitle')}</InboxHeading>
      {data.map((broadcast, i) => {
        const { id, title, body, starts_at } = broadcast;
        const { icon, color } = broadcastLook(broadcast);
        return (
          <InboxRow key={id} icon={icon} color={color} first={i === 0} last={i === data.length - 1}>
            <ThemedText type="link" themeColor={color} numberOfLines={2}>
              {title}
            </ThemedText>
            <ThemedText type="small" themeColor="textSecondary">
              {body}
            </ThemedText>
            {!!starts_at && (
              <ThemedText type="small" themeColor="textSecondary">
                {formatRelativeTime(starts_at, locale)}
              </ThemedText>
            )}
          </InboxRow>
        );
      })}
    </View>
  );
}
