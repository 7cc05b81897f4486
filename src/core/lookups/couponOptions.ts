import { fetchAllRows } from './fetchAllRows';

export type CouponOption = { id: number; coupon_name?: string | null; coupon_code?: string | null };

/** Returns all coupons of the shop, sorted by name, as options for select fields. */
export const fetchCouponOptions = () => fetchAllRows<CouponOption>('coupons', 'coupon_name', 'Unable to load coupons');
