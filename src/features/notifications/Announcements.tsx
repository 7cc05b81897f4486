/*
 * Lists the platform's broadcasts as inbox rows under a heading of their own. The query supplies
 * the broadcasts, a style helper picks icon and colour for each, and the rows join into one card
 * through their position in the list.
 */
import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { broadcastStyle, useBroadcastsQuery } from '@/features/home/broadcastsApi';
import { Txt } from '@/kit/Txt';
import '@/texts/notifications/notifications';
import { formatRelativeTime } from './dayGroups';
import { InboxHeading, InboxRow } from './InboxRow';

/** All announcements of the platform to this shop, including those dismissed on the home page. */
export function Announcements() {
  const t = useT();
  const locale = useLocale();
  const theme = useTheme();
  const { data = [] } = useBroadcastsQuery();
  // Covers loading and failure as well as an empty list, because missing data defaults to an empty
  // array. The heading disappears with the rows.
  if (!data.length) return null;
  return (
    <View>
      <InboxHeading>{t('notifications.announcementsTitle')}</InboxHeading>
      {data.map((broadcast, i) => {
        const { id, title, body, starts_at } = broadcast;
        // The colour is a key of the theme, so the same key serves the row's icon and the title.
        const { icon, color } = broadcastStyle(broadcast);
        return (
          <InboxRow key={id} icon={icon} color={color} first={i === 0} last={i === data.length - 1}>
            <Txt v="bodyBold" color={theme[color]} numberOfLines={2}>
              {title}
            </Txt>
            <Txt v="small">{body}</Txt>
            {!!starts_at && <Txt v="small">{formatRelativeTime(starts_at, locale)}</Txt>}
          </InboxRow>
        );
      })}
    </View>
  );
}
