import { keepPreviousData, skipToken, useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, filledRecordOf, recordOf } from '@/core/api/envelope';
import { sendWrite } from '@/core/api/sendWrite';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { withQuery } from '@/core/api/withQuery';
import { isRecord } from '@/lib/net/http';
import { rowsOf } from '@/lib/net/responseBody';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { productKeys } from '../products/api';
import { type CodedProduct, findProducts } from '../products/productSearch';
import { STOCK_ALERTS_KEY } from '../products/stockAlertsApi';
import { formOf, payloadOf } from './bundleForm';
import {
  type BundleListSummary,
  type BundlePayload,
  type BundlePreview,
  type BundleRecord,
  componentName,
  type SaleBundleLine,
  type StockMode,
} from './bundleRecord';
import { bundleErrorMessage } from './errors';

export type BundleListParams = { page: number; limit: number; search: string; stockMode: StockMode | ''; unavailable: boolean };
export type Direction = 'assemble' | 'disassemble';
export type ComponentProduct = CodedProduct & Record<'stock' | 'is_bundle' | 'is_ingredient', number | null>;

const ROOT = 'bundles';
/** A bundle is a product too, so its writes also invalidate the products. */
const STALE = [[ROOT], productKeys.all];

const withItems = <Record extends { items: unknown[] }>(record: Record): Record => ({ ...record, items: rowsOf(record.items) });

async function fetchBundles(path: string) {
  const { data, summary, metadata } = await apiRequest<BundleRecord[]>(path);
  return {
    rows: rowsOf(data).map(withItems),
    summary: isRecord(summary) ? (summary as BundleListSummary) : null,
    totalPages: Math.max(1, Number(metadata?.page_total) || 1),
  };
}

async function fetchPreview(body: object) {
  const response = await apiRequest('bundles/preview', { method: 'POST', body });
  const preview = withItems(recordOf<BundlePreview>(response, 'Unable to preview the bundle'));
  return { ...preview, warnings: rowsOf(preview.warnings) };
}

const fetchBundle = async (id: number) =>
  withItems(filledRecordOf<BundleRecord>(await apiRequest(`bundles/${id}`), 'Unable to load the bundle'));

const SAVE_FAILED = 'Unable to save the bundle';

export const bundleRecord = storedRecord({
  values: formOf,
  payload: payloadOf,
  fieldGroups: [['priceMode', 'price', 'discountType', 'discount']],
  rows: { lines: { identify: ({ id }) => id, describeRow: (line) => `${line.qty} × ${componentName(line)}` } },
  displayOnly: ['name', 'variant_name'],
  read: fetchBundle,
  create: (payload) => sendWrite<BundleRecord | null>('POST', ROOT, payload, SAVE_FAILED),
  update: ({ id, payload }) => sendWrite('PUT', `${ROOT}/${id}`, payload, SAVE_FAILED),
  stale: STALE,
  errorText: bundleErrorMessage,
});

const deleteBundle = (id: number) => sendWrite('DELETE', `${ROOT}/${id}`, undefined, 'Unable to delete the bundle');

async function assemble({ id, qty, note, direction }: { id: number; qty: number; note?: string; direction: Direction }) {
  const response = await apiRequest(`bundles/${id}/${direction}`, { method: 'POST', body: { qty, ...(note && { note }) } });
  return dataOf(response, `Unable to ${direction} the bundle`);
}

/** Without ids, recalculates every price that is out of date. */
async function reprice(ids: number[] = []) {
  const response = await apiRequest('bundles/reprice', { method: 'POST', body: ids.length > 0 ? { ids } : {} });
  return { updated: dataOf<{ updated?: number } | null>(response, 'Unable to refresh the prices')?.updated ?? 0 };
}

export const useBundlesSettingsQuery = () =>
  useQuery({
    queryKey: [ROOT, 'settings'],
    queryFn: async () => ({
      supported: (await apiRequest<{ supported?: boolean }>('bundles/settings')).data?.supported !== false,
    }),
    staleTime: 300_000,
  });

export function useBundlesQuery({ page, limit, search, stockMode, unavailable }: BundleListParams, enabled = true) {
  const query = withQuery('', { page, limit, search: search.trim(), stock_mode: stockMode, unavailable: Number(unavailable) });
  return useQuery({
    queryKey: [ROOT, 'list', query.slice(1)],
    queryFn: () => fetchBundles(`bundles${query}`),
    placeholderData: keepPreviousData,
    enabled,
  });
}

export const useBundleQuery = (id: number | null) =>
  useQuery({
    queryKey: [ROOT, 'detail', id],
    queryFn: id ? () => fetchBundle(id) : skipToken,
    // Do not keep the bundle in the cache, because a reopened editor must start with the current values.
    gcTime: 0,
  });

export function useBundlePreviewQuery(bundle: BundlePayload | null, id: number | null) {
  const body = bundle && { ...(id && { bundle_id: id }), ...bundle };
  return useQuery({
    queryKey: [ROOT, 'preview', JSON.stringify(body)],
    queryFn: body ? () => fetchPreview(body) : skipToken,
    placeholderData: keepPreviousData,
    retry: false,
  });
}

export const useSaleBundleLinesQuery = (saleId: number | null, enabled: boolean) =>
  useQuery({
    queryKey: [ROOT, 'sale-lines', saleId],
    queryFn: async () => rowsOf((await apiRequest<SaleBundleLine[]>(`bundles/sale-lines/${saleId}`)).data).map(withItems),
    enabled: enabled && saleId !== null,
    retry: false,
  });

const COMPONENT_FIELDS = ['id', 'product_name', 'sku', 'barcode', 'price', 'stock', 'is_bundle', 'is_ingredient'] as const;

/** The query that finds products for a bundle. A bundle cannot contain other bundles or ingredients. */
export const componentSearch = (term: string) => ({
  queryKey: [ROOT, 'component-search', term],
  queryFn: async () =>
    (await findProducts<ComponentProduct>(term, [...COMPONENT_FIELDS])).filter(
      ({ is_bundle, is_ingredient }) => !Number(is_bundle) && !Number(is_ingredient),
    ),
});

export const useDeleteBundleMutation = () =>
  useRecordDelete({
    remove: deleteBundle,
    // Do not re-read the deleted bundle, because the back end would respond "not found".
    stale: [[ROOT, 'list'], productKeys.all],
    errorText: bundleErrorMessage,
  });
export const useAssembleMutation = () => useWrite(assemble, [...STALE, [STOCK_ALERTS_KEY]]);
export const useRepriceMutation = () => useWrite(reprice, STALE);
