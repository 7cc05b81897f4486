import { num } from '@/lib/numbers/number';
import type { PosOrder } from '@/pos/data/orderRecord';
import { passCoveredAmount } from '@/pos/passes/passRedeem';

/** Whether tax and service charge lay inside the prices. The order's own figures tell: the shop's setting may have changed since. */
export function holdsTaxInPrices(order: PosOrder): boolean {
  const added = num(order.payment_customers?.fee) + num(order.delivery_fee?.fee);
  const off = num(order.coupon_price) + num(order.points_spend) + passCoveredAmount(order);
  const onTop = num(order.total_price) - (num(order.price) + added - off);
  return onTop < (num(order.tax_amount) + num(order.service_charge_amount)) / 2;
}

/** The name of an order's tax or service charge, which says so where it is not added on top. */
export const chargeLabel = (order: PosOrder, name: string, t: (text: string) => string): string =>
  holdsTaxInPrices(order) ? `${name} ${t('(incl.)')}` : name;
