import { loadPosPerformanceSettings } from '@/pos/data/performance';
import { socket } from '@/pos/data/realtime';
import { reconcilePosCart, retryPosCart } from './cartStore';

/** Call this when the page or the app is shown again. Reads the cart, and retries failed lines unless that is switched off. */
export async function refreshPosCart() {
  reconcilePosCart();
  if ((await loadPosPerformanceSettings()).autoRetrySync) retryPosCart();
}

/** Does the same whenever the connection returns. Returns a function that stops this. */
export function refreshPosCartOnReconnect(): () => void {
  socket.on('connect', refreshPosCart);
  return () => void socket.off('connect', refreshPosCart);
}
