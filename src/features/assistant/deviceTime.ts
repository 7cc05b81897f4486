import { formatClock, readInstant } from '@/lib/dates';
import type { AppLocale } from '@/lib/texts';

/** A server's time as the phone's own clock showed it. Empty where there is none. */
export function deviceTime(value: string | null | undefined, pattern: string, locale: AppLocale): string {
  const instant = readInstant(value);
  if (instant === undefined) return '';
  return formatClock(new Date(instant - new Date(instant).getTimezoneOffset() * 60_000), pattern, locale);
}
