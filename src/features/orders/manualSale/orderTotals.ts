import type { JsonRecord } from '@/lib/net/http';
import { sumOf } from '@/lib/numbers/number';
import { type CouponTerms, couponDiscount, scopeId, takesMoneyOff } from '@/lib/sale/coupon';
import { calculateTax, taxAddedTotal } from '@/lib/sale/orderTax';
import type { Amount } from '../records';

type CouponLine = { total_price: number; product_id?: Amount; seller_id?: Amount; product_category_id?: Amount };

const isSet = (id: Amount | undefined) => (id ?? '') !== '';
const matchesScope = (scope: Amount | undefined, id: Amount | undefined) =>
  !isSet(scope) || (isSet(id) && Number(id) === Number(scope));

/** Returns the amount that a coupon applies to: the whole sale, or the lines of its product, seller and category. */
function couponBase(coupon: CouponTerms | undefined, lines: readonly CouponLine[], subtotal: number, multivendor: boolean) {
  const { seller_id, category_id } = coupon ?? {};
  const product_id = scopeId(coupon?.product_id) || null;
  if (![product_id, seller_id, category_id].some(isSet)) return { base: subtotal, mismatch: false };
  const inScope = lines.filter(
    (line) =>
      matchesScope(product_id, line.product_id) &&
      matchesScope(seller_id, multivendor ? line.seller_id : null) &&
      matchesScope(category_id, line.product_category_id),
  );
  return { base: sumOf(inScope, 'total_price'), mismatch: !inScope.length && takesMoneyOff(coupon) };
}

export type OrderAmounts = {
  subtotal: number;
  deliveryFee?: number;
  paymentFee?: number;
  coupon?: CouponTerms;
  couponLines?: readonly CouponLine[];
  multivendor?: boolean;
  /** Contains the tax settings. */
  shop?: JsonRecord | null;
  /** The points of the customer. One point is worth one rupiah. */
  points?: number;
  usePoints?: boolean;
};

/** The delivery fee and the payment fee are neither taxed nor discounted. */
export function computeOrderTotal(order: OrderAmounts) {
  const { subtotal, deliveryFee = 0, paymentFee = 0, coupon, couponLines = [], multivendor = false, points = 0 } = order;
  const { base, mismatch } = couponBase(coupon, couponLines, subtotal, multivendor);
  const discount = couponDiscount(coupon, base);
  const tax = calculateTax(subtotal, discount, order.shop);
  const taxAdded = taxAddedTotal(tax);
  const totalBeforePoints = subtotal + deliveryFee + paymentFee - discount + taxAdded;
  const pointsSpent = order.usePoints ? Math.max(0, Math.min(points, totalBeforePoints)) : 0;
  const grandTotal = totalBeforePoints - pointsSpent;
  return {
    subtotal,
    discount,
    deliveryFee,
    paymentFee,
    tax,
    taxAdded,
    totalBeforePoints,
    pointsSpent,
    grandTotal,
    isPayable: grandTotal >= 0,
    couponMismatch: mismatch,
  };
}

export type OrderTotals = ReturnType<typeof computeOrderTotal>;
