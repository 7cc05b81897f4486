import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { useBroughtIntoSight, useMark } from '@/kit/marks';
import { Txt } from '@/kit/Txt';
import { formatQty } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import { memo } from 'react';
import { stockOf } from '../adjustmentRecords';
import { useProductVariantsQuery } from '../api';
import { variantOptions } from '../format';
import type { QtyEffect } from './adjustmentForm';
import type { BulkRow } from './bulkLines';
import { AmountStepper, labelWithUnit } from './fields';

type Props = {
  row: BulkRow;
  /** The number of the row, starting at 1. */
  position: number;
  qtyEffect: QtyEffect;
  isMarked: boolean;
  error?: string | null;
  /** Changes the row. Call this without `changes` to remove the row. */
  onEdit: (id: string, changes?: Partial<BulkRow>) => void;
};

export const BulkRowCard = memo(function BulkRowCard({ row, position, qtyEffect, isMarked, error, onEdit }: Props) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const { id, product, variantId, qty, stock, stockBefore } = row;
  const { data: variants = [], isLoading, isLoadingError, refetch } = useProductVariantsQuery(product.id);
  // Scroll to the new card only after its variants have loaded, because only then does the card have its full height.
  const headRef = useBroughtIntoSight(!isLoading, 96);
  const markRef = useMark(isMarked);
  return (
    <View ref={markRef}>
      <Inset tone={isMarked ? 'danger' : 'default'} style={styles.card}>
        <View ref={headRef} style={styles.head}>
          <Txt v="bodyBold" numberOfLines={2} style={styles.name}>
            {`${position}. ${joinWithDots(product.product_name, product.ingredient_unit)}`}
          </Txt>
          <IconButton icon="x" variant="danger" label={t('stockAdj.removeRow')} onPress={() => onEdit(id)} />
        </View>
        {isLoadingError && <RetryLine message={t('stockAdj.variantsFailed')} onRetry={refetch} />}
        {variants.length > 0 && (
          <CrudSelectField
            placeholder={t('stockAdj.chooseVariant')}
            options={variantOptions(variants)}
            value={variantId}
            onChange={(variantId: number) => {
              const stock = stockOf(variants.find((variant) => variant.id === variantId));
              onEdit(id, { variantId, stock, stockBefore: null });
            }}
          />
        )}
        <AmountStepper
          product={product}
          qtyEffect={qtyEffect}
          prefix="="
          value={qty}
          onChange={(qty) => onEdit(id, { qty })}
          accessibilityLabel={labelWithUnit(t('stockAdj.field.qty'), product)}
        />
        {stockBefore != null && qtyEffect === 'set' && (
          <Txt v="smallBold" color={color.danger}>
            {t('stockAdj.movedRow', { before: formatQty(stockBefore, locale), now: formatQty(stock, locale) })}
          </Txt>
        )}
        <FieldError message={error} />
      </Inset>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: 8, padding: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
