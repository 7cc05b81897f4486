/*
 * Turns the codes of reports, their bookings and failed writes into text. The functions take the
 * locale as an argument instead of reading it from a hook, so they also work outside a component,
 * as the error functions passed to the mutations do. Those error functions reword the codes that
 * mean something specific for a report and leave the rest to `r18ErrorMessage`.
 */
import { r18ErrorCode, r18ErrorMessage } from '@/core/api/errorTexts';
import { R18Error } from '@/core/api/r18Call';
import { t } from '@/core/i18n/translate';
import { canceledByText } from '@/features/bookings/records/bookingTexts';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { formatDay } from '@/lib/time/dates';
import '@/texts/bookings/bookings';
import '@/texts/bookings/bookingWords';
import '@/texts/marketplace/customerReports';
import type { StatusTone } from '@/ui/bento/StatusChip';
import type { ReportedBooking } from './records';

export const REPORT_STATUS_TONE: Record<string, StatusTone | undefined> = {
  OPEN: 'warning',
  REVIEWING: 'info',
  RESOLVED: 'success',
  DISMISSED: 'neutral',
};

/**
 * Builds a label function for one group of texts. `reportStatusLabel('OPEN', locale)` looks up
 * `r19.rep.status.OPEN` and shows the plain code `OPEN` if the lookup gives an empty result.
 */
const labelsOf = (kind: string) => (code: string, locale: AppLocale) => t(locale, `r19.rep.${kind}.${code}`) || code;

export const reportStatusLabel = labelsOf('status');
export const reportCategoryLabel = labelsOf('cat');
export const reportTargetLabel = labelsOf('target');
export const reportOutcomeLabel = labelsOf('outcome');

/**
 * The label depends on the old status first. `OPEN` to `REVIEWING` uses `r19.rep.act.REVIEWING`,
 * but `RESOLVED` to `REVIEWING` uses the reopen text, although the target is the same.
 */
export const moveLabel = (from: string, to: string, locale: AppLocale): string =>
  t(locale, from === 'RESOLVED' || from === 'DISMISSED' ? 'r19.rep.act.reopen' : `r19.rep.act.${to}`);

/**
 * An empty name counts as missing too, so seller 12 without a name becomes `#12`.
 */
export const sellerLabel = ({ id, display_name }: { id: number; display_name?: string | null }): string =>
  display_name || `#${id}`;

export const bookingLine = ({ product_name, booking_date }: ReportedBooking, locale: AppLocale): string =>
  joinWithDots(product_name, booking_date && formatDay(booking_date, locale));

/** Returns why a booking did not take place, or null. */
export function bookingState({ no_show_party, status, canceled_by }: ReportedBooking, locale: AppLocale): string | null {
  // Must come first: a no-show of the provider takes precedence over the booking's status. A
  // `NO_SHOW` status that gets past this line is put down to the customer.
  if (no_show_party === 'PROVIDER') return t(locale, 'r19.bk.providerNoShow');
  if (status?.toUpperCase() === 'NO_SHOW') return t(locale, 'r19.bk.customerNoShow');
  if (status?.toUpperCase() !== 'CANCELED') return null;
  // If there is no text for who canceled, `trim` removes the space that is left at the end.
  return `${t(locale, 'r19.bk.canceledRow')} ${canceledByText(canceled_by, locale) ?? ''}`.trim();
}

export const updateFailure = (error: unknown, locale: AppLocale): string =>
  r18ErrorCode(error) === 'INVALID_STATE' ? t(locale, 'r19.err.REPORT_INVALID_STATE') : r18ErrorMessage(error, locale);

export function noShowFailure(error: unknown, locale: AppLocale): string {
  // Not yet known to be a string here: it is false for other errors and undefined without a body.
  // The `typeof` check below shows a dash in those cases.
  const earliest = error instanceof R18Error && error.body?.earliest;
  switch (r18ErrorCode(error)) {
    // The same code has another wording in `updateFailure`, because here it means that the report
    // is closed.
    case 'INVALID_STATE':
      return t(locale, 'r19.err.REPORT_CLOSED');
    case 'NO_SHOW_TOO_EARLY':
      return t(locale, 'r19.err.TOO_EARLY_AT', { earliest: typeof earliest === 'string' ? earliest : '-' });
    case 'REPORT_ACTION_UNAVAILABLE':
      return t(locale, 'r19.err.REPORT_ACTION_UNAVAILABLE');
    default:
      return r18ErrorMessage(error, locale);
  }
}
