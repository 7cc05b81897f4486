import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { containsRowsOf } from '@/core/api/readAgain';
import { withQuery } from '@/core/api/withQuery';

/** One entry of a chart or a ranking. Its numbers may come as text, and any field may be missing. */
export type ReportRow = Record<string, unknown>;

type Kpi =
  | 'gross_revenue'
  | 'total_orders'
  | 'average_order_value'
  | 'items_sold'
  | 'unique_customers'
  | 'today_revenue'
  | 'today_orders'
  | 'low_stock_products'
  | 'out_of_stock_products'
  | 'total_stock'
  | 'total_products'
  | 'total_payments'
  | 'active_promotions'
  | 'total_deliveries';

type Chart =
  /** A row for each day, oldest first. */
  | 'sales_trend'
  | 'sales_by_status'
  | 'revenue_by_category'
  | 'sales_by_hour_today'
  | 'payment_summary'
  | 'promotion_summary'
  | 'delivery_summary';

type Rows = ReportRow[] | null;

/** The shop's figures for a range of days. Read each number with `figureOf`. */
export type ReportOverview = {
  kpis?: Partial<Record<Kpi, unknown>> | null;
  charts?: Partial<Record<Chart, Rows>> | null;
  top_products?: Rows;
  top_customers?: Rows;
  low_stock_products?: Rows;
};

/** Returns 0 if the value is missing or not a number. */
export function figureOf(value: unknown): number {
  const figure = Number(value);
  return Number.isFinite(figure) ? figure : 0;
}

type ReportRange = { start_date?: string; end_date?: string };

export async function fetchReportOverview({ start_date, end_date }: ReportRange): Promise<ReportOverview> {
  const response = await apiRequest(withQuery('reports/overview', { start_date, end_date }));
  return dataOf<ReportOverview | undefined>(response, 'Unable to load report overview') ?? {};
}

/** The first part of the query key is fixed, so that new and changed orders can invalidate every overview. */
export const useReportOverviewQuery = (range: ReportRange) =>
  useQuery({
    queryKey: ['report-overview', range.start_date ?? '', range.end_date ?? ''],
    queryFn: () => fetchReportOverview(range),
    // The dates of the report depend on the time zone in the shop's profile.
    meta: containsRowsOf('shop-profile'),
  });
