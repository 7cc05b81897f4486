import { clockIn, formatClock, readInstant, TIME_PATTERN } from '@/lib/time/dates';

/** Returns a time in the time zone of the phone. */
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
