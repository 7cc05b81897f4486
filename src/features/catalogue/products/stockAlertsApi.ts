import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { withQuery } from '@/core/api/withQuery';
import { rowsOf } from '@/lib/net/reply';

/** A product, variant or ingredient that runs low or has run out. */
export type StockAlertRow = {
  /** The ingredient's id where it is one. */
  product_id: number;
  product_variant_id?: number | null;
  /** Missing where one number counts for the whole shop. */
  branch_id?: number | null;
  name: string;
  variant_name?: string | null;
  stock: number;
  threshold: number;
  is_out?: unknown;
  is_ingredient?: boolean;
  ingredient_unit?: string | null;
};

export type StockAlertSummary = { rows: StockAlertRow[]; totalOut: number; totalLow: number };

type Totals = { total_out?: unknown; total_low?: unknown };
type Page = { data?: StockAlertRow[]; meta?: Totals };

/** Also names the queries that every change of stock has to refresh. */
export const STOCK_ALERTS_KEY = 'stock-alerts';

export const isOutOfStock = ({ is_out }: StockAlertRow): boolean => Number(is_out) === 1;

/** For one branch, or without a branch for the whole shop. */
export async function fetchStockAlerts(branchId: number | null): Promise<StockAlertSummary> {
  const reply = await apiRequest(withQuery('stock-alerts', { branch_id: branchId }));
  const data = dataOf<StockAlertRow[] | Page | undefined>(reply, 'Unable to load stock alerts');
  const page: Page = Array.isArray(data) ? { data } : (data ?? {});
  const rows = rowsOf(page.data);
  const totals: Totals = reply.meta ?? page.meta ?? {};
  const out = rows.filter(isOutOfStock).length;
  return {
    rows,
    totalOut: Number(totals.total_out ?? out) || 0,
    totalLow: Number(totals.total_low ?? rows.length - out) || 0,
  };
}

export const useStockAlertsQuery = (branchId: number | null) =>
  useQuery({ queryKey: [STOCK_ALERTS_KEY, branchId], queryFn: () => fetchStockAlerts(branchId) });
