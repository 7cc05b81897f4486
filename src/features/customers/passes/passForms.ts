import { t } from '@/core/i18n/translate';
import type { CustomerRecord } from '@/features/customers/records/api';
import type { AppLocale } from '@/lib/texts';
import { isIsoDay } from '@/lib/time/dates';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import '@/texts/customers/passes';
import '@/texts/customers/passTerms';
import type { CustomerPass, PassAction, PassGrant } from './api';
import { freezeDaysLeft } from './passRules';

/** The values, errors and request bodies of the sheets that change a pass or give one to a customer. */

export const EMPTY_ACTION = {
  action: 'adjust' as PassAction,
  pass: undefined as CustomerPass | undefined,
  /** The complete pass, if the user opened the sheet from the details of the pass. A row of the list may lack some fields. */
  detail: undefined as CustomerPass | undefined,
  request_id: '',
  days: '',
  credits: '',
  starts_on: '',
  waive_fee: false,
  reason: '',
};
export type ActionValues = typeof EMPTY_ACTION;

export const EMPTY_GRANT = {
  request_id: '',
  customer: undefined as CustomerRecord | undefined,
  plan: undefined as number | undefined,
  starts_at: '',
  holder: '',
  reason: '',
};
export type GrantValues = typeof EMPTY_GRANT;

export const reasonError = (reason: string, locale: AppLocale): string | undefined =>
  reason.trim().length < 3 ? t(locale, 'm1.pass.reasonRequired') : undefined;

const dayError = (day: string, locale: AppLocale) =>
  day.trim() && !isIsoDay(day.trim()) ? t(locale, 'm1.pass.dateInvalid') : undefined;

export const needsReason = ({ action, waive_fee }: ActionValues): boolean =>
  action === 'freeze' ? waive_fee : action !== 'unfreeze';

function freezeErrors({ days, starts_on, detail }: ActionValues, locale: AppLocale): FieldErrors {
  // Do not check the maximum here, only name it in the message. The back end knows the exact number of freeze days left.
  const max = (detail && freezeDaysLeft(detail)) || 365;
  return {
    days: Number(days) >= 1 ? undefined : t(locale, 'm1.pt.err.range', { min: 1, max }),
    starts_on: dayError(starts_on, locale),
  };
}

function adjustErrors({ credits, days, pass }: ActionValues, locale: AppLocale): FieldErrors {
  const hasCredits = pass?.kind !== 'TIME';
  if (Number(credits) === 0 && Number(days) === 0) return { [hasCredits ? 'credits' : 'days']: t(locale, 'm1.pass.adj.none') };
  const changeError = (change: number, isPossible: boolean, errorKey: string) => {
    if (!Number.isInteger(change)) return t(locale, 'm1.pass.adj.whole');
    return change !== 0 && !isPossible ? t(locale, errorKey) : undefined;
  };
  return {
    credits: changeError(Number(credits), hasCredits, 'm1.pass.adj.noCredits'),
    days: changeError(Number(days), !!pass?.ends_at, 'm1.pass.adj.noEnd'),
  };
}

export const actionErrors = (values: ActionValues, locale: AppLocale): FieldErrors => ({
  ...(values.action === 'freeze' && freezeErrors(values, locale)),
  ...(values.action === 'adjust' && adjustErrors(values, locale)),
  reason: needsReason(values) ? reasonError(values.reason, locale) : undefined,
});

/** Returns the body of the request. Undefined fields are not sent. */
export function actionBody({ action, days, credits, starts_on, waive_fee, request_id, ...values }: ActionValues): object {
  const reason = values.reason.trim() || undefined;
  if (action === 'freeze')
    return { days: Number(days), starts_on: starts_on.trim() || undefined, reason, waive_fee: waive_fee || undefined };
  if (action === 'adjust') return { credits: Number(credits) || undefined, days: Number(days) || undefined, reason, request_id };
  return { reason };
}

export const grantErrors = ({ customer, plan, starts_at, reason }: GrantValues, locale: AppLocale): FieldErrors => ({
  customer: customer ? undefined : t(locale, 'm1.pt.err.required'),
  plan: plan ? undefined : t(locale, 'm1.pt.err.required'),
  starts_at: dayError(starts_at, locale),
  reason: reasonError(reason, locale),
});

/** Returns the body of the request. Call this only if `grantErrors` finds no error. */
export const grantBody = ({ customer, plan, starts_at, holder, reason, request_id }: GrantValues): PassGrant => ({
  customer_id: customer!.id,
  product_id: plan!,
  reason: reason.trim(),
  request_id,
  starts_at: starts_at.trim() || undefined,
  holder_label: holder.trim() || undefined,
});
