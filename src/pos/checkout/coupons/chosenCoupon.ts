import { rowsOf } from '@/lib/net/reply';
import { PosAlerts } from '@/pos/data/alerts';
import type { CustomerCoupon } from '@/pos/data/couponRecord';
import { answerOf } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { useCustomerStore } from '@/pos/data/shopperSession';
import { getMyCouponsPos } from '../checkoutRequests';
import { isCouponExhausted } from './couponRules';

/** The coupons page chooses the order's coupon and the checkout reads it: between them it lies in the customer store. */
export const useChosenCoupon = () => useCustomerStore(({ customer }) => customer.couponCustomer);
export const chosenCoupon = () => useCustomerStore.getState().customer.couponCustomer;

export function chooseCoupon(couponCustomer: CustomerCoupon) {
  const { customer, setCustomer } = useCustomerStore.getState();
  setCustomer({ ...customer, couponCustomer });
}

export function dropCoupon() {
  const { customer, setCustomer } = useCustomerStore.getState();
  const { couponCustomer, ...rest } = customer;
  if (couponCustomer) setCustomer(rest);
}

/** The coupon of an order that goes on after a restart. Since it was chosen, its last use may have gone elsewhere. */
export async function takeUpCoupon(left: CustomerCoupon, customer_id: number | string | null) {
  chooseCoupon(left);
  if (!customer_id) return;
  const { token } = useUserStore.getState().user;
  const { data } = await answerOf<CustomerCoupon[]>((done) => getMyCouponsPos(done, { token, customer_id }));
  // Without an answer, the order's own will tell.
  if (!data || chosenCoupon() !== left) return;
  // It may have been chosen from another customer's.
  const held = rowsOf(data).find((row) => row.coupon_id === left.coupon_id && !isCouponExhausted(row));
  if (held) return chooseCoupon(held);
  dropCoupon();
  PosAlerts.info('This customer can no longer use it. Check the total before you take the money.', 'Coupon removed');
}
