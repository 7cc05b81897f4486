import type { AppLocale } from '@/lib/texts';
import { clockIn, dayOf, formatClock, isIsoDay, readInstant } from '@/lib/time/dates';
import { useGlobalStore } from './globalState';

/** A server's timestamp, a day as "YYYY-MM-DD", or the milliseconds since 1970. */
export type PosMoment = string | number | null | undefined;

/** What the device's own clock shows at that moment. A day is the same day everywhere; a time without a zone is UTC. */
function posClock(value: PosMoment): Date | undefined {
  if (typeof value === 'string' && isIsoDay(value.trim())) return new Date(value.trim());
  const instant = typeof value === 'number' ? value : readInstant(value);
  return instant === undefined || Number.isNaN(instant) ? undefined : clockIn(undefined, instant);
}

/** The device's calendar day of that moment, "YYYY-MM-DD". */
export function posDay(value: PosMoment): string | undefined {
  const clock = posClock(value);
  return clock && dayOf(clock);
}

/** By a pattern such as "ddd, DD MMM YYYY · HH:mm", with names in the till's language. Empty for what is no moment. */
export function posDateFormat(
  value: PosMoment,
  pattern: string,
  language: AppLocale = useGlobalStore.getState().state.language ?? 'en',
): string {
  const clock = posClock(value);
  return clock ? formatClock(clock, pattern, language) : '';
}
