import { qrSvg } from '@/lib/barcode/qr';
import { sumOf } from '@/lib/numbers/number';
import { COURIER_SERVICES, NEW_DELIVERY_FEES, NEW_PAYMENT_FEES } from '../../data/checkout';
import { listRows } from '../../list';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import { staffOrShopper } from '../accounts/shopperSession';
import { addDeliveries, addPayments } from '../orders/checkout';

/** The payment methods, couriers and customers for the checkout of the till, and the current rates of couriers. */
export const tillCheckout: Domain = (shop) => {
  const { api, store } = shop;
  const villages = store.rows('mst-location-villages');
  // Every third customer has an address without a village.
  for (const [i, customer] of store.rows('customers').entries())
    if (i % 3 < 2) customer.location_village_id ??= villages[i % villages.length].id;

  for (const shopRow of store.rows('shops')) {
    const printed = addPayments(store, shopRow, NEW_PAYMENT_FEES).find((payment) => payment.code === 'qris_static')!;
    let picture: string | undefined;
    // Draw the QR code only when it is needed, because drawing is slow.
    Object.defineProperty(printed.payment_account, 'url', {
      enumerable: true,
      get: () => (picture ??= `data:image/svg+xml;base64,${btoa(qrSvg(`QRIS ${shopRow.shop_username}`, 240, 2))}`),
    });
    addDeliveries(store, shopRow, NEW_DELIVERY_FEES[shopRow.shop_type]);
  }

  const lists = { payments: 'mst_payments', deliveries: 'mst_deliveries', customers: '' };
  for (const [table, relation] of Object.entries(lists))
    api.get(`/pos/${table}`, (c) => {
      const { id } = (table === 'customers' ? shop.caller(c) : staffOrShopper(shop, c)).shop;
      const query = new URL(c.req.url).searchParams;
      if (!query.has('limit')) query.set('limit', '0');
      if (relation) query.set('$relations', `[${relation}]`);
      const active = store.rows(table).filter((row) => row.shop_id === id && row.status === 1 && !row.deleted_at);
      const { data, metadata } = listRows(store, table, active, query, ['fullname', 'phone', 'email']);
      return c.json(ok(data, { metadata }));
    });

  api.post('/pos/shipping/rates', async (c) => {
    shop.caller(c);
    const { origin_postal_code: from, destination_postal_code: to, couriers, items } = await bodyOf(c);
    if (!from || !to || !Array.isArray(items)) throw new Refusal(422, 'RATE_QUERY_INVALID', 'Kode pos dan barang harus diisi');
    const kilograms = Math.ceil(sumOf(items, (item) => item.weight * item.quantity) / 1000);
    const distance = String(from)[0] === String(to)[0] ? 1 : 2;
    const pricing = COURIER_SERVICES.filter((rate) => String(couriers).split(':').includes(rate.courier_code));
    return c.json(ok({ pricing: pricing.map((rate) => ({ ...rate, price: rate.price * kilograms * distance })) }));
  });
};
