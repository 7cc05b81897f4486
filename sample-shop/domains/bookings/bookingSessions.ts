/*
 * Sets up weekly sessions for booking shops and answers which times and days of a product can be
 * booked. Both requests get their answer from `availabilityOf`, while carts and orders go through
 * `checkBooking`, so they follow the same rules. After an order is placed, `settleSlots` replaces
 * the sessions that stood for free times with a staff assignment.
 */
import type { Context } from 'hono';
import { addDays, isIsoDay } from '@/lib/time/dates';
import { onOrder } from '../../books/orderHooks';
import { todayAt } from '../../books/passRecords';
import { publicProduct } from '../../books/publicProduct';
import { type Domain, ok, Refusal } from '../../shop';
import { many, one, type Row, type Store } from '../../store';
import { onCartLine } from '../till/cart';
import { availabilityOf, checkBooking, settleSlots, WEEKDAYS } from './bookingAvailability';

const SESSIONS: [name: string, start: string, end: string, days: string[]][] = [
  ['Pagi', '09:00:00', '12:00:00', WEEKDAYS],
  ['Siang', '12:00:00', '15:00:00', WEEKDAYS],
  ['Sore', '15:00:00', '18:00:00', WEEKDAYS],
  ['Malam', '18:00:00', '20:00:00', ['friday', 'saturday']],
];
/**
 * Limits the work of one calendar request, however far away its `end_date` is.
 */
const LONGEST_CALENDAR = 366;

function addSamples(store: Store, { id: shop_id }: Row) {
  for (const { id: product_id, product_name } of store.where('products', 'shop_id', shop_id))
    for (const [session_name, start_time, end_time, days] of SESSIONS)
      store.add('booking-sessions', {
        shop_id,
        calendar_id: null,
        product_id,
        session_name,
        start_time,
        end_time,
        is_all_day: 0,
        ...Object.fromEntries(WEEKDAYS.map((day) => [day, Number(days.includes(day))])),
        // The salon has only one make-up artist.
        capacity: product_name.startsWith('Rias') ? 1 : 3,
        status: 1,
      });
  const today = todayAt(store, shop_id);
  // With all three ids null, a block closes the whole shop.
  const everything = { product_id: null, calendar_id: null, seller_id: null };
  // The session test counts on this block starting nine days ahead.
  const days = { date_start: addDays(today, 9), date_end: addDays(today, 10) };
  store.add('booking-blocked-dates', { shop_id, ...everything, ...days, notes: 'Pelatihan staf' });
  const past = { date_start: addDays(today, -20), date_end: addDays(today, -20) };
  store.add('booking-blocked-dates', { shop_id, ...everything, ...past, notes: 'Perbaikan saluran air' });
}

/** The weekly sessions of bookable products. */
export const bookingSessions: Domain = (shop) => {
  const { api, store } = shop;
  // Runs once during setup, so only shops that are already stored get samples.
  for (const shopRow of store.rows('shops')) if (shopRow.shop_type === 'BOOKING') addSamples(store, shopRow);
  store.link('products', { booking_sessions: many('booking-sessions', 'product_id') });
  // Carts and order lines need the same link. `addBookings` reads the session's name and times
  // through the one on `sales_detail`.
  for (const lines of ['carts', 'sales_detail'])
    store.link(lines, { booking_sessions: one('booking-sessions', 'booking_session_id') });

  function requestedDay(c: Context, name: string): string {
    const day = c.req.query(name) ?? '';
    // Days are compared as text further on, which gives the right order only for ISO dates.
    if (!isIsoDay(day)) throw new Refusal(422, 'BOOKING_DATE_INVALID', 'Tanggal tidak valid');
    return day;
  }

  api.get('/web/products/:shop/:id/booking-availability', (c) =>
    c.json(ok(availabilityOf(store, publicProduct(shop, c), requestedDay(c, 'booking_date')))),
  );

  api.get('/web/products/:shop/:id/booking-calendar', (c) => {
    const [product, first, last] = [publicProduct(shop, c), requestedDay(c, 'start_date'), requestedDay(c, 'end_date')];
    const disabled_dates = Array.from({ length: LONGEST_CALENDAR }, (_, i) => addDays(first, i)).filter((day) => {
      // Skips the costly part for days after the range. From 2031-03-01 to 2031-03-03,
      // availability is calculated for three of the 366 days.
      if (day > last) return false;
      const { date_available, sessions } = availabilityOf(store, product, day);
      // An open day is disabled too if none of its sessions can be booked.
      return !date_available || !sessions.some(({ is_available }) => is_available);
    });
    return c.json(ok({ disabled_dates }));
  });

  onCartLine(shop, (line, { others }) => checkBooking(store, line, others));
  onOrder(shop, {
    check({ lines }) {
      // Each line is checked together with the lines before it, so the last one sees the full
      // total. With 3 places left and two lines of 2, the first passes and the second is refused
      // because 4 are wanted.
      for (const [i, line] of lines.entries()) checkBooking(store, line, lines.slice(0, i));
    },
    // Works on the stored bookings of the sale, so `bookedPlaces` must have added them before this
    // hook runs.
    placed: (_order, sale) => void settleSlots(store, store.where('booking_details', 'sales_id', sale.id)),
  });
};
