import { newRequestId } from '@/lib/net/requestId';
import { shopStore } from './session';

/** Changes with every order that is placed, so that lists of orders know to ask again. */
export const useOrderGlobalStore = shopStore<{ orderGlobal: string; setOrderGlobal: (mark: string) => void }>((set) => ({
  orderGlobal: '',
  setOrderGlobal: (orderGlobal) => set({ orderGlobal }),
}));

/** An order has been placed, or may have been. */
export const ordersChanged = () => useOrderGlobalStore.getState().setOrderGlobal(newRequestId().replace(/-/g, '').slice(0, 20));
