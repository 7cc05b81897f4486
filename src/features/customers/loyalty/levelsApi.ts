import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListParams } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';

type LevelBody = {
  membership_name: string;
  /** A higher grade is a higher tier. */
  grade: number;
  color: string;
  minimum_transaction: number;
  status: number;
  membership_image_url: string | null;
};

export type MemberLevel = { id: number } & { [Field in keyof LevelBody]?: LevelBody[Field] | null };

const LEVELS_KEY = ['memberships'];

function fetchMemberships({ search, page, limit = 20 }: ListParams) {
  return fetchList<MemberLevel>('memberships', {
    page,
    limit,
    select:
      'id, membership_name, description, price, duration_days, benefits, is_active, grade, status, membership_image_url, minimum_transaction, color',
    orderBy: 'price',
    filters: { 'memberships.deleted_at:isNull': true, 'membership_name|grade|status:ilike': containing(search) },
  });
}

const writes = writesOf<LevelBody>('memberships', 'membership');

export const useMembershipsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...LEVELS_KEY, params], queryFn: () => fetchMemberships(params) });

export const useCreateMembershipMutation = () => useWrite(writes.create, [LEVELS_KEY]);
export const useUpdateMembershipMutation = () => useWrite(writes.update, [LEVELS_KEY]);
export const useDeleteMembershipMutation = () => useWrite(writes.remove, [LEVELS_KEY]);

export const fetchLevelNow = (id: number) => fetchRowNow<MemberLevel>('memberships', id);
