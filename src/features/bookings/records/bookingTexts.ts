/*
 * Turns the codes and fields of a booking into texts in the given language. Codes are built into
 * translation keys, and an empty result from the lookup leads to a fallback: the raw code for
 * states and parties, or the server's message for some refusals. The two policy functions return
 * null when there is nothing to explain, so a caller can leave the line out.
 */
import { r18CodeMessage } from '@/core/api/errorTexts';
import { t } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { textOf } from '@/lib/net/responseBody';
import type { AppLocale } from '@/lib/texts';
import { formatDay } from '@/lib/time/dates';
import '@/texts/bookings/bookingWords';
import '@/texts/bookings/attendee';
import '@/texts/bookings/bookings';
import { stateKey } from './bookingModel';
import type { Attendee, BookingRecord, PolicyEntry, ProviderKind } from './bookingRecord';

/** Returns a text such as "5 Jan 2024 10:00-11:00". */
export const whenText = ({ date, start, end }: { date: string; start: string; end?: string }, locale: AppLocale): string =>
  `${formatDay(date, locale)} ${[start, end].filter(Boolean).join('-')}`;

/**
 * `||` comes after `trim`, so a label of only spaces also gives the default.
 */
export const useAttendeeLabel = (locale: AppLocale): string =>
  useAuthStore((state) => textOf(state.shop?.attendee_label).trim()) || t(locale, 'r19.att.default');

/** Returns a line such as "Age: 7" for each answered question. */
export function attendeeLines(attendee: Attendee | null | undefined): string[] {
  if (!Array.isArray(attendee?.fields)) return [];
  return attendee.fields.flatMap(({ key, label }) => {
    // `??` replaces only null and undefined, so the answers 0 and false are kept as "0" and
    // "false".
    const answer = String(attendee.data?.[key] ?? '');
    return answer.trim() ? [`${label || key}: ${answer}`] : [];
  });
}

export const canceledByText = (party: string | null | undefined, locale: AppLocale): string | null =>
  party ? t(locale, `r19.bk.by.${party}`) || party : null;

/**
 * The party matters only for the state NO_SHOW; in other states a leftover `no_show_party` is
 * ignored.
 */
export const stateLabel = ({ state, no_show_party }: Pick<BookingRecord, 'state' | 'no_show_party'>, locale: AppLocale): string =>
  t(locale, state === 'NO_SHOW' && no_show_party === 'PROVIDER' ? 'r19.bk.providerNoShow' : stateKey(state)) || state;

/** Returns why a booking cannot be completed. Returns null if completion is allowed or the reason is unknown. */
export function completePolicyText({ policy }: Pick<BookingRecord, 'policy'>, locale: AppLocale): string | null {
  const entry = policy?.complete;
  if (!entry || entry.allowed) return null;
  // TOO_EARLY becomes the key COMPLETE_TOO_EARLY, for example. The final null keeps an empty
  // message from being returned as a reason.
  return r18CodeMessage(`COMPLETE_${entry.code}`, locale, { earliest: entry.earliest }) || entry.message || null;
}

/** Returns why the action is not allowed, or null if the reason is unknown. */
export function providerPolicyText(entry: PolicyEntry | null | undefined, kind: ProviderKind, locale: AppLocale): string | null {
  if (!entry || entry.allowed) return null;
  switch (entry.code) {
    case 'NOT_BOOKED':
    case 'ORDER_STATUS':
      // These two codes need different wording for each action: NOT_BOOKED becomes
      // PROVIDER_CANCEL_NOT_BOOKED for a cancellation and NO_SHOW_NOT_BOOKED for a no-show.
      return r18CodeMessage(`${kind === 'cancel' ? 'PROVIDER_CANCEL' : 'NO_SHOW'}_${entry.code}`, locale);
    case 'TOO_EARLY':
      return t(locale, 'r19.err.TOO_EARLY_AT', { earliest: entry.earliest || '-' });
    case 'MULTI_LINE_ORDER':
    case 'REFUND_FAILED':
      return t(locale, `r19.err.${entry.code}`);
    default:
      return entry.message || null;
  }
}
