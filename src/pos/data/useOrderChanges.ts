import { useEffect } from 'react';
import { useOrderGlobalStore } from './placedOrders';
import { useUserStore } from './session';
import { orderEventsOf, useLiveEvents } from './useLiveEvents';

/** Calls `reread` after each new or changed order of the shop, on this or another device. */
export function useOrderChanges(reread: () => void) {
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  useLiveEvents(orderEventsOf(shopId), () => reread());
  useEffect(
    () =>
      useOrderGlobalStore.subscribe(({ orderGlobal }, before) => {
        // A sign-out empties `orderGlobal`. Do not re-read then, because nobody is signed in.
        if (orderGlobal && orderGlobal !== before.orderGlobal) reread();
      }),
    [reread],
  );
}
