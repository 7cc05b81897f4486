/*
 * Manages the webhook endpoints of a shop and their deliveries. At start-up it adds two sample
 * endpoints with a history, and it hooks into orders so that later events are delivered to the
 * matching endpoints. The routes find the shop through the caller and look up rows within it, and
 * changes to an endpoint pass the same checks as a new one. Events, tests and redeliveries are all
 * recorded by `deliver`, which also keeps the failure count of the endpoint.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { HOUR } from '@/lib/time/dates';
import { onOrder } from '../../books/orderHooks';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { bodyOf, CREW, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { deliver, simulatedResponse, statsOf } from './webhookDeliveries';

const ENDPOINT_LIMIT = 5;
const TESTS_A_MINUTE = 5;

const EVENTS = [
  { type: 'order.created', group: 'Pesanan', description: 'Pesanan baru masuk' },
  { type: 'order.status_changed', group: 'Pesanan', description: 'Pesanan dibayar, dikirim atau dibatalkan' },
  { type: 'order.refunded', group: 'Pesanan', description: 'Dana pesanan dikembalikan' },
  { type: 'stock.low', group: 'Stok', description: 'Stok di bawah batas minimum' },
  { type: 'booking.created', group: 'Booking', description: 'Booking baru masuk' },
];

const BLANK = {
  description: '',
  is_active: true,
  disabled_reason: null,
  consecutive_failures: 0,
  last_success_at: null,
  overlap_until: 0,
};

/** The secret is returned but not stored, because the sample shop signs nothing. */
const newSecret = () => `whsec_${randomUUID().replaceAll('-', '')}`;

export const webhooks: Domain = (shop) => {
  const { api, store } = shop;
  const endpointsOf = (shopId: number) => store.live('webhooks', 'shop_id', shopId);
  // Replaces the stored end of the overlap with a yes or no, and adds statistics counted at the
  // time of the request.
  const shown = ({ overlap_until, ...row }: Row) => ({
    ...row,
    rotating: overlap_until > Date.now(),
    stats: statsOf(store, row as Row),
  });

  const ownShop = (c: Context) => shop.callerBut(c, CREW, 'Khusus pemilik dan admin').shop;
  // Checks the role first, then looks up the row for the caller's shop. Deliveries use the same
  // path with another table.
  const requestedRow = (c: Context, table = 'webhooks') => shop.rowFor(ownShop(c), table, c.req.param('id'));
  // Accepts undefined, because the endpoint of an old delivery may not be found. A deleted
  // endpoint is refused even if its `is_active` is still true.
  function active(endpoint?: Row): Row {
    if (!endpoint?.is_active || endpoint.deleted_at) throw new Refusal(409, 'ENDPOINT_INACTIVE', 'Endpoint is not active');
    return endpoint;
  }
  // Returns just these four fields, so a request cannot set others, such as `shop_id` or the
  // failure count. `others` must not contain the endpoint being edited, or its own URL would count
  // as a duplicate.
  function checked({ url, description, events, is_active }: Record<string, unknown>, others: Row[]) {
    if (!/^https:\/\/[^\s/]+\.\S+$/i.test(String(url))) throw new Refusal(422, 'INVALID_URL', 'URL tidak valid');
    if (!Array.isArray(events) || events.length === 0) throw invalid('Pilih setidaknya satu event');
    if (others.some((other) => other.url === url)) throw new Refusal(409, 'DUPLICATE_URL', 'Duplicate URL');
    return { url, description, events, is_active: !!is_active };
  }

  const sample = (url: string, description: string, events: string[]) =>
    store.add('webhooks', { ...BLANK, shop_id: 1, url, description, events });
  const books = sample('https://buku.melati.test/korvanta', 'Aplikasi pembukuan', ['*']);
  const depot = sample('https://gudang.melati.test/down/hook', 'Sistem gudang', ['order.created', 'stock.low']);
  // Goes from old to new in steps of 3 hours, which makes 22 deliveries for the bookkeeping
  // endpoint. At 63 hours the type is EVENTS[1], the order id 37 and the total 139,500.
  for (let hours = 63; hours >= 0; hours -= 3) {
    const data = { order_id: 100 - hours, total: 45_000 + hours * 1500 };
    deliver(store, books, 'event', { type: EVENTS[hours % 2].type, data }, hours);
    // Runs for 9, 6 and 3 hours. The URL contains "down", so all three fail: the first two are
    // dead after 7 attempts, and the last is pending after 4.
    if (hours < 10 && hours > 0) deliver(store, depot, 'event', { type: 'order.created', data }, hours);
  }

  function tell(type: string, sale: Row) {
    const data = { order_id: sale.id, number: sale.sales_no, status: sale.status, total: sale.total_price };
    // An endpoint receives an event if it is active and lists either the type or `*`.
    for (const endpoint of endpointsOf(sale.shop_id))
      if (endpoint.is_active && (endpoint.events.includes('*') || endpoint.events.includes(type)))
        deliver(store, endpoint, 'event', { type, data });
  }
  onOrder(shop, {
    placed: (_order, sale) => void tell('order.created', sale),
    moved: (sale) => tell('order.status_changed', sale),
    refunded: (sale) => tell('order.refunded', sale),
  });

  api.get('/webhooks/meta', (c) => {
    const endpoint_count = endpointsOf(ownShop(c).id).length;
    return c.json(
      ok({ signature_header: 'X-Korvanta-Signature', events: EVENTS, endpoint_limit: ENDPOINT_LIMIT, endpoint_count }),
    );
  });
  api.get('/webhooks', (c) => c.json(ok(endpointsOf(ownShop(c).id).map(shown))));

  api.post('/webhooks', async (c) => {
    const shop_id = ownShop(c).id;
    const body = await bodyOf(c);
    const others = endpointsOf(shop_id);
    // Counted before the new row is added, so the fifth endpoint is accepted and the sixth
    // refused.
    if (others.length >= ENDPOINT_LIMIT) throw new Refusal(409, 'ENDPOINT_LIMIT', 'Endpoint limit reached');
    return c.json(
      ok({ ...shown(store.add('webhooks', { ...BLANK, ...checked(body, others), shop_id })), secret: newSecret() }),
      201,
    );
  });
  api.put('/webhooks/:id', async (c) => {
    const row = requestedRow(c);
    // The request is laid over the stored row, so fields that are left out keep their values and
    // the result is checked as a whole.
    const changes = checked(
      { ...row, ...(await bodyOf(c)) },
      endpointsOf(row.shop_id).filter((other) => other !== row),
    );
    // Failures of the old address or of the time before a pause say nothing about the new start,
    // so they are cleared. Other edits keep the count.
    const startsAfresh = (changes.is_active && !row.is_active) || changes.url !== row.url;
    return c.json(
      ok(shown(store.change(row, { ...changes, ...(startsAfresh && { disabled_reason: null, consecutive_failures: 0 }) }))),
    );
  });
  // The row stays in the store with a deletion time, so its deliveries still have an endpoint to
  // refer to.
  api.delete('/webhooks/:id', (c) => c.json(ok(shown(store.change(requestedRow(c), { deleted_at: hoursAgo(0) })))));

  api.post('/webhooks/:id/rotate-secret', async (c) => {
    const row = requestedRow(c);
    // With `overlap_hours` of 24, the endpoint shows as rotating for a day. Without it the overlap
    // ends at once.
    store.change(row, { overlap_until: Date.now() + Number((await bodyOf(c)).overlap_hours ?? 0) * HOUR });
    return c.json(ok({ secret: newSecret() }));
  });
  api.post('/webhooks/:id/test', (c) => {
    const endpoint = active(requestedRow(c));
    // One sixtieth of an hour is one minute. Refused tests are not recorded, so they do not
    // lengthen the wait.
    const since = hoursAgo(1 / 60);
    const lately = store
      .where('webhook-deliveries', 'endpoint_id', endpoint.id)
      .filter((row) => row.kind === 'test' && row.created_at > since);
    if (lately.length >= TESTS_A_MINUTE) throw new Refusal(429, 'RATE_LIMITED', 'Too many tests');
    deliver(store, endpoint, 'test', { type: 'webhook.test', data: {} });
    // Works out the response again instead of reading the row. Both depend only on the URL, so
    // they agree.
    return c.json(ok(simulatedResponse(endpoint.url)));
  });

  api.get('/webhooks/deliveries', (c) => {
    const query = new URLSearchParams({ ...c.req.query(), orderByDesc: 'id' });
    const { data, metadata } = listRows(
      store,
      'webhook-deliveries',
      [...store.where('webhook-deliveries', 'shop_id', ownShop(c).id)],
      query,
    );
    // The list leaves out the event and the attempts, which the route for a single delivery
    // returns.
    return c.json(
      ok(
        data.map(({ event, attempts_log, ...row }) => row),
        { metadata: { total: metadata.item_total } },
      ),
    );
  });
  api.get('/webhooks/deliveries/:id', (c) => c.json(ok(requestedRow(c, 'webhook-deliveries'))));
  api.post('/webhooks/deliveries/:id/redeliver', (c) => {
    const { endpoint_id, event } = requestedRow(c, 'webhook-deliveries');
    // Adds a new delivery with the original event, including its id and time, and leaves the old
    // row as it was. It goes to the endpoint's current URL, which may differ from the one in the
    // old delivery.
    return c.json(ok(deliver(store, active(store.find('webhooks', endpoint_id)), 'redelivery', event)));
  });
};
