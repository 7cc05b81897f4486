import { t } from '@/core/i18n/translate';
import { formatCurrency, formatIdr, unbroken } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { clockIn, formatClock, isIsoDay, localDate, readLocalInstant, TIME_PATTERN } from '@/lib/time/dates';
import '@/texts/bookings/rentals';
import type { RentalRecord } from './api';

export const RENTAL_STATUSES = ['RESERVED', 'PICKED_UP', 'LATE', 'RETURNED', 'DAMAGED', 'CANCELED'];
const UNITS = ['HOUR', 'DAY', 'WEEK', 'MONTH'];

export const isOpen = ({ status }: RentalRecord): boolean => ['RESERVED', 'PICKED_UP', 'LATE'].includes(status);

/** Reads a time of a rental. A time without a time zone is in the time zone of the phone, not in UTC. */
const instantOf = (text: string | null | undefined) => readLocalInstant(text && isIsoDay(text) ? `${text} 00:00` : text);

/** Returns how urgent a rental is: 0 means overdue, 1 due today, 2 any other open rental, and 3 closed. */
export function urgency(rental: RentalRecord, now: number): 0 | 1 | 2 | 3 {
  if (!isOpen(rental)) return 3;
  if (rental.status === 'LATE') return 0;
  const end = instantOf(rental.end_at);
  if (end === undefined) return 2;
  const [due, today] = [localDate(end), localDate(now)];
  if (due === today) return 1;
  return due < today && rental.status === 'PICKED_UP' ? 0 : 2;
}

/** Sorts rentals by urgency, then by the earliest end. Closed rentals start with the latest end. */
export const byUrgency = (rentals: RentalRecord[], now: number) =>
  rentals
    .map((rental) => ({ rental, rank: urgency(rental, now), end: instantOf(rental.end_at) ?? 0 }))
    .sort((a, b) => a.rank - b.rank || (a.rank === 3 ? b.end - a.end : a.end - b.end));

export const statusLabel = (status: string, locale: AppLocale): string =>
  RENTAL_STATUSES.includes(status) ? t(locale, `rentals.status.${status}`) : String(status).replace('_', ' ');

const unitOf = ({ rental_unit }: RentalRecord) => (rental_unit || 'DAY').toUpperCase();

/** Returns the date when a rental starts or ends. For hourly rentals, adds the time. */
export function rentalMoment(rental: RentalRecord, field: 'start_at' | 'end_at', locale: AppLocale): string {
  const instant = instantOf(rental[field]);
  const pattern = unitOf(rental) === 'HOUR' ? `DD MMM YYYY, ${TIME_PATTERN[locale]}` : 'DD MMM YYYY';
  return instant === undefined ? '—' : formatClock(clockIn(undefined, instant)!, pattern, locale);
}

export function periodLine(rental: RentalRecord, locale: AppLocale): string {
  const { duration, qty } = rental;
  const unit = unitOf(rental);
  const unitText = UNITS.includes(unit) ? t(locale, `rentals.unit.${unit}`) : unit.toLowerCase();
  const durationText = `${num(duration)} ${unitText}${locale === 'en' && num(duration) > 1 ? 's' : ''}`;
  const [start, end] = (['start_at', 'end_at'] as const).map((field) => unbroken(rentalMoment(rental, field, locale)));
  return joinWithDots(`${start} → ${end}`, unbroken(joinWithDots(durationText, `${num(qty ?? 1)}x`)));
}

export function moneyLine(rental: RentalRecord, locale: AppLocale): string {
  const amountText = (name: string, amount: unknown) => unbroken(`${t(locale, `rentals.${name}`)} ${formatCurrency(amount)}`);
  return joinWithDots(
    amountText('rent', rental.rent_amount),
    amountText('deposit', rental.deposit_amount),
    num(rental.late_fee) > 0 && amountText('lateFee', rental.late_fee),
    rental.returned_at && amountText('refunded', rental.deposit_refunded),
  );
}

export function returnedText(response: Partial<RentalRecord> | undefined, locale: AppLocale): string {
  // If the response has no amounts, do not mention a refund. "Refund Rp 0" would make staff keep the customer's deposit.
  if (response?.deposit_refunded === undefined) return statusLabel('RETURNED', locale);
  const [fee, refund] = [num(response.late_fee), num(response.deposit_refunded)];
  return t(locale, fee ? 'rentals.returnedLate' : 'rentals.returned', { fee: formatIdr(fee), refund: formatIdr(refund) });
}
