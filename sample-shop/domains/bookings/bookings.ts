import type { Context } from 'hono';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { matching } from '@/lib/text/search';
import { isIsoDay } from '@/lib/time/dates';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row } from '../../store';
import { managerOf as ownerOrAdmin } from '../team/manager';
import { freeTimes } from './bookingAvailability';
import { bookingEvent, bookingView } from './bookingView';
import { cancel, collectBalance, complete, depositRefunded, needBooked, noShow, providerOutcome, reschedule } from './outcomes';
import { addSalonBookings } from './samples';
import { managerOf, staffOf, timeOffOf } from './setupRecords';
import { cancelPreview, nowAt, saleOf, stateOf } from './standing';

type Outcome = (shop: Shop, booking: Row, body: Record<string, unknown>) => unknown;

const when = ({ booking_date, start }: Row) => `${booking_date} ${start ?? ''}`;

/** The bookings of a shop for the dashboard: lists, details and actions. */
export const bookings: Domain = (shop) => {
  const { api, store } = shop;
  addSalonBookings(shop);
  const requestedBooking = (c: Context) => shop.rowFor(shop.caller(c).shop, 'booking_details', c.req.param('id'));

  function between(c: Context, first = '', last = '9999'): Row[] {
    const { staff_id, product_id } = c.req.query();
    return store
      .where('booking_details', 'shop_id', shop.caller(c).shop.id)
      .filter((booking) => booking.booking_date >= first && booking.booking_date <= last)
      .filter((booking) => !staff_id || String(booking.staff_id ?? 'none') === staff_id)
      .filter((booking) => !product_id || booking.product_id === Number(product_id))
      .sort((a, b) => when(a).localeCompare(when(b)));
  }

  api.get('/bookings', (c) => {
    const { date_from, date_to, state, sort, q = '', page = 1, limit = 20 } = c.req.query();
    const inState = between(c, date_from, date_to).filter((booking) => !state || stateOf(store, booking) === state);
    const found = matching(inState, q, (booking) => {
      const { product_name, customer, attendee_name } = bookingEvent(store, booking);
      return [product_name, customer.name, customer.phone, attendee_name, saleOf(store, booking).sales_no];
    });
    const end = Number(page) * Number(limit);
    const rows = (sort === 'desc' ? [...found].reverse() : found).slice(end - Number(limit), end);
    const meta = { item_total: found.length, has_next_page: found.length > end };
    return c.json(
      ok(
        rows.map((booking) => bookingView(store, booking)),
        { meta },
      ),
    );
  });

  api.get('/bookings/calendar', (c) => {
    const { id: shop_id } = shop.caller(c).shop;
    // Leave out cancelled bookings, because their times can be booked again.
    const visible = between(c, c.req.query('start'), c.req.query('end')).filter(({ status }) => status !== 'CANCELED');
    const staff = staffOf(store, shop_id).map((one) => ({
      ...one,
      active: one.status === 1,
      time_off: timeOffOf(store, one.id),
    }));
    return c.json(
      ok({ events: visible.map((booking) => bookingEvent(store, booking)), staff, now: `${nowAt(store, shop_id)}:00` }),
    );
  });

  api.get('/bookings/:id', (c) => c.json(ok(bookingView(store, requestedBooking(c)))));

  api.get('/bookings/:id/availability', (c) => {
    const { date = '', staff_id } = c.req.query();
    if (!isIsoDay(date)) throw new Refusal(422, 'BOOKING_DATE_INVALID', 'Tanggal tidak valid');
    const moving = requestedBooking(c);
    const product = store.find('products', moving.product_id)!;
    return c.json(ok(freeTimes(store, product, date, { moving, staffId: Number(staff_id) || moving.staff_id })));
  });

  api.get('/bookings/:id/cancel-preview', (c) =>
    c.json(ok(cancelPreview(store, requestedBooking(c), c.req.query('refund_deposit') === '1'))),
  );

  function registerAction(action: string, outcome: Outcome, checkRole?: (shop: Shop, c: Context) => unknown) {
    api.post(`/bookings/:id/${action}`, async (c) => {
      checkRole?.(shop, c);
      const booking = requestedBooking(c);
      return c.json(ok(outcome(shop, booking, await bodyOf(c)) ?? bookingView(store, booking)));
    });
  }
  registerAction('reschedule', reschedule);
  registerAction('complete', complete);
  registerAction('collect-balance', collectBalance);
  registerAction('no-show', noShow);
  registerAction('cancel', cancel, managerOf);
  registerAction('deposit-refunded', depositRefunded, managerOf);
  for (const kind of ['cancel', 'no-show'] as const)
    registerAction(`provider-${kind}`, (_, booking, body) => providerOutcome(shop, booking, kind, body), ownerOrAdmin);

  api.put('/bookings/:id/meeting-url', async (c) => {
    const booking = requestedBooking(c);
    needBooked(booking);
    if (booking.service_mode !== 'ONLINE') throw new Refusal(422, 'NOT_ONLINE_SERVICE', 'Bukan layanan online');
    const link = cleanMeetingUrl((await bodyOf(c)).meeting_url);
    if (link === null) throw new Refusal(422, 'INVALID_MEETING_URL', 'Tautan tidak valid');
    return c.json(ok(bookingView(store, store.change(booking, { meeting_url: link || null }))));
  });
};
