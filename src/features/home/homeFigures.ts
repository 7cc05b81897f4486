/*
 * Derives the figures of the home tiles from the daily revenue rows, which must be in order from
 * oldest to newest because both functions read from the end.
 */
import { figureOf, type ReportRow } from '@/features/reports/overviewApi';
import type { AppLocale } from '@/lib/texts';
import { formatClock, readInstant } from '@/lib/time/dates';

const SHOWN_DAYS = 9;

const dayRevenue = (row: ReportRow): number => figureOf(row.gross_revenue ?? row.revenue);

/** Returns the change between the last two days in percent, or undefined if they cannot be compared. */
export function lastChange(trend: ReportRow[]): number | undefined {
  const [before, last] = trend.slice(-2).map(dayRevenue);
  // With a single row, `before` holds that row and `last` is undefined, hence the length check. A
  // previous day of 0 gives undefined too, because no percentage can be taken from it.
  return trend.length > 1 && before ? ((last - before) / before) * 100 : undefined;
}

export type TrendPoint = { label: string; value: number };

export const trendPoints = (trend: ReportRow[], locale: AppLocale): TrendPoint[] =>
  trend.slice(-SHOWN_DAYS).map((row) => {
    const day = readInstant(String(row.date ?? row.day));
    return { label: day === undefined ? '' : formatClock(new Date(day), 'ddd', locale), value: dayRevenue(row) };
  });
