import { itemKey } from '@/features/catalogue/products/productSearch';
import { clamp, num } from '@/lib/numbers/number';
import {
  PO_LINES_MAX,
  PO_QTY_MAX,
  type PoProductRow,
  type PoVariantRow,
  type PurchaseOrderLine,
  type ReorderSuggestion,
} from '../records';
import { toWhole } from '../totals';

/** A line in the form. Typed numbers are texts. */
export type PoFormLine = {
  key: string;
  productId: number;
  productName: string;
  sku: string | null;
  /** The cost of the product. A variant without its own cost uses this cost. */
  productCost: number | null;
  variantId: number | null;
  variantName: string | null;
  qty: string;
  /** An empty cost is not sent. */
  unitCost: string;
  /** If true, the cost stays when the user chooses another variant. */
  costTouched: boolean;
  note: string;
  /** The unit of an ingredient. Empty for a product. */
  unit: string;
};

export type ReorderPick = { suggestion: ReorderSuggestion; qty: number; unitCost: number | null };

/** Returns a stored cost in whole rupiah, or null if the record has no cost. */
export const readCost = (value: unknown): number | null =>
  value == null || value === '' || !Number.isFinite(Number(value)) ? null : toWhole(value);

export const lineItemKey = ({ productId, variantId }: PoFormLine) => itemKey(productId, variantId);
export const suggestionKey = ({ product_id, product_variant_id }: ReorderSuggestion) => itemKey(product_id, product_variant_id);

let lineCount = 0;

type ProductInfo = Pick<PoProductRow, 'id' | 'sku' | 'cost_price' | 'ingredient_unit'> & { product_name: string | null };

export function lineOfProduct({ id, product_name, sku, cost_price, ingredient_unit }: ProductInfo): PoFormLine {
  const productCost = readCost(cost_price);
  lineCount += 1;
  return {
    key: `l${lineCount}`,
    productId: id,
    productName: product_name || `#${id}`,
    sku: sku || null,
    productCost,
    variantId: null,
    variantName: null,
    qty: '1',
    unitCost: String(productCost ?? ''),
    costTouched: false,
    note: '',
    unit: ingredient_unit ?? '',
  };
}

/** Leave an unknown cost empty. A cost of 0 could lower the cost of the product when the goods arrive. */
const costFields = (cost: number | null) => ({ unitCost: String(cost ?? ''), costTouched: cost !== null });

export const lineOfOrder = (line: PurchaseOrderLine): PoFormLine => ({
  ...lineOfProduct({ ...line, id: line.product_id, cost_price: null }),
  ...costFields(readCost(line.unit_cost)),
  variantId: line.product_variant_id ?? null,
  variantName: line.variant_name ?? null,
  qty: String(num(line.qty_ordered)),
  note: line.note ?? '',
});

type Ingredient = Pick<PoProductRow, 'id' | 'sku' | 'cost_price' | 'stock'> & {
  name: string;
  unit: string;
  reorder_point: number | null;
};

export function lineOfIngredient(ingredient: Ingredient, lastCost: unknown): PoFormLine {
  const cost = readCost(lastCost) ?? readCost(ingredient.cost_price);
  const missingQty = ingredient.reorder_point == null ? 0 : toWhole(num(ingredient.reorder_point) - num(ingredient.stock));
  return {
    ...lineOfProduct({ ...ingredient, product_name: ingredient.name, ingredient_unit: ingredient.unit }),
    qty: String(Math.max(1, missingQty)),
    ...costFields(cost),
  };
}

export function pickVariant(line: PoFormLine, variants: PoVariantRow[], variantId: number): Partial<PoFormLine> {
  const variant = variants.find(({ id }) => id === variantId);
  const cost = readCost(variant?.cost_price) ?? line.productCost;
  const updatesCost = !line.costTouched && cost !== null;
  const { sku = null, product_variant_name: variantName = null } = variant ?? {};
  return { variantId, variantName, sku, ...(updatesCost && { unitCost: String(cost) }) };
}

export const reorderPick = (suggestion: ReorderSuggestion, typedQty?: string): ReorderPick => ({
  suggestion,
  qty: clamp(num(typedQty) || num(suggestion.suggested_qty), 1, PO_QTY_MAX),
  unitCost: readCost(suggestion.last_purchase?.unit_cost ?? suggestion.cost_price),
});

export function linesFromSuggestions(picks: ReorderPick[], lines: PoFormLine[]) {
  const existingItems = new Set(lines.map(lineItemKey));
  const newPicks = picks
    .filter(({ suggestion }) => !existingItems.has(suggestionKey(suggestion)))
    .slice(0, Math.max(0, PO_LINES_MAX - lines.length));
  const suppliers = [...new Set(newPicks.flatMap(({ suggestion }) => suggestion.last_purchase?.supplier_id || []))];
  const added = newPicks.map(
    ({ suggestion, qty, unitCost }): PoFormLine => ({
      ...lineOfProduct({ ...suggestion, id: suggestion.product_id, product_name: suggestion.name }),
      variantId: suggestion.product_variant_id ?? null,
      variantName: suggestion.variant_name ?? null,
      qty: String(qty),
      ...costFields(unitCost),
    }),
  );
  return { added, supplierId: suppliers.length === 1 ? suppliers[0] : null };
}
