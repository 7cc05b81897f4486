import { shopStore } from '@/pos/data/session';
import type { FnbTable } from './billModel';

type FnbState = { table?: Partial<FnbTable> };

/** The table for the next order. No page sets it yet. */
export const useFnbStateStore = shopStore<{ fnbState: FnbState; setFnbState: (fnbState: FnbState) => void }>((set) => ({
  fnbState: {},
  setFnbState: (fnbState) => set({ fnbState }),
}));
