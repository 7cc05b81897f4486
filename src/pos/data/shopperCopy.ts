/** Stores the shopper's session on the device, and refreshes it from the back end. */

import { isRecord, parseJson } from '@/lib/net/http';
import { readSecure, writeSecure } from '@/platform/storage/secureStore';
import { getDetailCustomer } from './api';
import { asPromise } from './request';
import { ShopStores } from './shopLook';
import { type ShopperCustomerSession, type ShopperProfile, shopperContext, useCustomerStore } from './shopperSession';

async function sessionKey() {
  const { shop_username } = await ShopStores.read();
  return shop_username ? `customer-${shop_username}` : null;
}

/** Stores one session for each shop. */
export const CustomerStores = {
  async save({ token, refresh_token, customer, expired }: ShopperCustomerSession) {
    const key = await sessionKey();
    if (key) await writeSecure(key, JSON.stringify({ token, refresh_token, customer, expired })).catch(() => {});
  },
  async read(): Promise<ShopperCustomerSession> {
    const key = await sessionKey();
    const stored = key && parseJson((await readSecure(key).catch(() => null)) ?? '');
    return isRecord(stored) ? stored : {};
  },
};

/** Updates the session and removes its chosen coupon. Does nothing if the shopper with this token has signed out. */
export async function rewriteSession(token: string | undefined, changes: Pick<ShopperCustomerSession, 'customer' | 'expired'>) {
  const { customer: before, setCustomer } = useCustomerStore.getState();
  if (!token || before.token !== token) return;
  const session = { token, refresh_token: before.refresh_token, expired: before.expired, ...changes };
  setCustomer(session);
  await CustomerStores.save(session);
}

/** Call this after anything that changes the shopper's points, coupons or orders. */
export async function refetchDataCustomer() {
  const context = shopperContext();
  if (!context.token) return;
  const { data, response } = await asPromise<ShopperProfile>((done) => getDetailCustomer(done, context));
  if (response?.status && data) await rewriteSession(context.token, { customer: data });
}
