/*
 * Chooses the text for a failed booking request, from the most specific source to the most
 * general: a text for the error code, the error's own message, then a general sentence.
 */
import { r18CodeMessage, r18ErrorCode } from '@/core/api/errorTexts';
import { t } from '@/core/i18n/translate';
import { messageOf } from '@/lib/net/messageOf';
import type { AppLocale } from '@/lib/texts';
import '@/texts/bookings/bookingWords';
import { BookingError } from './bookingCall';

const ERROR_KEYS: Record<string, string> = {
  ROLE_FORBIDDEN: 'booking.err.forbidden',
  NOT_YOUR_BOOKING: 'booking.err.notYours',
  NOT_FOUND: 'booking.err.notFound',
  NO_STAFF_LINKED: 'booking.err.noStaffLinked',
  STAFF_HAS_BOOKINGS: 'booking.err.staffHasBookings',
  SLOT_UNAVAILABLE: 'booking.err.slotUnavailable',
  SLOT_PAST: 'booking.err.slotPast',
  SAME_SLOT: 'booking.err.sameSlot',
  NO_SHOW_TOO_EARLY: 'booking.err.noShowTooEarly',
  NO_BALANCE: 'booking.err.noBalance',
  NO_REFUND_DUE: 'booking.err.noRefundDue',
};

export function bookingErrorMessage(error: unknown, locale: AppLocale): string {
  if (error instanceof BookingError) {
    // The booking texts win over the shared ones. Only the shared lookup receives the response
    // body, so it can use details from it.
    const knownText = ERROR_KEYS[error.code] ? t(locale, ERROR_KEYS[error.code]) : r18CodeMessage(error.code, locale, error.body);
    if (knownText) return knownText;
  }
  return messageOf(error, t(locale, 'booking.err.generic'));
}

/**
 * This code is tested first, so its text wins over whatever `bookingErrorMessage` would choose.
 */
export const providerErrorMessage = (error: unknown, locale: AppLocale): string =>
  r18ErrorCode(error) === 'MULTI_LINE_ORDER' ? t(locale, 'r19.err.MULTI_LINE_ORDER') : bookingErrorMessage(error, locale);
