/*
 * Serves the kitchen screens: lists tickets, moves dishes from one status to the next, marks a
 * rush and prepares a print. The status, recall and void routes, for a whole ticket or a single
 * dish, all work out a list of moves and hand it to `make`, which writes them, tells the kitchen
 * and answers. The ticket model decides which moves are possible, so the routes mostly translate
 * requests. Order hooks at the end tie sales to the same dishes: a placed order gets its tickets,
 * and a closed order cancels dishes that could still move on.
 */
import type { Context } from 'hono';
import { activeTickets, itemsMovedBy, liveItems, nextItemStatus, recallMoves } from '@/pos/kitchen/ticketModel';
import { fallbackPrintPayload } from '@/pos/kitchen/ticketPrint';
import { onOrder } from '../../books/orderHooks';
import { isClosed, isSold, linesOf } from '../../books/saleRecords';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import {
  moveItem,
  type ShownTicket,
  sendToKitchen,
  showTicket,
  stationsOf,
  tellKitchen,
  ticketsFor,
  ticketsOf,
} from './kitchenTickets';

type Move = [itemId: number, to: string];

function summaryOf(station: Row, open: ShownTicket[]) {
  const here = open.filter(({ station_id }) => station_id === station.id);
  const count = (test: (ticket: ShownTicket) => unknown) => here.filter(test).length;
  return {
    station_id: station.id,
    open: here.length,
    late: count(({ late }) => late),
    rush: count(({ rush }) => rush),
    new: count(({ status }) => status === 'NEW'),
  };
}

export const kitchen: Domain = (shop) => {
  const { api, store } = shop;

  api.get('/kitchen/tickets', (c) => {
    const { shop: shopRow } = shop.caller(c);
    const { status = 'active', station_id, limit = '100', served_within_minutes } = c.req.query();
    const all = ticketsOf(store, shopRow);
    const open = activeTickets(all);
    // Without `served_within_minutes` this becomes minus infinity, so no ticket is too old. With
    // 30, it lies 1,800,000 ms before now.
    const since = Date.now() - Number(served_within_minutes ?? Number.POSITIVE_INFINITY) * 60_000;
    // A ticket without `served_at` is compared with `since` itself and passes, so the time limit
    // only affects served tickets.
    const matching =
      status === 'active' ? open : all.filter((ticket) => ticket.status === status && (ticket.served_at ?? since) >= since);
    const listed = matching.filter((ticket) => !station_id || ticket.station_id === Number(station_id)).slice(0, Number(limit));
    // The summary counts from `open` and not from `listed`, so the filters and the limit of the
    // request do not change the numbers per station.
    return c.json(ok(listed, { summary: stationsOf(store, shopRow).map((station) => summaryOf(station, open)) }));
  });

  const requestedRow = (c: Context, table: string) => shop.rowFor(shop.caller(c).shop, table, c.req.param('id'));

  /** Changes the status of dishes. An empty `moves` is refused, because another device may already have changed these dishes. */
  function make(c: Context, ticket: Row, moves: Move[]) {
    if (moves.length === 0) throw new Refusal(409, 'STATUS_CONFLICT', 'Tiket ini sudah diperbarui');
    for (const [id, to] of moves) moveItem(store, store.find('kitchen-items', id)!, to);
    tellKitchen(shop, [ticket]);
    const sale = store.find('sales', ticket.sales_id)!;
    // This must be read after the moves, so that dishes served just now count. It covers the
    // tickets of the sale at all stations, not only the ticket of this request.
    const allServed = activeTickets(ticketsFor(store, sale).map((each) => showTicket(store, each))).length === 0;
    // Marking an order as delivered also marks it as paid, so do not offer this for an unpaid order.
    const orders = allServed ? [{ sales_id: sale.id, can_mark_delivered: isSold(sale) && sale.status !== 'DELIVERED' }] : [];
    return c.json(ok({ items: moves.map(([id, to]) => ({ id, to })), orders }));
  }

  const onTicket = (action: string, movesOf: (ticket: ShownTicket, body: Record<string, unknown>) => Move[]) =>
    api.post(`/kitchen/tickets/:id{[0-9]+}/${action}`, async (c) => {
      const [ticket, body] = [requestedRow(c, 'kitchen-tickets'), await bodyOf(c)];
      return make(c, ticket, movesOf(showTicket(store, ticket), body));
    });
  // If no dish fits the wanted status, the list is empty and `make` answers with 409.
  onTicket('status', (ticket, { status }) => itemsMovedBy(ticket, String(status)).map(({ id }) => [id, String(status)]));
  onTicket('recall', recallMoves);
  onTicket('void', (ticket) => liveItems(ticket).map(({ id }) => [id, 'VOID']));

  const onItem = (action: string, movesOf: (item: Row, body: Record<string, unknown>) => Move[]) =>
    api.post(`/kitchen/items/:id{[0-9]+}/${action}`, async (c) => {
      const [item, body] = [requestedRow(c, 'kitchen-items'), await bodyOf(c)];
      return make(c, store.find('kitchen-tickets', item.ticket_id)!, movesOf(item, body));
    });
  // `from` is the status that the device last saw. If it sends NEW but the dish is already
  // PREPARING, there is no move and the request is refused, so two devices cannot push a dish two
  // steps. Without `from`, only the check for the next status applies.
  onItem('status', (item, { status, from = item.status }) =>
    from === item.status && status === nextItemStatus(item.status) ? [[item.id, String(status)]] : [],
  );
  // `recallMoves` works on a ticket, so the dish is wrapped in a ticket of one item and its
  // neighbours stay untouched.
  onItem('recall', ({ id, qty, name, status }) => recallMoves({ items: [{ id, qty, name, status }] }));

  api.post('/kitchen/tickets/:id{[0-9]+}/rush', async (c) => {
    const ticket = store.change(requestedRow(c, 'kitchen-tickets'), { rush: Boolean((await bodyOf(c)).rush) });
    tellKitchen(shop, [ticket]);
    return c.json(ok(showTicket(store, ticket)));
  });
  api.get('/kitchen/tickets/:id{[0-9]+}/print', (c) => {
    // A missing, zero or non-numeric width becomes 32, and others are kept between 16 and 64: 5
    // gives 16, and 100 gives 64.
    const width = Math.min(64, Math.max(16, Number(c.req.query('width')) || 32));
    return c.json(ok(fallbackPrintPayload(showTicket(store, requestedRow(c, 'kitchen-tickets')), width)));
  });
  api.post('/kitchen/tickets/:id{[0-9]+}/printed', (c) =>
    c.json(ok(store.change(requestedRow(c, 'kitchen-tickets'), { printed_at: new Date().toISOString() }))),
  );

  onOrder(shop, {
    placed: ({ shopRow }, sale) => void sendToKitchen(shop, shopRow, sale),
    moved(sale) {
      // After a split, a ticket can contain dishes of two bills. So find the dishes by the lines of the order.
      const lines = new Set(linesOf(store, sale).map(({ id }) => id));
      const items = store.rows('kitchen-items').filter((item) => lines.has(item.sales_detail_id));
      // A dish without a next status keeps the status it has, even when the order closes.
      if (isClosed(sale.status)) for (const item of items) if (nextItemStatus(item.status)) moveItem(store, item, 'CANCELED');
      // Several dishes can share a ticket, so the set keeps it to one announcement per ticket.
      // This also runs when nothing is canceled, because the `unpaid` mark of a shown ticket
      // depends on the sale.
      tellKitchen(shop, [...new Set(items.map((item) => store.find('kitchen-tickets', item.ticket_id)!))]);
    },
  });
};
