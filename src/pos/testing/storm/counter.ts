/** The sample shop for the storm test: a few goods that never run out, and functions that read the shop's tables. */

import type { CartChoice } from '@/pos/cart/types';
import { PASSWORD } from '../../../../sample-shop/data/shops';
import type { Shop } from '../../../../sample-shop/shop';
import type { Row } from '../../../../sample-shop/store';

/** Few goods, so that the cashier often changes the same line of the cart. */
const GOODS = {
  oil: ['Minyak Goreng 1 L'],
  /** This product has wholesale prices. */
  soap: ['Sabun Mandi Batang'],
  small: ['Air Mineral', '330 ml'],
  big: ['Air Mineral', '1,5 L'],
};
export type Item = keyof typeof GOODS;
export const ITEMS = Object.keys(GOODS) as Item[];

/** The quantity of each item. */
export type Basket = Partial<Record<Item, number>>;
export const basketText = (basket: Basket): string =>
  ITEMS.flatMap((item) => (basket[item] ? `${basket[item]} ${item}` : [])).join(', ') || 'nothing';

export async function openStormShop(shop: Shop) {
  const { store } = shop;
  const body = JSON.stringify({ email: 'owner@melati.test', password: PASSWORD });
  const { data: session } = await (await shop.api.request('/api/login', { method: 'POST', body })).json();
  for (const row of store.rows('sessions')) row.expires_at = Number.POSITIVE_INFINITY;
  const shopRows = (table: string) => store.where(table, 'shop_id', session.shop.id);

  function stockUp([name, variantName]: string[], stock = 1e9) {
    const product = shopRows('products').find(({ product_name }) => product_name === name)!;
    const variants = store.where('product-variants', 'product_id', product.id);
    const variant = variants.find(({ product_variant_name }) => product_variant_name === variantName);
    for (const row of [product, ...variants]) row.stock = stock;
    return {
      product: { ...product, product_variants: [...variants] } as Row,
      product_id: product.id,
      product_varian_id: variant?.id ?? null,
    };
  }
  const goods = Object.fromEntries(ITEMS.map((item) => [item, stockUp(GOODS[item])])) as Record<Item, ReturnType<typeof stockUp>>;
  const itemOf = ({ product_id, product_varian_id }: CartChoice): Item =>
    ITEMS.find((item) => goods[item].product_id === product_id && goods[item].product_varian_id === product_varian_id)!;

  const oil = store.find('products', goods.oil.product_id)!;

  function basketOf(lines: readonly (Row | (CartChoice & { qty: number }))[]): Basket {
    const basket: Basket = {};
    for (const line of lines) basket[itemOf(line as CartChoice)] = (basket[itemOf(line as CartChoice)] ?? 0) + line.qty;
    return basket;
  }

  const savedOrder = (cartSession: string) => store.where('saved-orders', 'cart_session', cartSession).at(-1);

  return {
    shop,
    session,
    goods,
    /** This product is sold out, but the till's catalogue does not say so. The shop refuses to add it to a cart. */
    candles: stockUp(['Lilin Isi 6'], 0),
    itemOf,
    basketOf,
    customerIds: shopRows('customers')
      .map(({ id }) => id as number)
      .slice(0, 3),
    cashPaymentId: shopRows('payments').find(({ mst_payment_id }) => mst_payment_id === 1)!.id,
    /** Raises the price of oil above the price in the till's catalogue. */
    raisePrice: (by: number) => void Object.assign(oil, { price: goods.oil.product.price + by }),
    sales: () => store.rows('sales'),
    basketOfSale: (sale: Row) => basketOf(store.where('sales_detail', 'sales_id', sale.id)),
    savedOrderId: (cartSession: string): number | undefined => savedOrder(cartSession)?.id,
    savedCustomerId: (cartSession: string): number | null => savedOrder(cartSession)?.customer_id ?? null,
    basketOnServer: (cartSession: string) => basketOf(store.where('carts', 'cart_session', cartSession)),
  };
}
export type StormShop = Awaited<ReturnType<typeof openStormShop>>;
