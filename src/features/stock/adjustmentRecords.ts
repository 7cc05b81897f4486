import type { AppLocale } from '@/lib/texts';

export type AdjustmentFilters = {
  date_from?: string;
  date_to?: string;
  reason?: string;
  direction?: 'IN' | 'OUT';
  branch_id?: number | null;
  opname_id?: number | null;
  transfer_id?: number | null;
  product_id?: number | null;
  search?: string;
  page?: number;
  limit?: number;
};

/** A saved change of stock, which can never be edited. */
export type StockAdjustmentRecord = {
  id: number;
  created_at: string;
  product_id: number;
  product_name: string;
  product_variant_id: number | null;
  variant_name: string | null;
  sku: string | null;
  branch_id: number | null;
  reason: string;
  qty_delta: number;
  qty_before: number;
  qty_after: number;
  cost_price: number | null;
  /** The cost of the changed quantity. Negative if the quantity is negative. */
  cost_value: number | null;
  source: string;
  opname_id: number | null;
  transfer_id: number | null;
  created_by_name: string;
  note: string | null;
  ingredient_unit: string | null;
};

export type ReasonLabel = Partial<Record<AppLocale, string>>;

export type AdjustmentReason = {
  code: string;
  label: ReasonLabel;
  direction: 'IN' | 'OUT' | 'BOTH';
  /** Whether the user can choose this reason. Only stock-takes, transfers and purchases use the other reasons. */
  manual: boolean;
};

type StockLossTotals = Record<
  'count' | 'qty_out' | 'qty_in' | 'net_qty' | 'loss_value' | 'gain_value' | 'net_value' | 'rows_without_cost',
  number
>;
export type StockLossRow = StockLossTotals & { reason: string; label?: ReasonLabel };
export type StockLossReport = {
  period: { date_from: string; date_to: string };
  by_reason: StockLossRow[];
  totals: StockLossTotals;
};

export type StockVariant = {
  id: number;
  product_id: number;
  product_variant_name: string | null;
  stock: number | null;
  sku: string | null;
  stock_mode?: string | null;
};

type StockInfo = Pick<StockVariant, 'stock' | 'stock_mode'>;

export const isPerBranch = (item?: StockInfo | null): boolean => item?.stock_mode?.toUpperCase() === 'BRANCH';

/** Returns the stock of an item or variant. Returns null if the stock is unknown or if each branch has its own stock. */
export const stockOf = (item?: StockInfo | null): number | null =>
  item?.stock == null || isPerBranch(item) ? null : Number(item.stock);

/** The typed quantity: either the new stock or the difference. */
type AdjustmentAmount = { new_qty: number } | { qty_delta: number };
export type AdjustmentLine = { product_id: number; product_variant_id: number | null } & AdjustmentAmount;
type PostingFields = { reason: string; note?: string; branch_id: number | null; request_id: string };
export type StockAdjustmentRequest = AdjustmentLine & PostingFields;
export type BulkAdjustmentRequest = PostingFields & { lines: AdjustmentLine[] };
