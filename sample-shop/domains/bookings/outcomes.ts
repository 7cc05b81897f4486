/** The actions on a booking, such as moving, completing or cancelling it. */

import { isIsoDay } from '@/lib/time/dates';
import { orderHooks } from '../../books/orderHooks';
import { restoreUse } from '../../books/passRecords';
import { changeSaleStatus, isClosed, isSold, linesOf } from '../../books/saleRecords';
import { Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';
import { refundSale } from '../orders/refunds';
import { freeTimes } from './bookingAvailability';
import { settingsOf } from './setupRecords';
import {
  cancelPreview,
  completeVerdict,
  isAlone,
  lineOf,
  moneyOf,
  noShowVerdict,
  type ProviderKind,
  providerVerdict,
  saleOf,
  usesPass,
  type Verdict,
} from './standing';

type Body = Record<string, unknown>;

const now = () => new Date().toISOString();

function insist({ allowed, code, message = '', earliest }: Verdict, prefix: string) {
  if (!allowed) throw new Refusal(409, code === 'MULTI_LINE_ORDER' ? code : `${prefix}_${code}`, message, { earliest });
}

export function needBooked(booking: Row) {
  if (booking.status !== 'BOOKED') throw new Refusal(409, 'BOOKING_NOT_ACTIVE', 'Booking ini sudah tidak aktif');
}

function moveOrder(shop: Shop, booking: Row, status: string) {
  const sale = saleOf(shop.store, booking);
  if (!isClosed(sale.status)) changeSaleStatus(shop, shop.store.find('shops', sale.shop_id)!, sale, status);
}

/** Cancels the order of a booking, if the order contains nothing else. */
const dropOrder = (shop: Shop, booking: Row) => isAlone(shop.store, booking) && moveOrder(shop, booking, 'CANCELED');

function restorePass(store: Store, booking: Row) {
  for (const use of store.where('pass-uses', 'sales_detail_id', booking.sales_detail_id))
    if (use.status === 'USED') restoreUse(store, use);
}

export function markCompleted(store: Store, booking: Row) {
  const deposit = booking.deposit_status === 'HELD' && { deposit_status: 'APPLIED' };
  store.change(booking, { status: 'COMPLETED', completed_at: now(), completed_by_type: 'MERCHANT', ...deposit });
}

export function reschedule({ store }: Shop, booking: Row, { date, start, session_id, staff_id, reason = null }: Body) {
  needBooked(booking);
  const day = String(date);
  if (!isIsoDay(day)) throw new Refusal(422, 'BOOKING_DATE_INVALID', 'Tanggal tidak valid');
  const staffId = Number(staff_id) || booking.staff_id;
  const { slots, sessions } = freeTimes(store, store.find('products', booking.product_id)!, day, { staffId, moving: booking });
  const session = sessions.find((each) => each.session_id === session_id);
  const slot = slots.find((each) => each.start === start);
  const chosen = session ?? slot;
  if (chosen?.reason === 'PAST') throw new Refusal(422, 'SLOT_PAST', 'Jadwal ini sudah lewat');
  if (!chosen?.available) throw new Refusal(409, 'SLOT_UNAVAILABLE', 'Jadwal ini sudah tidak tersedia');
  const from = { date: booking.booking_date, start: booking.start?.slice(0, 5) };
  if (from.date === day && from.start === chosen.start && staffId === booking.staff_id)
    throw new Refusal(422, 'SAME_SLOT', 'Jadwalnya sama');

  const to = { date: day, start: chosen.start };
  store.add('booking-reschedules', { booking_id: booking.id, actor_type: 'MERCHANT', from, to, reason });
  const where = { booking_date: day, booking_session_id: session?.session_id ?? null };
  const who = { session_name: session?.name ?? null, staff_id: slot ? slot.staff_id : booking.staff_id };
  store.change(booking, { ...where, ...who, start: chosen.start, end: chosen.end });
  store.change(lineOf(store, booking), { ...where, booking_start: chosen.start, booking_end: chosen.end });
}

export function complete(shop: Shop, booking: Row) {
  const { store } = shop;
  const sale = saleOf(store, booking);
  const already_completed = booking.status === 'COMPLETED';
  if (!already_completed) {
    insist(completeVerdict(store, booking), 'COMPLETE');
    markCompleted(store, booking);
  }
  const all = store.where('booking_details', 'sales_id', sale.id);
  const otherLines = linesOf(store, sale).length > all.length ? 'OTHER_LINES' : null;
  const order_reason = all.some(({ status }) => status === 'BOOKED') ? 'OPEN_BOOKINGS' : otherLines;
  if (!order_reason) moveOrder(shop, booking, 'DELIVERED');
  return { already_completed, order_delivered: sale.status === 'DELIVERED', order_reason, order_message: null };
}

export const canCollect = (store: Store, booking: Row): boolean =>
  moneyOf(store, booking).balance_due > 0 && booking.deposit_status !== 'PENDING' && isAlone(store, booking);

/** Records the payment of the balance. With `waive`, the customer does not have to pay. */
export function collectBalance(shop: Shop, booking: Row, { method, waive }: Body) {
  const { store } = shop;
  if (!canCollect(store, booking)) throw new Refusal(409, 'NO_BALANCE', 'Tidak ada sisa pembayaran');
  if (!waive && !['CASH', 'TRANSFER', 'QRIS', 'CARD', 'OTHER'].includes(String(method)))
    throw new Refusal(422, 'INVALID_METHOD', 'Cara pembayaran tidak dikenal');
  const sale = saleOf(store, booking);
  const { total_price, balance_due, collected } = moneyOf(store, booking);
  const taken = waive ? 0 : balance_due;
  store.change(booking, {
    full_price: total_price,
    balance_method: waive ? null : method,
    balance_collected: booking.deposit_amount ? taken : 0,
    balance_written_off: balance_due - taken,
  });
  store.change(sale, { total_price: collected + taken, gross_total: collected + taken });
  if (booking.deposit_amount) {
    store.change(sale, { price: collected + taken });
    store.change(lineOf(store, booking), { total_price: collected + taken });
  }
  if (!isSold(sale)) moveOrder(shop, booking, 'PAID');
  for (const hook of orderHooks(shop)) hook.collected?.(sale);
}

export function noShow(shop: Shop, booking: Row, { forfeit, reason = null }: Body) {
  const { store } = shop;
  insist(noShowVerdict(store, booking), 'NO_SHOW');
  const money = booking.deposit_status !== 'HELD' ? 'NONE' : forfeit ? 'FORFEITED' : 'REFUND_DUE';
  const deposit = money !== 'NONE' && { deposit_status: money };
  store.change(booking, { status: 'NO_SHOW', no_show_at: now(), no_show_party: 'CUSTOMER', cancel_reason: reason, ...deposit });
  if (usesPass(store, booking)) {
    if (settingsOf(store, booking.shop_id).pass_no_show_forfeits)
      store.change(lineOf(store, booking), { pass_use_status: 'FORFEITED' });
    else restorePass(store, booking);
  }
  const keepsNothing = !isSold(saleOf(store, booking)) || (money === 'REFUND_DUE' && !booking.balance_collected);
  if (keepsNothing) dropOrder(shop, booking);
  return { money };
}

export function cancel(shop: Shop, booking: Row, { refund_deposit, restore_pass = true, reason = null }: Body) {
  const { store } = shop;
  needBooked(booking);
  const { blocked, forfeit_amount } = cancelPreview(store, booking, refund_deposit !== false);
  if (blocked) throw new Refusal(409, blocked, 'Batalkan atau kembalikan dananya lewat halaman pesanan');
  store.change(booking, { status: 'CANCELED', canceled_by: 'MERCHANT', cancel_reason: reason });
  if (forfeit_amount) store.change(booking, { deposit_status: 'FORFEITED' });
  else if (restore_pass || !usesPass(store, booking)) {
    restorePass(store, booking);
    dropOrder(shop, booking);
  }
}

/** Records that the shop has returned a deposit. A normal refund would fail if the order is already closed. */
export function depositRefunded({ store }: Shop, booking: Row) {
  if (booking.deposit_status !== 'REFUND_DUE') throw new Refusal(409, 'NO_REFUND_DUE', 'Tidak ada DP yang perlu dikembalikan');
  const sale = saleOf(store, booking);
  const refunded_amount = Math.min(sale.gross_total, sale.refunded_amount + booking.deposit_amount);
  store.change(booking, { deposit_status: 'REFUNDED', refunded_amount });
  store.change(sale, { refunded_amount, refund_status: refunded_amount === sale.gross_total ? 'FULL' : 'PARTIAL' });
}

/** Records that the provider cancelled a booking or did not come. */
export function providerOutcome(
  shop: Shop,
  booking: Row,
  kind: ProviderKind,
  { reason = null, refund_method = 'TRANSFER' }: Body = {},
) {
  const { store } = shop;
  const verdict = providerVerdict(store, booking, kind);
  insist(verdict, kind === 'cancel' ? 'PROVIDER_CANCEL' : 'NO_SHOW');
  const { money, refund_amount } = verdict;
  const [sale, line] = [saleOf(store, booking), lineOf(store, booking)];
  const refund_requested = money === 'REFUND_DUE';
  if (refund_requested)
    refundSale(shop, store.find('shops', sale.shop_id)!, sale, {
      items: [{ sales_detail_id: line.id, qty: line.qty - line.refunded_qty }],
      amount: Math.min(refund_amount, sale.gross_total - sale.refunded_amount),
      method: String(refund_method),
      reason: reason as string | null,
    });
  const absent = { status: 'NO_SHOW', no_show_at: now(), no_show_party: 'PROVIDER', canceled_by: null };
  store.change(booking, {
    cancel_reason: reason,
    ...(kind === 'cancel' ? { status: 'CANCELED', canceled_by: 'PROVIDER' } : absent),
  });
  const seller = store.find('sellers', line.seller_id);
  const count = kind === 'cancel' ? 'provider_cancel_count' : 'provider_no_show_count';
  if (seller) store.change(seller, { [count]: seller[count] + 1 });
  restorePass(store, booking);
  if (money === 'MANUAL' && booking.deposit_status === 'HELD') store.change(booking, { deposit_status: 'REFUND_DUE' });
  // Cancel the order only if there is no money to refund, because a cancelled order cannot be refunded.
  if (money === 'NONE' || money === 'PASS_RESTORED') dropOrder(shop, booking);
  return { refund_requested, refund_amount: refund_requested ? refund_amount : 0, money, order_status: sale.status as string };
}
