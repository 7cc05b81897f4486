import { isRecord, parseJson } from '@/lib/net/http';
import { readSecure, writeSecure } from '@/platform/storage/secureStore';
import { answerOf } from '@/pos/data/request';
import { ShopStores } from '@/pos/data/shopLook';
import { getDetailCustomer } from './api';
import type { CustomerCoupon } from './couponRecord';
import { useGlobalStore } from './globalState';
import { shopStore } from './session';

/** The shopper who is signed in to the shop's online store. Nothing in this app signs one in. */

export type ShopperProfile = Partial<
  Record<'username' | 'fullname' | 'phone' | 'address' | 'email', string | null> &
    Record<'id' | 'points' | 'membership_id' | 'total_transaction', number | string | null>
>;
export type ShopperCustomerSession = {
  token?: string;
  refresh_token?: string;
  customer?: ShopperProfile;
  expired?: string;
  /** Chosen for the order that is being made: also at the till, where no shopper is signed in. */
  couponCustomer?: CustomerCoupon;
};

type CustomerStore = { customer: ShopperCustomerSession; setCustomer: (customer: ShopperCustomerSession) => void };
export const useCustomerStore = shopStore<CustomerStore>((set) => ({
  customer: {},
  setCustomer: (customer) => set({ customer }),
}));

const NOBODY: ShopperProfile = {};
export const useShopperToken = () => useCustomerStore(({ customer }) => customer.token);
export const useShopperProfile = (): ShopperProfile => useCustomerStore(({ customer }) => customer.customer) ?? NOBODY;

export const shopUsername = () => useGlobalStore.getState().state.shop_username;

/** Without a shopper there is no token: the till's own never stands in. */
export const shopperContext = () => ({ token: useCustomerStore.getState().customer.token, shop_username: shopUsername() });

async function copyKey() {
  const { shop_username } = await ShopStores.read();
  return shop_username ? `customer-${shop_username}` : null;
}

/** The session's copy on the device, one a shop. */
export const CustomerStores = {
  async save({ token, refresh_token, customer, expired }: ShopperCustomerSession) {
    const key = await copyKey();
    if (key) await writeSecure(key, JSON.stringify({ token, refresh_token, customer, expired })).catch(() => {});
  },
  async read(): Promise<ShopperCustomerSession> {
    const key = await copyKey();
    const copy = key && parseJson((await readSecure(key).catch(() => null)) ?? '');
    return isRecord(copy) ? copy : {};
  },
};

/** Writes the session anew, without its chosen coupon, unless whoever had this token has left meanwhile. */
export async function rewriteSession(token: string | undefined, changes: Pick<ShopperCustomerSession, 'customer' | 'expired'>) {
  const { customer: before, setCustomer } = useCustomerStore.getState();
  if (!token || before.token !== token) return;
  const session = { token, refresh_token: before.refresh_token, expired: before.expired, ...changes };
  setCustomer(session);
  await CustomerStores.save(session);
}

/** After anything that changes the shopper's points, coupons or orders. */
export async function refetchDataCustomer() {
  const context = shopperContext();
  if (!context.token) return;
  const { data, reply } = await answerOf<ShopperProfile>((done) => getDetailCustomer(done, context));
  if (reply?.status && data) await rewriteSession(context.token, { customer: data });
}
