/*
 * Builds the requests for product reviews and wraps them in TanStack Query hooks. Reads go through
 * `requestReviews`, or through `requestRecord` where a response without data must count as a
 * failure. Writes are plain async functions passed to `useWriteWithErrorText` together with query
 * keys and `reviewErrorMessage`. Paths and query keys share `ROOT`, so the key `[ROOT]` is a
 * prefix of every query key used here.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import type { RequestOptions } from '@/core/api/client';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { isResultUnknown } from '@/core/api/send';
import { byPageTotal, usePagedQuery } from '@/core/api/usePagedQuery';
import { withQuery } from '@/core/api/withQuery';
import { rowsOf } from '@/lib/net/responseBody';
import { reviewErrorMessage, reviewRequest } from './errors';
import type {
  BulkReviewResult,
  Moderation,
  ModerationMode,
  ProductReview,
  ReviewActionRequest,
  ReviewInboxFilters,
  ReviewReport,
  ReviewSettings,
  ReviewStats,
} from './records';

const ROOT = 'product-reviews';
/**
 * Shared constants, because the settings mutation must address exactly the same cache entries as
 * the queries.
 */
const STATS = [ROOT, 'stats'];
const SETTINGS = [ROOT, 'settings'];

const requestReviews = <T>(path: string, fallback: string, options?: RequestOptions) =>
  reviewRequest<T>(`${ROOT}/${path}`, fallback, options);

/**
 * Turns a response without data into an error with the fallback text, so callers can rely on
 * getting a record.
 */
async function requestRecord<T>(path: string, fallback: string, options?: RequestOptions): Promise<T> {
  const { data } = await requestReviews<T>(path, fallback, options);
  if (!data) throw new Error(fallback);
  return data;
}

/**
 * Flags become 1 or 0, and a 0 does not reach the URL, so an unset flag does not filter. `replied`
 * has three states and is therefore sent as a string: false becomes '0' and yields `replied=0`,
 * while null yields no parameter. The ratings 4 and 5 are joined to '4,5'. The search is trimmed
 * before it is cut to 100 characters, so leading spaces do not use up the limit. The sort order
 * 'newest' is left out.
 */
export const inboxPath = (filters: ReviewInboxFilters, page: number, limit: number) =>
  withQuery('inbox', {
    page,
    limit,
    status: filters.status,
    rating: filters.rating?.join(','),
    has_photos: Number(filters.has_photos),
    reported: Number(filters.reported),
    replied: typeof filters.replied === 'boolean' ? String(Number(filters.replied)) : null,
    featured: Number(filters.featured),
    product_id: filters.product_id,
    date_from: filters.date_from,
    date_to: filters.date_to,
    search: filters.search?.trim().slice(0, 100),
    sort: filters.sort === 'newest' ? null : filters.sort,
  });

const fetchInbox = (filters: ReviewInboxFilters, page: number, limit: number) =>
  requestReviews<ProductReview[]>(inboxPath(filters, page, limit), 'Unable to load reviews');

/**
 * All inputs are part of the key, so each combination of filters, page and limit is cached
 * separately. While a new combination loads, `keepPreviousData` keeps returning the previous rows,
 * which may not match the new filters.
 */
export const useReviewInboxQuery = (filters: ReviewInboxFilters, page: number, limit = 20) =>
  useQuery({
    queryKey: [ROOT, 'inbox', filters, page, limit],
    queryFn: async () => {
      const { data, metadata } = await fetchInbox(filters, page, limit);
      return { rows: rowsOf(data), meta: metadata ?? {} };
    },
    placeholderData: keepPreviousData,
  });

/** Set `alwaysReread` to re-read the list even if the cached list is fresh. */
export const useReviewInboxInfiniteQuery = (filters: ReviewInboxFilters, limit = 20, alwaysReread = false) =>
  usePagedQuery([ROOT, 'inbox-pages', filters, limit], (page) => fetchInbox(filters, page, limit).then(byPageTotal), {
    placeholderData: keepPreviousData,
    refetchOnMount: alwaysReread ? 'always' : true,
  });

export const useReviewStatsQuery = () =>
  useQuery({ queryKey: STATS, queryFn: () => requestRecord<ReviewStats>('stats', 'Unable to load review stats') });

export const useReviewSettingsQuery = () =>
  useQuery({ queryKey: SETTINGS, queryFn: () => requestRecord<ReviewSettings>('settings', 'Unable to load review settings') });

export const useReviewReportsQuery = (id: number) =>
  useQuery({
    queryKey: [ROOT, 'reports', id],
    queryFn: async () => rowsOf((await requestReviews<ReviewReport[]>(`${id}/reports`, 'Unable to load reports')).data),
  });

/**
 * Saves the approval mode and keeps the cached settings in step with the answer of the back end.
 */
export function useUpdateReviewSettingsMutation() {
  const cache = useQueryClient();
  async function save(moderation_mode: ModerationMode) {
    const options = { method: 'PUT', body: { moderation_mode } };
    try {
      const saved = await requestRecord<ReviewSettings>('settings', 'Unable to save review settings', options);
      // Writing the answer to the cache updates every user of `useReviewSettingsQuery` without
      // another read.
      cache.setQueryData(SETTINGS, saved);
    } catch (error) {
      // The back end may have saved the setting although the response was lost, so re-read the setting.
      if (isResultUnknown(error)) cache.invalidateQueries({ queryKey: SETTINGS });
      // Rethrown so that the caller still learns of the failure; without this, a failed save would
      // look like a success.
      throw error;
    }
  }
  return useWriteWithErrorText(save, [STATS], reviewErrorMessage);
}

/**
 * Maps an action to the last part of its path and its request options. Saving and removing a reply
 * share the path 'reply' and differ only in the method.
 */
function requestOf({ action, reason = '', reply = '', featured }: ReviewActionRequest): [string, RequestOptions] {
  switch (action) {
    case 'reply':
      return ['reply', { method: 'PUT', body: { reply: reply.trim() } }];
    case 'remove_reply':
      return ['reply', { method: 'DELETE' }];
    case 'feature':
      return [action, { method: 'POST', body: { featured } }];
    case 'hide':
    case 'reject':
      return [action, { method: 'POST', body: { reason: reason.trim() } }];
    default:
      // Covers approve, unhide and dismiss_reports. Only the last contains an underscore and
      // becomes 'dismiss-reports'. `replace` with a string changes just the first match, so an
      // action with two underscores would need more.
      return [action.replace('_', '-'), { method: 'POST', body: {} }];
  }
}

/**
 * Uses `requestReviews` and not `requestRecord`, so an accepted action without a review in its
 * response is no error. Callers must therefore check `review` before using it.
 */
async function runAction(request: ReviewActionRequest) {
  const [path, options] = requestOf(request);
  const { data, replayed } = await requestReviews<ProductReview>(`${request.id}/${path}`, 'Unable to update the review', options);
  return { review: data, replayed: Boolean(replayed) };
}

/**
 * A blank reason becomes undefined instead of an empty string. Unlike a single action, a response
 * without data throws here, because the caller needs the lists in the result.
 */
const runBulk = ({ action, ids, reason }: { action: Moderation; ids: number[]; reason?: string }) =>
  requestRecord<BulkReviewResult>('bulk', 'Unable to update the reviews', {
    method: 'POST',
    body: { action, ids, reason: reason?.trim() || undefined },
  });

/**
 * An action can change the lists, the stats and the reports alike, so both mutations pass the
 * common prefix `[ROOT]` rather than single keys.
 */
export const useReviewActionMutation = () => useWriteWithErrorText(runAction, [[ROOT]], reviewErrorMessage);
export const useBulkReviewMutation = () => useWriteWithErrorText(runBulk, [[ROOT]], reviewErrorMessage);
