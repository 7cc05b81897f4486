/*
 * Holds the rules for seller documents: which statuses exist, how they look, which reviews they
 * allow and what to say about validity. The functions keep no state and get the current day and
 * the locale from the caller.
 */
import { t } from '@/core/i18n/translate';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { addDays, formatDay } from '@/lib/time/dates';
import '@/texts/marketplace/sellerDocuments';
import type { SellerDocument } from './api';

/**
 * The order of the keys is also the order of the filter chips. A new status here adds a chip,
 * which needs its own text.
 */
const TONES: Record<string, 'warning' | 'success' | 'danger' | undefined> = {
  PENDING: 'warning',
  APPROVED: 'success',
  REJECTED: 'danger',
  EXPIRED: 'danger',
};

export const DOCUMENT_STATUSES = Object.keys(TONES);
export const documentTone = (status: string) => TONES[status] ?? 'neutral';

export const documentName = ({ id, label, doc_key }: SellerDocument): string => label || doc_key || `#${id}`;
export const canApprove = ({ status }: SellerDocument): boolean => status === 'PENDING' || status === 'REJECTED';
export const canReject = ({ status }: SellerDocument): boolean => status === 'PENDING' || status === 'APPROVED';

type Validity = Pick<SellerDocument, 'status' | 'issued_at' | 'expires_at' | 'valid_days'>;

export function documentValidity({ status, issued_at, expires_at, valid_days }: Validity, today: string, locale: AppLocale) {
  const lastDay = expires_at?.slice(0, 10);
  // Dates in year-month-day form compare correctly as text. If today is the 10th, an expiry on the
  // 10th already counts as expired.
  const isExpired = !!lastDay && (status === 'EXPIRED' || lastDay <= today);
  const text = joinWithDots(
    issued_at && t(locale, 'r19.doc.issued', { date: formatDay(issued_at, locale) }),
    lastDay && t(locale, isExpired ? 'r19.doc.expired' : 'r19.doc.expires', { date: formatDay(lastDay, locale) }),
    !lastDay && num(valid_days) > 0 && status !== 'APPROVED' && t(locale, 'r19.doc.validFor', { n: num(valid_days) }),
  );
  // An expiry 30 days ahead sets `soon`, but one 31 days ahead does not.
  return text ? { text, soon: isExpired || (!!lastDay && lastDay <= addDays(today, 30)) } : null;
}
