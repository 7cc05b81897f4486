import { type PosCartState, publishListeners } from '@/pos/cart/cartStore';
import { changeQueue, type Draft, queueOf } from '@/pos/cart/syncQueue';

export const selectPosCartSyncing = ({ syncing }: PosCartState) => syncing;

/** Calls `listener` each time the cart is published to other screens, even if the cart has not changed. */
export function onPosCartPublish(listener: () => void): () => void {
  function guardedListener() {
    try {
      listener();
    } catch {
      // Ignore an error in one listener, so that all other listeners are still called.
    }
  }
  publishListeners.add(guardedListener);
  return () => void publishListeners.delete(guardedListener);
}

/** Replaces the stored list of changes to the cart that the back end has not confirmed yet. */
export const savePosCartSyncQueue = (list?: Draft[]) => changeQueue(() => queueOf(list));
