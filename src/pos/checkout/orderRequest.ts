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
  /** Null if the order is not shipped. */
  shipping: { courier?: PosDeliveryMethod; provider: ShippingProvider } | null;
  /** Null if the shop is not a restaurant. */
  fnb: { orderType: string; table: { id?: Id } } | null;
};

export type PosOrderRequest = ReturnType<typeof buildOrderRequest> & { grand_total?: number };

/** Returns the request body of an order. The caller adds `grand_total` if the server must check the total. */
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
      // A courier without a live rate is booked by hand.
      provider: courier?.biteship ? shipping.provider : 'MANUAL',
      delivery_id,
      delivery_name: courier?.mst_deliveries?.delivery_name ?? null,
      fee,
      biteship: courier?.biteship ?? null,
    },
    // The cashier may have picked a table before changing the order to takeaway.
    fnb: fnb && { order_type: fnb.orderType, fnb_table_id: (fnb.orderType === 'DINE_IN' && fnb.table.id) || null },
    carts,
  };
}
