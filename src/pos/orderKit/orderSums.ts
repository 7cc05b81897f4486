import { num, sumOf } from '@/lib/numbers/number';
import { unitAmount } from '@/pos/data/lineTexts';
import { isCanceledStatus, type PosOrder } from '@/pos/data/orderRecord';
import { passCoveredAmount } from '@/pos/passes/passRedeem';

/** An extra row that explains why the other rows do not add up to the subtotal or total. `amount` is the difference. */
export type SumRow = { label: string; amount: number };

/** Returns what the total contains besides goods, fees and deductions: tax and service, unless the prices include them. */
function addedChargesOf(order: PosOrder): number {
  const fees = num(order.payment_customers?.fee) + num(order.delivery_fee?.fee);
  const deductions = num(order.coupon_price) + num(order.points_spend) + passCoveredAmount(order);
  return num(order.total_price) - (num(order.price) + fees - deductions);
}

/** Returns a row that explains why `price` is not the sum of the lines: the bill was split, or the price is a deposit. */
function rowsBesideLines({ fnb_sales, price, sales_detail }: PosOrder): SumRow[] {
  const orderPrice = num(price);
  const isBooked = sales_detail?.some((line) => line.booking_date);
  if (!sales_detail || orderPrice <= 0 || !(fnb_sales || isBooked)) return [];
  // After an even split, one bill keeps all dishes, and the other bills have none.
  if (sales_detail.length === 0) return [{ label: 'Share of a split bill', amount: orderPrice }];
  const linesTotal = sumOf(sales_detail, (line) => unitAmount(line) * num(line.qty));
  if (isBooked) return linesTotal > orderPrice + 1 ? [{ label: 'Not on this bill', amount: orderPrice - linesTotal }] : [];
  // An even split makes at least two bills, so the dishes cost at least twice the price of this bill.
  return linesTotal >= 2 * orderPrice - 1 ? [{ label: 'Split to other bills', amount: orderPrice - linesTotal }] : [];
}

export function explainSums(order: PosOrder, t: (text: string) => string, taxInclusive = false) {
  const addedCharges = addedChargesOf(order);
  const charges = num(order.tax_amount) + num(order.service_charge_amount);
  // For some bookings, `price` is the full price, but the total is only the deposit.
  const isDeposit = addedCharges < -1 && !!order.sales_detail?.some((line) => line.booking_date);
  // The amounts of a deposit do not show whether the prices include tax, so use the shop's current setting.
  const taxInPrices = isDeposit ? taxInclusive : addedCharges < charges / 2;
  const restRows = isDeposit ? [{ label: 'Not on this bill', amount: addedCharges - (taxInPrices ? 0 : charges) }] : [];
  const translated = (rows: SumRow[]) => rows.map(({ label, amount }) => ({ label: t(label), amount }));
  return {
    /** The name of the tax or the service charge, with "(incl.)" if the prices contain it. */
    chargeLabel: (name: string) => (taxInPrices ? `${name} ${t('(incl.)')}` : name),
    beforeSubtotal: translated(rowsBesideLines(order)),
    beforeTotal: translated(restRows),
  };
}

/** Returns the English text that says why the total of a receipt is not paid, or an empty text if it is paid. */
export function owedText({ status, payment_customers }: PosOrder): string {
  if (status === 'PAYMENT-WAITING' || status === 'PENDING') return 'Waiting for payment';
  if (isCanceledStatus(status)) return 'Canceled';
  return payment_customers?.payments?.mst_payments?.code === 'on_account' ? 'On account' : '';
}

/** Returns a text such as "-Rp5.000", with the sign before the currency. */
export const signedAmount = (amount: number, format: (amount: number) => string): string =>
  (amount < 0 ? '-' : '') + format(Math.abs(amount));
