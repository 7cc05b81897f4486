/*
 * Stores the platform's announcements at start-up and serves those meant for the requested type of
 * shop.
 */
import { hoursAgo } from '../../data/times';
import { type Domain, ok } from '../../shop';

/** Announcements of the platform to all shops. */
const BROADCASTS = [
  {
    title: 'Laporan laba rugi sudah hadir',
    body: 'Lihat untung bersih toko Anda.',
    level: 'info',
    dismissible: true,
    hours: 30,
  },
];

export const broadcasts: Domain = (shop) => {
  const { api, store } = shop;
  // `hours` is turned into a start time and is not stored itself.
  for (const { hours, ...broadcast } of BROADCASTS) store.add('broadcasts', { ...broadcast, starts_at: hoursAgo(hours) });

  api.get('/platform/broadcasts', (c) => {
    shop.caller(c);
    const type = c.req.query('shop_type') ?? '';
    // An announcement without `shop_types` goes to every shop, even when the request names no
    // type.
    const rows = store.rows('broadcasts').filter((row) => !row.shop_types || row.shop_types.includes(type));
    return c.json(
      ok(rows.map(({ id, title, body, level, dismissible, starts_at }) => ({ id, title, body, level, dismissible, starts_at }))),
    );
  });
};
