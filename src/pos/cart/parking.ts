/** Putting a cart aside and taking one up again. Opening a cart drops what the last one has not sent, so that is sent first. */

import { saveOrder } from '@/pos/data/api';
import { cartContext, resultOf } from './cartRequests';
import { flushPosCart, openPosCart, usePosCartStore } from './cartStore';
import { forgetOpenOrder, isShared, noteTakenUp } from './keptOrder';
import { newCartSession } from './newCartSession';
import { isSettled } from './syncPlan';
import type { Id } from './types';

const FLUSH_TIME_LIMIT_MS = 15_000;
const NOT_SYNCED = 'The cart could not be synced with the server. Check the connection and try again.';

/** On success the cart that is open now; else the cart stays as it was, and the message says why. */
export type CartSwitch = { ok: true; cart_session: string } | { ok: false; message: string };

async function isAllSent(): Promise<boolean> {
  const { ok } = await flushPosCart({ timeoutMs: FLUSH_TIME_LIMIT_MS });
  const { lines, syncing, unread } = usePosCartStore.getState();
  // A read that fails loses nothing, unless it was to tell what is in the cart.
  return ok || (!syncing && !unread && isSettled(lines));
}

function switchTo(cart_session: string): CartSwitch {
  openPosCart(cart_session);
  return { ok: true, cart_session };
}

/** Parks the open cart and opens an empty one. */
export async function parkPosCart(customer_id: Id | null = null): Promise<CartSwitch> {
  const { session } = usePosCartStore.getState();
  const flush = await flushPosCart({ timeoutMs: FLUSH_TIME_LIMIT_MS });
  if (!flush.ok) return { ok: false, message: NOT_SYNCED };
  if (usePosCartStore.getState().visible.length === 0) return { ok: false, message: 'The cart is empty.' };

  // It may be saved without an answer, and go on here.
  if (!isShared(session)) noteTakenUp(session, 0);
  const saved = await resultOf((done) => saveOrder(done, cartContext(), { cart_session: session, customer_id }));
  if (!saved.ok)
    return saved.kind === 'network'
      ? { ok: false, message: 'No answer from the server. The order may have been saved, and is still open here.' }
      : { ok: false, message: saved.message };
  forgetOpenOrder(session);
  // A scanner does not wait for an answer.
  return (await isAllSent()) ? switchTo(newCartSession()) : { ok: false, message: NOT_SYNCED };
}

/** Opens a parked cart, or a new one, in place of the open one. */
export async function resumePosCart(cart_session: string): Promise<CartSwitch> {
  const { session, lines, unread } = usePosCartStore.getState();
  if (session === cart_session || (lines.length === 0 && !unread)) return switchTo(cart_session);
  if (!(await isAllSent())) return { ok: false, message: NOT_SYNCED };
  // Nobody has seen until now that it holds an order, and nobody would find that again.
  const isFound = unread && usePosCartStore.getState().visible.length > 0;
  const parked = isFound ? await parkPosCart() : undefined;
  return parked?.ok === false ? parked : switchTo(cart_session);
}
