import type { Context } from 'hono';
import { listRows, showRow } from './list';
import { bodyOf, ok, type Shop } from './shop';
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
  /** Columns that follow from a row's others, set with every write. */
  derive?: (row: Row) => Record<string, unknown>;
  /** Refuses a delete, or clears away what hangs on the row. */
  beforeDelete?: (row: Row) => void;
};

/**
 * A plain table behind a path: list, read, create, change, delete, each shop seeing its own rows only.
 * What answers differently is registered before, under the same path.
 */
export function resource(shop: Shop, path: string, options: Options = {}) {
  const { table = path, search = [], links = {}, shared = false, readOnly = shared, defaults = {}, check } = options;
  const { api, store } = shop;
  store.link(table, links);

  const rowAsked = (c: Context) => shop.rowFor(shop.caller(c).shop, table, c.req.param('id'));

  api.get(`/${path}`, (c) => {
    const { id } = shop.caller(c).shop;
    const visible = store.rows(table).filter((row) => shared || row.shop_id === id);
    const reply = listRows(store, table, visible, new URL(c.req.url).searchParams, search);
    return c.json(ok(reply.data, { metadata: reply.metadata }));
  });
  api.get(`/${path}/:id{[0-9]+}`, (c) => c.json(ok(showRow(store, table, rowAsked(c), new URL(c.req.url).searchParams))));
  if (readOnly) return;

  const derived = (row: Row) => (options.derive ? store.change(row, options.derive(row)) : row);
  api.post(`/${path}`, async (c) => {
    const { shop: owner } = shop.caller(c);
    const body = { ...defaults, ...(await bodyOf(c)) };
    check?.(body, undefined);
    return c.json(ok(derived(store.add(table, { ...body, id: undefined, shop_id: owner.id }))), 201);
  });
  api.on(['PUT', 'PATCH', 'POST'], `/${path}/:id{[0-9]+}`, async (c) => {
    const row = rowAsked(c);
    const body = await bodyOf(c);
    check?.({ ...row, ...body }, row);
    return c.json(ok(derived(store.change(row, { ...body, shop_id: row.shop_id }))));
  });
  api.delete(`/${path}/:id{[0-9]+}`, (c) => {
    const row = rowAsked(c);
    options.beforeDelete?.(row);
    return c.json(ok(store.remove(row)));
  });
}
