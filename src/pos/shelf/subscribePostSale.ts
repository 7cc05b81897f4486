import { type PostSaleListener, postSaleListeners } from '@/pos/orderKit/markPaidTask';

/** Calls `listener` after each attempt to mark a sale as paid. Returns a function that removes the listener. */
export function subscribePostSale(listener: PostSaleListener): () => void {
  postSaleListeners.add(listener);
  return () => void postSaleListeners.delete(listener);
}
