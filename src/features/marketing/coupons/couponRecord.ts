import { COUPON_TYPE } from '@/core/shop/codes';
import { isOn } from '@/lib/net/flags';
import { codeAmong } from '@/lib/net/reply';
import { num } from '@/lib/numbers/number';
import { scopeId } from '@/lib/sale/coupon';

/** A coupon as it is written: always whole. Money is in rupiah; a limit or a reference that is null does not hold. */
export type CouponRecord = {
  coupon_name: string;
  coupon_code: string;
  description: string;
  product_id: number | null;
  /** Of `COUPON_TYPE`: it says whether `amount` is rupiah or per cent. */
  type: number;
  /** On the page from which buyers claim coupons. */
  is_show: boolean;
  image_url: string | null;
  /** The last day to claim it, perhaps with a time after it. Empty for none. */
  expired_date_claim: string;
  amount: number;
  max_amount: number | null;
  max_uses: number | null;
  max_uses_per_customer: number | null;
  /** In days from the claim. */
  expired_period: number;
  minimum_transaction: number;
  first_order_only: 'NONE' | 'SHOP' | 'SELLER';
  seller_id: number | null;
  category_id: number | null;
  funded_by: 'SELLER' | 'PLATFORM' | null;
};

type Texts = 'coupon_name' | 'coupon_code' | 'description' | 'image_url' | 'expired_date_claim';

/** A coupon as it is read: figures and flags come in any form, and anything may be missing. */
export type CouponRow = { id: number } & {
  [Field in keyof CouponRecord]?: (Field extends Texts ? string : CouponRecord[Field] | string | number) | null;
};

export const limitOf = (value: unknown): number | null => (num(value) > 0 ? num(value) : null);

/** A coupon that was read, in the form in which it is written. */
export const recordOf = (row: Omit<CouponRow, 'id'>): CouponRecord => ({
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
