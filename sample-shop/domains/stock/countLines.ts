/*
 * Builds the lines of a stock count and works out what the count would change. `snapshotOf`
 * records the stock at the start, and `reviewOf` later compares the counted lines with the stock
 * of that moment. Once a count is finalised, `reviewOf` returns the stored figures instead.
 */
import { sumOf } from '@/lib/numbers/number';
import { isVirtual } from '../../books/bundleFigures';
import { itemColumns, stockAt } from '../../books/stockBook';
import type { Row, Store } from '../../store';

/** Returns the lines of a new count: products or their variants with the current stock, sorted by name. */
export const snapshotOf = (store: Store, products: Row[], branchId: number) =>
  products
    .filter((product) => !isVirtual(product))
    .sort((a, b) => a.product_name.localeCompare(b.product_name))
    .flatMap((product) => {
      const variants = store.live('product-variants', 'product_id', product.id);
      // A product without variants still needs one line, so a single undefined variant stands for
      // the product itself.
      return (variants.length > 0 ? variants : [undefined]).map((variant) => {
        const item = itemColumns(product, variant);
        return {
          ...item,
          barcode: (variant ?? product).barcode ?? null,
          note: null,
          system_qty: stockAt(store, item, branchId),
          counted_qty: null,
        };
      });
    });

export const linesOf = (store: Store, count: Row) => [...store.where('stock-opname-lines', 'opname_id', count.id)];
export const isCounted = (line: Row) => line.counted_qty !== null;
/**
 * Lines fresh from a review have `delta_to_post`, and stored lines of a finalised count have
 * `posted_delta`. A `delta_to_post` of 0 is kept.
 */
export const changeOf = (line: Row): number => line.delta_to_post ?? line.posted_delta;

export function reviewOf(store: Store, count: Row): { summary: Record<string, number>; lines: Row[] } {
  const all = linesOf(store, count);
  const counted = all.filter(isCounted);
  // The numbers of a finalised count do not change when the stock changes later.
  if (count.status === 'FINALIZED') return { summary: count.summary, lines: counted };

  const lines = counted.map((line) => {
    // A product that was deleted after the count had started has no stock to correct.
    const rows = [store.find('products', line.product_id), store.find('product-variants', line.product_variant_id)];
    const isGone = rows.some((row) => row?.deleted_at);
    const current_qty = stockAt(store, line, count.counted_branch_id);
    // The change is measured from the current stock, not from the snapshot. With 10 at the start,
    // 7 now and 8 counted, it is +1, and `moved_since_snapshot` is -3.
    const delta_to_post = isGone ? 0 : line.counted_qty - current_qty;
    const cost = rows[1]?.cost_price || rows[0]?.cost_price;
    const delta_value = cost ? Math.round(cost * delta_to_post) : null;
    return { ...line, current_qty, delta_to_post, delta_value, moved_since_snapshot: current_qty - line.system_qty };
  });
  // Sums one direction as a positive number. Values of -300 and 500 give a loss of 300, a gain of
  // 500 and a net value of 200. Lines without a cost add 0.
  const worth = (sign: number) => sumOf(lines, (line) => Math.max((line.delta_value ?? 0) * sign, 0));
  const summary = {
    counted: lines.length,
    uncounted: all.length - lines.length,
    lines_to_post: lines.filter(changeOf).length,
    loss_value: worth(-1),
    gain_value: worth(1),
    net_value: worth(1) - worth(-1),
    moved_since_snapshot: lines.filter((line) => line.moved_since_snapshot).length,
  };
  return { summary, lines };
}
