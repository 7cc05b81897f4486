import { isRecord } from '@/lib/net/http';
import { toPrice } from './prices';

type Tiered = { price_tiers?: unknown } | null | undefined;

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

/** Returns the variant's price tiers, even if the list is empty. If the variant has no list, returns the tiers of the product. */
export const getTierLadder = (product: Tiered, variant: Tiered = null): TierLadderRow[] =>
  ladderOf(Array.isArray(variant?.price_tiers) ? variant.price_tiers : product?.price_tiers);

type TieredLine = Partial<Record<'qty' | '_server_qty' | '_server_id' | '_stale' | 'price_tier' | 'next_tier', unknown>>;

export type LineTierInfo = {
  tier: { minQty: number | null; price: number } | null;
  next: { qtyNeeded: number; price: number; savesPerUnit: number | null } | null;
  /** Whether the quantity on the till differs from the one that the back end has priced. */
  pending: boolean;
};

/** Returns the price tier of a line from the back end's data, adjusted for unsent changes of the quantity. */
export function getLineTierInfo(line: TieredLine | null | undefined): LineTierInfo {
  const [qty, serverQty] = [toPrice(line?.qty), toPrice(line?._server_qty)];
  const isCreated = (line?._server_id ?? null) !== null;
  const unconfirmed = isCreated && qty !== null && serverQty !== null ? qty - serverQty : 0;
  const pending = unconfirmed !== 0;

  const applied = isRecord(line?.price_tier) ? line.price_tier : {};
  const [minQty, price] = [toPrice(applied.min_qty), toPrice(applied.price)];
  const isLeft = (pending || line?._stale) && minQty !== null && (qty ?? 0) < minQty;

  const coming = isRecord(line?.next_tier) ? line.next_tier : {};
  const [needed, nextPrice] = [toPrice(coming.qty_needed), toPrice(coming.price)];
  // The back end has the new quantity, but the distance to the next tier has not been re-read yet. So hide the next tier.
  const isOutdated = line?._stale && !pending;
  const qtyNeeded = needed === null || isOutdated ? 0 : needed - unconfirmed;

  return {
    tier: price === null || isLeft ? null : { minQty, price },
    next:
      nextPrice !== null && qtyNeeded > 0 ? { qtyNeeded, price: nextPrice, savesPerUnit: toPrice(coming.saves_per_unit) } : null,
    pending,
  };
}
