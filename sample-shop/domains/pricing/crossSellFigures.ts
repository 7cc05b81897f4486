/*
 * Calculates the figures behind product suggestions. `boughtTogether` groups recent sold orders
 * into baskets and counts how often two products share one; `performanceOf` adds up daily rows by
 * placement and by product. Both read the store and change nothing, so storing a result is up to
 * the caller.
 */
import { sumOf } from '@/lib/numbers/number';
import { addDays, DAY, shopToday } from '@/lib/time/dates';
import { isSold } from '../../books/saleRecords';
import type { Row, Store } from '../../store';

export const WINDOW_DAYS = 180;
export const PLACEMENTS = ['product', 'cart', 'checkout'];
const LEAST_ORDERS = 3;

/** Returns the pairs of products that customers often buy together, in both directions, the most frequent first. */
export function boughtTogether(store: Store, shopRow: Row) {
  const since = Date.now() - WINDOW_DAYS * DAY;
  const sales = store
    .rows('sales')
    .filter((sale) => sale.shop_id === shopRow.id && isSold(sale) && Date.parse(sale.created_at) >= since);
  // A set counts a product once per order, even if it is on several lines.
  const baskets = new Map(sales.map((sale) => [sale.id, new Set<number>()]));
  // Lines of sales outside the selection have no basket and are skipped.
  for (const line of store.rows('sales_detail')) baskets.get(line.sales_id)?.add(line.product_id);

  // The count of a product with itself is the number of its orders.
  const counts = new Map<string, number>();
  // A basket with products 1 and 2 raises four counts: `1 1`, `1 2`, `2 1` and `2 2`.
  for (const basket of baskets.values())
    for (const one of basket) for (const other of basket) counts.set(`${one} ${other}`, (counts.get(`${one} ${other}`) ?? 0) + 1);

  // The confidence depends on the direction. With 4 shared orders, 10 orders of product 1 and 5 of
  // product 2, it is 0.4 from 1 to 2 and 0.8 from 2 to 1.
  const pairs = [...counts]
    .map(([key, pair_orders]) => {
      const [product_id, related_product_id] = key.split(' ').map(Number);
      return {
        product_id,
        related_product_id,
        pair_orders,
        confidence: pair_orders / counts.get(`${product_id} ${product_id}`)!,
      };
    })
    .filter((pair) => pair.product_id !== pair.related_product_id && pair.pair_orders >= LEAST_ORDERS)
    .sort((a, b) => b.pair_orders - a.pair_orders);
  return { pairs, total_orders: sales.length };
}

function sumsOf(rows: Row[]) {
  const sum = (column: string): number => sumOf(rows, column);
  return { clicks: sum('clicks'), adds: sum('adds'), orders: sum('orders'), revenue: sum('revenue') };
}

/** The sample shop has no real storefront, so these figures are totals of sample data. */
export function performanceOf(store: Store, shopRow: Row, days: number) {
  const rows = store.where('cross-sell-days', 'shop_id', shopRow.id).filter((row) => row.daysAgo < days);
  // Groups the rows by the values that occur in a column, highest revenue first.
  const by = (column: string) =>
    [...new Set(rows.map((row) => row[column]))]
      .map((value) => ({ value, ...sumsOf(rows.filter((row) => row[column] === value)) }))
      .sort((a, b) => b.revenue - a.revenue);
  const to = shopToday(shopRow.timezone);
  const data = {
    totals: sumsOf(rows),
    by_placement: by('placement').map(({ value, ...sums }) => ({ placement: value, ...sums })),
    top_products: by('product_id').map(({ value, ...sums }) => ({
      product_id: value,
      product_name: store.find('products', value)!.product_name,
      ...sums,
    })),
  };
  // Today is one of the days, so 30 days start 29 days before today, matching `daysAgo` 0 to 29.
  return { data, meta: { from: addDays(to, 1 - days), to } };
}
