/*
 * Shows one bundle of the list as a card that opens the bundle when pressed. The stock text is
 * settled first, from the availability flags or the stock number, and the layout then adds chips
 * and details for the values that the row has. Optional values such as savings, margin and a stale
 * price leave no gap when they are absent.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { PressBox } from '@/kit/PressBox';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { fmtNum } from '@/lib/numbers/quantity';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/catalogue/bundles';
import { type BundleRecord, componentText } from './bundleRecord';
import { bundleUnavailableLabel } from './errors';

export function BundleRow({ row, onOpen }: { row: BundleRecord; onOpen: (id: number) => void }) {
  const t = useT();
  const locale = useLocale();
  const { color, tabular } = useUi();
  const { savings, margin, limiting_component: limitingComponent, unavailable_reason: reason } = row;
  const isVirtual = row.stock_mode === 'VIRTUAL';
  // A missing `in_stock` does not count as sold out, but a reason is enough by itself, even if
  // `in_stock` is true.
  const unavailable = row.in_stock === false || !!reason;
  // A reason without a label of its own, or no reason at all, falls back to the general sold-out
  // text.
  const stock = unavailable
    ? (bundleUnavailableLabel(locale, reason) ?? t('bundles.soldOut'))
    : t('bundles.stockLine', { stock: row.stock });

  // The limiting component is named only in the VIRTUAL mode, joined to the stock text by a dot.
  // Savings of 0 or less get no chip. The last chip shows the newly computed price, while the
  // heading keeps the stored one, so the two may differ.
  return (
    <PressBox accessibilityLabel={row.name} onPress={() => onOpen(row.id)} style={styles.row}>
      <View style={styles.line}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.rest}>
          {row.name}
        </Txt>
        <StatusChip tone={isVirtual ? 'info' : 'lavender'} label={t(`bundles.mode.${row.stock_mode}`)} />
      </View>
      <Txt v="small" numberOfLines={2}>
        {row.items.map(componentText).join(', ')}
      </Txt>
      <View style={[styles.line, styles.wrap]}>
        <Txt v="heading" style={tabular}>
          {formatIdr(row.price)}
        </Txt>
        {!!savings && savings.amount > 0 && (
          <StatusChip
            tone="success"
            label={t('bundles.save', { amount: formatIdr(savings.amount), percent: fmtNum(savings.percent, locale) })}
          />
        )}
      </View>
      <View style={styles.line}>
        <Txt v="small" color={unavailable ? color.danger : undefined} style={styles.rest}>
          {isVirtual && limitingComponent ? `${stock} · ${t('bundles.limitedBy', { name: limitingComponent.name })}` : stock}
        </Txt>
        {!!margin && <Txt v="small">{t('bundles.margin', { pct: fmtNum(margin.margin_pct ?? 0, locale) })}</Txt>}
      </View>
      {!!row.price_stale && (
        <StatusChip tone="warning" label={t('bundles.priceStale', { price: formatIdr(row.computed_price ?? 0) })} />
      )}
    </PressBox>
  );
}

/**
 * `rest` takes the free width, which pushes the chip or margin beside it to the right edge and
 * makes a long name end in an ellipsis.
 */
const styles = StyleSheet.create({
  row: { gap: 6, padding: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wrap: { flexWrap: 'wrap' },
  rest: { flex: 1 },
});
