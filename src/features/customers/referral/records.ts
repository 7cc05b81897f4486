/** The data of the referral programme. The back end may send numbers as texts. */

export type Party = { id: number; name?: string | null; phone?: string | null };

export type Reward = { side: string; reward_type: string; points?: number | null; status?: string };

export type ReferralRecord = {
  id: number;
  status: string;
  /** The code of the referrer. */
  code?: string | null;
  referrer?: Party | null;
  /** The new customer who was referred. */
  referred?: Party | null;
  order_amount?: number | null;
  attributed_at?: string | null;
  hold_until?: string | null;
  rewarded_at?: string | null;
  status_reason?: string | null;
  /** Why a qualified referral has no reward yet, as a code. */
  blocked_reason?: string | null;
  fraud_flags?: { code: string }[] | null;
  fraud_score?: number | null;
  rewards?: Reward[] | null;
};

export type ReferralAction = 'approve' | 'reject' | 'reverse';

export const REWARD_TYPES = ['NONE', 'POINTS', 'COUPON'] as const;
export type RewardType = (typeof REWARD_TYPES)[number];

export type ReferralSettings = {
  enabled: number;
  referrer_reward_type: RewardType;
  referrer_points: number;
  referrer_coupon_id: number | null;
  referred_reward_type: RewardType;
  referred_points: number;
  referred_coupon_id: number | null;
  min_order_amount: number;
  qualify_window_days: number;
  hold_days: number;
  require_delivered: number;
  /** Null means no limit, here and in the two fields below. */
  max_rewards_per_referrer_month: number | null;
  max_rewards_total: number | null;
  budget_amount: number | null;
  reward_expiry_days: number;
  terms_text: string | null;
};

export type Funnel = Partial<Record<'shared' | 'visits' | 'registered' | 'ordered' | 'rewarded', number>> & {
  /** How many people go on to the next step, in percent. */
  rates?: Partial<Record<'visit_to_registered' | 'registered_to_ordered' | 'ordered_to_rewarded', number | null>> | null;
};

export type ReferralSummary = {
  funnel?: Funnel | null;
  reward_cost?: { standing?: number; reversed?: number } | null;
  revenue_from_referred?: number;
  revenue_per_reward_rupiah?: number | null;
  review_queue?: number | null;
  waiting_on_caps?: number;
  by_status?: Record<string, number> | null;
};

export type TopReferrer = { customer_id: number; name?: string | null; code?: string | null } & Partial<
  Record<'invited' | 'ordered' | 'rewarded' | 'revenue' | 'reward_cost', number | null>
>;
