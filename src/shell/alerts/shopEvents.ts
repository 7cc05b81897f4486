import { appEnv } from '@/core/config/appEnv';
import { useAuthStore } from '@/core/session/authStore';

/** What the back end tells of an order. Some events name it `id`. */
export type OrderEvent = { sales_id?: number | string; id?: number | string; sales_no?: string };

type Listeners = Record<string, (event: OrderEvent) => void>;

/** Listens to the live events of one shop, with the session's token of the moment. Returns the way to stop. */
export function listenToShop(shopId: number, listeners: Listeners): () => void {
  let stopped = false;
  let close = () => {};
  import('@/platform/realtime').then(({ applyToken, makeSocket }) => {
    if (stopped) return;
    const socket = makeSocket(appEnv.baseApiUrl);
    for (const [event, listener] of Object.entries(listeners)) socket.on(`${event}-${shopId}`, listener);
    applyToken(socket, useAuthStore.getState().token);
    const forget = useAuthStore.subscribe(({ token }) => {
      if (token) applyToken(socket, token);
    });
    close = () => {
      forget();
      socket.off();
      socket.disconnect();
    };
  });
  return () => {
    stopped = true;
    close();
  };
}
