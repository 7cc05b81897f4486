import { loadPosPerformanceSettings } from '@/pos/data/performance';
import { socket } from '@/pos/data/realtime';
import { reconcilePosCart, retryPosCart } from './cartStore';

/** Re-reads the cart, and retries failed lines unless `autoRetrySync` is off. */
export async function refreshPosCart() {
  reconcilePosCart();
  if ((await loadPosPerformanceSettings()).autoRetrySync) retryPosCart();
}

export function refreshPosCartOnReconnect(): () => void {
  socket.on('connect', refreshPosCart);
  return () => void socket.off('connect', refreshPosCart);
}
