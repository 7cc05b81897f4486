import type { SaleOrder } from '../../books/orderPricing';
import { Refusal } from '../../shop';
import type { Row, Store } from '../../store';

/** Returns a random whole number from 0 to `sides - 1`. */
export type Dice = (sides: number) => number;

/** The same seed leads to the same numbers, so that the sample orders are the same in each run. */
export function diceOf(seed: number): Dice {
  let state = seed;
  return (sides) => {
    state = (state * 48_271) % 2_147_483_647;
    return Math.floor((state / 2_147_483_647) * sides);
  };
}

/** The size of an order in each type of shop: at most this many lines, with at most this many pieces each. */
const SIZES: Record<string, [lines: number, pieces: number]> = {
  RETAIL: [7, 3],
  FNB: [4, 3],
  BOOKING: [2, 1],
  DIGITAL: [2, 1],
  RENTAL: [3, 2],
};

/** Returns what a random order in a shop can contain. Leaves out products with fewer than `least` pieces. */
export function offerOf(store: Store, shopRow: Row, least = 0) {
  const ofShop = (table: string) => store.live(table, 'shop_id', shopRow.id);
  const variants = ofShop('product-variants');
  const goods = ofShop('products')
    .filter((product) => product.price > 0)
    .flatMap((product) => {
      const kinds = variants.filter((variant) => variant.product_id === product.id);
      return (kinds.length > 0 ? kinds : [product]).map((item) => ({
        id: product.id,
        product_varian_id: item === product ? null : item.id,
        stock: (item.branch_stocks?.[0] ?? item).stock as number,
      }));
    })
    .filter(({ stock }) => stock >= least);
  if (goods.length === 0) throw new Refusal(422, 'NOTHING_TO_SELL', 'Belum ada produk yang bisa dijual');

  const idsOf = (table: string): number[] => ofShop(table).map((row) => row.id);
  const [payments, deliveries, coupons, customers] = ['payments', 'deliveries', 'coupons', 'customers'].map(idsOf);
  return { type: shopRow.shop_type as string, goods, payments, deliveries, coupons, customers };
}

/** Creates a random order from the result of `offerOf`, at the counter or online. */
export function imagineOrder(offer: ReturnType<typeof offerOf>, dice: Dice, isOnline: boolean): SaleOrder {
  const { type, goods, payments, deliveries, coupons, customers } = offer;
  const any = <T>(list: T[]): T | undefined => list[dice(list.length)];
  const [lines, pieces] = SIZES[type];
  // Products at the start of the list sell best.
  const chosen = new Set(Array.from({ length: 1 + dice(lines) }, () => goods[Math.min(dice(goods.length), dice(goods.length))]));
  const customer_id = isOnline || dice(5) < 2 ? any(customers) : null;
  const [cash, transfer, account, qris] = payments;
  const order_type = isOnline ? 'DELIVERY' : dice(3) ? 'DINE_IN' : 'TAKEAWAY';
  return {
    products: [...chosen].map(({ id, product_varian_id }) => ({ id, product_varian_id, qty: 1 + dice(pieces) })),
    customer_id,
    payment_id: any(isOnline ? [transfer, account, qris] : [cash, qris]),
    coupon_id: customer_id && dice(5) === 0 ? any(coupons) : null,
    delivery_id: isOnline ? any(deliveries) : null,
    fnb: type === 'FNB' ? { order_type, fnb_table_id: null } : null,
  };
}
