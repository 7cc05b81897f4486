/** The booking settings, the booking rules and the working hours of a shop. */

import type { Context } from 'hono';
import { weekdayOf } from '@/lib/time/dates';
import { hmToMinutes } from '@/lib/time/timeOfDay';
import type { Shop } from '../../shop';
import type { Row, Store } from '../../store';

const NEW_SETTINGS = {
  customer_reschedule_enabled: 0,
  reschedule_max_count: 1,
  reschedule_min_lead_hours: 24,
  deposit_refund_hours: 24,
  customer_cancel_enabled: 1,
  no_show_grace_minutes: 0,
  no_show_auto_minutes: null,
  auto_complete_hours: null,
  auto_complete_since: null,
  reminder_offsets_minutes: null,
  provider_reminder_enabled: 0,
  default_meeting_url: null,
  attendee_mode: 'OFF',
  attendee_fields: null,
  provider_cancel_refund: 'MANUAL',
  no_show_pays_provider: 0,
  pass_no_show_forfeits: 1,
};

const NO_RULES = {
  mode: 'FIXED',
  duration_minutes: null,
  buffer_minutes: 0,
  slot_interval_minutes: 30,
  min_notice_minutes: 0,
  max_advance_days: 90,
  staff_mode: 'NONE',
  deposit_type: 'NONE',
  deposit_value: 0,
};

/** A part of a day, in minutes after midnight. */
export type Span = { start_minute: number; end_minute: number };

/** The opening hours of all sample shops, on every day. */
export const OPEN_HOURS: Span = { start_minute: 9 * 60, end_minute: 20 * 60 };

export const overlap = (a: Span, b: Span): boolean => a.start_minute < b.end_minute && b.start_minute < a.end_minute;

/** Returns the part of the day that a booking takes. A booking without times takes the whole day. */
export const spanOf = ({ start, end }: Row): Span => ({
  start_minute: start ? hmToMinutes(start) : 0,
  end_minute: end ? hmToMinutes(end) : 1440,
});

export const settingsOf = (store: Store, shop_id: number): Row =>
  store.where('booking-settings', 'shop_id', shop_id)[0] ?? store.add('booking-settings', { shop_id, ...NEW_SETTINGS });

export const rulesOf = (store: Store, product: Row): Row | undefined =>
  store.where('booking-services', 'product_id', product.id)[0];

export const configOf = (store: Store, product: Row): Omit<Row, 'id'> => ({ ...NO_RULES, ...rulesOf(store, product)?.config });

export const staffOf = (store: Store, shop_id: number): Row[] => store.live('booking-staff', 'shop_id', shop_id);

export const timeOffOf = (store: Store, staffId: number): Row[] => store.live('booking-time-off', 'staff_id', staffId);

/** Whether a staff member works during the whole `span`. */
export function worksAt({ hours }: Row, day: string, span: Span): boolean {
  const weekday = weekdayOf(day);
  const stretches: Span[] = hours.length ? hours.filter((each: Row) => each.weekday === weekday) : [OPEN_HOURS];
  // Join working hours that follow each other without a break.
  const reached = [...stretches]
    .sort((a, b) => a.start_minute - b.start_minute)
    .reduce((until, next) => (next.start_minute <= until ? Math.max(until, next.end_minute) : until), span.start_minute);
  return reached >= span.end_minute;
}

/** Whether time off overlaps with this part of the day. If the time off has hours, the hours apply to each of its days. */
export const takesAway = (off: Row, day: string, span: Span): boolean =>
  off.start_date <= day &&
  day <= off.end_date &&
  overlap({ start_minute: off.start_minute ?? 0, end_minute: off.end_minute ?? 1440 }, span);

/** Returns the caller's shop. Throws if the caller may not change the shop's booking settings. */
export const managerOf = (shop: Shop, c: Context) =>
  shop.callerBut(c, ['CASHIER'], 'Kasir tidak boleh mengubah pengaturan booking').shop;
