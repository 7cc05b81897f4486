/*
 * Fills each restaurant with sample orders by the same steps as a sale: price the dishes, take
 * them from the stock, write the sale, seat the guests and send tickets to the kitchen. The
 * tables, products and customers must already be in the store, because the orders refer to them by
 * name.
 */
import { priceOrder } from '../../books/orderPricing';
import { mainBranchOf, writeSale } from '../../books/saleRecords';
import { moveStock, tracksStock } from '../../books/stockLevels';
import { GUESTS } from '../../data/kitchen';
import { hoursAgo } from '../../data/times';
import type { Domain } from '../../shop';
import { itemsOf, moveItem, sendToKitchen } from './kitchenTickets';
import { seat } from './tables';

/** The sample restaurant has guests: some tables are occupied, and the kitchen is preparing their dishes. */
export const guests: Domain = (shop) => {
  const { store } = shop;
  for (const shopRow of store.rows('shops').filter(({ shop_type }) => shop_type === 'FNB')) {
    // Searches within one shop, so an equal name in another shop is not picked.
    const named = (table: string, column: string, name: unknown) =>
      store.where(table, 'shop_id', shopRow.id).find((row) => row[column] === name);
    const branch_id = mainBranchOf(store, shopRow);

    for (const { table: number, customer, minutes, paid, rush = false, dishes } of GUESTS) {
      // An entry whose table is not found becomes a takeaway order.
      const table = named('fnb-tables', 'table_number', number);
      const priced = priceOrder(store, shopRow, {
        products: dishes.map(([name, qty, , notes]) => ({ id: named('products', 'product_name', name)!.id, qty, notes })),
        customer_id: named('customers', 'fullname', customer)?.id,
        payment_id: named('payments', 'mst_payment_id', 1)?.id,
        fnb: { order_type: table ? 'DINE_IN' : 'TAKEAWAY', fnb_table_id: table?.id ?? null },
      });
      if (tracksStock(shopRow)) moveStock(store, priced.lines, branch_id, -1);
      // The sample counts in minutes and `hoursAgo` in hours, so 30 minutes become 0.5.
      const about = { branch_id, sold_by_name: 'Kiki Kasir', created_at: hoursAgo(minutes / 60) };
      const sale = writeSale(shop, priced, { ...about, status: paid ? 'PAID' : undefined });
      if (table) seat(store, table, sale);

      for (const ticket of sendToKitchen(shop, shopRow, sale)) {
        store.change(ticket, { rush });
        // Gives each item the status from its dish, found by name, so the names must match
        // exactly. The change is dated after the order: for an order 20 minutes old, 0.7 × 20 = 14
        // minutes ago.
        for (const item of itemsOf(store, ticket))
          moveItem(store, item, dishes.find(([name]) => name === item.name)![2], hoursAgo((0.7 * minutes) / 60));
      }
    }
  }
};
