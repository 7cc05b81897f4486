/*
 * Works out which rewards a referral earns, whether the shop's limits allow them, and moves the
 * points. `grant` calculates the rewards from the settings and stores them on the referral.
 * `takeBack` works from those stored rewards, so later changes of the settings do not alter what
 * is reversed. The limits count referrals with the status REWARDED, so one that was taken back no
 * longer uses up a place or budget.
 */
import { sumOf } from '@/lib/numbers/number';
import { couponDiscount } from '@/lib/sale/coupon';
import { hoursAgo } from '../../data/times';
import { Refusal } from '../../shop';
import type { Row, Store } from '../../store';

/** The referral settings of a shop, and the rewards that follow from them. */

const SIDES = ['referrer', 'referred'] as const;

export const NEVER_SAVED = {
  enabled: 0,
  referrer_reward_type: 'NONE',
  referrer_points: 0,
  referrer_coupon_id: null,
  referred_reward_type: 'NONE',
  referred_points: 0,
  referred_coupon_id: null,
  min_order_amount: 0,
  qualify_window_days: 30,
  hold_days: 0,
  require_delivered: 0,
  max_rewards_per_referrer_month: null,
  max_rewards_total: null,
  budget_amount: null,
  reward_expiry_days: 90,
  terms_text: null,
};

/**
 * The first read for a shop adds a row with the defaults, so callers get a stored row that they
 * can change.
 */
export const settingsOf = (store: Store, shopRow: Row): Row =>
  store.live('referral-settings', 'shop_id', shopRow.id)[0] ??
  store.add('referral-settings', { ...NEVER_SAVED, shop_id: shopRow.id });

type Reward = { side: string; reward_type: string; points: number; cost: number; status: string };

export function rewardsUnder(store: Store, settings: Record<string, unknown>, shopRow: Row, orderAmount: number): Reward[] {
  // An empty array drops a side, so the result has zero to two rewards.
  return SIDES.flatMap((side) => {
    const reward_type = String(settings[`${side}_reward_type`]);
    const reward = { side: side.toUpperCase(), reward_type, status: 'GRANTED' };
    const points = Number(settings[`${side}_points`]);
    // A point costs the shop one rupiah.
    if (reward_type === 'POINTS') return { ...reward, points, cost: points };
    if (reward_type !== 'COUPON') return [];
    const coupon = store.live('coupons', 'shop_id', shopRow.id).find(({ id }) => id === Number(settings[`${side}_coupon_id`]));
    // `grant` calls this before it changes anything, so a missing coupon leaves the referral as it
    // was.
    if (!coupon) throw new Refusal(422, 'COUPON_INVALID', 'Kupon tidak berlaku');
    return { ...reward, points: 0, cost: couponDiscount(coupon, orderAmount) };
  });
}

export const costOf = (rewards: Reward[]): number => sumOf(rewards, 'cost');

/**
 * Returns the first limit that is reached, or null. The referral itself does not have the status
 * REWARDED yet, so it is not counted. A limit of null means no limit.
 */
function blockOf(store: Store, shopRow: Row, referral: Row, cost: number): string | null {
  const { max_rewards_per_referrer_month, max_rewards_total, budget_amount } = settingsOf(store, shopRow);
  const rewarded = store.live('referrals', 'shop_id', shopRow.id).filter(({ status }) => status === 'REWARDED');
  // The month is a moving window of 720 hours, not a calendar month.
  const lately = rewarded.filter((row) => row.referrer_id === referral.referrer_id && row.rewarded_at > hoursAgo(30 * 24));
  if (lately.length >= (max_rewards_per_referrer_month ?? Infinity)) return 'CAP_MONTHLY';
  if (rewarded.length >= (max_rewards_total ?? Infinity)) return 'CAP_TOTAL';
  // Reaching the budget exactly is allowed: with 100 000 and 95 000 used, a cost of 5000 passes
  // and 5001 is blocked.
  return costOf(rewarded.flatMap((row) => row.rewards)) + cost > (budget_amount ?? Infinity) ? 'BUDGET' : null;
}

function movePoints(store: Store, referral: Row, sign: 1 | -1) {
  for (const { side, points } of referral.rewards as Reward[]) {
    // The side selects `referrer_id` or `referred_id`. Coupon rewards carry 0 points and leave the
    // balance unchanged.
    const customer = store.find('customers', referral[`${side.toLowerCase()}_id`])!;
    // The customer may already have spent the points, so the balance stops at 0.
    customer.points = Math.max(0, customer.points + sign * points);
  }
}

/** Grants the rewards of a referral, unless a limit is reached or the budget would be exceeded. */
export function grant(store: Store, shopRow: Row, referral: Row) {
  const rewards = rewardsUnder(store, settingsOf(store, shopRow), shopRow, referral.order_amount);
  const blocked_reason = blockOf(store, shopRow, referral, costOf(rewards));
  if (blocked_reason) return void store.change(referral, { status: 'QUALIFIED', blocked_reason });
  // Must come before `movePoints`, which reads the rewards from the referral. `blocked_reason` is
  // null here and clears the reason of an earlier attempt.
  store.change(referral, { status: 'REWARDED', blocked_reason, rewards, rewarded_at: hoursAgo(0) });
  movePoints(store, referral, 1);
}

/**
 * The status is not checked here, so callers must pass a referral whose rewards were granted.
 * Taking back 1000 points from a balance of 300 leaves 0.
 */
export function takeBack(store: Store, referral: Row) {
  const rewards = referral.rewards.map((reward: Reward) => ({ ...reward, status: 'REVERSED' }));
  store.change(referral, { status: 'REVERSED', status_reason: 'OWNER_REVERSED', rewards });
  movePoints(store, referral, -1);
}
