import { type Context, call, part } from '@/pos/data/api';
import { type CustomerAsk, perCustomer } from '@/pos/data/perCustomer';
import { wentUnanswered } from '@/pos/data/refusal';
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
  creditAccountByCustomer((account, reply, error) => {
    const meta = reply?.meta as { grace_days?: unknown } | undefined;
    // Without it, nobody sees that this customer could buy on account.
    if (error) done(undefined, wentUnanswered(error));
    else done({ account: account || null, graceDays: Number(meta?.grace_days) || 0 });
  }, ask),
);

export const invalidateCreditAccount = accounts.invalidate;

/** `graceDays`: how long an invoice may be past due before credit stops. */
export function useCreditAccount(ask: CustomerAsk) {
  const { value, loading, reload } = accounts.useValue(ask);
  return { account: value?.account ?? null, graceDays: value?.graceDays ?? 0, loading, reload };
}
