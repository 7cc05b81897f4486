/*
 * Creates bookings from placed orders, then carries later changes of the order over to them:
 * status, deposit and refunds. Three order hooks do this: `placed` adds bookings, `moved` passes
 * each one to `follow`, and `refunded` divides the money over the refunded lines. `attend` starts
 * from the booking instead, and leaves the decision about completing it to `completeVerdict`.
 */
import { sumOf } from '@/lib/numbers/number';
import { onOrder } from '../../books/orderHooks';
import { isClosed, isSold, linesOf } from '../../books/saleRecords';
import { type Domain, Refusal } from '../../shop';
import { many, type Row, type Store } from '../../store';
import { markCompleted } from './outcomes';
import { completeVerdict, lineOf, moneyOf } from './standing';

export function addBookings(store: Store, sale: Row) {
  for (const line of linesOf(store, sale)) {
    if (!line.booking_date) continue;
    const session = store.related('sales_detail', line, 'booking_sessions')?.rows[0];
    const { service_mode = null, meeting_url = null } = store.find('products', line.product_id)!;
    // The order takes the mode of its lines. If they differ, the last line with a mode decides.
    if (service_mode) store.change(sale, { service_mode });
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
      service_mode,
      meeting_url,
      status: 'BOOKED',
      attended: false,
    });
  }
}

/** Marks a booking as attended. If it has started and is paid, completes it too. */
export function attend(store: Store, booking: Row) {
  if (booking.status !== 'BOOKED' && booking.status !== 'COMPLETED')
    throw new Refusal(422, 'BOOKING_INVALID', 'Pesanan ini tidak bisa ditandai hadir');
  // Comes before the verdict, so a refused completion still leaves the attendance recorded.
  store.change(booking, { attended: true });
  if (booking.status === 'COMPLETED') return { completed: false, already_completed: true };
  const { allowed, code } = completeVerdict(store, booking);
  if (!allowed) return { completed: false, code: `COMPLETE_${code}` };
  markCompleted(store, booking);
  return { completed: true };
}

/** Updates a booking after the status of its order has changed. */
function follow(store: Store, booking: Row, sale: Row) {
  // Both values are read before any change, so the checks below judge the booking as it was when
  // the order moved.
  const { status, deposit_status } = booking;
  if (isClosed(sale.status)) {
    if (status === 'BOOKED' || status === 'COMPLETED') store.change(booking, { status: 'CANCELED', canceled_by: 'MERCHANT' });
    // Separate from the status check: a held deposit becomes due for refund whatever the booking's
    // status is.
    if (deposit_status === 'HELD') store.change(booking, { deposit_status: 'REFUND_DUE' });
    return;
  }
  if (isSold(sale) && deposit_status === 'PENDING') store.change(booking, { deposit_status: 'HELD' });
  // Delivery completes the booking without asking `completeVerdict`. An open balance leaves it
  // booked.
  if (sale.status === 'DELIVERED' && status === 'BOOKED' && !moneyOf(store, booking).balance_due) markCompleted(store, booking);
}

export const bookedPlaces: Domain = (shop) => {
  const { store } = shop;
  const bookingsOf = (sale: Row) => store.where('booking_details', 'sales_id', sale.id);
  store.link('sales_detail', { booking_details: many('booking_details', 'sales_detail_id') });
  onOrder(shop, {
    placed: (_order, sale) => void addBookings(store, sale),
    moved(sale) {
      for (const booking of bookingsOf(sale)) follow(store, booking, sale);
    },
    refunded(sale, { items, money_amount }) {
      const worthOf = (item: Row) => store.find('sales_detail', item.sales_detail_id)!.price * item.qty;
      const worth = sumOf(items, worthOf);
      for (const booking of bookingsOf(sale)) {
        const line = lineOf(store, booking);
        const item = items.find(({ sales_detail_id }: Row) => sales_detail_id === line.id);
        if (!item) continue;
        // If all refunded items have a price of 0, the division gives NaN, which `|| 0` turns into
        // 0.
        const share = Math.round((money_amount * worthOf(item)) / worth) || 0;
        store.change(booking, { refunded_amount: (booking.refunded_amount ?? 0) + share });
        // `refunded_qty` has to include this refund already. A line of 3 with 2 refunded keeps its
        // place.
        if (line.refunded_qty < line.qty) continue;
        // All pieces of the line were refunded, so the place becomes free again.
        if (booking.status === 'BOOKED') store.change(booking, { status: 'CANCELED', canceled_by: 'MERCHANT' });
        // Also applies to completed bookings, which keep their status after a full refund.
        if (booking.deposit_amount) store.change(booking, { deposit_status: 'REFUNDED' });
      }
    },
  });
};
