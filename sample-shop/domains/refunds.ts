/*
 * Checks a request as a whole before it writes: quantities are gathered per sale line and compared
 * with what can still come back, and then the lines, the sale and the stock change, in this order.
 * The amounts stored on the sale are running totals that include earlier refunds, while the stock
 * gets just the pieces of this call. The customer is told last.
 */
import { Refusal, type Shop } from '../shop';
import type { Row } from '../store';
import { tellCustomer } from './notificationSettings';
import { checkQuantity } from './orderPricing';
import { isSold, linesOf } from './saleRecords';
import { moveStock, tracksStock } from './stock';

type Refund = { items: { sales_detail_id: number; qty: number }[]; restock?: boolean; include_shipping?: boolean };

/** Takes goods back and returns what was paid for them; the delivery fee only where that is asked for. */
export function refundSale(shop: Shop, own: Row, sale: Row, { items, restock = true, include_shipping = false }: Refund): Row {
  const { store } = shop;
  if (!isSold(sale)) throw new Refusal(409, 'ORDER_NOT_PAID', 'Pesanan ini belum dibayar atau sudah ditutup');
  const lines = linesOf(store, sale);
  // Adds up repeated ids, so that 2 + 2 pieces of a line with 3 left count as 4 and are refused.
  const asked = new Map<number, number>();
  for (const { sales_detail_id, qty } of items) {
    checkQuantity(qty);
    asked.set(sales_detail_id, (asked.get(sales_detail_id) ?? 0) + qty);
  }
  const back = [...asked].map(([id, qty]) => {
    const line = lines.find((row) => row.id === id);
    if (!line || qty > line.qty - line.refunded_qty) throw new Refusal(422, 'REFUND_TOO_MUCH', 'Jumlah melebihi yang dibeli');
    return { line, qty };
  });
  for (const { line, qty } of back) line.refunded_qty += qty;

  // Reckoned from all that has come back so far, so that rounding leaves nothing behind. Free goods return nothing.
  const paidForGoods = sale.gross_total - sale.delivery_fee - sale.fee;
  const returned = lines.reduce((sum, line) => sum + (line.price + line.addon_price) * line.refunded_qty, 0);
  // Without the request for it, the earlier value stays, so a delivery fee once returned remains
  // in the total.
  const refunded_delivery_fee = include_shipping ? sale.delivery_fee : sale.refunded_delivery_fee;
  // If 20,000 was paid for goods priced at 30,000, returning goods worth 10,000 gives round(20,000
  // × 10,000 / 30,000) = 6,667. The `|| 0` turns the NaN of 0 / 0 into 0.
  store.change(sale, {
    refund_status: lines.every((line) => line.refunded_qty === line.qty) ? 'FULL' : 'PARTIAL',
    refunded_amount: (Math.round((paidForGoods * returned) / sale.price) || 0) + refunded_delivery_fee,
    refunded_delivery_fee,
  });

  if (restock && tracksStock(own)) {
    const pieces = back.map(({ line, qty }) => ({ ...line, qty }));
    moveStock(store, pieces, sale.branch_id, 1);
  }
  tellCustomer(shop, sale, 'ORDER_REFUNDED');
  return sale;
}
