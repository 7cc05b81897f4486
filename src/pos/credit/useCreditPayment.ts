import { useEffect, useRef, useState } from 'react';
import { num } from '@/lib/numbers/number';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { isResultUnknown, refusalCode } from '@/pos/data/refusal';
import { asPromise, REPEATABLE_MS } from '@/pos/data/request';
import { shopOf, useUserStore } from '@/pos/data/session';
import { useTranslate } from '@/pos/language/useTranslate';
import { runStaleCheck, useIsQuestionOpen } from '@/pos/orderKit/staleCheck';
import { creditAccountByCustomer, invalidateCreditAccount, recordCreditPayment, showNewBalance } from './creditAccounts';
import {
  type CreditAccount,
  type CreditPaymentRequest,
  creditErrorMessage,
  newRequestId,
  paymentBody,
  validatePayment,
} from './creditRules';
import { useCreditMoney } from './useCreditMoney';

/** Payments whose response was lost. A retry must use the same request id, or the money would be recorded twice. */
const lostPayments = new Map<string, LostPayment>();
type LostPayment = { body: CreditPaymentRequest; owedBefore: number };

/** If the balance is lower by exactly the amount, this device or another one has recorded the payment. Do not send it again. */
const isRecorded = ({ body, owedBefore }: LostPayment, balance: number) => balance === owedBefore - body.amount;

const FAILED = 'Could not record the payment. Check the connection and try again.';
const OWES_LESS = 'Not recorded: {amount} is owed now. Another device may have recorded this payment already. Check first.';
const OWES_MORE = 'Not recorded: more is owed now, {amount}. Check the amount, then record it again.';

type Options = { customerId: number | string; isOpen: boolean } & {
  /** The balance of the account as it was last read. */
  owed: number;
  /** True while the account is being re-read. `owed` may then be outdated. */
  reading: boolean;
};

/** The message after a press on "Record payment". */
type Outcome = { error?: string; success?: string };

export function useCreditPayment({ customerId, isOpen, owed, reading }: Options) {
  const t = useTranslate();
  const { currency, money } = useCreditMoney();
  const key = `${useUserStore(({ user }) => shopOf(user))}|${customerId}`;
  const [form, setForm] = useState(() => {
    const { amount = null, method = 'CASH', reference = '', request_id = newRequestId() } = lostPayments.get(key)?.body ?? {};
    return { amount, method, reference, requestId: request_id };
  });
  const [{ error, success }, setOutcome] = useState<Outcome>({});
  const [sending, setSending] = useState(false);
  const isSending = useRef(false);
  const isSheetOpen = useIsQuestionOpen(isOpen);
  /** The balance that the cashier saw last, so that `pay` notices if another device has changed the balance since. */
  const [seenBalance, setSeenBalance] = useState<number>();
  if (seenBalance === undefined && isOpen && !reading) setSeenBalance(owed);
  const balance = seenBalance ?? owed;
  /** The last success stays visible below an error. */
  const showOutcome = (outcome: Outcome) => setOutcome((last) => ({ success: last.success, ...outcome }));

  /** Forgets the lost payment, and prepares the form for the next one. */
  function startNextPayment(amount: number | null = null) {
    lostPayments.delete(key);
    setForm((now) => ({ ...now, amount, requestId: newRequestId() }));
  }
  /** Shows the new balance, and returns the message. */
  function completePayment(amount: number, newBalance: number): Outcome {
    setSeenBalance(newBalance);
    showNewBalance(customerId, newBalance);
    return { success: `${t('Received')} ${money(amount)}. ${t('Balance now')} ${money(newBalance)}.` };
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only for a new balance and at the end of a request
  useEffect(() => {
    const lostPayment = lostPayments.get(key);
    if (!lostPayment || sending) return;
    const { amount } = lostPayment.body;
    const wasRecorded = isRecorded(lostPayment, owed);
    // Forget the lost payment. Otherwise, the next payment of the same amount would count as a retry.
    if (wasRecorded || owed <= 0) startNextPayment(form.amount === amount ? null : form.amount);
    if (wasRecorded) showOutcome(completePayment(amount, owed));
  }, [owed, key, sending]);

  async function readBalance() {
    const { token } = useUserStore.getState().user;
    const { data } = await asPromise<CreditAccount>((done) =>
      creditAccountByCustomer(done, { token, customerId, timeoutMs: REPEATABLE_MS }),
    );
    return data ? [{ total_price: data.balance }] : null;
  }

  /** Returns the message for the cashier. */
  async function pay(body: CreditPaymentRequest, lostPayment?: LostPayment): Promise<Outcome> {
    const { token } = useUserStore.getState().user;
    const owedBefore = lostPayment?.owedBefore ?? balance;
    const { now, isAsShown, wasClosed } = await runStaleCheck([{ total_price: owedBefore }], readBalance, isSheetOpen);
    if (wasClosed) return {};
    const newBalance = num(now?.[0].total_price);
    if (now) setSeenBalance(newBalance);
    if (now && lostPayment?.body.amount === body.amount && isRecorded(lostPayment, newBalance)) {
      startNextPayment();
      invalidateCreditAccount(customerId);
      return completePayment(body.amount, newBalance);
    }
    // A retry may continue after a change of the balance, because the back end records each request id only once.
    if (!now || !(lostPayment || isAsShown)) {
      invalidateCreditAccount(customerId);
      const text = newBalance > owedBefore ? OWES_MORE : OWES_LESS;
      return { error: now ? formatTemplate(t(text), { amount: money(newBalance) }) : t(FAILED) };
    }

    lostPayments.set(key, { body, owedBefore });
    const { data, response, error } = await asPromise<{ balance_after?: unknown }>((done) =>
      recordCreditPayment(done, { token, timeoutMs: REPEATABLE_MS }, body),
    );
    // Re-read the balance also if the response was lost: the new balance shows whether the payment was recorded.
    invalidateCreditAccount(customerId);

    const refusal = error ?? (response?.status === false ? response : null);
    if (!refusal) {
      startNextPayment();
      // Tell the cashier that nothing new was recorded, because the customer may have paid twice.
      if (response?.replayed) return { success: `${t('Already recorded at the first try')}: ${money(body.amount)}.` };
      return completePayment(body.amount, num(data?.balance_after ?? Math.max(0, newBalance - body.amount)));
    }
    if (refusalCode(refusal) === 'REQUEST_ID_MISMATCH') {
      startNextPayment();
      const text = t(
        'An earlier payment was recorded after all. {amount} was not: check what is owed before you enter it again.',
      );
      return { error: formatTemplate(text, { amount: money(body.amount) }) };
    }
    if (!isResultUnknown(error)) {
      // Only this request was refused. The earlier payment still has no response.
      if (lostPayment) lostPayments.set(key, lostPayment);
      else lostPayments.delete(key);
    }
    return { error: creditErrorMessage(refusal, t, currency) || t(FAILED) };
  }

  async function recordPayment() {
    if (isSending.current) return;
    const body = paymentBody({ ...form, customerId });
    const lostPayment = lostPayments.get(key);
    // Do not check the amount of a retry: if the first try was recorded, the amount may exceed the new balance.
    const code = lostPayment?.body.amount === body.amount ? null : validatePayment({ ...body, outstanding: balance });
    if (code) return showOutcome({ error: creditErrorMessage({ code, outstanding: balance }, t, currency) });

    isSending.current = true;
    setSending(true);
    showOutcome({});
    const outcome = await pay(body, lostPayment);
    isSending.current = false;
    setSending(false);
    showOutcome(outcome);
  }

  return {
    form,
    owed: balance,
    changeForm: (fields: Partial<typeof form>) => setForm((now) => ({ ...now, ...fields })),
    recordPayment,
    sending,
    error,
    success,
    /** Whether the response to a payment was lost. The payment may have been recorded. */
    mayBeRecorded: !sending && lostPayments.has(key),
  };
}
