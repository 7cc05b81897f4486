import { num } from '@/lib/numbers/number';
import type { Id } from '@/pos/cart/types';
import type { PosDeliveryMethod } from './checkoutData';
import type { ShippingProvider } from './useCouriers';

type Choices = {
  customerId: Id | null;
  bank: string;
  paymentId: Id | null;
  couponId: Id | null;
  usePoints: boolean;
  /** Only of an order that is shipped. */
  shipping: { courier?: PosDeliveryMethod; provider: ShippingProvider } | null;
  /** Only in a restaurant. */
  fnb: { orderType: string; table: { id?: Id } } | null;
};

export type PosOrderRequest = ReturnType<typeof buildOrderRequest> & { grand_total?: number };

/** The body of an order, but for the total that some orders name. */
export function buildOrderRequest(
  { customerId, bank, paymentId, couponId, usePoints, shipping, fnb }: Choices,
  carts: { id: Id | null }[],
) {
  const courier = shipping?.courier;
  const delivery_id = courier?.id ?? null;
  const fee = num(courier?.fee);
  return {
    delivery_id,
    delivery_fee: fee,
    customer_id: customerId,
    is_pos: true,
    bank,
    payment_id: paymentId,
    coupon_id: couponId,
    use_points: usePoints,
    shipping_metadata: shipping && {
      // Only some of the shop's couriers have live rates; who has none brings the order by hand.
      provider: courier?.biteship ? shipping.provider : 'MANUAL',
      delivery_id,
      delivery_name: courier?.mst_deliveries?.delivery_name ?? null,
      fee,
      biteship: courier?.biteship ?? null,
    },
    // A table that was picked before the order became one to take away is not occupied by it.
    fnb: fnb && { order_type: fnb.orderType, fnb_table_id: (fnb.orderType === 'DINE_IN' && fnb.table.id) || null },
    carts,
  };
}
