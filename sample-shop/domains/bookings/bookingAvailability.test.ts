/*
 * Checks the free times of a service with a duration against a fixed clock, both by calling the
 * calculation directly and through the shop's requests. `salon` builds a new shop for each test
 * and returns helpers, of which `free` also compares the till's times with the dashboard's. Within
 * a test the steps build on each other, so each expected list includes the effect of earlier
 * requests.
 */
import { createShop } from '../../createShop';
import { visit } from '../../visit';
import { availabilityOf, freeTimes } from './bookingAvailability';

/** The salon has no sample bookings on this day. */
const MONDAY = '2031-03-03';
// Gives `Date.now` back its real behaviour, so that a fixed time does not leak into the next test.
afterEach(() => jest.restoreAllMocks());

/**
 * The default time is two days before `MONDAY`, so no start is past.
 */
async function salon(now = '2031-03-01T00:00:00Z') {
  const shop = createShop();
  // The clock is fixed only once the shop exists, so dates set by `createShop` do not depend on
  // `now`.
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse(now));
  const { store } = shop;
  const ask = await visit(shop, 'owner@anggrek.test');
  // Only Maya does the scrub. A scrub takes 90 minutes, plus a break of 15 minutes.
  const [scrub] = store.where('products', 'product_name', 'Lulur Bali 90 Menit');
  // Maya works from 9 to 12 and from 13 to 18.
  const [maya] = store.where('booking-staff', 'name', 'Maya');
  const atTill = async (): Promise<{ id: number; start_time: string }[]> =>
    (await ask(`web/products/anggrek/${scrub.id}/booking-availability?booking_date=${MONDAY}`)).data.sessions;

  /** Returns the free start times, after checking that the till and the dashboard have the same times. */
  async function free() {
    const starts = freeTimes(store, scrub, MONDAY).slots.flatMap(({ start, available }) => (available ? [start] : []));
    expect((await atTill()).map(({ start_time }) => start_time.slice(0, 5))).toEqual(starts);
    return starts.join(' ');
  }
  return { store, ask, scrub, maya, atTill, free };
}

test('free times depend on working hours, time off, booking rules and blocked days', async () => {
  const { ask, scrub, maya, free } = await salon();
  // A scrub has to end within working hours: 10:30 ends at 12:00 and 16:30 at 18:00. The break may
  // run past them.
  expect(await free()).toBe('09:00 09:30 10:00 10:30 13:00 13:30 14:00 14:30 15:00 15:30 16:00 16:30');

  // These are out of order and touch at 10:00. A start at 09:00 or 09:30 runs across that point,
  // so they must count as one stretch.
  const intervals = [
    { start: '10:00', end: '12:00' },
    { start: '08:00', end: '10:00' },
  ];
  await ask(`booking-staff/${maya.id}/hours`, 'PUT', { days: [{ weekday: 1, intervals }] });
  expect(await free()).toBe('08:00 08:30 09:00 09:30 10:00 10:30');

  await ask(`booking-staff/${maya.id}/time-off`, 'POST', { start_date: MONDAY, start: '11:00', end: '15:00' });
  // The scrub at 09:30 ends at 11:00, just as the time off begins, so it stays free. One at 10:00
  // would run into it.
  expect(await free()).toBe('08:00 08:30 09:00 09:30');

  await ask(`booking-services/${scrub.id}`, 'PUT', { slot_interval_minutes: 60 });
  expect(await free()).toBe('08:00 09:00');

  await ask('booking-blocked-dates', 'POST', { product_id: scrub.id, date_start: MONDAY, date_end: MONDAY });
  expect(await free()).toBe('');
});

test('a booking at the till makes the staff member busy during the service and the break after the service', async () => {
  const { store, ask, scrub, maya, atTill, free } = await salon();
  const slots = await atTill();
  const add = (cart_session: string, start: string) => {
    const booking_session_id = slots.find(({ start_time }) => start_time.startsWith(start))?.id;
    return ask('pos/cart', 'POST', { product_id: scrub.id, cart_session, booking_date: MONDAY, booking_session_id });
  };
  const order = (id: number) =>
    ask('pos/order', 'POST', { carts: [{ id }], payment_id: store.where('payments', 'shop_id', scrub.shop_id)[0].id });

  // Carts reserve nothing, so the second cart can take 14:00 although it overlaps the scrub at
  // 13:00 in the first.
  const [mine, theirs] = [await add('a', '13:00'), await add('b', '14:00')];
  // Within one cart the lines do count against each other, so 13:30 is refused beside 13:00.
  expect((await add('a', '13:30')).code).toBe('SLOT_UNAVAILABLE');
  const [booking] = store.where('booking_details', 'sales_id', (await order(mine.data.id)).data.sales_id);
  // The session that stood for the free time is gone from the booking, and a staff member has been
  // assigned.
  expect(booking).toMatchObject({ booking_date: MONDAY, staff_id: maya.id, booking_session_id: null });
  // The time was free when it went into the cart. The check is repeated on ordering, after the
  // first order has taken Maya until 14:45.
  expect((await order(theirs.data.id)).code).toBe('SLOT_UNAVAILABLE');
  // The booking runs from 13:00 to 14:30, and the break lasts until 14:45. So 14:30 is gone too,
  // and 15:00 is the next free start.
  expect(await free()).toBe('09:00 09:30 10:00 10:30 15:00 15:30 16:00 16:30');
  // A booking that is being moved does not block itself, so it can shift by half an hour into its
  // own time.
  expect(freeTimes(store, scrub, MONDAY, { moving: booking }).slots).toContainEqual(
    expect.objectContaining({ start: '13:30', available: true }),
  );

  const { conflicts } = await ask(`booking-staff/${maya.id}/time-off`, 'POST', { start_date: MONDAY });
  // The conflict ends at 14:30, without the break.
  expect(conflicts).toEqual([{ booking_id: booking.id, date: MONDAY, start: '13:00', end: '14:30' }]);
  expect((await ask(`booking-staff/${maya.id}`, 'DELETE')).code).toBe('STAFF_HAS_BOOKINGS');
});

test('the booking of an online service contains the link to the meeting', async () => {
  const { store, ask, scrub, atTill } = await salon();
  const where = { service_mode: 'ONLINE', meeting_url: 'https://meet.test/a' };
  // Has to happen before the order, because the booking copies the mode and the link when it is
  // placed.
  store.change(scrub, where);
  const slot = { product_id: scrub.id, booking_date: MONDAY, booking_session_id: (await atTill())[0].id };
  const carts = [{ id: (await ask('pos/cart', 'POST', { ...slot, cart_session: 'a' })).data.id }];
  await ask('pos/order', 'POST', { carts, payment_id: store.where('payments', 'shop_id', scrub.shop_id)[0].id });
  expect((await ask(`bookings?date_from=${MONDAY}`)).data).toMatchObject([where]);
});

test("past times and the minimum notice depend on the shop's time zone", async () => {
  const { store, ask, scrub } = await salon(`${MONDAY}T00:15:00Z`);
  store.change(store.find('shops', scrub.shop_id)!, { timezone: 'Asia/Jayapura' });
  await ask(`booking-services/${scrub.id}`, 'PUT', { min_notice_minutes: 60 });
  const reasons = freeTimes(store, scrub, MONDAY).slots.map(({ reason }) => reason);
  // It is 09:15 in Jayapura. 09:00 is past, 09:30 and 10:00 are less than 60 minutes away, 10:30
  // is 75 minutes away, and 11:00 would run past the end of Maya's morning at 12:00.
  expect(reasons.slice(0, 5)).toEqual(['PAST', 'NOTICE', 'NOTICE', null, 'NO_STAFF']);

  jest.spyOn(Date, 'now').mockReturnValue(Date.parse(`${MONDAY}T04:00:00Z`));
  const [party] = store.where('products', 'product_name', 'Rias Pesta');
  const { sessions } = availabilityOf(store, party, MONDAY);
  const open = sessions.flatMap(({ session_name, is_available }) => (is_available ? session_name : []));
  // Now it is 13:00 there. "Pagi" ended at 12:00, "Siang" has begun but is bookable until it ends,
  // and "Malam" does not run on Mondays.
  expect(open).toEqual(['Siang', 'Sore']);
});
