import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useKept } from '@/kit/hooks/useKept';
import { useUi } from '@/kit/KitProvider';
import { KeyValue } from '@/kit/Rows';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { type FnbBill, type FnbTable, getOpenBills } from '@/pos/bills/billModel';
import { billTotalOf, isOccupied, minutesSeated, tableStatus } from '@/pos/bills/floor';
import { useBillTexts } from '@/pos/bills/useBillTexts';
import { newCartSession } from '@/pos/cart/newCartSession';
import { Banner } from '@/pos/kit/Banner';
import { Sheet } from '@/pos/kit/Sheet';
import { verbatim } from '@/pos/language/current';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { qrIcon } from './TableQrSheet';

/** The dialog that is open over the tables. */
export type FloorDialog =
  | { name: 'table' | 'move' | 'merge' | 'qr' | 'cleanup'; table: FnbTable; salesId?: undefined }
  | { name: 'order' | 'split'; salesId: number; table?: undefined };

/** Replaces the table's sheet with another dialog. Without an argument, only closes the sheet. */
type ShowDialog = (dialog?: FloorDialog) => void;
type TableProps = { table?: FnbTable; cleaningId?: FnbTable['id']; showDialog: ShowDialog };

export function TableSheet({ table: openedTable, cleaningId, showDialog }: TableProps) {
  const { color } = useUi();
  const { t, say, nameOf, placeOf } = useBillTexts();
  const push = usePushPage();
  const table = useKept(openedTable);
  if (!table) return null;

  const occupied = isOccupied(table);
  const isInactive = table.operational_status === 'INACTIVE';
  const order = table.current_order;
  const bills = getOpenBills(table);
  const cleaning = cleaningId === table.id;

  function startOrder() {
    showDialog();
    push('AddOrderPosPage', { cart_session: newCartSession(), initialOrderType: 'DINE_IN', initialTable: table });
  }

  const footer = occupied ? (
    <View style={styles.row}>
      <Button
        label="Open Order"
        onPress={() => showDialog(order?.id ? { name: 'order', salesId: Number(order.id) } : undefined)}
        style={styles.grow}
      />
      <Button
        variant="surface"
        label={cleaning ? 'Updating...' : 'Set Available'}
        disabled={cleaning}
        onPress={() => showDialog(cleaningId === undefined ? { name: 'cleanup', table } : undefined)}
        style={styles.grow}
      />
    </View>
  ) : (
    !isInactive && <Button size="lg" icon="plus" label="Start Dine In Order" onPress={startOrder} />
  );

  return (
    <Sheet
      visible={!!openedTable}
      onClose={() => showDialog()}
      title={nameOf(table)}
      subtitle={placeOf(table)}
      headerRight={<StatusPill {...tableStatus(table)} style={styles.pill} />}
      footer={footer}
    >
      <View style={styles.stack}>
        {occupied ? (
          <Card>
            <KeyValue label="Customer" value={verbatim(order?.customers?.fullname) || t('Guest')} />
            <KeyValue label="Active Order" value={`#${order?.sales_no || '-'}`} />
            <KeyValue label="Waiting" value={say('{m} min', { m: minutesSeated(table) })} valueColor={color.warning} />
          </Card>
        ) : (
          <Card>
            <Txt v="muted">
              {isInactive
                ? 'This table is out of use.'
                : table.operational_status === 'RESERVED'
                  ? 'This table is reserved.'
                  : 'This table is ready for a new dine-in order.'}
            </Txt>
          </Card>
        )}
        {bills.length > 0 && (
          <>
            <Txt v="heading">{say('Open bills: {count}', { count: bills.length })}</Txt>
            {bills.map((bill) => (
              <BillCard key={bill.id} bill={bill} showDialog={showDialog} />
            ))}
            <View style={styles.row}>
              <Button
                variant="surface"
                icon="repeat"
                label="Move table"
                onPress={() => showDialog({ name: 'move', table })}
                style={styles.grow}
              />
              <Button
                variant="surface"
                icon="git-merge"
                label="Merge with…"
                onPress={() => showDialog({ name: 'merge', table })}
                style={styles.grow}
              />
            </View>
          </>
        )}
        <Button size="sm" variant="ghost" icon={qrIcon} label="Show QR" onPress={() => showDialog({ name: 'qr', table })} />
      </View>
    </Sheet>
  );
}

function BillCard({ bill, showDialog }: { bill: FnbBill; showDialog: ShowDialog }) {
  const { say, money } = useBillTexts();
  const salesId = Number(bill.id);
  return (
    <Card style={styles.stack}>
      <View>
        <Txt v="bodyBold">{`#${bill.sales_no || bill.id}`}</Txt>
        <Txt v="small">{`${say('Items: {count}', { count: bill.item_count })} · ${money(bill.total_price)}`}</Txt>
      </View>
      <View style={styles.row}>
        <Button
          size="sm"
          variant="soft"
          icon="file-text"
          label="Open bill"
          onPress={() => showDialog({ name: 'order', salesId })}
          style={styles.grow}
        />
        <Button
          size="sm"
          variant="soft"
          icon="git-branch"
          label="Split bill"
          onPress={() => showDialog({ name: 'split', salesId })}
          style={styles.grow}
        />
      </View>
    </Card>
  );
}

type CleanupProps = { table?: FnbTable; busy: boolean; onConfirm: () => void; onClose: () => void };

export function CleanupSheet({ table: openedTable, busy, onConfirm, onClose }: CleanupProps) {
  const { say, money, nameOf } = useBillTexts();
  const table = useKept(openedTable);
  const unpaidTotal = table ? billTotalOf(table) : 0;
  const footer = (
    <View style={styles.row}>
      <Button variant="surface" label="Cancel" onPress={onClose} style={styles.grow} />
      <Button label={busy ? 'Updating...' : 'Set Available'} disabled={busy} onPress={onConfirm} style={styles.grow} />
      {/* On a phone, "Set Available" appears where the button that opened this sheet was, so ignore taps for a moment. */}
      <SlipGuard />
    </View>
  );
  return (
    <Sheet visible={!!openedTable} onClose={onClose} maxWidth={520} title="Set Table Available" footer={footer}>
      <View style={styles.stack}>
        <Txt v="bodyBold">{say('Mark {table} as available after guest cleanup?', { table: nameOf(table) })}</Txt>
        <Txt v="muted">This clears the active table occupancy so staff can reuse the seat.</Txt>
        {unpaidTotal > 0 && (
          <Banner
            flush
            tone="warning"
            icon="alert-triangle"
            message={say('Bills of {amount} are not paid yet, and stay at this table.', { amount: money(unpaidTotal) })}
          />
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  stack: { gap: 10 },
  row: { flexDirection: 'row', gap: 10 },
  // Equal widths would cut the labels on a small phone.
  grow: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 8 },
  pill: { alignSelf: 'center' },
});
