import { money } from '@/lib/money';
import { showAlert } from '@/platform/alert';
import { flushPosCart, getPosCartNotes, usePosCartStore } from '@/pos/cart/cartStore';
import { buildOrderCartRows } from '@/pos/cart/lines';
import { newCartSession } from '@/pos/cart/newCartSession';
import { type OrderOutcome, placeOrder } from '@/pos/cart/placeOrder';
import type { PosCartLine } from '@/pos/cart/types';
import { invalidateCreditAccount } from '@/pos/credit/creditAccounts';
import { isCreditRefusal, isOnAccountPayment } from '@/pos/credit/creditRules';
import { PosAlerts } from '@/pos/data/alerts';
import { useOrderGlobalStore } from '@/pos/data/stores';
import { markOrderPaidInBackground } from '@/pos/orders/markPaidTask';
import { invalidateCustomerPasses } from '@/pos/passes/passCalls';
import { hasPicks, pickToDrop, prunePicks } from '@/pos/passes/passRedeem';
import { joiningFeeProductId } from '@/pos/passes/passTexts';
import { chosenCoupon, dropCoupon } from './chosenCoupon';
import { couponNeedsCustomer, ERROR_MESSAGES, serverTotalFromRefusal, shouldDropCoupon } from './couponRules';
import type { PosSaleHandoff } from './nextOrder';
import { creditObstacle, ORDER_FAILED, orderRefusalText, quoteRefusalText } from './orderRefusals';
import { buildOrderRequest } from './orderRequest';
import { allOnServer, fetchPassQuote, joiningFeeInfo, type StoredQuote } from './passQuote';
import { amountOf, computeChange, getPaymentFlow, isCashTendered } from './payment';
import { computeCheckoutTotals, computeSubmitAmount, type TotalOverride } from './totals';
import type { Checkout } from './useCheckout';

/** From "Confirm & pay" to the order's page. Each step works on the checkout as it stood when the cashier confirmed. */

const FLUSH_LIMIT_MS = 15_000;

/** Tells the cashier why the order goes no further. */
function stop(title: string, message: string): undefined {
  PosAlerts.error(message, title);
}

const totalUpdated = ({ words: { t }, currency }: Checkout, total: number) =>
  stop(
    'Total updated',
    `${t('Total updated by the server to')} ${money(currency, total)}. ${t('Check the amount and pay again.')}`,
  );

/** A pass is sold only to a known customer. */
export function lacksCustomer({ passes }: Checkout): boolean {
  if (passes.needsCustomerNote) stop('Pick a customer', passes.needsCustomerNote);
  return !!passes.needsCustomerNote;
}

/** The cart's lines, once the server holds the very same. */
async function syncedLines({ words: { t } }: Checkout): Promise<PosCartLine[] | undefined> {
  const { ok, failed } = await flushPosCart({ timeoutMs: FLUSH_LIMIT_MS });
  const names = failed.map((line) => line.products?.product_name || t('Item')).join(', ');
  if (!ok && names)
    return stop(
      'Cart not synced',
      `${t('These items could not be synced')}: ${names}. ${t('Fix or remove them, then pay again.')}`,
    );
  if (!ok) return stop('Cart not synced', 'The cart could not be synced with the server. Check the connection and try again.');
  const lines = usePosCartStore.getState().visible;
  return allOnServer(lines) ? lines : stop('Cart changed', 'The cart changed on the server. Please check it and pay again.');
}

type Bill = {
  amountDue: number;
  extraBody: { grand_total?: number };
  carts: { id: number | string | null }[];
  /** Where passes pay for some of the lines. */
  quote?: StoredQuote;
};

async function billWithPasses(checkout: Checkout, lines: PosCartLine[]): Promise<Bill | undefined> {
  const { passes, terms, words } = checkout;
  const answer = await fetchPassQuote(lines, prunePicks(passes.picks, lines), terms);
  if (!answer.ok) {
    const refused = pickToDrop(answer.refusal, answer.keys);
    if (refused) passes.dropPassPick(refused);
    return stop(words.say('Could not use the {pass}'), quoteRefusalText(answer.refusal, words));
  }
  const { quote, body } = answer;
  passes.keepQuote(quote);
  const grand_total = amountOf(quote.totals?.grand_total);
  if (grand_total !== amountOf(passes.totals?.grand_total)) return totalUpdated(checkout, grand_total);
  const carts = body.carts.map((row) => ({ ...row, id: row.id ?? null }));
  return { amountDue: amountOf(quote.totals?.pay_now ?? grand_total), extraBody: { grand_total }, carts, quote };
}

function plainBill(checkout: Checkout, lines: PosCartLine[], override?: TotalOverride): Bill | undefined {
  const { pricing, payment, usePoints, points, terms } = checkout;
  const order = { ...pricing, lines, coupon: chosenCoupon()?.coupons };
  const totals = computeCheckoutTotals(order);
  if (totals.couponQuote.mismatch) {
    dropCoupon();
    return stop('Coupon removed', ERROR_MESSAGES.COUPON_SCOPE_MISMATCH);
  }
  if (totals.grandTotal !== checkout.totals.grandTotal) return totalUpdated(checkout, totals.grandTotal);
  const amount = computeSubmitAmount({ ...order, totals, couponId: terms.coupon_id, payment, usePoints, points, override });
  return { ...amount, carts: buildOrderCartRows(lines, getPosCartNotes()) };
}

/** An order may have been made: what the till knew of orders, passes and credit is out of date. */
function forgetWhatChanged({ terms, passes }: Checkout, bill: Bill, flow: PosSaleHandoff['flow']) {
  if (terms.customer_id && (bill.quote || passes.sellsPass)) invalidateCustomerPasses(terms.customer_id);
  if (flow === 'credit') invalidateCreditAccount(terms.customer_id);
  useOrderGlobalStore.getState().setOrderGlobal(newCartSession() + newCartSession());
}

/** Prepares the remedy that a refusal names, or else says why. */
function handleRefusal(checkout: Checkout, { quote }: Bill, refused: Extract<OrderOutcome, { outcome: 'refused' }>) {
  const { terms, words } = checkout;
  const refusal = refused.reply ?? refused.error;
  const aboutCredit = isCreditRefusal(refused.reply);
  if (aboutCredit) invalidateCreditAccount(terms.customer_id);

  const grandTotal = serverTotalFromRefusal(refusal);
  if (terms.coupon_id && grandTotal !== null) {
    checkout.buyer.list.reload();
    return checkout.setOverlay({ name: 'totalChanged', override: { couponId: terms.coupon_id, grandTotal } });
  }
  const refusedLine = quote && pickToDrop(refusal, quote.keys);
  if (refusedLine) checkout.passes.dropPassPick(refusedLine);
  const feeId = joiningFeeProductId(refusal);
  if (feeId) return checkout.setOverlay({ name: 'joiningFee', fee: joiningFeeInfo(feeId, checkout.products) });

  const text = orderRefusalText(refused, terms.coupon_id ? (chosenCoupon()?.coupons ?? {}) : undefined, words);
  if (shouldDropCoupon(refusal)) dropCoupon();
  showAlert(aboutCredit ? words.t('Cannot sell on account') : ORDER_FAILED, text);
}

const UNANSWERED = {
  not_received: {
    title: 'Order not received',
    message: 'The order did not reach the server. Check the connection and pay again.',
  },
  arrived: {
    title: 'Order received',
    message: 'The connection dropped, but the order arrived. It is in Orders, not marked paid yet. Do not ring it up again.',
  },
  unknown: {
    title: 'Order not confirmed',
    message: 'The connection dropped, and the order may have arrived. Look in Orders before selling this again.',
  },
};

async function sell(checkout: Checkout, override?: TotalOverride) {
  const { terms, passes, payment, words, credit } = checkout;
  const lines = await syncedLines(checkout);
  if (!lines) return;
  const withPasses = hasPicks(prunePicks(passes.picks, lines));
  const bill = withPasses ? await billWithPasses(checkout, lines) : plainBill(checkout, lines, override);
  if (!bill) return;
  if (couponNeedsCustomer(terms.coupon_id, terms.customer_id))
    return stop('Pick a customer', ERROR_MESSAGES.COUPON_LOGIN_REQUIRED);

  const { amountDue } = bill;
  const paidByPass = bill.quote?.totals?.payment_required === false;
  const flow = paidByPass ? 'pass' : isOnAccountPayment(payment) ? 'credit' : getPaymentFlow(payment);
  const obstacle = flow === 'credit' && creditObstacle(credit.account, credit.graceDays, amountDue, words);
  if (obstacle) return stop('Cannot sell on account', obstacle);

  const choices = {
    customerId: terms.customer_id,
    bank: checkout.bank,
    paymentId: paidByPass ? null : terms.payment_id,
    couponId: terms.coupon_id,
    usePoints: terms.use_points,
    shipping: checkout.isDelivery ? checkout.shipping : null,
    fnb: checkout.isFnb ? checkout : null,
  };
  const result = await placeOrder({ ...buildOrderRequest(choices, bill.carts), ...bill.extraBody });
  if (result.outcome === 'refused') return handleRefusal(checkout, bill, result);

  if (result.outcome !== 'not_received') forgetWhatChanged(checkout, bill, flow);
  if (result.outcome === 'placed' || result.outcome === 'arrived') {
    passes.reset();
    checkout.setCashText('');
    // It has been used, and the next customer is another.
    dropCoupon();
  }
  if (result.outcome !== 'placed') return stop(UNANSWERED[result.outcome].title, UNANSWERED[result.outcome].message);

  const { sales_id, sales_no, credit: invoice } = result.data;
  const cashReceived = flow === 'cash' ? amountOf(checkout.cashText) : 0;
  const markPaid = isCashTendered({ isCash: flow === 'cash', cashReceived, amountDue });
  if (markPaid) markOrderPaidInBackground(sales_id, { salesNo: sales_no });
  const posSale: PosSaleHandoff = {
    cart_session: checkout.cart_session,
    flow,
    markPaid,
    grandTotal: amountDue,
    cashReceived,
    change: cashReceived > 0 ? computeChange(cashReceived, amountDue) : 0,
    paymentName: paidByPass ? words.say('Paid with {pass}') : (payment?.mst_payments?.payment_name ?? ''),
    credit: flow === 'credit' ? (invoice ?? { due_date: null }) : null,
    at: Date.now(),
  };
  checkout.push('TransactionDetailPage', { sales_id, posSale });
}

/** Reports only through alerts, sheets and the page that it opens. */
export async function submitOrder(checkout: Checkout, override?: TotalOverride) {
  if (checkout.lines.length === 0 || lacksCustomer(checkout)) return;
  if (checkout.isFnb && checkout.orderType === 'DINE_IN' && !checkout.table.id) {
    showAlert('Cannot submit order', 'Table cannot be empty');
    return checkout.setOverlay({ name: 'tables' });
  }
  checkout.setSubmitting(true);
  try {
    await sell(checkout, override);
  } finally {
    checkout.setSubmitting(false);
  }
}
