import { getCouponPrice } from '@/pos/checkout/coupons/couponRules';
import type { CustomerCoupon } from '@/pos/data/couponRecord';
import type { ShopperLine } from './lineAmounts';

/** Calculates the total of a shopper's order, and builds its request. */

type Method = { id: number; fee?: number | string | null };
export type PaymentMethod = Method & { mst_payments?: { payment_name?: string | null; url?: string | null } | null };
export type DeliveryMethod = Method & { mst_deliveries?: { delivery_name?: string | null } | null };

type Choices = { delivery?: DeliveryMethod; payment?: PaymentMethod; coupon?: CustomerCoupon; usePoints: boolean };
/** Maps the id of a line to its note. */
export type Notes = Record<number, string>;

export const feeOf = (method?: Method): number => Number(method?.fee) || 0;

export function totalsOf(subtotal: number, { delivery, payment, coupon, usePoints }: Choices, balance: number) {
  const discount = getCouponPrice(coupon?.coupons, subtotal);
  const grandTotal = subtotal + feeOf(delivery) + feeOf(payment) - discount;
  const points = usePoints ? Math.min(balance, grandTotal) : 0;
  return { subtotal, discount, grandTotal, points, due: grandTotal - points };
}

export const cartGoods = (lines: ShopperLine[], notes: Notes) => ({
  carts: lines.map(({ id }) => ({ id, notes: notes[id] || null })),
});

export const productGoods = (lines: ShopperLine[], notes: Notes) => ({
  products: lines.map(({ id, qty, product_variants, addon_data }) => ({
    id,
    notes: notes[id] || null,
    qty,
    product_varian_id: product_variants?.id ?? null,
    ...(Object.keys(addon_data ?? {}).length > 0 && { addon_data }),
  })),
});

export type Goods = ReturnType<typeof cartGoods | typeof productGoods>;
export type WebOrderRequest = ReturnType<typeof webOrderOf>;

/** Builds the request for an order. The request contains no totals, because the back end calculates them. */
export function webOrderOf(goods: Goods, { delivery, payment, coupon, usePoints }: Choices) {
  const delivery_id = delivery?.id ?? null;
  const delivery_name = delivery?.mst_deliveries?.delivery_name || null;
  return {
    delivery_id,
    delivery_fee: feeOf(delivery),
    payment_id: payment?.id ?? null,
    coupon_id: coupon?.coupon_id ?? null,
    use_points: usePoints,
    shipping_metadata: { provider: 'MANUAL_OR_BITESHIP', delivery_id, delivery_name, fee: feeOf(delivery) },
    ...goods,
  };
}
