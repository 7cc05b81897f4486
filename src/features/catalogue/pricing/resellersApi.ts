import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { buildLegacyListQuery, containing, type ListParams, parseLegacyListResponse } from '@/core/api/listQuery';
import { madeOf } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { fetchCustomerNames } from '@/core/lookups/customerNames';

export type ResellerRecord = {
  id: number;
  customer_id?: number | null;
  /** 1 while the customer gets reseller prices. */
  status?: number | null;
  notes?: string | null;
  customers?: { fullname?: string | null } | null;
};
type ResellerPayload = { customer_id: number | null; status: number; notes: string };

const resellerKeys = { all: ['resellers'] as const, list: (params: ListParams) => ['resellers', params] as const };

async function fetchResellers({ search, page, limit = 20 }: ListParams) {
  const query = buildLegacyListQuery({
    page,
    limit,
    select: 'resellers.id, customers.fullname, resellers.notes, resellers.status, resellers.customer_id',
    relations: '[customers]',
    relationsType: 'join',
    orderBy: 'resellers.id',
    orderDirection: 'desc',
    filters: {
      'resellers.deleted_at:isNull': true,
      'customers.fullname|resellers.notes|resellers.status:ilike': containing(search),
    },
  });
  const [list, customers] = await Promise.all([apiRequest<ResellerRecord[]>(`resellers?${query}`), fetchCustomerNames()]);
  return { ...parseLegacyListResponse(list), customers };
}

const reseller = writesOf<ResellerPayload>('resellers', 'reseller');

export const useResellersQuery = (params: ListParams) =>
  useQuery({ queryKey: resellerKeys.list(params), queryFn: () => fetchResellers(params), meta: madeOf('customers') });
export const useCreateResellerMutation = () => useWrite(reseller.create, [resellerKeys.all]);
export const useUpdateResellerMutation = () => useWrite(reseller.update, [resellerKeys.all]);
export const useDeleteResellerMutation = () => useWrite(reseller.remove, [resellerKeys.all]);
