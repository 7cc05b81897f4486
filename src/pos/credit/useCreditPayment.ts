import { useEffect, useRef, useState } from 'react';
import { num } from '@/lib/numbers/number';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { refusalCode, wentUnanswered } from '@/pos/data/refusal';
import { answerOf, REPEATABLE_MS } from '@/pos/data/request';
import { shopOf, useUserStore } from '@/pos/data/session';
import { useTranslate } from '@/pos/language/useTranslate';
import { checkAsShown, useAsked } from '@/pos/orderKit/asShown';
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
 * Payments that were sent and have no answer, by shop and customer, with what was owed before. They outlive their sheet and
 * the cashier's sign-in: under a new request id, the same money would be booked twice.
 */
const unanswered = new Map<string, { body: CreditPaymentRequest; owed: number }>();

/** What the last payment has left, until the account has been read again: whoever opens the next sheet may be quicker. */
const lefts = new Map<string, number>();

const FAILED = 'Could not record the payment. Check the connection and try again.';
const OWES_LESS = 'Not recorded: {amount} is owed now. Another device may have recorded this payment already. Check first.';
const OWES_MORE = 'Not recorded: more is owed now, {amount}. Check the amount, then record it again.';

type Ask = { customerId: number | string; isOpen: boolean } & {
  /** By the account, as it reads just now. */
  owed: number;
  /** It is being read: that figure is an older one. */
  reading: boolean;
};

/** The form of one payment after the other against what a customer owes. */
export function useCreditPayment({ customerId, isOpen, owed, reading }: Ask) {
  const t = useTranslate();
  const { currency, money } = useCreditMoney();
  const key = `${useUserStore(({ user }) => shopOf(user))}|${customerId}`;
  const [form, setForm] = useState(() => {
    const { amount = null, method = 'CASH', reference = '', request_id = newRequestId() } = unanswered.get(key)?.body ?? {};
    return { amount, method, reference, requestId: request_id };
  });
  const [{ sending, error, success }, setOutcome] = useState({ sending: false, error: '', success: '' });
  const underWay = useRef(false);
  const isAsked = useAsked(isOpen);
  /** What the sheet says is owed. What is read behind it may be another device's payment, of this very money. */
  const [held, setShown] = useState<number>();
  if (held === undefined && isOpen && !reading) setShown(owed);
  const shown = held ?? (reading ? lefts.get(key) : undefined) ?? owed;
  useEffect(() => {
    if (!reading) lefts.delete(key);
  });
  const tell = (outcome: { error: string; success?: string }) => setOutcome({ sending: false, success, ...outcome });

  const startNext = (amount: number | null = null) => setForm((now) => ({ ...now, amount, requestId: newRequestId() }));
  function tellReceived(amount: number, left: unknown) {
    setShown(num(left));
    lefts.set(key, num(left));
    tell({ error: '', success: `${t('Received')} ${money(amount)}. ${t('Balance now')} ${money(left)}.` });
  }

  // Kept after it has arrived, or after all was paid, it would swallow the customer's next equal payment as its own repeat.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a balance can tell, or the end of a try
  useEffect(() => {
    const earlier = unanswered.get(key);
    if (!earlier || sending) return;
    const { amount } = earlier.body;
    const hasArrived = owed === earlier.owed - amount;
    if (!hasArrived && owed > 0) return;
    unanswered.delete(key);
    startNext(form.amount === amount ? null : form.amount);
    if (hasArrived) tellReceived(amount, owed);
  }, [owed, key, sending]);

  async function readOwed() {
    const { token } = useUserStore.getState().user;
    const { data } = await answerOf<CreditAccount>((done) =>
      creditAccountByCustomer(done, { token, customerId, timeoutMs: REPEATABLE_MS }),
    );
    return data ? [{ total_price: data.balance }] : null;
  }

  async function record() {
    if (underWay.current) return;
    const body = paymentBody({ ...form, customerId });
    const earlier = unanswered.get(key);
    // If it has arrived, it may be more than is still owed: only the back end can say.
    const code = earlier?.body.amount === body.amount ? null : validatePayment({ ...body, outstanding: shown });
    if (code) return tell({ error: creditErrorMessage({ code, outstanding: shown }, t, currency) });

    underWay.current = true;
    setOutcome({ sending: true, error: '', success });
    const { token } = useUserStore.getState().user;
    const before = earlier?.owed ?? shown;
    const { now, isAsShown, isCalledOff } = await checkAsShown([{ total_price: before }], readOwed, isAsked);
    if (isCalledOff) {
      underWay.current = false;
      return tell({ error: '' });
    }
    const left = num(now?.[0].total_price);
    if (now) setShown(left);
    // It has arrived, or another device has taken it in its place: sent again, that one would be booked on top.
    if (earlier?.body.amount === body.amount && now && left === earlier.owed - body.amount) {
      underWay.current = false;
      unanswered.delete(key);
      startNext();
      invalidateCreditAccount(customerId);
      return tellReceived(body.amount, left);
    }
    // One that may have arrived goes on under its id, whatever else has changed what is owed.
    if (earlier ? !now : !isAsShown) {
      underWay.current = false;
      invalidateCreditAccount(customerId);
      return tell({ error: now ? formatTemplate(t(left > before ? OWES_MORE : OWES_LESS), { amount: money(left) }) : t(FAILED) });
    }

    unanswered.set(key, { body, owed: before });
    const answer = await answerOf<{ balance_after?: unknown }>((done) =>
      recordCreditPayment(done, { token, timeoutMs: REPEATABLE_MS }, body),
    );
    underWay.current = false;

    const refusal = answer.error ?? (answer.reply?.status === false ? answer.reply : null);
    const earlierArrived = refusalCode(refusal) === 'REQUEST_ID_MISMATCH';
    if (!refusal || earlierArrived) {
      unanswered.delete(key);
      startNext();
    } else if (!wentUnanswered(answer.error)) {
      // This one is refused, which says nothing about one before it.
      if (earlier) unanswered.set(key, earlier);
      else unanswered.delete(key);
    }
    // Also without an answer: the balance then tells whether it arrived.
    invalidateCreditAccount(customerId);

    if (earlierArrived) {
      const said = t(
        'An earlier payment was recorded after all. {amount} was not: check what is owed before you enter it again.',
      );
      return tell({ error: formatTemplate(said, { amount: money(body.amount) }) });
    }
    if (refusal) {
      const said = creditErrorMessage(refusal, t, currency);
      return tell({ error: said || t(FAILED) });
    }
    // Nothing new was booked, which counts where she has in fact paid once more.
    if (answer.reply?.replayed)
      return tell({ error: '', success: `${t('Already recorded at the first try')}: ${money(body.amount)}.` });
    tellReceived(body.amount, answer.data?.balance_after ?? Math.max(0, left - body.amount));
  }

  return {
    form,
    owed: shown,
    change: (fields: Partial<typeof form>) => setForm((now) => ({ ...now, ...fields })),
    record,
    sending,
    error,
    success,
    /** The last try may have been booked. */
    unsure: !sending && unanswered.has(key),
  };
}
