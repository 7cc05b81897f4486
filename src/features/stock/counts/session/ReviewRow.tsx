import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { formatSignedIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatQty, formatSignedQty, itemName, withUnit } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/stock/counts';
import type { StockOpnameLine } from '../records';
import { useSignInk } from './useSignInk';

type Props = { row: StockOpnameLine; isFinalized: boolean; onRecount: (line: StockOpnameLine) => void };

export function ReviewRow({ row, isFinalized, onRecount }: Props) {
  const t = useT();
  const locale = useLocale();
  const colorOf = useSignInk();
  const change = row.delta_to_post ?? row.posted_delta;
  const movedQty = isFinalized ? 0 : num(row.moved_since_snapshot);
  const cells = { system: row.system_qty, current: row.current_qty, counted: row.counted_qty };
  return (
    <View style={styles.row}>
      <Txt v="bodyBold" numberOfLines={2}>
        {joinWithDots(itemName(row.product_name, row.variant_name), row.ingredient_unit)}
      </Txt>
      <View style={styles.cells}>
        {Object.entries(cells).map(([name, quantity]) => (
          <View key={name} style={styles.cell}>
            <Txt v="small">{t(`opname.col.${name}`)}</Txt>
            <Txt v="bodyBold">{formatQty(quantity, locale)}</Txt>
          </View>
        ))}
        <View style={styles.change}>
          <Txt v="small">{t(isFinalized ? 'opname.col.posted' : 'opname.col.toPost')}</Txt>
          <Txt v="bodyBold" color={colorOf(change)}>
            {withUnit(formatSignedQty(change, locale), row.ingredient_unit)}
          </Txt>
          <Txt v="small" color={colorOf(row.delta_value)}>
            {formatSignedIdr(row.delta_value)}
          </Txt>
        </View>
      </View>
      {movedQty !== 0 && (
        <Notice tone="warning" icon="alert-triangle">
          <Txt v="smallBold">{t('opname.review.movedLine', { qty: formatSignedQty(movedQty, locale) })}</Txt>
          <Button size="sm" variant="surface" label={t('opname.review.recount')} onPress={() => onRecount(row)} />
        </Notice>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 14, paddingVertical: 12 },
  cells: { flexDirection: 'row', gap: 6 },
  cell: { flex: 1 },
  change: { flex: 1.6, alignItems: 'flex-end' },
});
