import { isRecord } from '@/lib/net/http';
import { toPrice } from './prices';

type Tiered = { price_tiers?: unknown } | null | undefined;

/** From `minQty` on, each unit costs `price`. */
export type TierLadderRow = { minQty: number; price: number; savingsPercent: number | null };

function ladderOf(tiers: unknown): TierLadderRow[] {
  return (Array.isArray(tiers) ? tiers : [])
    .flatMap((tier) => {
      const [minQty, price] = [toPrice(tier?.min_qty), toPrice(tier?.price)];
      return minQty === null || price === null ? [] : [{ minQty, price, savingsPercent: toPrice(tier.savings_percent) }];
    })
    .sort((a, b) => a.minQty - b.minQty);
}

/** A variant's own ladder, even an empty one, stands in place of its product's. */
export const getTierLadder = (product: Tiered, variant: Tiered = null): TierLadderRow[] =>
  ladderOf(Array.isArray(variant?.price_tiers) ? variant.price_tiers : product?.price_tiers);

type TieredLine = Partial<Record<'qty' | '_server_qty' | '_server_id' | '_stale' | 'price_tier' | 'next_tier', unknown>>;

export type LineTierInfo = {
  tier: { minQty: number | null; price: number } | null;
  next: { qtyNeeded: number; price: number; savesPerUnit: number | null } | null;
  /** The till holds another quantity than the one that the server priced. */
  pending: boolean;
};

/** The server says which tier a line has; what the cashier changed since is taken into account. */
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
  // The server has the new quantity, and how far that is from the next tier is still to be read.
  const isOutdated = line?._stale && !pending;
  const qtyNeeded = needed === null || isOutdated ? 0 : needed - unconfirmed;

  return {
    tier: price === null || isLeft ? null : { minQty, price },
    next:
      nextPrice !== null && qtyNeeded > 0 ? { qtyNeeded, price: nextPrice, savesPerUnit: toPrice(coming.saves_per_unit) } : null,
    pending,
  };
}
