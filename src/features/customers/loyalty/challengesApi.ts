import { useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest, readBeforeWrite } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { containsRowsOf, readAgain } from '@/core/api/readAgain';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { fetchCouponOptions } from '@/core/lookups/couponOptions';
import { REWARD_TYPE } from '@/core/shop/options';
import { isOn } from '@/lib/net/flags';
import { figureText, num, wholeUnlessZero } from '@/lib/numbers/number';

/** A task that the platform offers to the customers of all shops. */
type RewardChallengeMaster = {
  id: number;
  challenge_name?: string | null;
  title?: string | null;
  description?: string | null;
  /** The default coupon, for shops that choose a coupon as the reward. */
  coupon_id?: number | null;
  coupons?: { coupon_name?: string | null } | null;
};

/** The reward that this shop gives for a task. */
type RewardChallenge = {
  mst_reward_challenge_id: number;
  notes?: string | null;
  reward_type?: string | null;
  qty?: number | null;
  is_qty_percent?: number | null;
  max_amount?: number | null;
  expired_period?: number | null;
  coupon_id?: number | null;
  status?: number | null;
};

export type Challenge = RewardChallengeMaster & { reward: RewardChallenge };

const CHALLENGES_KEY = ['challenge-rewards'];

const fetchList = async <Row>(path: string, relation: string, failure: string) =>
  listOf<Row>(await apiRequest(`${path}?deleted_at:isNull=true&$relations=[${relation}]`), failure);

const fetchRewards = () =>
  fetchList<RewardChallenge>('reward-challenges', 'mst_reward_challenges', 'Unable to load reward challenges');

async function fetchChallenges() {
  const [masters, rewards] = await Promise.all([
    fetchList<RewardChallengeMaster>('mst-reward-challenges', 'coupons', 'Unable to load master reward challenges'),
    fetchRewards(),
  ]);
  const rewardOf = new Map(rewards.map((reward) => [Number(reward.mst_reward_challenge_id), reward]));
  return masters.map((master): Challenge => {
    const id = Number(master.id);
    return { ...master, id, reward: rewardOf.get(id) ?? { mst_reward_challenge_id: id, status: 0 } };
  });
}

async function fetchChallengeRewards() {
  const [challenges, coupons] = await Promise.all([fetchChallenges(), fetchCouponOptions()]);
  return { challenges, coupons };
}

type ChallengeRewardsData = Awaited<ReturnType<typeof fetchChallengeRewards>>;

const toggleActivation = async (id: number) =>
  dataOf(
    await apiRequest(`reward-challenges/toggle-activate/${id}`, { method: 'POST', body: {} }),
    'Unable to toggle challenge reward',
  );

/** The record of a challenge's reward. `id` is the id of the platform's challenge, not of the reward. */
export const challengeRecord = storedRecord({
  values: ({ id, challenge_name, title, coupon_id, reward }: Partial<Challenge> = {}) => ({
    id,
    name: challenge_name || title,
    reward_type: reward?.reward_type || REWARD_TYPE.POINT,
    coupon_id: reward?.coupon_id ?? coupon_id ?? null,
    // Keep the decimals, because the quantity may be a percentage.
    qty: figureText(reward?.qty),
    is_qty_percent: isOn(reward?.is_qty_percent),
    max_amount: wholeUnlessZero(reward?.max_amount),
    expired_period: wholeUnlessZero(reward?.expired_period),
    notes: reward?.notes ?? '',
    status: Number(isOn(reward?.status)),
  }),
  payload: (values) => ({
    notes: values.notes,
    reward_type: values.reward_type,
    qty: num(values.qty),
    is_qty_percent: Number(values.is_qty_percent),
    max_amount: num(values.max_amount),
    expired_period: num(values.expired_period),
    coupon_id: values.reward_type === REWARD_TYPE.COUPON ? values.coupon_id : null,
    status: values.status,
  }),
  // If another device changes the type, 150 typed points must not become 150 coupons.
  fieldGroups: [['reward_type', 'coupon_id', 'qty', 'is_qty_percent', 'max_amount']],
  read: async (id) => throwIfDeleted((await fetchChallenges()).find((challenge) => challenge.id === id)),
  update: async ({ id, payload: body }) =>
    dataOf(await apiRequest(`reward-challenges/mst/${id}`, { method: 'PUT', body }), 'Unable to update challenge reward config'),
  stale: [CHALLENGES_KEY],
});

export const useChallengeRewardsQuery = () =>
  useQuery({ queryKey: CHALLENGES_KEY, queryFn: fetchChallengeRewards, meta: containsRowsOf('coupons') });

export function useToggleChallengeRewardMutation() {
  const cache = useQueryClient();
  const toggle = useWrite(toggleActivation, [CHALLENGES_KEY]);
  return async ({ id, reward: shownReward }: Challenge): Promise<Challenge | undefined> => {
    // The back end can only reverse the state. If another device has already switched the challenge, do not switch it back.
    const currentReward = (await readBeforeWrite(fetchRewards)).find((reward) => Number(reward.mst_reward_challenge_id) === id);
    await (isOn(currentReward?.status) === isOn(shownReward.status) ? toggle(id) : readAgain(cache, CHALLENGES_KEY));
    const listState = cache.getQueryState<ChallengeRewardsData>(CHALLENGES_KEY);
    // If the re-read has failed, the list still contains the old challenge.
    return listState?.error ? undefined : listState?.data?.challenges.find((challenge) => challenge.id === id);
  };
}
