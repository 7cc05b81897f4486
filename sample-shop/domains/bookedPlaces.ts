/*
 * Turns each dated line of a placed order into a booking and keeps that booking's status in step
 * with the order. The domain links bookings to their order lines and registers two order hooks:
 * `placed` adds the bookings, and `moved` cancels them once the order is closed. `attend` works on
 * one booking at a time, with `own` supplying the time zone.
 */
import { clockIn, dayOf, timeOf } from '@/lib/dates';
import { type Domain, Refusal } from '../shop';
import { many, type Row, type Store } from '../store';
import { onOrder } from './orderHooks';
import { isClosed, isSold, linesOf } from './saleRecords';

/** Each booked line of an order holds a place, which somebody comes to or not. */
export function addBookings(store: Store, sale: Row) {
  for (const line of linesOf(store, sale)) {
    if (!line.booking_date) continue;
    const session = store.related('sales_detail', line, 'booking_sessions')?.rows[0];
    // Times set on the line win over those of the session. Without either, the value is null.
    store.add('booking_details', {
      shop_id: sale.shop_id,
      sales_id: sale.id,
      sales_detail_id: line.id,
      customer_id: sale.customer_id,
      product_id: line.product_id,
      booking_session_id: line.booking_session_id ?? null,
      session_name: session?.session_name ?? null,
      booking_date: line.booking_date.slice(0, 10),
      start: line.booking_start ?? session?.start_time ?? null,
      end: line.booking_end ?? session?.end_time ?? null,
      status: 'BOOKED',
      attended: false,
    });
  }
}

/** Somebody has come. The booking is completed too, once it has begun and is paid. */
export function attend(store: Store, own: Row, booking: Row) {
  if (booking.status !== 'BOOKED' && booking.status !== 'COMPLETED')
    throw new Refusal(422, 'BOOKING_INVALID', 'Pesanan ini tidak bisa ditandai hadir');
  // Saved before the checks below, so the attendance stays recorded even when the booking cannot
  // be completed yet.
  store.change(booking, { attended: true });
  if (booking.status === 'COMPLETED') return { completed: false, already_completed: true };
  const clock = clockIn(own.timezone, Date.now())!;
  // Date and time are compared as text. A start of 09:00:00 on 2031-03-03 gives "2031-03-03
  // 09:00", so 08:45 that day is too early. Without a start, the day itself is enough.
  const begins = `${booking.booking_date} ${booking.start?.slice(0, 5) ?? ''}`;
  if (`${dayOf(clock)} ${timeOf(clock)}` < begins) return { completed: false, code: 'COMPLETE_TOO_EARLY' };
  if (!isSold(store.find('sales', booking.sales_id)!)) return { completed: false, code: 'COMPLETE_ORDER_STATUS' };
  store.change(booking, { status: 'COMPLETED' });
  return { completed: true };
}

export const bookedPlaces: Domain = (shop) => {
  const { store } = shop;
  store.link('sales_detail', { booking_details: many('booking_details', 'sales_detail_id') });
  onOrder(shop, {
    placed: (_order, sale) => void addBookings(store, sale),
    moved(sale) {
      if (!isClosed(sale.status)) return;
      for (const booking of store.where('booking_details', 'sales_id', sale.id))
        store.change(booking, { status: 'CANCELED', canceled_by: 'MERCHANT' });
    },
  });
};
