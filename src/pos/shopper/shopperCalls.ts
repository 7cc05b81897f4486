/*
 * Builds the shopper requests of the online store from two factories, one for GET lists and one
 * for POST claims. Each factory fixes the path first and returns a function that takes the
 * callback and context later, so a list can be passed around as a value, as `useShopperList` does.
 * The product request stands apart and builds its own path from the shop username.
 */
import { type Callback, type Context, call, encodePathPart, store } from '@/pos/data/api';

/** Requests that read the lists of the online store, or claim coupons and rewards. */

type Id = number | string;

/** Reads a whole list, without pages. `query` adds filters, whose values must be encoded. */
const listRequest =
  (resource: string, order: string) =>
  (callback: Callback, context: Context, _body?: unknown, { query = '' }: { query?: string } = {}) =>
    call('get', `${store(context)}/${resource}?${order}&${query}`, callback, context);

/**
 * The id ends the path and the body is sent as given: `coupons/claim` with the id 7 posts to
 * `.../coupons/claim/7`.
 */
const claimRequest = (path: string) => (callback: Callback, context: Context, body: object, id: Id) =>
  call('post', `${store(context)}/${path}/${encodePathPart(id)}`, callback, context, { body });

/**
 * Derived from the factory, so a change to its parameters shows up as type errors in the hooks
 * that accept a list.
 */
export type ListCall = ReturnType<typeof listRequest>;
export type ClaimCall = ReturnType<typeof claimRequest>;

const NEWEST_FIRST = 'orderByDesc=id';

export const getMyCoupons = listRequest('coupon-customers', NEWEST_FIRST);
export const getCouponsList = listRequest('coupons', NEWEST_FIRST);
export const claimCoupon = claimRequest('coupons/claim');

export const getPointHistories = listRequest('point-histories', NEWEST_FIRST);
export const getPointRewardList = listRequest('reward-points', NEWEST_FIRST);
export const exchangePoints = claimRequest('reward-points/exchange');

export const getMembershipList = listRequest('memberships', 'orderBy=grade');
export const getMembershipRewards = listRequest('reward-memberships', NEWEST_FIRST);
export const getChallengeList = listRequest('reward-challenges', NEWEST_FIRST);
export const claimReward = claimRequest('reward-memberships/claim');

export const allBlogs = listRequest('blogs', 'orderByDesc=date');
export const allFaqs = listRequest('faqs', 'orderBy=order');

/**
 * Asks for the one product with this id, in spite of the plural name, together with its images,
 * categories and variants. The id may be a string, so it is encoded before it goes into the query.
 */
export function allProducts(callback: Callback, context: Context, { id }: { id: Id }) {
  const relations = '$relations=[product_images,product_categories,product_variants]&$relations-type=fetch';
  const query = `status=1&id:eq=${encodePathPart(id)}&${relations}&deleted_at:isNull=true`;
  call('get', `api/web/products/${encodePathPart(context.shop_username)}?${query}`, callback, context);
}
