import type { AppLocale } from '@/lib/texts';
import { clockIn, formatClock, readInstant } from '@/lib/time/dates';
import type { ChartDatum } from './reportRows';

/** Whether to group the days by month. More than 62 bars would be too thin. */
export const isMonthly = (days: ChartDatum[]): boolean => days.length > 62;

/** Returns the bars of a daily trend, labelled with the weekday, date or month. */
export function trendBars(days: ChartDatum[], locale: AppLocale): { label: string; value: number }[] {
  const pattern = isMonthly(days) ? 'MMM' : days.length > 7 ? 'D' : 'ddd';
  const bars: { label: string; value: number }[] = [];
  for (const { label: day, value } of days) {
    const instant = readInstant(day);
    const label = instant === undefined ? day : formatClock(clockIn(undefined, instant)!, pattern, locale);
    const last = bars.at(-1);
    if (last?.label === label) last.value += value;
    else bars.push({ label, value });
  }
  return bars;
}
