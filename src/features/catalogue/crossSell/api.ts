/*
 * Reads and writes cross-sell data and keeps the query cache in step with the back end. Requests
 * go through one helper that keeps only data and meta, and the hooks wrap it in queries or writes.
 * After a write, the settings are put straight into the cache, while changes to links or
 * suggestions mark cached reads as stale. The links of a product are also described as a stored
 * record, so that the editor can load, compare and save them as one list.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import type { RequestOptions } from '@/core/api/client';
import { isWriteUnconfirmed } from '@/core/api/send';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { t } from '@/core/i18n/translate';
import { isRecord } from '@/lib/net/http';
import { rowsOf } from '@/lib/net/responseBody';
import { joinWithDots } from '@/lib/text/joinWithDots';
import '@/texts/catalogue/crossSell';
import {
  type CrossSellLink,
  type CrossSellOverviewRow,
  type CrossSellPerformance,
  type CrossSellSettings,
  LINK_TYPES,
  linkTypeKey,
  type ProductCrossSellState,
  type SuggestionRefreshResult,
} from './crossSellRecords';
import { CrossSellError, crossSellCall } from './errors';
import { draftLinkOf, linksToSave, nameOf } from './linksDraft';

/**
 * Meta is partial, so readers need a fallback for each of its fields.
 */
type CrossSellResponse<Data, Meta> = { data: Data; meta: Partial<Meta> };
type SettingsResponse = CrossSellResponse<CrossSellSettings | null, { max_items_range: [number, number] }>;
type ProductResponse = CrossSellResponse<
  ProductCrossSellState,
  { max_links: number; computed_at: string | null; window_days: number }
>;
type OverviewResponse = CrossSellResponse<
  CrossSellOverviewRow[],
  { total: number; limit: number; computed_at: string | null; pairs_total: number }
>;
type PerformanceResponse = CrossSellResponse<CrossSellPerformance | null, { from: string; to: string }>;

export const OVERVIEW_PAGE = 20;

const ROOT = 'cross-sell';
/**
 * Query keys match by prefix. Invalidating `all` therefore also reaches the performance figures,
 * and `products` reaches the entry of each single product.
 */
const keys = {
  all: [ROOT],
  settings: [ROOT, 'settings'],
  overview: [ROOT, 'overview'],
  products: [ROOT, 'product'],
};

/**
 * Result is a cast and not a check. Data can still be missing or null, so each caller must handle
 * that itself.
 */
async function requestCrossSell<Result extends CrossSellResponse<unknown, object>>(
  path: string,
  fallback: string,
  options?: RequestOptions,
) {
  const { data, meta } = await crossSellCall(`${ROOT}/${path}`, fallback, options);
  return { data, meta } as Result;
}

const withLists = ({ data, meta }: ProductResponse): ProductResponse => ({
  data: { ...data, links: rowsOf(data.links), suggestions: rowsOf(data.suggestions) },
  meta,
});

async function fetchProduct(id: number) {
  const fallback = 'Unable to load cross-sell';
  const response = await requestCrossSell<ProductResponse>(`products/${id}`, fallback);
  // Without data, the product would seem to have no links, and a save could then delete its links.
  if (!isRecord(response.data)) throw new CrossSellError(fallback, 'FAILED');
  return withLists(response);
}

/**
 * Rows are filtered after the back end has cut the page, so a page can hold fewer rows than its
 * limit while meta.total stays as it was sent.
 */
async function fetchOverview(page: number, limit: number) {
  const { data, meta } = await requestCrossSell<OverviewResponse>(
    `products?page=${page}&limit=${limit}`,
    'Unable to load cross-sell products',
  );
  // Leave out rows without a product, because they cannot be opened.
  return { rows: rowsOf(data).filter((row) => row.product_id), meta };
}

export const useCrossSellSettingsQuery = () =>
  useQuery({
    queryKey: keys.settings,
    queryFn: () => requestCrossSell<SettingsResponse>('settings', 'Unable to load cross-sell settings'),
  });

/**
 * An id of 0 sends no request.
 */
export const useProductCrossSellQuery = (id: number) =>
  useQuery({ queryKey: [...keys.products, id], queryFn: () => fetchProduct(id), enabled: !!id });

/**
 * Page and limit are both in the key, so each combination has its own cache entry. The previous
 * page stays visible as a placeholder while the next one loads.
 */
export const useCrossSellOverviewQuery = (page: number, limit = OVERVIEW_PAGE) =>
  useQuery({
    queryKey: [...keys.overview, page, limit],
    queryFn: () => fetchOverview(page, limit),
    placeholderData: keepPreviousData,
  });

export const useCrossSellPerformanceQuery = (days: number) =>
  useQuery({
    queryKey: [ROOT, 'performance', days],
    queryFn: () => requestCrossSell<PerformanceResponse>(`performance?days=${days}`, 'Unable to load cross-sell performance'),
    placeholderData: keepPreviousData,
  });

/**
 * The returned function ends in one of three ways: an error is passed on to the caller, a response
 * without settings causes a re-read, and a response with settings goes directly into the cache.
 */
export function useUpdateCrossSellSettingsMutation() {
  const cache = useQueryClient();
  const write = useWrite(
    (body: Partial<CrossSellSettings>) =>
      requestCrossSell<SettingsResponse>('settings', 'Unable to save cross-sell settings', { method: 'PUT', body }),
    [],
  );
  return async (body: Partial<CrossSellSettings>) => {
    // The re-read is not awaited, so the caller gets the error without delay.
    const response = await write(body).catch((error) => {
      // The write may be saved, so re-read the settings.
      if (isWriteUnconfirmed(error)) cache.invalidateQueries({ queryKey: keys.all });
      throw error;
    });
    // Returning the promise keeps the caller waiting until the re-read ends, so its controls stay
    // disabled until then.
    if (!isRecord(response.data)) return cache.invalidateQueries({ queryKey: keys.settings });
    // Cancel running reads first, because their older responses could overwrite the new settings.
    await cache.cancelQueries({ queryKey: keys.settings });
    // A response without meta keeps the meta already in the cache. Otherwise a range of 2 to 6
    // would be lost after a save, and the settings card would go back to its default range.
    const hasMeta = Object.keys(response.meta).length > 0;
    cache.setQueryData<SettingsResponse>(keys.settings, (before) =>
      hasMeta ? response : { ...response, meta: before?.meta ?? {} },
    );
  };
}

/**
 * PUT replaces the whole list, POST adds one link.
 */
const writeLinks = (id: number, fallback: string, options: RequestOptions) =>
  requestCrossSell<ProductResponse>(`products/${id}/links`, fallback, options);

/** The links of a product, saved together as one list. */
export const linksRecord = storedRecord({
  // Without a product, this gives an empty list and no id.
  values: (product?: { id: number; links: CrossSellLink[] }) => ({
    id: product?.id,
    links: (product?.links ?? []).map(draftLinkOf),
  }),
  // The body holds only the links; the id goes into the path of the request.
  payload: ({ links }) => ({ links: linksToSave(links) }),
  rows: {
    links: {
      // Rows are matched by id and not by position, so a moved link still counts as the same link.
      identify: ({ id }) => id,
      describeRow: (link, locale) => joinWithDots(nameOf(link), t(locale, linkTypeKey(link.type)), link.label),
    },
  },
  displayOnly: ['product'],
  // Asks the back end and not the query cache, so a change made on another device is seen. If the
  // data is missing, fetchProduct throws, and the list is not taken for empty.
  read: async (id) => ({ id, links: (await fetchProduct(id)).data.links }),
  update: ({ id, payload: body }) => writeLinks(id, 'Unable to save cross-sell', { method: 'PUT', body }),
  stale: [keys.products, keys.overview],
});

/** Returns a function that adds a suggestion to the links and resolves to all links of the product. */
export const usePinSuggestionMutation = (productId: number) =>
  useWrite(async (related_product_id: number) => {
    // A pinned link starts with the first link type and no label.
    const body = { related_product_id, type: LINK_TYPES[0], label: null };
    const { data } = await writeLinks(productId, 'Unable to pin the suggestion', { method: 'POST', body });
    return rowsOf(data?.links);
  }, linksRecord.stale);

export function useUnlinkMutation(productId: number) {
  const cache = useQueryClient();
  return async (relatedId: number) => {
    // If this request fails, the error goes to the caller and nothing is invalidated.
    await requestCrossSell(`products/${productId}/links/${relatedId}`, 'Unable to remove the link', { method: 'DELETE' });
    await cache.invalidateQueries({ queryKey: keys.all });
  };
}

export function useRefreshSuggestionsMutation() {
  const cache = useQueryClient();
  return async (): Promise<SuggestionRefreshResult> => {
    const options = { method: 'POST', body: {} } as const;
    const { data } = await requestCrossSell<CrossSellResponse<SuggestionRefreshResult | null, object>>(
      'auto/refresh',
      'Unable to refresh suggestions',
      options,
    );
    // New suggestions can change any cross-sell read, so all are marked stale. The wait lasts
    // until the queries in use have been read again.
    await cache.invalidateQueries({ queryKey: keys.all });
    // A response without data counts as 0 pairs and 0 orders.
    return { pairs: data?.pairs ?? 0, total_orders: data?.total_orders ?? 0 };
  };
}
