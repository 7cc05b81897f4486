import { useCallback, useEffect, useRef, useState } from 'react';
import { rowsOf } from '@/lib/net/responseBody';
import { buzzTwice } from '@/platform/vibrate';
import { asPromise } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { useDelayed } from '@/pos/data/useDelayed';
import { useLiveEvents } from '@/pos/data/useLiveEvents';
import { kitchenTickets } from './kitchenCalls';
import {
  feedQuery,
  type KitchenStationSummary,
  type KitchenTicket,
  newTicketIds,
  type StationChoice,
  servedQuery,
  socketEvents,
} from './ticketModel';

export type BoardView = 'active' | 'served';

const POLL = 60_000;
const QUIET = 250;

function buzz() {
  try {
    buzzTwice(250);
  } catch {
    // Ignore the error: a device that cannot vibrate still shows the ticket.
  }
}

/** Reads the tickets of one or all stations after each event of the kitchen, and once a minute in case events are lost. */
export function useTicketFeed(station: StationChoice, view: BoardView, muted: boolean) {
  const token = useUserStore(({ user }) => user.token);
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  const query = view === 'active' ? feedQuery(station) : servedQuery(station);
  const [feed, setFeed] = useState(() => ({
    tickets: [] as KitchenTicket[],
    summary: [] as KitchenStationSummary[],
    loadedAt: performance.now(),
    loadedQuery: '',
    failed: false,
  }));

  const alerts = view === 'active' && !muted;
  const now = useRef({ token, query, alerts, feed }).current;
  useEffect(() => {
    Object.assign(now, { token, query, alerts, feed });
  });
  const flight = useRef({ open: true, busy: false, again: false, known: null as Set<number> | null }).current;

  const load = useCallback(async () => {
    const { token, query } = now;
    if (!token || !flight.open) return;
    flight.again = flight.busy;
    if (flight.busy) return;
    flight.busy = true;
    const { data, response, error } = await asPromise<KitchenTicket[]>((done) => kitchenTickets(done, { token }, query));
    flight.busy = false;
    if (!flight.open) return;
    if (query !== now.query) flight.again = true;
    else if (error)
      // Keep only tickets of the same list. Otherwise, open tickets would appear among the served tickets and offer "Recall".
      setFeed((before) => ({
        ...before,
        tickets: before.loadedQuery === query ? before.tickets : [],
        loadedQuery: query,
        failed: true,
      }));
    else {
      const tickets = rowsOf(data);
      if (now.alerts && newTicketIds(flight.known, tickets).length > 0) buzz();
      flight.known = new Set(tickets.map(({ id }) => id));
      const summary = rowsOf(response?.summary as KitchenStationSummary[]);
      setFeed({ tickets, summary, loadedAt: performance.now(), loadedQuery: query, failed: false });
    }
    if (flight.again) load();
  }, [now, flight]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: starts again if the query or the token changes
  useEffect(() => {
    Object.assign(flight, { open: true, known: null });
    load();
    const poll = setInterval(load, POLL);
    return () => {
      flight.open = false;
      clearInterval(poll);
    };
  }, [query, token, flight, load]);
  const loadSoon = useDelayed(load, QUIET);
  useLiveEvents(socketEvents(shopId, station), loadSoon);

  /** Shows a change before it is saved. Returns an undo function, which does nothing after the next successful read. */
  const change = useCallback(
    (next: (tickets: KitchenTicket[]) => KitchenTicket[]) => {
      const { tickets, loadedAt, loadedQuery } = now.feed;
      const after = next(tickets);
      const changed = tickets.filter((ticket) => !after.includes(ticket));
      setFeed((before) => ({ ...before, tickets: next(before.tickets) }));
      return () =>
        setFeed((before) => {
          if (before.loadedAt !== loadedAt || before.loadedQuery !== loadedQuery) return before;
          const others = before.tickets.filter(({ id }) => !changed.some((ticket) => ticket.id === id));
          return { ...before, tickets: [...others, ...changed] };
        });
    },
    [now],
  );

  return { ...feed, loaded: feed.loadedQuery === query, load, loadSoon, change };
}

export type TicketFeed = ReturnType<typeof useTicketFeed>;
