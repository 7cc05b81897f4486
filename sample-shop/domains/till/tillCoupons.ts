import type { Context } from 'hono';
import { isLimitedCoupon, lineMatchesCoupon, takesMoneyOff } from '@/lib/sale/coupon';
import { shopToday } from '@/lib/time/dates';
import { onOrder, type TillOrder } from '../../books/orderHooks';
import { isClosed, linesOf } from '../../books/saleRecords';
import { type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { shopperOf } from '../accounts/shopperSession';
import { addCoupon } from '../orders/checkout';

/** Returns the orders that count for the limits of a coupon. Cancelled and expired orders do not count. */
const ordersOf = (store: Store, shopRow: Row) =>
  store.rows('sales').filter((sale) => sale.shop_id === shopRow.id && !isClosed(sale.status));

/** Returns how often the customer may still use the coupon, or null if it has no limit. */
function remainingUses(store: Store, shopRow: Row, coupon: Row, customerId: number): number | null {
  const uses = ordersOf(store, shopRow).filter((sale) => sale.coupon_id === coupon.id);
  const limits = [
    [coupon.max_uses, uses.length],
    [coupon.max_uses_per_customer, uses.filter((sale) => sale.customer_id === customerId).length],
  ].filter(([most]) => most);
  return limits.length > 0 ? Math.max(0, Math.min(...limits.map(([most, used]) => most - used))) : null;
}

const heldBy = (store: Store, customerId: number) =>
  store.rows('coupon-customers').filter((row) => row.customer_id === customerId);
const holds = (store: Store, customerId: number, coupon: Row) =>
  heldBy(store, customerId).some((row) => row.coupon_id === coupon.id);

function checkCoupon(store: Store, { shopRow, customer, lines, byHand }: TillOrder, coupon: Row) {
  if (!customer) throw new Refusal(422, 'COUPON_LOGIN_REQUIRED', 'Pilih pelanggan untuk memakai kupon');
  if (!byHand && !holds(store, customer.id, coupon))
    throw new Refusal(422, 'COUPON_NOT_CLAIMED', 'Pelanggan ini belum mengklaim kuponnya');
  if (remainingUses(store, shopRow, coupon, customer.id) === 0)
    throw new Refusal(422, 'COUPON_EXHAUSTED', 'Kupon ini sudah habis dipakai');

  const multivendor = Boolean(shopRow.is_multivendor);
  const matches = (line: Row) => lineMatchesCoupon(coupon, store.find('products', line.product_id), { multivendor });
  if (isLimitedCoupon(coupon) && takesMoneyOff(coupon) && !lines.some(matches))
    throw new Refusal(422, 'COUPON_SCOPE_MISMATCH', 'Kupon tidak berlaku untuk produk ini');

  const counts = (sale: Row) =>
    coupon.first_order_only === 'SHOP' || linesOf(store, sale).some((line) => line.seller_id === coupon.seller_id);
  if (
    coupon.first_order_only !== 'NONE' &&
    ordersOf(store, shopRow).some((sale) => sale.customer_id === customer.id && counts(sale))
  )
    throw new Refusal(422, 'COUPON_FIRST_ORDER_ONLY', 'Kupon hanya untuk pesanan pertama');
}

/** The coupons that a customer has claimed or can claim, and the check of an order's coupon. */
export const tillCoupons: Domain = (shop) => {
  const { api, store } = shop;
  const ofShop = (table: string, shopRow: Row) => store.live(table, 'shop_id', shopRow.id);
  const give = (coupon: Row, customer_id: number) =>
    store.add('coupon-customers', { shop_id: coupon.shop_id, customer_id, coupon_id: coupon.id, total_count: 1 });

  for (const shopRow of store.rows('shops')) {
    const [category] = ofShop('product-categories', shopRow);
    const [seller] = ofShop('sellers', shopRow);
    const more = [
      { coupon_name: 'Pelanggan Baru', coupon_code: 'BARU', type: 1, amount: 10_000, first_order_only: 'SHOP' },
      {
        coupon_name: 'Diskon Pilihan',
        coupon_code: 'PILIHAN',
        type: 2,
        amount: 20,
        category_id: category.id,
        max_uses_per_customer: 2,
      },
      seller && { coupon_name: 'Promo Penjual', coupon_code: 'PENJUAL', type: 2, amount: 15, seller_id: seller.id },
    ];
    for (const coupon of more) if (coupon) addCoupon(store, shopRow, coupon);
    for (const customer of ofShop('customers', shopRow).slice(0, 3))
      for (const coupon of ofShop('coupons', shopRow).slice(0, 2)) give(coupon, customer.id);
  }

  function shown(shopRow: Row, coupon: Row, customerId: number) {
    const seller = store.find('sellers', coupon.seller_id);
    const category = store.find('product-categories', coupon.category_id);
    return {
      ...coupon,
      scope: {
        seller: seller ? { display_name: seller.display_name } : null,
        category: category ? { name: category.product_category_name } : null,
      },
      is_claimed: holds(store, customerId, coupon),
      remaining_uses: remainingUses(store, shopRow, coupon, customerId),
    };
  }
  const claimable = (shopRow: Row) =>
    ofShop('coupons', shopRow).filter(
      ({ is_show, expired_date_claim: until }) => is_show && (!until || until >= shopToday(shopRow.timezone)),
    );

  /** The till names a customer in the path. In the online store, the customer is the signed-in shopper. */
  function requestedCustomer(c: Context) {
    const named = c.req.param('customer');
    if (named) return { shopRow: shop.caller(c).shop, customerId: Number(named) };
    const { shopRow, customer } = shopperOf(shop, c);
    return { shopRow, customerId: customer.id };
  }
  const both = (path: string) => [`/pos/${path}/:customer{[0-9]+}`, `/web/:shop/${path}`];

  api.on('GET', both('coupons'), (c) => {
    const { shopRow, customerId } = requestedCustomer(c);
    const coupons = claimable(shopRow).map((coupon) => shown(shopRow, coupon, customerId));
    return c.json(ok(coupons.reverse()));
  });
  api.on('GET', both('coupon-customers'), (c) => {
    const { shopRow, customerId } = requestedCustomer(c);
    const claimed = heldBy(store, customerId).flatMap((row) => {
      const coupon = ofShop('coupons', shopRow).find(({ id }) => id === row.coupon_id);
      const coupons = coupon && shown(shopRow, coupon, customerId);
      return coupons ? { ...row, coupons, remaining_uses: coupons.remaining_uses } : [];
    });
    return c.json(ok(claimed.reverse()));
  });
  api.on('POST', both('coupons/claim/:coupon{[0-9]+}'), (c) => {
    const { shopRow, customerId } = requestedCustomer(c);
    const customer = shop.rowFor(shopRow, 'customers', customerId);
    const coupon = shop.rowFor(shopRow, 'coupons', c.req.param('coupon'));
    if (holds(store, customer.id, coupon)) throw new Refusal(422, 'COUPON_CLAIMED', 'Kupon ini sudah diklaim');
    if (!claimable(shopRow).includes(coupon) || remainingUses(store, shopRow, coupon, customer.id) === 0)
      throw new Refusal(422, 'COUPON_EXHAUSTED', 'Kupon ini tidak bisa diklaim lagi');
    return c.json(ok(give(coupon, customer.id)), 201);
  });

  onOrder(shop, {
    check(order) {
      if (!order.body.coupon_id) return;
      const coupon = ofShop('coupons', order.shopRow).find(({ id }) => id === Number(order.body.coupon_id));
      if (!coupon) throw new Refusal(404, 'COUPON_DELETED', 'Kupon ini sudah dihapus. Lepas kuponnya, lalu coba lagi.');
      checkCoupon(store, order, coupon);
    },
  });
};
