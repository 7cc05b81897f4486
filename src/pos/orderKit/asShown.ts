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

/** As much of an order, or of a table's bill, as the step hangs on: what is left out is not compared. */
type Shown = { id?: number | string | null; status?: string | null; total_price?: number | string | null };

const isSame = (shown: Shown, now: Shown) =>
  (shown.id == null || `${shown.id}` === `${now.id}`) &&
  (shown.status == null || shown.status === now.status) &&
  (shown.total_price == null || Math.abs(num(shown.total_price) - num(now.total_price)) < 1);

/**
 * Whether the question that a press answers still stands. `question` is what its dialog asks just now, and nothing once that
 * is closed.
 */
export function useAsked(question: unknown): () => boolean {
  const standing = useRef<unknown>(undefined);
  useEffect(() => {
    standing.current = question;
    return () => {
      standing.current = undefined;
    };
  }, [question]);
  return () => standing.current === question;
}

/**
 * Goes before a step that cannot be taken back: the back end would take it from a newer state too. `read` reads anew what the
 * step acts on. Unless that `isAsShown`, nothing is written, and whoever asks shows what is there now; null where nobody knows.
 * A dialog hands over its `useAsked`: closed over the reading, the step `isCalledOff`, and all has been said.
 */
export async function checkAsShown<Now extends Shown>(
  shown: readonly Shown[],
  read: () => Promise<Now[] | null>,
  isAsked = () => true,
) {
  const user = () => identityOf(useUserStore.getState().user);
  const before = user();
  const found = await read();
  const isCalledOff = !isAsked();
  // A try before this one may have arrived.
  if (isCalledOff) showShortToast('Called off. Nothing was sent this time.');
  // Whoever has signed in meanwhile would take the step in their name.
  const now = user() === before && !isCalledOff ? found : null;
  const isAsShown = now?.length === shown.length && shown.every((record, place) => isSame(record, now[place]));
  return { now, isAsShown, isCalledOff };
}

/** In a line, what has changed in an order since it was shown. */
export function tellChanged(shown: PosOrder, now: PosOrder) {
  const { shop_type, shop_currency } = useGlobalStore.getState().state;
  const [total, before] = [now, shown].map(({ total_price }) => money(shop_currency, total_price));
  const message =
    now.status === shown.status
      ? formatTemplate(say('The total is now {total}, not {shown}. Check the amount with the customer.'), {
          total,
          shown: before,
        })
      : formatTemplate(say('It is now “{status}”. Check it before you go on.'), {
          status: say(orderStatusLabel(now.status, shop_type)),
        });
  PosAlerts.info(message, 'This order has changed');
}
