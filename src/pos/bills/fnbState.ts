import { shopStore } from '@/pos/data/session';
import type { FnbTable } from './billModel';

type FnbState = { table?: Partial<FnbTable> };

/** The table that a page has set for the order to come. Nothing sets one yet; whoever does gives the checkout the same table. */
export const useFnbStateStore = shopStore<{ fnbState: FnbState; setFnbState: (fnbState: FnbState) => void }>((set) => ({
  fnbState: {},
  setFnbState: (fnbState) => set({ fnbState }),
}));
