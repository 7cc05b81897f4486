import { groupedThousands } from '@/lib/numbers/money';
import { percentText } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';

export const MIN_TIER_QTY = 2;
/** The maximum number of tiers, if the back end sends no limit. */
export const DEFAULT_MAX_TIERS = 6;

/** PRICE is a price per piece. PERCENT is a percentage off the regular price. */
export type TierType = 'PRICE' | 'PERCENT';

export type WholesaleTier = {
  min_qty: number;
  discount_type: TierType;
  value: number;
  /** True for the older single wholesale price, which is stored in the product record. */
  legacy?: boolean;
  /** The price per piece, which the back end calculates. Missing in requests. */
  price?: number;
};

/** A wholesale tier in a form. The numbers are texts as typed. */
export type DraftTier = { min_qty: string; discount_type: TierType; value: string };

type TierIssue = 'minQty' | 'duplicateQty' | 'order' | 'value' | 'percentRange' | 'priceNotBelow' | 'priceRises';

export type TierCheck = {
  /** `issues` and `prices` have one entry for each draft, in the same order. */
  issues: (TierIssue | null)[];
  prices: (number | null)[];
  valid: boolean;
  /** The valid drafts, ready to be sent. */
  inputs: WholesaleTier[];
};

export const tierUnitPrice = (type: TierType, value: number, regularPrice: number): number =>
  Math.max(0, Math.round(type === 'PERCENT' ? (regularPrice * (100 - value)) / 100 : value));

function typingIssue(type: TierType, qty: number, value: number, previousQty: number): TierIssue | null {
  if (!Number.isInteger(qty) || qty < MIN_TIER_QTY) return 'minQty';
  if (qty === previousQty) return 'duplicateQty';
  if (qty < previousQty) return 'order';
  if (!Number.isFinite(value) || value <= 0) return 'value';
  if (type === 'PERCENT') return value >= 100 ? 'percentRange' : null;
  return Number.isInteger(value) ? null : 'value';
}

const toHundredths = (value: number) => Math.round(value * 100) / 100;

/** The quantities must rise from tier to tier, and the prices must not rise. */
export function checkDraft(rows: readonly DraftTier[], regularPrice: number): TierCheck {
  const check: TierCheck = { issues: [], prices: [], valid: true, inputs: [] };
  let previousQty = 0;
  let maxPrice = regularPrice > 0 ? regularPrice : Number.POSITIVE_INFINITY;

  for (const { discount_type, ...typed } of rows) {
    const min_qty = Number(typed.min_qty);
    const typedValue = Number(typed.value.replace(',', '.'));
    // Round before the check. Otherwise 99.999 would be valid, but be sent as 100 and make the product free.
    const value = discount_type === 'PERCENT' ? toHundredths(typedValue) : typedValue;

    let issue = typingIssue(discount_type, min_qty, value, previousQty);
    // Without a regular price, the price of a percentage tier is unknown.
    const price =
      !issue && (regularPrice > 0 || discount_type === 'PRICE') ? tierUnitPrice(discount_type, value, regularPrice) : null;
    if (price !== null) {
      if (discount_type === 'PRICE' && regularPrice > 0 && price >= regularPrice) issue = 'priceNotBelow';
      else if (price > maxPrice) issue = 'priceRises';
      else maxPrice = price;
    }

    if (Number.isInteger(min_qty)) previousQty = min_qty;
    check.issues.push(issue);
    check.prices.push(price);
    if (issue) check.valid = false;
    else check.inputs.push({ min_qty, discount_type, value });
  }
  return check;
}

export const toDraftTiers = (tiers: readonly WholesaleTier[]): DraftTier[] =>
  tiers
    .filter((tier) => !tier.legacy)
    .map(({ min_qty, discount_type, value }) => ({ min_qty: String(min_qty), discount_type, value: String(value) }));

export function nextDraft(rows: readonly DraftTier[]): DraftTier {
  const last = rows.at(-1);
  const min_qty = String(Number(last?.min_qty) * 2 || MIN_TIER_QTY);
  return { min_qty, discount_type: last?.discount_type ?? 'PERCENT', value: '' };
}

/** Returns a text such as "7,5%" or "Rp 12.500". */
export const describeTier = (
  { discount_type, value }: Pick<WholesaleTier, 'discount_type' | 'value'>,
  locale: AppLocale,
): string => (discount_type === 'PERCENT' ? percentText(value, locale) : `Rp ${groupedThousands(value)}`);

/** Returns a text such as "10+ 5%": if a customer buys 10 or more pieces, each piece costs 5% less. */
export const describeStep = (tier: WholesaleTier, locale: AppLocale): string => `${tier.min_qty}+ ${describeTier(tier, locale)}`;
