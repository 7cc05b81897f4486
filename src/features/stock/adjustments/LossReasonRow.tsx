import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr, formatSignedIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatQty } from '@/lib/numbers/quantity';
import '@/texts/stock/lossReport';
import type { StockLossRow } from '../adjustmentRecords';

export function LossReasonRow({ row, label, largestLoss }: { row: StockLossRow; label: string; largestLoss: number }) {
  const t = useT();
  const locale = useLocale();
  const { color, tabular } = useUi();
  const qtyText = (count: number) => formatQty(count, locale);
  const share = Math.max(num(row.loss_value), 0) / largestLoss;
  return (
    <View style={styles.row}>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.label}>
          {label}
        </Txt>
        <Txt v="bodyBold" color={row.net_value < 0 ? color.danger : color.success} style={tabular}>
          {formatSignedIdr(row.net_value)}
        </Txt>
      </View>
      <View style={[styles.bar, { backgroundColor: color.dangerSoft }]}>
        <View style={[styles.bar, { width: `${share * 100}%`, backgroundColor: color.danger }]} />
      </View>
      <Txt v="small">
        {t('lossReport.rowLine', {
          count: qtyText(row.count),
          out: qtyText(row.qty_out),
          in: qtyText(row.qty_in),
          loss: formatIdr(num(row.loss_value)),
          gain: formatIdr(num(row.gain_value)),
        })}
      </Txt>
      {row.rows_without_cost > 0 && (
        <Txt v="small" color={color.warning}>
          {t('lossReport.rowWithoutCost', { count: qtyText(row.rows_without_cost) })}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 4 },
  head: { flexDirection: 'row', gap: 12 },
  label: { flex: 1 },
  bar: { height: 8, borderRadius: 4 },
});
