/*
 * Answers questions about price tiers by quantity. The two lookups expect a ladder in ascending
 * order of `minQty`: with tiers at 5 and 10 and a quantity of 7, the reached tier is 5, and the
 * next is 10 with `qtyNeeded` 3.
 */
import { toPrice } from '@/pos/goods/prices';
import { getTierLadder, type TierLadderRow } from '@/pos/goods/tierLadder';

export function hasTierLadder(product: { price_tiers?: unknown; product_variants?: unknown } | null | undefined): boolean {
  const variants: Parameters<typeof getTierLadder>[0][] = Array.isArray(product?.product_variants)
    ? product.product_variants
    : [];
  return [product, ...variants].some((item) => getTierLadder(item).length > 0);
}

export const getReachedTier = (ladder: TierLadderRow[] | null | undefined, qty: unknown): TierLadderRow | null =>
  ladder?.filter(({ minQty }) => minQty <= (toPrice(qty) ?? 0)).pop() ?? null;

export function getNextLadderRow(ladder: TierLadderRow[] | null | undefined, qty: unknown) {
  // A quantity that gives no price counts as 0.
  const units = toPrice(qty) ?? 0;
  const next = ladder?.find(({ minQty }) => minQty > units);
  return next ? { ...next, qtyNeeded: next.minQty - units } : null;
}
