/*
 * Draws one line of an order with its variant, quantity, unit cost, note and total. The row holds
 * no copy of these values: an edit goes to the parent as a function that turns the old list of
 * lines into a new one, and the changed line comes back as a prop. The variants are read here by
 * product, and the user gets a variant field if there are some.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { useMark } from '@/kit/marks';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { StatusChip } from '@/ui/bento/StatusChip';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { CrudField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { MoneyRow } from '@/ui/InfoRow';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import { usePoVariantsQuery } from '../api';
import { PO_COST_MAX, PO_QTY_MAX } from '../records';
import { type PoFormLine, pickVariant } from './lines';

/**
 * `index` counts from 0 and serves just for the label. `changeLines` should stay the same function
 * between renders, because a new one would make the memoised rows render again.
 */
type Props = {
  line: PoFormLine;
  index: number;
  highlighted: boolean;
  changeLines: (change: (lines: PoFormLine[]) => PoFormLine[]) => void;
};

/** Memoised, because an order can have 200 lines, and typing should re-render only one. */
export const LineRow = memo(function LineRow({ line, index, highlighted, changeLines }: Props) {
  const t = useT();
  // Empty while loading, after a failed first read and for a product without variants. The head
  // then shows the variant name stored in the line, and the row is not marked as invalid for lack
  // of a variant.
  const { data: variants = [], isLoadingError, refetch } = usePoVariantsQuery(line.productId);
  const { key, unit } = line;
  // Finds the line by key, because its index shifts when a line above it is removed. The other
  // lines keep their identity, so their memoised rows do not render again.
  const change = (changes: Partial<PoFormLine>) =>
    changeLines((lines) => lines.map((one) => (one.key === key ? { ...one, ...changes } : one)));
  const remove = () => changeLines((lines) => lines.filter((one) => one.key !== key));

  // An empty `unit` adds nothing to the labels. A change of the cost also sets `costTouched`, so
  // the line records that the user has edited it. The total counts an empty field as 0, because
  // `Number('')` is 0: quantity 10 at 26000 gives 260000, and at an empty cost it gives 0.
  return (
    <Inset invalid={highlighted || (variants.length > 0 && !line.variantId)} style={styles.line}>
      <View ref={useMark(highlighted)} style={styles.head}>
        <View style={styles.names}>
          <Txt v="tiny">{joinWithDots(t('po.lineN', { line: index + 1 }), line.sku)}</Txt>
          <Txt v="bodyBold" numberOfLines={2}>
            {joinWithDots(line.productName, variants.length === 0 && line.variantName)}
          </Txt>
          {!!unit && <StatusChip tone="info" label={joinWithDots(t('ingredientMode.badge'), unit)} />}
        </View>
        <IconButton
          icon="x"
          variant="plain"
          size={36}
          label={`${t('stockAdj.removeRow')}: ${line.productName}`}
          onPress={remove}
        />
      </View>
      {isLoadingError && <RetryLine message={t('stockAdj.variantsFailed')} onRetry={refetch} />}
      {variants.length > 0 && (
        <CrudSelectField
          label={t('po.field.variant')}
          placeholder={t('po.pickVariant')}
          options={variants.map(({ id, product_variant_name }) => ({ value: id, label: product_variant_name || `#${id}` }))}
          value={line.variantId}
          onChange={(id: number) => change(pickVariant(line, variants, id))}
        />
      )}
      <CrudField label={t('po.field.qty') + (unit && ` (${unit})`)}>
        <QtyStepper
          value={line.qty}
          onChange={(qty) => change({ qty })}
          min={1}
          max={PO_QTY_MAX}
          accessibilityLabel={t('po.field.qty')}
        />
      </CrudField>
      <MoneyField
        label={t('po.field.unitCost') + (unit && ` / ${unit}`)}
        accessibilityLabel={t('po.field.unitCost')}
        helperText={line.unitCost === '' ? t('po.unitCostEmptyHint') : undefined}
        placeholder=""
        value={line.unitCost}
        onChange={(unitCost) => change({ unitCost, costTouched: true })}
        max={PO_COST_MAX}
      />
      <Input
        value={line.note}
        onChangeText={(note) => change({ note })}
        placeholder={t('po.lineNotePlaceholder')}
        maxLength={255}
      />
      <MoneyRow label={t('po.lineTotal')} value={formatIdr(Number(line.qty) * Number(line.unitCost))} />
    </Inset>
  );
});

const styles = StyleSheet.create({
  line: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  names: { flex: 1, minWidth: 0, alignItems: 'flex-start', gap: 2 },
});
