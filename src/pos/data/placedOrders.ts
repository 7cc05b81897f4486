import { newRequestId } from '@/lib/net/requestId';
import { shopStore } from './session';

/** `orderGlobal` changes with each order that this till places. Lists of orders then re-read their orders. */
export const useOrderGlobalStore = shopStore<{ orderGlobal: string; setOrderGlobal: (mark: string) => void }>((set) => ({
  orderGlobal: '',
  setOrderGlobal: (orderGlobal) => set({ orderGlobal }),
}));

/** Call this after an order was placed, or may have been placed. */
export const ordersChanged = () => useOrderGlobalStore.getState().setOrderGlobal(newRequestId().replace(/-/g, '').slice(0, 20));
