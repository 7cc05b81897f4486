import type { Shop } from '../shop';
import type { Row } from '../store';
import type { PricedOrder } from './orderPricing';

/** An order from a till, or written by hand in the dashboard: what was sent, and the rows that it names. */
export type TillOrder = {
  own: Row;
  user: Row;
  /** The request as it came. */
  body: Omit<Row, 'id'>;
  customer?: Row;
  payment?: Row;
  /** Written in the dashboard, whose form offers every coupon and has no step for claiming one. */
  byHand?: boolean;
  /** The cart's rows in the order sent, each with its `notes`, and its `customer_pass_id` where a pass is to pay for it. */
  lines: Row[];
};

/** What another part of the shop has to do with a till's orders. */
type OrderHook = {
  /** Before anything is written: throws a Refusal where the order cannot be taken. */
  check?: (order: TillOrder, priced: PricedOrder) => void;
  /** The order stands; `details` are its lines, in the order sent. What it returns is added to the reply's `data`. */
  placed?: (order: TillOrder, sale: Row, details: Row[]) => Record<string, unknown> | undefined;
  /** Any order, from a till or not, has moved on from the status `before`: paid, cancelled, delivered. */
  moved?: (sale: Row, before: string) => void;
  /** The rest after a booking's deposit has been paid. */
  collected?: (sale: Row) => void;
  /** Goods of any order have come back: `refund` has their `items` and the `money_amount`. */
  refunded?: (sale: Row, refund: Row) => void;
};

const hooks = new WeakMap<Shop, OrderHook[]>();

export const orderHooks = (shop: Shop): OrderHook[] => hooks.get(shop) ?? [];
export const onOrder = (shop: Shop, hook: OrderHook) => void hooks.set(shop, [...orderHooks(shop), hook]);
