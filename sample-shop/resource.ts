import type { Context } from 'hono';
import { listRows, showRow } from './list';
import { bodyOf, ok, type Shop } from './shop';
import type { Link, Row } from './store';

type Options = {
  /** The name of the table, if it differs from the path. */
  table?: string;
  /** The fields that the parameter `search` looks in. */
  search?: string[];
  links?: Record<string, Link>;
  /** Set this for rows that belong to no shop, such as places. All shops can read them, and none can write them. */
  shared?: boolean;
  /** Set this to leave out the requests that create, change or delete rows. */
  readOnly?: boolean;
  defaults?: Record<string, unknown>;
  /** Checks a row before it is saved. Throws a `Refusal` if the back end would refuse it. */
  check?: (row: Record<string, unknown>, before: Row | undefined) => void;
  /** Returns columns that are calculated from the other columns after each write. */
  derive?: (row: Row) => Record<string, unknown>;
  /** Runs before a row is deleted. Refuses the delete, or changes or deletes the rows that refer to this row. */
  beforeDelete?: (row: Row) => void;
};

/** Handles the requests for a plain table. If a request needs other code, register that code first. */
export function resource(shop: Shop, path: string, options: Options = {}) {
  const { table = path, search = [], links = {}, shared = false, readOnly = shared, defaults = {}, check } = options;
  const { api, store } = shop;
  store.link(table, links);

  const requestedRow = (c: Context) => shop.rowFor(shop.caller(c).shop, table, c.req.param('id'));

  api.get(`/${path}`, (c) => {
    const { id } = shop.caller(c).shop;
    const visible = store.rows(table).filter((row) => shared || row.shop_id === id);
    const list = listRows(store, table, visible, new URL(c.req.url).searchParams, search);
    return c.json(ok(list.data, { metadata: list.metadata }));
  });
  api.get(`/${path}/:id{[0-9]+}`, (c) => c.json(ok(showRow(store, table, requestedRow(c), new URL(c.req.url).searchParams))));
  if (readOnly) return;

  const derived = (row: Row) => (options.derive ? store.change(row, options.derive(row)) : row);
  api.post(`/${path}`, async (c) => {
    const { shop: owner } = shop.caller(c);
    const body = { ...defaults, ...(await bodyOf(c)) };
    check?.(body, undefined);
    return c.json(ok(derived(store.add(table, { ...body, id: undefined, shop_id: owner.id }))), 201);
  });
  api.on(['PUT', 'PATCH', 'POST'], `/${path}/:id{[0-9]+}`, async (c) => {
    const row = requestedRow(c);
    const body = await bodyOf(c);
    check?.({ ...row, ...body }, row);
    return c.json(ok(derived(store.change(row, { ...body, shop_id: row.shop_id }))));
  });
  api.delete(`/${path}/:id{[0-9]+}`, (c) => {
    const row = requestedRow(c);
    options.beforeDelete?.(row);
    return c.json(ok(store.remove(row)));
  });
}
