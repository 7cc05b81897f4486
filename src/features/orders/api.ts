import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { buildLegacyListQuery, type ListPage, parseLegacyListResponse } from '@/core/api/listQuery';

type Amount = number | string | null;

/** An order, as lists show it. */
export type SaleRecord = {
  id: number;
  sales_no?: string | null;
  status?: string | null;
  customers?: { fullname?: string | null } | null;
  /** Kept on the order itself, for one without a known customer. */
  customer_name?: string | null;
  total_price?: Amount;
  gross_total?: Amount;
  price?: Amount;
};

export type SalesParams = { search?: string; page?: number; limit?: number; statuses?: string[]; sellerId?: number | null };

export async function fetchSales(params: SalesParams): Promise<ListPage<SaleRecord>> {
  const { page, limit, statuses = [], sellerId } = params;
  const search = params.search?.trim();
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
  return parseLegacyListResponse(await apiRequest<SaleRecord[]>(`sales?${query}`));
}

/** The shop's orders, newest first. The last list stays while another one loads. */
export const useSalesQuery = (params: SalesParams = {}) =>
  useQuery({ queryKey: ['sales', params], queryFn: () => fetchSales(params), placeholderData: keepPreviousData });

export const saleCustomerName = ({ customers, customer_name }: SaleRecord): string | null =>
  customers?.fullname?.trim() || customer_name?.trim() || null;
