import { useCallback, useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { ChipRow } from '@/kit/Chip';
import { useTick } from '@/kit/hooks/useTick';
import { SearchField } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Screen } from '@/kit/Screen';
import { Txt } from '@/kit/Txt';
import type { PosOrder } from '@/pos/data/orderRecord';
import { useUserStore } from '@/pos/data/session';
import { useShopType } from '@/pos/data/shopFacts';
import { isFnbShopType } from '@/pos/goods/shopTypeRules';
import { Banner } from '@/pos/kit/Banner';
import { NoticeCard } from '@/pos/kit/NoticeCard';
import { useMeasuredWidth } from '@/pos/kit/useMeasuredWidth';
import { useTablet } from '@/pos/kit/useTablet';
import { useTranslate } from '@/pos/language/useTranslate';
import { NotLogin } from '@/pos/navigation/NotLogin';
import { useOpenTab } from '@/pos/navigation/useOpenTab';
import { NotLoaded } from '@/pos/orderKit/NotLoaded';
import { TransactionDetailModal } from '@/pos/orders/detail/TransactionDetailModal';
import { KdsSkeleton } from './KdsSkeleton';
import { LaneBoard, SIDE_BY_SIDE_FROM } from './LaneBoard';
import { LaneFiltersSheet } from './LaneFiltersSheet';
import { ConfirmMoveSheet, LaneOrderSheet } from './OrderLaneSheets';
import { OrderTicket } from './OrderTicket';
import { filtersText, LANES, laneOf, NO_FILTERS, shownOrders } from './orderLanesModel';
import { useLaneOrders } from './useLaneOrders';

/** Shows a restaurant's paid orders in three lanes, for example if the restaurant has no kitchen stations. */
export function LegacyKitchenDisplay() {
  const signedIn = useUserStore(({ user }) => !!user.token);
  const isFnb = isFnbShopType(useShopType());
  if (!signedIn) return <NotLogin />;
  return isFnb ? <OrderLanes /> : <NoticeCard icon="coffee" title="Kitchen Display is available for F&B shops only" />;
}

function OrderLanes() {
  const { color, space } = useUi();
  const t = useTranslate();
  const isTablet = useTablet();
  const openTab = useOpenTab();
  const { width, onLayout } = useMeasuredWidth();
  const now = useTick(60_000, Date.now);
  const { orders, loading, failed, load, movingId, move } = useLaneOrders();
  const [search, setSearch] = useState('');
  const [filters, setFilters] = useState(NO_FILTERS);
  const [isFilterOpen, setFilterOpen] = useState(false);
  const [lane, setLane] = useState('ALL');
  const [openedOrder, setOpenedOrder] = useState<PosOrder>();
  const [orderToMove, setOrderToMove] = useState<PosOrder>();
  const [fullDetailId, setFullDetailId] = useState<number>();

  const visibleOrders = useMemo(() => shownOrders(orders, filters, search, now, t), [orders, filters, search, now, t]);
  const askToMove = useCallback((order: PosOrder) => movingId === undefined && setOrderToMove(order), [movingId]);
  const hasOrders = orders.length > 0;
  const changedFilterCount = Number(filters.type !== NO_FILTERS.type) + Number(filters.date !== NO_FILTERS.date);
  const chips = LANES.map(({ status, label }) => ({
    key: status as string,
    label,
    count: visibleOrders.filter((order) => order.status === status).length,
  }));

  const size = isTablet ? 48 : 36;
  const ordersLink = { icon: 'file-text', label: 'Orders', onPress: () => openTab('Transaction') };
  const tools = (
    <>
      <IconButton
        icon={loading && hasOrders ? <ActivityIndicator size="small" color={color.accent} /> : 'refresh-cw'}
        label="Refresh"
        size={size}
        onPress={load}
      />
      {width >= SIDE_BY_SIDE_FROM ? <Button variant="surface" {...ordersLink} /> : <IconButton size={size} {...ordersLink} />}
    </>
  );
  const header = (
    <View onLayout={onLayout} style={styles.header}>
      <View style={[styles.row, { paddingHorizontal: space.page }]}>
        <SearchField
          value={search}
          onChangeText={setSearch}
          placeholder={isTablet ? 'Search sales no, customer, or table' : 'Order no, customer, table'}
          style={styles.grow}
        />
        <IconButton icon="sliders" label="Filters" size={48} badge={changedFilterCount} onPress={() => setFilterOpen(true)} />
        {isTablet && tools}
      </View>
      <ChipRow items={[{ key: 'ALL', label: 'All', count: visibleOrders.length }, ...chips]} value={lane} onChange={setLane} />
      <View style={[styles.row, { paddingHorizontal: space.page }]}>
        <Icon name="calendar" size={14} color={color.muted} />
        <Txt v="small" style={styles.grow}>
          {filtersText(filters, t)}
        </Txt>
        {!isTablet && tools}
      </View>
      {failed && hasOrders && <Banner tone="danger" icon="wifi-off" message="Orders could not be loaded" />}
    </View>
  );

  return (
    <Screen header={header} contentStyle={styles.board}>
      {!hasOrders && loading ? (
        <KdsSkeleton />
      ) : !hasOrders && failed ? (
        <NotLoaded title="Orders could not be loaded" onRetry={load} />
      ) : (
        <LaneBoard orders={visibleOrders} onlyLane={laneOf(lane)} width={width}>
          {(order) => (
            <OrderTicket order={order} now={now} moving={order.id === movingId} onOpen={setOpenedOrder} onNext={askToMove} />
          )}
        </LaneBoard>
      )}
      <LaneOrderSheet
        order={openedOrder && (orders.find(({ id }) => id === openedOrder.id) ?? openedOrder)}
        now={now}
        moving={!!openedOrder && openedOrder.id === movingId}
        onNext={askToMove}
        onFullDetail={({ id }) => {
          setOpenedOrder(undefined);
          setFullDetailId(id);
        }}
        onClose={() => setOpenedOrder(undefined)}
      />
      <ConfirmMoveSheet order={orderToMove} onConfirm={move} onClose={() => setOrderToMove(undefined)} />
      <LaneFiltersSheet visible={isFilterOpen} filters={filters} onChange={setFilters} onClose={() => setFilterOpen(false)} />
      <TransactionDetailModal isOpen={!!fullDetailId} salesId={fullDetailId} onClose={() => setFullDetailId(undefined)} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  header: { gap: 6, paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
  board: { paddingTop: 6 },
});
