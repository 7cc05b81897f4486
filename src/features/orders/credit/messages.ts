import { codeOf } from '@/core/api/codedError';
import { ApiError } from '@/core/api/envelope';
import { t } from '@/core/i18n/translate';
import { messageOf } from '@/lib/net/messageOf';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import type { StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/orders/credit';

const REFUSALS: Record<string, string> = {
  CREDIT_LIMIT_EXCEEDED: 'limit',
  CREDIT_NO_ACCOUNT: 'noAccount',
  CREDIT_BLOCKED: 'blocked',
  CREDIT_OVERDUE: 'overdue',
  CREDIT_CUSTOMER_REQUIRED: 'customerRequired',
  CREDIT_NOT_SUPPORTED: 'notSupported',
  CREDIT_STOREFRONT_DISABLED: 'storefront',
  OVERPAYMENT: 'overpayment',
  AMOUNT_EXCEEDS_DUE: 'overpayment',
  NOTHING_OUTSTANDING: 'nothingOutstanding',
  INVOICE_NOT_PAYABLE: 'notPayable',
  REQUEST_ID_MISMATCH: 'requestMismatch',
  CASHIER_PAYMENTS_DISABLED: 'cashierPayments',
  ACCOUNT_EXISTS: 'accountExists',
};

type RefusalBody = { code?: unknown; outstanding?: unknown; credit?: Record<string, unknown> | null };

function figuresOf({ credit, outstanding }: RefusalBody) {
  return {
    limit: formatCurrency(credit?.credit_limit),
    balance: formatCurrency(credit?.balance),
    available: formatCurrency(credit?.available),
    requested: formatCurrency(credit?.requested),
    reason: String(credit?.blocked_reason || '-'),
    days: num(credit?.overdue_days),
    grace: num(credit?.grace_days),
    outstanding: formatCurrency(outstanding),
  };
}

/** Returns the text for a failed request. Also accepts the app's own errors with the shape `{ body: { code, credit } }`. */
export function creditErrorMessage(error: unknown, locale: AppLocale): string {
  const body = (error as { body?: RefusalBody } | null | undefined)?.body ?? {};
  const refusal = REFUSALS[codeOf(body)];
  if (refusal) return t(locale, `credit.error.${refusal}`, figuresOf(body));
  if (error instanceof ApiError && error.status === 403) return t(locale, 'credit.error.forbidden');
  return messageOf(error, t(locale, 'credit.error.generic'));
}

export const statusLabel = (locale: AppLocale, status: string): string => t(locale, `credit.status.${status}`) || status;

const TONES = new Map<unknown, StatusTone>([
  ['OPEN', 'info'],
  ['PARTIAL', 'warning'],
  ['OVERDUE', 'danger'],
  ['PAID', 'success'],
]);

export const statusTone = (status?: string | null): StatusTone => TONES.get(status) ?? 'neutral';
