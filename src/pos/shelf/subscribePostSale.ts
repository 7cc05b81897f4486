import { type PostSaleListener, postSaleListeners } from '@/pos/orderKit/markPaidTask';

/** Hears of every sale that has been marked as paid, or could not be. Returns the way to stop. */
export function subscribePostSale(listener: PostSaleListener): () => void {
  postSaleListeners.add(listener);
  return () => void postSaleListeners.delete(listener);
}
