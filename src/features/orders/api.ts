import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { fetchList } from '@/core/api/fetchList';
import { buildLegacyListQuery, type ListPage, parseLegacyListResponse } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import type { CreateSaleRequest, SaleRecord } from './records';
import { statusNamed } from './stages';

export type SalesParams = {
  search?: string;
  page?: number;
  limit?: number;
  statuses?: readonly string[];
  sellerId?: number | null;
};

export const saleKeys = {
  all: ['sales'] as const,
  detail: (id: number | null) => ['sales', 'detail', id] as const,
  options: ['sale-options'] as const,
};

/** What a sale, its cancelling or its refund moves on other pages: takings, debts, points, earnings, bookings, and stock. */
export const MOVED_BY_A_SALE = [
  ['report-overview'],
  ['profit-loss'],
  ['credit'],
  ['customers'],
  ['commission'],
  ['sellers'],
  ['bookings'],
  ['booking-calendar'],
  ['rentals'],
  ['products', {}],
  ['stock-products'],
  ['stock-alerts'],
];

export async function fetchSales(params: SalesParams, signal?: AbortSignal): Promise<ListPage<SaleRecord>> {
  const { page, limit, statuses = [], sellerId } = params;
  const typed = params.search?.trim().replace(/^#/, '');
  const search = typed && (statusNamed(typed) ?? typed);
  const query = buildLegacyListQuery({
    page,
    limit,
    relations: '[customers]',
    relationsType: 'join',
    orderBy: 'sales.id',
    orderDirection: 'desc',
    datatable: false,
    filters: {
      'sales.deleted_at:isNull': true,
      'sales_no|customers.fullname|sales.status:ilike': search && `%${search}%`,
      'sales.status:in': statuses.join(','),
      seller_id: sellerId || null,
    },
  });
  return parseLegacyListResponse(await apiRequest<SaleRecord[]>(`sales?${query}`, { signal }));
}

/** The shop's orders, newest first. The last list stays while another one loads; a search that is typed over is called off. */
export const useSalesQuery = (params: SalesParams = {}) =>
  useQuery({
    queryKey: [...saleKeys.all, params],
    queryFn: ({ signal }) => fetchSales(params, signal),
    placeholderData: keepPreviousData,
  });

async function countNeedsAction(sellerId?: number | null) {
  const newestOf = (status: string, relations?: string) =>
    fetchList<SaleRecord>('sales', {
      limit: 200,
      relations,
      relationsType: 'subquery',
      orderBy: 'id',
      orderDirection: 'desc',
      datatable: false,
      filters: { 'deleted_at:isNull': true, 'status:in': status, seller_id: sellerId || null },
    });
  const [paid, waiting] = await Promise.all([newestOf('PAID'), newestOf('PAYMENT-WAITING', '[payment_customers]')]);
  return {
    paid: paid.total - paid.rows.filter(({ refund_status }) => refund_status === 'FULL').length,
    proof: waiting.rows.filter(({ payment_customers }) => payment_customers?.proof_url).length,
  };
}

/** How many orders wait to be shipped, and how many of the newest unpaid ones for their proof of payment to be checked. */
export const useSalesNeedsActionQuery = (sellerId?: number | null) =>
  useQuery({ queryKey: [...saleKeys.all, 'needs-action', sellerId ?? null], queryFn: () => countNeedsAction(sellerId) });

const createSale = async (body: CreateSaleRequest) =>
  dataOf<SaleRecord>(await apiRequest('sales', { method: 'POST', body }), 'Unable to create sale');

export function useCreateSaleMutation() {
  const cache = useQueryClient();
  return useWrite(
    (body: CreateSaleRequest) => {
      // The next form must not count on points that this sale spends.
      if (body.use_points) cache.invalidateQueries({ queryKey: saleKeys.options, refetchType: 'none' });
      return createSale(body);
    },
    [saleKeys.all, ...MOVED_BY_A_SALE],
  );
}

type StatusMove = { id: number; status: string };

const updateSaleStatus = async ({ id, status }: StatusMove) =>
  dataOf(await apiRequest(`sales/${id}`, { method: 'PUT', body: { status } }), 'Unable to update the order status');

/** A cancelled order also gives the customer's points back, and takes back its invoice if it was on account. */
export function useUpdateSaleStatusMutation() {
  const cache = useQueryClient();
  return useWrite(
    async ({ id, status }: StatusMove) => {
      await updateSaleStatus({ id, status });
      cache.setQueryData<SaleRecord>(saleKeys.detail(id), (detail) => detail && { ...detail, status });
    },
    [saleKeys.all, saleKeys.options, ['notifications'], ...MOVED_BY_A_SALE],
  );
}
