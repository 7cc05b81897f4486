import type { CouponTerms } from '@/lib/sale/coupon';

type Amount = number | string | null;
type Picture = { url?: string | null; is_main?: unknown };

export type CouponRecord = Partial<CouponTerms> & {
  first_order_only?: string | null;
  scope?: { seller?: { display_name?: string | null } | null; category?: { name?: string | null } | null } | null;
  remaining_uses?: Amount;
  is_claimed?: boolean | number;
  product_id?: Amount;
  products?: { product_name?: string | null; product_images?: Picture[] | null } | null;
};

export type CustomerCoupon = {
  id: number;
  coupon_id: number;
  coupons?: CouponRecord | null;
  remaining_uses?: Amount;
  total_count?: number;
};
