/** The road of an order to the server. An order has no request id, so one without an answer is looked for in the cart. */

import { pause } from '@/lib/time/pause';
import { createOrderPos } from '@/pos/data/api';
import { answerOf, invalidateSharedRequests, type PosReply, type PosRequestError } from '@/pos/data/request';
import { isInAnotherShop, signedInShop } from '@/pos/data/session';
import { noteOwnSale } from '@/pos/host/ownSales';
import type { PosSaleHandoff } from '@/pos/navigation/nextOrder';
import { classifyApiResult } from './apiResult';
import { cartContext, readCart } from './cartRequests';
import { getPosCartRunner, resetPosCartAfterOrder, usePosCartStore } from './cartStore';
import { isShared, noteOrderSent } from './keptOrder';
import type { Id, PosCartLine } from './types';

const ORDER_TIME_LIMIT_MS = 30_000;
/** Before each look into the cart: a slow server may still be at the order. */
const PAUSES_MS = [500, 2000, 4000];
/** The cashier waits for the reason of a refusal. */
const PAUSES_WHEN_REFUSED_MS = [0, 500];
const LOOK_TIME_LIMIT_MS = 8000;
/** These are turned away at the door, before any work is done. */
const NOT_LET_IN = [401, 429];

type OrderBody = { carts: { id: Id | null }[] };

export type PlacedOrder = {
  sales_id: number;
  sales_no?: string;
  total_price?: number | string | null;
  /** Of a sale on account. */
  credit?: PosSaleHandoff['credit'];
};

export type OrderOutcome =
  /** The cart has been reset. */
  | { outcome: 'placed'; data: PlacedOrder }
  /** Inside a reply, or as an error with a response. */
  | { outcome: 'refused'; reply: PosReply | null; error: PosRequestError | null }
  /** Refused as well, and the cart's rows are gone: another till has sold or emptied it, or a first copy of the order has. */
  | { outcome: 'gone' }
  /** No answer, and the cart is as it was: it can be paid again. */
  | { outcome: 'not_received' }
  /** No answer that names the order, but it has used up the cart, which has been reset. It is among the orders. */
  | { outcome: 'arrived' }
  /** No answer, and no read either. The next flush reads first, and finds the cart empty if the order did arrive. */
  | { outcome: 'unknown' };

/** Where the server has not said what became of an order. */
export const UNANSWERED = {
  not_received: {
    title: 'Order not received',
    message: 'The order did not reach the server. Check the connection and pay again.',
  },
  arrived: {
    title: 'Order received',
    message: 'The connection dropped, but the order arrived. Look in Orders whether it is paid. Do not ring it up again.',
  },
  gone: {
    title: 'The order that was open here is closed',
    message:
      'It was placed, saved or emptied meanwhile, or never reached the server. Look in Orders before you ring it up again.',
  },
  unknown: {
    title: 'Order not confirmed',
    message: 'The connection dropped, and the order may have arrived. Look in Orders before selling this again.',
  },
};

/** Relies on the back end: an order uses up its cart rows, and rows that are gone cannot be ordered again. */
async function lookFor({ carts }: OrderBody, session: string, shop: string, isAnswered: boolean) {
  const ordered = new Set(carts.map(({ id }) => String(id)));
  let outcome: 'unknown' | 'not_received' = 'unknown';
  for (const wait of isAnswered ? PAUSES_WHEN_REFUSED_MS : PAUSES_MS) {
    await pause(wait);
    // Another shop finds this cart empty, whatever has become of the order.
    if (isInAnotherShop(shop)) return 'unknown';
    invalidateSharedRequests();
    const cart = await readCart(session, LOOK_TIME_LIMIT_MS);
    if (!cart.ok) continue;
    if (!cart.data?.some(({ id }) => ordered.has(String(id)))) return 'arrived';
    outcome = 'not_received';
    if (isAnswered) break;
  }
  return outcome;
}

async function post(body: OrderBody, session: string): Promise<OrderOutcome> {
  const shop = signedInShop();
  const answer = answerOf<Partial<PlacedOrder>>((done) => createOrderPos(done, cartContext(ORDER_TIME_LIMIT_MS), body));
  noteOwnSale(answer.then(({ reply }) => reply?.data?.sales_id));
  const { reply, error } = await answer;
  const result = classifyApiResult(reply, error);
  if (result.ok) {
    const { sales_id, ...order } = result.data ?? {};
    return sales_id ? { outcome: 'placed', data: { ...order, sales_id } } : { outcome: 'arrived' };
  }
  const refused = { outcome: 'refused', reply, error } as const;
  if (result.kind === 'network' && NOT_LET_IN.includes(result.status)) return refused;
  const isAnswered = result.kind !== 'network';
  const outcome = await lookFor(body, session, shop, isAnswered);
  if (!isAnswered) return { outcome };
  return outcome === 'arrived' ? { outcome: 'gone' } : refused;
}

let stopWatching: (() => void) | undefined;
/** The rows of the order that was given up last. */
let givenUp = new Set<string>();
export const isGivenUp = ({ _server_id }: PosCartLine) => givenUp.has(String(_server_id));

/**
 * An order that was given up may have arrived all the same, also one of which a second copy was refused: then its lines go,
 * though the cashier has not removed them. `onEmptied` hears when they have removed them all.
 */
function watchFor({ carts }: OrderBody, onArrival: () => void, onEmptied = () => {}) {
  const runner = getPosCartRunner();
  givenUp = new Set(carts.map(({ id }) => String(id)));
  stopWatching?.();
  stopWatching = usePosCartStore.subscribe(({ lines, visible }, before) => {
    const isOpen = runner === getPosCartRunner();
    for (const line of before.lines) if (line._is_pending_delete) givenUp.delete(String(line._server_id));
    const left = lines.filter(isGivenUp);
    // With other goods in their place, the order goes on.
    if (isOpen && left.length > 0 && visible.length > 0) return;
    stopWatching?.();
    if (isOpen && left.length === 0 && before.lines.some(isGivenUp)) return onArrival();
    givenUp.clear();
    if (isOpen && left.length > 0) onEmptied();
  });
}

/** Orders the open cart, which the caller has flushed. Never fails. */
export async function placeOrder<Body extends OrderBody>(
  body: Body,
  onceGone?: (outcome: 'arrived' | 'gone') => void,
  /** Nobody knows what came of it, and the cashier has emptied the cart for the next customer. */
  onceGivenUp?: () => void,
): Promise<OrderOutcome> {
  stopWatching?.();
  givenUp = new Set();
  const runner = getPosCartRunner();
  // The order names rows, not quantities: a change that overtook it would be sold unseen.
  const release = runner?.hold();
  const { session } = usePosCartStore.getState();
  // Closed before the answer, the till will know that there may be one.
  await noteOrderSent(session, true);
  const told = await post(body, session);
  // A read that came through while the order was out has found the cart used up.
  const isUsedUp = runner === getPosCartRunner() && usePosCartStore.getState().lines.length === 0;
  const result: OrderOutcome =
    told.outcome === 'unknown' && isUsedUp ? { outcome: isShared(session) ? 'gone' : 'arrived' } : told;
  if (result.outcome === 'refused' || result.outcome === 'not_received') noteOrderSent(session, false);

  if (runner === getPosCartRunner()) {
    if (result.outcome === 'placed' || result.outcome === 'arrived' || result.outcome === 'gone') resetPosCartAfterOrder();
    else {
      const onEmptied = result.outcome === 'unknown' ? onceGivenUp : undefined;
      // Another till may have taken its goods out.
      const isCertain = result.outcome !== 'refused' && !isShared(session);
      watchFor(body, () => onceGone?.(isCertain ? 'arrived' : 'gone'), onEmptied);
      invalidateSharedRequests();
      runner?.readFirst();
      // The device notes the changes anew: from now on they come on top of whatever the server holds.
      usePosCartStore.setState({});
    }
  }
  release?.();
  return result;
}
