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

/**
 * Payments whose response was lost, by shop and customer, with the balance before the payment. They are kept after the sheet
 * closes and the cashier signs out, because a retry with a new request id would record the same money twice.
 */
const lostPayments = new Map<string, { body: CreditPaymentRequest; owed: number }>();

/** Each customer's balance after the last payment. A sheet that opens before the account has been re-read shows this balance. */
const balances = new Map<string, number>();

const FAILED = 'Could not record the payment. Check the connection and try again.';
const OWES_LESS = 'Not recorded: {amount} is owed now. Another device may have recorded this payment already. Check first.';
const OWES_MORE = 'Not recorded: more is owed now, {amount}. Check the amount, then record it again.';

type Ask = { customerId: number | string; isOpen: boolean } & {
  /** The balance of the account as it was last read. */
  owed: number;
  /** Whether the account is being re-read, so that `owed` may be outdated. */
  reading: boolean;
};

/** Records payments towards the balance of a customer. */
export function useCreditPayment({ customerId, isOpen, owed, reading }: Ask) {
  const t = useTranslate();
  const { currency, money } = useCreditMoney();
  const key = `${useUserStore(({ user }) => shopOf(user))}|${customerId}`;
  const [form, setForm] = useState(() => {
    const { amount = null, method = 'CASH', reference = '', request_id = newRequestId() } = lostPayments.get(key)?.body ?? {};
    return { amount, method, reference, requestId: request_id };
  });
  const [{ sending, error, success }, setOutcome] = useState({ sending: false, error: '', success: '' });
  const underWay = useRef(false);
  const isAsked = useIsQuestionOpen(isOpen);
  /** The balance that the sheet shows. It does not follow `owed`, because `record` must notice payments by other devices. */
  const [fixed, setFixed] = useState<number>();
  if (fixed === undefined && isOpen && !reading) setFixed(owed);
  const shown = fixed ?? (reading ? balances.get(key) : undefined) ?? owed;
  useEffect(() => {
    if (!reading) balances.delete(key);
  });
  const tell = (outcome: { error: string; success?: string }) => setOutcome({ sending: false, success, ...outcome });

  const startNext = (amount: number | null = null) => setForm((now) => ({ ...now, amount, requestId: newRequestId() }));
  function tellReceived(amount: number, left: unknown) {
    setFixed(num(left));
    balances.set(key, num(left));
    tell({ error: '', success: `${t('Received')} ${money(amount)}. ${t('Balance now')} ${money(left)}.` });
  }

  // Forget the lost payment when it is recorded or nothing is owed. Otherwise, the next payment of the same amount would count as
  // a retry.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only for a new balance and at the end of a request
  useEffect(() => {
    const earlier = lostPayments.get(key);
    if (!earlier || sending) return;
    const { amount } = earlier.body;
    const isRecorded = owed === earlier.owed - amount;
    if (!isRecorded && owed > 0) return;
    lostPayments.delete(key);
    startNext(form.amount === amount ? null : form.amount);
    if (isRecorded) tellReceived(amount, owed);
  }, [owed, key, sending]);

  async function readOwed() {
    const { token } = useUserStore.getState().user;
    const { data } = await asPromise<CreditAccount>((done) =>
      creditAccountByCustomer(done, { token, customerId, timeoutMs: REPEATABLE_MS }),
    );
    return data ? [{ total_price: data.balance }] : null;
  }

  async function record() {
    if (underWay.current) return;
    const body = paymentBody({ ...form, customerId });
    const earlier = lostPayments.get(key);
    // Do not check the amount of a retry: if the first try was recorded, the amount may exceed the new balance.
    const code = earlier?.body.amount === body.amount ? null : validatePayment({ ...body, outstanding: shown });
    if (code) return tell({ error: creditErrorMessage({ code, outstanding: shown }, t, currency) });

    underWay.current = true;
    setOutcome({ sending: true, error: '', success });
    const { token } = useUserStore.getState().user;
    const before = earlier?.owed ?? shown;
    const { now, isAsShown, wasClosed } = await runStaleCheck([{ total_price: before }], readOwed, isAsked);
    if (wasClosed) {
      underWay.current = false;
      return tell({ error: '' });
    }
    const left = num(now?.[0].total_price);
    if (now) setFixed(left);
    // The balance is lower by exactly this amount: this device or another one has recorded the payment. Do not send it again.
    if (earlier?.body.amount === body.amount && now && left === earlier.owed - body.amount) {
      underWay.current = false;
      lostPayments.delete(key);
      startNext();
      invalidateCreditAccount(customerId);
      return tellReceived(body.amount, left);
    }
    // Stop if the balance was not read or has changed. Only the retry of a lost payment may continue after a change, because the
    // back end records each request id only once.
    if (earlier ? !now : !isAsShown) {
      underWay.current = false;
      invalidateCreditAccount(customerId);
      return tell({ error: now ? formatTemplate(t(left > before ? OWES_MORE : OWES_LESS), { amount: money(left) }) : t(FAILED) });
    }

    lostPayments.set(key, { body, owed: before });
    const result = await asPromise<{ balance_after?: unknown }>((done) =>
      recordCreditPayment(done, { token, timeoutMs: REPEATABLE_MS }, body),
    );
    underWay.current = false;

    const refusal = result.error ?? (result.response?.status === false ? result.response : null);
    const earlierWasSaved = refusalCode(refusal) === 'REQUEST_ID_MISMATCH';
    if (!refusal || earlierWasSaved) {
      lostPayments.delete(key);
      startNext();
    } else if (!isResultUnknown(result.error)) {
      // Only this request was refused. The earlier payment still has no response.
      if (earlier) lostPayments.set(key, earlier);
      else lostPayments.delete(key);
    }
    // Re-read the balance also if the response was lost: the new balance shows whether the payment was recorded.
    invalidateCreditAccount(customerId);

    if (earlierWasSaved) {
      const text = t(
        'An earlier payment was recorded after all. {amount} was not: check what is owed before you enter it again.',
      );
      return tell({ error: formatTemplate(text, { amount: money(body.amount) }) });
    }
    if (refusal) {
      const text = creditErrorMessage(refusal, t, currency);
      return tell({ error: text || t(FAILED) });
    }
    // The back end had already recorded this payment. Tell the cashier, because the customer may really have paid twice.
    if (result.response?.replayed)
      return tell({ error: '', success: `${t('Already recorded at the first try')}: ${money(body.amount)}.` });
    tellReceived(body.amount, result.data?.balance_after ?? Math.max(0, left - body.amount));
  }

  return {
    form,
    owed: shown,
    change: (fields: Partial<typeof form>) => setForm((now) => ({ ...now, ...fields })),
    record,
    sending,
    error,
    success,
    /** Whether the response to a payment was lost. The payment may have been recorded. */
    unsure: !sending && lostPayments.has(key),
  };
}
