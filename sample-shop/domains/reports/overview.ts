/*
 * Turns the orders of a shop into one object with key figures, chart series and ranked lists.
 * `overviewOf` picks the orders of the requested days once, narrows them to the paid ones, and
 * derives lines, customers and most charts from that list, by grouping with `totalsBy` and
 * spreading the sums into rows. Money is net of refunds, and returned pieces are left out. The
 * figures for today, the stock, the product count and the active promotions do not depend on the
 * requested days.
 */
import { sumOf } from '@/lib/numbers/number';
import { addDays, clockIn, shopToday } from '@/lib/time/dates';
import { isVirtual } from '../../books/bundleFigures';
import { isSold } from '../../books/saleRecords';
import { stockAlerts, tracksStock } from '../../books/stockLevels';
import type { Row, Store } from '../../store';
import { type Days, dayOfSale, linesKept, moneyOf, ordersIn, totalsBy } from './figures';

const RANKED = 10;

/**
 * The constant 1 makes `totalsBy` count orders while it adds up the money: three orders in a group
 * give 1 + 1 + 1 = 3.
 */
const orderFigures = (sale: Row) => ({
  total_orders: 1,
  revenue: moneyOf(sale).collected,
  delivery_fee: moneyOf(sale).delivery,
  discount_amount: sale.coupon_price,
});
/**
 * Expects lines from `linesKept`, whose `qty` is already reduced by returns: 3 sold at 20,000 with
 * 1 returned give 2 pieces and 40,000.
 */
const lineFigures = (line: Row) => ({ revenue: line.price * line.qty, qty: line.qty });
const highestFirst = (a: { revenue: number }, b: { revenue: number }) => b.revenue - a.revenue;

/** Returns a row for each day, even for days without a sale. */
function trendOf(shopRow: Row, sold: Row[], { from, to }: Days) {
  const byDay = new Map(totalsBy(sold, (sale) => dayOfSale(shopRow, sale), orderFigures));
  const rows = [];
  // ISO days sort as text in the order of the calendar, so `<=` works on the strings. If `from` is
  // after `to`, the list is empty.
  for (let date = from; date <= to; date = addDays(date, 1)) {
    // A day without a paid order has no entry in the map, and the defaults give it a row of zeros.
    const { total_orders = 0, revenue = 0 } = byDay.get(date) ?? {};
    rows.push({ date, total_orders, gross_revenue: revenue });
  }
  return rows;
}

/** Returns a row for each hour of today until now. */
function hoursOf({ timezone }: Row, soldToday: Row[]) {
  // The hour of the shop's clock is read from the UTC fields of what `clockIn` returns. The plain
  // local getters would mix in the time zone of the machine.
  const hourAt = (instant: number) => clockIn(timezone, instant)!.getUTCHours();
  const hours = soldToday.map((sale) => hourAt(Date.parse(sale.created_at)));
  // The length is the current hour plus one, because hours start at 0: at 14:20 there are 15 rows,
  // from 0 to 14.
  return Array.from({ length: hourAt(Date.now()) + 1 }, (_, hour) => ({
    hour,
    total_orders: hours.filter((other) => other === hour).length,
  }));
}

/** Returns the figures of a shop for some days. Only paid orders count, except in `sales_by_status`. */
export function overviewOf(store: Store, shopRow: Row, days: Days) {
  const ofShop = (table: string) => store.live(table, 'shop_id', shopRow.id);
  const revenueOf = (orders: Row[]) => sumOf(orders, (sale) => moneyOf(sale).collected);
  const today = shopToday(shopRow.timezone);
  const orders = ordersIn(store, shopRow, days);
  const sold = orders.filter(isSold);
  // Read from the store again and not taken from `orders`, because the requested days may not
  // include today.
  const soldToday = ordersIn(store, shopRow, { from: today, to: today }).filter(isSold);
  const gross_revenue = revenueOf(sold);

  /** Groups the paid orders by a column, such as the coupon. */
  const totalsOf = <T>(column: string, table: string, show: (row: Row) => T) =>
    totalsBy(
      sold.filter((sale) => sale[column]),
      (sale) => sale[column],
      orderFigures,
    ).map(([id, totals]) => ({ ...show(store.find(table, id)!), ...totals }));
  // Orders without a customer are dropped before the grouping, so the length of this list is the
  // number of different customers who bought something.
  const customers = totalsOf('customer_id', 'customers', ({ fullname, email, phone }) => ({
    customer_name: fullname,
    email,
    phone,
  }));

  const products = ofShop('products');
  // Ingredients and virtual products count as 0, so their stock does not raise the total.
  const pieces = sumOf(products, (row) => (row.is_ingredient || isVirtual(row) ? 0 : row.stock));
  const lines = linesKept(store, sold);
  // Gives the row itself, which `top_products` uses as its key. Two products with the same name
  // thus stay apart, as long as the store gives the same object for the same id.
  const productOf = (line: Row) => store.find('products', line.product_id)!;
  const categoryOf = (product: Row) =>
    store.find('product-categories', product.product_category_id)?.product_category_name ?? 'Tanpa kategori';
  const alerts = stockAlerts(store, shopRow);
  // The alerts cover both low and empty stock. With 5 alerts, 2 of them out of stock, the key
  // figures show 2 as out and 5 - 2 = 3 as low.
  const out = alerts.filter((alert) => alert.is_out).length;
  // A coupon without an end date stays active, and one that ends today still counts.
  const promotions = ofShop('coupons').filter((coupon) => !coupon.expired_date_claim || coupon.expired_date_claim >= today);

  // Without paid orders the average is 0 / 0, which is NaN, and `|| 0` makes it 0.
  return {
    kpis: {
      gross_revenue,
      total_orders: sold.length,
      average_order_value: Math.round(gross_revenue / sold.length) || 0,
      items_sold: sumOf(lines, 'qty'),
      unique_customers: customers.length,
      today_revenue: revenueOf(soldToday),
      today_orders: soldToday.length,
      low_stock_products: alerts.length - out,
      out_of_stock_products: out,
      total_stock: tracksStock(shopRow) ? pieces : 0,
      total_products: products.length,
      total_payments: sold.filter((sale) => sale.payment_id).length,
      active_promotions: promotions.length,
      total_deliveries: sold.filter((sale) => sale.delivery_id).length,
    },
    charts: {
      sales_trend: trendOf(shopRow, sold, days),
      sales_by_status: totalsBy(
        orders,
        (sale) => sale.status,
        (sale) => ({ total: 1, revenue: isSold(sale) ? moneyOf(sale).collected : 0 }),
      ).map(([status, totals]) => ({ status, ...totals })),
      revenue_by_category: totalsBy(lines, (line) => categoryOf(productOf(line)), lineFigures)
        .map(([product_category_name, totals]) => ({ product_category_name, ...totals }))
        .sort(highestFirst),
      sales_by_hour_today: hoursOf(shopRow, soldToday),
      payment_summary: totalsBy(sold, (sale) => sale.payment_id, orderFigures).map(([id, totals]) => ({
        // An order may have no payment method, for example if passes or points have paid for everything.
        payment_name: store.find('payments', id)?.payment_name ?? 'Tanpa pembayaran',
        status: 'PAID',
        ...totals,
      })),
      promotion_summary: totalsOf('coupon_id', 'coupons', ({ coupon_name }) => ({ promotion_name: coupon_name })),
      delivery_summary: totalsOf('delivery_id', 'deliveries', ({ delivery_name }) => ({ delivery_name })),
    },
    top_products: totalsBy(lines, productOf, lineFigures)
      .map(([row, totals]) => ({ product_name: row.product_name, category_name: categoryOf(row), ...totals }))
      .sort(highestFirst)
      .slice(0, RANKED),
    top_customers: customers.sort(highestFirst).slice(0, RANKED),
    low_stock_products: alerts.map(({ name, variant_name, sku, stock }) => ({
      product_name: variant_name ? `${name} · ${variant_name}` : name,
      sku,
      stock,
    })),
  };
}
