import { Refusal, type Shop } from '../shop';
import type { Row } from '../store';
import { tellCustomer } from './notificationSettings';
import { linesOf } from './saleRecords';
import { moveStock, tracksStock } from './stock';

type Refund = { items: { sales_detail_id: number; qty: number }[]; restock?: boolean; include_shipping?: boolean };

/** Takes goods back and returns what was paid for them; the delivery fee only where that is asked for. */
export function refundSale(shop: Shop, own: Row, sale: Row, { items, restock = true, include_shipping = false }: Refund): Row {
  const { store } = shop;
  const lines = linesOf(store, sale);
  const back = items.map(({ sales_detail_id, qty }) => {
    const line = lines.find((row) => row.id === sales_detail_id);
    if (!line || qty > line.qty - line.refunded_qty) throw new Refusal(422, 'REFUND_TOO_MUCH', 'Jumlah melebihi yang dibeli');
    return { line, qty };
  });
  for (const { line, qty } of back) line.refunded_qty += qty;

  // The last refund returns what is left, so that rounding leaves nothing behind.
  const paidForGoods = sale.gross_total - sale.delivery_fee - sale.fee;
  const isAll = lines.every((line) => line.refunded_qty === line.qty);
  const share = back.reduce((sum, { line, qty }) => sum + (line.price * qty) / sale.price, 0);
  const before = sale.refunded_amount - sale.refunded_delivery_fee;
  const delivery = include_shipping ? sale.delivery_fee - sale.refunded_delivery_fee : 0;
  store.change(sale, {
    refund_status: isAll ? 'FULL' : 'PARTIAL',
    refunded_amount: sale.refunded_amount + (isAll ? paidForGoods - before : Math.round(paidForGoods * share)) + delivery,
    refunded_delivery_fee: sale.refunded_delivery_fee + delivery,
  });

  if (restock && tracksStock(own)) {
    const pieces = back.map(({ line, qty }) => ({ ...line, qty }));
    moveStock(store, pieces, sale.branch_id, 1);
  }
  tellCustomer(shop, sale, 'ORDER_REFUNDED');
  return sale;
}
