import { figureOf, type ReportRow } from '@/features/reports/overviewApi';
import type { AppLocale } from '@/lib/texts';
import { formatClock, readInstant } from '@/lib/time/dates';

const BARS = 9;

const dayRevenue = (row: ReportRow): number => figureOf(row.gross_revenue ?? row.revenue);

/** How much more the last day of a trend brought in than the day before, in percent; none when there is nothing to compare with. */
export function lastChange(trend: ReportRow[]): number | undefined {
  const [before, last] = trend.slice(-2).map(dayRevenue);
  return trend.length > 1 && before ? ((last - before) / before) * 100 : undefined;
}

export type TrendPoint = { label: string; value: number };

/** The last days of a trend, each under the short name of its weekday. */
export const trendPoints = (trend: ReportRow[], locale: AppLocale): TrendPoint[] =>
  trend.slice(-BARS).map((row) => {
    const day = readInstant(String(row.date ?? row.day));
    return { label: day === undefined ? '' : formatClock(new Date(day), 'ddd', locale), value: dayRevenue(row) };
  });
