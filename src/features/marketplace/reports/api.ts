/*
 * Reads and changes reports through the `shop-reports` endpoints and keeps the results in the
 * query cache. The keys of the report queries start with `REPORTS`, so that prefix covers the
 * lists, the open count and the single reports together. Both mutations put the report from the
 * response under the key that `useShopReportQuery` reads, so an open report shows the new state
 * without waiting for another read. They also pass on the keys of the data they affect and a
 * function that words their errors.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query';
import { filledRecordOf } from '@/core/api/envelope';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { r18Call } from '@/core/api/r18Call';
import { pageOf, usePagedQuery } from '@/core/api/usePagedQuery';
import { withQuery } from '@/core/api/withQuery';
import { BOOKING_QUERY_KEYS } from '@/features/bookings/records/bookingCall';
import { SELLERS } from '../sellers/api';
import type { CustomerReport, ProviderNoShowResult, ReportFilters, ReportStatus } from './records';
import { noShowFailure, updateFailure } from './reportLabels';

const REPORTS_PAGE_SIZE = 20;
export const REPORTS = ['shop-reports'] as const;
const keyOf = (id: number | null) => [...REPORTS, 'one', id];

const fetchPage = ({ status, target_type, category, seller_id }: Partial<ReportFilters>, page: number, per_page: number) =>
  r18Call<CustomerReport[]>(withQuery('shop-reports', { status, target_type, category, seller_id, page, per_page }));

/**
 * The filters are part of the key, so each combination of filters has its own cache entry.
 */
export const useShopReportsQuery = (filters: ReportFilters, enabled = true) =>
  usePagedQuery([...REPORTS, 'list', filters], (page) => fetchPage(filters, page, REPORTS_PAGE_SIZE), { enabled });

export const useOpenReportCountQuery = (enabled = true) =>
  useQuery({
    queryKey: [...REPORTS, 'open-count'],
    // Asks for one row per page, because the total is all that is used here.
    queryFn: async () => pageOf(await fetchPage({ status: 'OPEN' }, 1, 1), 1).total,
    enabled,
    retry: false,
  });

export const fetchReport = async (id: number | null) =>
  filledRecordOf<CustomerReport>(await r18Call(`shop-reports/${id}`), 'Request failed');

/**
 * A null id disables the query. `fetchReport` has no such guard, so code that calls it directly
 * must pass a real id.
 */
export const useShopReportQuery = (id: number | null) =>
  useQuery({ queryKey: keyOf(id), queryFn: () => fetchReport(id), enabled: !!id });

/** Returns a function that caches the report from a write's response, because the re-read may fail. */
function useCacheReport() {
  const cache = useQueryClient();
  return (report: CustomerReport | null | undefined) => report?.id && cache.setQueryData(keyOf(report.id), report);
}

/** Set `resolution_note` to null to delete the stored note. Leave the field out to keep the stored note. */
type ReportChange = { id: number; status?: ReportStatus; resolution_note?: string | null };

export function useUpdateShopReportMutation() {
  const cacheReport = useCacheReport();
  // The id goes into the path and the other fields into the body. For example, `{ id: 5, status:
  // 'RESOLVED' }` sends `{ status: 'RESOLVED' }` to `shop-reports/5`, which leaves the stored note
  // untouched.
  async function update({ id, ...body }: ReportChange) {
    const { data } = await r18Call<CustomerReport>(`shop-reports/${id}`, 'PUT', body);
    cacheReport(data);
    return data;
  }
  return useWriteWithErrorText(update, [REPORTS], updateFailure);
}

type NoShow = { id: number; reason?: string; refund_method?: string; resolution_note?: string };

export function useReportProviderNoShowMutation() {
  const cacheReport = useCacheReport();
  async function record({ id, ...fields }: NoShow): Promise<ProviderNoShowResult> {
    // Drops undefined and empty fields: `{ reason: 'Absent', resolution_note: '' }` becomes `{
    // reason: 'Absent' }`. An emptied note is therefore not sent, and this write cannot delete the
    // stored note as the update above can.
    const body = Object.fromEntries(Object.entries(fields).filter(([, value]) => value));
    const { data } = await r18Call<ProviderNoShowResult>(`shop-reports/${id}/provider-no-show`, 'POST', body);
    cacheReport(data?.report);
    // Callers get an object even if the response has no data, so they can read `report` and
    // `outcome` without a null check on the result.
    return data ?? {};
  }
  const { bookings, calendar } = BOOKING_QUERY_KEYS;
  return useWriteWithErrorText(record, [REPORTS, bookings, calendar, ['sales'], ['passes'], SELLERS], noShowFailure);
}
