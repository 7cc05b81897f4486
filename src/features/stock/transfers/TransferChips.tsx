import { StyleSheet, View } from 'react-native';
import { num } from '@/lib/numbers/number';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/stock/transfers';
import type { StockTransferRecord } from './records';
import { TRANSFER_STATUS_TONE, transferStatusKey } from './status';
import { useTransferWords } from './useTransferWords';

/** Shows the status of a transfer and the quantity that did not arrive. */
export function TransferChips({ transfer: { status, qty_short_total } }: { transfer: StockTransferRecord }) {
  const { t, qtyText } = useTransferWords();
  return (
    <View style={styles.chips}>
      <StatusChip label={t(transferStatusKey(status))} tone={TRANSFER_STATUS_TONE[status]} />
      {num(qty_short_total) > 0 && <StatusChip label={t('xfer.shortBadge', { qty: qtyText(qty_short_total) })} tone="danger" />}
    </View>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 } });
