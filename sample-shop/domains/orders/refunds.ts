/*
 * Refunds sold orders in full or in part and previews such refunds. Both routes rely on
 * quoteRefund, which checks the chosen items and works out the amounts without writing, so a
 * preview and a real refund agree. refundSale then updates the lines, sale, points and stock,
 * stores the refund and informs the hooks and the customer. The refunded counts on the lines and
 * the sale limit what later refunds can return.
 */
import { formatIdr } from '@/lib/numbers/money';
import { sumOf } from '@/lib/numbers/number';
import { tellCustomer } from '../../books/customerMessages';
import { orderHooks } from '../../books/orderHooks';
import { checkQuantity } from '../../books/orderPricing';
import { passSoldBy, valueLeft } from '../../books/passRecords';
import { announce, isSold, linesOf } from '../../books/saleRecords';
import { moveStock, tracksStock } from '../../books/stockLevels';
import { bodyOf, type Domain, invalid, ok, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

type Choice = { items: { sales_detail_id: number; qty: number }[]; include_shipping?: boolean };
type Refund = Choice & { restock?: boolean; method?: string; reason?: string | null; amount?: number };

/** The money that was paid for the goods, without points, passes, the delivery fee and the payment fee. */
const paidForGoods = (sale: Row): number => Math.max(0, sale.gross_total - sale.delivery_fee - sale.fee);
/**
 * Based on the money handed back so far, which can differ from the quotes because a request may
 * set its own amount.
 */
const moneyLeft = (sale: Row): number => sale.gross_total - sale.refunded_amount;
const shippingLeft = (sale: Row): number => Math.min(sale.delivery_fee - sale.refunded_delivery_fee, moneyLeft(sale));

/** Returns the part of `amount` that belongs to some of the units sold. For each line, `piecesOf` returns their number. */
function partOf(amount: number, lines: Row[], piecesOf: (line: Row) => number): number {
  // Weighs pieces by their price after passes. If 90,000 was paid for two pieces of 30,000 and one
  // of 40,000, one of the first is worth 90,000 * 30,000 / 100,000 = 27,000. When all lines weigh
  // nothing, 0 / 0 gives NaN and the result falls back to 0.
  const worth = (count: (line: Row) => number) =>
    sumOf(lines, (line) => ((line.total_price - line.pass_covered_amount) / line.qty) * count(line));
  // Do not just add up the prices of the pieces, because a split bill may cost less than its lines.
  return (amount * worth(piecesOf)) / worth((line) => line.qty) || 0;
}

/** Returns the amounts of a refund without saving anything. */
function quoteRefund(store: Store, sale: Row, { items, include_shipping }: Choice) {
  if (!isSold(sale)) throw new Refusal(409, 'ORDER_NOT_PAID', 'Pesanan ini belum dibayar atau sudah ditutup');
  if (!Array.isArray(items) || items.length === 0) throw new Refusal(422, 'ITEMS_REQUIRED', 'Pilih barang yang dikembalikan');
  const lines = linesOf(store, sale);
  const back = new Map<Row, number>();
  for (const { sales_detail_id, qty } of items) {
    checkQuantity(qty);
    const line = lines.find(({ id }) => id === sales_detail_id);
    // Adds up repeated entries for one line before the limit is checked. With 3 bought and 1
    // refunded, entries of 1 and 2 make 3, which exceeds the 2 left, though each alone would pass.
    const pieces = qty + (back.get(line!) ?? 0);
    if (!line || pieces > line.qty - line.refunded_qty) throw new Refusal(422, 'REFUND_TOO_MUCH', 'Jumlah melebihi yang dibeli');
    back.set(line, pieces);
  }
  // Round the total of all refunds instead of each refund, so that rounding errors do not add up.
  const owedOf = (amount: number) =>
    Math.round(partOf(amount, lines, (line) => line.refunded_qty + (back.get(line) ?? 0))) -
    Math.round(partOf(amount, lines, (line) => line.refunded_qty));
  const shipping = include_shipping ? shippingLeft(sale) : 0;
  // The cap matters when an earlier refund paid more than its quote, leaving less money than the
  // remaining goods are worth.
  const money_amount = Math.min(owedOf(paidForGoods(sale)) + shipping, moneyLeft(sale));
  // Spending 1000 points on three equal pieces returns 333, then 667 - 333 = 334, then 333, which
  // adds up to 1000.
  return { back, shipping, quote: { money_amount, points_returned: owedOf(sale.points_spend), points_reversed: 0 } };
}

export function refundSale(shop: Shop, shopRow: Row, sale: Row, request: Refund): Row {
  const { store } = shop;
  const { back, shipping, quote } = quoteRefund(store, sale, request);
  // The amount may be set above or below the quote. The defaults replace only undefined, so a null
  // method or amount is refused below.
  const { restock = true, method = 'CASH', reason = null, amount = quote.money_amount } = request;
  if (!['CASH', 'TRANSFER', 'OTHER'].includes(method) || !Number.isSafeInteger(amount) || amount < 0)
    throw invalid('Periksa jumlah dan cara pengembalian');
  // The last check that can refuse the request. Nothing has been written up to here, so a refused
  // refund leaves no trace.
  if (amount > moneyLeft(sale)) throw new Refusal(422, 'REFUND_TOO_MUCH', `Paling banyak ${formatIdr(moneyLeft(sale))}`);

  // Must come before the sale is changed, because refund_status is read from these counts.
  for (const [line, qty] of back) line.refunded_qty += qty;
  // FULL depends on pieces, not on money. If only 4,000 is paid back where shipping is 10,000,
  // just 4,000 counts as refunded delivery fee.
  store.change(sale, {
    refund_status: linesOf(store, sale).every((line) => line.refunded_qty === line.qty) ? 'FULL' : 'PARTIAL',
    refunded_amount: sale.refunded_amount + amount,
    refunded_delivery_fee: sale.refunded_delivery_fee + Math.min(shipping, amount),
    points_returned: sale.points_returned + quote.points_returned,
  });
  // The customer is looked up only when points are due, so a sale without a customer can be
  // refunded too.
  if (quote.points_returned) store.find('customers', sale.customer_id)!.points += quote.points_returned;
  if (restock && tracksStock(shopRow)) {
    // Copies each line with the returned count as qty, so that moveStock does not return the whole
    // line and the sold quantity stays as it was.
    const pieces = [...back].map(([line, qty]) => ({ ...line, qty }));
    moveStock(store, pieces, sale.branch_id, 1);
    for (const [line, qty] of back) line.restocked_qty = (line.restocked_qty ?? 0) + qty;
  }

  const items = [...back].map(([line, qty]) => ({ sales_detail_id: line.id, qty }));
  const about = { shop_id: shopRow.id, sales_id: sale.id, items, method, reason, restock };
  // money_amount follows the quote so that the record holds the sum really paid back.
  const refund = store.add('sales-refunds', { ...about, ...quote, money_amount: amount });
  for (const hook of orderHooks(shop)) hook.refunded?.(sale, refund);
  tellCustomer(shop, sale, 'ORDER_REFUNDED');
  return refund;
}

function quoteOrWhyNot(store: Store, sale: Row, items: string, include_shipping: boolean) {
  try {
    // Parsing happens inside the try, so malformed items give a message instead of a failed
    // request.
    return { quote: quoteRefund(store, sale, { items: JSON.parse(items), include_shipping }).quote, quote_error: null };
  } catch (error) {
    return { quote: null, quote_error: error instanceof Refusal ? error.message : 'Pilihan barang tidak terbaca' };
  }
}

export const refunds: Domain = (shop) => {
  const { api, store } = shop;

  api.get('/sales-refunds/preview', (c) => {
    const { sales_id, items = '[]', include_shipping } = c.req.query();
    const sale = shop.rowFor(shop.caller(c).shop, 'sales', sales_id);
    // unit_value counts one piece of this line and none of the others, which gives the paid worth
    // of a single piece.
    const lines = linesOf(store, sale).map((line, _, all) => {
      const pass = passSoldBy(store, line);
      return {
        sales_detail_id: line.id,
        qty: line.qty,
        remaining_qty: line.qty - line.refunded_qty,
        unit_value: partOf(paidForGoods(sale), all, (other) => Number(other === line)),
        pass: pass ? { prorated_value: valueLeft(store, pass) } : null,
      };
    });
    const quoted = quoteOrWhyNot(store, sale, items, include_shipping === '1');
    return c.json(ok({ lines, shipping_refundable: shippingLeft(sale), ...quoted }));
  });

  api.post('/sales-refunds', async (c) => {
    const { shop: shopRow } = shop.caller(c);
    const body = await bodyOf(c);
    const sale = shop.rowFor(shopRow, 'sales', body.sales_id);
    // The cast checks nothing. The request's values are tested in quoteRefund and refundSale.
    const refund = refundSale(shop, shopRow, sale, body as Refund);
    announce(shop, 'ORDER-STATUS-POS', sale);
    return c.json(ok(refund), 201);
  });
};
