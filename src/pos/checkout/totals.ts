import type { JsonRecord } from '@/lib/net/http';
import { money } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { calculateTax, taxAddedTotal } from '@/lib/sale/orderTax';
import type { CouponRecord } from '@/pos/data/couponRecord';
import type { PosPaymentMethod } from '@/pos/data/payment';
import { getCartSubtotal } from '@/pos/goods/prices';
import { getOrderCouponQuote, orderGrandTotalField, type SoldLine } from './coupons/couponRules';

type Order = {
  lines?: readonly SoldLine[];
  coupon?: CouponRecord | null;
  /** The shop's record, with its tax settings. */
  shop?: JsonRecord;
  deliveryFee?: unknown;
  multivendor?: boolean;
};

export type CheckoutTotals = ReturnType<typeof computeCheckoutTotals>;

/** Returns the totals of an order, before points are deducted. */
export function computeCheckoutTotals({
  lines = [],
  coupon,
  shop,
  deliveryFee,
  paymentFee,
  multivendor,
}: Order & { paymentFee?: unknown }) {
  const subtotal = getCartSubtotal(lines);
  const couponQuote = getOrderCouponQuote({ coupon, lines, subtotal, multivendor });
  const couponAmount = couponQuote.discount;
  const taxBreakdown = calculateTax(subtotal, couponAmount, shop);
  const taxAdded = taxAddedTotal(taxBreakdown);
  const grandTotal = num(deliveryFee) + num(paymentFee) - couponAmount + subtotal + taxAdded;
  return { subtotal, couponAmount, couponQuote, taxBreakdown, taxAdded, grandTotal };
}

/** Returns what is left to pay after the points. One point is worth one rupiah. */
export const afterPoints = (total: number, usePoints: boolean, points: unknown): number =>
  usePoints ? Math.max(0, total - num(points)) : total;

/** The total that the back end has returned for an order with this coupon. */
export type TotalOverride = { couponId: unknown; grandTotal: number };

const providerFee = (payment?: PosPaymentMethod | null): number =>
  payment?.mst_payments?.mst_payment_provider_id ? num(payment.fee) : 0;

/** Adds the payment provider's fee to the total in the order request. Points that are left over reduce the fee. */
export const withProviderFee = (
  requestedTotal: number,
  payment: PosPaymentMethod | null | undefined,
  /** The till's own total, with the fee and after points. */
  tillTotal: number,
): number => (requestedTotal > 0 ? requestedTotal + providerFee(payment) : Math.min(providerFee(payment), tillTotal));

type Submission = Order & {
  totals: Pick<CheckoutTotals, 'grandTotal'>;
  couponId?: unknown;
  payment?: PosPaymentMethod | null;
  usePoints?: boolean;
  points?: unknown;
  override?: TotalOverride | null;
};

/** If `scoped` is true, `amountDue` lacks the payment provider's fee. Add the fee with `withProviderFee`. */
export function computeSubmitAmount({ totals, couponId, payment, usePoints = false, points, override, ...order }: Submission) {
  const { coupon } = order;
  const sendsTotal = 'grand_total' in orderGrandTotalField({ couponId, coupon, amountDue: 0 });
  const paymentFee = num(payment?.fee) - providerFee(payment);
  const { grandTotal } = sendsTotal ? computeCheckoutTotals({ ...order, paymentFee }) : totals;
  const isOverridden =
    sendsTotal && !!override && String(override.couponId) === String(couponId) && Number.isFinite(override.grandTotal);
  const amountDue = isOverridden ? Math.max(0, override.grandTotal) : afterPoints(num(grandTotal), usePoints, points);
  return { amountDue, extraBody: orderGrandTotalField({ couponId, coupon, amountDue }), scoped: sendsTotal };
}

export const totalText = (currency: string, total: number | null): string => (total === null ? '…' : money(currency, total));

/** Formats an amount without its currency. */
export const formatTotal = (amount: number): string => money('', amount);
