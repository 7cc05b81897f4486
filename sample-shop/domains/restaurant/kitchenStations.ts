/*
 * Manages the stations of a kitchen and the rules that send dishes to them. At setup, each shop of
 * type FNB gets its first stations, with rules matched by the names of categories and products.
 * After that, the routes change stations and rules, and all of them except the plain station list
 * turn cashiers away. New orders read these rows through `routeOf` when they are sent to the
 * kitchen, so a change affects later orders but does not move dishes that are already on a ticket.
 */
import type { Context } from 'hono';
import { activeTickets } from '@/pos/kitchen/ticketModel';
import { STATIONS } from '../../data/kitchen';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { routeOf, ruleOf, stationsOf, ticketsOf } from './kitchenTickets';

/**
 * `save` copies just these fields unchanged from the request. The name and the two flags have
 * their own handling there.
 */
const FIELDS = ['color', 'sort_order', 'target_minutes', 'printer_name', 'printer_id'];
const NEW_STATION = { color: null, sort_order: 0, target_minutes: null, printer_name: null, printer_id: null, seller_id: null };
/**
 * Maps the target type of a rule to the table that holds its targets.
 */
const TARGETS: Record<string, string> = { CATEGORY: 'product-categories', PRODUCT: 'products' };

function setUpKitchen(store: Store, shopRow: Row) {
  for (const [index, { categories, products, ...fields }] of STATIONS.entries()) {
    // The first station in the list becomes the default.
    const flags = { is_default: Number(index === 0), is_active: 1 };
    const station = store.add('kitchen-stations', {
      ...NEW_STATION,
      ...fields,
      ...flags,
      shop_id: shopRow.id,
      sort_order: index + 1,
    });
    // The setup data names its targets, while rules need ids, so the names are looked up in the
    // shop. A name without a match adds no rule.
    const addRules = (target_type: string, column: string, names: string[]) => {
      for (const { id } of store.live(TARGETS[target_type], 'shop_id', shopRow.id).filter((row) => names.includes(row[column])))
        store.add('kitchen-rules', { shop_id: shopRow.id, target_type, target_id: id, station_id: station.id, skip: false });
    };
    addRules('CATEGORY', 'product_category_name', categories);
    addRules('PRODUCT', 'product_name', products);
  }
}

/** The stations of a restaurant's kitchen, and the rules that decide which station prepares a dish. */
export const kitchenStations: Domain = (shop) => {
  const { api, store } = shop;
  for (const shopRow of store.rows('shops')) if (shopRow.shop_type === 'FNB') setUpKitchen(store, shopRow);

  const openTicketsOf = (shopRow: Row, station: Row) =>
    activeTickets(ticketsOf(store, shopRow)).filter(({ station_id }) => station_id === station.id).length;

  const managedShop = (c: Context) => shop.callerBut(c, ['CASHIER'], 'Peran ini tidak boleh mengatur dapur').shop;

  async function save(c: Context, shopRow: Row, before?: Row) {
    const body = await bodyOf(c);
    // A request without a name keeps the former one. For a new station it becomes empty and is
    // refused below.
    const name = String(body.name ?? before?.name ?? '').trim();
    // Leaves out the station being saved, so that it can keep its own name without counting as a
    // duplicate.
    const others = stationsOf(store, shopRow).filter((other) => other !== before);
    if (!name || name.length > 60) throw new Refusal(422, 'INVALID_NAME', 'Nama stasiun tidak sah');
    if (others.some((other) => other.name.toLowerCase() === name.toLowerCase()))
      throw new Refusal(409, 'DUPLICATE_NAME', 'Nama stasiun sudah dipakai');
    // The station is added only after the name checks, so a refused request leaves no station
    // behind.
    const station = before ?? store.add('kitchen-stations', { ...NEW_STATION, shop_id: shopRow.id, is_default: 0, is_active: 1 });
    // Testing with `in` instead of the value lets a request clear a field by sending null, such as
    // the target minutes.
    for (const field of FIELDS) if (field in body) station[field] = body[field];
    for (const flag of ['is_default', 'is_active']) if (flag in body) station[flag] = Number(Boolean(body[flag]));
    // Keeps at most one default: a new default takes the flag from the others. If the flag is only
    // removed, no other station receives it, and `routeOf` falls back to the first active station.
    if (station.is_default) for (const other of others) other.is_default = 0;
    return c.json(ok(store.change(station, { name })), before ? 200 : 201);
  }

  // Shows the rule of each category and product next to the station that finally applies. A
  // product without a rule, in a category that goes to station 2, gets `rule` null, `source`
  // CATEGORY and station 2. A category passes only its own id as `goods`, so no product rule can
  // interfere.
  function routingOf(shopRow: Row) {
    const entry = (type: string, { id }: Row, name: string, goods: Partial<Row>) => {
      const rule = ruleOf(store, type, id);
      const { source, station } = routeOf(store, shopRow, goods);
      return {
        id,
        name,
        rule: rule ? { skip: rule.skip, station_id: rule.station_id } : null,
        source,
        resolved_station_id: station?.id ?? null,
      };
    };
    return {
      default_station_id: stationsOf(store, shopRow).find((station) => station.is_default)?.id ?? null,
      categories: store
        .live('product-categories', 'shop_id', shopRow.id)
        .map((row) => entry('CATEGORY', row, row.product_category_name, { product_category_id: row.id })),
      products: store.live('products', 'shop_id', shopRow.id).map((row) => entry('PRODUCT', row, row.product_name, row)),
    };
  }

  api.get('/kitchen-stations', (c) => {
    const { shop: shopRow } = shop.caller(c);
    const listed = stationsOf(store, shopRow).filter((station) => station.is_active || c.req.query('include_inactive'));
    return c.json(ok(listed.map((station) => ({ ...station, open_tickets: openTicketsOf(shopRow, station) }))));
  });
  api.post('/kitchen-stations', (c) => save(c, managedShop(c)));
  api.put('/kitchen-stations/:id{[0-9]+}', (c) => {
    const shopRow = managedShop(c);
    return save(c, shopRow, shop.rowFor(shopRow, 'kitchen-stations', c.req.param('id')));
  });
  api.delete('/kitchen-stations/:id{[0-9]+}', (c) => {
    const shopRow = managedShop(c);
    const station = shop.rowFor(shopRow, 'kitchen-stations', c.req.param('id'));
    // Dishes on open tickets still need their station, so it cannot be deleted before they are
    // finished.
    if (openTicketsOf(shopRow, station) > 0) throw new Refusal(409, 'HAS_OPEN_TICKETS', 'Stasiun ini masih punya tiket terbuka');
    for (const rule of store.rows('kitchen-rules')) if (rule.station_id === station.id) store.drop('kitchen-rules', rule.id);
    return c.json(ok(store.remove(station)));
  });

  // The word `routing` cannot be taken for a station id, because the paths with an id accept
  // digits only.
  api.get('/kitchen-stations/routing', (c) => c.json(ok(routingOf(managedShop(c)))));
  api.put('/kitchen-stations/routing', async (c) => {
    const shopRow = managedShop(c);
    const { rules } = await bodyOf(c);
    // All rules are looked up before the first one is written, so a lookup that throws leaves the
    // stored rules as they were. If a rule has both `skip` and a station, `skip` wins.
    const checked = (Array.isArray(rules) ? rules : []).map(({ target_type, target_id, station_id, skip }) => ({
      shop_id: shopRow.id,
      target_type,
      target_id: shop.rowFor(shopRow, TARGETS[target_type], target_id).id,
      station_id: station_id && !skip ? shop.rowFor(shopRow, 'kitchen-stations', station_id).id : null,
      skip: Boolean(skip),
    }));
    // The old rule is dropped first, because `ruleOf` returns the first match and a second rule
    // would stay hidden. An entry with neither `skip` nor a station only deletes, so the target
    // falls back to its category or the default.
    for (const rule of checked) {
      store.drop('kitchen-rules', ruleOf(store, rule.target_type, rule.target_id)?.id);
      if (rule.skip || rule.station_id) store.add('kitchen-rules', rule);
    }
    return c.json(ok(routingOf(shopRow)));
  });
};
