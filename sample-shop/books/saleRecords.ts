/*
 * Stores sales and moves them through their statuses. A new order is priced, its goods leave the
 * stock, and the payment, sale and lines are written before the shop is notified; orders from the
 * till also settle points and run the hooks. Later changes go through `changeSaleStatus`, which
 * puts goods back when a sale closes. It does not call `checkStep`, so a caller that must refuse
 * backward steps calls that first.
 */
import { formatIdr } from '@/lib/numbers/money';
import { Refusal, type Shop } from '../shop';
import type { Row, Store } from '../store';
import { type CustomerEvent, tellCustomer } from './customerMessages';
import { orderHooks, type TillOrder } from './orderHooks';
import { type PricedOrder, priceOrder, type SaleOrder } from './orderPricing';
import { moveStock, tracksStock } from './stockLevels';

/** The facts about a sale that are not in the order. */
type Circumstances = {
  branch_id: number;
  status?: string;
  sold_by_id?: number;
  sold_by_name?: string | null;
  created_at?: string;
};

/**
 * A user without a branch gives a null `branch_id`, which `recordSale` replaces with the main
 * branch.
 */
export const soldBy = ({ id, branch_id, staff_name, fullname }: Row) => ({
  branch_id,
  sold_by_id: id,
  sold_by_name: staff_name ?? fullname,
});

/**
 * The order matters: `checkStep` compares positions in this list to recognise a step back.
 */
const PAID = ['PAID', 'ON-DELIVERY', 'DELIVERED'];
export const isSold = (sale: Row): boolean => PAID.includes(sale.status);
const STATUSES = [...PAID, 'PAYMENT-WAITING', 'PENDING', 'CANCELED', 'PAYMENT-EXPIRED'];
export const isClosed = (status: string): boolean => status === 'CANCELED' || status === 'PAYMENT-EXPIRED';

/**
 * A status without an entry, such as PAYMENT-EXPIRED, sends the customer no message.
 */
const EVENTS: Partial<Record<string, CustomerEvent>> = {
  PAID: 'ORDER_PAID',
  'ON-DELIVERY': 'ORDER_SHIPPED',
  DELIVERED: 'ORDER_DELIVERED',
  CANCELED: 'ORDER_CANCELED',
};

export const linesOf = (store: Store, sale: Row): Row[] => [...store.where('sales_detail', 'sales_id', sale.id)];

/** Saves the rows of an order without changing the stock. `created_at` can be a time in the past. */
export function writeSale(shop: Shop, { sale: order, lines }: PricedOrder, about: Circumstances): Row {
  const { store } = shop;
  const { branch_id, status = 'PAYMENT-WAITING', sold_by_name = null, created_at = new Date().toISOString() } = about;
  const times = { created_at, updated_at: created_at };
  // A sale that is saved as already paid counts as paid at its creation time, even if that lies in
  // the past.
  const paid_at = PAID.includes(status) ? created_at : null;
  const { payment_id, fee } = order;
  // The payment is added before the sale, because the sale stores its id.
  const payment = store.add('payment_customers', { ...times, payment_id, fee, paid_at, payment_date: paid_at, proof_url: null });

  // The spread order decides who wins: a `sold_by_id` in the order replaces the one from `about`,
  // while status, branch and seller name here replace those in the order.
  const sale = store.add('sales', {
    sold_by_id: about.sold_by_id,
    ...order,
    ...times,
    status,
    branch_id,
    sold_by_name,
    payment_customer_id: payment.id,
  });
  // The number needs the id, which exists only after the row is added. Id 25 gives INV-10025.
  sale.sales_no = `INV-${10_000 + sale.id}`;
  for (const line of lines) store.add('sales_detail', { ...line, ...times, sales_id: sale.id });
  const event = EVENTS[status];
  if (event) tellCustomer(shop, sale, event);
  return sale;
}

export function announce(shop: Shop, event: string, { id, shop_id, customer_id, sales_no, status }: Row) {
  const customer_name = shop.store.find('customers', customer_id)?.fullname ?? null;
  const payload = { id, sales_id: id, sales_no, customer_name, status };
  shop.announce(`${event}-${shop_id}`, payload);
  // A status change also goes to a channel for the single sale: sale 25 of shop 3 uses
  // ORDER-STATUS-POS-3 and ORDER-STATUS-POS-3-25.
  if (event === 'ORDER-STATUS-POS') shop.announce(`${event}-${shop_id}-${id}`, payload);
}

export const notifyOfSale = (store: Store, { id, shop_id }: Row, type: string, title: string, description: string) =>
  store.add('notifications', {
    shop_id,
    type,
    reference_id: id,
    sales_id: id,
    notification_object: { title, description },
    recipients_read: null,
  });

/**
 * The shop must have a main branch. Without one, reading `id` throws.
 */
export const mainBranchOf = (store: Store, shopRow: Row): number =>
  store.rows('shop-branches').find((branch) => branch.shop_id === shopRow.id && branch.is_main)!.id;

/** Saves a new order, takes its goods from the stock, and notifies the shop. */
export function recordSale(shop: Shop, shopRow: Row, order: SaleOrder, about: Partial<Circumstances> = {}): Row {
  const priced = priceOrder(shop.store, shopRow, order);
  const branch_id = about.branch_id ?? mainBranchOf(shop.store, shopRow);
  // The stock moves before anything is written, so an error here leaves no sale behind. Unpaid
  // orders take their goods too.
  if (tracksStock(shopRow)) moveStock(shop.store, priced.lines, branch_id, -1);
  const sale = writeSale(shop, priced, { ...about, branch_id });
  notifyOfSale(shop.store, sale, 'ORDER-NEW', `Pesanan ${sale.sales_no} masuk`, `Total ${formatIdr(sale.gross_total)}.`);
  announce(shop, 'ORDER-NEW', sale);
  return sale;
}

/** Saves an order that the hooks have checked, and calls the `placed` of each hook. Returns the `data` of the response. */
export function placeOrder(shop: Shop, order: TillOrder, saleOrder: SaleOrder, isFree: boolean): Row {
  // An undefined status lets the default in `writeSale` apply, so an order that is not free starts
  // as PAYMENT-WAITING.
  const sale = recordSale(shop, order.shopRow, saleOrder, { ...soldBy(order.user), status: isFree ? 'PAID' : undefined });
  if (order.customer) order.customer.points -= sale.points_spend;
  const details = linesOf(shop.store, sale);
  const extras = orderHooks(shop).map((hook) => hook.placed?.(order, sale, details));
  // The hooks' extra fields go into a copy, so they reach the response but not the stored sale. A
  // hook without `placed` adds nothing, and a later hook wins over an earlier one.
  return Object.assign({ ...sale, sales_id: sale.id }, ...extras);
}

/**
 * Refuses an earlier status, and a second payment. The user of a device that still shows the old status could otherwise reopen a
 * paid order, or take the money twice.
 */
export function checkStep(sale: Row, status: string) {
  // Statuses outside `PAID` have position -1. DELIVERED to PAID is a step back (0 < 2), but
  // PENDING to PAYMENT-WAITING is not (-1 < -1). Closing is exempt, and an unknown status is left
  // for `changeSaleStatus` to refuse.
  const isBack = !isClosed(status) && PAID.indexOf(status) < PAID.indexOf(sale.status) && STATUSES.includes(status);
  if (isBack || (status === 'PAID' && isSold(sale))) throw new Refusal(409, 'STATUS_PASSED', `Order is already ${sale.status}`);
}

export function changeSaleStatus(shop: Shop, shopRow: Row, sale: Row, status: string): Row {
  const { store } = shop;
  if (!STATUSES.includes(status)) throw new Refusal(422, 'STATUS_UNKNOWN', 'Status pesanan tidak dikenal');
  // This comes before the check for an equal status, so canceling twice is refused and the goods
  // cannot return to the stock twice.
  if (isClosed(sale.status)) throw new Refusal(409, 'ORDER_CLOSED', 'Pesanan ini sudah ditutup');
  if (sale.status === status) return sale;
  if (isClosed(status) && tracksStock(shopRow)) {
    // Refunded pieces are left out: a line of 5 with 2 refunded returns 3. The copies keep the
    // stored quantities unchanged.
    const goodsToReturn = linesOf(store, sale).map((line) => ({ ...line, qty: line.qty - line.refunded_qty }));
    moveStock(store, goodsToReturn, sale.branch_id, 1);
  }
  // Read the old status now, because the change below updates this same row and the hooks need
  // both.
  const before = sale.status;
  store.change(sale, { status });
  const payment = store.find('payment_customers', sale.payment_customer_id)!;
  // Only the first sold status sets the payment time. A sale that skips PAID and goes straight to
  // DELIVERED gets it too.
  if (isSold(sale) && !payment.paid_at) store.change(payment, { paid_at: sale.updated_at, payment_date: sale.updated_at });
  const event = EVENTS[status];
  if (event) tellCustomer(shop, sale, event);
  for (const hook of orderHooks(shop)) hook.moved?.(sale, before);
  announce(shop, 'ORDER-STATUS-POS', sale);
  return sale;
}
