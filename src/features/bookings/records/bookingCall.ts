import { R18Error, r18CallOf } from '@/core/api/r18Call';

/** A refusal about a booking or its set-up; `bookingErrorMessage` has the words for it. */
export class BookingError extends R18Error {
  name = 'BookingError';
}

export const call = r18CallOf(BookingError);

/** The `data` of a reply. */
export const ask = async <T>(path: string, method?: string, body?: unknown) => (await call<T>(path, method, body)).data as T;

export const BOOKING_QUERY_KEYS = {
  settings: ['booking-settings'],
  services: ['booking-services'],
  staff: ['booking-staff'],
  bookings: ['bookings'],
  calendar: ['booking-calendar'],
} as const;
