import type { PaymentFlow } from '@/pos/data/payment';

/** The result of a sale. The checkout passes it to the page of the placed order. */
export type PosSaleHandoff = {
  cart_session: string;
  flow: PaymentFlow | 'pass' | 'credit';
  /** Whether the customer has paid in full with cash. */
  markPaid: boolean;
  grandTotal: number;
  cashReceived: number;
  /** Negative if the cash received is not enough. 0 if no cash was entered. */
  change: number;
  paymentName: string;
  credit: { due_date?: string | null; available_credit?: number | string | null } | null;
  at: number;
};

type NextPage = { routeName?: string; params?: object };

/** Replaces the last page named `routeName`, and all pages above it, with a page for the next order. */
export function buildNextOrderState<State extends { routes?: readonly { name: string }[] }>(
  state: State | null | undefined,
  { routeName = 'AddOrderPosPage', params = {} }: NextPage = {},
) {
  const openRoutes = state?.routes ?? [];
  // If no page has this name, the index is -1, and `slice` removes only the topmost page.
  const keptRoutes = openRoutes.slice(0, openRoutes.map(({ name }) => name).lastIndexOf(routeName));
  return { ...state, routes: [...keptRoutes, { name: routeName, params }], index: keptRoutes.length };
}
