/*
 * Fills the store with sample carts at startup and serves them from `GET /carts`. Each cart is a
 * row with its own line rows, and the links join carts to customers and lines to products. The
 * stored rows hold no totals: the request picks the caller's shop, lets `listRows` apply the
 * query, and only then prices the lines of the rows that it returns.
 */
import { sumOf } from '@/lib/numbers/number';
import { linePrices } from '../../books/prices';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { type Domain, ok } from '../../shop';
import { many, one, type Row } from '../../store';

/** The number of unfinished carts by the id of the shop. */
const CARTS = { 1: 24, 2: 5 };

/** The unfinished carts of the online store, for its owner. The carts of the tills are in another table. */
export const shopperCarts: Domain = (shop) => {
  const { api, store } = shop;
  store.link('shopper-carts', {
    customers: one('customers', 'customer_id'),
    cart_details: many('shopper-cart-lines', 'cart_id'),
  });
  store.link('shopper-cart-lines', { products: one('products', 'product_id') });

  for (const [id, count] of Object.entries(CARTS)) {
    const shop_id = Number(id);
    const [products, customers] = ['products', 'customers'].map((table) => store.where(table, 'shop_id', shop_id));
    for (let n = 0; n < count; n += 1) {
      // With `n` = 3, 11 and 19 the cart is abandoned, so shop 1 gets three and shop 2 gets one.
      // Cart 3 is 24 + 18 = 42 hours old, while the oldest active cart (`n` = 23) is 16.2 hours
      // old.
      const isLeft = n % 8 === 3;
      const at = hoursAgo(isLeft ? 24 + n * 6 : 0.1 + n * 0.7);
      const customer_id = n % 5 === 1 ? null : customers[n % customers.length].id;
      const cart = store.add('shopper-carts', {
        shop_id,
        customer_id,
        status: isLeft ? 'abandoned' : 'active',
        created_at: at,
        updated_at: at,
      });
      for (let line = 0; line <= n % 3; line += 1)
        store.add('shopper-cart-lines', {
          shop_id,
          cart_id: cart.id,
          product_id: products[(n + line * 2) % products.length].id,
          qty: 1 + ((n + line) % 2),
        });
    }
  }

  function withTotals(cart: Row) {
    const lines = store.where('shopper-cart-lines', 'cart_id', cart.id);
    // The quantity goes into the price lookup as well as the multiplication, because `linePrices`
    // returns the price of one unit.
    const priceOf = ({ product_id, qty }: Row) =>
      linePrices(store, store.find('products', product_id)!, undefined, qty).unit_price * qty;
    return {
      ...cart,
      items_count: sumOf(lines, 'qty'),
      total: sumOf(lines, priceOf),
    };
  }

  api.get('/carts', (c) => {
    const carts = store.where('shopper-carts', 'shop_id', shop.caller(c).shop.id);
    const { data, metadata } = listRows(store, 'shopper-carts', [...carts], new URL(c.req.url).searchParams);
    return c.json(ok(data.map(withTotals), { metadata }));
  });
};
