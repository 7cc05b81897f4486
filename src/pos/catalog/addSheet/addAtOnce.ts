import type { AddOutcome } from '@/pos/cart/addOnServer';
import { addPosCartItem, dismissPosCartNotice, usePosCartStore } from '@/pos/cart/cartStore';
import { buildCreateQueueAction, removePosCartSyncActions, upsertPosCartSyncAction } from '@/pos/cart/syncQueue';
import type { PosCartCreateBody } from '@/pos/cart/types';
import type { PosCatalogProduct } from '@/pos/goods/types';

const failure = (message: string): AddOutcome => ({ ok: false, response: null, error: { message } });

/** Returns undefined while the line is being sent. A line that the cashier has removed counts as successful. */
function outcomeOf(key: string | null, lastNotice: number): AddOutcome | undefined {
  const { lines, notices } = usePosCartStore.getState();
  const refusal = notices.find((notice) => notice.key === key && notice.id > lastNotice);
  if (refusal) {
    // The add-to-cart sheet shows an alert instead of this notice.
    dismissPosCartNotice(refusal.id);
    return failure(refusal.message);
  }
  const line = lines.find(({ _key }) => _key === key);
  if (line?._sync_status === 'FAILED') return failure(line._sync_error || 'Network error. Retry to sync this item.');
  return line?._sync_status ? undefined : { ok: true };
}

function waitUntilSent(key: string | null) {
  const lastNotice = usePosCartStore.getState().notices.at(-1)?.id ?? 0;
  return new Promise<AddOutcome>((resolve) => {
    let outcome: AddOutcome | undefined;
    const stop = usePosCartStore.subscribe(async () => {
      // Wait for the notice about a refusal, which the cart adds right after it has removed the line.
      await Promise.resolve();
      outcome ??= outcomeOf(key, lastNotice);
      if (!outcome) return;
      stop();
      resolve(outcome);
    });
  });
}

/** Shows the new line at once, and resolves after the response. */
export async function addAtOnce(body: PosCartCreateBody, product: PosCatalogProduct): Promise<AddOutcome> {
  const action = buildCreateQueueAction({ cartSession: body.cart_session, body, productSnapshot: product, status: 'PENDING' });
  // Let the cart send the line, because the checkout waits for the cart's requests.
  const key = addPosCartItem({ ...body, product });
  upsertPosCartSyncAction(action);
  const outcome = await waitUntilSent(key);
  // Remove the stored copy also after a failure. Otherwise, a line that the cashier removes later would come back.
  await removePosCartSyncActions(({ action_id }) => action_id === action.action_id);
  return outcome;
}
