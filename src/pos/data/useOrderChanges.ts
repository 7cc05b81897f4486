import { useEffect } from 'react';
import { useOrderGlobalStore } from './placedOrders';
import { useUserStore } from './session';
import { orderEventsOf, useLiveEvents } from './useLiveEvents';

/** Calls `reread`, a stable function, after each new or changed order of the shop, whichever device has caused it. */
export function useOrderChanges(reread: () => void) {
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  useLiveEvents(orderEventsOf(shopId), () => reread());
  useEffect(
    () =>
      useOrderGlobalStore.subscribe(({ orderGlobal }, before) => {
        // A sign-out empties the mark, and then nobody may read the orders.
        if (orderGlobal && orderGlobal !== before.orderGlobal) reread();
      }),
    [reread],
  );
}
