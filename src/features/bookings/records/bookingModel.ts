/*
 * Maps the codes of a booking to chip tones and text keys, and formats durations. The key
 * functions only build a key, and the caller translates it. `formatMinutesSpan` translates its
 * units itself.
 */
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/bookings/bookingWords';
import type { BookingState, DepositStatus } from './bookingRecord';

type Tone = 'warning' | 'info' | 'success' | 'neutral' | 'danger';

/**
 * The `Record` type makes the compiler demand a tone for a newly added state.
 */
export const STATE_TONE: Record<BookingState, Tone> = {
  AWAITING_DEPOSIT: 'warning',
  AWAITING_PAYMENT: 'warning',
  CONFIRMED: 'info',
  COMPLETED: 'success',
  CANCELED: 'neutral',
  NO_SHOW: 'danger',
  EXPIRED: 'neutral',
};

export const DEPOSIT_TONE: Record<DepositStatus, Tone> = {
  PENDING: 'warning',
  HELD: 'info',
  APPLIED: 'success',
  REFUND_DUE: 'warning',
  REFUNDED: 'neutral',
  FORFEITED: 'danger',
};

export const stateKey = (state: string) => `booking.state.${state}`;
export const depositKey = (status: string) => `booking.deposit.${status}`;
export const weekdayKey = (weekday: number) => `booking.weekday.${weekday}`;

/**
 * Returns null for an unknown or missing reason, so the caller never gets a key without a known
 * reason behind it.
 */
export const slotReasonKey = (reason: string | null | undefined): string | null =>
  ['PAST', 'NOTICE', 'FULL', 'NO_STAFF'].includes(reason ?? '') ? `booking.slotReason.${reason}` : null;

/** Returns a duration as a text: 1500 minutes become "1 day 1 hour". */
export function formatMinutesSpan(minutes: number, locale: AppLocale): string {
  const countText = (count: number, unit: string) => `${count} ${t(locale, `r18.unit.${unit}${count === 1 ? '' : 's'}`)}`;
  // 2970 minutes give 2 days, then 90 minutes are left, which give 1 hour and 30 minutes. Units
  // with a count of zero are left out.
  const parts = Object.entries({ day: Math.floor(minutes / 1440), hour: Math.floor((minutes % 1440) / 60), minute: minutes % 60 })
    .filter(([, count]) => count > 0)
    .map(([unit, count]) => countText(count, unit));
  // For 0 minutes no part is left, so the zero is shown in minutes instead of an empty text.
  return parts.join(' ') || countText(0, 'minute');
}
