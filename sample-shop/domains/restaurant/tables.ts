/*
 * Manages the tables of restaurants and keeps each table in step with its orders. A table stores
 * only a status and the id of its current sale, and the open bills are searched among the unpaid
 * sales each time the floor is read. The order hooks look up the table of a new order, seat the
 * sale there, and pass the table on or free it when that sale closes. The till and the `/web`
 * pages read the floor through the same functions, but only the till receives customer names.
 */
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { onOrder } from '../../books/orderHooks';
import { announce, isClosed, linesOf } from '../../books/saleRecords';
import { TABLE_STATES, TABLES } from '../../data/tables';
import { listRows } from '../../list';
import { resource } from '../../resource';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';

export const tableOf = (store: Store, sale: Row): Row | undefined => store.find('fnb-tables', sale.fnb_sales?.fnb_table_id);

/** Returns the unpaid bills of a table, the oldest first. */
export const openSalesOf = (store: Store, table: Row): Row[] =>
  store
    .where('sales', 'shop_id', table.shop_id)
    .filter((sale) => sale.status === 'PAYMENT-WAITING' && Number(sale.fnb_sales?.fnb_table_id) === table.id);

/** Occupies a table with a sale. Without a sale, the table becomes available. */
export const seat = (store: Store, table: Row, sale?: Row) =>
  store.change(table, { status: sale ? 'OCCUPIED' : 'AVAILABLE', current_sales_id: sale?.id ?? null });

function inService(store: Store, table: Row, withNames: boolean): Row {
  const bill = (sale: Row) => {
    const { id, sales_no, status, total_price, created_at } = sale;
    const item_count = sumOf(linesOf(store, sale), 'qty');
    // Without `withNames`, no customer is looked up and `customers` is null. The `/web` route
    // relies on this, because it identifies a shop by its name and not by a caller.
    const customer = withNames && store.find('customers', sale.customer_id);
    return {
      id,
      sales_no,
      status,
      total_price,
      item_count,
      created_at,
      customers: customer ? { fullname: customer.fullname } : null,
    };
  };
  const open = openSalesOf(store, table);
  // If staff have cleared a table, it has no `current_sales_id`. It is then available, even if its bills are not paid.
  const current = table.current_sales_id && (open.at(-1) ?? store.find('sales', table.current_sales_id));
  // A current bill makes the table OCCUPIED whatever its stored status is. Otherwise the stored
  // status, such as RESERVED, is shown.
  return {
    ...table,
    operational_status: current ? 'OCCUPIED' : table.status,
    open_sales: open.map(bill),
    current_order: current ? bill(current) : null,
  };
}

const NEW_TABLE = { status: 'AVAILABLE', is_active: 1, current_sales_id: null, note: null };
/**
 * An uploaded row must carry exactly one of these. A missing status is refused too, because the
 * defaults are not applied before the check.
 */
const STATUSES = ['AVAILABLE', 'OCCUPIED', 'RESERVED', 'WAITING', 'INACTIVE'];

/** Returns why a row of an upload cannot become a table, or undefined if it can. */
function objectionTo(store: Store, shopRow: Row, { table_number, status }: Partial<Row>): string | undefined {
  if (!table_number) return 'Nomor meja wajib diisi';
  if (!STATUSES.includes(status)) return `Status ${status} tidak dikenal`;
  // Deleted tables do not count, so their numbers can be used again.
  const taken = store
    .where('fnb-tables', 'shop_id', shopRow.id)
    .some((row) => !row.deleted_at && row.table_number === table_number);
  return taken ? `Meja ${table_number} sudah ada` : undefined;
}

/** The tables of a restaurant, and the orders at them. */
export const tables: Domain = (shop) => {
  const { api, store } = shop;
  for (const { id } of store.rows('shops').filter((shopRow) => shopRow.shop_type === 'FNB'))
    for (const [table_number, area, capacity, shape, x, y] of TABLES) {
      // Tables for more than 2 get one chair at each end, and the rest are split over the long
      // sides. A capacity of 6 gives 2 + 1 + 2 + 1, and a capacity of 2 gives one chair on each
      // long side.
      const atEnds = capacity > 2 ? 1 : 0;
      const along = capacity / 2 - atEnds;
      const layout = { shape, chairs: { top: along, right: atEnds, bottom: along, left: atEnds } };
      // `TABLE_STATES` is spread last, so its entry for a table number can replace the neutral
      // values above it.
      store.add('fnb-tables', {
        shop_id: id,
        table_number,
        area,
        capacity,
        status: 'AVAILABLE',
        is_active: 1,
        current_sales_id: null,
        note: `[[table-layout]] ${JSON.stringify({ layout, map: { x, y } })}`,
        ...TABLE_STATES[table_number],
      });
    }

  function shopNamed(c: Context): Row {
    const shopRow = store.rows('shops').find((row) => row.shop_username === c.req.param('username'));
    if (!shopRow) throw new Refusal(404, 'NOT_FOUND', 'Toko tidak ditemukan');
    return shopRow;
  }
  const listed = (c: Context, shopRow: Row, limit?: string) => {
    const query = new URL(c.req.url).searchParams;
    // A `limit` in the request wins over the argument. The query belongs to a newly built URL, so
    // the request itself stays unchanged.
    if (limit && !query.has('limit')) query.set('limit', limit);
    return listRows(store, 'fnb-tables', store.live('fnb-tables', 'shop_id', shopRow.id), query);
  };
  const floorOf = (c: Context, shopRow: Row, withNames: boolean) =>
    c.json(ok(listed(c, shopRow, '0').data.flatMap((table) => (table.is_active ? inService(store, table, withNames) : []))));

  api.get('/fnb-tables/operational', (c) => floorOf(c, shop.caller(c).shop, true));
  api.get('/web/:username/fnb-tables/operational', (c) => floorOf(c, shopNamed(c), false));
  api.get('/web/:username/fnb-tables', (c) => {
    const { data, metadata } = listed(c, shopNamed(c), '0');
    return c.json(ok(data, { metadata }));
  });
  // The table pages of the till listen only to events of orders, so announce a changed table with an event of its order.
  api.put('/fnb-tables/:id{[0-9]+}', async (c, next) => {
    // The sale is read before `next`, because the update can clear `current_sales_id`. Hono runs
    // matching handlers in the order of registration, so this route must stay above the call of
    // `resource`.
    const seated = store.find('sales', store.find('fnb-tables', c.req.param('id'))?.current_sales_id);
    await next();
    // A failed update changes nothing for the table pages, so it is not announced.
    if (seated && c.res.ok) announce(shop, 'ORDER-STATUS-POS', seated);
  });
  api.post('/fnb-tables/bulk', async (c) => {
    const { shop: shopRow } = shop.caller(c);
    const { rows } = await bodyOf(c);
    const sentRows: Row[] = Array.isArray(rows) ? rows : [];
    // Each row is added before the next one is checked, so the second of two rows with the same
    // number is refused. Refused rows do not stop the others, and they are reported with numbers
    // that start at 1.
    const failed = sentRows.flatMap(({ table_number, area, capacity, status }, index) => {
      const message = objectionTo(store, shopRow, { table_number, status });
      if (message) return { row: index + 1, message };
      store.add('fnb-tables', { ...NEW_TABLE, shop_id: shopRow.id, table_number, area, capacity, status });
      return [];
    });
    return c.json(ok({ created: sentRows.length - failed.length, failed }));
  });
  resource(shop, 'fnb-tables', { search: ['table_number', 'area'], defaults: NEW_TABLE });

  onOrder(shop, {
    check({ shopRow, body }) {
      if (body.fnb?.fnb_table_id) shop.rowFor(shopRow, 'fnb-tables', body.fnb.fnb_table_id);
    },
    placed(_order, sale) {
      const table = tableOf(store, sale);
      // A further order at the same table becomes its current sale, while the earlier unpaid bill
      // stays among the open ones.
      if (table) seat(store, table, sale);
      return undefined;
    },
    moved(sale) {
      const table = tableOf(store, sale);
      // Only the closing of the current sale changes the table. With unpaid bills 7 and 9 and 9 as
      // the current one, closing 9 seats 7, and closing 7 then frees the table. If 7 closes first,
      // 9 simply stays.
      if (table?.current_sales_id === sale.id && isClosed(sale.status)) seat(store, table, openSalesOf(store, table).at(-1));
    },
  });
};
