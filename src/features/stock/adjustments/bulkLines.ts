import { t } from '@/core/i18n/translate';
import { itemKey, type StockSearchProduct } from '@/features/catalogue/products/productSearch';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import type { AdjustmentLine, AdjustmentReason } from '../adjustmentRecords';
import { amountOf, lacksQty, type PostingValues, postingValues, type QtyEffect } from './adjustmentForm';

const MAX_ROWS = 200;

export type BulkRow = {
  id: string;
  product: StockSearchProduct;
  variantId: number | null;
  qty: string;
  /** The stock of the item when the user chose it, or at the last re-read. */
  stock: number | null;
  /** The previous stock, if a re-read has found another stock. */
  stockBefore?: number | null;
};

/** `line` is the id of the row that is marked as invalid or refused. */
export type BulkValues = PostingValues & { rows: BulkRow[]; line: string | null };

export const bulkValues = (branchId: number | null = null): BulkValues => ({ ...postingValues(branchId), rows: [], line: null });

type Direction = AdjustmentReason['direction'] | undefined;

/** In a bulk adjustment, a typed quantity is the new stock if the reason allows both directions. */
export const bulkQtyEffect = (direction: Direction): QtyEffect => (direction === 'BOTH' ? 'set' : direction === 'IN' ? 1 : -1);

/** Returns the lines to send and the errors. Stops at the first invalid row. */
export function buildLines(
  rows: readonly BulkRow[],
  direction: Direction,
  hasVariants: (productId: number) => boolean,
  locale: AppLocale,
) {
  const qtyEffect = bulkQtyEffect(direction);
  const lines: AdjustmentLine[] = [];
  const errors: Partial<Record<'reason' | 'rows' | 'line', string>> = {};
  if (!direction) errors.reason = t(locale, 'stockAdj.validation.reason');
  if (rows.length === 0) errors.rows = t(locale, 'stockAdj.validation.rows');
  if (rows.length > MAX_ROWS) errors.rows = t(locale, 'stockAdj.validation.rowsMax');

  const seenItems = new Set<string>();
  for (const { id, product, variantId, qty } of rows) {
    const item = itemKey(product.id, variantId);
    if (!variantId && hasVariants(product.id)) errors.line = t(locale, 'stockAdj.error.variantRequired');
    else if (lacksQty(qty, qtyEffect)) errors.line = t(locale, 'stockAdj.validation.qty');
    else if (seenItems.has(item)) errors.line = t(locale, 'stockAdj.validation.duplicate');
    if (errors.line) return { lines, errors, invalidRowId: id };
    seenItems.add(item);
    lines.push({ product_id: product.id, product_variant_id: variantId, ...amountOf(qty, qtyEffect) });
  }
  return { lines, errors, invalidRowId: null };
}
