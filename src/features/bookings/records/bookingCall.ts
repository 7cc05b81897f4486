import type { ApiEnvelope } from '@/core/api/envelope';
import { R18Error, r18Call } from '@/core/api/r18Call';

/** A refusal about a booking or its set-up; `bookingErrorMessage` has the words for it. */
export class BookingError extends R18Error {
  name = 'BookingError';
}

export const call = <T = unknown>(path: string, method = 'GET', body?: unknown): Promise<ApiEnvelope<T>> =>
  r18Call<T>(path, method, body).catch((error) => {
    throw error instanceof R18Error ? new BookingError(error.message, error.code, error.status, error.body) : error;
  });

/** The `data` of a reply. */
export const ask = async <T>(path: string, method?: string, body?: unknown) => (await call<T>(path, method, body)).data as T;

export const BOOKING_QUERY_KEYS = {
  settings: ['booking-settings'],
  services: ['booking-services'],
  staff: ['booking-staff'],
  bookings: ['bookings'],
  calendar: ['booking-calendar'],
} as const;
