import apiRoot from './apiRoot';
import { type PosCallback, type PosRequest, posFetch } from './request';

/** `token` identifies the sender of a request. `shop_username` is a part of the paths that begin with `api/web`. */
export type Context = Pick<PosRequest, 'token' | 'timeoutMs'> & { shop_username?: string | null };
type Id = number | string;
/** A filter in the query format of the back end, such as "sales.status:eq=PAID&". Encode typed text before you add it. */
type Query = { query?: string };
/** A callback for any kind of data. Each caller declares the type of the data that it reads. */
export type Callback = PosCallback<never>;

export function call(
  method: PosRequest['method'],
  path: string,
  callback: Callback,
  { token, timeoutMs }: Context,
  more?: Pick<PosRequest, 'body' | 'share' | 'relayed'>,
) {
  posFetch({ method, url: apiRoot.API_URL + path, callback, token, timeoutMs, ...more });
}

export const encodePathPart = (value?: Id | null) => encodeURIComponent(value ?? '');
export const store = ({ shop_username }: Context) => `api/web/${encodePathPart(shop_username)}`;

export const allCart = (callback: Callback, context: Context, { query = '' }: Query = {}) =>
  call('get', `api/pos/cart?${query}`, callback, context, { share: { ttlMs: 1500 } });
export const createCart = (callback: Callback, context: Context, body: object) =>
  call('post', 'api/pos/cart', callback, context, { body });
export const updateCart = (callback: Callback, context: Context & { cart_id: Id }, body: { qty: number }) =>
  call('put', `api/pos/cart/${encodePathPart(context.cart_id)}`, callback, context, { body });
export const deleteCart = (callback: Callback, context: Context & { cart_id: Id }) =>
  call('delete', `api/pos/cart/${encodePathPart(context.cart_id)}`, callback, context);

export const allSavedOrder = (callback: Callback, context: Context, { query = '' }: Query = {}) =>
  call('get', `api/pos/saved-order?${query}`, callback, context);
export const saveOrder = (callback: Callback, context: Context, body: object) =>
  call('post', 'api/pos/save-order', callback, context, { body });

/** Reads orders, newest first. `_body` is unused. */
export const allOrders = (callback: Callback, context: Context, _body: unknown, { query }: Required<Query>) =>
  call('get', `api/pos/order?orderByDesc=sales.id&${query}`, callback, context);
export const createOrderPos = (callback: Callback, context: Context, body: object) =>
  call('post', 'api/pos/order', callback, context, { body });
export const cancelOrderPos = (callback: Callback, context: Context & { id: Id }, body: object) =>
  call('post', `api/pos/order/cancel/${encodePathPart(context.id)}`, callback, context, { body });
export const changeOrderStatus = (callback: Callback, context: Context & { id: Id }, body: { status: string }) =>
  call('put', `api/sales/${encodePathPart(context.id)}`, callback, context, { body });

/** Places an order in the shop's online store. */
export const createOrder = (callback: Callback, context: Context, body: object) =>
  call('post', `${store(context)}/order`, callback, context, { body });

/** Reads the shopper's profile. The request needs the shopper's token, not the token of the till. */
export const getDetailCustomer = (callback: Callback, context: Context, { query = '' }: Query = {}) =>
  call('get', `${store(context)}/customer-profile?${query}`, callback, context);
