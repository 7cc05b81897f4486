import { type Context, call, part } from '@/pos/data/api';
import { type CustomerAsk, perCustomer } from '@/pos/data/perCustomer';
import { isResultUnknown } from '@/pos/data/refusal';
import type { PosCallback } from '@/pos/data/request';
import type { CreditAccount, CreditPaymentRequest } from './creditRules';

export const creditAccountByCustomer = (callback: PosCallback<CreditAccount>, ask: Context & { customerId: number | string }) =>
  call('get', `api/credit-accounts/by-customer/${part(ask.customerId)}`, callback, ask);

export const recordCreditPayment = (
  callback: PosCallback<{ balance_after?: number | string | null }>,
  context: Context,
  body: CreditPaymentRequest,
) => call('post', 'api/credit-payments', callback, context, { body });

const accounts = perCustomer<{ account: CreditAccount | null; graceDays: number }>((ask, done) =>
  creditAccountByCustomer((account, response, error) => {
    const meta = response?.meta as { grace_days?: unknown } | undefined;
    // After a failed read, the checkout would not offer "on account". So retry, unless the back end has refused the request.
    if (error) done(undefined, isResultUnknown(error));
    else done({ account: account || null, graceDays: Number(meta?.grace_days) || 0 });
  }, ask),
);

export const invalidateCreditAccount = accounts.invalidate;

/** `graceDays` is how many days an invoice may be overdue before the customer can no longer buy on account. */
export function useCreditAccount(ask: CustomerAsk) {
  const { value, loading, reload } = accounts.useValue(ask);
  return { account: value?.account ?? null, graceDays: value?.graceDays ?? 0, loading, reload };
}
