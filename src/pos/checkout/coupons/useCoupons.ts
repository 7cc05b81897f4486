import { useCallback, useState } from 'react';
import { cartContext } from '@/pos/cart/cartRequests';
import type { CouponRecord, CustomerCoupon } from '@/pos/data/couponRecord';
import { asPromise } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { refetchDataCustomer } from '@/pos/data/shopperCopy';
import { useRows } from '@/pos/data/useRead';
import { claimCouponPos, getCouponsListPos, getMyCouponsPos } from '../checkoutRequests';

type Id = number | string;

/** Loads a list of coupons. The token is read during the request, so that a renewed token does not reload the list. */
const useCouponList = <Row>(request: typeof getMyCouponsPos, customer_id: Id) =>
  useRows<Row>(
    useCallback((done) => request(done, { token: useUserStore.getState().user.token, customer_id }), [request, customer_id]),
  );

export function useCoupons(customer_id: Id) {
  const mine = useCouponList<CustomerCoupon>(getMyCouponsPos, customer_id);
  const available = useCouponList<CouponRecord>(getCouponsListPos, customer_id);
  const [claiming, setClaiming] = useState(false);

  /** Claims a coupon. Then reloads the lists, even after a failure, because they show whether the claim has worked. */
  async function claim(coupon: CouponRecord) {
    setClaiming(true);
    await asPromise((done) => claimCouponPos(done, { ...cartContext(), customer_id }, coupon.id ?? ''));
    setClaiming(false);
    await Promise.all([mine.load(), available.load(), refetchDataCustomer()]);
  }
  return { mine, available, claiming, claim };
}
