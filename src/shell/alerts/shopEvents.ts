import { appEnv } from '@/core/config/appEnv';
import { useAuthStore } from '@/core/session/authStore';
import { applySocketToken, makeSocket } from '@/platform/net/realtime';

/** An event about an order. Some events have `id` instead of `sales_id`. */
export type OrderEvent = { sales_id?: number | string; id?: number | string; sales_no?: string };

type Listeners = Record<string, (event: OrderEvent) => void>;

const renew = async () => (await useAuthStore.getState().refresh())?.token;

/** Returns a function that stops listening. */
export function listenToShop(shopId: number, listeners: Listeners, catchUp: () => void): () => void {
  const socket = makeSocket(appEnv.baseApiUrl, renew);
  for (const [event, listener] of Object.entries(listeners))
    socket.on(`${event}-${shopId}`, (payload?: OrderEvent | null) => listener(payload ?? {}));
  // The app may have missed events before a connection, even before the first one.
  socket.on('connect', catchUp);
  applySocketToken(socket, useAuthStore.getState().token);
  const unsubscribe = useAuthStore.subscribe(({ token }, previous) => {
    if (token && token !== previous.token) applySocketToken(socket, token);
  });
  return () => {
    unsubscribe();
    socket.off();
    applySocketToken(socket, null);
  };
}
