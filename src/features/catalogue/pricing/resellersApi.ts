import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { buildLegacyListQuery, containing, type ListParams, parseLegacyListResponse } from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import { fetchCustomerNames } from '@/core/lookups/customerNames';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';

export type ResellerRecord = {
  id: number;
  customer_id?: number | null;
  /** 1 if the reseller is active. */
  status?: number | null;
  notes?: string | null;
  customers?: { fullname?: string | null } | null;
};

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

export const resellerRecord = plainRecord('resellers', 'reseller', {
  values: (reseller?: ResellerRecord) => ({
    id: reseller?.id,
    customer_id: reseller?.customer_id || null,
    active: !reseller || Number(reseller.status) === 1,
    notes: reseller?.notes ?? '',
  }),
  payload: ({ customer_id, active, notes }) => ({ customer_id, status: Number(active), notes: notes.trim() }),
  stale: [resellerKeys.all],
});

export const useResellersQuery = (params: ListParams) =>
  useQuery({ queryKey: resellerKeys.list(params), queryFn: () => fetchResellers(params), meta: containsRowsOf('customers') });
export const useDeleteResellerMutation = () => useRecordDelete(resellerRecord);
