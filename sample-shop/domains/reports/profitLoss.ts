/*
 * Builds a profit and loss statement step by step: money collected, less tax, delivery and payment
 * fees, gives net sales; less the cost of the goods it gives gross profit; less expenses it gives
 * net profit. Sales and expenses pass the same filter for days and branch, so both sides cover the
 * same scope.
 */
import { sumOf } from '@/lib/numbers/number';
import { isSold } from '../../books/saleRecords';
import type { Row, Store } from '../../store';
import { type Days, linesKept, moneyOf, ordersIn, totalsBy } from './figures';

/**
 * A share of nothing is null and not 0, so a period without sales has no margin instead of a
 * margin of zero.
 */
const percentOf = (part: number, whole: number): number | null => (whole ? (part / whole) * 100 : null);

export function profitLossOf(store: Store, shopRow: Row, days: Days, branchId: number) {
  // A `branchId` of 0 or NaN is falsy and selects the whole shop.
  const isOfBranch = (row: Row) => !branchId || row.branch_id === branchId;
  const sold = ordersIn(store, shopRow, days).filter((sale) => isSold(sale) && isOfBranch(sale));
  const money = sold.map(moneyOf);
  const collected = sumOf(money, (each) => each.collected);
  const tax = sumOf(money, (each) => each.tax);
  const delivery = sumOf(money, (each) => each.delivery);
  const payment_fees = sumOf(money, (each) => each.payment_fees);
  const net_sales = collected - tax - delivery - payment_fees;

  const lines = linesKept(store, sold);
  const units_sold = sumOf(lines, (line) => line.qty);
  // Pieces without a known cost add 0 to `cogs`, which makes the profit look higher. The coverage
  // tells how far to rely on it: 8 of 10 pieces with a cost give 80.
  const units_with_cost = sumOf(lines, (line) => (line.cost_price === null ? 0 : line.qty));
  const cogs = sumOf(lines, (line) => (line.cost_price ?? 0) * line.qty);
  const gross_profit = net_sales - cogs;

  const expenses = store
    .rows('expense')
    .filter(
      (row) => row.shop_id === shopRow.id && !row.deleted_at && isOfBranch(row) && row.date >= days.from && row.date <= days.to,
    );
  const total_expenses = sumOf(expenses, (row) => row.amount);
  const net_profit = gross_profit - total_expenses;

  return {
    collected,
    tax,
    delivery,
    payment_fees,
    net_sales,
    cogs,
    gross_profit,
    gross_margin_pct: percentOf(gross_profit, net_sales),
    total_expenses,
    net_profit,
    net_margin_pct: percentOf(net_profit, net_sales),
    units_sold,
    units_with_cost,
    cost_coverage_pct: percentOf(units_with_cost, units_sold) ?? 100,
    expenses_by_category: totalsBy(
      expenses,
      (row) => row.category,
      (row) => ({ amount: row.amount }),
    ).map(([category, totals]) => ({ category, ...totals })),
  };
}
