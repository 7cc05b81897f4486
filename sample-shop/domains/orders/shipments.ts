/*
 * Gives orders that go by courier a waybill and answers tracking requests for it. Waybills live in
 * the order's shipping metadata; bookCourier writes them there, both for some orders of the
 * history during setup and later from the order hook. The tracking steps are not stored but
 * derived from the order's status and age at each request. The sales history has to exist before
 * this domain is set up, or no old order gets a waybill.
 */
import { HOUR } from '@/lib/time/dates';
import { onOrder } from '../../books/orderHooks';
import { isSold } from '../../books/saleRecords';
import { type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';

/** Whether this delivery method is a courier that uses waybills. */
const isCourier = (delivery?: Row) => [4, 5, 8].includes(delivery?.mst_delivery_id);

/** The tracking steps of a parcel. The first column is the order status at which a parcel reaches the step. */
const STAGES = [
  ['PAID', 'confirmed', 'Pesanan diterima kurir'],
  ['ON-DELIVERY', 'picked', 'Paket sudah dijemput dari toko'],
  ['ON-DELIVERY', 'in_transit', 'Paket dalam perjalanan ke kota tujuan'],
  ['DELIVERED', 'delivered', 'Paket diterima oleh yang bersangkutan'],
];

const shippingOf = (sale: Row) => sale.metadata?.shipping_metadata;

/** The parcels of couriers. A paid order with a courier gets a waybill, which can be tracked. */
export const shipments: Domain = (shop) => {
  const { api, store } = shop;

  function bookCourier(sale: Row) {
    const { biteship: rate, ...chosen } = shippingOf(sale) ?? {};
    const { courier_code = 'jne', courier_service_name = 'Reguler' } = rate ?? {};
    // The order's id makes the number unique: order 42 with jne gets JNE0000000042.
    const waybill_id = `${courier_code.toUpperCase()}${String(sale.id).padStart(10, '0')}`;
    const biteship = { ...rate, courier_code, courier_service_name, waybill_id, routing_code: 'CGK-10' };
    // BITESHIP is only a default, as a provider already in the metadata comes later and wins.
    // Other metadata is kept.
    sale.metadata = { ...sale.metadata, shipping_metadata: { provider: 'BITESHIP', ...chosen, biteship } };
  }

  for (const shopRow of store.rows('shops')) {
    const courier = store.where('deliveries', 'shop_id', shopRow.id).find(isCourier);
    if (!courier) continue;
    const sent = store
      .where('sales', 'shop_id', shopRow.id)
      .filter((sale) => isSold(sale) && sale.status !== 'PAID' && sale.delivery_fee > 0)
      .filter((sale) => store.find('customers', sale.customer_id)?.location_village_id);
    // Object.assign changes the stored order itself, so its delivery method matches the courier of
    // the waybill.
    for (const sale of sent.slice(-2)) bookCourier(Object.assign(sale, { delivery_id: courier.id }));
  }

  onOrder(shop, {
    moved(sale) {
      const byCourier = isCourier(store.find('deliveries', sale.delivery_id));
      // An order moves more than once. The check for an existing waybill keeps its number the same
      // throughout.
      if (byCourier && isSold(sale) && !shippingOf(sale)?.biteship?.waybill_id) bookCourier(sale);
    },
  });

  api.get('/pos/shipping/track-pos/:waybill', (c) => {
    const waybill_id = c.req.param('waybill');
    const sales = store.where('sales', 'shop_id', shop.caller(c).shop.id);
    // Searches the caller's orders alone, so another shop's waybill gets the same 404 as an
    // unknown one.
    const sale = sales.find((sale) => shippingOf(sale)?.biteship?.waybill_id === waybill_id);
    if (!sale) throw new Refusal(404, 'NOT_FOUND', 'Nomor resi tidak ditemukan', { error: 'Nomor resi tidak ditemukan' });

    // ON-DELIVERY is last found at index 2, so three steps are reached. A status that is not in
    // the table, such as CANCELED, gives -1 and is raised to 0, which leaves the first step.
    const reached = STAGES.slice(0, Math.max(0, STAGES.map(([from]) => from).lastIndexOf(sale.status)) + 1);
    const ordered = Date.parse(sale.created_at);
    // Steps are four hours apart, or closer for a recent order so that none lies in the future.
    // Three steps of an order from six hours ago are two hours apart.
    const step = Math.min(4 * HOUR, (Date.now() - ordered) / reached.length);
    const history = reached
      .map(([, status, note], i) => ({ status, note, updated_at: new Date(ordered + i * step).toISOString() }))
      .reverse();
    const destination = { contact_name: store.find('customers', sale.customer_id)?.fullname, address: sale.address };
    const courier = { company: shippingOf(sale).biteship.courier_code };
    return c.json(ok({ waybill_id, courier, destination, status: history[0].status, history }));
  });
};
