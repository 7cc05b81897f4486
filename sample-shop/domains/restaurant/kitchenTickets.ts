/*
 * Turns an order into kitchen tickets and works out what the screens show of them. `sendToKitchen`
 * asks `routeOf` for the station of each line, opens a ticket per station and copies the dish onto
 * it. New tickets store no status of their own: `moveItem` writes the status and time of a dish,
 * and `showTicket` derives status, age and lateness of the ticket at each read. `tellKitchen`
 * sends only ids, so it belongs after the writes, when a listener that reads the ticket finds the
 * new state.
 */
import type { LineAddons } from '@/lib/sale/addonNames';
import { deriveTicketStatus, type KitchenTicket } from '@/pos/kitchen/ticketModel';
import { isSold, linesOf } from '../../books/saleRecords';
import type { Shop } from '../../shop';
import type { Row, Store } from '../../store';
import { tableOf } from './tables';

/** The kitchen tickets of an order: one for each station that prepares some of the items. */

export const stationsOf = (store: Store, shopRow: Row): Row[] =>
  store.live('kitchen-stations', 'shop_id', shopRow.id).sort((a, b) => a.sort_order - b.sort_order);

/**
 * Ids are compared strictly, so a target id sent as text does not match a number.
 */
export const ruleOf = (store: Store, type: string, id: unknown): Row | undefined =>
  store.rows('kitchen-rules').find((rule) => rule.target_type === type && rule.target_id === id);

/** A product whose rule has `skip` gets no station, because the kitchen does not prepare the product. */
export function routeOf(store: Store, shopRow: Row, product: Partial<Row>): { source: string; station?: Row } {
  const active = stationsOf(store, shopRow).filter((station) => station.is_active);
  // The rule of the product goes before that of its category. A rule whose station is inactive is
  // passed over: if the product points to inactive station 3 and the category to active station 1,
  // the result is station 1 with source CATEGORY.
  for (const rule of [ruleOf(store, 'PRODUCT', product.id), ruleOf(store, 'CATEGORY', product.product_category_id)]) {
    const station = active.find(({ id }) => id === rule?.station_id);
    if (rule && (rule.skip || station)) return { source: rule.target_type, station };
  }
  // Without any active station, `station` is undefined, so callers must check it.
  return { source: 'DEFAULT', station: active.find((station) => station.is_default) ?? active[0] };
}

/**
 * Accepts add-ons as JSON text or as an object, and null gives an empty list. A pick with a
 * missing or zero quantity counts as 1.
 */
function modifiersOf(addon_data: unknown) {
  const groups: LineAddons = (typeof addon_data === 'string' ? JSON.parse(addon_data) : addon_data) ?? {};
  return Object.entries(groups).flatMap(([addonId, group]) =>
    Object.values(group?.addon_details ?? {}).flatMap((pick) =>
      pick ? { addon_id: Number(addonId), name: pick.addon_detail_name, qty: Number(pick.qty) || 1 } : [],
    ),
  );
}

export const itemsOf = (store: Store, ticket: Row): Row[] => [...store.where('kitchen-items', 'ticket_id', ticket.id)];
export const ticketsFor = (store: Store, sale: Row): Row[] =>
  store.rows('kitchen-tickets').filter((row) => row.sales_id === sale.id);

/**
 * Each ticket is announced twice, to listeners of the whole shop and to those of one station: for
 * shop 4 and station 2, `KITCHEN-4` and `KITCHEN-4-2`.
 */
export function tellKitchen(shop: Shop, tickets: Row[]) {
  for (const { id, shop_id, station_id } of tickets)
    for (const event of [`KITCHEN-${shop_id}`, `KITCHEN-${shop_id}-${station_id}`])
      shop.announce(event, { ticket_id: id, station_id });
}

export function sendToKitchen(shop: Shop, shopRow: Row, sale: Row): Row[] {
  const { store } = shop;
  // Tickets and dishes take over the time of the sale, so the waiting time starts with the order
  // and not with this call.
  const { created_at } = sale;
  const tickets = new Map<Row, Row>();
  for (const line of linesOf(store, sale)) {
    const product = store.find('products', line.product_id)!;
    const { station } = routeOf(store, shopRow, product);
    // The kitchen does not prepare this line, so it appears on no ticket.
    if (!station) continue;
    const fields = { shop_id: shopRow.id, sales_id: sale.id, station_id: station.id, round_no: 1, rush: false, created_at };
    // The ticket is opened with the first dish for its station, so there are no empty tickets.
    if (!tickets.has(station)) tickets.set(station, store.add('kitchen-tickets', fields));
    // Product and variant names are copied as text, so a later change of name does not alter what
    // the cook reads.
    store.add('kitchen-items', {
      shop_id: shopRow.id,
      ticket_id: tickets.get(station)!.id,
      sales_detail_id: line.id,
      product_id: product.id,
      qty: line.qty,
      name: product.product_name,
      variant_name: store.find('product-variants', line.product_varian_id)?.product_variant_name ?? '',
      modifiers: modifiersOf(line.addon_data),
      notes: line.notes ?? '',
      status: 'NEW',
      created_at,
    });
  }
  tellKitchen(shop, [...tickets.values()]);
  return [...tickets.values()];
}

/** Changes the status of an item, and stores the time of the change in the item. */
export const moveItem = (store: Store, item: Row, status: string, at = new Date().toISOString()) =>
  store.change(item, { status, [`${status.toLowerCase()}_at`]: at });

/**
 * Here `served_at` is a number in milliseconds, while the dishes store their times as ISO text.
 */
export type ShownTicket = KitchenTicket & { station_id: number; served_at: number | null };

export function showTicket(store: Store, ticket: Row): ShownTicket {
  const sale = store.find('sales', ticket.sales_id)!;
  const station = store.find('kitchen-stations', ticket.station_id)!;
  const items = itemsOf(store, ticket) as (Row & NonNullable<KitchenTicket['items']>[number])[];
  const status = deriveTicketStatus(items);
  // A ticket counts as served when its last dish was. The `|| 0` keeps a dish without a readable
  // time from turning the maximum into NaN.
  const served_at = status === 'SERVED' ? Math.max(...items.map((item) => Date.parse(item.served_at) || 0)) : null;
  // The clock stops when the ticket is served. An open ticket for a station with a target of 10
  // minutes reaches 600 seconds, and so becomes late, exactly 10 minutes after the order.
  const elapsed_seconds = Math.floor(((served_at ?? Date.now()) - Date.parse(ticket.created_at)) / 1000);
  // The row is spread first, so that the derived fields below replace stored ones with the same
  // name.
  return {
    ...ticket,
    station_id: station.id,
    station_name: station.name,
    station_color: station.color,
    target_minutes: station.target_minutes,
    sales_no: sale.sales_no,
    table_number: tableOf(store, sale)?.table_number ?? null,
    order_type: sale.fnb_sales?.order_type ?? null,
    rounds_total: Math.max(...ticketsFor(store, sale).map(({ round_no }) => round_no)),
    priority: ticket.rush ? 'RUSH' : 'NORMAL',
    late: status !== 'SERVED' && station.target_minutes > 0 && elapsed_seconds >= station.target_minutes * 60,
    elapsed_seconds,
    elapsed_minutes: Math.floor(elapsed_seconds / 60),
    unpaid: !isSold(sale),
    status,
    served_at,
    items,
  };
}

export const ticketsOf = (store: Store, shopRow: Row): ShownTicket[] =>
  store.where('kitchen-tickets', 'shop_id', shopRow.id).map((ticket) => showTicket(store, ticket));
