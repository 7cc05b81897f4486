/*
 * Completes the shop rows with their sample profiles, then serves the caller's own user, updates
 * to the shop, and the platform settings. The village is found by name, so the location tables
 * must be filled before this runs.
 */
import { EMPTY_PROFILE, PROFILES } from '../../data/profiles';
import { showRow } from '../../list';
import { bodyOf, type Domain, ok, Refusal, uncoded } from '../../shop';
import { shown } from '../accounts/session';

/** The profile of a shop, and the platform's settings for all shops. */
export const shopProfile: Domain = (shop) => {
  const { api, store } = shop;

  for (const row of store.rows('shops')) {
    // Each shop needs an entry in PROFILES under its username; without one, this line throws at
    // start-up.
    const { village, modules = [], ...profile } = PROFILES[row.shop_username];
    // The later spread wins, so a profile needs to name only the fields that differ from the empty
    // one.
    store.change(row, {
      ...EMPTY_PROFILE,
      ...profile,
      location_village_id: store.rows('mst-location-villages').find(({ name }) => name === village)?.id,
      modules: Object.fromEntries(modules.map((key) => [key, { enabled: true, settings: {} }])),
    });
  }

  api.get('/users/:id{[0-9]+}', (c) => {
    const { user } = shop.caller(c);
    // The answer is the same whether or not another user has this id.
    if (user.id !== Number(c.req.param('id'))) throw new Refusal(404, 'NOT_FOUND', 'Data tidak ditemukan');
    return c.json(ok(shown(showRow(store, 'users', user, new URL(c.req.url).searchParams))));
  });

  api.post('/shop', async (c) => {
    const { shop: shopRow } = shop.caller(c);
    const body = await bodyOf(c);
    if (store.rows('shops').some((row) => row.id !== shopRow.id && row.shop_username === body.shop_username))
      throw new Refusal(409, 'USERNAME_TAKEN', 'Username toko ini sudah dipakai', { field: 'shop_username' });
    // The name may be left out of an update, but if it is sent it must hold more than spaces.
    if ('shop_name' in body && !String(body.shop_name ?? '').trim()) throw uncoded('Nama toko wajib diisi', 'shop_name');
    return c.json(ok(store.change(shopRow, body)));
  });

  const settings = store.add('platform-settings', { maintenance_mode: false, announcement: '', signups_enabled: true });
  api.get('/platform/settings', (c) => c.json(ok(settings)));
};
