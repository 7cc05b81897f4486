import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { recordOf } from '@/core/api/envelope';
import { withQuery } from '@/core/api/withQuery';

export type ProfitLossFilters = { start_date?: string; end_date?: string; period?: number; branch_id?: number };

type Figure =
  | 'collected'
  | 'tax'
  | 'delivery'
  | 'payment_fees'
  | 'net_sales'
  | 'cogs'
  | 'gross_profit'
  | 'total_expenses'
  | 'net_profit'
  | 'net_margin_pct'
  | 'gross_margin_pct'
  | 'cost_coverage_pct'
  | 'units_with_cost'
  | 'units_sold';

/** Read each number with `figureOf`, which returns 0 if the number is missing. */
export type ProfitLossReport = Partial<Record<Figure, unknown>> & {
  expenses_by_category?: { category?: string | null; amount?: unknown }[];
};

export async function fetchProfitLoss({ start_date, end_date, period, branch_id }: ProfitLossFilters): Promise<ProfitLossReport> {
  const response = await apiRequest(withQuery('reports/profit-loss', { start_date, end_date, period, branch_id }));
  return recordOf(response, 'Unable to load profit & loss report');
}

/** Each key starts with "profit-loss", because a changed order or expense invalidates all queries with this first key. */
export const useProfitLossQuery = (filters: ProfitLossFilters) =>
  useQuery({
    queryKey: ['profit-loss', filters.start_date ?? '', filters.end_date ?? '', filters.period ?? 0, filters.branch_id ?? 0],
    queryFn: () => fetchProfitLoss(filters),
  });
