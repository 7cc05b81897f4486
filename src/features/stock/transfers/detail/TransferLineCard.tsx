import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { itemName } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/transfers';
import type { StockTransferLine, TransferStatus } from '../records';
import { isShortAtSource } from '../status';
import { useTransferWords } from '../useTransferWords';

export function TransferLineCard({ row: line, status }: { row: StockTransferLine; status: TransferStatus }) {
  const { t, qtyText } = useTransferWords();
  const { color, tabular } = useUi();
  const lacksStock = isShortAtSource(status, line);
  const missingQty = num(line.qty_short);
  const codes = joinWithDots(line.sku, line.barcode);

  const pill = (label: string, value: StockTransferLine['qty_sent'] | undefined, textColor: string) =>
    value != null && (
      <View style={[styles.pill, { backgroundColor: color.surface, borderColor: color.divider }]}>
        <Txt v="small">{label}</Txt>
        <Txt v="smallBold" color={textColor} style={tabular}>
          {qtyText(value, line.ingredient_unit)}
        </Txt>
      </View>
    );

  return (
    <Inset tone={lacksStock || missingQty > 0 ? 'danger' : 'default'} style={styles.card}>
      <Txt v="bodyBold" numberOfLines={2}>
        {itemName(line.product_name, line.variant_name)}
      </Txt>
      {!!codes && <Txt v="small">{codes}</Txt>}
      {line.skipped ? (
        <Txt v="smallBold" color={color.warning}>
          {t('xfer.itemGone')}
        </Txt>
      ) : (
        <View style={styles.pills}>
          {pill(t('xfer.qty.sent'), line.qty_sent, color.text)}
          {pill(t('xfer.qty.received'), line.qty_received, color.success)}
          {missingQty > 0 && pill(t('xfer.qty.short'), missingQty, color.danger)}
          {status === 'DRAFT' && pill(t('xfer.qty.atSource'), line.available_at_source, lacksStock ? color.danger : color.muted)}
        </View>
      )}
      {line.value_sent != null && (
        <Txt v="small">
          {joinWithDots(
            formatIdr(num(line.value_sent)),
            num(line.value_short) && t('xfer.valueShort', { value: formatIdr(num(line.value_short)) }),
          )}
        </Txt>
      )}
      {!!line.note && <Txt v="small">{line.note}</Txt>}
      {!!line.receive_note && <Txt v="small">{t('xfer.receiveNote', { note: line.receive_note })}</Txt>}
    </Inset>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, padding: 12 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginVertical: 2 },
  pill: { flexDirection: 'row', gap: 6, paddingHorizontal: 10, paddingVertical: 4, borderRadius: 999, borderWidth: 1 },
});
