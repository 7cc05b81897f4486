import { t } from '@/core/i18n/translate';
import { rowsOf } from '@/lib/net/responseBody';
import { formatCurrency, unbroken } from '@/lib/numbers/money';
import { intOrNull, num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { formatDay } from '@/lib/time/dates';
import type { StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/customers/passes';
import '@/texts/customers/renewals';
import type { CustomerPass, PassLedgerEntry } from './api';
import { freezeDaysLeft } from './passRules';
import type { PassRenewal } from './renewalsApi';

export const PASS_STATUS_TONE: Partial<Record<string, StatusTone>> = {
  ACTIVE: 'success',
  PENDING: 'info',
  FROZEN: 'lavender',
  PAST_DUE: 'warning',
  EXPIRED: 'neutral',
  CANCELED: 'danger',
};

export const passCodeLabel = (family: string, code: string | null | undefined, locale: AppLocale): string =>
  code ? t(locale, `m1.pass.${family}.${code}`) || code : '';

export const passStatusLabel = (status: string, locale: AppLocale) => passCodeLabel('status', status, locale);
export const passReasonLabel = (reason: string | null | undefined, locale: AppLocale) => passCodeLabel('reason', reason, locale);

export function passDateLine(pass: CustomerPass, locale: AppLocale): string {
  if (pass.status === 'PENDING' && pass.starts_at)
    return t(locale, 'm1.pass.startsOn', { date: formatDay(pass.starts_at, locale) });
  const lastDay = pass.valid_through || pass.ends_at;
  if (!lastDay) return t(locale, 'm1.pass.noEnd');
  const n = intOrNull(pass.days_left) ?? -1;
  const isRunning = (pass.status === 'ACTIVE' || pass.status === 'FROZEN') && n >= 0;
  return joinWithDots(
    t(locale, 'm1.pass.validThrough', { date: formatDay(lastDay, locale) }),
    isRunning && unbroken(t(locale, n === 1 ? 'm1.pass.oneDayLeft' : 'm1.pass.daysLeft', { n })),
  );
}

export function passCreditsLine({ kind, credits_left, credits_total }: CustomerPass, locale: AppLocale): string | undefined {
  const left = intOrNull(credits_left);
  return kind === 'TIME' || left === null ? undefined : t(locale, 'm1.pass.creditsLeft', { left, total: num(credits_total) });
}

export const passCustomerName = (pass: CustomerPass): string => pass.customer?.fullname || `#${pass.customer_id}`;

export const passHolderName = (pass: CustomerPass, locale: AppLocale): string =>
  pass.holder_label?.trim() || t(locale, 'm1.pass.forSelf');

/** Returns the names of everyone who can currently use the pass. */
export const holderNames = ({ holders, customer }: CustomerPass, locale: AppLocale): string[] =>
  rowsOf(holders)
    .filter(({ status }) => status === 'ACTIVE')
    .map(({ id, kind, name, label, attendee_id }) =>
      kind === 'SELF' ? customer?.fullname || t(locale, 'm1.pass.forSelf') : name || label || `#${attendee_id ?? id}`,
    );

export const freezeAllowance = (pass: CustomerPass, locale: AppLocale): string =>
  t(locale, 'm1.pass.fz.left', { n: freezeDaysLeft(pass), min: num(pass.terms?.freeze_min_days) || 1 });

export function ledgerLine({ credits, days, used_on }: PassLedgerEntry, locale: AppLocale): string {
  const changeText = (key: string, amount: number) => amount !== 0 && t(locale, key, { n: amount > 0 ? `+${amount}` : amount });
  return joinWithDots(
    changeText('m1.pass.ledger.credits', num(credits)),
    changeText('m1.pass.ledger.days', num(days)),
    used_on && t(locale, 'm1.pass.ledger.on', { date: formatDay(used_on, locale) }),
  );
}

export const invoiceLine = ({ total_price, amount, sales_no, period_ends_at }: PassRenewal, locale: AppLocale): string =>
  joinWithDots(
    formatCurrency(total_price ?? amount),
    sales_no,
    period_ends_at && t(locale, 'm1.rn.forPeriod', { date: formatDay(period_ends_at, locale) }),
  );
