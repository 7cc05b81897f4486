import { type Dispatch, memo, type SetStateAction } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatQty, itemName, withUnit } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/stock';
import { PO_QTY_MAX, type ReorderSuggestion } from '../records';
import { suggestionKey } from './lines';

type Props = {
  suggestion: ReorderSuggestion;
  isAdded: boolean;
  isChosen: boolean;
  /** Undefined until the user changes the quantity. */
  qty?: string;
  setDeclined: Dispatch<SetStateAction<Record<string, boolean>>>;
  setQuantities: Dispatch<SetStateAction<Record<string, string>>>;
};

export const SuggestionRow = memo(function SuggestionRow({
  suggestion,
  isAdded,
  isChosen,
  qty,
  setDeclined,
  setQuantities,
}: Props) {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  const { ingredient_unit: unit, stock, threshold, on_order, is_out, last_purchase: lastPurchase, cost_price } = suggestion;
  const key = suggestionKey(suggestion);
  const name = itemName(suggestion.name, suggestion.variant_name);

  const qtyText = (quantity: number) => withUnit(formatQty(quantity, locale), unit);
  const unitCostText = (cost: number) => formatIdr(num(cost)) + (unit ? ` / ${unit}` : '');
  const costLine = lastPurchase
    ? t('po.reorder.last', { supplier: lastPurchase.supplier_name || '-', cost: unitCostText(lastPurchase.unit_cost) })
    : cost_price != null && t('po.reorder.cost', { cost: unitCostText(cost_price) });

  return (
    <Inset style={[styles.row, { borderColor: isChosen ? color.accent : 'transparent' }]}>
      <Tap
        accessibilityRole="checkbox"
        accessibilityLabel={name}
        accessibilityState={{ checked: isChosen }}
        disabled={isAdded}
        onPress={() => setDeclined((before) => ({ ...before, [key]: isChosen }))}
        style={styles.head}
      >
        {isAdded ? (
          <Icon name="check-circle" size={24} color={color.success} />
        ) : (
          <Icon name={isChosen ? 'check-square' : 'square'} size={24} color={isChosen ? color.accent : color.muted} />
        )}
        <View style={styles.texts}>
          <Txt v="bodyBold" numberOfLines={2}>
            {joinWithDots(name, unit && `${t('ingredientMode.badge')} (${unit})`)}
          </Txt>
          <Txt v="small" color={Number(is_out) ? color.danger : undefined}>
            {joinWithDots(
              t('po.reorder.stockLine', { stock: qtyText(stock), threshold: qtyText(threshold) }),
              num(on_order) > 0 && t('po.reorder.onOrder', { qty: formatQty(on_order, locale) }),
            )}
          </Txt>
          {!!costLine && (
            <Txt v="tiny" numberOfLines={1}>
              {costLine}
            </Txt>
          )}
          {isAdded && (
            <Txt v="smallBold" color={color.success}>
              {t('po.reorder.alreadyAdded')}
            </Txt>
          )}
        </View>
      </Tap>
      {isChosen && (
        <QtyStepper
          value={qty ?? String(num(suggestion.suggested_qty))}
          onChange={(text) => setQuantities((before) => ({ ...before, [key]: text }))}
          min={1}
          max={PO_QTY_MAX}
          accessibilityLabel={t('po.field.qty')}
        />
      )}
    </Inset>
  );
});

const styles = StyleSheet.create({
  row: { gap: 10, borderWidth: 1.5 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
});
