import { minuteToClock } from '@/lib/time/timeOfDay';
import type { Row, Store } from '../../store';
import { canCollect } from './outcomes';
import { settingsOf, spanOf } from './setupRecords';
import { cancelPreview, completeVerdict, lineOf, moneyOf, noShowVerdict, providerVerdict, saleOf, stateOf } from './standing';

/** Returns the data of a booking for a calendar. */
export function bookingEvent(store: Store, booking: Row) {
  const span = spanOf(booking);
  const staff = store.find('booking-staff', booking.staff_id);
  const customer = store.find('customers', booking.customer_id);
  return {
    id: booking.id,
    product_name: store.find('products', booking.product_id)!.product_name as string,
    date: booking.booking_date as string,
    ...span,
    start: minuteToClock(span.start_minute),
    end: minuteToClock(span.end_minute),
    status: booking.status as string,
    state: stateOf(store, booking),
    staff: staff ? { id: staff.id, name: staff.name, color: staff.color } : null,
    customer: { name: customer?.fullname ?? '', phone: customer?.phone ?? '' },
    attendee_name: booking.attendee_name ?? null,
  };
}

export function bookingView(store: Store, booking: Row) {
  const [sale, line, settings] = [saleOf(store, booking), lineOf(store, booking), settingsOf(store, booking.shop_id)];
  const event = bookingEvent(store, booking);
  const booked = booking.status === 'BOOKED';
  const pass = store.find('passes', line.customer_pass_id);
  const policy = {
    complete: completeVerdict(store, booking),
    no_show: noShowVerdict(store, booking),
    provider_cancel: providerVerdict(store, booking, 'cancel'),
    provider_no_show: providerVerdict(store, booking, 'no-show'),
  };
  return {
    ...booking,
    ...event,
    duration_minutes: event.end_minute - event.start_minute,
    mode: booking.booking_session_id ? 'SESSION' : 'SLOT',
    session_id: booking.booking_session_id,
    money: moneyOf(store, booking),
    policy,
    can: {
      ...Object.fromEntries(Object.entries(policy).map(([action, { allowed }]) => [action, allowed])),
      reschedule: booked,
      collect_balance: canCollect(store, booking),
      cancel: booked && (booking.deposit_status === 'HELD' || !cancelPreview(store, booking, true).blocked),
    },
    attendee: booking.attendee_name
      ? { name: booking.attendee_name, data: booking.attendee_data, fields: settings.attendee_fields ?? [] }
      : null,
    meeting_url: booking.service_mode === 'ONLINE' ? (booking.meeting_url ?? settings.default_meeting_url) : null,
    pass: pass
      ? {
          product_name: store.find('products', pass.product_id)!.product_name,
          status: line.pass_use_status,
          value_amount: line.pass_value_amount,
        }
      : null,
    sales_no: sale.sales_no,
    order_status: sale.status,
    notes: line.notes,
    reschedules: store.where('booking-reschedules', 'booking_id', booking.id),
  };
}
