/** The add that waits for the server, as bookings and passes must: it decides whether the unit can be had. */

import { sumOf } from '@/lib/numbers/number';
import { createCart } from '@/pos/data/api';
import { answerOf, invalidateSharedRequests, type PosReply, type PosRequestError } from '@/pos/data/request';
import { classifyApiResult } from './apiResult';
import { cartContext } from './cartRequests';
import { getPosCartRunner, openPosCart, usePosCartStore } from './cartStore';
import { choiceKey, lineMatchKey } from './lineKeys';
import type { PosCartSyncRunner } from './syncRunner';
import type { PosCartCreateBody, PosCartLine, PosCartRow } from './types';

/** The cashier is looking at the busy layer meanwhile. */
const LOOK_TIME_LIMIT_MS = 8000;

/** A failure comes as `posFetch` hands it over. */
export type AddOutcome =
  { ok: true } | { ok: false; reply: PosReply | null; error: Pick<PosRequestError, 'response' | 'message'> | null };

const UNREACHABLE: AddOutcome = { ok: false, reply: null, error: { message: 'Please check your connection and try again.' } };

type IsMeant = (line: PosCartLine) => boolean;

/** How many units the server holds; none while that is not known. Sends what is owed first: an update would undo the add. */
async function unitsOnServer(runner: PosCartSyncRunner, isMeant: IsMeant): Promise<number | undefined> {
  if (!runner.knows(isMeant)) await runner.flush({ timeoutMs: LOOK_TIME_LIMIT_MS });
  if (!runner.knows(isMeant) || runner !== getPosCartRunner()) return undefined;
  return sumOf(usePosCartStore.getState().lines, (line) => (isMeant(line) ? line.qty : 0));
}

function readAnew(runner: PosCartSyncRunner) {
  invalidateSharedRequests();
  runner.readFirst();
}

/**
 * Makes the add of one opening of the add-to-cart sheet. The server adds up equal creates, so when one got no answer and
 * the button is pressed again, the cart is read first: if the unit has arrived, that is the success.
 */
export function createServerFirstAdd(): (body: PosCartCreateBody) => Promise<AddOutcome> {
  let unanswered: { matchKey: string; unitsBefore: number } | undefined;

  return async (body) => {
    const isOpen = usePosCartStore.getState().session === body.cart_session;
    const runner = (isOpen && getPosCartRunner()) || openPosCart(body.cart_session);
    const matchKey = lineMatchKey(body);
    const isMeant: IsMeant = (line) => choiceKey(line) === choiceKey(body);

    const earlier = unanswered?.matchKey === matchKey ? unanswered : undefined;
    if (earlier) readAnew(runner);
    const unitsBefore = await unitsOnServer(runner, isMeant);
    if (unitsBefore === undefined) return UNREACHABLE;
    unanswered = undefined;
    if (earlier && unitsBefore > earlier.unitsBefore) return { ok: true };

    // A scan that comes in meanwhile waits, so that the server's count tells how often the unit has arrived.
    const release = runner.hold();
    const { reply, error } = await answerOf<Partial<PosCartRow>>((done) => createCart(done, cartContext(), body));
    const result = classifyApiResult(reply, error);
    if (result.ok) {
      const { id, ...row } = { ...body, ...result.data };
      // A reply with the whole row shows the line at once; of a bare one, only a read can tell.
      if (id && row.products) runner.takeInAdded({ ...row, id });
      else readAnew(runner);
    }
    release();
    if (result.ok) return { ok: true };

    // Also after a refusal: it may be that of a second copy, which found the place taken by the first.
    readAnew(runner);
    if (((await unitsOnServer(runner, isMeant)) ?? 0) > unitsBefore) return { ok: true };
    if (result.kind === 'network') unanswered = { matchKey, unitsBefore };
    return { ok: false, reply, error };
  };
}
