/*
 * Turns an order typed into the dashboard into a sale. The order is priced first, then checked for
 * variants and by the hooks, and stored by `placeOrder` only at the end, so a refusal before that
 * leaves no sale behind.
 */
import { type Caller, Refusal, type Shop } from '../shop';
import type { Row } from '../store';
import { orderHooks, type TillOrder } from './orderHooks';
import { priceOrder, type SaleOrder } from './orderPricing';
import { placeOrder } from './saleRecords';
import { tracksStock } from './stock';

/** An order written in the dashboard. It has no cart, and meets the same checks as a till's. */
export function sellByHand(shop: Shop, { shop: own, user }: Caller, body: TillOrder['body']): Row {
  const { store } = shop;
  const sent: Row[] = Array.isArray(body.products) ? body.products : [];
  if (sent.length === 0) throw new Refusal(422, 'PRODUCTS_REQUIRED', 'Pilih produk yang dijual');
  // Copies only these four fields, so a price sent by the app never reaches `priceOrder`.
  const products = sent.map(({ id, qty, product_varian_id, notes }) => ({ id, qty, product_varian_id, notes }));
  const { customer_id, payment_id, coupon_id, delivery_id, use_points, fnb } = body;
  const saleOrder: SaleOrder = { products, customer_id, payment_id, coupon_id, delivery_id, use_points, fnb };
  const priced = priceOrder(store, own, saleOrder);

  // The stock of such a product lies on its variants' shelves.
  for (const { product_id, product_varian_id } of priced.lines) {
    const product = store.find('products', product_id)!;
    // Refuses only when the shop tracks stock, the line names no variant and the product has some.
    if (tracksStock(own) && !product_varian_id && store.related('products', product, 'product_variants')!.rows.length > 0)
      throw new Refusal(422, 'VARIANT_REQUIRED', `${product.product_name} punya varian: jual lewat Kasir`);
  }

  // An id that is left out gives undefined instead of a refusal.
  const named = (table: string, id: unknown) => (id ? shop.rowFor(own, table, id) : undefined);
  // The position in the order serves as the line's id, starting at 0.
  const lines = priced.lines.map((line, id) => ({ ...line, id }));
  const order = { own, user, body, lines, customer: named('customers', customer_id), payment: named('payments', payment_id) };
  for (const hook of orderHooks(shop)) hook.check?.(order, priced);
  return placeOrder(shop, order, saleOrder, priced.sale.total_price === 0);
}
