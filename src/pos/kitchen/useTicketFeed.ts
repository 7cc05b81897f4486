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
type TicketChange = (tickets: KitchenTicket[]) => KitchenTicket[];

const POLL_MS = 60_000;
const EVENT_DELAY_MS = 250;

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

  const canVibrate = view === 'active' && !muted;
  const latest = useRef({ token, query, canVibrate, feed }).current;
  useEffect(() => {
    Object.assign(latest, { token, query, canVibrate, feed });
  });
  const loader = useRef({
    isActive: true,
    isLoading: false,
    mustReload: false,
    knownIds: null as Set<number> | null,
    /** The user's changes since the last successful read began. The response to that read may be older than these changes. */
    newChanges: [] as TicketChange[],
  }).current;

  const load = useCallback(async () => {
    const { token, query } = latest;
    if (!token || !loader.isActive) return;
    loader.mustReload = loader.isLoading;
    if (loader.isLoading) return;
    loader.isLoading = true;
    const earlierChanges = [...loader.newChanges];
    const { data, response, error } = await asPromise<KitchenTicket[]>((done) => kitchenTickets(done, { token }, query));
    loader.isLoading = false;
    if (!loader.isActive) return;
    if (query !== latest.query) loader.mustReload = true;
    else if (error)
      setFeed((before) => ({
        ...before,
        // Remove the tickets of another list. In the served list, an open ticket would offer "Recall".
        tickets: before.loadedQuery === query ? before.tickets : [],
        loadedQuery: query,
        failed: true,
      }));
    else {
      const tickets = rowsOf(data);
      if (latest.canVibrate && newTicketIds(loader.knownIds, tickets).length > 0) buzz();
      loader.knownIds = new Set(tickets.map(({ id }) => id));
      const summary = rowsOf(response?.summary as KitchenStationSummary[]);
      loader.newChanges = loader.newChanges.filter((change) => !earlierChanges.includes(change));
      const shownTickets = loader.newChanges.reduce((now, applyChange) => applyChange(now), tickets);
      setFeed({ tickets: shownTickets, summary, loadedAt: performance.now(), loadedQuery: query, failed: false });
    }
    if (loader.mustReload) load();
  }, [latest, loader]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: starts again if the query or the token changes
  useEffect(() => {
    Object.assign(loader, { isActive: true, knownIds: null });
    load();
    const poll = setInterval(load, POLL_MS);
    return () => {
      loader.isActive = false;
      clearInterval(poll);
    };
  }, [query, token, loader, load]);
  const loadSoon = useDelayed(load, EVENT_DELAY_MS);
  useLiveEvents(socketEvents(shopId, station), loadSoon);

  /** Shows a change before it is saved. Returns an undo function, which does nothing after a later read has succeeded. */
  const showChange = useCallback(
    (applyChange: TicketChange) => {
      const { tickets, loadedQuery } = latest.feed;
      const ticketsAfter = applyChange(tickets);
      const changedTickets = tickets.filter((ticket) => !ticketsAfter.includes(ticket));
      setFeed((before) => ({ ...before, tickets: applyChange(before.tickets) }));
      loader.newChanges.push(applyChange);
      return () => {
        if (!loader.newChanges.includes(applyChange)) return;
        loader.newChanges = loader.newChanges.filter((change) => change !== applyChange);
        setFeed((before) => {
          if (before.loadedQuery !== loadedQuery) return before;
          const others = before.tickets.filter(({ id }) => !changedTickets.some((ticket) => ticket.id === id));
          return { ...before, tickets: [...others, ...changedTickets] };
        });
      };
    },
    [latest, loader],
  );

  /** While another view loads, the tickets of the previous view stay visible. */
  const hasServedTickets = feed.loadedQuery.startsWith('status=SERVED');
  return { ...feed, hasServedTickets, loaded: feed.loadedQuery === query, load, loadSoon, showChange };
}

export type TicketFeed = ReturnType<typeof useTicketFeed>;
