import { loadPosPerformanceSettings } from '@/pos/data/performance';
import { socket } from '@/pos/data/realtime';
import { reconcilePosCart, retryPosCart } from './cartStore';

/** For when the screen or the app comes back: reads the cart and, unless that is switched off, tries failed lines again. */
export async function refreshPosCart() {
  reconcilePosCart();
  if ((await loadPosPerformanceSettings()).autoRetrySync) retryPosCart();
}

/** The same whenever the connection comes back. Answers how to stop. */
export function refreshPosCartOnReconnect(): () => void {
  socket.on('connect', refreshPosCart);
  return () => void socket.off('connect', refreshPosCart);
}
