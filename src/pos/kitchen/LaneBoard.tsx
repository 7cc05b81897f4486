import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell, StatusPill } from '@/kit/Badges';
import { EmptyState } from '@/kit/EmptyState';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import type { PosOrder } from '@/pos/data/orderRecord';
import { Columns, columnsFor } from './Columns';
import { LANES, type Lane } from './orderLanesModel';

export const SIDE_BY_SIDE_FROM = 860;

type Props = { orders: PosOrder[]; onlyLane?: Lane; width: number; children: (order: PosOrder) => ReactNode };

export function LaneBoard({ orders, onlyLane, width, children }: Props) {
  const { color, radius } = useUi();
  const isSideBySide = !onlyLane && width >= SIDE_BY_SIDE_FROM;
  const ordersIn = (lane: Lane) => orders.filter(({ status }) => status === lane.status);
  const ticketsOf = (lane: Lane) =>
    ordersIn(lane).length > 0 && (
      <Columns items={ordersIn(lane)} count={isSideBySide ? 1 : columnsFor(width, [520, 760, 1100])}>
        {children}
      </Columns>
    );

  if (onlyLane)
    return (
      ticketsOf(onlyLane) || (
        <EmptyState
          icon={onlyLane.icon}
          title={onlyLane.emptyText}
          subtitle="Showing only paid orders that are ready for the kitchen workflow."
        />
      )
    );
  return (
    <View style={isSideBySide ? styles.beside : styles.below}>
      {LANES.map((lane) => (
        <View key={lane.status} style={[styles.lane, isSideBySide && styles.grow]}>
          <View style={styles.head}>
            <IconWell icon={lane.icon} tone={lane.tone} />
            <View style={styles.grow}>
              <Txt v="heading" accessibilityRole="header">
                {lane.title}
              </Txt>
              <Txt v="small">{lane.subtitle}</Txt>
            </View>
            <StatusPill tone={lane.tone} label={String(ordersIn(lane).length)} style={styles.count} />
          </View>
          {ticketsOf(lane) || (
            <View style={[styles.empty, { borderColor: color.track, borderRadius: radius.card }]}>
              <Icon name={lane.icon} size={22} color={color.faint} />
              <Txt v="small">{lane.emptyText}</Txt>
            </View>
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  beside: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  below: { gap: 20 },
  lane: { gap: 10 },
  grow: { flex: 1, minWidth: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  count: { alignSelf: 'center' },
  empty: { alignItems: 'center', gap: 6, padding: 24, borderWidth: 1.5, borderStyle: 'dashed' },
});
