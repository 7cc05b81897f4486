import { formatTemplate } from '@/lib/text/fillTemplate';
import type { CouponRecord } from '@/pos/data/couponRecord';
import type { Translate } from '@/pos/phrases/translate';

/** The records of points, levels and rewards, and functions that read them. */

type Amount = number | string | null;
type Named<Field extends string> = Partial<Record<Field, string | null>> | null;

export type PointHistoryEntry = {
  id: number;
  type?: string;
  amount?: Amount;
  source?: string | null;
  created_at?: string;
} & Partial<
  Record<'sales_id_earn' | 'sales_id_spend' | 'reward_membership_id' | 'reward_challenge_id' | 'reward_point_id', Amount> & {
    sales_earns: Named<'sales_no'>;
    sales_spends: Named<'sales_no'>;
    reward_memberships: { memberships?: Named<'membership_name'> } | null;
    reward_challenges: { mst_reward_challenges?: Named<'title'> } | null;
    reward_points: { coupons?: Named<'coupon_name'> } | null;
  }
>;

export type PointReward = { id: number; price_point?: Amount; coupons?: CouponRecord | null };

export type MemberLevel = {
  id: number;
  membership_name?: string;
  grade?: Amount;
  color?: string | null;
  minimum_transaction?: Amount;
};

/** A reward of any other type than "COUPON" gives points. */
type Reward = { id: number; reward_type?: string; qty?: Amount; coupons?: CouponRecord | null };
export type MembershipReward = Reward & { is_claimed?: unknown };
export type RewardChallenge = Reward & {
  is_qty_percent?: unknown;
  max_amount?: Amount;
  mst_reward_challenges?: Named<'title' | 'description' | 'url'>;
};

export const pointsText = (points: Amount | undefined, t: Translate) =>
  formatTemplate(t('{points} Points'), { points: Number(points) || 0 });

/** Returns the reason why the points were earned or spent, such as the name of a coupon. */
export function referenceOf(row: PointHistoryEntry, t: Translate): string {
  const coupon = row.reward_points?.coupons?.coupon_name;
  const references = [
    [row.sales_id_earn, row.sales_earns?.sales_no],
    [row.sales_id_spend, row.sales_spends?.sales_no],
    [row.reward_membership_id, row.reward_memberships?.memberships?.membership_name],
    [row.reward_challenge_id, row.reward_challenges?.mst_reward_challenges?.title],
    [row.reward_point_id, coupon && `${t('Coupon')} ${coupon}`],
  ] as const;
  return references.find(([id]) => Number(id))?.[1] || '-';
}

/** Returns the progress to the next level. At the highest level it is 100 percent. */
export function progressTo(next: MemberLevel | undefined, spent: number) {
  const needed = Number(next?.minimum_transaction) || 0;
  return { percent: needed > spent ? (spent / needed) * 100 : 100, remaining: Math.max(0, needed - spent) };
}
