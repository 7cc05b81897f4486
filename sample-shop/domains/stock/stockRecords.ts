/*
 * Registers stock-in, stocks and stock-sales as resources with links to related rows, then fills
 * in seven units of one product as sample data. The product must be in the store by then, and the
 * units are linked to its stock-in record if there is one. Units that are not available also get a
 * sales record.
 */
import { hoursAgo } from '../../data/times';
import { resource } from '../../resource';
import type { Domain } from '../../shop';
import { one } from '../../store';

/** Records of incoming goods, and of single units with their sales. They do not change the stock. */
export const stockRecords: Domain = (shop) => {
  const { store } = shop;
  const item = { products: one('products', 'product_id'), product_variants: one('product-variants', 'product_variant_id') };
  resource(shop, 'stock-in', { links: { ...item, suppliers: one('suppliers', 'supplier_id') } });
  resource(shop, 'stocks', { links: { ...item, stock_in: one('stock-in', 'stockin_id') } });
  resource(shop, 'stock-sales', {
    readOnly: true,
    links: { customers: one('customers', 'customer_id'), stocks: one('stocks', 'stock_id') },
  });

  // Each gas bottle has its own record.
  const { id: product_id, shop_id } = store.rows('products').find((row) => row.product_name.startsWith('Gas 3 kg'))!;
  const stockin_id = store.rows('stock-in').find((row) => row.product_id === product_id)?.id;
  const buyers = store.where('customers', 'shop_id', shop_id);
  for (const [i, status] of ['SOLD', 'SOLD', 'RETURNED', 'SOLD', 'AVAILABLE', 'AVAILABLE', 'AVAILABLE'].entries()) {
    // False for an available unit, and spreading false adds no fields. For index 0 the sale lies
    // 216 hours back with number NOTA-101, and for index 3 it lies 144 hours back with NOTA-104.
    const sale = status !== 'AVAILABLE' && { sold_date: hoursAgo(24 * (9 - i)).slice(0, 10), sales_no: `NOTA-${101 + i}` };
    const unit = store.add('stocks', { shop_id, product_id, stockin_id, status, ...sale });
    if (sale) store.add('stock-sales', { shop_id, stock_id: unit.id, customer_id: buyers[i]?.id });
  }
};
