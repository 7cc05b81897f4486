import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { fetchList } from '@/core/api/fetchList';
import { buildLegacyListQuery, type ListPage, parseLegacyListResponse } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import type { CreateSaleRequest, SaleRecord } from './records';
import { statusByName } from './stages';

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

/** The queries of other features that can change when an order is created or refunded, or when its status changes. */
export const STALE_AFTER_SALE = [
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
  const searchText = params.search?.trim().replace(/^#/, '');
  const search = searchText && (statusByName(searchText) ?? searchText);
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

export const useSalesQuery = (params: SalesParams = {}) =>
  useQuery({
    queryKey: [...saleKeys.all, params],
    queryFn: ({ signal }) => fetchSales(params, signal),
    placeholderData: keepPreviousData,
  });

async function countNeedsAction(sellerId?: number | null) {
  const { rows } = await fetchList<SaleRecord>('sales', {
    limit: 200,
    relations: '[payment_customers]',
    relationsType: 'subquery',
    orderBy: 'id',
    orderDirection: 'desc',
    datatable: false,
    filters: { 'deleted_at:isNull': true, 'status:in': 'PAYMENT-WAITING,PAID', seller_id: sellerId || null },
  });
  return {
    paid: rows.filter(({ status }) => status === 'PAID').length,
    proof: rows.filter(({ status, payment_customers }) => status === 'PAYMENT-WAITING' && payment_customers?.proof_url).length,
  };
}

/** Counts recent orders that wait for the shop: paid orders to ship, and unpaid orders with a proof of payment to check. */
export const useSalesNeedsActionQuery = (sellerId?: number | null) =>
  useQuery({ queryKey: [...saleKeys.all, 'needs-action', sellerId ?? null], queryFn: () => countNeedsAction(sellerId) });

const createSale = async (body: CreateSaleRequest) =>
  dataOf<SaleRecord>(await apiRequest('sales', { method: 'POST', body }), 'Unable to create sale');

export function useCreateSaleMutation() {
  const cache = useQueryClient();
  return useWrite(
    (body: CreateSaleRequest) => {
      // This sale spends points, so the next form must re-read the customers.
      if (body.use_points) cache.invalidateQueries({ queryKey: saleKeys.options, refetchType: 'none' });
      return createSale(body);
    },
    [saleKeys.all, ...STALE_AFTER_SALE],
  );
}

type StatusChange = { id: number; status: string };

const updateSaleStatus = async ({ id, status }: StatusChange) =>
  dataOf(await apiRequest(`sales/${id}`, { method: 'PUT', body: { status } }), 'Unable to update the order status');

/** Also invalidates `saleKeys.options`, because cancelling an order returns the points of the customer. */
export function useUpdateSaleStatusMutation() {
  const cache = useQueryClient();
  return useWrite(
    async ({ id, status }: StatusChange) => {
      await updateSaleStatus({ id, status });
      cache.setQueryData<SaleRecord>(saleKeys.detail(id), (detail) => detail && { ...detail, status });
    },
    [saleKeys.all, saleKeys.options, ['notifications'], ...STALE_AFTER_SALE],
  );
}
