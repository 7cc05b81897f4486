/** Calculates the money of a booking and the actions that are possible now. */

import { sumOf } from '@/lib/numbers/number';
import { addDays, clockIn, dayOf, formatDay, timeOf } from '@/lib/time/dates';
import { minuteToClock } from '@/lib/time/timeOfDay';
import { isSold, linesOf } from '../../books/saleRecords';
import type { Row, Store } from '../../store';
import { settingsOf, spanOf } from './setupRecords';

export type ProviderKind = 'cancel' | 'no-show';
/**
 * A refusal has a code and a message. `earliest` is added only when the action comes too early.
 */
export type Verdict = { allowed: boolean; code?: string; message?: string; earliest?: string };

export const saleOf = (store: Store, booking: Row): Row => store.find('sales', booking.sales_id)!;
export const lineOf = (store: Store, booking: Row): Row => store.find('sales_detail', booking.sales_detail_id)!;
/**
 * Whether the booking's line is the only one in its order.
 */
export const isAlone = (store: Store, booking: Row): boolean => linesOf(store, saleOf(store, booking)).length === 1;
export const usesPass = (store: Store, booking: Row): boolean => lineOf(store, booking).pass_use_status === 'USED';

/** Returns the current time in the shop's time zone, such as "2024-01-05T10:30". */
export function nowAt(store: Store, shop_id: number): string {
  const clock = clockIn(store.find('shops', shop_id)!.timezone, Date.now())!;
  return `${dayOf(clock)}T${timeOf(clock)}`;
}

/**
 * Works out one booking's part of an order's money. Take a full price of 200,000 with a deposit of
 * 50,000: before payment, `pay_now` is 50,000 and `balance_due` 150,000. Once the deposit is paid
 * and HELD, `collected` is 50,000 and 150,000 is still due.
 */
export function moneyOf(store: Store, booking: Row) {
  const sale = saleOf(store, booking);
  const { deposit_amount = 0, deposit_status = null, balance_collected = 0, balance_written_off = 0 } = booking;
  const worth = (line: Row) => line.total_price - line.pass_covered_amount;
  // Divides the order total by what each line costs after pass cover. Lines worth 60,000 and
  // 40,000 in an order of 110,000 give the first booking 0.6, or 66,000. If all lines are worth
  // nothing, 0 / 0 is NaN and the share becomes 0.
  const share = worth(lineOf(store, booking)) / sumOf(linesOf(store, sale), worth) || 0;
  // With a deposit, the total of the order does not include the unpaid balance. So the booking stores its `full_price`.
  const total_price: number = booking.full_price ?? Math.round(sale.gross_total * share);
  // Without a deposit, the whole price counts as paid with the order, except for what was written
  // off.
  const paidWithOrder = deposit_amount || Math.max(0, total_price - balance_written_off);
  const collected: number =
    (store.find('payment_customers', sale.payment_customer_id)!.paid_at ? paidWithOrder : 0) + balance_collected;
  // A booking that is no longer BOOKED has nothing left to pay, whatever was collected.
  const isOpen = booking.status === 'BOOKED';
  const pay_now = isOpen && deposit_status === 'PENDING' ? deposit_amount : 0;
  return {
    total_price,
    deposit_amount,
    deposit_status,
    pay_now,
    collected,
    balance_due: isOpen ? Math.max(0, total_price - collected - pay_now - balance_written_off) : 0,
    refunded_amount: booking.refunded_amount ?? 0,
    balance_written_off,
  };
}

/**
 * The order of the checks matters: an expired payment outranks the booking's own status, and a
 * closed booking keeps its status whether or not it was paid. A sold order counts as CONFIRMED
 * even if a balance is still due.
 */
export function stateOf(store: Store, booking: Row): string {
  const sale = saleOf(store, booking);
  if (sale.status === 'PAYMENT-EXPIRED') return 'EXPIRED';
  if (booking.status !== 'BOOKED') return booking.status;
  if (isSold(sale)) return 'CONFIRMED';
  return booking.deposit_amount ? 'AWAITING_DEPOSIT' : 'AWAITING_PAYMENT';
}

const no = (code: string, message: string): Verdict => ({ allowed: false, code, message });
const NOT_BOOKED = no('NOT_BOOKED', 'Booking ini sudah tidak aktif');
const NOT_PAID = no('ORDER_STATUS', 'Pesanannya belum dibayar');

/** Allows an action only if the booking started at least `minutes` ago. */
function onceBegun(store: Store, booking: Row, minutes = 0): Verdict {
  // The wait can run past midnight: 23:30 plus 45 minutes is minute 1455, which becomes 00:15 on
  // the next day. A booking without a start time counts from midnight.
  const from = spanOf(booking).start_minute + minutes;
  const [day, time] = [addDays(booking.booking_date, Math.floor(from / 1440)), minuteToClock(from % 1440)];
  // Both sides have the form "2024-01-05T10:30", so comparing text compares times. The exact
  // starting minute is already allowed.
  if (nowAt(store, booking.shop_id) >= `${day}T${time}`) return { allowed: true };
  const earliest = `${formatDay(day, 'id')} ${time}`;
  return { ...no('TOO_EARLY', `Baru bisa mulai ${earliest}`), earliest };
}

/**
 * Reports the first obstacle only, in this order: inactive booking, too early, unpaid order,
 * remaining balance.
 */
export function completeVerdict(store: Store, booking: Row): Verdict {
  if (booking.status !== 'BOOKED') return NOT_BOOKED;
  const begun = onceBegun(store, booking);
  if (!begun.allowed) return begun;
  if (!isSold(saleOf(store, booking))) return NOT_PAID;
  return moneyOf(store, booking).balance_due > 0 ? no('BALANCE_DUE', 'Masih ada sisa pembayaran') : begun;
}

/**
 * Does not look at payment; providerVerdict checks that before it calls this.
 */
export const noShowVerdict = (store: Store, booking: Row): Verdict =>
  booking.status === 'BOOKED' ? onceBegun(store, booking, settingsOf(store, booking.shop_id).no_show_grace_minutes) : NOT_BOOKED;

/** Returns whether the provider's cancellation or absence can be recorded, and what happens to the customer's money. */
export function providerVerdict(
  store: Store,
  booking: Row,
  kind: ProviderKind,
): Verdict & { money: string; refund_amount: number } {
  const isPaid = isSold(saleOf(store, booking));
  const { collected, refunded_amount } = moneyOf(store, booking);
  // Leaves out what was refunded earlier and never goes below zero.
  const refund_amount = Math.max(0, collected - refunded_amount);

  function verdict(): Verdict {
    if (booking.status !== 'BOOKED') return NOT_BOOKED;
    if (kind === 'no-show') return isPaid ? noShowVerdict(store, booking) : NOT_PAID;
    // An unpaid order can be cancelled this way only if it holds nothing but this booking.
    return isPaid || isAlone(store, booking) ? { allowed: true } : no('MULTI_LINE_ORDER', 'Pesanannya berisi item lain');
  }
  // Runs even when the verdict is a refusal, so the answer always tells what the money would do. A
  // used pass comes before any refund. The MANUAL setting matters only for cancellations, so a
  // no-show with money to return gives REFUND_DUE.
  function money() {
    if (usesPass(store, booking)) return 'PASS_RESTORED';
    if (!refund_amount) return 'NONE';
    return kind === 'cancel' && settingsOf(store, booking.shop_id).provider_cancel_refund === 'MANUAL' ? 'MANUAL' : 'REFUND_DUE';
  }
  return { ...verdict(), money: money(), refund_amount };
}

export function cancelPreview(store: Store, booking: Row, refundDeposit: boolean) {
  const { deposit_amount, deposit_status, collected } = moneyOf(store, booking);
  // Only a deposit that is HELD can be returned or forfeited; a pending one counts as 0. With
  // 50,000 held and 20,000 of the balance collected, 70,000 exceeds the deposit and the preview is
  // blocked.
  const paidDeposit = deposit_status === 'HELD' ? deposit_amount : 0;
  // A booking paid with a pass counts as a whole order even if the order has other lines.
  const isWholeOrder = usesPass(store, booking) || isAlone(store, booking);
  return {
    refund_amount: refundDeposit ? paidDeposit : 0,
    forfeit_amount: refundDeposit ? 0 : paidDeposit,
    // If the customer paid more than a deposit, the order must be refunded instead.
    blocked: collected > paidDeposit || !isWholeOrder ? 'NOT_A_DEPOSIT_ORDER' : null,
    message: null,
  };
}
