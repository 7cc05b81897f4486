import type { Item, StormShop } from './counter';

/** Another cashier, at a second till with a good connection. */
export function createColleague({ shop, session, goods, cashPaymentId }: StormShop) {
  const post = (path: string, body: object) =>
    shop.api.request(`/api/pos/${path}`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${session.token}`, 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
  return {
    add(cart_session: string, item: Item) {
      const { product_id, product_varian_id } = goods[item];
      return post('cart', { product_id, cart_session, ...(product_varian_id && { product_varian_id }) });
    },
    sell: (cart_session: string) =>
      post('order', {
        ...{ delivery_id: null, delivery_fee: 0, customer_id: null, is_pos: true, bank: 'bca', payment_id: cashPaymentId },
        ...{ coupon_id: null, use_points: false, shipping_metadata: null, fnb: null },
        carts: shop.store.where('carts', 'cart_session', cart_session).map(({ id }) => ({ id, notes: null })),
      }),
  };
}
