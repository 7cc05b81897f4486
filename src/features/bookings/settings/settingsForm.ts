/*
 * Converts the stored booking settings to the values of the form and back. `toForm` turns numbers
 * into text for the inputs and splits each nullable rule into a switch and a value; `toPayload`
 * checks the form and then reverses this, with null for a rule that is off. Errors travel as
 * strings, a text key from `withOffset` and a translated text from `toPayload`, so callers must
 * test for a string before they use a result.
 */
import { t } from '@/core/i18n/translate';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { isNotOff } from '@/lib/net/flags';
import { num, toInt } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import '@/texts/bookings/bookingSettings';
import '@/texts/errors';
import type { BookingSettings } from '../records/setupRecords';
import { buildAttendeeFields, toEditableFields } from './attendeeFields';

export const ATTENDEE_MODES = ['OFF', 'OPTIONAL', 'REQUIRED'] as const;
export const REFUND_POLICIES = ['MANUAL', 'AUTO_REFUND_REQUEST'] as const;
export const MAX_OFFSETS = 4;
/**
 * Seven days, 7 * 1440 = 10080 minutes, and this value itself is still accepted.
 */
const LONGEST_OFFSET = 7 * 1440;

/**
 * The Set drops duplicates, and the spread creates a new array, so the sort leaves the caller's
 * list alone: [30, 1440, 30] becomes [1440, 30].
 */
const largestFirst = (minutes: number[]) => [...new Set(minutes)].sort((a, b) => b - a);

/** Adds a reminder and returns all reminders. If the reminder cannot be added, returns the text key of the reason. */
export function withOffset(offsets: number[], minutes: number): number[] | string {
  // `Number.isInteger` also refuses NaN and fractions. Eight days are 8 * 1440 = 11520 minutes and
  // fail at the upper limit.
  if (!Number.isInteger(minutes) || minutes < 1 || minutes > LONGEST_OFFSET) return 'r18.rem.range';
  if (offsets.includes(minutes)) return 'r18.rem.duplicate';
  return offsets.length >= MAX_OFFSETS ? 'r18.rem.max' : largestFirst([...offsets, minutes]);
}

/**
 * 0 counts as set, so automatic completion after 0 hours stays on. A test for truthiness would
 * switch it off.
 */
const isSet = (value: unknown) => value !== null && value !== undefined;
const isYes = (flag: unknown) => !!flag && isNotOff(flag);

/**
 * A setting counts as supported if its key is present, even if its value is null. The defaults
 * differ on purpose in their operator: `||` turns both null and 0 minutes into '60', while `??`
 * keeps a stored 0 hours as '0' and uses 2 only if nothing is stored.
 */
export function toForm(settings: BookingSettings) {
  const stored = settings.reminder_offsets_minutes;
  // The conversion to numbers comes first, so '30' and 30 are recognised as the same time.
  const offsets = Array.isArray(stored) ? largestFirst(stored.map(Number)) : [];
  return {
    reschedule: isYes(settings.customer_reschedule_enabled),
    customerCancel: isYes(settings.customer_cancel_enabled),
    providerReminder: !!num(settings.provider_reminder_enabled),
    maxCount: String(settings.reschedule_max_count ?? ''),
    leadHours: String(settings.reschedule_min_lead_hours ?? ''),
    refundHours: String(settings.deposit_refund_hours ?? ''),
    grace: String(settings.no_show_grace_minutes ?? ''),
    autoOn: isSet(settings.no_show_auto_minutes),
    autoMinutes: String(settings.no_show_auto_minutes || 60),
    completeOn: isSet(settings.auto_complete_hours),
    completeHours: String(settings.auto_complete_hours ?? 2),
    customReminders: offsets.length > 0,
    offsets,
    meetingUrl: settings.default_meeting_url ?? '',
    attendeeSupported: 'attendee_mode' in settings,
    attendeeMode: ATTENDEE_MODES.find((mode) => mode === settings.attendee_mode) ?? 'OFF',
    attendeeFields: toEditableFields(settings.attendee_fields),
    providerSupported: 'provider_cancel_refund' in settings,
    providerRefund: REFUND_POLICIES.find((policy) => policy === settings.provider_cancel_refund) ?? 'MANUAL',
    payNoShow: !!num(settings.no_show_pays_provider),
    passSupported: 'pass_no_show_forfeits' in settings,
    passForfeits: !!num(settings.pass_no_show_forfeits),
  };
}
export type BookingSettingsForm = ReturnType<typeof toForm>;

/**
 * Both limits are included, and a text for which `toInt` returns null is refused.
 */
function isBetween(text: string, min: number, max: number) {
  const value = toInt(text);
  return value !== null && value >= min && value <= max;
}

function errorKeyOf(form: BookingSettingsForm): string | undefined {
  // The lower limit of `autoMinutes` is the larger of 5 and the grace time: with a grace of 30, an
  // entry of 20 is refused. This field is checked only while its rule is on. The other four are
  // checked regardless, even `maxCount` while rescheduling is off, because they are sent in either
  // case.
  const areNumbersValid =
    isBetween(form.maxCount, 1, 10) &&
    isBetween(form.leadHours, 0, 720) &&
    isBetween(form.refundHours, 0, 720) &&
    isBetween(form.grace, 0, 1440) &&
    (!form.autoOn || isBetween(form.autoMinutes, Math.max(5, Number(form.grace)), 1440));
  if (!areNumbersValid) return 'booking.set.invalid';
  if (form.completeOn && !isBetween(form.completeHours, 0, 720)) return 'r18.auto.hoursInvalid';
  if (form.autoOn && form.completeOn) return 'r18.err.AUTO_RULES_CONFLICT';
  if (form.customReminders && (form.offsets.length < 1 || form.offsets.length > MAX_OFFSETS)) return 'r18.rem.needOne';
  if (cleanMeetingUrl(form.meetingUrl) === null) return 'r18.err.INVALID_MEETING_URL';
}

/** Returns the body to send, or the text of the first error. Leaves out settings that the back end does not support. */
export function toPayload(form: BookingSettingsForm, locale: AppLocale): object | string {
  const errorKey = errorKeyOf(form);
  if (errorKey) return t(locale, errorKey);
  // The null for an unsupported back end never reaches the body, because the spread below leaves
  // the key out.
  const attendee_fields = form.attendeeSupported ? buildAttendeeFields(form.attendeeFields, locale) : null;
  if (typeof attendee_fields === 'string') return attendee_fields;
  // Spreading `false` adds no keys, so an unsupported setting is absent from the body and not sent
  // as null.
  return {
    ...(form.attendeeSupported && { attendee_mode: form.attendeeMode, attendee_fields }),
    ...(form.providerSupported && { provider_cancel_refund: form.providerRefund, no_show_pays_provider: Number(form.payNoShow) }),
    ...(form.passSupported && { pass_no_show_forfeits: Number(form.passForfeits) }),
    customer_reschedule_enabled: Number(form.reschedule),
    reschedule_max_count: toInt(form.maxCount),
    reschedule_min_lead_hours: toInt(form.leadHours),
    deposit_refund_hours: toInt(form.refundHours),
    customer_cancel_enabled: Number(form.customerCancel),
    no_show_grace_minutes: toInt(form.grace),
    no_show_auto_minutes: form.autoOn ? toInt(form.autoMinutes) : null,
    auto_complete_hours: form.completeOn ? toInt(form.completeHours) : null,
    reminder_offsets_minutes: form.customReminders ? largestFirst(form.offsets) : null,
    provider_reminder_enabled: Number(form.providerReminder),
    default_meeting_url: cleanMeetingUrl(form.meetingUrl) || null,
  };
}
