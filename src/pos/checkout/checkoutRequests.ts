import { type Callback, type Context, call, encodePathPart, store } from '@/pos/data/api';

type Id = number | string;
type Query = { query?: string };

export const allPayments = (callback: Callback, context: Context) => call('get', 'api/pos/payments', callback, context);
export const allCustomer = (callback: Callback, context: Context, { query = '' }: Query = {}) =>
  call('get', `api/pos/customers?${query}`, callback, context);
export const allDeliveries = (callback: Callback, context: Context) => call('get', 'api/pos/deliveries', callback, context);

export const shippingRates = (callback: Callback, context: Context, body: object) =>
  call('post', 'api/pos/shipping/rates', callback, context, { body, relayed: true });
export const shippingTrack = (callback: Callback, context: Context & { waybill_id: Id }) =>
  call('get', `api/pos/shipping/track-pos/${encodePathPart(context.waybill_id)}`, callback, context, { relayed: true });

const VILLAGE_RELATIONS = '$relations=[location_districts.location_cities.location_provinces]';
export const getOneVillage = (callback: Callback, context: Context, id: Id) =>
  call('get', `api/mst-location-villages/${encodePathPart(id)}?${VILLAGE_RELATIONS}`, callback, context);

type CustomerContext = Context & { customer_id: Id };
/** Loads the coupons that the customer has, the newest first. */
export const getMyCouponsPos = (callback: Callback, context: CustomerContext, { query = '' }: Query = {}) =>
  call('get', `api/pos/coupon-customers/${encodePathPart(context.customer_id)}?orderByDesc=id&${query}`, callback, context);
export const getCouponsListPos = (callback: Callback, context: CustomerContext, { query = '' }: Query = {}) =>
  call('get', `api/pos/coupons/${encodePathPart(context.customer_id)}?orderByDesc=id&${query}`, callback, context);
export const claimCouponPos = (callback: Callback, context: CustomerContext, coupon_id: Id) =>
  call('post', `api/pos/coupons/claim/${encodePathPart(coupon_id)}/${encodePathPart(context.customer_id)}`, callback, context);

/** `updateCustomer` and `changePasswordCustomer` need the shopper's token, not the till's. */
export const updateCustomer = (callback: Callback, context: Context, body: object) =>
  call('put', `${store(context)}/customer-profile`, callback, context, { body });
export const changePasswordCustomer = (callback: Callback, context: Context, body: { old_password: string; password: string }) =>
  call('post', `${store(context)}/change-password`, callback, context, { body });
