import { useLayoutEffect, useState } from 'react';
import { type OpenOrder, readOpenOrder } from '@/pos/cart/openOrder';
import { preloadSale } from './RootStack';

type Left = { identity: string; order: OpenOrder; isChecked: boolean };

/**
 * The order that was being rung up when the till was closed. `isSought` while it is not known whether it goes on; after
 * that, the till's pages start with it, once.
 */
export function useLeftOrder(identity: string) {
  const [left, setLeft] = useState<Left>();

  useLayoutEffect(() => {
    if (!identity) return;
    let wanted = true;
    async function find() {
      const order = await readOpenOrder(identity);
      if (!order || !wanted) return;
      setLeft({ identity, order, isChecked: false });
      preloadSale();
      const { resumeOrder } = await import('@/pos/orders/leftWork');
      const goesOn = wanted && (await resumeOrder(order));
      if (wanted) setLeft(goesOn ? { identity, order, isChecked: true } : undefined);
    }
    find().catch(() => wanted && setLeft(undefined));
    return () => {
      wanted = false;
    };
  }, [identity]);

  const mine = left?.identity === identity ? left : undefined;
  return {
    isSought: !!mine && !mine.isChecked,
    initialState: mine && {
      index: 1,
      routes: [{ name: 'RootTab' as const }, { name: 'AddOrderPosPage' as const, params: mine.order.page }],
    },
    /** The pages have started. */
    taken: () => setLeft(undefined),
  };
}
