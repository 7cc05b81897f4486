/** Calculates when a product can be booked, from sessions, working hours, time off, blocked days and other bookings. */

import { clockIn, dayOf, daysBetween, timeOf, weekdayOf } from '@/lib/time/dates';
import { hmToMinutes, minuteToClock } from '@/lib/time/timeOfDay';
import { todayAt } from '../../books/passRecords';
import { Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { configOf, OPEN_HOURS, overlap, spanOf, staffOf, takesAway, timeOffOf, worksAt } from './setupRecords';

export const WEEKDAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

type SlotOptions = {
  staffId?: number | null;
  /** The booking that is to be moved. Its own time counts as free. */
  moving?: Row;
  /** Other bookings that are about to be saved. */
  alsoBooked?: Row[];
};

/** A product on a shared calendar uses the sessions of that calendar, and shares their places with other products. */
const sessionsOf = (store: Store, { id, calendar_id }: Row) =>
  (calendar_id ? store.where('booking-sessions', 'calendar_id', calendar_id) : store.where('booking-sessions', 'product_id', id))
    .filter((session) => session.status === 1 && !session.deleted_at)
    .sort((a, b) => String(a.start_time).localeCompare(b.start_time));

function closes(block: Row, product: Partial<Row>): boolean {
  if (block.product_id) return block.product_id === product.id;
  if (block.calendar_id) return block.calendar_id === product.calendar_id;
  // A block without any of these ids closes the whole shop.
  return !block.seller_id || block.seller_id === product.seller_id;
}

export const blocksOn = (store: Store, product: Partial<Row>, day: string): Row[] =>
  store
    .where('booking-blocked-dates', 'shop_id', product.shop_id)
    .filter(
      (block) =>
        !block.deleted_at && closes(block, product) && block.date_start <= day && day <= (block.date_end ?? block.date_start),
    );

function whyClosed(store: Store, product: Row, day: string): string | null {
  const { mode, max_advance_days } = configOf(store, product);
  const [block] = blocksOn(store, product, day);
  if (block) return block.notes || 'Tanggal diblokir';
  if (store.find('booking-calendars', product.calendar_id)?.status === 0) return 'Kalender nonaktif';
  const isTooFar = mode === 'DURATION' && daysBetween(todayAt(store, product.shop_id), day) > max_advance_days;
  return isTooFar ? `Paling jauh ${max_advance_days} hari ke depan` : null;
}

function minutesUntilDayStarts(store: Store, shop_id: number, day: string): number {
  const clock = clockIn(store.find('shops', shop_id)!.timezone, Date.now())!;
  return daysBetween(dayOf(clock), day) * 1440 - hmToMinutes(timeOf(clock));
}

const isOver = (store: Store, { shop_id, end_time }: Row, day: string): boolean =>
  minutesUntilDayStarts(store, shop_id, day) + hmToMinutes(end_time ?? '23:59') <= 0;

function placesOf(store: Store, booking: Row): number {
  const line = store.find('sales_detail', booking.sales_detail_id);
  return line ? line.qty - line.refunded_qty : 1;
}

/** A capacity of 0 means no limit. */
function placesLeft(store: Store, session: Row, day: string, moving?: Row): number | null {
  if (!session.capacity) return null;
  const taken = store
    .where('booking_details', 'booking_session_id', session.id)
    .filter((booking) => booking.booking_date === day && booking.status !== 'CANCELED' && booking !== moving)
    .reduce((sum, booking) => sum + placesOf(store, booking), 0);
  return Math.max(0, session.capacity - taken);
}

const performersOf = (store: Store, product: Row): Row[] =>
  configOf(store, product).staff_mode === 'NONE'
    ? []
    : staffOf(store, product.shop_id).filter((staff) => staff.status === 1 && staff.product_ids.includes(product.id));

/** Returns the start times of a service with a duration. A service without staff takes one customer at a time. */
function slotsOf(store: Store, product: Row, day: string, { staffId, moving, alsoBooked = [] }: SlotOptions) {
  const { duration_minutes, buffer_minutes, slot_interval_minutes, min_notice_minutes, staff_mode } = configOf(store, product);
  const withStaff = staff_mode !== 'NONE';
  const staff = performersOf(store, product)
    .filter(({ id }) => !staffId || id === staffId)
    // A moved booking stays with its staff member if possible.
    .sort((a, b) => Number(b.id === moving?.staff_id) - Number(a.id === moving?.staff_id));
  const booked = [...store.where('booking_details', 'booking_date', day), ...alsoBooked]
    .filter((booking) => booking.shop_id === product.shop_id && booking.status !== 'CANCELED' && booking !== moving)
    .map((booking) => {
      const span = spanOf(booking);
      span.end_minute += configOf(store, store.find('products', booking.product_id)!).buffer_minutes;
      return { booking, span };
    });
  const hours = [OPEN_HOURS, ...staff.flatMap((each) => each.hours)];
  const opens = Math.min(...hours.map((each) => each.start_minute));
  const closesAt = Math.max(...hours.map((each) => each.end_minute));
  const lead = minutesUntilDayStarts(store, product.shop_id, day);

  const starts: number[] = [];
  for (let start = opens; start + duration_minutes <= closesAt; start += slot_interval_minutes) starts.push(start);
  return starts.map((start_minute) => {
    const span = { start_minute, end_minute: start_minute + duration_minutes };
    const padded = { start_minute, end_minute: span.end_minute + buffer_minutes };
    const clashes = booked.filter((other) => overlap(other.span, padded)).map(({ booking }) => booking);
    const present = staff.filter(
      (each) => worksAt(each, day, span) && !timeOffOf(store, each.id).some((off) => takesAway(off, day, span)),
    );
    const taker = present.find(({ id }) => !clashes.some((booking) => booking.staff_id === id));

    function whyNot() {
      if (lead + start_minute < 0) return 'PAST';
      if (lead + start_minute < min_notice_minutes) return 'NOTICE';
      if (withStaff && present.length === 0) return 'NO_STAFF';
      return (withStaff ? !taker : clashes.some((booking) => booking.product_id === product.id)) ? 'FULL' : null;
    }
    const reason = whyNot();
    const [start, end] = [span.start_minute, span.end_minute].map((minute) => minuteToClock(minute));
    return { start, end, available: !reason, reason, staff_id: taker?.id ?? null };
  });
}

/** Returns the times of a day, and why a time cannot be booked. Set `moving` to find a new time for an existing booking. */
export function freeTimes(store: Store, product: Row, day: string, options: SlotOptions = {}) {
  const { moving } = options;
  const blocked = whyClosed(store, product, day);
  const isTimed = configOf(store, product).mode === 'DURATION' && !moving?.booking_session_id;
  const staff = isTimed ? performersOf(store, product).map(({ id, name }) => ({ id, name })) : [];
  const weekday = WEEKDAYS[weekdayOf(day)];
  const sessions = (blocked || isTimed ? [] : sessionsOf(store, product))
    .filter((session) => session[weekday])
    .map((session) => {
      const [start, end] = [session.start_time ?? '00:00', session.end_time ?? '23:59'].map((time) => time.slice(0, 5));
      const remaining = placesLeft(store, session, day, moving);
      const isFull = remaining !== null && remaining < (moving ? placesOf(store, moving) : 1);
      const reason = isOver(store, session, day) ? 'PAST' : isFull ? 'FULL' : null;
      return { session_id: session.id, name: session.session_name, start, end, available: !reason, remaining, reason };
    });
  return { slots: isTimed && !blocked ? slotsOf(store, product, day, options) : [], sessions, staff, blocked };
}

/** A till can only book sessions, so each free time becomes a session that belongs to no product or calendar. */
function sessionForSlot(store: Store, shop_id: number, { start, end }: { start: string; end: string }): Row {
  const slot = `${shop_id} ${start} ${end}`;
  const times = {
    session_name: `${hmToMinutes(end) - hmToMinutes(start)} menit`,
    start_time: `${start}:00`,
    end_time: `${end}:00`,
  };
  return store.where('booking-sessions', 'slot', slot)[0] ?? store.add('booking-sessions', { shop_id, slot, ...times });
}

/** Returns the times of a day for the till. */
export function availabilityOf(store: Store, product: Row, day: string) {
  const date_available = day >= todayAt(store, product.shop_id) && !whyClosed(store, product, day);
  const sessionView = (session: Row, remaining_capacity: number | null, runs: boolean) => {
    const { id, session_name, start_time, end_time } = session;
    const unavailable_reason = !runs ? 'day_not_available' : remaining_capacity === 0 ? 'session_full' : null;
    return { id, session_name, start_time, end_time, remaining_capacity, is_available: !unavailable_reason, unavailable_reason };
  };
  const weekday = WEEKDAYS[weekdayOf(day)];
  const sessions =
    configOf(store, product).mode === 'DURATION'
      ? freeTimes(store, product, day)
          .slots.filter((slot) => slot.available)
          .map((slot) => sessionView(sessionForSlot(store, product.shop_id, slot), 1, true))
      : sessionsOf(store, product).map((session) =>
          sessionView(session, placesLeft(store, session, day), !!session[weekday] && !isOver(store, session, day)),
        );
  return { date_available, sessions };
}

type Line = Omit<Row, 'id'>;

/** Finds the free time slot that each line books. For a line without a free slot, the result contains null. */
function slotsTaken(store: Store, lines: Line[]): (Row | null)[] {
  const taken: (Row | null)[] = [];
  for (const { booking_session_id, booking_date, product_id } of lines) {
    const session = store.find('booking-sessions', booking_session_id);
    const product = store.find('products', product_id)!;
    const day = String(booking_date).slice(0, 10);
    const alsoBooked = taken.filter((booking): booking is Row => booking?.booking_date === day);
    const slot =
      session?.slot &&
      freeTimes(store, product, day, { alsoBooked }).slots.find(
        (each) => each.available && session.start_time.startsWith(each.start),
      );
    taken.push(slot ? { ...slot, id: 0, shop_id: product.shop_id, product_id: product.id, booking_date: day } : null);
  }
  return taken;
}

/** A till books a free time as a session. Removes this session, and assigns staff if needed. */
export function settleSlots(store: Store, places: readonly Row[]) {
  const inSlots = places.filter((booking) => store.find('booking-sessions', booking.booking_session_id)?.slot);
  const lines = inSlots.map((booking) => ({ ...booking }));
  // Clear the dates before `slotsTaken` looks for free times. Otherwise, the bookings' own times could count as taken.
  for (const booking of inSlots) store.change(booking, { booking_date: null });
  const slots = slotsTaken(store, lines);
  for (const [i, booking] of inSlots.entries())
    store.change(booking, {
      booking_date: lines[i].booking_date,
      booking_session_id: null,
      session_name: null,
      staff_id: slots[i]?.staff_id ?? null,
    });
}

/** Lines in other carts reserve no places, so only the `others` of the same cart or order count. */
export function checkBooking(store: Store, line: Line, others: Line[]) {
  if (!line.booking_session_id) return;
  const day = String(line.booking_date).slice(0, 10);
  const { date_available, sessions } = availabilityOf(store, store.find('products', line.product_id)!, day);
  const session = sessions.find(({ id }) => id === Number(line.booking_session_id));
  if (!date_available) throw new Refusal(422, 'BOOKING_DATE_UNAVAILABLE', 'Tanggal ini tidak bisa dibooking');
  if (store.find('booking-sessions', line.booking_session_id)?.slot) {
    if (!session || !slotsTaken(store, [...others, line]).at(-1))
      throw new Refusal(422, 'SLOT_UNAVAILABLE', 'Jam ini sudah tidak tersedia');
    if (line.qty > 1) throw new Refusal(422, 'BOOKING_SESSION_FULL', 'Satu jam hanya untuk satu orang');
    return;
  }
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
