import { rowsOf } from '@/lib/net/responseBody';
import { createSwrCache } from '@/lib/net/swrCache';
import type { PosCustomer } from '@/pos/data/customerRecord';
import type { PosPaymentMethod } from '@/pos/data/payment';
import { asPromise } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { posOpenings } from '@/pos/host/bridge';
import { allCustomer, allDeliveries, allPayments } from './checkoutRequests';

/** A courier's cheapest service, with its live price. */
export type CourierRate = Record<'courier_code' | 'courier_service_code' | 'courier_service_name' | 'duration', string | null> & {
  price: number;
};

export type PosDeliveryMethod = {
  id: number | string;
  fee?: number | string | null;
  mst_deliveries?: { delivery_name?: string | null } | null;
  biteship?: CourierRate;
};

export type CheckoutLists = { payments: PosPaymentMethod[]; customers: PosCustomer[]; deliveries: PosDeliveryMethod[] };
type Kind = keyof CheckoutLists;
type Auth = { token?: string; shop_username?: string | null };

const REQUESTS = { payments: allPayments, customers: allCustomer, deliveries: allDeliveries };
let cache = createSwrCache<unknown[]>();
const refusedKeys = new Set<string>();
const openingAtLoad: Record<Kind, number> = { payments: 0, customers: 0, deliveries: 0 };

// Drop the lists of the old token, because they would stay in memory.
useUserStore.subscribe(({ user }, before) => {
  if (user.token === before.user.token) return;
  cache = createSwrCache();
  refusedKeys.clear();
});

const currentAuth = (): Auth => ({ token: useUserStore.getState().user.token });
/** The key contains the end of the token, so that each token has its own lists. */
const cacheKey = (kind: Kind, { token = '' }: Auth) => `${kind}:${token.slice(-12)}`;

/** Returns the list as it was last loaded, or undefined if it never was. */
export const peekPosCheckoutData = <K extends Kind>(kind: K, auth = currentAuth()) =>
  cache.peek(cacheKey(kind, auth)) as CheckoutLists[K] | undefined;

/** Whether the response to the last load had `status: false`. After such a response, `useCheckoutList` does not retry. */
export const wasRefused = (kind: Kind, auth: Auth) => refusedKeys.has(cacheKey(kind, auth));

/** Never rejects. If the load fails, resolves to the last list. If there is none, resolves to an empty list. */
export async function loadPosCheckoutData<K extends Kind>(kind: K, { force = false, auth = currentAuth() } = {}) {
  const opening = posOpenings();
  async function requestList() {
    const { data, response } = await asPromise<unknown[]>((done) => REQUESTS[kind](done, auth));
    if (response?.status === false) refusedKeys.add(cacheKey(kind, auth));
    else refusedKeys.delete(cacheKey(kind, auth));
    if (response?.status) openingAtLoad[kind] = opening;
    return { ok: !!response?.status, data: rowsOf(data) };
  }
  // Reload after each opening of the till: in the dashboard, the owner may have changed a fee or added a customer.
  force ||= openingAtLoad[kind] !== opening;
  const list =
    auth.token && Object.hasOwn(REQUESTS, kind) ? await cache.load(cacheKey(kind, auth), requestList, { force }) : undefined;
  return (list ?? []) as CheckoutLists[K];
}

export const prefetchPosCheckoutData = ({ includeDeliveries = false } = {}) =>
  Promise.all([
    loadPosCheckoutData('payments'),
    loadPosCheckoutData('customers'),
    includeDeliveries ? loadPosCheckoutData('deliveries') : [],
  ]);
