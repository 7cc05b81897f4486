import { shopStore } from '@/pos/data/session';
import type { PosCartCreateBody, PosCartLine, PosCartRow } from './types';

/** `action_ids` are the ids of the actions in `syncQueue.ts` that add a new row to the cart. */
export type PendingAction = { type: 'CREATE'; action_ids: string[]; body: PosCartCreateBody };

/** A row of the server, a line of this till, or a row that a screen shows until the server responds. */
export type SharedCartRow = PosCartRow &
  Partial<Omit<PosCartLine, keyof PosCartRow>> & { _pending_action?: PendingAction | null };

/** The rows of the cart that was last read or changed. The till and the shopper's pages share this list. */
export const useCartsStore = shopStore<{ carts: SharedCartRow[]; setCarts: (carts: SharedCartRow[]) => void }>((set) => ({
  carts: [],
  setCarts: (carts) => set({ carts }),
}));
