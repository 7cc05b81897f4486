import { clockIn, formatClock, readInstant, TIME_PATTERN } from '@/lib/time/dates';

/** Orders are shown by the phone's own clock, and written the Indonesian way in both languages. */
export function saleClock(timestamp: string | null | undefined): Date | undefined {
  const instant = readInstant(timestamp);
  return instant === undefined ? undefined : clockIn(undefined, instant);
}

export const formatSaleDay = (clock: Date): string => formatClock(clock, 'ddd, D MMM YYYY', 'id');
export const formatSaleTime = (clock: Date): string => formatClock(clock, TIME_PATTERN.id, 'id');

export function formatSaleDate(timestamp: string | null | undefined): string {
  const clock = saleClock(timestamp);
  return clock ? `${formatSaleDay(clock)} • ${formatSaleTime(clock)}` : '-';
}
