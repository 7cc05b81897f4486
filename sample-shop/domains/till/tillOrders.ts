import { isScopedCoupon, takesMoneyOff } from '@/lib/sale/coupon';
import { onOrder, orderHooks, type TillOrder } from '../../books/orderHooks';
import { type PricedOrder, priceOrder, type SaleOrder } from '../../books/orderPricing';
import { isClosed, placeOrder } from '../../books/saleRecords';
import { bodyOf, type Caller, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

/** Matches the columns of a cart row that become the `choices` of an order line. */
const CHOICES = /^(addon_data|booking_|pass_)/;

export function readTillOrder(
  shop: Shop,
  { shop: shopRow, user }: Pick<Caller, 'shop' | 'user'>,
  body: TillOrder['body'],
): TillOrder {
  const sent: Row[] = Array.isArray(body.carts) ? body.carts : [];
  if (sent.length === 0) throw new Refusal(422, 'CART_EMPTY', 'Keranjang masih kosong');
  // Placing an order deletes its cart rows, so a repeated request of a till is refused here.
  const lines = sent.map(({ id, notes = null, customer_pass_id = null }) => ({
    ...shop.rowFor(shopRow, 'carts', id),
    notes,
    customer_pass_id,
  }));
  if (new Set(lines.map(({ id }) => id)).size < lines.length)
    throw new Refusal(422, 'CART_INVALID', 'Ada barang yang dikirim dua kali');
  const named = (table: string, id: unknown) => (id ? shop.rowFor(shopRow, table, id) : undefined);
  return {
    shopRow,
    user,
    body,
    lines,
    customer: named('customers', body.customer_id),
    payment: named('payments', body.payment_id),
  };
}

function saleOrderOf({ body, lines }: TillOrder): SaleOrder {
  const { customer_id, payment_id, coupon_id, delivery_id, use_points, fnb, bank, shipping_metadata } = body;
  return {
    products: lines.map((line) => ({
      id: line.product_id,
      product_varian_id: line.product_varian_id,
      qty: line.qty,
      notes: line.notes,
      customer_pass_id: line.customer_pass_id,
      choices: Object.fromEntries(Object.entries(line).filter(([column]) => CHOICES.test(column))),
    })),
    customer_id,
    payment_id,
    coupon_id,
    delivery_id,
    courier_fee: Number(shipping_metadata?.biteship?.price) > 0 ? Number(shipping_metadata.biteship.price) : undefined,
    use_points,
    fnb,
    metadata: { bank, ...(shipping_metadata && { shipping_metadata }) },
  };
}

/** Returns the prices of an order without saving anything. */
export const priceTillOrder = (store: Store, order: TillOrder): PricedOrder =>
  priceOrder(store, order.shopRow, saleOrderOf(order));

function checkTotal(store: Store, { body, payment }: TillOrder, { sale }: PricedOrder) {
  const coupon = store.find('coupons', sale.coupon_id);
  const scoped = isScopedCoupon(coupon) && takesMoneyOff(coupon);
  const byProvider = store.find('mst-payments', payment?.mst_payment_id)?.mst_payment_provider_id;
  // Without passes, the till's total does not include the fee of a payment provider.
  const grand_total = Math.max(0, sale.total_price - (byProvider && !sale.pass_covered_amount ? sale.fee : 0));
  if (body.grand_total === grand_total) return;
  if (scoped) throw new Refusal(422, 'COUPON_APP_UPDATE_REQUIRED', 'Total pesanan berubah', { grand_total });
  // Without passes or a scoped coupon, the till sends no total.
  if (body.grand_total !== undefined) throw new Refusal(422, 'GRAND_TOTAL_MISMATCH', 'Grand total not match');
}

/** Checks and places an order, and deletes its cart rows. Returns the order with its `sales_id`, and `credit` if on account. */
export function takeOrder(shop: Shop, order: TillOrder, checkLast?: typeof checkTotal): Row {
  const { store } = shop;
  const { shopRow, payment, lines } = order;
  const priced = priceTillOrder(store, order);
  const isFree = priced.sale.total_price === 0;
  if (!payment && !isFree) throw new Refusal(422, 'PAYMENT_REQUIRED', 'Pilih cara pembayaran');
  for (const hook of orderHooks(shop)) hook.check?.(order, priced);
  checkLast?.(store, order, priced);

  const placed = placeOrder(shop, order, saleOrderOf(order), isFree);
  for (const { id } of lines) store.drop('carts', id);
  for (const saved of store.rows('saved-orders'))
    if (saved.shop_id === shopRow.id && saved.cart_session === lines[0].cart_session) store.drop('saved-orders', saved.id);
  return placed;
}

export const tillOrders: Domain = (shop) => {
  const { api, store } = shop;

  api.post('/pos/order', async (c) => {
    const { sales_id, credit } = takeOrder(shop, readTillOrder(shop, shop.caller(c), await bodyOf(c)), checkTotal);
    return c.json(ok({ sales_id, credit }), 201);
  });

  onOrder(shop, {
    moved(sale) {
      const points = sale.points_spend - sale.points_returned;
      if (isClosed(sale.status) && points > 0) store.find('customers', sale.customer_id)!.points += points;
    },
  });
};
