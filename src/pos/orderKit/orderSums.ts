import { num, sumOf } from '@/lib/numbers/number';
import { unitAmount } from '@/pos/data/lineTexts';
import type { PosOrder } from '@/pos/data/orderRecord';
import { passCoveredAmount } from '@/pos/passes/passRedeem';

/** What an order's page, its invoice and its paper must say beside the order's own figures, so that they add up. */

/** Its amount is below 0 where it lowers the bill. */
export type SumRow = { label: string; amount: number };

/** By how much the total exceeds goods and fees, less all that was taken off. */
function onTopOfGoods(order: PosOrder): number {
  const added = num(order.payment_customers?.fee) + num(order.delivery_fee?.fee);
  const off = num(order.coupon_price) + num(order.points_spend) + passCoveredAmount(order);
  return num(order.total_price) - (num(order.price) + added - off);
}

/**
 * Where the lines come to another sum than the order's own. An even split shares out the amounts and leaves all dishes on one
 * bill; a booking may be paid by its deposit. No field tells of either: the figures do.
 */
function rowsBesideLines({ fnb_sales, price, sales_detail }: PosOrder): SumRow[] {
  const own = num(price);
  const isBooked = sales_detail?.some((line) => line.booking_date);
  if (!sales_detail || own <= 0 || !(fnb_sales || isBooked)) return [];
  if (sales_detail.length === 0) return [{ label: 'Share of a split bill', amount: own }];
  const lines = sumOf(sales_detail, (line) => unitAmount(line) * num(line.qty));
  if (isBooked) return lines > own + 1 ? [{ label: 'Not on this bill', amount: own - lines }] : [];
  return lines >= 2 * own - 1 ? [{ label: 'Split to other bills', amount: own - lines }] : [];
}

/** `taxInclusive` is the shop's setting of today, which counts only where the order's own figures cannot tell. */
export function explainSums(order: PosOrder, t: (text: string) => string, taxInclusive = false) {
  const onTop = onTopOfGoods(order);
  const charges = num(order.tax_amount) + num(order.service_charge_amount);
  // The total of a booking with a deposit is that deposit alone.
  const isPartOnly = onTop < -1 && !!order.sales_detail?.some((line) => line.booking_date);
  const taxInPrices = isPartOnly ? taxInclusive : onTop < charges / 2;
  const rest = isPartOnly ? [{ label: 'Not on this bill', amount: onTop - (taxInPrices ? 0 : charges) }] : [];
  const said = (rows: SumRow[]) => rows.map(({ label, amount }) => ({ label: t(label), amount }));
  return {
    /** The name of the tax or the service charge, which says so where it is not added on top. */
    chargeLabel: (name: string) => (taxInPrices ? `${name} ${t('(incl.)')}` : name),
    beforeSubtotal: said(rowsBesideLines(order)),
    beforeTotal: said(rest),
  };
}

/** Why the total of a receipt is not money that has come in, in English; empty where it is. */
export function owedText({ status, payment_customers }: PosOrder): string {
  if (status === 'PAYMENT-WAITING' || status === 'PENDING') return 'Waiting for payment';
  if (status === 'CANCELED' || status === 'PAYMENT-EXPIRED') return 'Canceled';
  return payment_customers?.payments?.mst_payments?.code === 'on_account' ? 'On account' : '';
}

/** "-Rp5.000": the sign stands before the currency. */
export const signed = (amount: number, write: (amount: number) => string): string =>
  (amount < 0 ? '-' : '') + write(Math.abs(amount));
