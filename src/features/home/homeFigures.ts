import type { SaleRecord } from '@/features/orders/records';
import { figureOf, type ReportRow } from '@/features/reports/overviewApi';
import type { AppLocale } from '@/lib/texts';
import { formatClock, readInstant } from '@/lib/time/dates';
import type { StatusTone } from '@/ui/bento/StatusChip';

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

const statusOf = ({ status }: SaleRecord): string => (status ?? '').trim().toLowerCase();

const PENDING = ['pending', 'processing', 'draft'];
const DONE = ['completed', 'paid', 'success', 'delivered'];
const LOST = ['cancelled', 'canceled', 'failed', 'refunded', 'void'];

export const isPending = (sale: SaleRecord): boolean => PENDING.includes(statusOf(sale));

export function saleTone(sale: SaleRecord): StatusTone {
  if (isPending(sale)) return 'warning';
  if (DONE.includes(statusOf(sale))) return 'success';
  return LOST.includes(statusOf(sale)) ? 'danger' : 'neutral';
}
