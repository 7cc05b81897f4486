/*
 * Defines the filters of the bookings list and turns them into a request and into groups.
 * `startingFilters` gives the first values, `hasValidDates` decides whether a request may be sent,
 * and `bookingsParams` builds its parameters. `groupByDay` then sorts the loaded rows around
 * today.
 */
import { unlessAll } from '@/core/api/withQuery';
import { isBadDay, isIsoDay } from '@/lib/time/dates';
import type { BookingsParams } from '../records/api';
import type { BookingRecord, BookingState } from '../records/bookingRecord';

export type BookingFilters = {
  /** Whether a cashier sees only their own bookings. Ignored for other users. */
  scope: 'mine' | 'all';
  period: 'today' | 'upcoming' | 'any' | 'custom';
  /**
   * Used only if `period` is "custom", as is `to`. May hold unfinished text.
   */
  from: string;
  to: string;
  state: BookingState | 'ALL';
  /** The id of a staff member, "all", or "none" for bookings without staff. */
  staff: string;
  search: string;
};

export const startingFilters = (isCashier: boolean): BookingFilters => ({
  scope: 'mine',
  period: isCashier ? 'today' : 'upcoming',
  from: '',
  to: '',
  state: 'ALL',
  staff: 'all',
  search: '',
});

export const hasValidDates = ({ period, from, to }: BookingFilters): boolean =>
  period !== 'custom' || !(isBadDay(from) || isBadDay(to));

/** `myStaffId` is the cashier's id in the list of staff for bookings. */
export function bookingsParams(filters: BookingFilters, today: string, limit: number, myStaffId?: number): BookingsParams {
  const { scope, period, from, to, state, staff, search } = filters;
  // With "upcoming", the list has one day, so `date_to` stays undefined and the range is open at
  // the end. "any" leaves both ends open.
  const days = { today: [today, today], upcoming: [today], any: [], custom: [from, to] }[period];
  const [date_from, date_to] = days.map((day) => (isIsoDay(day) ? day : undefined));
  // For a cashier with id 7, "mine" gives "7" and overrides `staff`. Without an id, `staff`
  // applies.
  const staff_id = myStaffId && scope === 'mine' ? String(myStaffId) : staff;
  return {
    page: 1,
    limit,
    sort: period === 'any' ? 'desc' : 'asc',
    date_from,
    date_to,
    state: state === 'ALL' ? undefined : state,
    staff_id: unlessAll(staff_id),
    q: search.trim() || undefined,
  };
}

/**
 * Comparing the dates as strings works because year, month and day come in this order. Empty
 * groups are dropped.
 */
export const groupByDay = (rows: BookingRecord[], today: string) =>
  [
    { label: 'booking.list.today', rows: rows.filter(({ date }) => date === today) },
    { label: 'booking.list.later', rows: rows.filter(({ date }) => date > today) },
    { label: 'booking.list.earlier', rows: rows.filter(({ date }) => date < today) },
  ].filter((group) => group.rows.length > 0);
