import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { groupedThousands } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import '@/texts/marketing/flashSales';
import type { FlashSaleListPage, flashSaleRecord } from './api';
import { fieldsOf, type SaleItem } from './saleValues';

type Props = {
  form: RecordForm<typeof flashSaleRecord>;
  item: SaleItem;
  /** The number of the item among the visible items, starting at 1. */
  position: number;
  page: FlashSaleListPage | undefined;
  optionsQuery: OptionsQuery;
};

export function ItemFields({ form, item, position, page, optionsQuery }: Props) {
  const t = useT();
  const { color, radius } = useUi();
  const { id } = item;
  const productId = Number(item.product_id);
  const products = (page?.products ?? []).map(({ id, product_name }) => ({ value: id, label: product_name || `#${id}` }));
  const variants = (page?.productVariants ?? [])
    .filter(({ product_id }) => !productId || Number(product_id) === productId)
    .map(({ id, product_variant_name }) => ({ value: id, label: product_variant_name || `#${id}` }));
  const name = productId && (products.find(({ value }) => Number(value) === productId)?.label ?? `#${productId}`);

  return (
    <View style={[styles.block, { borderColor: color.track, borderRadius: radius.tile }]}>
      <Txt v="bodyBold">{joinWithDots(`${t('flashSales.item')} ${position}`, name)}</Txt>
      <CrudSelectField
        label={t('flashSales.product')}
        placeholder={t('flashSales.chooseProduct')}
        options={products}
        optionsQuery={optionsQuery}
        {...form.pick(`product_id_${id}`)}
        onChange={(product_id) => form.set(fieldsOf(id, { product_id, product_variant_id: null }))}
        required
      />
      {variants.length > 0 && (
        <CrudSelectField
          label={t('flashSales.variant')}
          placeholder={t('flashSales.anyVariant')}
          clearLabel={t('flashSales.anyVariant')}
          options={variants}
          {...form.pick(`product_variant_id_${id}`)}
          allowClear
        />
      )}
      <MoneyField
        label={t('flashSales.price')}
        placeholder="15000"
        {...form.pick(`price_${id}`)}
        value={item.price === '0' ? '' : item.price}
        required
      />
      <FieldRow>
        <NumberField
          label={t('flashSales.stock')}
          helperText={t('flashSales.stockHint')}
          {...form.pick(`stock_qty_${id}`)}
          value={item.stock_qty === '0' ? '' : item.stock_qty}
          required
        />
        <NumberField
          label={t('flashSales.limit')}
          helperText={t('flashSales.limitHint')}
          placeholder="0"
          {...form.pick(`limit_per_user_${id}`)}
        />
      </FieldRow>
      {!item.isNew && <Txt v="small">{`${t('flashSales.sold')}: ${groupedThousands(Number(item.sold_qty))}`}</Txt>}
      <Button
        label={t('flashSales.removeItem')}
        icon="trash-2"
        size="sm"
        variant="danger"
        style={styles.remove}
        onPress={() => form.set(fieldsOf(id, { statuss: false }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12, padding: 12, borderWidth: 1 },
  remove: { alignSelf: 'flex-start' },
});
