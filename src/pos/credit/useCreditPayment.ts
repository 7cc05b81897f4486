import { useEffect, useRef, useState } from 'react';
import { refusalCode, wentUnanswered } from '@/pos/data/refusal';
import { answerOf, REPEATABLE_MS } from '@/pos/data/request';
import { shopOf, useUserStore } from '@/pos/data/stores';
import { useTranslate } from '@/pos/language/useTranslate';
import { invalidateCreditAccount, recordCreditPayment } from './creditAccounts';
import { type CreditPaymentRequest, creditErrorMessage, newRequestId, paymentBody, validatePayment } from './creditRules';
import { useCreditMoney } from './useCreditMoney';

/**
 * Payments that were sent and have no answer, by shop and customer. They outlive their sheet and the cashier's sign-in:
 * under a new request id, the same money would be booked twice.
 */
const unanswered = new Map<string, CreditPaymentRequest>();

/** The form of one payment after the other against what a customer owes. */
export function useCreditPayment(customerId: number | string, owed: number) {
  const t = useTranslate();
  const { currency, money } = useCreditMoney();
  const key = `${useUserStore(({ user }) => shopOf(user))}|${customerId}`;
  const [form, setForm] = useState(() => {
    const { amount = null, method = 'CASH', reference = '', request_id = newRequestId() } = unanswered.get(key) ?? {};
    return { amount, method, reference, requestId: request_id };
  });
  const [{ sending, error, success }, setOutcome] = useState({ sending: false, error: '', success: '' });
  const underWay = useRef(false);
  const tell = (outcome: { error: string; success?: string }) => setOutcome({ sending: false, success, ...outcome });

  // Nothing is left to try again for. Kept for her next debt, it would swallow an equal payment as its own repeat.
  useEffect(() => {
    if (owed <= 0) unanswered.delete(key);
  }, [owed, key]);

  async function record() {
    if (underWay.current) return;
    const body = paymentBody({ ...form, customerId });
    const earlier = unanswered.get(key);
    // If it has arrived, it may be more than is still owed: only the back end can say.
    const code = earlier?.amount === body.amount ? null : validatePayment({ ...body, outstanding: owed });
    if (code) return tell({ error: creditErrorMessage({ code, outstanding: owed }, t, currency) });

    underWay.current = true;
    unanswered.set(key, body);
    setOutcome({ sending: true, error: '', success });
    const { token } = useUserStore.getState().user;
    const answer = await answerOf<{ balance_after?: unknown }>((done) =>
      recordCreditPayment(done, { token, timeoutMs: REPEATABLE_MS }, body),
    );
    underWay.current = false;

    const refusal = answer.error ?? (answer.reply?.status === false ? answer.reply : null);
    const earlierArrived = refusalCode(refusal) === 'REQUEST_ID_MISMATCH';
    if (!refusal || earlierArrived) {
      unanswered.delete(key);
      invalidateCreditAccount(customerId);
    } else if (!wentUnanswered(answer.error)) {
      // This one is refused, which says nothing about one before it.
      if (earlier) unanswered.set(key, earlier);
      else unanswered.delete(key);
    }
    if (refusal) {
      const said = creditErrorMessage(refusal, t, currency);
      return tell({ error: said || t('Could not record the payment. Check the connection and try again.') });
    }
    const left = answer.data?.balance_after ?? Math.max(0, owed - body.amount);
    tell({ error: '', success: `${t('Received')} ${money(body.amount)}. ${t('Balance now')} ${money(left)}.` });
    setForm((now) => ({ ...now, amount: null, requestId: newRequestId() }));
  }

  return {
    form,
    change: (fields: Partial<typeof form>) => setForm((now) => ({ ...now, ...fields })),
    record,
    sending,
    error,
    success,
    /** The last try may have been booked. */
    unsure: !sending && unanswered.has(key),
  };
}
