import type { Shop } from '../shop';
import type { Row } from '../store';
import type { PricedOrder } from './orderPricing';

/** An order from a till, an online store or the dashboard: the request, and the rows that the request refers to. */
export type TillOrder = {
  shopRow: Row;
  user: Row;
  body: Omit<Row, 'id'>;
  customer?: Row;
  payment?: Row;
  /** Whether the order was entered in the dashboard. There, a customer can use a coupon without claiming it first. */
  byHand?: boolean;
  /** The cart rows or, without a cart, the order lines. `customer_pass_id` is set if a pass pays for the row. */
  lines: Row[];
};

/** The functions of another domain, such as bookings, that run when an order is created or changed. */
type OrderHook = {
  /** Runs before the order is saved. Throws a `Refusal` if the order is not allowed. */
  check?: (order: TillOrder, priced: PricedOrder) => void;
  /** Runs after the order was saved. The result is added to the `data` of the response. */
  placed?: (order: TillOrder, sale: Row, savedLines: Row[]) => Record<string, unknown> | undefined;
  /** Runs after the status of an order has changed, for example to paid, cancelled or delivered. */
  moved?: (sale: Row, before: string) => void;
  /** Runs when the open balance of a booking has been paid or waived. */
  collected?: (sale: Row) => void;
  /** Runs after lines of an order were refunded. `refund` contains these `items` and the `money_amount`. */
  refunded?: (sale: Row, refund: Row) => void;
};

const hooks = new WeakMap<Shop, OrderHook[]>();

export const orderHooks = (shop: Shop): OrderHook[] => hooks.get(shop) ?? [];
export const onOrder = (shop: Shop, hook: OrderHook) => void hooks.set(shop, [...orderHooks(shop), hook]);
