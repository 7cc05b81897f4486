import type { Shop } from '../shop';
import type { Row } from '../store';

const EVENTS = {
  ORDER_PAID: ['Pesanan dibayar', 'Dikirim saat pembayaran diterima.'],
  ORDER_SHIPPED: ['Pesanan dikirim', 'Dikirim saat pesanan berangkat.'],
  ORDER_DELIVERED: ['Pesanan selesai', 'Dikirim saat pesanan diterima pelanggan.'],
  ORDER_CANCELED: ['Pesanan dibatalkan', 'Dikirim saat pesanan dibatalkan.'],
  ORDER_REFUNDED: ['Dana dikembalikan', 'Dikirim saat uang pelanggan dikembalikan.'],
};
export type CustomerEvent = keyof typeof EVENTS;

/** Returns the message settings of a shop, with the number of sent messages. Creates the settings at the first call. */
export function settingsOf({ store }: Shop, shop_id: number): Row {
  const known = store.rows('notification-settings').find((row) => row.shop_id === shop_id);
  if (known) return known;
  const events = Object.entries(EVENTS).map(([event, [label, description]]) => ({
    event,
    label,
    description,
    channels: { whatsapp: true, email: event !== 'ORDER_SHIPPED', push: false },
  }));
  const stats = { whatsapp: { sent: 0, failed: 0 }, email: { sent: 0, failed: 0 }, push: { sent: 0, failed: 0 } };
  return store.add('notification-settings', { shop_id, events, stats });
}

/** Counts the messages that a real back end would send about an order, on all channels that the shop has switched on. */
export function tellCustomer(shop: Shop, sale: Row, event: CustomerEvent) {
  const customer = shop.store.find('customers', sale.customer_id);
  if (!customer) return;
  const { events, stats } = settingsOf(shop, sale.shop_id);
  const { channels } = events.find((row: Row) => row.event === event);
  const isMobile = /^(\+?62|0)8/.test(customer.phone);
  if (channels.whatsapp) stats.whatsapp[isMobile ? 'sent' : 'failed'] += 1;
  if (channels.email && customer.email) stats.email.sent += 1;
  // No sample customer has an app that receives push messages.
  if (channels.push) stats.push.failed += 1;
}
