import { isSold } from '../../books/saleRecords';
import type { Row, Store } from '../../store';

/** The purchases of a customer so far. */
export type Standing = { orders: Row[]; total_orders: number; total_spent: number; last_order_at: string | null };

const NOTHING_YET: Standing = { orders: [], total_orders: 0, total_spent: 0, last_order_at: null };

export function standingsIn(store: Store, shopRow: Row): (customer: Row) => Standing {
  const all = new Map<number, Standing>();
  for (const sale of store.live('sales', 'shop_id', shopRow.id)) {
    if (!sale.customer_id || !isSold(sale)) continue;
    const standing = all.get(sale.customer_id) ?? { ...NOTHING_YET, orders: [] };
    standing.total_orders = standing.orders.push(sale);
    standing.total_spent += sale.gross_total - (sale.refunded_amount ?? 0);
    if (sale.created_at > (standing.last_order_at ?? '')) standing.last_order_at = sale.created_at;
    all.set(sale.customer_id, standing);
  }
  return (customer) => all.get(customer.id) ?? NOTHING_YET;
}

/** Raises each customer to the highest active level that their spending has reached. Returns all customers. */
export function rankedCustomers(store: Store, shopRow: Row) {
  const standingOf = standingsIn(store, shopRow);
  const levels = store.live('memberships', 'shop_id', shopRow.id).sort((a, b) => b.grade - a.grade);
  const customers = store.where('customers', 'shop_id', shopRow.id);
  for (const customer of customers) {
    const { total_spent } = standingOf(customer);
    // Customers keep a higher level, even if the level is inactive now.
    const level = levels.find(
      ({ id, status, minimum_transaction }) => id === customer.membership_id || (status && total_spent >= minimum_transaction),
    );
    if ((level?.id ?? null) !== customer.membership_id) store.change(customer, { membership_id: level?.id ?? null });
  }
  return { customers: [...customers], standingOf };
}
