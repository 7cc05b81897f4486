import { R18Error, r18CallOf } from '@/core/api/r18Call';

/** Thrown if the back end refuses a request of `call`. `bookingErrorMessage` returns the text for the user. */
export class BookingError extends R18Error {
  name = 'BookingError';
}

export const call = r18CallOf(BookingError);

export const requestData = async <T>(path: string, method?: string, body?: unknown) =>
  (await call<T>(path, method, body)).data as T;

export const BOOKING_QUERY_KEYS = {
  settings: ['booking-settings'],
  services: ['booking-services'],
  staff: ['booking-staff'],
  bookings: ['bookings'],
  calendar: ['booking-calendar'],
} as const;
