import { type PosCartState, publishListeners } from '@/pos/cart/cartStore';
import { changeQueue, type Draft, queueOf } from '@/pos/cart/syncQueue';

/** Functions for screens that show or change the cart without its store. */

export const selectPosCartSyncing = ({ syncing }: PosCartState) => syncing;

/**
 * Calls `listen` after each update of the list that the cart shares with other screens, even if nothing has changed. Returns a
 * function that removes the listener.
 */
export function onPosCartPublish(listen: () => void): () => void {
  function listener() {
    try {
      listen();
    } catch {
      // Ignore an error in one listener, so that all other listeners are still called.
    }
  }
  publishListeners.add(listener);
  return () => void publishListeners.delete(listener);
}

/** Replaces the stored list of changes to the cart that the back end has not confirmed yet. */
export const savePosCartSyncQueue = (list?: Draft[]) => changeQueue(() => queueOf(list));
