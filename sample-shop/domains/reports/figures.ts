import type { Context } from 'hono';
import { addDays, isIsoDay, shopToday } from '@/lib/time/dates';
import type { Row, Store } from '../../store';

/** The first and the last day of a report in the shop's time zone. */
export type Days = { from: string; to: string };

/** Returns the days in a request, or the last `period` days if the request contains none. */
export function requestedDays(c: Context, shopRow: Row): Days {
  const named = (name: string) => [c.req.query(name) ?? ''].find(isIsoDay);
  const to = named('end_date') ?? shopToday(shopRow.timezone);
  return { from: named('start_date') ?? addDays(to, 1 - (Number(c.req.query('period')) || 30)), to };
}

export const dayOfSale = (shopRow: Row, sale: Row): string => shopToday(shopRow.timezone, Date.parse(sale.created_at));

export const ordersIn = (store: Store, shopRow: Row, { from, to }: Days): Row[] =>
  store.rows('sales').filter((sale) => {
    if (sale.shop_id !== shopRow.id) return false;
    const day = dayOfSale(shopRow, sale);
    return day >= from && day <= to;
  });

/** Returns the money of an order after refunds, and the parts of it that are not income. */
export function moneyOf(sale: Row) {
  const goods = sale.gross_total - sale.delivery_fee - sale.fee;
  const goodsKept = goods - (sale.refunded_amount - sale.refunded_delivery_fee);
  return {
    collected: sale.gross_total - sale.refunded_amount,
    tax: goods > 0 ? Math.round((sale.tax_amount * goodsKept) / goods) : 0,
    delivery: sale.delivery_fee - sale.refunded_delivery_fee,
    payment_fees: sale.fee,
  };
}

/** Returns the lines of some orders, without the returned pieces. */
export function linesKept(store: Store, orders: Row[]): Row[] {
  const wanted = new Set(orders.map((sale) => sale.id));
  return store
    .rows('sales_detail')
    .filter((line) => wanted.has(line.sales_id))
    .map((line) => ({ ...line, qty: line.qty - line.refunded_qty }));
}

/** Adds up the figures of all rows with the same key. The keys stay in the order in which they first appear. */
export function totalsBy<K, F extends Record<string, number>>(
  rows: Row[],
  keyOf: (row: Row) => K,
  figuresOf: (row: Row) => F,
): [K, F][] {
  const totals = new Map<K, F>();
  for (const row of rows) {
    const figures = figuresOf(row);
    const sofar = totals.get(keyOf(row));
    const names: (keyof F)[] = sofar ? Object.keys(figures) : [];
    for (const name of names) figures[name] = (figures[name] + sofar![name]) as F[keyof F];
    totals.set(keyOf(row), figures);
  }
  return [...totals];
}
