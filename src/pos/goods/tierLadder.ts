import { isRecord } from '@/lib/net/http';
import { toPrice } from './prices';

type TieredItem = { price_tiers?: unknown } | null | undefined;

/** From `minQty` units on, each unit costs `price`. */
export type TierLadderRow = { minQty: number; price: number; savingsPercent: number | null };

function ladderOf(tiers: unknown): TierLadderRow[] {
  return (Array.isArray(tiers) ? tiers : [])
    .flatMap((tier) => {
      const [minQty, price] = [toPrice(tier?.min_qty), toPrice(tier?.price)];
      return minQty === null || price === null ? [] : [{ minQty, price, savingsPercent: toPrice(tier.savings_percent) }];
    })
    .sort((a, b) => a.minQty - b.minQty);
}

/** A variant with an empty list has no price tiers, even if the product has some. */
export const getTierLadder = (product: TieredItem, variant: TieredItem = null): TierLadderRow[] =>
  ladderOf(Array.isArray(variant?.price_tiers) ? variant.price_tiers : product?.price_tiers);

type TieredLine = Partial<Record<'qty' | '_server_qty' | '_server_id' | '_stale' | 'price_tier' | 'next_tier', unknown>>;

export type LineTierInfo = {
  tier: { minQty: number | null; price: number } | null;
  next: { qtyNeeded: number; price: number; savesPerUnit: number | null } | null;
  /** Whether the till's quantity differs from the quantity that the back end has confirmed last. */
  pending: boolean;
};

/** Returns the price tier of a line from the back end's data, adjusted for unsent changes of the quantity. */
export function getLineTierInfo(line: TieredLine | null | undefined): LineTierInfo {
  const [qty, serverQty] = [toPrice(line?.qty), toPrice(line?._server_qty)];
  const isCreated = (line?._server_id ?? null) !== null;
  const unconfirmedQty = isCreated && qty !== null && serverQty !== null ? qty - serverQty : 0;
  const pending = unconfirmedQty !== 0;

  const currentTier = isRecord(line?.price_tier) ? line.price_tier : {};
  const [minQty, price] = [toPrice(currentTier.min_qty), toPrice(currentTier.price)];
  const isBelowTier = (pending || line?._stale) && minQty !== null && (qty ?? 0) < minQty;

  const nextTier = isRecord(line?.next_tier) ? line.next_tier : {};
  const [qtyToNextTier, nextPrice] = [toPrice(nextTier.qty_needed), toPrice(nextTier.price)];
  // The back end has the new quantity, but the distance to the next tier has not been re-read yet. So hide the next tier.
  const isOutdated = line?._stale && !pending;
  const qtyNeeded = qtyToNextTier === null || isOutdated ? 0 : qtyToNextTier - unconfirmedQty;

  return {
    tier: price === null || isBelowTier ? null : { minQty, price },
    next:
      nextPrice !== null && qtyNeeded > 0
        ? { qtyNeeded, price: nextPrice, savesPerUnit: toPrice(nextTier.saves_per_unit) }
        : null,
    pending,
  };
}
