/*
 * Turns a dashboard order into a stored sale. It settles which variant gives up the stock, prices
 * the goods with priceOrder, lets the order hooks object and only then calls placeOrder.
 */
import { orderHooks, type TillOrder } from '../../books/orderHooks';
import { priceOrder, type SaleOrder } from '../../books/orderPricing';
import { placeOrder } from '../../books/saleRecords';
import { type Caller, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

/** The dashboard's order form cannot choose a variant, so the goods are taken from the variant with the highest stock. */
function fullestVariant(store: Store, productId: number): Row | undefined {
  const product = store.find('products', productId);
  const variants = product ? store.related('products', product, 'product_variants')!.rows : [];
  // With active variants holding 3 and 5 pieces and an inactive one holding 9, this picks the one
  // with 5. Without active variants the result is undefined.
  return variants.filter((row) => row.is_active).sort((a, b) => b.stock - a.stock)[0];
}

/** Creates an order that was entered in the dashboard. Such an order has no cart. */
export function sellByHand(shop: Shop, { shop: shopRow, user }: Caller, body: TillOrder['body']): Row {
  const { store } = shop;
  const sent: Row[] = Array.isArray(body.products) ? body.products : [];
  if (sent.length === 0) throw new Refusal(422, 'PRODUCTS_REQUIRED', 'Pilih produk yang dijual');
  // The chosen variant goes into stock_variant_id and not product_varian_id, because priceOrder
  // would otherwise charge the variant's price instead of the product's.
  const products = sent.map(({ id, qty, product_varian_id, notes }) => ({
    id,
    qty,
    product_varian_id,
    notes,
    stock_variant_id: product_varian_id ?? fullestVariant(store, id)?.id,
  }));
  const { customer_id, payment_id, coupon_id, delivery_id, use_points, fnb } = body;
  const saleOrder: SaleOrder = { products, customer_id, payment_id, coupon_id, delivery_id, use_points, fnb };
  const priced = priceOrder(store, shopRow, saleOrder);

  const named = (table: string, id: unknown) => (id ? shop.rowFor(shopRow, table, id) : undefined);
  // The lines are not stored yet, so their position serves as a temporary id.
  const lines = priced.lines.map((line, id) => ({ ...line, id }));
  const [customer, payment] = [named('customers', customer_id), named('payments', payment_id)];
  const order = { shopRow, user, body, lines, customer, payment, byHand: true };
  // A check that throws must do so here, before placeOrder runs.
  for (const hook of orderHooks(shop)) hook.check?.(order, priced);
  return placeOrder(shop, order, saleOrder, priced.sale.total_price === 0);
}
