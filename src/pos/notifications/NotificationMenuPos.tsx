import { useRef, useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import { readInstant } from '@/lib/time/dates';
import { relativeTime } from '@/lib/time/relativeTime';
import { useGlobalStore } from '@/pos/data/globalState';
import { CountBadge } from './CountBadge';
import { noticeOf } from './notice';
import { type PosNotification, selectUnreadNotificationCount } from './notificationList';
import { useNotificationsStore } from './notificationStore';
import { useOpenNotice } from './useNotices';

const WIDTH = 320;
const MAX_SHOWN = 8;

/** A bell that opens a panel with the newest notifications. */
export function NotificationMenuPos() {
  const { color } = useUi();
  const unreadCount = useNotificationsStore(selectUnreadNotificationCount);
  const window = useWindowDimensions();
  const bell = useRef<View>(null);
  const [panelPosition, setPanelPosition] = useState<{ top: number; right: number }>();
  // Do not use `measureInWindow`: on Android, it leaves out the height of the status bar, which the panel's window includes.
  const open = () =>
    bell.current?.measure((_x, _y, width, height, x, y) =>
      setPanelPosition({ top: y + height + 8, right: Math.max(8, window.width - x - width) }),
    );
  const close = () => setPanelPosition(undefined);
  return (
    <View ref={bell} collapsable={false}>
      <IconButton icon="bell" label="notifications" onPress={open} />
      <CountBadge count={unreadCount} max={99} size={20} borderColor={color.page} style={styles.badge} />
      <Modal aria-label="Notifications" visible={!!panelPosition} transparent animationType="fade" onRequestClose={close}>
        <Pressable accessibilityLabel="Close" onPress={close} style={StyleSheet.absoluteFill} />
        <View style={[styles.panel, panelPosition, { maxHeight: window.height - (panelPosition?.top ?? 0) - 16 }]}>
          <Panel unreadCount={unreadCount} onClose={close} />
        </View>
      </Modal>
    </View>
  );
}

function Panel({ unreadCount, onClose }: { unreadCount: number; onClose: () => void }) {
  const { color, radius, border, liftLg } = useUi();
  const rows = useNotificationsStore((list) => list.notificationsGlobal);
  const markAll = useNotificationsStore((list) => list.markAllNotificationsAsRead);
  const language = useGlobalStore(({ state }) => state.language);
  const openNotice = useOpenNotice();
  const choose = (row: PosNotification) => {
    onClose();
    openNotice(row);
  };
  return (
    <ScrollView style={[{ backgroundColor: color.surface, borderRadius: radius.card }, border, liftLg]}>
      <View style={styles.head}>
        <Txt v="heading" accessibilityRole="header" style={styles.grow}>
          Notifications
        </Txt>
        {unreadCount > 0 && (
          <Tap onPress={markAll} accessibilityLabel="Mark all read" hitSlop={8}>
            <Txt v="smallBold" color={color.accent}>
              Mark all read
            </Txt>
          </Tap>
        )}
      </View>
      {rows.length === 0 && (
        <Txt v="small" style={styles.nothing}>
          No notifications yet
        </Txt>
      )}
      {rows.slice(0, MAX_SHOWN).map((row) => (
        <PanelItem key={row.id} row={row} language={language} onPress={() => choose(row)} />
      ))}
    </ScrollView>
  );
}

function PanelItem({ row, language, onPress }: { row: PosNotification; language?: AppLocale; onPress: () => void }) {
  const { color } = useUi();
  const { icon, tone, title, text } = noticeOf(row, language);
  const instant = readInstant(row.created_at);
  return (
    <Tap onPress={onPress} accessibilityRole="menuitem" style={[styles.item, { borderTopColor: color.divider }]}>
      <IconWell icon={icon} tone={tone} size={36} />
      <View style={styles.grow}>
        <Txt v={row.read ? 'body' : 'bodyBold'} numberOfLines={1}>
          {title}
        </Txt>
        <Txt v="small" numberOfLines={2}>
          {text}
        </Txt>
        {instant !== undefined && <Txt v="tiny">{relativeTime(instant, language ?? 'en')}</Txt>}
      </View>
      {!row.read && <View style={[styles.dot, { backgroundColor: color.primary }]} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  // Without `elevation`, the bell may cover the badge on Android.
  badge: { position: 'absolute', top: -6, right: -6, elevation: 2 },
  panel: { position: 'absolute', width: WIDTH },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 12 },
  grow: { flex: 1, minWidth: 0 },
  nothing: { paddingHorizontal: 14, paddingBottom: 16 },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
