/*
 * Reads and changes the bookable services and the staff of a shop, including their time off.
 * Queries unwrap the response into rows or a record and cache it under keys that start with a
 * shared prefix. Writes name the prefixes that they make stale and translate failures with
 * `bookingErrorMessage`. React Query matches keys by prefix, so the position of each key part
 * matters.
 */
import { useQuery } from '@tanstack/react-query';
import { filledRecordOf } from '@/core/api/envelope';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { containsRowsOf } from '@/core/api/readAgain';
import { withQuery } from '@/core/api/withQuery';
import { rowsOf } from '@/lib/net/responseBody';
import { call, BOOKING_QUERY_KEYS as KEYS, requestData } from './bookingCall';
import { bookingErrorMessage } from './errors';
import {
  type BookingService,
  type BookingStaff,
  DEFAULT_SERVICE_CONFIG,
  type StaffTimeOffEntry,
  type TimeOffConflict,
} from './setupRecords';

export const useBookingServicesQuery = (search = '', enabled = true) =>
  useQuery({
    queryKey: [...KEYS.services, search],
    queryFn: async () => rowsOf(await requestData<BookingService[]>(withQuery('booking-services', { search: search.trim() }))),
    meta: containsRowsOf('products'),
    enabled,
  });

/**
 * Without a product id the query stays idle, so no request is sent to "booking-services/null".
 */
export const useBookingServiceQuery = (productId: number | null | undefined) =>
  useQuery({
    queryKey: [...KEYS.services, 'one', productId],
    queryFn: async () => {
      const { data, meta } = await call<BookingService>(`booking-services/${productId}`);
      // Defaults come first, so saved values win: a config of { buffer_minutes: 10 } keeps 10 and
      // gets the default interval of 30. Spreading a null config adds nothing. An explicit null
      // inside the config does replace its default.
      return { row: { ...data, config: { ...DEFAULT_SERVICE_CONFIG, ...data?.config } }, meta: meta ?? {} };
    },
    enabled: !!productId,
  });

export const useBookingStaffListQuery = (enabled = true) =>
  useQuery({
    queryKey: [...KEYS.staff, 'list'],
    queryFn: async () => rowsOf(await requestData<BookingStaff[]>('booking-staff')),
    // Each row has the number of upcoming bookings.
    meta: containsRowsOf('bookings'),
    enabled,
  });

/**
 * Is separate from the query below, so a record can also be fetched outside a component.
 */
export const fetchBookingStaff = async (id: number) => filledRecordOf<BookingStaff>(await call(`booking-staff/${id}`), '');

export const useBookingStaffQuery = (id: number) =>
  useQuery({ queryKey: [...KEYS.staff, 'one', id], queryFn: () => fetchBookingStaff(id) });

/**
 * `from` is part of the key, so each start date has its own cached list.
 */
export const useStaffTimeOffQuery = (staffId: number | null | undefined, from: string) =>
  useQuery({
    queryKey: [...KEYS.staff, 'time-off', staffId, from],
    queryFn: async () => rowsOf(await requestData<StaffTimeOffEntry[]>(withQuery(`booking-staff/${staffId}/time-off`, { from }))),
    enabled: !!staffId,
  });

/** The calendar shows the working hours and time off of the staff, so the calendar is stale too. */
export const STALE_STAFF = [KEYS.staff, KEYS.calendar];

/**
 * Gives staff changes the same stale keys and error texts. Deletion is set up separately because
 * it must spare the key of the single record.
 */
const useStaffWrite = <Input, Result>(write: (input: Input) => Promise<Result>) =>
  useWriteWithErrorText(write, STALE_STAFF, bookingErrorMessage);

export const useDeleteBookingStaffMutation = () =>
  useWriteWithErrorText(
    (id: number) => requestData(`booking-staff/${id}`, 'DELETE'),
    // Do not re-read the deleted staff member, because the back end would respond "not found".
    [[...KEYS.staff, 'list'], KEYS.calendar],
    bookingErrorMessage,
  );

export const useAddTimeOffMutation = () =>
  useStaffWrite(async ({ id, payload }: { id: number; payload: object }) => {
    // `conflicts` is a field of the response itself, beside `data`, so this uses `call` and reads
    // the field directly.
    const { conflicts } = await call(`booking-staff/${id}/time-off`, 'POST', payload);
    return { conflicts: rowsOf(conflicts as TimeOffConflict[]) };
  });

export const useRemoveTimeOffMutation = () =>
  useStaffWrite(({ id, offId }: { id: number; offId: number }) => requestData(`booking-staff/${id}/time-off/${offId}`, 'DELETE'));
