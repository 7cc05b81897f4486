import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListParams, type ListQuery } from '@/core/api/listQuery';
import { madeOf } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { allOf } from '@/core/lookups/allOf';
import { fetchCouponOptions } from '@/core/lookups/couponOptions';
import type { MemberLevel } from './levelsApi';

/** What points buy: for every customer a coupon, for the members of one level a coupon or points. */

export type RewardBody = {
  reward_type: string;
  coupon_id: number | null;
  qty: number;
  price_point: number;
  /** Days; 0 never ends. */
  expired_period: number;
  notes: string;
  status: number;
};

type Reward = { id: number; coupons?: { coupon_name?: string | null } | null } & {
  [Field in keyof RewardBody]?: RewardBody[Field] | null;
};

export type MembershipReward = Reward & {
  membership_id?: number | null;
  memberships?: { membership_name?: string | null } | null;
};

/** Its own three fields are not asked for. Where they come, they count before the others. */
export type PointReward = Reward & {
  points_required?: number | null;
  is_active?: boolean | number | null;
  reward_description?: string | null;
};

const LEVEL_REWARDS_KEY = ['membership-rewards'];
const POINT_REWARDS_KEY = ['point-rewards'];

function fetchNewestFirst<Row>(path: string, { page, limit = 20 }: ListParams, list: ListQuery) {
  return fetchList<Row>(path, { ...list, page, limit, relationsType: 'join', orderDirection: 'desc' });
}

async function fetchMembershipRewards(params: ListParams) {
  const [page, coupons, memberships] = await Promise.all([
    fetchNewestFirst<MembershipReward>('reward-memberships', params, {
      select:
        'reward_memberships.id, memberships.membership_name, coupons.coupon_name, reward_type, qty, notes, reward_memberships.status, coupon_id, membership_id, price_point, expired_period',
      relations: '[coupons, memberships]',
      orderBy: 'reward_memberships.id',
      filters: {
        'reward_memberships.deleted_at:isNull': true,
        'memberships.membership_name|coupons.coupon_name|reward_type|notes:ilike': containing(params.search),
      },
    }),
    fetchCouponOptions(),
    allOf<MemberLevel>('memberships', 'membership_name', 'Unable to load memberships'),
  ]);
  return { ...page, coupons, memberships };
}

const fetchPointRewardPage = (params: ListParams) =>
  fetchNewestFirst<PointReward>('reward-points', params, {
    select: 'reward_points.id, coupons.coupon_name, price_point, reward_type, qty, notes, status, expired_period, coupon_id',
    relations: '[coupons]',
    orderBy: 'reward_points.id',
    filters: {
      'reward_points.deleted_at:isNull': true,
      'coupons.coupon_name|price_point|reward_type|notes:ilike': containing(params.search),
    },
  });

async function fetchPointRewards(params: ListParams) {
  const [page, coupons] = await Promise.all([fetchPointRewardPage(params), fetchCouponOptions()]);
  return { ...page, coupons };
}

export const fetchPointRewardNow = (id: number) => fetchRowNow<PointReward>('reward-points', id);
export const fetchMembershipRewardNow = (id: number) => fetchRowNow<MembershipReward>('reward-memberships', id);

const ofLevels = writesOf<RewardBody & { membership_id: number | null }>('reward-memberships', 'membership reward');

export const useMembershipRewardsQuery = (params: ListParams = {}) =>
  useQuery({
    queryKey: [...LEVEL_REWARDS_KEY, params],
    queryFn: () => fetchMembershipRewards(params),
    meta: madeOf('coupons', 'memberships'),
  });
export const useCreateMembershipRewardMutation = () => useWrite(ofLevels.create, [LEVEL_REWARDS_KEY]);
export const useUpdateMembershipRewardMutation = () => useWrite(ofLevels.update, [LEVEL_REWARDS_KEY]);
export const useDeleteMembershipRewardMutation = () => useWrite(ofLevels.remove, [LEVEL_REWARDS_KEY]);

const ofPoints = writesOf<RewardBody>('reward-points', 'point reward');

export const usePointRewardsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...POINT_REWARDS_KEY, params], queryFn: () => fetchPointRewards(params), meta: madeOf('coupons') });
export const useCreatePointRewardMutation = () => useWrite(ofPoints.create, [POINT_REWARDS_KEY]);
export const useUpdatePointRewardMutation = () => useWrite(ofPoints.update, [POINT_REWARDS_KEY]);
export const useDeletePointRewardMutation = () => useWrite(ofPoints.remove, [POINT_REWARDS_KEY]);
