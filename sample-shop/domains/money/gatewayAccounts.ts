/*
 * Stores each shop's payment gateway keys and offers routes to list, add, change and test them.
 * One loop builds the same routes for each entry of GATEWAYS, whose patterns drive the tests and
 * whose hidden names decide what is masked. Rows hold the full keys, and replies that contain a
 * row pass through shown first.
 */
import { bodyOf, type Domain, invalid, ok } from '../../shop';
import type { Row } from '../../store';

/** No payment gateway is contacted: a key is valid if it begins like a real key. */
const GATEWAYS = {
  midtrans: {
    hidden: ['client_key', 'server_key'],
    needed: { merchant_id: /^\S+$/, client_key: /^(SB-)?Mid-client-\S+$/, server_key: /^(SB-)?Mid-server-\S+$/ },
  },
  stripe: {
    hidden: ['secret_key', 'webhook_secret'],
    needed: { publishable_key: /^pk_(live|test)_\S+$/, secret_key: /^sk_(live|test)_\S+$/ },
  },
};

/**
 * A key of 12 characters or fewer shows no characters of its own, as the last four would reveal
 * too much of it. An empty or absent key gives null instead of dots.
 */
const mask = (key?: string) => (key ? `••••••••${key.length > 12 ? key.slice(-4) : ''}` : null);

export const gatewayAccounts: Domain = (shop) => {
  const { api, store } = shop;
  for (const { id, shop_username, shop_name } of store.rows('shops'))
    store.add('midtrans-shop-accounts', {
      shop_id: id,
      merchant_id: `G20250000${id}`,
      client_key: `SB-Mid-client-sample-${shop_username}`,
      server_key: `SB-Mid-server-sample-${shop_username}`,
      account_label: shop_name,
      is_sandbox: true,
    });

  for (const [gateway, { hidden, needed }] of Object.entries(GATEWAYS)) {
    const table = `${gateway}-shop-accounts`;
    const shown = (row: Row) =>
      Object.fromEntries(
        Object.entries(row).map(([name, value]) => (hidden.includes(name) ? [`${name}_masked`, mask(value)] : [name, value])),
      );
    // Clients receive only masked keys, so a form may send a hidden field back blank. Dropping it
    // keeps the stored key, while other fields can still be blanked.
    const withoutBlankKeys = (body: object) =>
      Object.fromEntries(Object.entries(body).filter(([name, value]) => value || !hidden.includes(name)));
    const complete = (row: Record<string, unknown>) => {
      const missing = Object.keys(needed).find((name) => !row[name]);
      if (missing) throw invalid(`${missing} wajib diisi`);
      return row;
    };

    api.get(`/${table}`, (c) => c.json(ok(store.where(table, 'shop_id', shop.caller(c).shop.id).map(shown))));
    api.post(`/${table}`, async (c) => {
      const shop_id = shop.caller(c).shop.id;
      // The id and shop_id come after the body, so values sent for them are overridden.
      return c.json(ok(shown(store.add(table, complete({ ...(await bodyOf(c)), id: undefined, shop_id })))), 201);
    });
    api.put(`/${table}/:id`, async (c) => {
      const row = shop.rowFor(shop.caller(c).shop, table, c.req.param('id'));
      return c.json(
        ok(shown(store.change(row, complete({ ...row, ...withoutBlankKeys(await bodyOf(c)), shop_id: row.shop_id })))),
      );
    });
    api.post(`/gateway-validations/${gateway}`, async (c) => {
      shop.caller(c);
      const body = await bodyOf(c);
      // Finds the first field, in the order of needed, that fails its pattern. A blank field fails
      // too, but gets a different message.
      const [wrong] = Object.entries(needed).find(([name, form]) => !form.test(String(body[name] ?? ''))) ?? [];
      if (!wrong) return c.json({ status: true, data: { message: 'Kunci diterima.' } });
      const name = wrong.replace('_', ' ');
      return c.json({
        status: false,
        data: { message: body[wrong] ? `Gateway menolak ${name} ini.` : `Isi ${name} untuk mengujinya.` },
      });
    });
  }
};
