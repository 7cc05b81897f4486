import { type PosCartState, publishListeners } from '@/pos/cart/cartStore';
import { changeQueue, type Draft, queueOf } from '@/pos/cart/syncQueue';

/** For screens that would show or change the cart without its store. */

export const selectPosCartSyncing = ({ syncing }: PosCartState) => syncing;

/** Hears whenever the cart has been written into the shared list, or was found to stand there. Returns the way to stop. */
export function onPosCartPublish(listen: () => void): () => void {
  function listener() {
    try {
      listen();
    } catch {
      // One listener's trouble is neither the cart's nor that of the others.
    }
  }
  publishListeners.add(listener);
  return () => void publishListeners.delete(listener);
}

/** Puts these actions in the place of all that are stored. */
export const savePosCartSyncQueue = (list?: Draft[]) => changeQueue(() => queueOf(list));
