/*
 * Turns a seller's payout request into what its list row needs: texts, a warning, a position and
 * the action behind a tap. All functions are pure and get the locale, and where needed the time
 * zone, as arguments. Status decisions go through `./rules`, so a request counts as pending here
 * under the same conditions as in the shop's own list. The obstacle found by `approvalBlock` feeds
 * both the warning text and the choice of the tap action, which keeps the two consistent.
 */
import { t } from '@/core/i18n/translate';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import '@/texts/marketplace/sellerWords';
import '@/texts/marketplace/withdrawals';
import type { SellerBalance } from '../sellers/records';
import { totalOf } from '../sellers/rules';
import type { SellerWithdrawal } from './records';
import { inStage, requestTime, type Stage, searchWithdrawals, sellerWithdrawalActions, statusOf } from './rules';

export type PayoutMove = 'approve' | 'pay' | 'reject';

/**
 * Keys are in upper case because the lookup converts the channel first. Other channels have no
 * entry and add no text.
 */
const CHANNELS: Record<string, string> = { OWNER: 'channelOwner', PLATFORM: 'channelPlatform' };

export const isPending = (row: SellerWithdrawal): boolean => statusOf(row) === 'requested';

/**
 * `||` also replaces an empty display name. Without a name, seller 7 appears as "Seller #7" in
 * English.
 */
export const sellerName = (row: SellerWithdrawal, locale: AppLocale): string =>
  row.sellers?.display_name || `${t(locale, 'sellerWithdrawals.seller')} #${row.seller_id ?? '-'}`;

export const headline = (row: SellerWithdrawal, locale: AppLocale): string =>
  joinWithDots(sellerName(row, locale), formatCurrency(row.amount));

/**
 * Uses the raw status instead of `statusOf`, so "Pending" keeps its own label and does not become
 * "Requested". A status without a translation is shown as received.
 */
export const statusLabel = ({ status }: SellerWithdrawal, locale: AppLocale): string =>
  t(locale, `sellerWithdrawals.status.${String(status).toLowerCase()}`) || status || '-';

/** Pending withdrawals come first. */
export function filterPayouts(
  rows: readonly SellerWithdrawal[],
  filter: Stage | 'all',
  search: string,
  locale: AppLocale,
  zone?: string,
): SellerWithdrawal[] {
  const filtered = filter === 'all' ? rows : inStage(rows, filter);
  // Searches the texts as the row displays them, so a translated label such as "Dibayar" is found
  // too.
  const found = searchWithdrawals(filtered, search, (row) => [
    row.sellers?.display_name,
    statusLabel(row, locale),
    payoutLine(row, locale, zone),
    row.rejected_reason,
  ]);
  // Two filters keep the incoming order within each group.
  return [...found.filter(isPending), ...found.filter((row) => !isPending(row))];
}

/** Returns the text key of the reason why a pending withdrawal cannot be approved, or null. */
export function approvalBlock(row: SellerWithdrawal): string | null {
  if (!isPending(row)) return null;
  // A balance that is not a number is unknown and does not block. A request for exactly the
  // available amount passes.
  if (typeof row.available === 'number' && num(row.amount) > row.available) return 'sellerWithdrawals.exceedsBalance';
  // Just an explicit false blocks. Null or a missing value means that nothing is known about the
  // account.
  return row.bank_verified === false ? 'sellerWithdrawals.bankNotVerified' : null;
}

/**
 * A current obstacle takes precedence over a stored reason. For requests that are no longer
 * pending, the rejection reason comes before the failure reason.
 */
export function warningLine(row: SellerWithdrawal, locale: AppLocale): string | null {
  const block = approvalBlock(row);
  return block ? t(locale, block) : row.rejected_reason || row.failure_reason || null;
}

/** The action that a tap on the row starts. If null, the tap opens the menu. */
export function primaryFor(row: SellerWithdrawal): PayoutMove | null {
  const { approve, pay } = sellerWithdrawalActions(row.status);
  // A blocked request falls through to null, because `pay` is false while `approve` is true.
  if (approve && !approvalBlock(row)) return 'approve';
  return pay ? 'pay' : null;
}

/** Returns when the seller requested the withdrawal, and how the money is paid out. */
export function payoutLine(row: SellerWithdrawal, locale: AppLocale, zone?: string): string {
  const channel = CHANNELS[row.payout_channel?.toUpperCase() ?? ''];
  const reference = row.payout_ref && `${t(locale, 'sellerWithdrawals.payoutRef')}: ${row.payout_ref}`;
  const payout = joinWithDots(channel && t(locale, `sellerWithdrawals.${channel}`), reference);
  // Without a time, the payout details stand alone. If they are missing too, `requestTime`
  // supplies its dash, so the line is not empty.
  const hasTime = row.requested_at || row.created_at;
  return joinWithDots((hasTime || !payout) && requestTime(row, locale, zone), payout);
}

export function balanceLine(balance: SellerBalance | undefined, locale: AppLocale): string | null {
  // `== null` covers a missing balance and a missing `pending`, but lets a pending amount of 0
  // through.
  if (balance?.pending == null) return null;
  const { available, pending } = balance;
  return t(locale, 'r18.bal.line', {
    available: formatCurrency(available),
    pending: formatCurrency(pending),
    total: formatCurrency(totalOf(balance)),
  });
}
