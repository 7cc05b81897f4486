import { useCallback, useEffect, useRef, useState } from 'react';
import { rowsOf } from '@/lib/reply';
import { writeSecure } from '@/platform/secureStore';
import { cartContext } from '@/pos/cart/cartRequests';
import { answerOf } from '@/pos/data/request';
import { type ServerRow, useCustomerStore, useGlobalStore, useUserStore } from '@/pos/data/stores';
import { claimCouponPos, getCouponsListPos, getDetailCustomer, getMyCouponsPos } from './checkoutRequests';
import type { CouponRecord, CustomerCoupon } from './couponRules';

type Id = number | string;

function useCouponList<Row>(request: typeof getMyCouponsPos, token: string | undefined, customer_id: Id) {
  const [list, setList] = useState({ rows: [] as Row[], loading: true, failed: false });
  const latest = useRef(0);
  const load = useCallback(async () => {
    const turn = ++latest.current;
    setList((now) => ({ ...now, loading: true }));
    const { data, error } = await answerOf<Row[]>((done) => request(done, { token, customer_id }));
    if (turn === latest.current) setList(({ rows }) => ({ rows: error ? rows : rowsOf(data), loading: false, failed: !!error }));
  }, [request, token, customer_id]);
  useEffect(() => void load(), [load]);
  return { ...list, load };
}

/** A shopper who is signed in on this till has a profile that a claim may have changed. */
async function refreshShopperSession() {
  const { token, refresh_token, expired } = useCustomerStore.getState().customer;
  if (!token) return;
  const { shop_username } = useGlobalStore.getState().state;
  const { data, reply } = await answerOf<ServerRow>((done) => getDetailCustomer(done, { token, shop_username }));
  if (!reply?.status || !data || useCustomerStore.getState().customer.token !== token) return;
  const session = { token, refresh_token, customer: data, expired };
  useCustomerStore.getState().setCustomer(session);
  await writeSecure(`customer-${shop_username}`, JSON.stringify(session)).catch(() => {});
}

/** The coupons that a customer holds, those still to be claimed, and the claim. */
export function useCoupons(customer_id: Id) {
  const token = useUserStore(({ user }) => user.token);
  const mine = useCouponList<CustomerCoupon>(getMyCouponsPos, token, customer_id);
  const available = useCouponList<CouponRecord>(getCouponsListPos, token, customer_id);
  const [claiming, setClaiming] = useState(false);

  /** Whatever the answer, the lists tell how it went. */
  async function claim(coupon: CouponRecord) {
    setClaiming(true);
    await answerOf((done) => claimCouponPos(done, { ...cartContext(), customer_id }, coupon.id ?? ''));
    setClaiming(false);
    await Promise.all([mine.load(), available.load(), refreshShopperSession()]);
  }
  return { mine, available, claiming, claim };
}
