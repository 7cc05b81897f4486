/*
 * Registers the requests for stock transfers of the caller's shop and adds two sample transfers to
 * each retail shop with two or more branches. The samples are made while the domain runs, so the
 * shops and their branches must already be in the store.
 */
import { hoursAgo } from '../data/times';
import { listRows } from '../list';
import { resource } from '../resource';
import { type Domain, ok } from '../shop';
import { one } from '../store';

/** Stock on its way between the branches of a shop. */
export const transfers: Domain = (shop) => {
  const { api, store } = shop;

  // Keep this ahead of `resource`, which registers the same path: Hono lets the first matching
  // handler answer, and the general one would not add both branches by itself.
  api.get('/stock-transfers', (c) => {
    const { id } = shop.caller(c).shop;
    const rows = store.rows('stock-transfers').filter((row) => row.shop_id === id);
    const query = new URL(c.req.url).searchParams;
    query.set('$relations', '[from_branch,to_branch]');
    const { data, metadata } = listRows(store, 'stock-transfers', rows, query, ['transfer_no', 'note']);
    return c.json(ok(data, { metadata }));
  });
  resource(shop, 'stock-transfers', {
    links: { from_branch: one('shop-branches', 'from_branch_id'), to_branch: one('shop-branches', 'to_branch_id') },
  });

  for (const { id, shop_type } of store.rows('shops')) {
    // Takes the first two branches in table order. With fewer, `to` is undefined and the shop is
    // skipped.
    const [from, to] = store.rows('shop-branches').filter((branch) => branch.shop_id === id);
    if (!to || shop_type !== 'RETAIL') continue;
    const common = { shop_id: id, from_branch_id: from.id, to_branch_id: to.id, created_by_name: 'Sari Melati' };
    store.add('stock-transfers', {
      ...common,
      transfer_no: 'TRF-0001',
      status: 'RECEIVED',
      line_count: 2,
      qty_sent_total: 24,
      qty_received_total: 24,
      qty_short_total: 0,
      value_sent: 360_000,
      created_at: hoursAgo(75),
      sent_at: hoursAgo(74),
      received_at: hoursAgo(50),
    });
    store.add('stock-transfers', {
      ...common,
      transfer_no: 'TRF-0002',
      status: 'IN_TRANSIT',
      line_count: 1,
      qty_sent_total: 10,
      qty_received_total: null,
      value_sent: 150_000,
      created_at: hoursAgo(5),
      sent_at: hoursAgo(4),
    });
  }
};
