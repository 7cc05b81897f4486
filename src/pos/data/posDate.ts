import type { AppLocale } from '@/lib/texts';
import { clockIn, dayOf, formatClock, isIsoDay, readInstant } from '@/lib/time/dates';
import { useGlobalStore } from './globalState';

/** A timestamp of the back end, a day as "YYYY-MM-DD", or milliseconds since 1970. */
export type PosMoment = string | number | null | undefined;

/** Converts a moment to the device's time zone. A day without a time stays the same day. A time without a zone is UTC. */
function posClock(value: PosMoment): Date | undefined {
  if (typeof value === 'string' && isIsoDay(value.trim())) return new Date(value.trim());
  const instant = typeof value === 'number' ? value : readInstant(value);
  return instant === undefined || Number.isNaN(instant) ? undefined : clockIn(undefined, instant);
}

/** Returns the calendar day in the device's time zone, as "YYYY-MM-DD". */
export function posDay(value: PosMoment): string | undefined {
  const clock = posClock(value);
  return clock && dayOf(clock);
}

/** Formats with a pattern such as "ddd, DD MMM YYYY · HH:mm". Returns an empty text for an invalid value. */
export function posDateFormat(
  value: PosMoment,
  pattern: string,
  language: AppLocale = useGlobalStore.getState().state.language ?? 'en',
): string {
  const clock = posClock(value);
  return clock ? formatClock(clock, pattern, language) : '';
}
