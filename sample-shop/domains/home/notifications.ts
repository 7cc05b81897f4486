import { hoursAgo } from '../../data/times';
import { resource } from '../../resource';
import { bodyOf, type Domain, ok } from '../../shop';

const STOCKED = ['RETAIL', 'FNB'];
const BOOKED = ['BOOKING', 'RENTAL'];
/** The sample notifications, newest first. Notifications without `types` are for all shops. */
const ROWS = [
  { type: 'LOW-STOCK', title: 'Kopi Bubuk hampir habis', text: 'Kopi Bubuk 250 g tersisa 3.', hours: 0.5, types: STOCKED },
  { type: 'BOOKING-COMPLETED', title: 'Kunjungan Dian selesai', text: 'Jadwal pukul 10.00.', hours: 1, types: ['BOOKING'] },
  { type: 'REVIEW-PENDING', title: 'Rina memberi 5 bintang', text: 'Setujui agar tampil di toko.', hours: 3 },
  { type: 'BOOKING-CANCELED', title: 'Tono batal datang besok', text: 'Jadwalnya kosong lagi.', hours: 5, types: BOOKED },
  { type: 'LOW-STOCK-DIGEST', title: '4 produk perlu dipesan lagi', text: 'Cek sebelum habis.', hours: 27, types: STOCKED },
  { type: 'REVIEW-PENDING', title: 'Putri memberi 4 bintang', text: 'Setujui agar tampil di toko.', hours: 52 },
];

export const notifications: Domain = (shop) => {
  const { api, store } = shop;
  // Add the oldest first, because the list is sorted by id.
  for (const { id, shop_type } of store.rows('shops'))
    for (const { title, text, hours, types, type } of [...ROWS].reverse())
      if (!types || types.includes(shop_type))
        store.add('notifications', {
          type,
          shop_id: id,
          notification_object: { title, description: text },
          recipients_read: hours > 24 ? { id } : null,
          created_at: hoursAgo(hours),
        });

  api.put('/notifications/mark-all-as-read', (c) => {
    const { id } = shop.caller(c).shop;
    for (const row of store.rows('notifications')) if (row.shop_id === id) store.change(row, { recipients_read: { id } });
    return c.json(ok(null));
  });
  api.put('/notifications/:id{[0-9]+}', async (c) => {
    const row = shop.rowFor(shop.caller(c).shop, 'notifications', c.req.param('id'));
    // The app sends this column as the text of a JSON object.
    return c.json(ok(store.change(row, { recipients_read: JSON.parse(String((await bodyOf(c)).recipients_read)) })));
  });
  resource(shop, 'notifications');

  // Stores the phones that want push messages. The sample shop cannot send push messages.
  api.post('/push-subscriptions/fcm', async (c) => {
    const { user } = shop.caller(c);
    return c.json(ok(store.add('push-subscriptions', { ...(await bodyOf(c)), user_id: user.id })));
  });
};
