/*
 * Reads bookings from the back end and sends the actions on them. The queries repair incomplete
 * responses before the screens see them: missing lists go through `rowsOf` and a missing `money`
 * becomes an empty object. The mutations share one path, in which `useBookingAction` adds the
 * error text and the stale keys, and `postAction` posts to the address of the booking. Query keys
 * begin with an entry of `KEYS`, which is what connects a finished action to the queries it makes
 * stale.
 */
import { keepPreviousData, type QueryKey, useQuery } from '@tanstack/react-query';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { storedRecord } from '@/core/api/storedRecord';
import { withQuery } from '@/core/api/withQuery';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { rowsOf } from '@/lib/net/responseBody';
import { call, BOOKING_QUERY_KEYS as KEYS, requestData } from './bookingCall';
import type {
  BookingAvailability,
  BookingCalendarFeed,
  BookingCancelPreview,
  BookingRecord,
  CompletionResult,
  ProviderKind,
  ProviderResult,
} from './bookingRecord';
import { bookingErrorMessage, providerErrorMessage } from './errors';

export type BookingsParams = Record<string, string | number | undefined>;

/** Adds an empty `money` if the response has none, because the screens read fields of `money`. */
const withMoney = (booking: BookingRecord): BookingRecord => ({ ...booking, money: { ...booking.money } });

/**
 * Returns null if the response has no booking. A query function of TanStack Query must not return
 * undefined, so `useBookingQuery` relies on this null.
 */
export async function fetchBooking(id: number | null): Promise<BookingRecord | null> {
  const booking = await requestData<BookingRecord | undefined>(`bookings/${id}`);
  return booking?.id ? withMoney(booking) : null;
}

export const useBookingsQuery = (params: BookingsParams, enabled = true) =>
  useQuery({
    queryKey: [...KEYS.bookings, 'list', params],
    // `meta` falls back to an empty object, because the list screen reads its fields without
    // checking `meta` itself.
    queryFn: async () => {
      const { data, meta } = await call<BookingRecord[]>(withQuery('bookings', params));
      return { rows: rowsOf(data).map(withMoney), meta: meta ?? {} };
    },
    placeholderData: keepPreviousData,
    enabled,
  });

export const useBookingQuery = (id: number | null) =>
  useQuery({
    queryKey: [...KEYS.bookings, 'one', id],
    // Runs only with a real id: `enabled` is false for null and for 0, so the path never becomes
    // "bookings/null" by itself.
    queryFn: () => fetchBooking(id),
    enabled: !!id,
  });

type CalendarFilters = { staff_id?: number | null; product_id?: number | null };

/**
 * The range and the filters are part of the key, so each combination is cached separately. The
 * previous feed stays visible while the next range loads.
 */
export const useBookingCalendarQuery = (start: string, end: string, filters: CalendarFilters = {}, enabled = true) =>
  useQuery({
    queryKey: [...KEYS.calendar, start, end, filters],
    queryFn: async (): Promise<BookingCalendarFeed> => {
      const feed = await requestData<BookingCalendarFeed | undefined>(withQuery('bookings/calendar', { start, end, ...filters }));
      // `hours` and `time_off` are filled in for each staff member too, so the calendar can loop
      // over them without a check.
      const staff = rowsOf(feed?.staff).map((member) => ({
        ...member,
        hours: rowsOf(member.hours),
        time_off: rowsOf(member.time_off),
      }));
      return { ...feed, events: rowsOf(feed?.events), staff };
    },
    placeholderData: keepPreviousData,
    enabled,
  });

/**
 * Unlike the list and the calendar, this query keeps no previous data, so the times of one day do
 * not appear under another day while loading. The pattern for `date` checks the form only:
 * "2024-1-5" sends no request, but "2024-02-31" passes and is left to the back end.
 */
export const useBookingAvailabilityQuery = (bookingId: number, date: string, staffId: number | null, enabled = true) =>
  useQuery({
    queryKey: [...KEYS.bookings, 'availability', bookingId, date, staffId],
    queryFn: async (): Promise<BookingAvailability> => {
      const path = withQuery(`bookings/${bookingId}/availability`, { date, staff_id: staffId });
      const availability = await requestData<BookingAvailability | undefined>(path);
      return {
        ...availability,
        slots: rowsOf(availability?.slots),
        sessions: rowsOf(availability?.sessions),
        staff: rowsOf(availability?.staff),
      };
    },
    enabled: !!bookingId && enabled && /^\d{4}-\d{2}-\d{2}$/.test(date),
  });

/**
 * `refundDeposit` is in the key, because the preview differs with the choice. `Number` turns it
 * into 1 or 0 for the address. An empty response becomes an empty object, not undefined.
 */
export const useCancelPreviewQuery = (bookingId: number, refundDeposit: boolean, enabled: boolean) =>
  useQuery({
    queryKey: [...KEYS.bookings, 'cancel-preview', bookingId, refundDeposit],
    queryFn: async () =>
      (await requestData<BookingCancelPreview | undefined>(
        `bookings/${bookingId}/cancel-preview?refund_deposit=${Number(refundDeposit)}`,
      )) ?? {},
    enabled: !!bookingId && enabled,
  });

/** Re-read `sales` and `passes` too, because an action on a booking can change its order and return credits to a pass. */
const STALE_KEYS: QueryKey[] = [KEYS.bookings, KEYS.calendar, ['sales'], ['passes']];

/**
 * Wraps a write so that all booking actions refresh the same data. An action with its own error
 * texts passes `errorText`, as the provider actions do.
 */
const useBookingAction = <Input, Result>(write: (input: Input) => Promise<Result>, errorText = bookingErrorMessage) =>
  useWriteWithErrorText(write, STALE_KEYS, errorText);

/**
 * The result is partial, since an empty response becomes an empty object. Callers must expect
 * every field to be missing.
 */
const postAction = async <Result extends object>(id: number, action: string, body?: object): Promise<Partial<Result>> =>
  (await requestData<Result | undefined>(`bookings/${id}/${action}`, 'POST', body)) ?? {};

type ReschedulePayload = { date: string; start?: string; session_id?: number; staff_id?: number; reason?: string };

export const useRescheduleMutation = () =>
  useBookingAction(({ id, payload }: { id: number; payload: ReschedulePayload }) => postAction(id, 'reschedule', payload));

/**
 * An empty reason becomes undefined, so no blank text is sent as the reason. `forfeit` is sent
 * even if it is false.
 */
export const useNoShowMutation = () =>
  useBookingAction(({ id, forfeit, reason }: { id: number; forfeit: boolean; reason?: string }) =>
    postAction<{ money: string }>(id, 'no-show', { forfeit, reason: reason || undefined }),
  );

export const useCompleteBookingMutation = () => useBookingAction((id: number) => postAction<CompletionResult>(id, 'complete'));

/**
 * Describes how the meeting link is loaded, edited and stored. `values` fills the form with an
 * empty text if there is no link, and `payload` turns an empty link back into null. `read` fetches
 * the booking directly, and `throwIfDeleted` handles the null that `fetchBooking` returns for a
 * missing one.
 */
export const meetingRecord = storedRecord({
  values: (booking?: BookingRecord) => ({ id: booking?.id, link: booking?.meeting_url ?? '' }),
  payload: ({ link }) => ({ meeting_url: cleanMeetingUrl(link) || null }),
  read: async (id) => throwIfDeleted(await fetchBooking(id)),
  update: ({ id, payload }) => requestData(`bookings/${id}/meeting-url`, 'PUT', payload),
  stale: STALE_KEYS,
  errorText: bookingErrorMessage,
});

/**
 * Reuses the `update` of `meetingRecord`, so both ways of saving send the same request. It skips
 * `payload`, so the caller must pass a link that is already cleaned, or null.
 */
export const useBookingMeetingUrlMutation = () =>
  useBookingAction(({ id, meeting_url }: { id: number; meeting_url: string | null }) =>
    meetingRecord.update({ id, payload: { meeting_url } }),
  );

type Cancellation = { id: number; refund_deposit: boolean; reason?: string; restore_pass?: boolean };

/**
 * `restore_pass` is passed on as it is. Undefined means that the caller made no choice, which
 * differs from false.
 */
export const useCancelBookingMutation = () =>
  useBookingAction(({ id, refund_deposit, reason, restore_pass }: Cancellation) =>
    postAction(id, 'cancel', { refund_deposit, reason: reason || undefined, restore_pass }),
  );

/**
 * A waived balance is sent without a payment method, even if the caller passes one, because no
 * money is collected.
 */
export const useCollectBalanceMutation = () =>
  useBookingAction(({ id, method, waive }: { id: number; method: string; waive: boolean }) =>
    postAction(id, 'collect-balance', waive ? { waive } : { method }),
  );

type ProviderOutcome = { id: number; kind: ProviderKind; reason?: string; refund_method?: string };

/**
 * `kind` completes the path: "no-show" posts to "provider-no-show". Its values must therefore
 * match the paths of the back end exactly.
 */
export const useProviderOutcomeMutation = () =>
  useBookingAction(
    ({ id, kind, reason, refund_method }: ProviderOutcome) =>
      postAction<ProviderResult>(id, `provider-${kind}`, {
        reason: reason || undefined,
        refund_method: refund_method || undefined,
      }),
    providerErrorMessage,
  );

export const useDepositRefundedMutation = () => useBookingAction((id: number) => postAction(id, 'deposit-refunded', {}));
