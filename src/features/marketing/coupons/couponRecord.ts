import { COUPON_TYPE } from '@/core/shop/codes';
import { isOn } from '@/lib/net/flags';
import { codeAmong } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { scopeId } from '@/lib/sale/coupon';

/** A coupon as the app edits it. Each save sends all fields. If a limit such as `max_uses` is null, there is no limit. */
export type CouponRecord = {
  coupon_name: string;
  coupon_code: string;
  description: string;
  product_id: number | null;
  /** One of `COUPON_TYPE`. It decides whether `amount` is in rupiah or percent. */
  type: number;
  /** Whether the coupon is listed on the page where customers claim coupons. */
  is_show: boolean;
  image_url: string | null;
  /** The last day to claim the coupon, perhaps with a time. Empty if there is no last day. */
  expired_date_claim: string;
  amount: number;
  max_amount: number | null;
  max_uses: number | null;
  max_uses_per_customer: number | null;
  /** The number of days that a claimed coupon is valid. */
  expired_period: number;
  minimum_transaction: number;
  first_order_only: 'NONE' | 'SHOP' | 'SELLER';
  seller_id: number | null;
  category_id: number | null;
  funded_by: 'SELLER' | 'PLATFORM' | null;
};

type TextField = 'coupon_name' | 'coupon_code' | 'description' | 'image_url' | 'expired_date_claim';

/** A coupon as the back end sends it. Numbers and flags have different formats, and any field may be missing. */
export type CouponRow = { id: number } & {
  [Field in keyof CouponRecord]?: (Field extends TextField ? string : CouponRecord[Field] | string | number) | null;
};

export const limitOf = (value: unknown): number | null => (num(value) > 0 ? num(value) : null);

export const toCouponRecord = (row: Omit<CouponRow, 'id'>): CouponRecord => ({
  coupon_name: row.coupon_name || '',
  coupon_code: row.coupon_code || '',
  description: row.description || '',
  product_id: scopeId(row.product_id) || null,
  type: num(row.type) || COUPON_TYPE.NOMINAL,
  is_show: isOn(row.is_show),
  image_url: row.image_url || null,
  expired_date_claim: row.expired_date_claim || '',
  amount: num(row.amount),
  max_amount: limitOf(row.max_amount),
  max_uses: limitOf(row.max_uses),
  max_uses_per_customer: limitOf(row.max_uses_per_customer),
  expired_period: num(row.expired_period),
  minimum_transaction: num(row.minimum_transaction),
  first_order_only: codeAmong(['SHOP', 'SELLER'], row.first_order_only) ?? 'NONE',
  seller_id: scopeId(row.seller_id) || null,
  category_id: scopeId(row.category_id) || null,
  funded_by: codeAmong(['SELLER', 'PLATFORM'], row.funded_by) ?? null,
});
