import { passCoveredAmount } from '@/pos/passes/passRedeem';
import type { PosOrder } from './orderRecord';

const amount = (value: unknown) => Number(value) || 0;

/** Whether tax and service charge lay inside the prices. The order's own figures tell: the shop's setting may have changed since. */
export function holdsTaxInPrices(order: PosOrder): boolean {
  const added = amount(order.payment_customers?.fee) + amount(order.delivery_fee?.fee);
  const off = amount(order.coupon_price) + amount(order.points_spend) + passCoveredAmount(order);
  const onTop = amount(order.total_price) - (amount(order.price) + added - off);
  return onTop < (amount(order.tax_amount) + amount(order.service_charge_amount)) / 2;
}

/** The name of an order's tax or service charge, which says so where it is not added on top. */
export const chargeLabel = (order: PosOrder, name: string, t: (text: string) => string): string =>
  holdsTaxInPrices(order) ? `${name} ${t('(incl.)')}` : name;
