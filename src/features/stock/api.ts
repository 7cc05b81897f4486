import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { apiRequest, type RequestOptions } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { fetchAllPages } from '@/core/api/fetchAllPages';
import { buildLegacyListQuery, type ListQuery } from '@/core/api/listQuery';
import { usePagedQuery } from '@/core/api/usePagedQuery';
import { useWrite } from '@/core/api/useWrite';
import { withQuery } from '@/core/api/withQuery';
import { productKeys, VARIANTS_KEY } from '@/features/catalogue/products/api';
import { type StockSearchProduct, stockProductSearch } from '@/features/catalogue/products/productSearch';
import { STOCK_ALERTS_KEY } from '@/features/catalogue/products/stockAlertsApi';
import { isRecord } from '@/lib/net/http';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import {
  type AdjustmentFilters,
  type AdjustmentReason,
  type BulkAdjustmentRequest,
  type StockAdjustmentRecord,
  type StockAdjustmentRequest,
  type StockLossReport,
  type StockVariant,
  stockOf,
} from './adjustmentRecords';
import { envelopeError, stockRequest } from './errors';

export const stockKeys = {
  adjustments: ['stock-adjustments'] as const,
  lists: ['stock-adjustments', 'list'] as const,
  products: ['stock-products'] as const,
  variants: (productId: number | null) => ['stock-products', 'variants', productId] as const,
};

export const STALE_WITH_STOCK = [
  stockKeys.adjustments,
  stockKeys.products,
  productKeys.all,
  VARIANTS_KEY,
  [STOCK_ALERTS_KEY],
  // These queries contain the stock of ingredients.
  ['recipes'],
];

/** Sends a request. Throws if the response has no data, even if the back end reports success. */
async function requestData<T>(path: string, fallback: string, options?: RequestOptions) {
  const response = await stockRequest<T>(path, fallback, options);
  if (response.data == null) throw envelopeError(response, fallback);
  return { data: response.data, meta: response.metadata ?? {} };
}

const FILTERS = ['date_from', 'date_to', 'reason', 'direction', 'branch_id', 'opname_id', 'transfer_id', 'product_id'] as const;

export function adjustmentQuery(filters: AdjustmentFilters, paging: { page?: number; limit?: number } = {}): string {
  const values = [
    ...FILTERS.map((name) => [name, filters[name]]),
    ['search', filters.search?.trim()],
    ['page', paging.page ?? filters.page ?? 1],
    ['limit', paging.limit ?? filters.limit ?? 20],
  ];
  return new URLSearchParams(values.filter(([, value]) => (value ?? '') !== '').map((pair) => pair.map(String))).toString();
}

const readAdjustments = (filters: AdjustmentFilters, paging: { page: number; limit: number }, fallback: string) =>
  requestData<StockAdjustmentRecord[]>(`stock-adjustments?${adjustmentQuery(filters, paging)}`, fallback);

export const useStockAdjustmentsQuery = (filters: AdjustmentFilters) =>
  usePagedQuery(
    [...stockKeys.lists, filters],
    async (page) => {
      const { data, meta } = await readAdjustments(filters, { page, limit: 20 }, 'Unable to load stock adjustments');
      return { data, metadata: { ...meta, has_next_page: !!meta.has_next_page || page * 20 < num(meta.item_total) } };
    },
    { placeholderData: keepPreviousData },
  );

export const fetchAllAdjustments = (filters: AdjustmentFilters) =>
  fetchAllPages(async (paging) => {
    const { data, meta } = await readAdjustments(filters, paging, 'Unable to export stock adjustments');
    return { rows: rowsOf(data), meta };
  });

type ReportFilters = Pick<AdjustmentFilters, 'date_from' | 'date_to' | 'branch_id'>;

export const useStockLossReportQuery = ({ date_from, date_to, branch_id }: ReportFilters) =>
  useQuery({
    queryKey: [...stockKeys.adjustments, 'report', date_from ?? '', date_to ?? '', branch_id ?? 0],
    queryFn: async (): Promise<StockLossReport> => {
      const fallback = 'Unable to load the loss report';
      const { data } = await requestData<StockLossReport>(
        withQuery('stock-adjustments/report', { date_from, date_to, branch_id }),
        fallback,
      );
      if (!isRecord(data.totals)) throw new Error(fallback);
      return { ...data, by_reason: rowsOf(data.by_reason) };
    },
  });

export const useStockReasonsQuery = () =>
  useQuery({
    queryKey: [...stockKeys.adjustments, 'reasons'],
    queryFn: async () =>
      rowsOf((await requestData<AdjustmentReason[]>('stock-adjustments/reasons', 'Unable to load reasons')).data),
    staleTime: 3_600_000,
  });

const postData = async <T>(path: string, body: object, fallback: string) =>
  (await requestData<T>(path, fallback, { method: 'POST', body })).data;

export const useCreateStockAdjustmentMutation = () =>
  useWrite(
    (body: StockAdjustmentRequest) => postData<StockAdjustmentRecord>('stock-adjustments', body, 'Unable to save the adjustment'),
    STALE_WITH_STOCK,
  );

export const useBulkStockAdjustmentMutation = () =>
  useWrite(
    (body: BulkAdjustmentRequest) =>
      postData<StockAdjustmentRecord[]>('stock-adjustments/bulk', body, 'Unable to save the adjustments'),
    STALE_WITH_STOCK,
  );

async function readCurrentStock(table: string, ids: number[], filters?: ListQuery['filters']) {
  if (ids.length === 0) return new Map<number, number | null>();
  // For products, add the table to the column names, as `findProducts` does.
  const prefix = table === 'products' ? 'products.' : '';
  const query = buildLegacyListQuery({
    limit: 0,
    select: `${prefix}id, ${prefix}stock, ${prefix}stock_mode`,
    filters: { [`${prefix}id:in`]: ids.join(','), ...filters },
  });
  const rows = listOf<StockVariant>(await apiRequest(`${table}?${query}`), 'Unable to load the stock');
  return new Map(rows.map((row) => [Number(row.id), stockOf(row)]));
}

/** The stock of an item is null if it is unknown, or if each branch has its own stock. */
export async function fetchCurrentStock(items: readonly { product: StockSearchProduct; variantId: number | null }[]) {
  const itemsWithoutVariant = items.flatMap(({ product, variantId }) => (variantId ? [] : product));
  const idsOf = (kind: 'product' | 'ingredient') =>
    itemsWithoutVariant.filter((row) => !!Number(row.is_ingredient) === (kind === 'ingredient')).map(({ id }) => id);
  const [variants, products, ingredients] = await Promise.all([
    readCurrentStock(
      'product-variants',
      items.flatMap(({ variantId }) => variantId ?? []),
    ),
    readCurrentStock('products', idsOf('product')),
    readCurrentStock('products', idsOf('ingredient'), { 'products.is_ingredient:eq': 1 }),
  ]);
  return items.map(({ product: { id }, variantId }) => {
    const found = variantId ? variants.get(variantId) : (products.get(id) ?? ingredients.get(id));
    return found ?? null;
  });
}

export const useStockProductSearch = (term: string, enabled = true, ingredient = false) =>
  useQuery({ ...stockProductSearch(term.trim(), ingredient), enabled, placeholderData: keepPreviousData });

export const useProductVariantsQuery = (productId: number | null) =>
  useQuery({
    queryKey: stockKeys.variants(productId),
    queryFn: async () => {
      const query = new URLSearchParams({
        product_id: String(productId),
        'deleted_at:isNull': 'true',
        limit: '0',
        orderBy: 'product_variant_name',
        $select: 'id, product_id, product_variant_name, stock, sku, stock_mode',
      });
      return listOf<StockVariant>(await apiRequest(`product-variants?${query}`), 'Unable to load variants');
    },
    enabled: Boolean(productId),
  });
