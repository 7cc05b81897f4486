/** Adds one unit to the cart and waits for the server. Only the server knows whether a booking or a pass is still available. */

import { sumOf } from '@/lib/numbers/number';
import { createCart } from '@/pos/data/api';
import { asPromise, invalidateSharedRequests, type PosRequestError, type PosResponse } from '@/pos/data/request';
import { classifyApiResult } from './apiResult';
import { cartContext } from './cartRequests';
import { getPosCartRunner, openPosCart, usePosCartStore } from './cartStore';
import { choiceKey, lineMatchKey } from './lineKeys';
import type { PosCartSyncRunner } from './syncRunner';
import type { PosCartCreateBody, PosCartLine, PosCartRow } from './types';

/** The time limit for syncing the cart: once before the add, and once after a failed add. The cashier must wait meanwhile. */
const SYNC_TIME_LIMIT_MS = 8000;

/** A failure holds the response or the error, in the form in which `posFetch` passes them to its callback. */
export type AddOutcome =
  { ok: true } | { ok: false; response: PosResponse | null; error: Pick<PosRequestError, 'response' | 'message'> | null };

const UNREACHABLE: AddOutcome = { ok: false, response: null, error: { message: 'Please check your connection and try again.' } };

type IsSameChoice = (line: PosCartLine) => boolean;

async function unitsOnServer(runner: PosCartSyncRunner, isSameChoice: IsSameChoice): Promise<number | undefined> {
  if (!runner.isSynced(isSameChoice)) await runner.flush({ timeoutMs: SYNC_TIME_LIMIT_MS });
  if (!runner.isSynced(isSameChoice) || runner !== getPosCartRunner()) return undefined;
  return sumOf(usePosCartStore.getState().lines, (line) => (isSameChoice(line) ? line.qty : 0));
}

function rereadCart(runner: PosCartSyncRunner) {
  invalidateSharedRequests();
  runner.readBeforeSending();
}

/** Call this whenever the add-to-cart sheet opens, because the returned function remembers an add whose response was lost. */
export function createServerFirstAdd(): (body: PosCartCreateBody) => Promise<AddOutcome> {
  let unansweredAdd: { matchKey: string; unitsBefore: number } | undefined;

  return async (body) => {
    const isCartOpen = usePosCartStore.getState().session === body.cart_session;
    const runner = (isCartOpen && getPosCartRunner()) || openPosCart(body.cart_session);
    const matchKey = lineMatchKey(body);
    const isSameChoice: IsSameChoice = (line) => choiceKey(line) === choiceKey(body);

    const earlierAdd = unansweredAdd?.matchKey === matchKey ? unansweredAdd : undefined;
    if (earlierAdd) rereadCart(runner);
    // This call also sends the unsent changes, because an update that is sent after the add would undo the add.
    const unitsBefore = await unitsOnServer(runner, isSameChoice);
    if (unitsBefore === undefined) return UNREACHABLE;
    unansweredAdd = undefined;
    // The earlier add has succeeded, although its response was lost.
    if (earlierAdd && unitsBefore > earlierAdd.unitsBefore) return { ok: true };

    // Send no other change during the request: an update overwrites the quantity of the server's row, and would undo the add.
    const resumeSending = runner.pauseSending();
    const { response, error } = await asPromise<Partial<PosCartRow>>((done) => createCart(done, cartContext(), body));
    const result = classifyApiResult(response, error);
    if (result.ok) {
      const { id, ...row } = { ...body, ...result.data };
      // If the response contains the whole row, show the line at once. Otherwise read the cart.
      if (id && row.products) runner.mergeAddedRow({ ...row, id });
      else rereadCart(runner);
    }
    resumeSending();
    if (result.ok) return { ok: true };

    // Read the cart even after a refusal: if a proxy has sent the request twice, perhaps only the second copy was refused.
    rereadCart(runner);
    if (((await unitsOnServer(runner, isSameChoice)) ?? 0) > unitsBefore) return { ok: true };
    if (result.kind === 'network') unansweredAdd = { matchKey, unitsBefore };
    return { ok: false, response, error };
  };
}
