/*
 * Decides when a sale may go on account and whether a payment towards the debt is acceptable,
 * without keeping state or sending requests. For a sale, `accountState` judges the account, and
 * `creditOption` adds the total to settle the offer and its note. For a payment, `validatePayment`
 * gives a code or null, and `paymentBody` builds the request. The codes are keys of
 * `CREDIT_MESSAGES`, from which `creditErrorMessage` makes the text. Amounts may arrive as
 * strings, so they go through `num` before they are compared.
 */
import { isRecord } from '@/lib/net/http';
import { randomBase36, stampedRequestId } from '@/lib/net/requestId';
import { commaMoney } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { refusalBody, refusalCode, refusalMessage, textOfCode } from '@/pos/data/refusal';
import { asItIs } from '@/pos/phrases/translate';

/** The rules in this file only decide what the till offers. The back end checks each sale and payment again. */

type Amount = number | string | null;

export type CreditAccount = { status?: string | null; oldest_due_date?: string | null } & Partial<
  Record<'balance' | 'credit_limit' | 'available_credit' | 'overdue_days' | 'terms_days', Amount>
>;

type AccountState = 'none' | 'blocked' | 'overdue' | 'ok';

export type CreditOption = {
  /** Whether the till offers "on account". */
  show: boolean;
  /**
   * Null means that there is nothing to tell: either the sale fits the credit, or credit plays no
   * part in it.
   */
  note: 'blocked' | 'overdue' | 'over_limit' | null;
  available: number;
  /** The part of the total that exceeds `available`. */
  shortBy: number;
  state: AccountState;
};

type PaymentMethod = { code?: string | null; mst_payments?: { code?: string | null } | null };

/**
 * The code inside `mst_payments` wins over the outer one, and upper or lower case makes no
 * difference.
 */
export const isOnAccountPayment = (payment?: PaymentMethod | null): boolean =>
  (payment?.mst_payments?.code || payment?.code)?.toLowerCase() === 'on_account';

export function filterPaymentList<Method extends PaymentMethod>(list: Method[] | null | undefined, isOffered: boolean): Method[] {
  if (!Array.isArray(list)) return [];
  return isOffered ? list : list.filter((method) => !isOnAccountPayment(method));
}

/**
 * Shops count as supported unless they are excluded here, so a missing shop or shop type gives
 * true.
 */
export const isCreditSupportedShop = ({ isFnb, shopType }: { isFnb?: boolean; shopType?: string | null } = {}): boolean =>
  !isFnb && !['BOOKING', 'RENTAL'].includes(shopType?.toUpperCase() ?? '');

export function accountState(account?: CreditAccount | null, graceDays?: Amount): AccountState {
  if (!account) return 'none';
  if (account.status?.toUpperCase() === 'BLOCKED') return 'blocked';
  // The last grace day is still allowed: 3 days overdue with 3 grace days is `ok`, 4 days is
  // `overdue`.
  return num(account.overdue_days) > num(graceDays) ? 'overdue' : 'ok';
}

type Sale = { account?: CreditAccount | null; graceDays?: Amount; total?: Amount; supported?: boolean; hasCustomer?: boolean };

/** Above the credit limit, the till still offers "on account", with a note, but the checkout does not send the order. */
export function creditOption({ account, graceDays, total, supported = true, hasCustomer = true }: Sale): CreditOption {
  if (!supported || !hasCustomer || !account) return { show: false, note: null, available: 0, shortBy: 0, state: 'none' };
  const state = accountState(account, graceDays);
  // A negative credit would inflate the shortfall: with -5 available and a total of 10 it would be
  // 15 instead of 10.
  const available = Math.max(0, num(account.available_credit));
  if (state === 'blocked' || state === 'overdue') return { show: false, note: state, available, shortBy: 0, state };
  // A total of 700,000 with 500,000 available is 200,000 short. A total of exactly 500,000 gives 0
  // and therefore no note.
  const shortBy = Math.max(0, num(total) - available);
  return { show: true, note: shortBy > 0 ? 'over_limit' : null, available, shortBy, state };
}

export const termsLabel = (days: unknown, t = asItIs): string =>
  Number(days) > 0 ? `${t('Net')} ${Number(days)} ${t('days')}` : t('Due on receipt');

/**
 * `creditErrorMessage` fills the names in braces, so a new placeholder needs a value there as
 * well.
 */
export const CREDIT_MESSAGES = {
  CREDIT_NO_ACCOUNT: 'This customer has no credit account.',
  CREDIT_BLOCKED: 'This credit account is blocked.',
  CREDIT_OVERDUE: 'This customer has an overdue invoice ({days} days). Collect payment first.',
  CREDIT_LIMIT_EXCEEDED: 'Over the credit limit. Available credit is {available}, this order is {requested}.',
  CREDIT_CUSTOMER_REQUIRED: 'Choose a registered customer to sell on account.',
  CREDIT_NOT_SUPPORTED: 'This order type cannot be sold on account.',
  CREDIT_STOREFRONT_DISABLED: 'Credit is not available for online orders.',
  OVERPAYMENT: 'The amount is more than the customer owes ({outstanding}).',
  NOTHING_OUTSTANDING: 'This customer owes nothing.',
  INVOICE_NOT_PAYABLE: 'This invoice is already settled.',
  CASHIER_PAYMENTS_DISABLED: 'Cashiers cannot record credit payments in this shop. Ask the owner.',
  ROLE_FORBIDDEN: 'You are not allowed to do this.',
  REQUEST_ID_MISMATCH: 'This payment was already recorded with different details. Close and try again.',
  NOT_FOUND: 'This customer has no credit account.',
  VALIDATION_ERROR: 'Please check the amount.',
};

export const isCreditRefusal = (refusal: unknown): boolean => refusalCode(refusal).startsWith('CREDIT_');

export function creditErrorMessage(refusal: unknown, t = asItIs, currency = 'Rp'): string {
  const template = textOfCode(CREDIT_MESSAGES, refusalCode(refusal));
  // A code without a text here keeps the message that came with the refusal.
  if (!template) return refusalMessage(refusal);
  const body = refusalBody(refusal);
  // A refusal may lack the `credit` part. The empty object lets the template be filled all the
  // same, for example with 0 days.
  const credit = isRecord(body.credit) ? body.credit : {};
  return formatTemplate(t(template), {
    days: num(credit.overdue_days),
    available: commaMoney(credit.available, currency),
    requested: commaMoney(credit.requested, currency),
    outstanding: commaMoney(body.outstanding, currency),
  });
}

export const METHODS = [
  { key: 'CASH', label: 'Cash' },
  { key: 'TRANSFER', label: 'Transfer' },
  { key: 'OTHER', label: 'Other' },
] as const;

/** Returns the code with which the back end would refuse this payment, or null. */
export function validatePayment({ amount, outstanding, method }: { amount?: Amount; outstanding?: Amount; method: string }) {
  // The order of the checks decides the code: an amount of 0 from a customer who owes nothing
  // gives `VALIDATION_ERROR`, not `NOTHING_OUTSTANDING`.
  if (!METHODS.some(({ key }) => key === method) || num(amount) <= 0) return 'VALIDATION_ERROR';
  if (num(outstanding) <= 0) return 'NOTHING_OUTSTANDING';
  // Paying exactly what is owed is accepted: 100 of 100 gives null, 101 gives `OVERPAYMENT`.
  return num(amount) > num(outstanding) ? 'OVERPAYMENT' : null;
}

export const newRequestId = (): string => stampedRequestId('pos', randomBase36(1e9));

export type CreditPaymentRequest = {
  customer_id: number | string;
  amount: number;
  method: string;
  request_id: string;
  reference?: string;
};

type Payment = { customerId: number | string; amount: Amount; method: string; reference?: string; requestId: string };

/**
 * `num` turns an amount such as '5' into the number that the request type demands. An empty
 * reference adds no key at all, rather than an empty value.
 */
export const paymentBody = ({ customerId, amount, method, reference, requestId }: Payment): CreditPaymentRequest => ({
  customer_id: customerId,
  amount: num(amount),
  method,
  request_id: requestId,
  ...(reference ? { reference: reference.trim() } : {}),
});
