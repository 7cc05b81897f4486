import { type Callback, type Context, call, part, store } from '@/pos/data/api';

/** What the back end answers and no page of the till asks yet. */

type Id = number | string;

export const bulkSyncCart = (callback: Callback, context: Context, body: object) =>
  call('post', 'api/pos/cart/bulk-sync', callback, context, { body });

export const kitchenItemRecall = (callback: Callback, context: Context & { id: Id }) =>
  call('post', `api/kitchen/items/${part(context.id)}/recall`, callback, context);
export const kitchenTicketVoid = (callback: Callback, context: Context & { id: Id }, body?: { reason?: string }) =>
  call('post', `api/kitchen/tickets/${part(context.id)}/void`, callback, context, { body });

/** These take a shopper's own token. */
export const cancelOrder = (callback: Callback, context: Context & { id: Id }, body: object) =>
  call('post', `${store(context)}/order/cancel/${part(context.id)}`, callback, context, { body });
export const allWishlist = (callback: Callback, context: Context) =>
  call('post', `${store(context)}/wishlist`, callback, context);
export const toggleWishlistProduct = (callback: Callback, context: Context & { product_id: Id }) =>
  call('post', `${store(context)}/wishlist/${part(context.product_id)}`, callback, context);
export const checkCoupons = (callback: Callback, context: Context, body: object) =>
  call('post', `${store(context)}/coupons/check`, callback, context, { body });

/** In the list convention of the shopper's other lists. */
export const allBlogCategories = (callback: Callback, context: Context, _body?: unknown, { query = '' } = {}) =>
  call('get', `${store(context)}/blog-categories?orderByDesc=created_at&${query}`, callback, context);

/** All products on sale. `extra` begins with "&". */
export function allProductsPos(callback: Callback, context: Context, extra = '') {
  const relations = '$relations=[product_images,product_categories,product_variants]&$relations-type=fetch';
  const query = `status=1&${relations}${extra}&deleted_at:isNull=true`;
  call('get', `api/web/products/${part(context.shop_username)}?${query}`, callback, context);
}
