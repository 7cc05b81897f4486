import { type Context, call, encodePathPart } from '@/pos/data/api';
import { type CustomerDataOptions, perCustomer } from '@/pos/data/perCustomer';
import { isResultUnknown, wasAccepted } from '@/pos/data/refusal';
import type { PosCallback } from '@/pos/data/request';
import type { CreditAccount, CreditPaymentRequest } from './creditRules';

export const creditAccountByCustomer = (
  callback: PosCallback<CreditAccount>,
  request: Context & { customerId: number | string },
) => call('get', `api/credit-accounts/by-customer/${encodePathPart(request.customerId)}`, callback, request);

export const recordCreditPayment = (
  callback: PosCallback<{ balance_after?: number | string | null }>,
  context: Context,
  body: CreditPaymentRequest,
) => call('post', 'api/credit-payments', callback, context, { body });

const creditAccounts = perCustomer<{ account: CreditAccount | null; graceDays: number }>((request, done) =>
  creditAccountByCustomer((account, response, error) => {
    const meta = response?.meta as { grace_days?: unknown } | undefined;
    // After a failed read, the checkout would not offer "on account". So retry, unless the back end has refused the request.
    if (!wasAccepted({ data: account, response, error })) done(undefined, isResultUnknown(error));
    else done({ account: account || null, graceDays: Number(meta?.grace_days) || 0 });
  }, request),
);

export const invalidateCreditAccount = creditAccounts.invalidate;

/** Shows the balance after a payment until the account has been re-read. */
export const showNewBalance = (customerId: number | string, balance: number) =>
  creditAccounts.change(customerId, (value) => ({ ...value, account: { ...value.account, balance } }));

/** `graceDays` is how many days an invoice may be overdue before the customer can no longer buy on account. */
export function useCreditAccount(options: CustomerDataOptions) {
  const { value, loading, reload } = creditAccounts.useValue(options);
  return { account: value?.account ?? null, graceDays: value?.graceDays ?? 0, loading, reload };
}
