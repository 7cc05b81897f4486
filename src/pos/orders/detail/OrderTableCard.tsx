import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { late } from '@/kit/late';
import { canOperateBill, getBillTableId } from '@/pos/bills/billModel';
import { useGlobalStore } from '@/pos/data/globalState';
import { say, verbatim } from '@/pos/language/current';
import { DetailCard, InfoRow, type OrderProps } from '../DetailCard';

/** Load these dialogs only for an order with a table, because only restaurants need them. */
const SplitBillModal = late(async () => (await import('@/pos/bills/SplitBillModal')).SplitBillModal);
const TableBillActionModal = late(async () => (await import('@/pos/bills/TableBillActionModal')).TableBillActionModal);

/** The table of a restaurant's order. While the bill is open, it can be split or moved. */
export function OrderTableCard({
  order,
  onDone,
  onDialogClosed,
}: OrderProps & { onDone: (savedData: unknown) => void; onDialogClosed: () => void }) {
  const isFnb = useGlobalStore(({ state }) => state.shop_type === 'FNB');
  const [dialog, setDialog] = useState<'split' | 'move'>();
  const { fnb_table, order_type } = order.fnb_sales ?? {};
  const { area, table_number } = fnb_table ?? {};
  if (!area && !table_number) return null;

  const tableId = getBillTableId(order);
  function onClose() {
    setDialog(undefined);
    onDialogClosed();
  }
  const buttonProps = { size: 'sm', variant: 'surface', style: styles.button } as const;
  return (
    <>
      <DetailCard
        title="Table Information"
        right={<StatusPill tone="primary" label={(order_type || 'DINE_IN').replaceAll('_', ' ')} />}
      >
        {!!area && <InfoRow strong label="Area" value={verbatim(area)} />}
        {!!table_number && (
          <InfoRow label="Table Number" value={<StatusPill tone="ink" label={`${say('Table')} ${table_number}`} />} />
        )}
        {isFnb && canOperateBill(order) && (
          <View style={styles.buttons}>
            <Button {...buttonProps} icon="git-branch" label="Split bill" onPress={() => setDialog('split')} />
            <Button {...buttonProps} icon="repeat" label="Move table" onPress={() => setDialog('move')} />
          </View>
        )}
      </DetailCard>
      <SplitBillModal onClose={onClose} onDone={onDone} isOpen={dialog === 'split'} salesId={order.id} initialOrder={order} />
      <TableBillActionModal
        onClose={onClose}
        // A move does not change the total, so the order can stay visible while it is re-read.
        onDone={() => onDone(null)}
        isOpen={dialog === 'move'}
        mode="move"
        sourceTable={tableId ? { ...fnb_table, id: tableId, current_order: order } : null}
      />
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 8, marginTop: 8 },
  button: { flex: 1, paddingHorizontal: 8 },
});
