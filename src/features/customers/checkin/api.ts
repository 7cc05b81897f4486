import { useQuery, useQueryClient } from '@tanstack/react-query';
import { listOf, recordOf } from '@/core/api/envelope';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { r18Call } from '@/core/api/r18Call';
import { containsRowsOf } from '@/core/api/readAgain';
import { storedRecord } from '@/core/api/storedRecord';
import { usePagedQuery } from '@/core/api/usePagedQuery';
import { useR18Write } from '@/core/api/useR18Write';
import { withQuery } from '@/core/api/withQuery';
import type { ShopModuleRow } from '@/core/shop/moduleRows';
import { fetchShopModules, useSetModuleMutation } from '@/core/shop/modulesApi';
import { BOOKING_QUERY_KEYS } from '@/features/bookings/records/bookingCall';
import { PASSES_KEY } from '@/features/customers/passes/api';
import { rowsOf } from '@/lib/net/responseBody';
import type { DayRange } from '@/lib/time/dates';
import { settingsBody, settingsValues } from './checkinSettings';

type TextFields<Field extends string> = Partial<Record<Field, string | null>> | null;

/** An attempt to check in. A voided check-in stays in the log. */
export type CheckinRecord = {
  id: number;
  created_at: string;
  result: 'OK' | 'DENIED';
  reason?: string | null;
  method?: string;
  branch?: TextFields<'name'>;
  pass?: TextFields<'product_name'>;
  credits_used?: number | null;
  customer?: TextFields<'fullname'>;
  attendee?: TextFields<'name'>;
  voided_at?: string | null;
};

/** The check-ins of a period. Weekday 0 is Monday. */
export type CheckinHeatmap = {
  total?: number;
  peak?: { weekday: number; hour: number; count: number } | null;
  /** One row per weekday, one column per hour. */
  grid?: number[][] | null;
  /** The check-ins of each day, oldest day first. */
  by_day?: { date: string; ok: number; denied: number }[] | null;
};

export type InactiveMember = {
  customer?: { id: number; fullname?: string | null; phone?: string | null } | null;
  /** Null if the customer has never checked in. */
  days_since?: number | null;
  passes?: { product_name?: string | null }[] | null;
};

export type CheckinRosterBooking = {
  booking_detail_id: number;
  status: string;
  attended?: boolean | number;
  attendee?: TextFields<'name'>;
  customer?: TextFields<'fullname'>;
};

export type CheckinRosterSession = {
  product_id: number;
  booking_session_id?: number | null;
  bookings?: CheckinRosterBooking[] | null;
} & Partial<Record<'start' | 'end' | 'product_name' | 'session_name' | 'staff_name', string | null>>;

/** What happened to the booking after its customer was marked as present. `code` says why the booking was not completed. */
export type Completion = { completed?: boolean; already_completed?: boolean; code?: string };

export type CheckinFilter = DayRange & { result: CheckinRecord['result'] | null };

const CHECKINS_KEY = ['checkins'] as const;
const ROSTER_KEY = [...CHECKINS_KEY, 'roster'];

const logPath = ({ from, to, result }: CheckinFilter, page: number): string =>
  withQuery('checkins', { from, to, page, limit: 20, result });

export const useCheckinsQuery = (filter: CheckinFilter, enabled = true) =>
  usePagedQuery([...CHECKINS_KEY, 'list', filter], (page) => r18Call<CheckinRecord[]>(logPath(filter, page)), { enabled });

export const useCheckinHeatmapQuery = (range: DayRange, enabled = true) =>
  useQuery({
    queryKey: [...CHECKINS_KEY, 'heatmap', range],
    queryFn: async () =>
      recordOf<CheckinHeatmap>(await r18Call(withQuery('checkins/reports/heatmap', range)), 'Unable to load the report'),
    enabled,
  });

export const useInactiveMembersQuery = (days: number, limit = 50) =>
  useQuery({
    queryKey: [...CHECKINS_KEY, 'inactive', days, limit],
    queryFn: async () =>
      listOf<InactiveMember>(await r18Call(`checkins/reports/inactive?days=${days}&limit=${limit}`), 'Unable to load the report'),
    // Keep the rows while "show more" loads, but not if the user has chosen another number of days.
    placeholderData: (previousRows, query) => (query?.queryKey[2] === days ? previousRows : undefined),
  });

export const useRosterQuery = (date: string, enabled = true) =>
  useQuery({
    queryKey: [...ROSTER_KEY, date],
    queryFn: async () =>
      rowsOf((await r18Call<{ sessions?: CheckinRosterSession[] }>(`checkin/roster?date=${date}`)).data?.sessions),
    meta: containsRowsOf('bookings'),
    enabled,
  });

const voidCheckin = async ({ id, reason }: { id: number; reason: string }) =>
  (await r18Call<CheckinRecord>(`checkins/${id}/void`, 'POST', { reason })).data;

const attend = async (bookingDetailId: number) =>
  (await r18Call<{ completion?: Completion | null }>(`checkin/roster/${bookingDetailId}/attend`, 'POST', {})).data ?? {};

/** Voiding a check-in gives the pass its credit back, so invalidate the passes too. */
export const useVoidCheckinMutation = () => useR18Write(voidCheckin, [CHECKINS_KEY, PASSES_KEY]);

export function useAttendMutation() {
  const cache = useQueryClient();
  const { bookings, calendar, staff } = BOOKING_QUERY_KEYS;
  /**
   * Marks the customer, and re-reads the bookings and orders, because the back end may have completed them. Does not wait for them:
   * staff mark one customer after the other.
   */
  const attendAndRefresh = (bookingDetailId: number) =>
    attend(bookingDetailId).finally(() => {
      for (const queryKey of [bookings, calendar, staff, ['sales']]) cache.invalidateQueries({ queryKey });
    });
  return useR18Write(attendAndRefresh, [ROSTER_KEY]);
}

/** The record of the check-in module. The form changes only the settings and sends the on/off state unchanged. */
export function useCheckinRecord() {
  const { mutateAsync: setModule } = useSetModuleMutation();
  return storedRecord({
    values: (row?: ShopModuleRow) => ({ enabled: !!row?.enabled, ...settingsValues(row?.settings) }),
    payload: ({ enabled, ...values }) => ({ enabled, settings: settingsBody(values) }),
    fieldGroups: [['from', 'to']],
    read: async () => throwIfDeleted((await fetchShopModules()).find(({ key }) => key === 'checkin')),
    update: ({ payload }) => setModule({ key: 'checkin', ...payload }),
    stale: [],
    errorText: r18ErrorMessage,
  });
}
