import { type PostSaleListener, postSaleListeners } from '@/pos/orderKit/markPaidTask';

/** Calls `listener` when a sale was marked as paid, or could not be marked. Returns a function that removes the listener. */
export function subscribePostSale(listener: PostSaleListener): () => void {
  postSaleListeners.add(listener);
  return () => void postSaleListeners.delete(listener);
}
