import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatQty, itemName, withUnit } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/stock/purchasing';
import type { PurchaseOrderLine, PurchaseOrderRecord } from '../records';
import { isPlacedOrder, receivedOf, receivedShare } from '../status';

export function LinesCard({ po }: { po: PurchaseOrderRecord }) {
  const t = useT();
  const { color } = useUi();
  const share = receivedShare(po);
  return (
    <SectionCard title={t('po.linesTitle', { count: po.lines?.length ?? num(po.line_count) })}>
      <View style={styles.column}>
        {isPlacedOrder(po) && (
          <>
            <View style={[styles.bar, { backgroundColor: color.track }]}>
              <View
                style={[styles.bar, { width: `${share * 100}%`, backgroundColor: share < 1 ? color.accent : color.success }]}
              />
            </View>
            <Txt v="small">{t('po.receivedProgress', receivedOf(po))}</Txt>
          </>
        )}
        {!po.lines?.length && <Txt v="small">{t('po.noLinesYet')}</Txt>}
        {po.lines?.map((line) => (
          <LineCard key={line.id} line={line} showReceipt={po.status !== 'DRAFT'} />
        ))}
      </View>
    </SectionCard>
  );
}

function LineCard({ line, showReceipt }: { line: PurchaseOrderLine; showReceipt: boolean }) {
  const t = useT();
  const locale = useLocale();
  const { color, tabular } = useUi();
  const ordered = withUnit(formatQty(line.qty_ordered, locale), line.ingredient_unit);
  const pill = (label: string, qty: number, textColor: string) => (
    <View style={[styles.pill, { borderColor: color.line }]}>
      <Txt v="small">{label}</Txt>
      <Txt v="smallBold" color={textColor}>
        {formatQty(qty, locale)}
      </Txt>
    </View>
  );
  return (
    <Inset style={styles.column}>
      <View style={styles.head}>
        <View style={styles.grow}>
          <Txt v="bodyBold" numberOfLines={2}>
            {itemName(line.product_name, line.variant_name)}
          </Txt>
          <Txt v="small">{joinWithDots(line.sku, `${ordered} × ${formatIdr(num(line.unit_cost))}`)}</Txt>
        </View>
        <Txt v="bodyBold" style={tabular}>
          {formatIdr(line.line_total)}
        </Txt>
      </View>
      {showReceipt && (
        <View style={styles.pills}>
          {pill(t('po.qty.received'), line.qty_received, line.qty_received > 0 ? color.success : color.muted)}
          {line.qty_remaining > 0 && pill(t('po.qty.remaining'), line.qty_remaining, color.warning)}
          {line.qty_canceled > 0 && pill(t('po.qty.canceled'), line.qty_canceled, color.danger)}
        </View>
      )}
      {!!line.note && <Txt v="small">{line.note}</Txt>}
    </Inset>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  bar: { height: 8, borderRadius: 4 },
  head: { flexDirection: 'row', gap: 8 },
  grow: { flex: 1 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 28,
    paddingHorizontal: 10,
    borderRadius: 14,
    borderWidth: 1,
  },
});
