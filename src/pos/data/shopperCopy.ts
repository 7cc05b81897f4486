/** The shopper's session as the device keeps it, and as the back end renews it. */

import { isRecord, parseJson } from '@/lib/net/http';
import { readSecure, writeSecure } from '@/platform/storage/secureStore';
import { getDetailCustomer } from './api';
import { answerOf } from './request';
import { ShopStores } from './shopLook';
import { type ShopperCustomerSession, type ShopperProfile, shopperContext, useCustomerStore } from './shopperSession';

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
