/*
 * Fills a shop with 90 days of orders that end at the present moment. The times are made first,
 * oldest first; each then gets a status by its distance from the newest order, an imagined content
 * and a written sale. The pieces sold on the way are collected so that the opening stock can be
 * worked out backwards from the current stock. Two refunds and a proof of payment come last,
 * because they need the finished sales.
 */
import { clockIn, dayOf, HOUR } from '@/lib/time/dates';
import { priceOrder } from '../../books/orderPricing';
import { isClosed, linesOf, notifyOfSale, writeSale } from '../../books/saleRecords';
import { tracksStock } from '../../books/stockLevels';
import { samplePicture } from '../../data/pictures';
import type { Shop } from '../../shop';
import type { Row, Store } from '../../store';
import { keepFile } from '../catalogue/media';
import { diceOf, imagineOrder, offerOf } from './imaginedOrder';
import { refundSale } from './refunds';

const DAYS = 90;

/** The lowest number of orders a day, how many more there can be, and how many of ten delivered orders were placed online. */
const PACE: Record<string, [quiet: number, more: number, online: number]> = {
  RETAIL: [5, 3, 3],
  FNB: [2, 2, 2],
  BOOKING: [1, 2, 4],
  DIGITAL: [1, 1, 10],
  RENTAL: [1, 1, 5],
};

/** The statuses of the newest orders, the newest first. Most of the older orders are delivered. */
const NEWEST = ['PAYMENT-WAITING', 'PAID', 'PENDING', 'PAID', 'ON-DELIVERY', 'DELIVERED', 'PAYMENT-WAITING', 'DELIVERED'];
/**
 * The index counts back from the newest order, which is 0. Beyond the fixed list, orders 11, 24
 * and 37 are canceled, and 17 and 46 are expired.
 */
function statusOf(index: number): string {
  if (index < NEWEST.length) return NEWEST[index];
  if (index % 13 === 11) return 'CANCELED';
  return index % 29 === 17 ? 'PAYMENT-EXPIRED' : 'DELIVERED';
}

function timesOfOrders(zone: string, perDay: () => number): number[] {
  const now = Date.now();
  const clock = clockIn(zone, now)!;
  // Takes the time of day on the shop's clock from the current minute. At 03:30Z and 10:30 in the
  // shop, this gives 17:00Z of the day before.
  const midnight = now - (now % 60_000) - (clock.getTime() - Date.parse(dayOf(clock)));
  return Array.from({ length: DAYS }, (_, i) => {
    const start = midnight - (DAYS - 1 - i) * 24 * HOUR;
    // If it is earlier than 9 o'clock, today's orders are from the last hour.
    const from = Math.max(start, Math.min(start + 8 * HOUR, now - HOUR));
    const until = Math.min(start + 21 * HOUR, now);
    // perDay throws dice, so it is called once and the result kept: the length and the divisor
    // below must be the same number.
    const count = perDay();
    // Each order sits in the middle of an equal slice. Two orders between 8:00 and 21:00 come at
    // 11:15 and 17:45, and none falls after `until`.
    return Array.from({ length: count }, (_, n) => from + ((until - from) * (n + 0.5)) / count);
  }).flat();
}

/**
 * Takes a product or a variant. Only a variant has a product_id, which decides which of the two id
 * columns are filled.
 */
export function addOpeningStock(store: Store, item: Row, qty: number, created_at: string) {
  const price = item.cost_price ?? 0;
  store.add('stock-in', {
    shop_id: item.shop_id,
    product_id: item.product_id ?? item.id,
    product_variant_id: item.product_id ? item.id : null,
    supplier_id: null,
    qty,
    price,
    total_price: qty * price,
    notes: 'Stok awal',
    created_at,
  });
}

/** Records the opening stock of each product: the current stock plus all sold pieces. */
function writeStockIn({ store }: Shop, shopRow: Row, sold: Map<Row, number>, created_at: string) {
  const ofShop = (table: string) => store.rows(table).filter((row) => row.shop_id === shopRow.id);
  const variants = ofShop('product-variants');
  // A product with variants gets no entry of its own. Its variants' entries already carry its
  // product_id, so its pieces would count twice.
  const withVariants = new Set(variants.map((variant) => variant.product_id));
  for (const item of [...ofShop('products').filter((product) => !withVariants.has(product.id)), ...variants]) {
    addOpeningStock(store, item, item.stock + (sold.get(item) ?? 0), created_at);
  }
}

/** Adds a proof of payment that a customer has just sent. */
function sendProof(shop: Shop, sale: Row) {
  const { store } = shop;
  const content = new TextEncoder().encode(samplePicture('Bukti Transfer', sale.id));
  const name = `bukti-${sale.sales_no}.svg`;
  const { key } = keepFile(shop, sale.shop_id, { prefix: 'payment-proofs', name, type: 'image/svg+xml', content });
  const now = new Date().toISOString();
  store.change(store.find('payment_customers', sale.payment_customer_id)!, {
    proof_url: key,
    proof_uploaded_at: now,
    proof_note: '',
  });
  notifyOfSale(store, sale, 'PAYMENT-PROOF', `${sale.sales_no} sudah ditransfer`, 'Cocokkan dengan mutasi rekening.');
}

/** Creates the sales of the last 90 days. Apart from their times, they are the same in each run. */
export function writeHistory(shop: Shop, shopRow: Row) {
  const { store } = shop;
  // All random choices come from this one sequence, so an added, removed or moved throw changes
  // the orders that follow.
  const dice = diceOf(shopRow.id * 7919);
  const [quiet, more, online] = PACE[shopRow.shop_type];
  // For RETAIL this gives 5 to 8 orders a day.
  const times = timesOfOrders(shopRow.timezone, () => quiet + dice(more + 1));
  const branches = store.rows('shop-branches').filter((branch) => branch.shop_id === shopRow.id);
  const transfer = store.rows('payments').find((payment) => payment.shop_id === shopRow.id && payment.mst_payment_id === 2);
  const offer = offerOf(store, shopRow);
  const sold = new Map<Row, number>();

  const sales = times.map((time, i) => {
    const status = statusOf(times.length - 1 - i);
    // Orders in another status are always online, and no dice are thrown for them.
    const isOnline = status !== 'DELIVERED' || dice(10) < online;
    const order = imagineOrder(offer, dice, isOnline);
    if (status === 'PAYMENT-WAITING') order.payment_id = transfer?.id;
    // Closed orders keep no goods, so they must not raise the opening stock.
    if (!isClosed(status))
      for (const { id, product_varian_id, qty } of order.products) {
        const item = store.find('product-variants', product_varian_id) ?? store.find('products', id)!;
        sold.set(item, (sold.get(item) ?? 0) + qty);
      }
    // An order without a delivery method cannot be on its way, so it stays PAID. A quarter of the
    // counter sales go to the second branch, if there is one.
    return writeSale(shop, priceOrder(store, shopRow, order), {
      status: status === 'ON-DELIVERY' && !order.delivery_id ? 'PAID' : status,
      branch_id: branches[!isOnline && branches[1] && dice(4) === 0 ? 1 : 0].id,
      sold_by_name: isOnline ? null : 'Kiki Kasir',
      created_at: new Date(time).toISOString(),
    });
  });
  // Must run before the refunds, which raise the stock. With 40 left and 12 sold, the opening
  // stock is 52; after a refund of one piece it would come out as 53, and the books would no
  // longer match.
  if (tracksStock(shopRow)) writeStockIn(shop, shopRow, sold, new Date(times[0] - HOUR).toISOString());

  // Counted from the newest, these are orders 14 and 27, which statusOf makes DELIVERED. A closed
  // order could not be refunded.
  const [wholly, partly] = [sales.at(-15)!, sales.at(-28)!];
  const allOf = (sale: Row) => linesOf(store, sale).map((line) => ({ sales_detail_id: line.id, qty: line.qty }));
  refundSale(shop, shopRow, wholly, { items: allOf(wholly), include_shipping: true });
  refundSale(shop, shopRow, partly, { items: allOf(partly).slice(0, 1) });
  sendProof(shop, sales.at(-1)!);
}
