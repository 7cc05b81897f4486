import { type Dispatch, type SetStateAction, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { describeProduct, ProductVariantPicker } from '@/features/catalogue/products/ProductVariantPicker';
import { type ComponentVariant, itemKey } from '@/features/catalogue/products/productSearch';
import { IconButton } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { barcodeText, type LabelItem, MAX_EXPIRY_LENGTH, MAX_LABELS } from '@/lib/labels/records';
import { MemoRows } from '@/ui/bento/MemoRows';
import { StatusChip } from '@/ui/bento/StatusChip';
import { FormButton } from '@/ui/crud/PageActions';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/labels';
import { type LabelProduct, labelProductSearch } from './api';
import { invalidReasonKey } from './errors';
import { type LabelRow, requestedTotal } from './labelJob';

type SetRows = Dispatch<SetStateAction<LabelRow[]>>;
/** `items` are the products in the last preview from the back end. They contain the barcodes. */
type Props = { rows: LabelRow[]; onChange: SetRows; items?: LabelItem[] };

/** The products that get labels, and the number of labels for each. */
export function ItemsCard({ rows, onChange, items }: Props) {
  const t = useT();
  const toast = useToast();
  const { color } = useUi();
  const [copiesForAll, setCopiesForAll] = useState('1');
  const copies = copiesForAll || '1';
  const requested = requestedTotal(rows);
  const isListed = (id: string) => rows.some((row) => row.id === id);

  function addRow({ id: productId, product_name: name }: LabelProduct, variant?: ComponentVariant) {
    const id = itemKey(productId, variant?.id);
    if (isListed(id)) return toast.info(t('labels.duplicate'));
    const variantName = variant?.product_variant_name ?? null;
    const newRow = { id, productId, variantId: variant?.id ?? null, name, variantName, copies, expiry: '' };
    onChange((all) => [...all.filter((row) => row.id !== id), newRow]);
  }

  const describe = (product: LabelProduct) => ({
    ...describeProduct(product, t('labels.noBarcode')),
    picked: isListed(itemKey(product.id)),
  });

  return (
    <SectionCard title={t('labels.items')} subtitle={t('labels.itemsHelp', { max: MAX_LABELS })}>
      <MemoRows rows={rows} Row={ItemRow} items={items} onChange={onChange} />
      <ProductVariantPicker
        search={labelProductSearch}
        describe={describe}
        onPick={addRow}
        isPicked={({ product_id, id }) => isListed(itemKey(product_id, id))}
        placeholder={t('labels.search')}
        variantsTitle={({ product_name }) => t('labels.pickVariants', { name: product_name })}
        doneLabel={t('labels.done')}
      />
      {rows.length > 1 && (
        <View style={styles.line}>
          <View style={styles.rest}>
            <QtyStepper
              value={copiesForAll}
              onChange={setCopiesForAll}
              min={1}
              max={MAX_LABELS}
              accessibilityLabel={t('labels.copies')}
            />
          </View>
          <FormButton
            size="sm"
            variant="soft"
            label={t('labels.setAll')}
            onPress={() => onChange(rows.map((row) => ({ ...row, copies })))}
          />
        </View>
      )}
      {requested > MAX_LABELS && (
        <Txt v="smallBold" color={color.danger} accessibilityRole="alert">
          {t('labels.error.limit', { max: MAX_LABELS, requested })}
        </Txt>
      )}
    </SectionCard>
  );
}

function ItemRow({ row, items, onChange }: { row: LabelRow; items?: LabelItem[]; onChange: SetRows }) {
  const t = useT();
  const barcode = items?.find((item) => itemKey(item.product_id, item.product_variant_id) === row.id)?.barcode;
  const edit = (changes: Partial<LabelRow>) =>
    onChange((all) => all.map((one) => (one.id === row.id ? { ...one, ...changes } : one)));
  const remove = () => onChange((all) => all.filter(({ id }) => id !== row.id));
  return (
    <Inset style={styles.row}>
      <View style={styles.line}>
        <View style={[styles.rest, styles.texts]}>
          <Txt v="bodyBold" numberOfLines={2}>
            {row.variantName ? `${row.name} (${row.variantName})` : row.name}
          </Txt>
          {barcode?.status === 'OK' && <Txt v="small">{barcodeText(barcode)}</Txt>}
          {barcode && barcode.status !== 'OK' && <StatusChip tone="danger" label={t(invalidReasonKey(barcode.status))} />}
        </View>
        <IconButton icon="x" variant="danger" label={t('labels.remove')} onPress={remove} />
      </View>
      <QtyStepper
        value={row.copies}
        onChange={(copies) => edit({ copies })}
        min={1}
        max={MAX_LABELS}
        accessibilityLabel={t('labels.copies')}
      />
      <Input
        value={row.expiry}
        onChangeText={(expiry) => edit({ expiry })}
        maxLength={MAX_EXPIRY_LENGTH}
        placeholder={t('labels.expiryPlaceholder')}
        accessibilityLabel={t('labels.expiryPlaceholder')}
      />
    </Inset>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rest: { flex: 1, minWidth: 0 },
  texts: { gap: 2, alignItems: 'flex-start' },
});
