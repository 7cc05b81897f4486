import { useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest, readBeforeWrite } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { madeOf, readAgain } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { fetchCouponOptions } from '@/core/lookups/couponOptions';
import { isOn } from '@/lib/net/flags';

/** A task that the platform sets for the customers of all shops. */
type RewardChallengeMaster = {
  id: number;
  challenge_name?: string | null;
  title?: string | null;
  description?: string | null;
  /** Counts where the shop's reward names no coupon. */
  coupon_id?: number | null;
  coupons?: { coupon_name?: string | null } | null;
};

type ChallengeBody = {
  notes: string;
  reward_type: string;
  qty: number;
  is_qty_percent: number;
  max_amount: number;
  expired_period: number;
  coupon_id: number | null;
  status: number;
};

/** What this shop gives for one. */
type RewardChallenge = { mst_reward_challenge_id: number } & { [Field in keyof ChallengeBody]?: ChallengeBody[Field] | null };

export type Challenge = RewardChallengeMaster & { reward: RewardChallenge };

const CHALLENGES_KEY = ['challenge-rewards'];

const fetchList = async <Row>(path: string, relation: string, failure: string) =>
  listOf<Row>(await apiRequest(`${path}?deleted_at:isNull=true&$relations=[${relation}]`), failure);

const fetchRewards = () =>
  fetchList<RewardChallenge>('reward-challenges', 'mst_reward_challenges', 'Unable to load reward challenges');

/** None where the shop has never touched that challenge. */
export const fetchChallengeRewardNow = async (id: number) =>
  (await readBeforeWrite(fetchRewards)).find((reward) => Number(reward.mst_reward_challenge_id) === id);

async function fetchChallengeRewards() {
  const [masters, rewards, coupons] = await Promise.all([
    fetchList<RewardChallengeMaster>('mst-reward-challenges', 'coupons', 'Unable to load master reward challenges'),
    fetchRewards(),
    fetchCouponOptions(),
  ]);
  const rewardOf = new Map(rewards.map((reward) => [Number(reward.mst_reward_challenge_id), reward]));
  const challenges = masters.map((master): Challenge => {
    const id = Number(master.id);
    return { ...master, id, reward: rewardOf.get(id) ?? { mst_reward_challenge_id: id, status: 0 } };
  });
  return { challenges, coupons };
}

type ChallengeRewardsData = Awaited<ReturnType<typeof fetchChallengeRewards>>;

const flip = async (id: number) =>
  dataOf(
    await apiRequest(`reward-challenges/toggle-activate/${id}`, { method: 'POST', body: {} }),
    'Unable to toggle challenge reward',
  );

const update = async ({ id, payload }: { id: number; payload: ChallengeBody }) =>
  dataOf(
    await apiRequest(`reward-challenges/mst/${id}`, { method: 'PUT', body: payload }),
    'Unable to update challenge reward config',
  );

export const useChallengeRewardsQuery = () =>
  useQuery({ queryKey: CHALLENGES_KEY, queryFn: fetchChallengeRewards, meta: madeOf('coupons') });
export const useUpdateChallengeRewardMutation = () => useWrite(update, [CHALLENGES_KEY]);

/** The back end flips a challenge. Answers how it stands then; nothing where that could not be read. */
export function useToggleChallengeRewardMutation() {
  const cache = useQueryClient();
  const toggle = useWrite(flip, [CHALLENGES_KEY]);
  return async ({ id, reward: shown }: Challenge): Promise<Challenge | undefined> => {
    // Flipped on another phone already, it would be flipped back.
    const now = await fetchChallengeRewardNow(id);
    await (isOn(now?.status) === isOn(shown.status) ? toggle(id) : readAgain(cache, CHALLENGES_KEY));
    const read = cache.getQueryState<ChallengeRewardsData>(CHALLENGES_KEY);
    return read?.error ? undefined : read?.data?.challenges.find((challenge) => challenge.id === id);
  };
}
