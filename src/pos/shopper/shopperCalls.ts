import { type Callback, type Context, call, part, store } from '@/pos/data/api';

/** Requests that read the lists of the online store, or claim coupons and rewards. */

type Id = number | string;

/** Reads a whole list, without pages. `query` adds filters, whose values must be encoded. */
const list =
  (resource: string, order: string) =>
  (callback: Callback, context: Context, _body?: unknown, { query = '' }: { query?: string } = {}) =>
    call('get', `${store(context)}/${resource}?${order}&${query}`, callback, context);

const claim = (path: string) => (callback: Callback, context: Context, body: object, id: Id) =>
  call('post', `${store(context)}/${path}/${part(id)}`, callback, context, { body });

export type ListCall = ReturnType<typeof list>;
export type ClaimCall = ReturnType<typeof claim>;

const NEWEST = 'orderByDesc=id';

export const getMyCoupons = list('coupon-customers', NEWEST);
export const getCouponsList = list('coupons', NEWEST);
export const claimCoupon = claim('coupons/claim');

export const getPointHistories = list('point-histories', NEWEST);
export const getPointRewardList = list('reward-points', NEWEST);
export const exchangePoints = claim('reward-points/exchange');

export const getMembershipList = list('memberships', 'orderBy=grade');
export const getMembershipRewards = list('reward-memberships', NEWEST);
export const getChallengeList = list('reward-challenges', NEWEST);
export const claimReward = claim('reward-memberships/claim');

export const allBlogs = list('blogs', 'orderByDesc=date');
export const allFaqs = list('faqs', 'orderBy=order');

export function allProducts(callback: Callback, context: Context, { id }: { id: Id }) {
  const relations = '$relations=[product_images,product_categories,product_variants]&$relations-type=fetch';
  const query = `status=1&id:eq=${part(id)}&${relations}&deleted_at:isNull=true`;
  call('get', `api/web/products/${part(context.shop_username)}?${query}`, callback, context);
}
