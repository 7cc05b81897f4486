import { appEnv } from '@/core/config/appEnv';
import { useAuthStore } from '@/core/session/authStore';
import { applySocketToken, makeSocket } from '@/platform/net/realtime';

/** What the back end tells of an order. Some events name it `id`. */
export type OrderEvent = { sales_id?: number | string; id?: number | string; sales_no?: string };

type Listeners = Record<string, (event: OrderEvent) => void>;

const renew = async () => (await useAuthStore.getState().refresh())?.token;

/**
 * Listens to the live events of one shop, with the session's token of the moment. `catchUp` runs whenever a connection
 * follows a time without one, whose events are gone. Returns the way to stop.
 */
export function listenToShop(shopId: number, listeners: Listeners, catchUp: () => void): () => void {
  const socket = makeSocket(appEnv.baseApiUrl, renew);
  for (const [event, listener] of Object.entries(listeners))
    socket.on(`${event}-${shopId}`, (payload?: OrderEvent | null) => listener(payload ?? {}));
  let isFirstTry = true;
  socket.on('connect_error', () => {
    isFirstTry = false;
  });
  socket.on('connect', () => {
    if (!isFirstTry) catchUp();
    isFirstTry = false;
  });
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
