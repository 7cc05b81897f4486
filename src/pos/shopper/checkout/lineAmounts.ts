import { sumOf } from '@/lib/numbers/number';
import type { AddonSelections } from '@/lib/sale/addonRule';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';

/** Calculates the amounts that the shopper sees before ordering. The back end calculates the amounts of the saved order. */

/** A row of the cart, or a product that is ordered without the cart. */
export type ShopperLine = {
  id: number;
  qty: number | string;
  product_varian_id?: number | string | null;
  products?: PosCatalogProduct | null;
  product_variants?: ProductVariantRecord | null;
  addon_data?: AddonSelections | null;
};

export const sellingPrice = (product?: PosCatalogProduct | null): number =>
  Number(product?.discount_price) || Number(product?.price) || 0;

/** Returns the price of the add-ons for one unit. */
export const addonTotal = (addons?: AddonSelections | null): number =>
  Object.values(addons ?? {})
    .flatMap((group) => Object.values(group?.addon_details ?? {}))
    .reduce((sum, pick) => sum + (Number(pick?.price) || 0) * Number(pick?.qty ?? 1), 0);

/** Returns the price of one unit with its add-ons. The discount of a product does not apply to its variants. */
export const pieceAmount = (line: ShopperLine): number =>
  (line.product_varian_id ? Number(line.product_variants?.price) || 0 : sellingPrice(line.products)) +
  addonTotal(line.addon_data);

export const subtotalOf = (lines: readonly ShopperLine[]): number => sumOf(lines, (line) => pieceAmount(line) * Number(line.qty));
