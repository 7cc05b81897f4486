import { filledRecordOf } from '@/core/api/envelope';
import { storedRecord } from '@/core/api/storedRecord';
import { num, toInt, wholeText } from '@/lib/numbers/number';
import { BOOKING_QUERY_KEYS, call, requestData } from '../records/bookingCall';
import { bookingErrorMessage } from '../records/errors';
import { type BookingService, type BookingServiceConfig, DEFAULT_SERVICE_CONFIG } from '../records/setupRecords';

export function toService(row: BookingService) {
  const rules = { ...DEFAULT_SERVICE_CONFIG, ...row.config };
  const isTimed = rules.mode === 'DURATION';
  const price = num(row.price ?? row.product_price);
  return { id: row.product_id, name: row.product_name ?? '', price, rules, isTimed, isSetUp: !!(row.configured ?? isTimed) };
}
export type Service = ReturnType<typeof toService>;

/** The booking rules of a service, which are stored under the id of its product. */
export const serviceRecord = storedRecord({
  values(service?: Service) {
    const rules = service?.rules ?? DEFAULT_SERVICE_CONFIG;
    return {
      id: service?.id,
      name: service?.name,
      price: service?.price ?? 0,
      mode: rules.mode,
      duration: String(rules.duration_minutes || 60),
      buffer: String(rules.buffer_minutes ?? 0),
      interval: String(rules.slot_interval_minutes ?? 30),
      minNotice: String(rules.min_notice_minutes ?? 0),
      maxAdvance: String(rules.max_advance_days ?? 90),
      staffMode: rules.staff_mode ?? 'NONE',
      depositType: rules.deposit_type ?? 'NONE',
      depositValue: wholeText(rules.deposit_value),
    };
  },
  payload: (form): Partial<BookingServiceConfig> => ({
    mode: form.mode,
    ...(form.mode === 'DURATION' && {
      duration_minutes: toInt(form.duration, 0),
      buffer_minutes: toInt(form.buffer, 0),
      slot_interval_minutes: toInt(form.interval, 0),
      min_notice_minutes: toInt(form.minNotice, 0),
      max_advance_days: toInt(form.maxAdvance, 0),
    }),
    staff_mode: form.mode === 'DURATION' ? form.staffMode : 'NONE',
    deposit_type: form.depositType,
    deposit_value: form.depositType === 'NONE' ? 0 : toInt(form.depositValue, 0),
  }),
  fieldGroups: [
    ['mode', 'duration', 'interval'],
    ['depositType', 'depositValue'],
  ],
  read: async (id) => toService(filledRecordOf<BookingService>(await call(`booking-services/${id}`), '')),
  update: ({ id, payload }) => requestData(`booking-services/${id}`, 'PUT', payload),
  stale: [BOOKING_QUERY_KEYS.services],
  errorText: bookingErrorMessage,
});
export type RulesForm = ReturnType<typeof serviceRecord.values>;
