import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { buildLegacyListQuery, containing, type ListParams, parseLegacyListResponse } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';

export type ResellerRecord = {
  id: number;
  customer_id?: number | null;
  /** 1 while the customer gets reseller prices. */
  status?: number | null;
  notes?: string | null;
  customers?: { fullname?: string | null } | null;
};
export type CustomerName = { id: number; fullname?: string | null };
type ResellerPayload = { customer_id: number | null; status: number; notes: string };

const resellerKeys = { all: ['resellers'] as const, list: (params: ListParams) => ['resellers', params] as const };

const CUSTOMERS = 'customers?deleted_at:isNull=true&limit=0&orderBy=fullname&$select=customers.id, customers.fullname';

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
  const [list, customers] = await Promise.all([apiRequest<ResellerRecord[]>(`resellers?${query}`), apiRequest(CUSTOMERS)]);
  return { ...parseLegacyListResponse(list), customers: listOf<CustomerName>(customers, 'Unable to load customers') };
}

const reseller = writesOf<ResellerPayload>('resellers', 'reseller');

export const useResellersQuery = (params: ListParams) =>
  useQuery({ queryKey: resellerKeys.list(params), queryFn: () => fetchResellers(params) });
export const useCreateResellerMutation = () => useWrite(reseller.create, [resellerKeys.all]);
export const useUpdateResellerMutation = () => useWrite(reseller.update, [resellerKeys.all]);
export const useDeleteResellerMutation = () => useWrite(reseller.remove, [resellerKeys.all]);
