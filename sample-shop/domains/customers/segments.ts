/*
 * Adds sample segments to each shop and serves the routes for them. A segment row holds a name and
 * rules, never a list of customers, so the preview and the customer list both run
 * `customersMatching` again. The remaining routes come from `resource`, with a check that refuses
 * a bad name or an unknown rule before such a row can be stored.
 */
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { resource } from '../../resource';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { checkedRules, customersMatching } from './segmentMatch';

const SAMPLE_SIZE = 8;

/**
 * Keeps the first four and last three digits: '081234567890' becomes '0812****890'.
 */
const masked = (phone?: string) => (phone ? `${phone.slice(0, 4)}****${phone.slice(-3)}` : null);

function addSegments(store: Store, shopRow: Row) {
  // Each shop needs a live level named Gold at this point, because its minimum and id are read
  // below.
  const gold = store.live('memberships', 'shop_id', shopRow.id).find((level) => level.membership_name === 'Gold')!;
  // The keys become the segment names. A shop without passes gets no segment about them, since
  // spreading `false` adds nothing.
  const segments = {
    'Semua pelanggan': {},
    'Ulang tahun bulan ini': { birthday_month: new Date().getMonth() + 1, has_phone: true },
    // In older rows, the rules are stored as a JSON text.
    'Lihat-lihat, belum beli': JSON.stringify({ viewed_not_bought_days: 7 }),
    'Member Gold setia': {
      order_count_gte: 3,
      total_spend_gte: gold.minimum_transaction,
      membership_id: gold.id,
      has_phone: true,
    },
    'Lama tidak belanja': { last_order_days_gt: 14 },
    ...(store.live('passes', 'shop_id', shopRow.id).length > 0 && { 'Paket segera berakhir': { pass_ends_in_days: 14 } }),
  };
  for (const [name, rules] of Object.entries(segments)) store.add('customer-segments', { shop_id: shopRow.id, name, rules });

  const [product] = store.live('products', 'shop_id', shopRow.id);
  // Every second customer gets one view, 9 hours older per position: position 1 is 9 hours ago,
  // position 3 is 27. Up to position 17, at 153 hours, the view falls within the 7 days of the
  // sample segment.
  for (const [i, { id }] of store.live('customers', 'shop_id', shopRow.id).entries())
    if (i % 2)
      store.add('product-views', { shop_id: shopRow.id, customer_id: id, product_id: product.id, created_at: hoursAgo(i * 9) });
}

/** Customer segments: named sets of rules. Each request looks for the customers who match the rules. */
export const segments: Domain = (shop) => {
  const { api, store } = shop;
  for (const shopRow of store.rows('shops')) addSegments(store, shopRow);

  api.post('/customer-segments/preview', async (c) => {
    // Tries out rules that need not be saved. The count covers all matches, the sample only the
    // first eight by name.
    const found = customersMatching(store, shop.caller(c).shop, (await bodyOf(c)).rules);
    const sample = found.slice(0, SAMPLE_SIZE).map(({ id, fullname, phone }) => ({ id, fullname, phone_masked: masked(phone) }));
    return c.json(ok({ count: found.length, sample }));
  });

  api.get('/customer-segments/:id{[0-9]+}/customers', (c) => {
    const shopRow = shop.caller(c).shop;
    const found = customersMatching(store, shopRow, shop.rowFor(shopRow, 'customer-segments', c.req.param('id')).rules);
    // `listRows` expects the page size as `limit`, while this route receives it as `per_page`.
    const paging = new URLSearchParams({ page: c.req.query('page') ?? '1', limit: c.req.query('per_page') ?? '20' });
    const { data, metadata } = listRows(store, 'customers', found, paging);
    return c.json(ok(data, { metadata }));
  });

  // Really delete the row, because the app would still show a segment that is only marked as deleted.
  api.delete('/customer-segments/:id{[0-9]+}', (c) => {
    // Looks the row up through the caller's shop first, so the id passed to `drop` is that of a
    // row found for this shop.
    const segment = shop.rowFor(shop.caller(c).shop, 'customer-segments', c.req.param('id'));
    store.drop('customer-segments', segment.id);
    return c.json(ok(segment));
  });

  // Registered after the routes above, because Hono runs matching handlers in order of
  // registration and the custom delete has to come first.
  resource(shop, 'customer-segments', {
    check: ({ name, rules }) => {
      if (!name || String(name).length > 100)
        throw new Refusal(422, 'VALIDATION', 'Nama segmen harus diisi, paling banyak 100 huruf');
      checkedRules(rules);
    },
  });
};
