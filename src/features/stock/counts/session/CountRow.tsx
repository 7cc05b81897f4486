import { useCallback } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useStore } from 'zustand';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { formatQty, formatSignedQty, itemName, withUnit } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import '@/texts/stock/counts';
import '@/texts/catalogue/productPickers';
import '@/texts/stock/stock';
import type { StockOpnameLine } from '../records';
import type { CountSaver } from './countSaver';
import { useScanInCount } from './useScanInCount';
import { useSignInk } from './useSignInk';

type Props = {
  row: StockOpnameLine;
  saver: CountSaver;
  /** The count fields on the screen, by the id of their line. The row adds its own field. */
  fields: Map<number, TextInput>;
  isBlind: boolean;
  isWritable: boolean;
  /** Called when the count field gets the focus. */
  onCount: () => void;
  onScan: (code: string) => void;
  onDone: () => void;
};

export function CountRow({ row, saver, fields, isBlind, isWritable, onCount, onScan, onDone }: Props) {
  const t = useT();
  const locale = useLocale();
  const colorOf = useSignInk();
  const { id, sku, barcode, system_qty, counted_qty, ingredient_unit: unit } = row;
  const text = useStore(saver.store, ({ edits }) => edits[id]) ?? (counted_qty == null ? '' : String(num(counted_qty)));
  const { onFocus, ...inputProps } = useScanInCount(text, { prepareUndo: () => saver.undoFor(id, text), onScan, onDone });
  const name = itemName(row.product_name, row.variant_name);
  const variance = Number(text) - num(system_qty);
  const registerField = useCallback(
    (field: TextInput | null) => void (field ? fields.set(id, field) : fields.delete(id)),
    [fields, id],
  );

  return (
    <View style={styles.row}>
      <View style={styles.head}>
        <View style={styles.names}>
          <Txt v="bodyBold" numberOfLines={2}>
            {name}
          </Txt>
          <Txt v="small" numberOfLines={1}>
            {joinWithDots(unit && t('ingredientMode.badge'), unit, sku, barcode) || t('stockAdj.noSku')}
          </Txt>
        </View>
        {!isBlind && (
          <View style={styles.figures}>
            <Txt v="small">{t('opname.system', { qty: withUnit(formatQty(system_qty, locale), unit) })}</Txt>
            {text !== '' && (
              <Txt v="smallBold" color={colorOf(variance)}>
                {variance === 0 ? t('opname.match') : withUnit(formatSignedQty(variance, locale), unit)}
              </Txt>
            )}
          </View>
        )}
      </View>
      <QtyStepper
        ref={registerField}
        {...inputProps}
        onFocus={() => {
          onFocus();
          onCount();
        }}
        onChange={(count) => saver.setCount(id, count)}
        disabled={!isWritable}
        selectTextOnFocus
        accessibilityLabel={t('opname.countedFor', { item: name })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 10, paddingHorizontal: 14, paddingVertical: 12 },
  head: { flexDirection: 'row', gap: 10 },
  names: { flex: 1, minWidth: 0, gap: 2 },
  figures: { alignItems: 'flex-end', gap: 2 },
});
