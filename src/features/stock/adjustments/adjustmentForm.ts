import { t } from '@/core/i18n/translate';
import type { StockSearchProduct } from '@/features/catalogue/products/productSearch';
import { newRequestId } from '@/lib/net/requestId';
import { formatQty } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import {
  type AdjustmentReason,
  isPerBranch,
  type StockAdjustmentRequest,
  type StockVariant,
  stockOf,
} from '../adjustmentRecords';

/** The values that both adjustment forms share. Each opening of a form has its own request id. */
export type PostingValues = { requestId: string; reason: string | null; note: string; branchId: number | null };

export const postingValues = (branchId: number | null): PostingValues => ({
  requestId: newRequestId(),
  reason: null,
  note: '',
  branchId,
});

export type AdjustmentValues = PostingValues & {
  product: StockSearchProduct | null;
  variant: number | null;
  /**
   * The stock of the variant when the user chose it, or at the last re-read. The list of variants may contain a newer stock.
   * Null if the stock is unknown or if each branch has its own. Missing if no variant is chosen, and while the variants load.
   */
  variantStock?: number | null;
  /** `mode` and `sign` matter only if the reason allows both directions. */
  mode: 'set' | 'change';
  sign: 1 | -1;
  qty: string;
};

export const adjustmentValues = (
  branchId: number | null = null,
  product: StockSearchProduct | null = null,
  variant: number | null = null,
): AdjustmentValues => ({ ...postingValues(branchId), product, variant, mode: 'set', sign: -1, qty: '' });

export const directionOf = (code: string | null, reasons: readonly AdjustmentReason[]) =>
  reasons.find((reason) => reason.manual && reason.code === code)?.direction;

/** What a typed quantity means: the new stock ("set"), a quantity to add (1), or a quantity to remove (-1). */
export type QtyEffect = 'set' | 1 | -1;

export const maxQty = (product: StockSearchProduct | null, qtyEffect: QtyEffect): number =>
  Number(product?.is_ingredient) ? 10_000_000 : qtyEffect === 'set' ? 1_000_000 : 100_000;

/** Whether the quantity is missing. A new stock can be 0, but a change cannot. */
export const lacksQty = (qty: string, qtyEffect: QtyEffect): boolean => qty === '' || (Number(qty) === 0 && qtyEffect !== 'set');

export const amountOf = (qty: string, qtyEffect: QtyEffect) =>
  qtyEffect === 'set' ? { new_qty: Number(qty) } : { qty_delta: qtyEffect * Number(qty) };

export function previewStock(values: AdjustmentValues, reasons: readonly AdjustmentReason[], variants: readonly StockVariant[]) {
  const direction = directionOf(values.reason, reasons);
  const effectIfBoth: QtyEffect = values.mode === 'set' ? 'set' : values.sign;
  const qtyEffect: QtyEffect = direction === 'BOTH' ? effectIfBoth : direction === 'IN' ? 1 : -1;
  const stockItem = variants.length > 0 ? variants.find(({ id }) => id === values.variant) : values.product;
  const perBranch = isPerBranch(stockItem);
  // A new stock replaces the stock that the user saw. A change is applied to the latest stock.
  const currentStock = qtyEffect === 'set' && values.variantStock !== undefined ? values.variantStock : stockOf(stockItem);
  const qty = Number(values.qty);
  const stockAfter =
    currentStock === null || values.qty === '' || !direction ? null : qtyEffect === 'set' ? qty : currentStock + qtyEffect * qty;
  return { direction, qtyEffect, stockItem, perBranch, currentStock, stockAfter, isShort: stockAfter !== null && stockAfter < 0 };
}

export type StockPreview = ReturnType<typeof previewStock>;

export const shortageText = ({ currentStock }: StockPreview, locale: AppLocale) =>
  t(locale, 'stockAdj.error.insufficient', { available: formatQty(currentStock, locale) });

export function validate({ product, qty }: AdjustmentValues, preview: StockPreview, locale: AppLocale) {
  const { direction, qtyEffect, stockItem, isShort } = preview;
  const errors: Partial<Record<'product' | 'variant' | 'reason' | 'qty', string>> = {};
  const max = maxQty(product, qtyEffect);
  if (!product) errors.product = t(locale, 'stockAdj.validation.product');
  else if (!stockItem) errors.variant = t(locale, 'stockAdj.error.variantRequired');

  if (!direction) errors.reason = t(locale, 'stockAdj.validation.reason');
  else if (lacksQty(qty, qtyEffect)) errors.qty = t(locale, 'stockAdj.validation.qty');
  else if (Number(qty) > max) errors.qty = t(locale, 'stockAdj.validation.qtyMax', { max: formatQty(max, locale) });
  else if (isShort) errors.qty = shortageText(preview, locale);
  return errors;
}

/** Returns the request for the values of the form. Call this only if `validate` finds no error. */
export const adjustmentRequest = (values: AdjustmentValues, qtyEffect: QtyEffect): StockAdjustmentRequest => ({
  product_id: values.product!.id,
  product_variant_id: values.variant,
  branch_id: values.branchId,
  reason: values.reason!,
  ...amountOf(values.qty, qtyEffect),
  note: values.note.trim() || undefined,
  request_id: values.requestId,
});
