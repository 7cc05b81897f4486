/*
 * Lists the optional modules with their state for the caller's shop, and lets an owner switch one
 * or change its settings. The state lives in the `modules` object of the shop row, under the key
 * of each module, while OFFERS holds the fixed conditions. A PUT checks the role, the key and the
 * settings, then the switch itself, and only then stores a new entry.
 */
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';

type Offer = { key: string; requires?: string[]; shop_types?: string[]; available?: boolean };

const OFFERS: Offer[] = [
  { key: 'passes' },
  { key: 'checkin', requires: ['passes'] },
  { key: 'booking_resources', shop_types: ['BOOKING'] },
  { key: 'price_bands', shop_types: ['BOOKING', 'RENTAL'] },
  { key: 'recurring_billing', requires: ['passes'], available: false },
  { key: 'booking_series', shop_types: ['BOOKING'], available: false },
  { key: 'waitlist', available: false },
  { key: 'tickets', available: false },
];

const isEnabled = (shopRow: Row, key: string) => Boolean(shopRow.modules[key]?.enabled);

/**
 * `enabled` is the module's own switch, while `on` also needs the modules it requires. With
 * `checkin` enabled and `passes` off, `enabled` is true and `on` is false.
 */
const rowOf = (shopRow: Row, { key, requires = [], shop_types, available = true }: Offer) => ({
  key,
  requires,
  shop_types: shop_types ?? null,
  available,
  enabled: isEnabled(shopRow, key),
  on: [key, ...requires].every((needed) => isEnabled(shopRow, needed)),
  settings: shopRow.modules[key]?.settings ?? {},
  updated_at: shopRow.modules[key]?.updated_at ?? null,
});

function checkSwitch(shopRow: Row, offer: Offer, enabled: boolean) {
  const row = rowOf(shopRow, offer);
  // An unchanged switch skips the conditions, so settings can still be saved for a module that is
  // already in its requested state.
  if (enabled === row.enabled) return;
  if (!enabled) {
    // Only enabled dependents count: `passes` cannot be switched off while `checkin` is enabled,
    // and the refusal then lists `checkin`.
    const dependents = OFFERS.filter(({ key, requires }) => isEnabled(shopRow, key) && requires?.includes(row.key)).map(
      ({ key }) => key,
    );
    if (dependents.length) throw new Refusal(409, 'MODULE_DEPENDENCY', 'Fitur ini masih dipakai fitur lain', { dependents });
    return;
  }
  if (!row.available) throw new Refusal(422, 'MODULE_UNAVAILABLE', 'Fitur ini belum tersedia');
  if (row.shop_types && !row.shop_types.includes(shopRow.shop_type))
    throw new Refusal(422, 'MODULE_SHOP_TYPE', 'Fitur ini bukan untuk jenis usaha Anda');
  const requires = row.requires.filter((key) => !isEnabled(shopRow, key));
  if (requires.length) throw new Refusal(409, 'MODULE_DEPENDENCY', 'Fitur ini membutuhkan fitur lain', { requires });
}

/** The optional modules of a shop, which the owner can switch on and off. */
export const shopModules: Domain = (shop) => {
  const { api, store } = shop;

  api.get('/shop-modules', (c) => {
    const { shop: shopRow } = shop.caller(c);
    return c.json(ok(OFFERS.map((offer) => rowOf(shopRow, offer))));
  });

  api.put('/shop-modules/:key', async (c) => {
    const { shop: shopRow, user } = shop.caller(c);
    if (user.auth_type === 'staff' && user.staff_role !== 'OWNER')
      throw new Refusal(403, 'ROLE_FORBIDDEN', 'Hanya pemilik yang bisa mengubah fitur');
    const offer = OFFERS.find(({ key }) => key === c.req.param('key'));
    if (!offer) throw new Refusal(404, 'MODULE_UNKNOWN', 'Fitur tidak dikenal');
    // Settings that are left out keep their stored value. The default does not apply to null,
    // which the next check refuses.
    const { enabled, settings = rowOf(shopRow, offer).settings } = await bodyOf(c);
    if (!settings || typeof settings !== 'object' || Array.isArray(settings))
      throw new Refusal(422, 'INVALID_MODULE_SETTINGS', 'Pengaturan fitur tidak valid');
    checkSwitch(shopRow, offer, Boolean(enabled));
    const entry = {
      enabled: Boolean(enabled),
      settings,
      updated_at: new Date().toISOString(),
    };
    // The other modules are copied along, because the change replaces the whole `modules` object.
    store.change(shopRow, { modules: { ...shopRow.modules, [offer.key]: entry } });
    return c.json(ok(rowOf(shopRow, offer)));
  });
};
