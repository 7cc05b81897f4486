import { appEnv } from '@/core/config/appEnv';
import { useAuthStore } from '@/core/session/authStore';
import { applySocketToken, makeSocket } from '@/platform/net/realtime';

/** What the back end tells of an order. Some events name it `id`. */
export type OrderEvent = { sales_id?: number | string; id?: number | string; sales_no?: string };

type Listeners = Record<string, (event: OrderEvent) => void>;

const renew = async () => (await useAuthStore.getState().refresh())?.token;

/**
 * Listens to the live events of one shop, with the session's token of the moment. `catchUp` runs with each connection, also
 * the first: the events before it are gone, and home has been read by then. Returns the way to stop.
 */
export function listenToShop(shopId: number, listeners: Listeners, catchUp: () => void): () => void {
  const socket = makeSocket(appEnv.baseApiUrl, renew);
  for (const [event, listener] of Object.entries(listeners))
    socket.on(`${event}-${shopId}`, (payload?: OrderEvent | null) => listener(payload ?? {}));
  socket.on('connect', catchUp);
  applySocketToken(socket, useAuthStore.getState().token);
  const forget = useAuthStore.subscribe(({ token }, before) => {
    if (token && token !== before.token) applySocketToken(socket, token);
  });
  return () => {
    forget();
    socket.off();
    applySocketToken(socket, null);
  };
}
