import { useEffect, useRef } from 'react';
import { money } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { PosAlerts, showShortToast } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import type { PosOrder } from '@/pos/data/orderRecord';
import { identityOf, useUserStore } from '@/pos/data/session';
import { say } from '@/pos/language/current';
import { orderStatusLabel } from './orderStatus';

/** The fields of an order or a bill that are compared. Fields that are missing in the shown record are ignored. */
type ComparedFields = { id?: number | string | null; status?: string | null; total_price?: number | string | null };

const isSame = (shown: ComparedFields, now: ComparedFields) =>
  (shown.id == null || `${shown.id}` === `${now.id}`) &&
  (shown.status == null || shown.status === now.status) &&
  (shown.total_price == null || Math.abs(num(shown.total_price) - num(now.total_price)) < 1);

/** Returns a function that tells whether the dialog still asks the same `question`. Pass undefined for a closed dialog. */
export function useIsQuestionOpen(question: unknown): () => boolean {
  const openQuestion = useRef<unknown>(undefined);
  useEffect(() => {
    openQuestion.current = question;
    return () => {
      openQuestion.current = undefined;
    };
  }, [question]);
  return () => openQuestion.current === question;
}

/** Call this before an irreversible action, to check that the records are still as the user saw them. */
export async function runStaleCheck<Now extends ComparedFields>(
  shown: readonly ComparedFields[],
  read: () => Promise<Now[] | null>,
  /** The function from `useIsQuestionOpen`, if a dialog starts the action. */
  isQuestionOpen = () => true,
) {
  const currentUser = () => identityOf(useUserStore.getState().user);
  const userBefore = currentUser();
  const records = await read();
  const wasClosed = !isQuestionOpen();
  // The text says "this time", because an earlier try may have been saved.
  if (wasClosed) showShortToast('Called off. Nothing was sent this time.');
  // Another user who signed in during the check must not make this change.
  const now = currentUser() === userBefore && !wasClosed ? records : null;
  const isAsShown = now?.length === shown.length && shown.every((record, index) => isSame(record, now[index]));
  return { now, isAsShown, wasClosed };
}

export function showOrderChanged(shown: PosOrder, now: PosOrder) {
  const { shop_type, shop_currency } = useGlobalStore.getState().state;
  const [newTotal, shownTotal] = [now, shown].map(({ total_price }) => money(shop_currency, total_price));
  const message =
    now.status === shown.status
      ? formatTemplate(say('The total is now {total}, not {shown}. Check the amount with the customer.'), {
          total: newTotal,
          shown: shownTotal,
        })
      : formatTemplate(say('It is now “{status}”. Check it before you go on.'), {
          status: say(orderStatusLabel(now.status, shop_type)),
        });
  PosAlerts.info(message, 'This order has changed');
}
