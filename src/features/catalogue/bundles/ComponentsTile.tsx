/*
 * Lets the user pick, count and remove the components of a bundle. The parent owns the lines; the
 * tile and its rows change them by passing `onChange` a function from the old list to the new one.
 * The preview items travel separately and are only read: each row finds its own item by id and
 * shows the price, stock and problem from it. The picker's choice passes the checks for duplicates
 * and for the maximum before it becomes a line.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { MemoRows } from '@/ui/bento/MemoRows';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { FieldError, FormTile } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/bundles';
import '@/texts/common';
import '@/texts/catalogue/productPickers';
import { describeProduct, ProductVariantPicker } from '../products/ProductVariantPicker';
import type { ComponentVariant } from '../products/productSearch';
import { type ComponentProduct, componentSearch } from './api';
import { type ComponentLine, lineId, lineOf, MAX_COMPONENT_QTY, MAX_COMPONENTS, whyNotAdd } from './bundleForm';
import { type BundlePreview, componentName } from './bundleRecord';

/**
 * `onChange` takes a function instead of a finished list, so that a change can build on the newest
 * lines and not on those of the last render.
 */
type CommonProps = {
  onChange: (change: (lines: ComponentLine[]) => ComponentLine[]) => void;
  /** The components in the last preview from the back end, with their prices, stocks and problems. */
  items?: BundlePreview['items'];
};

export function ComponentsTile({
  lines,
  onChange,
  items,
  error,
}: CommonProps & { lines: ComponentLine[]; error?: string | null }) {
  const t = useT();
  const toast = useToast();

  // A product picked without a variant gets the variant id null, so it is a different component
  // from any variant of the same product.
  function addLine({ id, product_name }: ComponentProduct, variant?: ComponentVariant) {
    const line = lineOf({
      product_id: id,
      product_variant_id: variant?.id ?? null,
      name: product_name,
      variant_name: variant?.product_variant_name,
    });
    // This check on the shown lines exists to tell the user why nothing is added; the one inside
    // `onChange` refuses silently.
    const refusalReason = whyNotAdd(lines, line);
    if (refusalReason === 'duplicate') toast.info(t('bundles.duplicate'));
    else if (refusalReason === 'full') toast.error(t('bundles.maxComponents', { max: MAX_COMPONENTS }));
    // Check the newest list too: after a quick second tap, `lines` may still lack the component.
    else onChange((all) => (whyNotAdd(all, line) ? all : [...all, line]));
  }

  return (
    <FormTile title={t('bundles.components')} hint={t('bundles.componentsHelp', { max: MAX_COMPONENTS })}>
      <FieldError message={error} />
      {!error && lines.length === 0 && <Txt v="small">{t('bundles.componentsEmpty')}</Txt>}
      <MemoRows rows={lines} Row={ComponentRow} items={items} onChange={onChange} />
      <ProductVariantPicker
        single
        search={componentSearch}
        describe={(product) => describeProduct(product, t('stockAdj.noSku'))}
        onPick={addLine}
        placeholder={t('bundles.searchComponent')}
        variantsTitle={({ product_name }) => t('bundles.pickVariant', { name: product_name })}
        doneLabel={t('common.cancel')}
      />
    </FormTile>
  );
}

/**
 * Both handlers look for the line by id and not by position, so they still hit the right line if
 * others were added or removed since the render. A new quantity replaces only its own line object.
 */
function ComponentRow({ row, items, onChange }: CommonProps & { row: ComponentLine }) {
  const t = useT();
  // The preview lags behind the form, so a component that was just added has no item yet and shows
  // only its name. Matching by id keeps prices on the right rows after the first line is removed.
  const item = items?.find((one) => lineId(one) === row.id);
  // A problem code without a text of its own gets the general problem text, so the row is still
  // marked as invalid.
  const problem = item?.problem && (t(`bundles.problem.${item.problem}`) || t('bundles.problem.other'));
  return (
    <Inset invalid={!!problem} style={styles.row}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Txt v="bodyBold" numberOfLines={2}>
            {componentName(row)}
          </Txt>
          {item && (
            <Txt v="small">
              {formatIdr(item.unit_price)}
              {item.stock != null && ` · ${t('bundles.stockLine', { stock: item.stock })}`}
            </Txt>
          )}
          <FieldError message={problem} />
        </View>
        <IconButton
          icon="x"
          variant="danger"
          label={t('bundles.remove')}
          onPress={() => onChange((all) => all.filter(({ id }) => id !== row.id))}
        />
      </View>
      <QtyStepper
        value={row.qty}
        onChange={(qty) => onChange((all) => all.map((line) => (line.id === row.id ? { ...line, qty } : line)))}
        min={1}
        max={MAX_COMPONENT_QTY}
        accessibilityLabel={t('bundles.qty')}
      />
    </Inset>
  );
}

/**
 * `flex: 1` with `minWidth: 0` lets a long name wrap within the free width instead of pushing the
 * remove button out of the row.
 */
const styles = StyleSheet.create({
  row: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
});
