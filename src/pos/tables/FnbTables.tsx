import { useCallback, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Screen } from '@/kit/Screen';
import { Segmented, type SegmentOption } from '@/kit/Segmented';
import { type FnbTable, getOpenBills } from '@/pos/bills/billModel';
import { billTotalOf, INITIAL_ZOOM } from '@/pos/bills/floor';
import { SplitBillModal } from '@/pos/bills/SplitBillModal';
import { TableBillActionModal } from '@/pos/bills/TableBillActionModal';
import { updateFnbTable } from '@/pos/bills/tableCalls';
import { readTables, useFnbTablesCatalog, useFnbTablesOperational } from '@/pos/bills/useTables';
import { useNewSale } from '@/pos/cart/useNewSale';
import { PosAlerts } from '@/pos/data/alerts';
import { isResultUnknown, wasAccepted } from '@/pos/data/refusal';
import { asPromise, REPEATABLE_MS } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { useShopType } from '@/pos/data/shopFacts';
import { useDelayed } from '@/pos/data/useDelayed';
import { orderEventsOf, useLiveEvents } from '@/pos/data/useLiveEvents';
import { isFnbShopType } from '@/pos/goods/shopTypeRules';
import { Banner } from '@/pos/kit/Banner';
import { NoticeCard } from '@/pos/kit/NoticeCard';
import { useMeasuredWidth } from '@/pos/kit/useMeasuredWidth';
import { NotLogin } from '@/pos/navigation/NotLogin';
import { NotLoaded } from '@/pos/orderKit/NotLoaded';
import { runStaleCheck, useIsQuestionOpen } from '@/pos/orderKit/staleCheck';
import { TransactionDetailModal } from '@/pos/orders/detail/TransactionDetailModal';
import { FnbTablesSkeleton } from '@/pos/styles/placeholders/PageSkeletons';
import { FloorMap } from './FloorMap';
import { qrIcon, TableQrSheet } from './TableQrSheet';
import { CleanupSheet, type FloorDialog, TableSheet } from './TableSheet';
import { QrGrid, TablesGrid } from './tableGrids';

type FloorView = 'tables' | 'map' | 'qr';

const VIEWS: SegmentOption<FloorView>[] = [
  { key: 'tables', label: 'Tables', icon: 'grid' },
  { key: 'map', label: 'Map Layout', icon: 'map' },
  { key: 'qr', label: 'QR Codes', icon: qrIcon },
];
const SHORT_VIEWS: SegmentOption<FloorView>[] = [
  { key: 'tables', label: 'Tables' },
  { key: 'map', label: 'Map' },
  { key: 'qr', label: 'QR' },
];
const REFRESH_DELAY_MS = 600;

/** The restaurant's tables: as a list with their bills, as a map, and as QR codes with which guests order. */
export function FnbTables() {
  const signedIn = useUserStore(({ user }) => !!user.token);
  const isFnb = isFnbShopType(useShopType());
  if (!signedIn) return <NotLogin />;
  return isFnb ? <Floor /> : <NoticeCard icon="grid" title="F&B tables are available for F&B shops only" />;
}

function Floor() {
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  const isMobile = useWindowDimensions().width < 900;
  const { width, onLayout } = useMeasuredWidth();
  const live = useFnbTablesOperational();
  const catalog = useFnbTablesCatalog();
  const [refreshing, setRefreshing] = useState(false);
  const [view, setView] = useState<FloorView>('tables');
  const [filters, setFilters] = useState({ search: '', status: '', area: '' });
  const [zoom, setZoom] = useState(INITIAL_ZOOM);
  const [dialog, showDialog] = useState<FloorDialog>();
  useLiveEvents(orderEventsOf(shopId), useDelayed(live.refresh, REFRESH_DELAY_MS));

  async function refresh() {
    setRefreshing(true);
    await Promise.race([live.refresh(), catalog.refresh()]);
    setRefreshing(false);
  }
  const openTable = useCallback((table: FnbTable) => showDialog({ name: 'table', table }), []);

  const { tables, loaded, failed } = view === 'tables' ? live : catalog;
  const wide = width >= 760;
  const columns = width >= 1000 ? 5 : wide ? 4 : width >= 520 ? 3 : 2;

  function body() {
    if (tables.length === 0 && (refreshing || !loaded)) return <FnbTablesSkeleton isMobile={isMobile} activeTab={view} />;
    if (tables.length === 0 && failed) return <NotLoaded title="Tables could not be loaded" onRetry={refresh} />;
    if (view === 'map') return <FloorMap tables={tables} wide={wide} zoom={zoom} onZoom={setZoom} />;
    if (view === 'qr') return <QrGrid tables={tables} columns={columns} onOpen={(table) => showDialog({ name: 'qr', table })} />;
    return <TablesGrid tables={tables} columns={columns} onOpen={openTable} filters={filters} onFilter={setFilters} />;
  }

  const header = (
    <View onLayout={onLayout} style={styles.header}>
      <Toolbar wide={wide} view={view} onView={setView} busy={refreshing && tables.length > 0} onRefresh={refresh} />
      {failed && tables.length > 0 && <Banner tone="danger" icon="wifi-off" message="Tables could not be loaded" />}
    </View>
  );
  return (
    <Screen header={header} contentStyle={styles.body}>
      {body()}
      <Dialogs dialog={dialog} showDialog={showDialog} tables={live.tables} refresh={refresh} />
    </Screen>
  );
}

type ToolbarProps = { wide: boolean; view: FloorView; onView: (view: FloorView) => void; busy: boolean; onRefresh: () => void };

function Toolbar({ wide, view, onView, busy, onRefresh }: ToolbarProps) {
  const { color, space } = useUi();
  const newOrder = { icon: 'plus', label: 'New Order', onPress: useNewSale() };
  return (
    <View style={[styles.row, { paddingHorizontal: space.page }]}>
      <Segmented options={wide ? VIEWS : SHORT_VIEWS} value={view} onChange={onView} style={styles.grow} />
      <IconButton
        icon={busy ? <ActivityIndicator size="small" color={color.accent} /> : 'refresh-cw'}
        label="Refresh"
        onPress={onRefresh}
      />
      {wide ? <Button {...newOrder} /> : <IconButton variant="primary" {...newOrder} />}
    </View>
  );
}

/** The state of a table that `runStaleCheck` compares: its orders, its status and its unpaid total. */
const tableState = (table: FnbTable) => ({
  id: [table.current_order, ...getOpenBills(table)].map((order) => order?.id).join(),
  status: table.operational_status,
  total_price: billTotalOf(table),
});

type DialogsProps = {
  dialog?: FloorDialog;
  showDialog: React.Dispatch<React.SetStateAction<FloorDialog | undefined>>;
  tables: FnbTable[];
  refresh: () => void;
};

function Dialogs({ dialog, showDialog, tables, refresh }: DialogsProps) {
  const token = useUserStore(({ user }) => user.token);
  const [cleaningId, setCleaningId] = useState<FnbTable['id']>();
  const { name, table, salesId } = dialog ?? {};
  // After a slow response, close only the dialog that sent the request, not one that was opened later.
  const close = () => showDialog((current) => (current === dialog ? undefined : current));

  const isDialogOpen = useIsQuestionOpen(dialog);

  async function confirmCleanupTable() {
    if (name !== 'cleanup' || !table || cleaningId !== undefined) return;
    setCleaningId(table.id);
    const readTableState = async () => (await readTables())?.filter(({ id }) => id === table.id).map(tableState) ?? null;
    // Guests may have ordered since the dialog opened. They must keep their table.
    const { now: tablesBefore, isAsShown, wasClosed } = await runStaleCheck([tableState(table)], readTableState, isDialogOpen);
    if (wasClosed) return setCleaningId(undefined);
    const requestContext = { token, id: table.id, timeoutMs: REPEATABLE_MS };
    const result = isAsShown
      ? await asPromise((done) => updateFnbTable(done, requestContext, { status: 'AVAILABLE', current_sales_id: null }))
      : undefined;
    // If the response was lost, the table's status shows whether the table was cleared.
    const tablesAfter = isResultUnknown(result?.error) ? await readTableState() : tablesBefore;
    const isFree = (!!result && wasAccepted(result)) || !!tablesAfter?.every(({ status }) => status !== 'OCCUPIED');
    const isOutdated = !!tablesBefore && !isAsShown && !isFree;
    setCleaningId(undefined);
    if (isOutdated) PosAlerts.error('This table has changed meanwhile. Check it before you clear it.');
    else if (!isFree) PosAlerts.error(PosAlerts.apiErrorMessage(result?.response, result?.error));
    if (isOutdated || isFree) close();
    refresh();
  }

  return (
    <>
      <TableSheet
        table={name === 'table' ? tables.find(({ id }) => id === table?.id) : undefined}
        cleaningId={cleaningId}
        showDialog={showDialog}
      />
      <CleanupSheet
        table={name === 'cleanup' ? table : undefined}
        busy={cleaningId !== undefined}
        onConfirm={confirmCleanupTable}
        onClose={close}
      />
      <TableQrSheet table={name === 'qr' ? table : undefined} onClose={close} />
      <TableBillActionModal
        isOpen={name === 'move' || name === 'merge'}
        mode={name === 'merge' ? name : 'move'}
        sourceTable={table}
        tables={tables}
        onClose={close}
        onDone={refresh}
      />
      <SplitBillModal isOpen={name === 'split'} salesId={salesId} onClose={close} onDone={refresh} />
      <TransactionDetailModal
        isOpen={name === 'order'}
        salesId={salesId}
        onClose={() => {
          close();
          refresh();
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  header: { gap: 6, paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
  body: { paddingTop: 6 },
});
