/*
 * Switches on a shop's referral settings and adds sample referrals, each with a row of traffic.
 * The statuses come straight from the samples and not through `grant`, so no limits are checked
 * and no customer's points change. The rewards are still calculated by `rewardsUnder` from the
 * settings saved just before. Customers with referral codes and at least two live coupons must
 * already exist.
 */
import { hoursAgo } from '../../data/times';
import type { Row, Store } from '../../store';
import { rewardsUnder, settingsOf } from './referralBook';

const flagged = (fraud_score: number, ...codes: string[]) => ({ fraud_score, fraud_flags: codes.map((code) => ({ code })) });

/** `referrer` is the index of a customer. The referred friend of the first sample has the index `FIRST_FRIEND`. */
const SAMPLES: [referrer: number, daysAgo: number, status: string, order: number | null, more?: object][] = [
  [1, 70, 'REWARDED', 245_000],
  [3, 55, 'REWARDED', 410_000],
  [2, 48, 'NOT_QUALIFIED', null, { status_reason: 'WINDOW_EXPIRED' }],
  [3, 40, 'REVERSED', 150_000, { status_reason: 'ORDER_REFUNDED' }],
  [0, 35, 'REJECTED', 55_000, { status_reason: 'OWNER_REJECTED', ...flagged(90, 'SAME_DEVICE', 'SAME_EMAIL') }],
  [1, 26, 'REWARDED', 185_000],
  [1, 22, 'REWARDED', 320_000],
  [4, 20, 'VOIDED', 98_000, { status_reason: 'ORDER_CANCELED' }],
  [3, 18, 'REWARDED', 275_000],
  [1, 15, 'REWARDED', 132_000],
  [5, 13, 'NOT_QUALIFIED', 32_000, { status_reason: 'BELOW_MIN' }],
  [1, 11, 'QUALIFIED', 164_000, { blocked_reason: 'CAP_MONTHLY' }],
  [4, 8, 'IN_REVIEW', 210_000, flagged(30, 'SAME_ADDRESS')],
  [0, 6, 'IN_REVIEW', 52_000, flagged(75, 'SAME_DEVICE', 'DISPOSABLE_PHONE')],
  [5, 5, 'IN_REVIEW', 88_000, flagged(45, 'IP_CLUSTER', 'VELOCITY')],
  [3, 2, 'QUALIFIED', 126_000],
  [2, 1, 'PENDING', null],
  [7, 0, 'PENDING', null],
];
/**
 * Each sample takes the next customer as the friend. The 18 samples use positions 6 to 23, so a
 * shop needs at least 24 customers.
 */
const FIRST_FRIEND = 6;

export function addReferrals(store: Store, shopRow: Row) {
  const customers = store.live('customers', 'shop_id', shopRow.id);
  const settings = store.change(settingsOf(store, shopRow), {
    enabled: 1,
    referrer_reward_type: 'POINTS',
    referrer_points: 1000,
    referred_reward_type: 'COUPON',
    referred_coupon_id: store.live('coupons', 'shop_id', shopRow.id)[1].id,
    min_order_amount: 50_000,
    hold_days: 3,
    max_rewards_per_referrer_month: 3,
    terms_text: 'Berlaku untuk pesanan pertama teman yang belum pernah berbelanja di toko kami.',
  });

  for (const [i, [referrer, days, status, order_amount, more]] of SAMPLES.entries()) {
    // The extra 2 hours put even a sample of day 0 in the past.
    const attributed = days * 24 + 2;
    // The hold ends 4 days after the referral. For the sample of 70 days that is 1682 - 96 = 1586
    // hours ago, and for the one of 2 days it is 46 hours ahead.
    const hold_until = order_amount && status !== 'NOT_QUALIFIED' ? hoursAgo(attributed - 4 * 24) : null;
    // Other statuses give undefined, which leaves `rewarded_at` null and the rewards empty.
    const granted = { REWARDED: 'GRANTED', REVERSED: 'REVERSED' }[status];
    // `more` is spread last, so a sample's reason or fraud flags replace the neutral values set
    // before it.
    store.add('referrals', {
      shop_id: shopRow.id,
      referrer_id: customers[referrer].id,
      referred_id: customers[FIRST_FRIEND + i].id,
      code: customers[referrer].referral_code,
      status,
      order_amount,
      attributed_at: hoursAgo(attributed),
      hold_until,
      rewarded_at: granted ? hold_until : null,
      status_reason: null,
      blocked_reason: null,
      ...flagged(0),
      rewards: granted
        ? rewardsUnder(store, settings, shopRow, order_amount ?? 0).map((reward) => ({ ...reward, status: granted }))
        : [],
      ...more,
    });
    // Shares run from 4 to 7 and visits from 2 to 4, so visits never exceed shares.
    store.add('referral-traffic', {
      shop_id: shopRow.id,
      shared: 4 + (i % 4),
      visits: 2 + (i % 3),
      created_at: hoursAgo(attributed),
    });
  }
}
