import { type ReactElement, useCallback, useMemo } from 'react';
import { FlatList, RefreshControl, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { SectionTitle } from '@/kit/Rows';
import { useTabBarInset } from '@/kit/Screen';
import type { PosOrder } from '@/pos/data/orderRecord';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { groupOrdersByDay } from '@/pos/orderKit/orderStatus';
import { OrderCard, OrderTableHead, OrderTableRow, OrderTile } from './OrderRows';

export type OrderView = 'list' | 'thumbnail' | 'table';

type Props = { orders: PosOrder[]; view: OrderView; footer: ReactElement | null; onEnd: () => void; onPull: () => void };

/** One row of the grid. The first row of each day has a title. */
type GridRow = { title?: string; orders: PosOrder[] };

const gridRows = (orders: PosOrder[], columns: number): GridRow[] =>
  groupOrdersByDay(orders).flatMap((day) =>
    Array.from({ length: Math.ceil(day.orders.length / columns) }, (_, row) => ({
      title: row === 0 ? day.title : undefined,
      orders: day.orders.slice(row * columns, (row + 1) * columns),
    })),
  );

function columnsOf(view: OrderView, width: number): number {
  if (view === 'thumbnail') return width < 600 ? 2 : width < 1100 ? 3 : 4;
  return width < 600 ? 1 : 2;
}

export function OrderList({ orders, view, footer, onEnd, onPull }: Props) {
  const { space } = useUi();
  const tabBarInset = useTabBarInset();
  const { width } = useWindowDimensions();
  const push = usePushPage();
  const openOrder = useCallback(({ id }: PosOrder) => push('TransactionDetailPage', { sales_id: id }), [push]);
  const columns = columnsOf(view, width);
  const rows = useMemo(() => gridRows(orders, columns), [orders, columns]);

  const listProps = {
    windowSize: 5,
    onEndReached: onEnd,
    onEndReachedThreshold: 0.3,
    ListFooterComponent: footer,
    refreshControl: <RefreshControl refreshing={false} onRefresh={onPull} />,
    keyboardShouldPersistTaps: 'handled',
    showsVerticalScrollIndicator: false,
  } as const;

  if (view === 'table')
    return (
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.sideways, { paddingHorizontal: space.page, paddingBottom: 12 + tabBarInset }]}
      >
        <Card padded={false} style={[styles.table, width < 600 && styles.roomy]}>
          <OrderTableHead />
          <FlatList
            {...listProps}
            data={orders}
            renderItem={({ item, index }) => <OrderTableRow order={item} onOpen={openOrder} last={index === orders.length - 1} />}
          />
        </Card>
      </ScrollView>
    );

  const Cell = view === 'list' ? OrderCard : OrderTile;
  return (
    <FlatList
      {...listProps}
      key={columns}
      data={rows}
      keyExtractor={(row) => String(row.orders[0].id)}
      contentContainerStyle={{ paddingHorizontal: space.page, paddingBottom: 24 + tabBarInset }}
      renderItem={({ item }) => (
        <>
          {!!item.title && <SectionTitle title={item.title} style={styles.day} />}
          <View style={styles.row}>
            {item.orders.map((order) => (
              <View key={order.id} style={[styles.cell, { width: `${100 / columns}%` }]}>
                <Cell order={order} onOpen={openOrder} />
              </View>
            ))}
          </View>
        </>
      )}
    />
  );
}

const styles = StyleSheet.create({
  day: { marginTop: 10, marginBottom: 4 },
  row: { flexDirection: 'row', marginHorizontal: -5 },
  cell: { padding: 5 },
  sideways: { flexGrow: 1, paddingTop: 4 },
  table: { flexGrow: 1, overflow: 'hidden' },
  roomy: { width: 680 },
});
