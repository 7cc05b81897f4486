/*
 * Keeps flash sales and the products in them, and counts how many pieces of each item were sold.
 * The sales go through the generic resource, while items have routes of their own that check them
 * against the shop and product. Sold counts start at zero for items added by request and then move
 * through the order hooks: up when an order is placed, down when it is closed. Sample sales are
 * added first, at times relative to start-up.
 */
import { clockIn, formatClock, HOUR, readInstant } from '@/lib/time/dates';
import { onOrder } from '../../books/orderHooks';
import { isClosed, linesOf } from '../../books/saleRecords';
import { resource } from '../../resource';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import { many, one, type Row, type Store } from '../../store';

const ITEMS = 'flash-sales-details';

/** `from` and `to` are hours from now. */
const SAMPLES: [shop: number, name: string, from: number, to: number, on: number, products: string[]][] = [
  [1, 'Kilat Camilan Sore', -3, 6, 1, ['Wafer Cokelat 120 g', 'Biskuit Kelapa 300 g']],
  [1, 'Pekan Bersih Rumah', -40, 80, 1, ['Pembersih Lantai 780 ml', 'Sabun Cuci Piring 750 ml']],
  [1, 'Gajian Hemat', 72, 96, 1, ['Beras Pandan Wangi 5 kg', 'Minyak Goreng 2 L', 'Gula Pasir 1 kg']],
  [1, 'Promo Musim Hujan', -24, 120, 0, ['Payung Lipat']],
  [1, 'Diskon Akhir Pekan', -200, -152, 1, ['Kopi Saset Isi 10']],
  [2, 'Jam Santai', -1, 4, 1, ['Bandrek Hangat']],
];

function addSamples(store: Store) {
  for (const [shop_id, flash_sale_name, from, to, is_active, names] of SAMPLES) {
    // The dates are stored as local clock times without a zone, so "now" is first turned into the
    // clock of the shop.
    const now = clockIn(store.find('shops', shop_id)!.timezone, Date.now())!.getTime();
    // Minutes are cut off by the fixed ":00". At 14:20, a sale from -3 to 6 runs from 11:00 to
    // 20:00.
    const [start_date, end_date] = [from, to].map((hours) => formatClock(new Date(now + hours * HOUR), 'YYYY-MM-DD HH:00', 'id'));
    const description = 'Harga spesial selama persediaan masih ada.';
    const sale = store.add('flash-sales', { shop_id, flash_sale_name, description, start_date, end_date, is_active });
    // Prices are 80% of the normal price, rounded to 500: 78000 gives 62400 and then 62500. A sale
    // with a start before now begins with 6 of its 20 pieces sold.
    for (const product of store.where('products', 'shop_id', shop_id).filter((row) => names.includes(row.product_name)))
      store.add(ITEMS, {
        shop_id,
        flash_sale_id: sale.id,
        product_id: product.id,
        product_variant_id: null,
        price: Math.round((product.price * 0.8) / 500) * 500,
        stock_qty: 20,
        sold_qty: from < 0 ? 6 : 0,
        limit_per_user: 3,
      });
  }
}

/** Flash sales and their items. `books/prices.ts` applies the prices of the items. */
export const flashSales: Domain = (shop) => {
  const { api, store } = shop;
  addSamples(store);
  store.link(ITEMS, { products: one('products', 'product_id'), product_variants: one('product-variants', 'product_variant_id') });

  resource(shop, 'flash-sales', {
    links: { flash_sales_details: many(ITEMS, 'flash_sale_id') },
    // A time that can't be read is refused like a wrong order, and so are equal times, because a
    // sale needs some length.
    check({ start_date, end_date }) {
      const [start, end] = [start_date, end_date].map((time) => readInstant(String(time)));
      if (!start || !end || end <= start) throw new Refusal(422, 'FLASH_SALE_DATES', 'Waktu selesai harus setelah waktu mulai');
    },
  });

  /** Ignores the number of sold pieces in the request, because the back end counts the sold pieces itself. */
  function columnsOf(sale: Row, { product_id, product_variant_id = null, price, stock_qty, limit_per_user }: Partial<Row>) {
    // An item without a variant covers the product itself. A variant has to belong to the product
    // that was sent, not just exist.
    const isOfProduct = !product_variant_id || store.find('product-variants', product_variant_id)?.product_id === product_id;
    if (store.find('products', product_id)?.shop_id !== sale.shop_id || !isOfProduct)
      throw new Refusal(422, 'PRODUCT_UNKNOWN', 'Produk tidak ditemukan');
    // Written as a negation so that a missing or unreadable price is refused too: comparisons with
    // undefined or NaN are false.
    if (!(price > 0)) throw new Refusal(422, 'PRICE_INVALID', 'Harga flash harus lebih dari 0');
    return { shop_id: sale.shop_id, flash_sale_id: sale.id, product_id, product_variant_id, price, stock_qty, limit_per_user };
  }

  api.post('/flash-sales-detail', async (c) => {
    const body = await bodyOf(c);
    const sale = shop.rowFor(shop.caller(c).shop, 'flash-sales', String(body.flash_sale_id));
    return c.json(ok(store.add(ITEMS, { ...columnsOf(sale, body), sold_qty: 0 })), 201);
  });

  /** Saves all items of a flash sale together. If one item is refused, saves nothing. */
  api.post('/flash-sale-detail/update/:id{[0-9]+}', async (c) => {
    const sale = shop.rowFor(shop.caller(c).shop, 'flash-sales', c.req.param('id'));
    const itemsNow = () => store.live(ITEMS, 'flash_sale_id', sale.id);
    const { flash_sales_details = [] } = await bodyOf(c);
    // Checks the whole list before the loop below writes the first row. columnsOf throws on a bad
    // item, so joining the two steps would leave the earlier items saved.
    const changes = (flash_sales_details as Row[]).map((sent) => ({
      sent,
      columns: sent.is_deleted ? { deleted_at: new Date().toISOString() } : columnsOf(sale, sent),
    }));
    for (const { sent, columns } of changes) {
      // Looks among the live items of this sale, so an id that belongs to another sale matches
      // nothing and can't be changed from here.
      const stored = itemsNow().find(({ id }) => id === sent.id);
      // The columns don't include sold_qty, so an edited item keeps its count. An unknown item is
      // added only if it is marked as new, and skipped otherwise.
      if (stored) store.change(stored, columns);
      else if (sent.is_new && !sent.is_deleted) store.add(ITEMS, { ...columns, sold_qty: 0 });
    }
    return c.json(ok(itemsNow()));
  });

  // Adds or takes back the quantities of order lines. A line without a matching flash sale item
  // finds no row and is passed over.
  function countSold(lines: readonly Row[], sign: 1 | -1) {
    for (const line of lines) {
      const item = store.find(ITEMS, line.flash_sale_detail_id);
      if (item) store.change(item, { sold_qty: item.sold_qty + sign * line.qty });
    }
  }
  // The pieces go back only when a sale passes from open to closed, so a move between two closed
  // statuses doesn't return them twice. With 18 sold, an order of 2 makes 20, and closing it makes
  // 18 again.
  onOrder(shop, {
    placed: (_order, _sale, details) => void countSold(details, 1),
    moved(sale, before) {
      if (isClosed(sale.status) && !isClosed(before)) countSold(linesOf(store, sale), -1);
    },
  });
};
