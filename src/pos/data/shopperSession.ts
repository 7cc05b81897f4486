import type { CustomerCoupon } from './couponRecord';
import { useGlobalStore } from './globalState';
import { shopStore } from './session';

/** The shopper who is signed in to the shop's online store. No page of this app signs a shopper in yet. */

export type ShopperProfile = Partial<
  Record<'username' | 'fullname' | 'phone' | 'address' | 'email', string | null> &
    Record<'id' | 'points' | 'membership_id' | 'total_transaction', number | string | null>
>;
export type ShopperCustomerSession = {
  token?: string;
  refresh_token?: string;
  customer?: ShopperProfile;
  expired?: string;
  /** The coupon for the current order. The till uses it too, although no shopper is signed in there. */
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

/** If no shopper is signed in, `token` is missing, because a shopper's request must not use the till's token. */
export const shopperContext = () => ({ token: useCustomerStore.getState().customer.token, shop_username: shopUsername() });
