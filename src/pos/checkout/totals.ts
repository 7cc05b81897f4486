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
  /** Holds the tax settings. */
  shop?: JsonRecord;
  deliveryFee?: unknown;
  multivendor?: boolean;
};

export type CheckoutTotals = ReturnType<typeof computeCheckoutTotals>;

/** The sums of an order, before points. */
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

/** A point pays one rupiah. */
export const afterPoints = (total: number, usePoints: boolean, points: unknown): number =>
  usePoints ? Math.max(0, total - num(points)) : total;

/** The total that the back end named for an order with this coupon. */
export type TotalOverride = { couponId: unknown; grandTotal: number };

/** The total that an order names, and that the back end checks, leaves out the fee of a payment provider. */
const providerFee = (payment?: PosPaymentMethod | null): number =>
  payment?.mst_payments?.mst_payment_provider_id ? num(payment.fee) : 0;

/** What is paid for an order that names this total. Where that is nothing, points may have paid of the fee too: `reckoned` tells. */
export const withProviderFee = (named: number, payment: PosPaymentMethod | null | undefined, reckoned: number): number =>
  named > 0 ? named + providerFee(payment) : Math.min(providerFee(payment), reckoned);

type Submission = Order & {
  totals: Pick<CheckoutTotals, 'grandTotal'>;
  couponId?: unknown;
  payment?: PosPaymentMethod | null;
  usePoints?: boolean;
  points?: unknown;
  override?: TotalOverride | null;
};

/** What the customer pays, as the back end reckons it, and what of it the order names. */
export function computeSubmitAmount({ totals, couponId, payment, usePoints = false, points, override, ...order }: Submission) {
  const { coupon } = order;
  const scoped = 'grand_total' in orderGrandTotalField({ couponId, coupon, amountDue: 0 });
  const paymentFee = num(payment?.fee) - providerFee(payment);
  const { grandTotal } = scoped ? computeCheckoutTotals({ ...order, paymentFee }) : totals;
  const overridden =
    scoped && !!override && String(override.couponId) === String(couponId) && Number.isFinite(override.grandTotal);
  const amountDue = overridden ? Math.max(0, override.grandTotal) : afterPoints(num(grandTotal), usePoints, points);
  return { amountDue, extraBody: orderGrandTotalField({ couponId, coupon, amountDue }), scoped };
}

/** What an order costs, also while that is not known. */
export const totalText = (currency: string, total: number | null): string => (total === null ? '…' : money(currency, total));

/** An amount without its currency. */
export const formatTotal = (amount: number): string => money('', amount);
