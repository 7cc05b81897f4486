import type { JsonRecord } from './http';

/**
 * What a coupon takes off an amount, in whole rupiah: nothing below its minimum, never more than its cap or the amount.
 * Its `type` is 1 for a fixed amount, 2 for a percentage.
 */
export function couponDiscount(coupon: JsonRecord | null | undefined, amount: number): number {
  const type = Number(coupon?.type);
  const base = Math.max(0, amount);
  if (!coupon || (type !== 1 && type !== 2) || base < (Number(coupon.minimum_transaction) || 0)) return 0;

  const value = Number(coupon.amount) || 0;
  const cap = Number(coupon.max_amount);
  const off = Math.min(type === 1 ? value : (base * value) / 100, cap > 0 ? cap : Number.POSITIVE_INFINITY);
  return Math.round(Math.min(Math.max(off, 0), base));
}
