import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { withQuery } from '@/core/api/withQuery';
import { rowsOf } from '@/lib/net/responseBody';

/** A product, variant or ingredient with low or no stock. */
export type StockAlertRow = {
  /** The id of the product, or of the ingredient if the row is about an ingredient. */
  product_id: number;
  product_variant_id?: number | null;
  /** Empty if the item has one stock for all branches. */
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

/** The first part of the query keys of stock alerts. Invalidate these queries after a write that changes stock. */
export const STOCK_ALERTS_KEY = 'stock-alerts';

export const isOutOfStock = ({ is_out }: StockAlertRow): boolean => Number(is_out) === 1;

/** Loads the alerts of a branch, or of the whole shop if `branchId` is null. */
export async function fetchStockAlerts(branchId: number | null): Promise<StockAlertSummary> {
  const response = await apiRequest(withQuery('stock-alerts', { branch_id: branchId }));
  const data = dataOf<StockAlertRow[] | Page | undefined>(response, 'Unable to load stock alerts');
  const page: Page = Array.isArray(data) ? { data } : (data ?? {});
  const rows = rowsOf(page.data);
  const totals: Totals = response.meta ?? page.meta ?? {};
  const outCount = rows.filter(isOutOfStock).length;
  return {
    rows,
    totalOut: Number(totals.total_out ?? outCount) || 0,
    totalLow: Number(totals.total_low ?? rows.length - outCount) || 0,
  };
}

export const useStockAlertsQuery = (branchId: number | null) =>
  useQuery({ queryKey: [STOCK_ALERTS_KEY, branchId], queryFn: () => fetchStockAlerts(branchId) });
