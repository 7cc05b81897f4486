/**
 * The add that does not wait. The cart sends the line, as it does for a tap on a tile: a request of the sheet's own could
 * land between the checkout's last look at the cart and the order.
 */

import type { AddOutcome } from '@/pos/cart/addOnServer';
import { addPosCartItem, dismissPosCartNotice, usePosCartStore } from '@/pos/cart/cartStore';
import { buildCreateQueueAction, removePosCartSyncActions, upsertPosCartSyncAction } from '@/pos/cart/syncQueue';
import type { PosCartCreateBody } from '@/pos/cart/types';
import type { PosCatalogProduct } from '@/pos/goods/types';

const failure = (message: string): AddOutcome => ({ ok: false, reply: null, error: { message } });

/** None while the line is still on its way. One that the cashier has removed meanwhile has nothing more to tell. */
function outcomeOf(key: string | null, lastNotice: number): AddOutcome | undefined {
  const { lines, notices } = usePosCartStore.getState();
  const refusal = notices.find((notice) => notice.key === key && notice.id > lastNotice);
  if (refusal) {
    // The sheet's alert takes its place.
    dismissPosCartNotice(refusal.id);
    return failure(refusal.message);
  }
  const line = lines.find(({ _key }) => _key === key);
  if (line?._sync_status === 'FAILED') return failure(line._sync_error || 'Network error. Retry to sync this item.');
  return line?._sync_status ? undefined : { ok: true };
}

function whenAnswered(key: string | null) {
  const lastNotice = usePosCartStore.getState().notices.at(-1)?.id ?? 0;
  return new Promise<AddOutcome>((resolve) => {
    let outcome: AddOutcome | undefined;
    const stop = usePosCartStore.subscribe(async () => {
      // A refused line goes first, and its notice follows in the same turn.
      await Promise.resolve();
      outcome ??= outcomeOf(key, lastNotice);
      if (!outcome) return;
      stop();
      resolve(outcome);
    });
  });
}

/** The line shows before this returns. It is kept on the device meanwhile, so that it outlives the app. */
export async function addAtOnce(body: PosCartCreateBody, product: PosCatalogProduct): Promise<AddOutcome> {
  const action = buildCreateQueueAction({ cartSession: body.cart_session, body, productSnapshot: product, status: 'PENDING' });
  const key = addPosCartItem({ ...body, product });
  upsertPosCartSyncAction(action);
  const outcome = await whenAnswered(key);
  // Also of a line that failed: the cart goes on trying it, and a stored copy would bring it back once it is removed.
  await removePosCartSyncActions(({ action_id }) => action_id === action.action_id);
  return outcome;
}
