/*
 * Loads, previews, saves and deletes customer segments, and loads the choices that their rules
 * refer to. The fetch functions bring responses into a fixed shape, and the query hooks cache them
 * under keys that start with `SEGMENTS`. `segmentRecord` connects a stored segment with the
 * editor: its rules become conditions when it is opened and rules again when it is saved.
 */
import { skipToken, useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { ApiError, listOf } from '@/core/api/envelope';
import { fetchList } from '@/core/api/fetchList';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { containing, type ListParams } from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { fetchAllRows } from '@/core/lookups/fetchAllRows';
import { fetchProductNames } from '@/features/catalogue/products/optionLists';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import type { CustomerRecord } from '../records/api';
import { buildRules, conditionsOf, parseSegmentRules, type SegmentOption, type SegmentOptions, type SegmentRules } from './rules';
import { faultText } from './ruleTexts';

/** A stored segment. `rules` has one of several formats, so read it with `parseSegmentRules`. */
export type CustomerSegment = { id: number; name?: string | null; rules?: unknown };

export type SegmentPreview = { count: number; sample: { id: number; fullname?: string | null; phone_masked?: string | null }[] };

/**
 * Serves as the API path and as the first part of each query key in this module. Marking
 * `[SEGMENTS]` as stale therefore covers the lists, choices, previews and customers together.
 */
const SEGMENTS = 'customer-segments';

function fetchSegments({ search, page, limit = 20 }: ListParams) {
  const filters = { 'name:ilike': containing(search) };
  return fetchList<CustomerSegment>(SEGMENTS, { page, limit, orderBy: 'id', orderDirection: 'desc', filters });
}

const fetchAllSegments = async () =>
  listOf<CustomerSegment>(await apiRequest(`${SEGMENTS}?limit=0&orderBy=name`), 'Unable to load customer segments');

/**
 * The name is in a different column for each table, so `optionsOf` below receives the column name
 * and reads it from the row. A row without a name gets its ID as label, such as "#12".
 */
type NamedRow = { id: number } & Record<string, unknown>;

/** Resolves to null if the request fails, so that the other lists still load. */
const optionsOf = (request: Promise<NamedRow[]>, name: string): Promise<SegmentOption[] | null> =>
  request.then(
    (rows) => rows.map((row) => ({ id: Number(row.id), label: String(row[name] || `#${row.id}`) })),
    () => null,
  );

async function fetchSegmentOptions(): Promise<SegmentOptions> {
  const levels = apiRequest(
    'memberships?memberships.deleted_at:isNull=true&limit=0&orderBy=membership_name&$select=id, membership_name',
  );
  const columns = 'product_categories.id, product_categories.product_category_name';
  // The three lists load side by side. `listOf` runs inside the promise given to `optionsOf`, so
  // an error that it throws also becomes null and does not reject the whole result.
  const [memberships, products, categories] = await Promise.all([
    optionsOf(
      levels.then((response) => listOf(response, 'Unable to load memberships')),
      'membership_name',
    ),
    optionsOf(fetchProductNames(), 'product_name'),
    optionsOf(
      fetchAllRows('product-categories', 'product_category_name', 'Unable to load categories', columns),
      'product_category_name',
    ),
  ]);
  return { memberships, products, categories };
}

async function previewSegment(rules: SegmentRules): Promise<SegmentPreview> {
  const response = await apiRequest(`${SEGMENTS}/preview`, { method: 'POST', body: { rules } });
  // Throw a plain `Error`, so that the query below retries. After an `ApiError` below status 500, the query would not retry.
  if (response.status === false) throw new Error(response.message || 'Unable to preview segment');
  // Accepts the result either inside `data` or at the top level of the response.
  const { count, sample } = (response.data ?? response) as Partial<SegmentPreview>;
  return { count: num(count), sample: rowsOf(sample) };
}

/**
 * Without metadata, the result is one page with no neighbours: `pageTotal` is at least 1, and both
 * flags are false.
 */
async function fetchSegmentCustomers(id: number, page: number, perPage: number) {
  const response = await apiRequest(`${SEGMENTS}/${id}/customers?page=${page}&per_page=${perPage}`);
  return {
    rows: listOf<CustomerRecord>(response, 'Unable to load segment customers'),
    total: num(response.metadata?.item_total),
    pageTotal: Math.max(1, num(response.metadata?.page_total)),
    hasNext: Boolean(response.metadata?.has_next_page),
    hasPrev: Boolean(response.metadata?.has_prev_page),
  };
}

export const useCustomerSegmentsQuery = (params: ListParams) =>
  useQuery({ queryKey: [SEGMENTS, 'list', params], queryFn: () => fetchSegments(params) });

export const useAllCustomerSegmentsQuery = () => useQuery({ queryKey: [SEGMENTS, 'all'], queryFn: fetchAllSegments });

/**
 * The choices stay fresh for five minutes (300,000 ms). `meta` names the lists whose rows are
 * copied into this result.
 */
export const useSegmentOptionsQuery = (enabled = true) =>
  useQuery({
    queryKey: [SEGMENTS, 'options'],
    queryFn: fetchSegmentOptions,
    meta: containsRowsOf('memberships', 'products', 'product-categories'),
    enabled,
    staleTime: 300_000,
  });

/**
 * The rules are part of the key, so a late response is stored under its own rules and cannot
 * replace the result for newer ones. Returning to earlier rules within 30 seconds uses the cached
 * result. With null, no request is sent.
 */
export const useSegmentPreviewQuery = (rules: SegmentRules | null) =>
  useQuery({
    queryKey: [SEGMENTS, 'preview', rules && JSON.stringify(rules)],
    queryFn: rules ? () => previewSegment(rules) : skipToken,
    staleTime: 30_000,
    // Allows one retry: `failures` is 0 after the first failure and 1 after the second. An
    // `ApiError` with status 404 is not retried, while one with status 500 is.
    retry: (failures, error) => failures < 1 && !(error instanceof ApiError && error.status < 500),
  });

/**
 * The page and its size are part of the key, so each page is cached separately. Without an ID, the
 * query does not run.
 */
export const useSegmentCustomersQuery = (id: number | undefined, page: number, perPage = 20) =>
  useQuery({
    queryKey: [SEGMENTS, 'customers', id, page, perPage],
    queryFn: id ? () => fetchSegmentCustomers(id, page, perPage) : skipToken,
  });

const baseRecord = plainRecord(SEGMENTS, 'segment', {
  // Also gives the values for a new segment: without an argument, the ID is undefined, the name is
  // empty and the conditions come from undefined rules.
  values: (segment?: CustomerSegment) => ({
    id: segment?.id,
    name: segment?.name ?? '',
    conditions: conditionsOf(parseSegmentRules(segment?.rules)),
  }),
  // `buildRules` adds either `rules` or `error` to the payload. `update` below relies on this to
  // recognise conditions that cannot be saved.
  payload: ({ name, conditions }) => ({ name: name.trim(), ...buildRules(conditions, { strict: true }) }),
  // Do not use `fetchRowNow`: it filters by `deleted_at`, and segments may not have this column.
  read: async (id) => throwIfDeleted((await fetchAllSegments()).find((row) => Number(row.id) === Number(id))),
  stale: [[SEGMENTS]],
});

/**
 * Replaces only `update` and takes the rest from `baseRecord`. The check must come before the call
 * to `baseRecord.update`, so that a payload with an error is never sent. The locale is read from
 * the store directly, because hooks cannot be used outside a component.
 */
export const segmentRecord: typeof baseRecord = {
  ...baseRecord,
  async update(change) {
    // Changes from another device may have made the rules invalid. Without rules, the segment would contain every customer.
    if ('error' in change.payload) throw new Error(faultText(change.payload, useLocaleStore.getState().locale));
    return baseRecord.update(change);
  },
};

export const useDeleteCustomerSegmentMutation = () => useRecordDelete(segmentRecord);
