/*
 * Connects the referral pages to the back end: it reads the settings, the lists, the reports and
 * the coupon options, and writes the settings and the decisions on referrals. The query keys start
 * with `REFERRAL_KEY`, and both writes name that key as stale, so one change refreshes the list,
 * its counts and the reports together. Queries with parameters build their path first and use it
 * in the key as well, so a different filter or period has its own cache entry.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, filledRecordOf, recordOf } from '@/core/api/envelope';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { buildLegacyListQuery } from '@/core/api/listQuery';
import { containsRowsOf, readAgain } from '@/core/api/readAgain';
import { storedRecord } from '@/core/api/storedRecord';
import { withQuery } from '@/core/api/withQuery';
import type { CouponOption } from '@/core/lookups/couponOptions';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import type { DayRange } from '@/lib/time/dates';
import { referralErrorMessage } from './codes';
import type { ReferralAction, ReferralRecord, ReferralSettings, ReferralSummary, TopReferrer } from './records';
import { settingsBody, settingsValues } from './settings';

/**
 * A query left outside this key would not be re-read after an approval or a change of the
 * settings.
 */
const REFERRAL_KEY = ['referral'] as const;

/** An empty text for errors without a message. `referralErrorMessage` then finds a text in the current language. */
const NO_TEXT = '';

/** Returns a function that re-reads all referral data, so that the lists, their counts and the reports agree. */
export function useReferralRefresh() {
  const cache = useQueryClient();
  return () => readAgain(cache, REFERRAL_KEY);
}

/**
 * Used by the settings query and by `referralRecord`, so the page and the form read the settings
 * in the same way.
 */
const fetchSettings = async () => filledRecordOf<ReferralSettings>(await apiRequest('referral-settings'), NO_TEXT);

export const useReferralSettingsQuery = () => useQuery({ queryKey: [...REFERRAL_KEY, 'settings'], queryFn: fetchSettings });

/**
 * `settingsValues` turns the stored settings into form values, and `settingsBody` turns them back.
 * The two must stay opposites, because a save sends the whole record, including the fields that
 * the user did not touch.
 */
export const referralRecord = storedRecord({
  values: settingsValues,
  payload: settingsBody,
  read: fetchSettings,
  update: async ({ payload: body }) => dataOf(await apiRequest('referral-settings', { method: 'PUT', body }), NO_TEXT),
  stale: [REFERRAL_KEY],
  errorText: referralErrorMessage,
});

export type ReferralListFilter = {
  page: number;
  perPage: number;
  status?: string;
  flagged?: boolean;
  referrerId?: number;
  q?: string;
};
export type ReferralPage = { rows: ReferralRecord[]; totalPages: number; total: number };

/**
 * Filters that are not in use disappear from the path: `flagged: false` and a search of only
 * spaces add nothing. A search for " coffee club " becomes `q=coffee+club`. Because the text is
 * trimmed here, spaces around it do not create a new cache entry.
 */
export const referralsPath = ({ page, perPage, status, flagged, referrerId, q }: ReferralListFilter) =>
  withQuery('referrals', { page, per_page: perPage, status, flagged: flagged ? 1 : 0, referrer_id: referrerId, q: q?.trim() });

/**
 * The rows of the previous filter or page stay as placeholder data until the new response arrives,
 * so callers must check `isPlaceholderData` before they treat the rows as the answer to `filter`.
 */
export function useReferralsQuery(filter: ReferralListFilter, enabled = true) {
  const path = referralsPath(filter);
  return useQuery({
    queryKey: [...REFERRAL_KEY, 'list', path],
    enabled,
    placeholderData: keepPreviousData,
    queryFn: async (): Promise<ReferralPage> => {
      const { data, meta } = await apiRequest<ReferralRecord[]>(path);
      // An empty list may have 0 pages, but the pager still needs a page to stand on, so the least
      // is 1.
      return { rows: rowsOf(data), totalPages: Math.max(1, num(meta?.total_pages)), total: num(meta?.total) };
    },
  });
}

/**
 * The action is part of the path, for example `referrals/12/approve`. An empty note is left out of
 * the body, so the server gets no `note` at all instead of an empty text.
 */
export const useReferralActionMutation = () =>
  useWriteWithErrorText(
    async ({ id, action, note }: { id: number; action: ReferralAction; note?: string }) =>
      dataOf(await apiRequest(`referrals/${id}/${action}`, { method: 'POST', body: note ? { note } : {} }), NO_TEXT),
    [REFERRAL_KEY],
    referralErrorMessage,
  );

/** Loads the results of the referral programme in a period, or since its start if `range` is null. */
export function useReferralSummaryQuery(range: DayRange | null) {
  // Spreading null adds no parameters, so a null range sends a request without dates.
  const path = withQuery('referral-reports/summary', { ...range });
  return useQuery({
    queryKey: [...REFERRAL_KEY, 'summary', path],
    placeholderData: keepPreviousData,
    queryFn: async () => recordOf<ReferralSummary>(await apiRequest(path), NO_TEXT),
  });
}

export function useTopReferrersQuery(range: DayRange | null) {
  // The limit of 10 also applies to the CSV file, which is made from these rows.
  const path = withQuery('referral-reports/top-referrers', { limit: 10, ...range });
  return useQuery({
    queryKey: [...REFERRAL_KEY, 'top', path],
    placeholderData: keepPreviousData,
    queryFn: async () => rowsOf((await apiRequest<TopReferrer[]>(path)).data),
  });
}

/**
 * The options count as fresh for 60,000 ms, so opening the settings again within a minute can use
 * the cached list.
 */
export const useCouponOptions = () =>
  useQuery({
    queryKey: [...REFERRAL_KEY, 'coupon-options'],
    meta: containsRowsOf('coupons'),
    staleTime: 60_000,
    // Asks for at most 100 coupons that are not deleted, in the order of their names, with just
    // the columns that a choice needs.
    queryFn: async () => {
      const query = buildLegacyListQuery({
        limit: 100,
        orderBy: 'coupon_name',
        select: 'coupons.id, coupons.coupon_name, coupons.coupon_code',
        filters: { 'coupons.deleted_at:isNull': true },
      });
      return rowsOf((await apiRequest<CouponOption[]>(`coupons?${query}`)).data);
    },
  });
