import { rowsOf } from '@/lib/net/reply';
import { createSwrCache } from '@/lib/net/swrCache';
import type { PosCustomer } from '@/pos/data/customerRecord';
import type { PosPaymentMethod } from '@/pos/data/payment';
import { answerOf } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { posOpenings } from '@/pos/host/bridge';
import { allCustomer, allDeliveries, allPayments } from './checkoutRequests';

/** The service of a courier that a live rate was taken from. */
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
const refused = new Set<string>();
const readInOpening: Record<Kind, number> = { payments: 0, customers: 0, deliveries: 0 };

// A shared till sees a new token with every PIN, and each would keep its own copy of thousands of customers.
useUserStore.subscribe(({ user }, before) => {
  if (user.token === before.user.token) return;
  cache = createSwrCache();
  refused.clear();
});

const session = (): Auth => ({ token: useUserStore.getState().user.token });
/** The end of the token keeps the lists of one sign-in apart from another's. */
const keyOf = (kind: Kind, { token = '' }: Auth) => `${kind}:${token.slice(-12)}`;

/** The list as it was last loaded; nothing when it never was. */
export const peekPosCheckoutData = <K extends Kind>(kind: K, auth = session()) =>
  cache.peek(keyOf(kind, auth)) as CheckoutLists[K] | undefined;

/** The last load was answered, though with no: that is no failure of the line, and nothing to keep either. */
export const wasRefused = (kind: Kind, auth: Auth) => refused.has(keyOf(kind, auth));

/** Never fails: a list that cannot be had is the last one, or empty. Only `peekPosCheckoutData` tells that from an empty one. */
export async function loadPosCheckoutData<K extends Kind>(kind: K, { force = false, auth = session() } = {}) {
  async function ask() {
    const { data, reply } = await answerOf<unknown[]>((done) => REQUESTS[kind](done, auth));
    if (reply?.status === false) refused.add(keyOf(kind, auth));
    else refused.delete(keyOf(kind, auth));
    if (reply?.status) readInOpening[kind] = posOpenings();
    return { ok: !!reply?.status, data: rowsOf(data) };
  }
  // Whoever comes from the dashboard may just have changed a fee or added a customer.
  force ||= readInOpening[kind] !== posOpenings();
  const list = auth.token && Object.hasOwn(REQUESTS, kind) ? await cache.load(keyOf(kind, auth), ask, { force }) : undefined;
  return (list ?? []) as CheckoutLists[K];
}

/** Loads the lists ahead, so that the next checkout opens without a wait. */
export const prefetchPosCheckoutData = ({ includeDeliveries = false } = {}) =>
  Promise.all([
    loadPosCheckoutData('payments'),
    loadPosCheckoutData('customers'),
    includeDeliveries ? loadPosCheckoutData('deliveries') : [],
  ]);
