/*
 * Translates the codes of the back end into what the referral pages show: the tone, label and
 * possible actions of a status, the words for a flag or reason, and the text for an error. Unknown
 * codes do not cause an error here; they fall back to a neutral look, no actions or the code
 * itself.
 */
import { classifyApiError } from '@/core/api/codedError';
import { ApiError } from '@/core/api/envelope';
import { refusalWords } from '@/core/api/refusalWords';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import type { StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/customers/referral';
import type { ReferralAction } from './records';

/**
 * The order of the keys is the order in which the reports list the statuses. A status without
 * `actions` is final for the user, because `actionsFor` then returns an empty list.
 */
const STATUSES: Record<string, { tone: StatusTone; actions?: ReferralAction[] }> = {
  PENDING: { tone: 'neutral', actions: ['reject'] },
  QUALIFIED: { tone: 'info', actions: ['reject'] },
  IN_REVIEW: { tone: 'warning', actions: ['approve', 'reject'] },
  REWARDED: { tone: 'success', actions: ['reverse'] },
  REJECTED: { tone: 'danger' },
  VOIDED: { tone: 'neutral' },
  REVERSED: { tone: 'danger' },
  NOT_QUALIFIED: { tone: 'neutral' },
};

export const REFERRAL_STATUSES = Object.keys(STATUSES);
export const statusTone = (status: string): StatusTone => STATUSES[status]?.tone ?? 'neutral';
export const actionsFor = (status: string): ReferralAction[] => STATUSES[status]?.actions ?? [];
/**
 * An unknown status is shown as its code if it has no text, and an empty status as "-".
 */
export const statusLabel = (locale: AppLocale, status: string): string => t(locale, `referral.status.${status}`) || status || '-';

const FRAUD_CODES = [
  'SAME_DEVICE',
  'SAME_PHONE',
  'SAME_EMAIL',
  'DEVICE_CLUSTER',
  'SAME_ADDRESS',
  'DISPOSABLE_PHONE',
  'VELOCITY',
  'IP_CLUSTER',
];
const REASON_CODES = [
  'BELOW_MIN',
  'WINDOW_EXPIRED',
  'NOT_FIRST_ORDER',
  'ORDER_CANCELED',
  'ORDER_REFUNDED',
  'OWNER_REJECTED',
  'OWNER_REVERSED',
];
const BLOCKED_CODES = ['CAP_MONTHLY', 'CAP_TOTAL', 'BUDGET'];
const CODES = { fraud: FRAUD_CODES, reason: REASON_CODES, blocked: BLOCKED_CODES };

/**
 * The group matters, because a code is looked up only among the codes of its own kind:
 * `SAME_PHONE` is translated as `fraud`, but comes back unchanged as `reason`.
 */
export const codeLabel = (locale: AppLocale, kind: keyof typeof CODES, code: string): string =>
  CODES[kind].includes(code) ? t(locale, `referral.${kind}.${code}`) : code;

const refusalText = refusalWords({
  forbidden: 'referral.error.forbidden',
  generic: 'referral.error.generic',
  codes: {
    COUPON_INVALID: 'referral.error.coupon',
    NOT_FOUND: 'referral.error.notFound',
    NOT_VOIDABLE: 'referral.error.notVoidable',
  },
});

/**
 * The two special codes must be checked before `refusalText`, which chooses its words by status
 * too: a 403 with `VALIDATION_ERROR` would otherwise risk the general text for forbidden requests
 * instead of the server's own message.
 */
export function referralErrorMessage(error: unknown, locale: AppLocale): string {
  const { code, message } = classifyApiError(error);
  if (code === 'VALIDATION_ERROR') return message || t(locale, 'referral.error.validation');
  // The body, which holds the current status, exists only on an `ApiError`. This refusal typically
  // means that somebody else has already decided on the referral, so the text names its status
  // now.
  if (code === 'NOT_REVIEWABLE' && error instanceof ApiError)
    return t(locale, 'referral.error.notReviewable', { status: statusLabel(locale, String(error.body?.current_status ?? '')) });
  return refusalText(error, locale);
}
