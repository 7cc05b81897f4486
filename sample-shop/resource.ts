import { listRows, showRow } from './list';
import { bodyOf, ok, Refusal, type Shop } from './shop';
import type { Link, Row } from './store';

type Options = {
  /** The table behind the path, where it has another name. */
  table?: string;
  /** The fields that a plain `search` looks through. */
  search?: string[];
  links?: Record<string, Link>;
  /** Rows that belong to no shop, such as places: everyone reads them, nobody writes them. */
  shared?: boolean;
  /** Rows that only the back end's own work changes, such as orders. */
  readOnly?: boolean;
  /** What a new row holds beside what was sent. */
  defaults?: Record<string, unknown>;
  /** Looks over what is about to be written; throws a Refusal where the back end would. */
  check?: (row: Record<string, unknown>, before: Row | undefined) => void;
};

/**
 * A plain table behind a path: list, read, create, change, delete, each shop seeing its own rows only.
 * What answers differently is registered before, under the same path.
 */
export function resource(shop: Shop, path: string, options: Options = {}) {
  const { table = path, search = [], links = {}, shared = false, readOnly = shared, defaults = {}, check } = options;
  const { api, store } = shop;
  store.link(table, links);

  const visible = (shopId: number) => store.rows(table).filter((row) => shared || row.shop_id === shopId);
  const one = (shopId: number, id: string) => {
    const row = visible(shopId).find((other) => other.id === Number(id) && !other.deleted_at);
    if (!row) throw new Refusal(404, 'NOT_FOUND', 'Data tidak ditemukan');
    return row;
  };

  api.get(`/${path}`, (c) => {
    const reply = listRows(store, table, visible(shop.caller(c).shop.id), new URL(c.req.url).searchParams, search);
    return c.json(ok(reply.data, { metadata: reply.metadata }));
  });
  api.get(`/${path}/:id{[0-9]+}`, (c) => {
    const row = one(shop.caller(c).shop.id, c.req.param('id'));
    return c.json(ok(showRow(store, table, row, new URL(c.req.url).searchParams)));
  });
  if (readOnly) return;

  api.post(`/${path}`, async (c) => {
    const { shop: owner } = shop.caller(c);
    const body = { ...defaults, ...(await bodyOf(c)) };
    check?.(body, undefined);
    return c.json(ok(store.add(table, { ...body, id: undefined, shop_id: owner.id })), 201);
  });
  const change = async (shopId: number, id: string, body: Record<string, unknown>) => {
    const row = one(shopId, id);
    check?.({ ...row, ...body }, row);
    return store.change(row, { ...body, shop_id: row.shop_id });
  };
  api.on(['PUT', 'PATCH', 'POST'], `/${path}/:id{[0-9]+}`, async (c) =>
    c.json(ok(await change(shop.caller(c).shop.id, c.req.param('id'), await bodyOf(c)))),
  );
  api.delete(`/${path}/:id{[0-9]+}`, (c) => {
    const row = one(shop.caller(c).shop.id, c.req.param('id'));
    return c.json(ok(store.change(row, { deleted_at: new Date().toISOString() })));
  });
}
