import type { Dispatch, RefObject, SetStateAction } from 'react';
import type { ServerRow } from '@/pos/data/stores';

type Id = number | string;

/** What the checkout tells the page around it, which draws the pay button and parks the order. */
export type CheckoutHostState = {
  grandTotal: number;
  /** The subtotal. */
  totalCart: number;
  /** The back end's own total, while passes pay for some of the lines. */
  quotedTotal: number | null;
  isSubmitting: boolean;
  /** Null for a guest. */
  customerId: Id | null;
};

export const NO_CHECKOUT: CheckoutHostState = {
  grandTotal: 0,
  totalCart: 0,
  quotedTotal: null,
  isSubmitting: false,
  customerId: null,
};

export type CheckoutProps = {
  cart_session: string;
  /** The host's route: the tables screen opens a new order with these. */
  route?: { params?: { initialOrderType?: string; initialTable?: ServerRow } };
  products?: readonly ServerRow[];
  fnbTableList?: readonly ServerRow[];
  /** The tables could not be loaded. */
  fnbTablesFailed?: boolean;
  /** Each change reads the cart again. */
  itemAddFlag?: unknown;
  savedCustomerId?: Id | null;
  /** Holds the pay action. */
  refCheckoutSubmitOrder?: RefObject<(() => void) | null>;
  setStateCheckout?: Dispatch<SetStateAction<CheckoutHostState>>;
  /** Holds whether a sheet of the checkout is open. */
  refCheckoutOverlayOpen?: RefObject<boolean>;
  /** A phone shows the products just now: totals are worked out, but no card is drawn and no camera runs. */
  outOfSight?: boolean;
  /** How wide it will be, where the host knows: its cards are then drawn in the right columns at once. */
  estimatedWidth?: number;
  /** Each change turns both scanners off. */
  parkSignal?: number;
};
