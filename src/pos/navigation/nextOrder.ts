import type { PaymentFlow } from '@/pos/data/payment';

/** What a placed order hands to its detail page. */
export type PosSaleHandoff = {
  cart_session: string;
  flow: PaymentFlow | 'pass' | 'credit';
  /** Cash was tendered in full. */
  markPaid: boolean;
  grandTotal: number;
  cashReceived: number;
  /** Below zero when the cash was short. */
  change: number;
  paymentName: string;
  credit: { due_date?: string | null; available_credit?: number | string | null } | null;
  at: number;
};

type Next = { routeName?: string; params?: object };

/** The stack with a fresh order in place of the last one and all that lay over it; what came before stays. */
export function buildNextOrderState<State extends { routes?: readonly { name: string }[] }>(
  state: State | null | undefined,
  { routeName = 'AddOrderPosPage', params = {} }: Next = {},
) {
  const before = state?.routes ?? [];
  // Without such a route the index is -1, which leaves out the last one.
  const kept = before.slice(0, before.map(({ name }) => name).lastIndexOf(routeName));
  return { ...state, routes: [...kept, { name: routeName, params }], index: kept.length };
}
