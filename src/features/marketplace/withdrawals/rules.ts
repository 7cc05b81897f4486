import { matching } from '@/lib/text/search';
import type { AppLocale } from '@/lib/texts';
import { formatDay, formatUtcDateTime, isIsoDay } from '@/lib/time/dates';
import type { StatusTone } from '@/ui/bento/StatusChip';
import type { ShopWithdrawal } from './records';

export const STAGES = ['requested', 'approved', 'paid', 'rejected'] as const;
export type Stage = (typeof STAGES)[number];

export const STAGE_TONES: Record<string, StatusTone | undefined> = {
  requested: 'warning',
  approved: 'info',
  paid: 'success',
  rejected: 'danger',
  canceled: 'danger',
  failed: 'danger',
};

/** Returns the stage of a request. The back end may send a stage that is missing in `STAGES`. */
export function statusOf({ status }: Pick<ShopWithdrawal, 'status'>): string {
  const stage = String(status ?? '').toLowerCase();
  return stage === 'pending' ? 'requested' : stage;
}

export const inStage = <Row extends ShopWithdrawal>(rows: readonly Row[], stage: Stage): Row[] =>
  rows.filter((row) => statusOf(row) === stage);

/** Returns the possible actions for a request of a seller or of the shop itself. */
export function sellerWithdrawalActions(status: string | null | undefined) {
  const stage = statusOf({ status });
  const [approve, pay] = [stage === 'requested', stage === 'approved'];
  return { approve, pay, reject: approve || pay };
}

export const bankLine = (row: ShopWithdrawal): string =>
  [row.bank_name, row.bank_account_name, row.bank_account_number].map((part) => part || '-').join(' · ');

/** Returns the time of the request in the shop's time zone. A time that the back end has already formatted stays unchanged. */
export function requestTime({ requested_at, created_at }: ShopWithdrawal, locale: AppLocale, zone?: string): string {
  const text = requested_at || created_at || '-';
  return isIsoDay(text) ? formatDay(text, locale) : formatUtcDateTime(text, locale, zone);
}

export const searchWithdrawals = <Row extends ShopWithdrawal>(
  rows: readonly Row[],
  search: string,
  otherTexts: (row: Row) => unknown[],
) =>
  matching(rows, search, (row) => {
    const { amount, bank_name, bank_account_name, bank_account_number } = row;
    return [amount, bank_name, bank_account_name, bank_account_number, ...otherTexts(row)].map((value) => String(value ?? ''));
  });
