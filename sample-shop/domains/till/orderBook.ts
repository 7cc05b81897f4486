/*
 * Serves the order list of the tills and lets them cancel an order. Sales are selected by listRows
 * with fixed relations, and then tillShape turns each into the form the till reads.
 */
import { changeSaleStatus, isSold } from '../../books/saleRecords';
import { listRows } from '../../list';
import { type Domain, ok, Refusal } from '../../shop';
import { one, type Row, type Store } from '../../store';
import { trxOf } from '../orders/paymentGateway';
import { tableOf } from '../restaurant/tables';

/**
 * Follows the address from village up to province. The first step works through the link that
 * orderBook sets up for customers.
 */
const CUSTOMER = 'customers.location_villages.location_districts.location_cities.location_provinces';
const LINES =
  'sales_detail.[products.[product_images,digital_assets],product_variants.digital_assets,booking_sessions,booking_details]';
const RELATIONS = `[${CUSTOMER},payment_customers.payments.mst_payments,deliveries.mst_deliveries,${LINES}]`;

function tillShape(store: Store, sale: Row): Row {
  // False unless the shop type is DIGITAL. For a digital sale the files count as released once
  // isSold accepts it, and as pending before.
  const files = sale.shop_type === 'DIGITAL' && { status: isSold(sale) ? 'released' : 'pending', release_trigger: 'PAID' };
  // Returns a new object and leaves the stored sale alone. A time ending in T08:30:15.000Z becomes
  // 08:30:15 after a space. Stored metadata is spread last, so its own digital_fulfillment would
  // win.
  return {
    ...sale,
    // The back end writes times in UTC, but without a time zone.
    created_at: sale.created_at.slice(0, 19).replace('T', ' '),
    delivery_fee: { fee: sale.delivery_fee },
    customer_address: sale.address,
    fnb_sales: sale.fnb_sales && { ...sale.fnb_sales, fnb_table: tableOf(store, sale) ?? null },
    metadata: files ? { digital_fulfillment: files, ...sale.metadata } : sale.metadata,
    // Draw the QR code only for unpaid orders, because drawing is slow.
    trx: sale.status === 'PAYMENT-WAITING' ? trxOf(store, sale) : null,
  };
}

/** The orders of a shop, for the order list of its tills. */
export const orderBook: Domain = (shop) => {
  const { api, store } = shop;
  store.link('customers', { location_villages: one('mst-location-villages', 'location_village_id') });

  api.get('/pos/order', (c) => {
    const query = new URL(c.req.url).searchParams;
    query.set('$relations', RELATIONS);
    const { data, metadata } = listRows(store, 'sales', [...store.where('sales', 'shop_id', shop.caller(c).shop.id)], query);
    // Shaping follows the selection, so filters see the stored values and no QR code is drawn for
    // orders left out.
    const orders = data.map((sale) => tillShape(store, sale));
    return c.json(ok(orders, { metadata }));
  });

  api.post('/pos/order/cancel/:id{[0-9]+}', (c) => {
    const { shop: shopRow } = shop.caller(c);
    const sale = shop.rowFor(shopRow, 'sales', c.req.param('id'));
    // Refuses before changeSaleStatus is reached, so a delivered order stays as it is.
    if (sale.status === 'DELIVERED') throw new Refusal(409, 'STATUS_PASSED', 'Order is already DELIVERED');
    return c.json(ok(changeSaleStatus(shop, shopRow, sale, 'CANCELED')));
  });
};
