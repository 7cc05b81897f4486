import type { PosOrder } from '@/pos/data/orderRecord';
import { translateText } from '@/pos/phrases/translate';
import { optimisticRecallTicket } from '@/pos/shelf/optimisticRecallTicket';
import { countsText, NO_FILTERS, shownOrders, waitingTime, withDay } from './orderLanesModel';
import {
  applyTransitionResult,
  deriveTicketStatus,
  feedQuery,
  formatElapsed,
  type KitchenTicket,
  liveElapsedSeconds,
  nextTicketStatus,
  optimisticTicket,
  sortTickets,
  stationTabs,
  ticketHeader,
  ticketTone,
} from './ticketModel';

function makeTicket(statuses: string, id = 1, more?: Partial<KitchenTicket>): KitchenTicket {
  const items = statuses.split(' ').map((status, i) => ({ id: id * 10 + i, qty: 1, name: 'Soto', status }));
  return { id, items, status: deriveTicketStatus(items), ...more };
}
const statusText = ({ status, items }: KitchenTicket) => `${status}: ${items!.map((item) => item.status).join(' ')}`;

test.each([
  ['NEW NEW VOID', 'NEW', 'PREPARING: PREPARING PREPARING VOID', 'NEW: NEW NEW VOID'],
  ['NEW PREPARING', 'PREPARING', 'READY: READY READY', 'NEW: NEW NEW'],
  ['SERVED NEW', 'PREPARING', 'READY: SERVED READY', 'PREPARING: READY NEW'],
  ['READY SERVED SERVED', 'READY', 'SERVED: SERVED SERVED SERVED', 'READY: READY READY READY'],
  ['SERVED CANCELED', 'SERVED', null, 'READY: READY CANCELED'],
  ['CANCELED VOID', 'CANCELED', null, 'CANCELED: CANCELED VOID'],
])('a ticket with the items %s has the status %s; its next step: %s, its recall: %s', (items, status, bumped, recalled) => {
  const [ticket, other] = [makeTicket(items), makeTicket('PREPARING', 2)];
  const next = nextTicketStatus(ticket);
  expect(ticket.status).toBe(status);
  expect(next && statusText(optimisticTicket([ticket, other], 1, next)[0])).toBe(bumped);
  const [after, untouched] = optimisticRecallTicket([ticket, other], 1);
  expect(statusText(after)).toBe(recalled);
  expect(untouched).toBe(other);
});

test('a response can change items of several tickets, or none', () => {
  const tickets = [makeTicket('NEW NEW'), makeTicket('READY', 2)];
  const items = [
    { id: 10, to: 'READY' },
    { id: 20, to: 'SERVED' },
  ];
  expect(applyTransitionResult(tickets, { items }).map(statusText)).toEqual(['PREPARING: READY NEW', 'SERVED: SERVED']);
  expect(applyTransitionResult(tickets, { items: [{ id: 10 }, { to: 'READY' }] })).toBe(tickets);
});

test('the waiting time continues from the value in the response', () => {
  expect(liveElapsedSeconds(makeTicket('NEW', 1, { elapsed_seconds: 0, elapsed_minutes: 9 }), 1000, 3999)).toBe(2);
  expect(liveElapsedSeconds(makeTicket('NEW', 1, { elapsed_seconds: null, elapsed_minutes: 2 }), 5000, 0)).toBe(120);
  expect([0, 75, 3599, 3725, -4, 'x'].map((each) => formatElapsed(each))).toEqual([
    '0:00',
    '1:15',
    '59:59',
    '1h 02m',
    '0:00',
    '0:00',
  ]);
});

test.each([
  [{ target_minutes: 10 }, 449, 'ok'],
  [{ target_minutes: 10 }, 450, 'warn'],
  [{ target_minutes: 10 }, 600, 'late'],
  [{}, 9000, 'ok'],
  [{ late: true }, 0, 'late'],
  [{ late: true, rush: true }, 0, 'rush'],
  [{ status: 'SERVED', rush: true }, 0, 'ok'],
])('with %j, the colour of a ticket after %i seconds is "%s"', (more, elapsed, tone) => {
  expect(ticketTone(makeTicket('NEW', 1, more), elapsed)).toBe(tone);
});

test('rushed tickets come first, then late ones, then those that have waited longest', () => {
  const tickets = [
    { elapsed_seconds: 50, target_minutes: 1 },
    { elapsed_seconds: 500 },
    { elapsed_seconds: 70, target_minutes: 1 },
    { elapsed_seconds: 1, rush: true },
  ].map((more, i) => makeTicket('NEW', i + 1, more));
  expect(sortTickets(tickets).map(({ id }) => id)).toEqual([4, 3, 2, 1]);
});

test('a ticket header names the table or the order type, and a station that is switched off has no tab', () => {
  expect(ticketHeader(makeTicket('NEW', 1, { order_type: 'DINE_IN', sales_no: 'INV-7-0042' }))).toBe('DINE IN · #0042');
  expect(ticketHeader(makeTicket('NEW', 1, { order_type: 'TAKEAWAY' }), (word) => translateText(word, 'id'))).toBe('BAWA PULANG');
  expect(ticketHeader(makeTicket('NEW', 1, { table_number: 4, rounds_total: 2 }))).toBe('Table 4 · Round 1');
  const stations = [
    { id: 1, name: 'Bar', sort_order: 2, open_tickets: 3 },
    { id: 2, name: 'Off', is_active: '0', open_tickets: 9 },
    { id: 3, name: 'Wok', color: '#111111', open_tickets: 9 },
  ];
  const summary = [
    { station_id: '3', open: 0, late: 1 },
    { station_id: 2, open: 4 },
  ];
  expect(stationTabs(stations, summary)).toMatchObject([
    { id: 'ALL', open: 7, late: 1 },
    { id: 3, open: 0, color: '#111111' },
    { id: 1, open: 3, color: '#4F46E5' },
  ]);
  expect(feedQuery('a b')).toBe('status=active&limit=100&station_id=a%20b');
});

describe('the lanes', () => {
  const untranslated = (text: string) => text;
  const now = new Date(2025, 2, 10, 12).getTime();
  // The back end sends UTC times without a zone.
  const ago = (minutes: number) => new Date(now - minutes * 60_000).toISOString().slice(0, 19);
  const DAY = 24 * 60;
  const orders: PosOrder[] = [
    { id: 1, status: 'PAID', created_at: ago(5), order_type: 'TAKEAWAY' },
    { id: 2, status: 'PAID', created_at: ago(9 * DAY), payment_customers: { paid_at: ago(DAY) } },
    { id: 3, status: 'DELIVERED', created_at: ago(3 * DAY), fnb_sales: { order_type: 'TAKEAWAY', fnb_table: { area: 'Teras' } } },
    { id: 4, status: 'PAID' },
    { id: 5, status: 'CANCELED', created_at: ago(1) },
    // A later part of an evenly split bill has no dishes: they are all in the first part.
    { id: 6, status: 'PAID', created_at: ago(1), sales_detail: [] },
  ];

  test.each([
    [{}, '', [1]],
    [{ date: 'YESTERDAY' }, '', [2, 1]],
    [{ date: 'LAST_3_DAYS' }, '', [2, 1]],
    [{ date: 'LAST_7_DAYS', type: 'TAKEAWAY' }, '', [3]],
    [{ date: 'CUSTOM' }, '', [3, 2, 1]],
    [{ date: 'CUSTOM', from: '2025-03-08', to: '2025-03-09' }, '', [2]],
    [{ date: 'CUSTOM' }, ' TERAS ', [3]],
    [{ date: 'CUSTOM' }, 'takeaway', [3, 1]],
  ])('the filters %j and the search "%s" keep the orders %j', (filters, search, ids) => {
    expect(shownOrders(orders, { ...NO_FILTERS, ...filters }, search, now, untranslated).map(({ id }) => id)).toEqual(ids);
  });

  test("one minute after midnight, the filter for today still shows the evening's unfinished orders", () => {
    const night = new Date(2025, 2, 11, 0, 1).getTime();
    const sentAt = (minutes: number) => new Date(night - minutes * 60_000).toISOString().slice(0, 19);
    const evening: PosOrder[] = [
      { id: 6, status: 'PAID', created_at: sentAt(5) },
      { id: 7, status: 'ON-DELIVERY', created_at: sentAt(20) },
      { id: 8, status: 'DELIVERED', created_at: sentAt(20) },
      { id: 9, status: 'PAID', created_at: sentAt(DAY) },
    ];
    const shownAt = (time: number) => shownOrders(evening, NO_FILTERS, '', time, untranslated).map(({ id }) => id);
    expect([shownAt(night), shownAt(night + 7 * 3_600_000)]).toEqual([[7, 6], []]);
  });

  test('the colour of the waiting time turns to warning after 15 minutes and to danger after 30', () => {
    const waits = [14, 15, 30, 75].map((minutes) =>
      Object.values(waitingTime({ created_at: ago(minutes) }, now, untranslated)).join(' '),
    );
    expect(waits).toEqual(['14 min neutral', '15 min warning', '30 min danger', '1h 15m danger']);
    expect(countsText({ sales_detail: [{ qty: 1 }] }, untranslated)).toBe('1 item · 0 notes');
  });

  test('if one end of a date range passes the other, both ends become the same day', () => {
    const range = { ...NO_FILTERS, from: '2025-03-02', to: '2025-03-05' };
    expect(withDay(range, 'from', '2025-03-09')).toMatchObject({ from: '2025-03-09', to: '2025-03-09' });
    expect(withDay(range, 'to', '')).toMatchObject({ from: '2025-03-02', to: '' });
  });
});
