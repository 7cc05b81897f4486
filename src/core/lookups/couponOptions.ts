import { allOf } from './allOf';

export type CouponOption = { id: number; coupon_name?: string | null; coupon_code?: string | null };

/** All of the shop's coupons by name, for the selects of forms. */
export const fetchCouponOptions = () => allOf<CouponOption>('coupons', 'coupon_name', 'Unable to load coupons');
