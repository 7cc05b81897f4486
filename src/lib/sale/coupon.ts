import type { JsonRecord } from '../net/http';
import { clamp } from '../numbers/number';

type Amount = number | string | null;

/** The coupon fields that a sale needs. */
export type CouponTerms = {
  id: number;
  coupon_name?: string | null;
  /** If this is 1, `amount` is in rupiah. If this is 2, `amount` is a percentage. */
  type?: Amount;
  amount?: Amount;
  max_amount?: Amount;
  minimum_transaction?: Amount;
  seller_id?: Amount;
  category_id?: Amount;
  product_id?: Amount;
};

export function couponDiscount(coupon: JsonRecord | null | undefined, amount: number): number {
  const type = Number(coupon?.type);
  const base = Math.max(0, amount);
  if (!coupon || (type !== 1 && type !== 2) || base < (Number(coupon.minimum_transaction) || 0)) return 0;

  const value = Number(coupon.amount) || 0;
  const cap = Number(coupon.max_amount);
  const discount = Math.min(type === 1 ? value : (base * value) / 100, cap > 0 ? cap : Number.POSITIVE_INFINITY);
  return Math.round(clamp(discount, 0, base));
}

type Coupon = JsonRecord | null | undefined;

export const takesMoneyOff = (coupon: Coupon): boolean => [1, 2].includes(Number(coupon?.type));

/** Reads an id, which is a positive whole number or its text. Returns 0 for anything else. */
export const scopeId = (value: unknown): number => (Number.isInteger(Number(value)) && Number(value) > 0 ? Number(value) : 0);

/** Whether the coupon applies only to the products of one seller or one category. */
export const isScopedCoupon = (coupon: Coupon): boolean => scopeId(coupon?.seller_id) > 0 || scopeId(coupon?.category_id) > 0;

/** Whether the coupon applies only to some products: to those of one seller or category, or to a single product. */
export const isLimitedCoupon = (coupon: Coupon): boolean => isScopedCoupon(coupon) || scopeId(coupon?.product_id) > 0;

/** Whether the coupon applies to a product. Outside a marketplace, a seller's coupon applies to no product. */
export function lineMatchesCoupon(coupon: Coupon, product: JsonRecord | null | undefined, { multivendor = false } = {}): boolean {
  const [sellerId, categoryId, productId] = [coupon?.seller_id, coupon?.category_id, coupon?.product_id].map(scopeId);
  if (sellerId && !(multivendor && scopeId(product?.seller_id) === sellerId)) return false;
  if (productId && scopeId(product?.id) !== productId) return false;
  return !categoryId || scopeId(product?.product_category_id) === categoryId;
}
