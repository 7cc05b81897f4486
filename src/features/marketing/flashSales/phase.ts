import { isOn } from '@/lib/net/flags';
import type { AppLocale } from '@/lib/texts';
import { clockIn, DAY, formatClock, HOUR, MINUTE, readLocalInstant, TIME_PATTERN } from '@/lib/time/dates';
import type { FlashSale } from './records';

type Phase = 'active' | 'upcoming' | 'ended' | 'off';

/** An unreadable date counts as missing. */
export function phaseOf(sale: FlashSale, now: number): Phase {
  if ((readLocalInstant(sale.end_date) ?? Number.POSITIVE_INFINITY) <= now) return 'ended';
  if (!isOn(sale.is_active)) return 'off';
  return (readLocalInstant(sale.start_date) ?? now) > now ? 'upcoming' : 'active';
}

/** Returns the time left in milliseconds, or undefined if the sale is not running or has no end. */
export function timeLeft(sale: FlashSale, now: number): number | undefined {
  const end = readLocalInstant(sale.end_date);
  return end !== undefined && phaseOf(sale, now) === 'active' ? end - now : undefined;
}

const UNITS = { en: { day: 'd', hour: 'h' }, id: { day: 'h', hour: 'j' } };

export function remainingLabel(duration: number, locale: AppLocale): string {
  const { day, hour } = UNITS[locale];
  const [hours, minutes] = [Math.floor(duration / HOUR), Math.floor((duration % HOUR) / MINUTE)];
  if (hours >= 24) return `${Math.floor(hours / 24)}${day} ${hours % 24}${hour}`;
  if (hours >= 1) return `${hours}${hour} ${minutes}m`;
  return minutes >= 1 ? `${minutes}m` : '<1m';
}

/** Returns the running sale that ends first, if it ends within a day. */
export function endingSoon(sales: FlashSale[], now: number): { sale: FlashSale; left: number } | undefined {
  return sales
    .map((sale) => ({ sale, left: timeLeft(sale, now) ?? DAY }))
    .filter(({ left }) => left < DAY)
    .sort((a, b) => a.left - b.left)[0];
}

/** Returns a text like "12 Dec, 10:00 – 13 Dec, 10:00". Returns an empty text for a sale without dates. */
export function periodOf({ start_date, end_date }: FlashSale, locale: AppLocale): string {
  const dates = [start_date, end_date]
    .map(readLocalInstant)
    .map((instant) => instant && formatClock(clockIn(undefined, instant)!, `D MMM, ${TIME_PATTERN[locale]}`, locale));
  // Use non-breaking spaces, so that a narrow row wraps at the dash and not inside a date.
  return dates.some(Boolean) ? dates.map((date) => (date || '-').replaceAll(' ', '\u00a0')).join(' – ') : '';
}
