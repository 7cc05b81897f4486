import { useNavigation, useRouter } from 'expo-router';
import { useCallback, useMemo } from 'react';
import { RefreshControl, SectionList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import {
  isUnread,
  type NotificationItem,
  unreadCount,
  useMarkNotificationAsReadMutation,
  useNotificationsQuery,
} from '@/core/notifications';
import { useTheme } from '@/core/theme/themeColors';
import { CrudListState } from '@/ui/crud/CrudListState';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import '@/texts/notifications/notifications';
import { Announcements } from './Announcements';
import { type DayGroup, groupByDay } from './dayGroups';
import { InboxHeading } from './InboxRow';
import { NotificationRow } from './NotificationRow';
import { targetOf } from './notificationKinds';
import { UnreadTile } from './UnreadTile';

const NO_NOTIFICATIONS: NotificationItem[] = [];

/** The notifications of the shop, in groups such as "Today" and "Earlier". Pressing a notification opens its page. */
export function NotificationsScreen() {
  const t = useT();
  const locale = useLocale();
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  const router = useRouter();
  const navigation = useNavigation();
  const { data, isLoading, isRefetching, error, refetch } = useNotificationsQuery();
  const { mutate: markRead, isPending, variables } = useMarkNotificationAsReadMutation();
  const rows = data ?? NO_NOTIFICATIONS;
  const groups = useMemo(() => groupByDay(rows, locale), [rows, locale]);

  const handleOpenNotification = useCallback(
    (notification: NotificationItem) => {
      const target = targetOf(notification);
      // The user may have opened another page while the notification was marked as read.
      const open = () => target && navigation.isFocused() && router.push(target);
      if (isUnread(notification)) markRead(notification.id, { onSuccess: open });
      else open();
    },
    [markRead, navigation, router],
  );

  const header = (
    <View style={styles.header}>
      {isLoading ? (
        <Skeleton height={112} radius={28} />
      ) : (
        <FadeInContent>
          <UnreadTile count={data && unreadCount(data)} />
        </FadeInContent>
      )}
      <Announcements />
    </View>
  );
  const noRows = (
    <CrudListState
      isLoading={isLoading}
      skeletonCount={4}
      error={error}
      errorTitle={t('notifications.errorTitle')}
      onRetry={refetch}
      isEmpty
      emptyIcon="bell"
      emptyTitle={t('notifications.emptyTitle')}
      emptyDescription={t('notifications.emptyDesc')}
    />
  );
  return (
    <DashboardFrame fullWidth scrollEnabled={false}>
      <SectionList<NotificationItem, DayGroup>
        sections={groups}
        keyExtractor={({ id }) => String(id)}
        renderSectionHeader={({ section }) => <InboxHeading>{section.label}</InboxHeading>}
        renderItem={({ item, index, section }) => (
          <NotificationRow
            notification={item}
            first={index === 0}
            last={index === section.data.length - 1}
            disabled={isPending}
            opening={isPending && variables === item.id}
            onOpen={handleOpenNotification}
          />
        )}
        stickySectionHeadersEnabled={false}
        windowSize={7}
        ListHeaderComponent={header}
        ListEmptyComponent={noRows}
        contentContainerStyle={[styles.column, { paddingBottom: 32 + insets.bottom }]}
        refreshControl={
          <RefreshControl refreshing={isRefetching} onRefresh={refetch} tintColor={theme.accent} colors={[theme.accent]} />
        }
      />
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingHorizontal: 16 },
  header: { gap: 8 },
});
