import { useEffect, useRef, useState } from 'react';
import { num } from '@/lib/numbers/number';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { isResultUnknown, refusalCode } from '@/pos/data/refusal';
import { asPromise, REPEATABLE_MS } from '@/pos/data/request';
import { shopOf, useUserStore } from '@/pos/data/session';
import { useTranslate } from '@/pos/language/useTranslate';
import { runStaleCheck, useIsQuestionOpen } from '@/pos/orderKit/staleCheck';
import { creditAccountByCustomer, invalidateCreditAccount, recordCreditPayment } from './creditAccounts';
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
const lostPayments = new Map<string, { body: CreditPaymentRequest; owedBefore: number }>();

/** Each customer's balance after the last payment, which the sheet shows until the account has been re-read. */
const latestBalances = new Map<string, number>();

const FAILED = 'Could not record the payment. Check the connection and try again.';
const OWES_LESS = 'Not recorded: {amount} is owed now. Another device may have recorded this payment already. Check first.';
const OWES_MORE = 'Not recorded: more is owed now, {amount}. Check the amount, then record it again.';

type Options = { customerId: number | string; isOpen: boolean } & {
  /** The balance of the account as it was last read. */
  owed: number;
  /** True while the account is being re-read. `owed` may then be outdated. */
  reading: boolean;
};

export function useCreditPayment({ customerId, isOpen, owed, reading }: Options) {
  const t = useTranslate();
  const { currency, money } = useCreditMoney();
  const key = `${useUserStore(({ user }) => shopOf(user))}|${customerId}`;
  const [form, setForm] = useState(() => {
    const { amount = null, method = 'CASH', reference = '', request_id = newRequestId() } = lostPayments.get(key)?.body ?? {};
    return { amount, method, reference, requestId: request_id };
  });
  const [{ sending, error, success }, setOutcome] = useState({ sending: false, error: '', success: '' });
  const isSending = useRef(false);
  const isSheetOpen = useIsQuestionOpen(isOpen);
  /** The balance that the cashier saw last, so that `recordPayment` notices if another device has changed the balance since. */
  const [sheetBalance, setSheetBalance] = useState<number>();
  if (sheetBalance === undefined && isOpen && !reading) setSheetBalance(owed);
  const shownBalance = sheetBalance ?? (reading ? latestBalances.get(key) : undefined) ?? owed;
  useEffect(() => {
    if (!reading) latestBalances.delete(key);
  });
  const showOutcome = (outcome: { error: string; success?: string }) => setOutcome({ sending: false, success, ...outcome });

  const startNextPayment = (amount: number | null = null) => setForm((now) => ({ ...now, amount, requestId: newRequestId() }));
  function showReceived(amount: number, newBalance: unknown) {
    setSheetBalance(num(newBalance));
    latestBalances.set(key, num(newBalance));
    showOutcome({ error: '', success: `${t('Received')} ${money(amount)}. ${t('Balance now')} ${money(newBalance)}.` });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only for a new balance and at the end of a request
  useEffect(() => {
    const lostPayment = lostPayments.get(key);
    if (!lostPayment || sending) return;
    const { amount } = lostPayment.body;
    const isRecorded = owed === lostPayment.owedBefore - amount;
    if (!isRecorded && owed > 0) return;
    // Otherwise, the next payment of the same amount would count as a retry.
    lostPayments.delete(key);
    startNextPayment(form.amount === amount ? null : form.amount);
    if (isRecorded) showReceived(amount, owed);
  }, [owed, key, sending]);

  async function readBalance() {
    const { token } = useUserStore.getState().user;
    const { data } = await asPromise<CreditAccount>((done) =>
      creditAccountByCustomer(done, { token, customerId, timeoutMs: REPEATABLE_MS }),
    );
    return data ? [{ total_price: data.balance }] : null;
  }

  async function recordPayment() {
    if (isSending.current) return;
    const body = paymentBody({ ...form, customerId });
    const lostPayment = lostPayments.get(key);
    // Do not check the amount of a retry: if the first try was recorded, the amount may exceed the new balance.
    const code = lostPayment?.body.amount === body.amount ? null : validatePayment({ ...body, outstanding: shownBalance });
    if (code) return showOutcome({ error: creditErrorMessage({ code, outstanding: shownBalance }, t, currency) });

    isSending.current = true;
    setOutcome({ sending: true, error: '', success });
    const { token } = useUserStore.getState().user;
    const expected = lostPayment?.owedBefore ?? shownBalance;
    const { now: reread, isAsShown, wasClosed } = await runStaleCheck([{ total_price: expected }], readBalance, isSheetOpen);
    if (wasClosed) {
      isSending.current = false;
      return showOutcome({ error: '' });
    }
    const newBalance = num(reread?.[0].total_price);
    if (reread) setSheetBalance(newBalance);
    // The balance is lower by exactly this amount: this device or another one has recorded the payment. Do not send it again.
    if (lostPayment?.body.amount === body.amount && reread && newBalance === lostPayment.owedBefore - body.amount) {
      isSending.current = false;
      lostPayments.delete(key);
      startNextPayment();
      invalidateCreditAccount(customerId);
      return showReceived(body.amount, newBalance);
    }
    // A retry may continue after a change of the balance, because the back end records each request id only once.
    if (lostPayment ? !reread : !isAsShown) {
      isSending.current = false;
      invalidateCreditAccount(customerId);
      return showOutcome({
        error: reread
          ? formatTemplate(t(newBalance > expected ? OWES_MORE : OWES_LESS), { amount: money(newBalance) })
          : t(FAILED),
      });
    }

    lostPayments.set(key, { body, owedBefore: expected });
    const result = await asPromise<{ balance_after?: unknown }>((done) =>
      recordCreditPayment(done, { token, timeoutMs: REPEATABLE_MS }, body),
    );
    isSending.current = false;

    const refusal = result.error ?? (result.response?.status === false ? result.response : null);
    const earlierWasSaved = refusalCode(refusal) === 'REQUEST_ID_MISMATCH';
    if (!refusal || earlierWasSaved) {
      lostPayments.delete(key);
      startNextPayment();
    } else if (!isResultUnknown(result.error)) {
      // Only this request was refused. The earlier payment still has no response.
      if (lostPayment) lostPayments.set(key, lostPayment);
      else lostPayments.delete(key);
    }
    // Re-read the balance also if the response was lost: the new balance shows whether the payment was recorded.
    invalidateCreditAccount(customerId);

    if (earlierWasSaved) {
      const text = t(
        'An earlier payment was recorded after all. {amount} was not: check what is owed before you enter it again.',
      );
      return showOutcome({ error: formatTemplate(text, { amount: money(body.amount) }) });
    }
    if (refusal) {
      const text = creditErrorMessage(refusal, t, currency);
      return showOutcome({ error: text || t(FAILED) });
    }
    // Tell the cashier that nothing new was recorded, because the customer may have paid twice.
    if (result.response?.replayed)
      return showOutcome({ error: '', success: `${t('Already recorded at the first try')}: ${money(body.amount)}.` });
    showReceived(body.amount, result.data?.balance_after ?? Math.max(0, newBalance - body.amount));
  }

  return {
    form,
    owed: shownBalance,
    changeForm: (fields: Partial<typeof form>) => setForm((now) => ({ ...now, ...fields })),
    recordPayment,
    sending,
    error,
    success,
    /** Whether the response to a payment was lost. The payment may have been recorded. */
    mayBeRecorded: !sending && lostPayments.has(key),
  };
}
