import { type PosCartState, publishListeners } from '@/pos/cart/cartStore';
import { changeQueue, type Draft, queueOf } from '@/pos/cart/syncQueue';

/** For screens that show or change the cart without its store. */

export const selectPosCartSyncing = ({ syncing }: PosCartState) => syncing;

/** Calls `listen` after the cart was written to the shared list or found unchanged there. Returns a function that stops this. */
export function onPosCartPublish(listen: () => void): () => void {
  function listener() {
    try {
      listen();
    } catch {
      // An error in one listener must not stop the others.
    }
  }
  publishListeners.add(listener);
  return () => void publishListeners.delete(listener);
}

/** Replaces all stored actions. */
export const savePosCartSyncQueue = (list?: Draft[]) => changeQueue(() => queueOf(list));
