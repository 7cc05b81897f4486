import { type StoredRecord, storedRecord } from '@/core/api/storedRecord';
import { t } from '@/core/i18n/translate';
import { rowsOf } from '@/lib/net/responseBody';
import '@/texts/bookings/bookingStaff';
import { call, requestData } from '../records/bookingCall';
import { weekdayKey } from '../records/bookingModel';
import { bookingErrorMessage } from '../records/errors';
import { fetchBookingStaff, STALE_STAFF } from '../records/setupApi';
import type { BookingStaff, StaffWarning } from '../records/setupRecords';
import { STAFF_COLORS } from './staffProfile';
import { toDays, toWeek } from './staffWeek';

/** All records below share these options, because each of their forms edits a part of the same staff member. */
const staffRecordOptions = {
  read: fetchBookingStaff,
  stale: STALE_STAFF,
  errorText: bookingErrorMessage,
} satisfies Partial<StoredRecord<BookingStaff, object, never>>;

export const profileRecord = storedRecord({
  ...staffRecordOptions,
  values: (staff?: BookingStaff) => ({
    id: staff?.id,
    name: staff?.name ?? '',
    phone: staff?.phone ?? '',
    color: (staff?.color || STAFF_COLORS[0]) as string | null,
    active: staff ? !!staff.active : true,
    login: staff?.login_staff_id ?? null,
    services: staff?.product_ids ?? [],
  }),
  payload: ({ id, name, phone, color, active, login, services }) => ({
    name: name.trim(),
    phone: phone.trim() || null,
    color,
    login_staff_id: login,
    ...(id ? { status: Number(active) } : { product_ids: services }),
  }),
  create: (payload) => requestData<BookingStaff>('booking-staff', 'POST', payload),
  update: ({ id, payload }) => requestData(`booking-staff/${id}`, 'PUT', payload),
});

/** For activating or deactivating a staff member without saving the default colour of the profile form. */
export const activeRecord: typeof profileRecord = {
  ...profileRecord,
  values: (staff) => ({ ...profileRecord.values(staff), color: staff?.color ?? null }),
};

/** Returns how many warnings in the response have this code. */
export const warningsOf = (response: unknown, code: string) =>
  rowsOf((response as { warnings?: StaffWarning[] }).warnings).filter((warning) => warning.code === code).length;

export const servicesRecord = storedRecord({
  ...staffRecordOptions,
  values: (staff?: BookingStaff) => ({ id: staff?.id, product_ids: staff?.product_ids ?? [] }),
  payload: ({ product_ids }) => ({ product_ids }),
  update: ({ id, payload }) => call(`booking-staff/${id}/services`, 'PUT', payload),
});

export const hoursRecord = storedRecord({
  ...staffRecordOptions,
  values: (staff?: BookingStaff) => ({
    id: staff?.id,
    follows: !!staff?.follows_open_hours,
    week: toWeek(staff?.hours ?? []),
  }),
  // An empty list means that the staff member works whenever the shop is open.
  payload: ({ follows, week }) => ({ days: follows ? [] : toDays(week) }),
  fieldGroups: [['follows', 'week']],
  rows: {
    week: {
      identify: (_, weekday) => weekday,
      describeRow: (day, locale, weekday) =>
        `${t(locale, weekdayKey(weekday))} ${day.map(({ start, end }) => `${start}–${end}`).join(', ') || t(locale, 'booking.hours.dayOff')}`,
    },
  },
  update: ({ id, payload }) => call(`booking-staff/${id}/hours`, 'PUT', payload),
});
