/*
 * Serves the staff members of a shop: their profiles, services, weekly hours and time off. Reads
 * look the member up in the caller's shop, while changes go through managerOf first. New services,
 * hours and time off are stored even if they clash with existing plans, and the answer then lists
 * the clashes as warnings or conflicts. Removing a member is stricter and is refused while
 * upcoming bookings remain.
 */
import type { Context } from 'hono';
import { isIsoDay, WEEKDAY_ORDER } from '@/lib/time/dates';
import { hmToMinutes, isTimeOfDay, minuteToClock } from '@/lib/time/timeOfDay';
import { todayAt } from '../../books/passRecords';
import { bodyOf, ok, Refusal, type Shop, uncoded } from '../../shop';
import type { Row } from '../../store';
import { configOf, managerOf, type Span, spanOf, staffOf, takesAway, timeOffOf, worksAt } from './setupRecords';

type Interval = { start: string; end: string };

/**
 * Copies only the two times, so it also serves rows with more fields, such as stored hours with
 * their weekday.
 */
const asTimes = (span: Span): Interval => ({ start: minuteToClock(span.start_minute), end: minuteToClock(span.end_minute) });

/**
 * The text comparison follows clock order for zero-padded times such as "09:00" and "17:30". An
 * interval past midnight, such as 22:00 to 02:00, is refused because its end is the smaller text.
 */
function asSpan({ start, end }: Interval): Span {
  if (!isTimeOfDay(start) || !isTimeOfDay(end) || end <= start) throw uncoded('Jam tidak valid');
  return { start_minute: hmToMinutes(start), end_minute: hmToMinutes(end) };
}

/** The staff members that customers can book, with their services, working hours and time off. */
export function addStaffEndpoints(shop: Shop) {
  const { api, store } = shop;
  const requestedStaff = (c: Context) => shop.rowFor(shop.caller(c).shop, 'booking-staff', c.req.param('id'));
  const managed = (c: Context) => shop.rowFor(managerOf(shop, c), 'booking-staff', c.req.param('id'));

  // Compares dates only, so a booking from earlier today still counts as long as its status is
  // BOOKED.
  function upcomingOf(staff: Row) {
    const today = todayAt(store, staff.shop_id);
    return store
      .where('booking_details', 'shop_id', staff.shop_id)
      .filter((booking) => booking.staff_id === staff.id && booking.status === 'BOOKED' && booking.booking_date >= today);
  }

  function shown(staff: Row) {
    // Deleted products stay in the stored `product_ids` and are only left out of the answer.
    const services = (staff.product_ids as number[]).map((id) => store.find('products', id)!).filter((row) => !row.deleted_at);
    // Days without intervals are dropped from `hours` below. If the member has no stored hours at
    // all, the list is empty and `follows_open_hours` tells the client that the opening hours
    // apply.
    const on = (weekday: number) => staff.hours.filter((stretch: Row) => stretch.weekday === weekday).map(asTimes);
    return {
      ...staff,
      active: staff.status === 1,
      product_ids: services.map(({ id }) => id),
      services: services.map(({ id, product_name }) => ({ product_id: id, product_name })),
      upcoming_bookings: upcomingOf(staff).length,
      follows_open_hours: staff.hours.length === 0,
      hours: WEEKDAY_ORDER.map((weekday) => ({ weekday, intervals: on(weekday) })).filter((day) => day.intervals.length),
    };
  }

  // Anything but a list counts as no services. The id is taken from the row found, not from the
  // request, so that later comparisons with product ids work on the stored value.
  const productIds = (shopRow: Row, sent: unknown) =>
    (Array.isArray(sent) ? sent : []).map((id) => shop.rowFor(shopRow, 'products', id).id);

  // Picks out just these four fields, so other fields in a body do not reach the stored row
  // through it. An empty `login_staff_id` skips the user lookup.
  function profileOf(shopRow: Row, { name, phone = null, color = null, login_staff_id = null }: Record<string, unknown>) {
    if (!String(name ?? '').trim()) throw uncoded('Nama wajib diisi');
    return { name, phone, color, login_staff_id: login_staff_id && shop.rowFor(shopRow, 'users', login_staff_id).id };
  }

  api.get('/booking-staff', (c) => c.json(ok(staffOf(store, shop.caller(c).shop.id).map(shown))));
  api.get('/booking-staff/:id', (c) => c.json(ok(shown(requestedStaff(c)))));
  api.post('/booking-staff', async (c) => {
    const [shopRow, body] = [managerOf(shop, c), await bodyOf(c)];
    const staff = {
      shop_id: shopRow.id,
      ...profileOf(shopRow, body),
      status: 1,
      product_ids: productIds(shopRow, body.product_ids),
      hours: [],
    };
    return c.json(ok(shown(store.add('booking-staff', staff))), 201);
  });
  api.put('/booking-staff/:id', async (c) => {
    const staff = managed(c);
    // The stored row fills in what the body omits, so a body with only a new name keeps the phone,
    // colour and status.
    const sent = { ...staff, ...(await bodyOf(c)) } as Row;
    return c.json(ok(shown(store.change(staff, { ...profileOf(managerOf(shop, c), sent), status: sent.status ? 1 : 0 }))));
  });
  api.delete('/booking-staff/:id', (c) => {
    const staff = managed(c);
    if (upcomingOf(staff).length) throw new Refusal(409, 'STAFF_HAS_BOOKINGS', 'Staf ini masih punya booking mendatang');
    return c.json(ok(shown(store.remove(staff))));
  });

  api.put('/booking-staff/:id/services', async (c) => {
    const staff = managed(c);
    // Keeps the old list before the change replaces it, because the warnings concern services that
    // this member offered until now.
    const before: number[] = staff.product_ids;
    store.change(staff, { product_ids: productIds(managerOf(shop, c), (await bodyOf(c)).product_ids) });
    // Warns about a service that needs staff but has no active member left. If the list goes from
    // 7 and 8 to just 7, service 8 is reported unless another active member offers it.
    const warnings = before
      .filter((id) => configOf(store, store.find('products', id)!).staff_mode !== 'NONE')
      .filter((id) => !staffOf(store, staff.shop_id).some((other) => other.status === 1 && other.product_ids.includes(id)))
      .map((product_id) => ({ code: 'SERVICE_WITHOUT_STAFF', product_id }));
    return c.json(ok(shown(staff), { warnings }));
  });

  api.put('/booking-staff/:id/hours', async (c) => {
    const staff = managed(c);
    const { days = [] } = (await bodyOf(c)) as { days?: { weekday: number; intervals: Interval[] }[] };
    // Replaces the whole week. A weekday left out of a filled list becomes a day off, but an empty
    // list means that the member follows the opening hours every day.
    store.change(staff, {
      hours: days.flatMap((day) => day.intervals.map((each) => ({ weekday: day.weekday, ...asSpan(each) }))),
    });
    // Must run after the change, because worksAt reads the new hours from `staff`. The bookings
    // themselves stay as they are.
    const warnings = upcomingOf(staff)
      .filter((booking) => !worksAt(staff, booking.booking_date, spanOf(booking)))
      .map(({ id }) => ({ code: 'BOOKING_OUTSIDE_HOURS', booking_id: id }));
    return c.json(ok(shown(staff), { warnings }));
  });

  api.get('/booking-staff/:id/time-off', (c) => {
    // Compares the end date, so time off that is already under way on the `from` date is included.
    const coming = timeOffOf(store, requestedStaff(c).id).filter((off) => off.end_date >= (c.req.query('from') ?? ''));
    return c.json(ok(coming.sort((a, b) => a.start_date.localeCompare(b.start_date))));
  });
  api.post('/booking-staff/:id/time-off', async (c) => {
    const staff = managed(c);
    // Without an end date, the time off lasts one day.
    const { start_date = '', end_date = start_date, start, end, reason = null } = (await bodyOf(c)) as Record<string, string>;
    if (!isIsoDay(start_date) || !isIsoDay(end_date) || end_date < start_date) throw uncoded('Tanggal tidak valid');
    // Two nulls stand for whole days. If only one time is sent, asSpan checks the pair instead of
    // treating the day as whole.
    const span = start || end ? asSpan({ start, end }) : { start_minute: null, end_minute: null };
    const off = store.add('booking-time-off', {
      shop_id: staff.shop_id,
      staff_id: staff.id,
      start_date,
      end_date,
      ...span,
      reason,
    });
    // Hours apply to each day of the time off. With 13:00 to 15:00, a booking from 14:30
    // conflicts, but one that starts at 15:00 does not.
    const conflicts = upcomingOf(staff)
      .filter((booking) => takesAway(off, booking.booking_date, spanOf(booking)))
      .map((booking) => ({ booking_id: booking.id, date: booking.booking_date, ...asTimes(spanOf(booking)) }));
    return c.json(ok(off, { conflicts }), 201);
  });
  api.delete('/booking-staff/:id/time-off/:offId', (c) => {
    // Searches only this member's time off, so the id of someone else's entry gives a 404.
    const off = timeOffOf(store, managed(c).id).find(({ id }) => id === Number(c.req.param('offId')));
    if (!off) throw new Refusal(404, 'NOT_FOUND', 'Data tidak ditemukan');
    return c.json(ok(store.remove(off)));
  });
}
