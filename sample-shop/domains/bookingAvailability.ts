/** When a product can be booked: worked out here alone, from its sessions, the places taken and the blocked days. */

import { Refusal } from '../shop';
import type { Row, Store } from '../store';
import { todayAt } from './passRecords';

export const WEEKDAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

/** A product on a shared calendar has that calendar's sessions, and shares their places. */
const sessionsOf = (store: Store, { id, calendar_id }: Row) =>
  (calendar_id ? store.where('booking-sessions', 'calendar_id', calendar_id) : store.where('booking-sessions', 'product_id', id))
    .filter((session) => session.status === 1 && !session.deleted_at)
    .sort((a, b) => String(a.start_time).localeCompare(b.start_time));

/** The narrowest id of a block says what it closes; without any, the whole shop. */
function closes(block: Row, product: Row): boolean {
  if (block.product_id) return block.product_id === product.id;
  if (block.calendar_id) return block.calendar_id === product.calendar_id;
  return !block.seller_id || block.seller_id === product.seller_id;
}

const isOpenOn = (store: Store, product: Row, day: string) =>
  day >= todayAt(store, product.shop_id) &&
  !store
    .where('booking-blocked-dates', 'shop_id', product.shop_id)
    .some(
      (block) =>
        !block.deleted_at && closes(block, product) && block.date_start <= day && day <= (block.date_end ?? block.date_start),
    );

const placesTaken = (store: Store, session: Row, day: string): number =>
  store
    .where('booking_details', 'booking_session_id', session.id)
    .filter((place) => place.booking_date === day && place.status !== 'CANCELED')
    .reduce((sum, place) => sum + (store.find('sales_detail', place.sales_detail_id)?.qty ?? 1), 0);

export function availabilityOf(store: Store, product: Row, day: string) {
  const weekday = WEEKDAYS[new Date(day).getUTCDay()];
  const sessions = sessionsOf(store, product).map((session) => {
    const { id, session_name, start_time, end_time, capacity } = session;
    // A capacity of 0 is no limit.
    const remaining_capacity = capacity ? Math.max(0, capacity - placesTaken(store, session, day)) : null;
    const unavailable_reason = !session[weekday] ? 'day_not_available' : remaining_capacity === 0 ? 'session_full' : null;
    return { id, session_name, start_time, end_time, remaining_capacity, is_available: !unavailable_reason, unavailable_reason };
  });
  return { date_available: isOpenOn(store, product, day), sessions };
}

type Line = Omit<Row, 'id'>;

/** Refuses a line whose session has no room for it beside the `others` of its cart or order. A cart reserves nothing. */
export function checkBooking(store: Store, line: Line, others: Line[]) {
  if (!line.booking_session_id) return;
  const day = String(line.booking_date).slice(0, 10);
  const { date_available, sessions } = availabilityOf(store, store.find('products', line.product_id)!, day);
  const session = sessions.find(({ id }) => id === Number(line.booking_session_id));
  if (!date_available) throw new Refusal(422, 'BOOKING_DATE_UNAVAILABLE', 'Tanggal ini tidak bisa dibooking');
  if (!session || session.unavailable_reason === 'day_not_available')
    throw new Refusal(422, 'BOOKING_SESSION_UNAVAILABLE', 'Sesi ini tidak ada pada tanggal tersebut');

  const wanted = [line, ...others]
    .filter((other) => Number(other.booking_session_id) === session.id && other.booking_date?.startsWith(day))
    .reduce((sum, { qty }) => sum + qty, 0);
  const left = session.remaining_capacity;
  if (left !== null && wanted > left)
    throw new Refusal(
      422,
      'BOOKING_SESSION_FULL',
      `Sesi ${session.session_name} ${left ? `tinggal ${left} slot` : 'sudah penuh'}`,
    );
}
