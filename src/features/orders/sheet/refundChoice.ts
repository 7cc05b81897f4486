import { num } from '@/lib/numbers/number';
import type { RefundableLine, RefundItem, RefundMethod, SaleRefundRequest } from '../detailApi';

export type RefundChoice = {
  /** By the line's id. */
  quantities: Record<number, number>;
  method: RefundMethod;
  restock: boolean;
  includeShipping: boolean;
  reason: string;
  /** Digits; empty for the quoted amount. */
  amount: string;
};

export const NOTHING_CHOSEN = { quantities: {}, reason: '', amount: '' };
export const FIRST_CHOICE: RefundChoice = { ...NOTHING_CHOSEN, method: 'CASH', restock: true, includeShipping: false };

/** Whole pieces, and no more than are left: also when fewer are left than when the number was typed. */
export const piecesOf = (typed: unknown, line: RefundableLine): number =>
  Math.max(0, Math.min(Math.floor(num(typed)), num(line.remaining_qty)));

/** In the order of the lines' ids, so that one choice is always one question to the back end. */
export const refundItems = ({ quantities }: RefundChoice, lines: readonly RefundableLine[]): RefundItem[] =>
  lines
    .map((line) => ({ sales_detail_id: Number(line.sales_detail_id), qty: piecesOf(quantities[line.sales_detail_id], line) }))
    .filter(({ qty }) => qty > 0)
    .sort((a, b) => a.sales_detail_id - b.sales_detail_id);

export const refundRequest = (sales_id: number, items: RefundItem[], choice: RefundChoice): SaleRefundRequest => ({
  sales_id,
  items,
  method: choice.method,
  reason: choice.reason.trim() || null,
  restock: choice.restock,
  include_shipping: choice.includeShipping,
  ...(choice.amount !== '' && { amount: Number(choice.amount) }),
});
