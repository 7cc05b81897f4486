import { type Callback, type Context, call, encodePathPart, store } from '@/pos/data/api';

/** Requests that the back end supports, but no page of the till needs yet. */

type Id = number | string;

export const bulkSyncCart = (callback: Callback, context: Context, body: object) =>
  call('post', 'api/pos/cart/bulk-sync', callback, context, { body });

export const kitchenItemRecall = (callback: Callback, context: Context & { id: Id }) =>
  call('post', `api/kitchen/items/${encodePathPart(context.id)}/recall`, callback, context);
export const kitchenTicketVoid = (callback: Callback, context: Context & { id: Id }, body?: { reason?: string }) =>
  call('post', `api/kitchen/tickets/${encodePathPart(context.id)}/void`, callback, context, { body });

/** This request and the next three need a shopper's token. */
export const cancelOrder = (callback: Callback, context: Context & { id: Id }, body: object) =>
  call('post', `${store(context)}/order/cancel/${encodePathPart(context.id)}`, callback, context, { body });
export const allWishlist = (callback: Callback, context: Context) =>
  call('post', `${store(context)}/wishlist`, callback, context);
export const toggleWishlistProduct = (callback: Callback, context: Context & { product_id: Id }) =>
  call('post', `${store(context)}/wishlist/${encodePathPart(context.product_id)}`, callback, context);
export const checkCoupons = (callback: Callback, context: Context, body: object) =>
  call('post', `${store(context)}/coupons/check`, callback, context, { body });

/** `_body` is unused. It is here because the requests for lists in `shopperCalls.ts` take the same arguments. */
export const allBlogCategories = (callback: Callback, context: Context, _body?: unknown, { query = '' } = {}) =>
  call('get', `${store(context)}/blog-categories?orderByDesc=created_at&${query}`, callback, context);

/** Reads all active products. `extra` starts with "&". */
export function allProductsPos(callback: Callback, context: Context, extra = '') {
  const relations = '$relations=[product_images,product_categories,product_variants]&$relations-type=fetch';
  const query = `status=1&${relations}${extra}&deleted_at:isNull=true`;
  call('get', `api/web/products/${encodePathPart(context.shop_username)}?${query}`, callback, context);
}
