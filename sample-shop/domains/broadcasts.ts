/*
 * Stores the sample broadcasts with a starting time counted back from now and serves them through
 * one endpoint. A broadcast without shop types is stored with null, which the endpoint reads as
 * meant for every shop.
 */
import { hoursAgo } from '../data/times';
import { type Domain, ok } from '../shop';

/** What the operator of the platform tells shops, some only those of certain types. */
const BROADCASTS = [
  {
    title: 'Laporan laba rugi sudah hadir',
    body: 'Lihat untung bersih toko Anda di menu Keuangan.',
    level: 'info',
    dismissible: true,
    hours: 30,
  },
  {
    title: 'Perawatan QRIS Minggu dini hari',
    body: 'Pembayaran QRIS berhenti sebentar pukul 01.00–03.00 WIB. Terima tunai atau transfer dulu.',
    level: 'warning',
    dismissible: true,
    hours: 6,
    shop_types: ['RETAIL', 'FNB'],
  },
];

export const broadcasts: Domain = (shop) => {
  const { api, store } = shop;
  for (const { hours, shop_types = null, ...broadcast } of BROADCASTS)
    store.add('broadcasts', { ...broadcast, shop_types, starts_at: hoursAgo(hours) });

  api.get('/platform/broadcasts', (c) => {
    shop.caller(c);
    const type = c.req.query('shop_type') ?? '';
    // Matches the type given in the query. A request without `shop_type` gets only the broadcasts
    // that name no types.
    const rows = store.rows('broadcasts').filter((row) => !row.shop_types || row.shop_types.includes(type));
    // Picks the fields one by one, which keeps `shop_types` out of the answer.
    return c.json(
      ok(rows.map(({ id, title, body, level, dismissible, starts_at }) => ({ id, title, body, level, dismissible, starts_at }))),
    );
  });
};
