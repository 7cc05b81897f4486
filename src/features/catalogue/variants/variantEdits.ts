import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { storedRecord } from '@/core/api/storedRecord';
import { rowsOf } from '@/lib/net/responseBody';
import { wholeText, wholeUnlessMissing } from '@/lib/numbers/number';
import {
  fetchMatrix,
  type ProductVariantRecord,
  saveVariants,
  staleAfterSave,
  type VariantBulkRow,
  type VariantMatrix,
} from './api';
import { buildSku, codeOf, DEFAULT_SKU_PATTERN, isOn, reserveSku } from './matrixRules';

const hasChanges = (row: VariantBulkRow) => Object.keys(row).length > 1;

export const variantForm = (variant: Partial<ProductVariantRecord>) => ({
  price: wholeText(variant.price),
  cost: wholeUnlessMissing(variant.cost_price),
  stock: wholeText(variant.stock),
  sku: variant.sku ?? '',
  barcode: variant.barcode ?? '',
  weight: wholeUnlessMissing(variant.weight),
  active: isOn(variant.is_active),
  note: '',
});
export type VariantForm = ReturnType<typeof variantForm>;

/** Returns the changes to one variant, or an empty list if nothing has changed. */
export function singleRows(variant: ProductVariantRecord, form: VariantForm, stockTracked: boolean): VariantBulkRow[] {
  const stored = variantForm(variant);
  const row: VariantBulkRow = { id: variant.id };
  // If the user has emptied one of these fields, the stored value stays.
  for (const name of ['price', 'stock', 'weight'] as const)
    if (form[name] !== stored[name] && form[name] !== '' && (name !== 'stock' || stockTracked)) row[name] = Number(form[name]);
  for (const name of ['sku', 'barcode'] as const) if (form[name].trim() !== stored[name]) row[name] = form[name].trim();
  if (form.cost !== stored.cost) row.cost_price = form.cost === '' ? null : Number(form.cost);
  if (form.active !== stored.active) row.is_active = form.active;
  return [row].filter(hasChanges);
}

/** A save sends only changed fields, because the till may have sold stock since the form was opened. */
export const variantRecord = (productId: number, stockTracked: boolean) =>
  storedRecord({
    values: (variant?: ProductVariantRecord) => ({ id: variant?.id, variant, ...variantForm(variant ?? {}) }),
    payload: (form) => form,
    read: async (id) => throwIfDeleted((await fetchMatrix(productId)).variants.find((variant) => variant.id === id)),
    async update({ payload: { variant, ...form } }) {
      const rows = variant ? singleRows(variant, form, stockTracked) : [];
      if (rows.length > 0) await saveVariants(productId, rows, form.note);
    },
    stale: staleAfterSave(productId),
  });

export const BLANK_BULK_FORM = {
  price: '',
  stock: '',
  regenerate: false,
  pattern: DEFAULT_SKU_PATTERN,
  active: 'keep' as 'keep' | 'on' | 'off',
  note: '',
};
export type BulkForm = typeof BLANK_BULK_FORM;

/** Returns the changes to the selected variants. Call this only if the SKU pattern is valid. */
export function bulkRows(matrix: VariantMatrix, selected: ReadonlySet<number>, form: BulkForm, stockTracked: boolean) {
  const { product, options, variants } = matrix;
  // These variants keep their SKU, so the other variants must not get the same one.
  const unchangedVariants = variants.filter(({ id, is_matrix }) => !selected.has(id) || !is_matrix);
  const usedSkus = new Set(unchangedVariants.flatMap(({ sku }) => sku?.toUpperCase() || []));
  const codesOf = (variant: ProductVariantRecord) =>
    rowsOf(variant.option_values).map(({ option_id, value_id, value }) => {
      const values = options.find(({ id }) => id === option_id)?.values;
      return codeOf(value, values?.find(({ id }) => id === value_id)?.code);
    });

  return variants
    .filter(({ id }) => selected.has(id))
    .map((variant, i) => {
      const row: VariantBulkRow = { id: variant.id };
      if (form.price !== '') row.price = Number(form.price);
      if (form.stock !== '' && stockTracked) row.stock = Number(form.stock);
      if (form.active !== 'keep') row.is_active = form.active === 'on';
      if (form.regenerate && variant.is_matrix) {
        const sku = reserveSku(buildSku(form.pattern.trim(), product.sku, product.id, codesOf(variant), i + 1), usedSkus);
        if (sku && sku !== variant.sku?.toUpperCase()) row.sku = sku;
      }
      return row;
    })
    .filter(hasChanges);
}
