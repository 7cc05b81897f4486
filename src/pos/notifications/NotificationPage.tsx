import { useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { EmptyState } from '@/kit/EmptyState';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Screen } from '@/kit/Screen';
import { Txt } from '@/kit/Txt';
import { showShortToast } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import { NotificationsSkeleton } from '@/pos/styles/placeholders/PageSkeletons';
import { markAllNotificationsAsRead, markNotificationAsRead } from './api';
import { feedHasLoaded, loadMoreNotifications, refreshNotifications } from './feed';
import { NotificationRow } from './NotificationRow';
import { isCreatedByTill } from './notice';
import { type PosNotification, selectUnreadNotificationCount } from './notificationList';
import { useNotificationsStore } from './notificationStore';
import { useFeedSession, useOpenNotice } from './useNotices';

const MIN_WIDE_WIDTH = 900;

/** Loads the notifications when the page opens, unless they have just been loaded. */
function useNotificationList() {
  const { token, shopId } = useFeedSession();
  const [loading, setLoading] = useState(true);
  const refresh = useCallback(
    async ({ force }: { force: boolean }) => {
      setLoading(true);
      await refreshNotifications({ token, shopId, force });
      setLoading(false);
    },
    [token, shopId],
  );
  useEffect(() => {
    refresh({ force: false });
  }, [refresh]);

  const openNotice = useOpenNotice();
  const open = useCallback(
    (row: PosNotification) => {
      if (!row.read && !isCreatedByTill(row))
        markNotificationAsRead(() => refresh({ force: true }), { token }, Number(row.id), { recipients_read: { id: shopId } });
      openNotice(row);
    },
    [token, shopId, refresh, openNotice],
  );
  const markAll = () => {
    useNotificationsStore.getState().markAllNotificationsAsRead();
    markAllNotificationsAsRead(() => refresh({ force: true }), { token }, {});
  };
  return {
    loading,
    refresh: () => refresh({ force: true }),
    open,
    markAll,
    loadMore: () => loadMoreNotifications({ token, shopId }),
  };
}

export function NotificationPage() {
  const { loading, refresh, open, markAll, loadMore } = useNotificationList();
  const rows = useNotificationsStore((list) => list.notificationsGlobal);
  const hasMore = useNotificationsStore((list) => list.hasMoreNotifications);
  const unreadCount = useNotificationsStore(selectUnreadNotificationCount);
  const language = useGlobalStore(({ state }) => state.language);
  const { color } = useUi();
  const wide = useWindowDimensions().width >= MIN_WIDE_WIDTH;
  const isFirstLoad = loading && rows.length === 0;

  return (
    <Screen contentStyle={wide && styles.column}>
      <View style={styles.toolbar}>
        <View style={styles.count}>
          <Txt v="heading">{unreadCount}</Txt>
          <Txt v="small">unread notifications</Txt>
          {loading && !isFirstLoad && <ActivityIndicator size="small" color={color.accent} style={styles.spinner} />}
        </View>
        <IconButton icon="refresh-cw" label="Refresh" onPress={refresh} />
        <Button variant="surface" icon="check-circle" label="Mark All" onPress={markAll} />
      </View>
      {isFirstLoad ? (
        <NotificationsSkeleton />
      ) : rows.length === 0 ? (
        <EmptyFeed onRefresh={refresh} />
      ) : (
        <Card padded={false}>
          {rows.map((row, i) => (
            <View key={row.id ?? `${row.title}-${row.created_at}`}>
              {i > 0 && <Divider style={styles.divider} />}
              <NotificationRow row={row} language={language} onPress={open} />
            </View>
          ))}
        </Card>
      )}
      {hasMore && !isFirstLoad && <LoadMore onPress={loadMore} />}
    </Screen>
  );
}

function EmptyFeed({ onRefresh }: { onRefresh: () => void }) {
  const action = <Button variant="soft" label="Refresh" onPress={onRefresh} />;
  return feedHasLoaded() ? (
    <EmptyState icon="bell" title="No Notifications" subtitle="New orders and payment updates show up here." action={action} />
  ) : (
    <EmptyState icon="wifi-off" title="Please check your connection and try again." action={action} />
  );
}

function LoadMore({ onPress }: { onPress: () => Promise<boolean> }) {
  const [busy, setBusy] = useState(false);
  const load = async () => {
    setBusy(true);
    if (!(await onPress())) showShortToast('Please check your connection and try again.');
    setBusy(false);
  };
  return (
    <Button
      variant="surface"
      icon="chevrons-down"
      label={busy ? 'Loading...' : 'Load more'}
      disabled={busy}
      onPress={load}
      style={styles.more}
    />
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 820, alignSelf: 'center' },
  toolbar: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12 },
  count: { flex: 1, minWidth: 0, alignItems: 'flex-start' },
  spinner: { marginTop: 4 },
  divider: { marginVertical: 0, marginLeft: 68 },
  more: { marginTop: 12, alignSelf: 'center' },
});
