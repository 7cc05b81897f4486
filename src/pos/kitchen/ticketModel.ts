import { sumOf } from '@/lib/numbers/number';
import { formatTemplate } from '@/lib/text/fillTemplate';

/** The rules of the kitchen's tickets. These functions never change their arguments. */

export type KitchenTicketItem = {
  id: number;
  qty: number;
  name: string;
  variant_name?: string | null;
  modifiers?: { addon_id?: number; name: string; qty?: number }[] | null;
  notes?: string | null;
  status: string;
};

export type KitchenTicket = {
  id: number;
  status: string;
  items?: KitchenTicketItem[] | null;
  table_number?: string | number | null;
} & Partial<
  Record<'sales_no' | 'station_name' | 'station_color' | 'order_type' | 'priority', string | null> &
    Record<
      'round_no' | 'rounds_total' | 'guest_count' | 'target_minutes' | 'elapsed_seconds' | 'elapsed_minutes',
      number | null
    > &
    Record<'rush' | 'late' | 'unpaid', boolean>
>;

export type KitchenStation = {
  id: number;
  name: string;
  color?: string | null;
  sort_order?: number | null;
  is_active?: number | string | boolean | null;
  open_tickets?: number | null;
};
export type KitchenStationSummary = { station_id: number | string } & Partial<Record<'open' | 'late' | 'rush' | 'new', number>>;

export type StationChoice = 'ALL' | number;
type TabCounts = Record<'open' | 'late' | 'rush' | 'newCount', number>;
export type StationTab = { id: StationChoice; name: string; color: string | null } & TabCounts;

export type KitchenTransitionResult = {
  items?: { id?: number | null; to?: string | null }[];
  /** `can_mark_delivered` is true if the sale is paid and all its dishes are served, but the sale is not marked as delivered yet. */
  orders?: { sales_id: number; can_mark_delivered?: boolean }[];
};

export type TicketTone = 'rush' | 'late' | 'warn' | 'ok';

export const ITEM_FLOW: Readonly<Record<string, string>> = { NEW: 'PREPARING', PREPARING: 'READY', READY: 'SERVED' };
const ITEM_STATUSES = ['NEW', 'PREPARING', 'READY', 'SERVED'];
const STATUSES_BEFORE = new Map([
  ['PREPARING', ['NEW']],
  ['READY', ['NEW', 'PREPARING']],
  ['SERVED', ['READY']],
]);

type WithItems = Pick<KitchenTicket, 'items'>;

export const isClosedItem = ({ status }: KitchenTicketItem): boolean => status === 'CANCELED' || status === 'VOID';
export const liveItems = ({ items }: WithItems): KitchenTicketItem[] => (items ?? []).filter((item) => !isClosedItem(item));
export const nextItemStatus = (status: string): string | null => (Object.hasOwn(ITEM_FLOW, status) ? ITEM_FLOW[status] : null);

export function deriveTicketStatus(items: WithItems['items']): string {
  const statuses = liveItems({ items }).map(({ status }) => status);
  const allAre = (...wanted: string[]) => statuses.every((status) => wanted.includes(status));
  if (statuses.length === 0) return 'CANCELED';
  if (allAre('SERVED')) return 'SERVED';
  if (allAre('READY', 'SERVED')) return 'READY';
  return allAre('NEW') ? 'NEW' : 'PREPARING';
}

export const nextTicketStatus = ({ items }: WithItems): string | null => nextItemStatus(deriveTicketStatus(items));

export const itemsMovedBy = (ticket: WithItems, target: string): KitchenTicketItem[] =>
  liveItems(ticket).filter(({ status }) => STATUSES_BEFORE.get(target)?.includes(status));

type Move = [itemId: number, to: string];

/** Returns the changes of a recall: the items with the most advanced status go back to the previous status. */
export function recallMoves(ticket: WithItems): Move[] {
  const items = liveItems(ticket);
  const furthest = Math.max(0, ...items.map(({ status }) => ITEM_STATUSES.indexOf(status)));
  return items.flatMap(({ id, status }): Move[] =>
    furthest > 0 && status === ITEM_STATUSES[furthest] ? [[id, ITEM_STATUSES[furthest - 1]]] : [],
  );
}

/** Returns unchanged tickets and items as the same objects, so that their tiles do not re-render. */
function applyMoves(tickets: KitchenTicket[], moves: Move[]): KitchenTicket[] {
  if (moves.length === 0) return tickets;
  const targets = new Map(moves);
  return tickets.map((ticket) => {
    if (!ticket.items?.some(({ id }) => targets.has(id))) return ticket;
    const items = ticket.items.map((item) => (targets.has(item.id) ? { ...item, status: targets.get(item.id)! } : item));
    return { ...ticket, items, status: deriveTicketStatus(items) };
  });
}

const findTicket = (tickets: KitchenTicket[], ticketId: number): WithItems => tickets.find(({ id }) => id === ticketId) ?? {};

export const optimisticItem = (tickets: KitchenTicket[], itemId: number, to: string) => applyMoves(tickets, [[itemId, to]]);

export function optimisticTicket(tickets: KitchenTicket[], ticketId: number, to: string) {
  const moves = itemsMovedBy(findTicket(tickets, ticketId), to).map(({ id }): Move => [id, to]);
  return applyMoves(tickets, moves);
}

export function applyTransitionResult(tickets: KitchenTicket[], result?: KitchenTransitionResult | null) {
  const changedItems = Array.isArray(result?.items) ? result.items : [];
  const moves = changedItems.flatMap(({ id, to }): Move[] => (id != null && to ? [[id, to]] : []));
  return applyMoves(tickets, moves);
}

export const activeTickets = <Ticket extends KitchenTicket>(tickets: Ticket[]): Ticket[] =>
  tickets.filter(({ status }) => status !== 'SERVED' && status !== 'CANCELED');

/** Returns the waiting time that the back end has sent, plus the time since `loadedAt`, a time of `performance.now()`. */
export function liveElapsedSeconds(ticket: KitchenTicket, loadedAt?: number, now = performance.now()): number {
  const loadedSeconds = Number(ticket.elapsed_seconds ?? (ticket.elapsed_minutes ?? 0) * 60) || 0;
  const secondsSince = loadedAt === undefined ? 0 : Math.max(0, Math.floor((now - loadedAt) / 1000));
  return Math.max(0, loadedSeconds + secondsSince);
}

/** Returns a text such as "1:15", or "1h 02m" from one hour on. */
export function formatElapsed(seconds: unknown, t = (text: string) => text): string {
  const totalSeconds = Math.max(0, Math.floor(Number(seconds)) || 0);
  const [hours, minutes] = [Math.floor(totalSeconds / 3600), Math.floor(totalSeconds / 60) % 60];
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  if (hours > 0) return formatTemplate(t('{h}h {m}m'), { h: hours, m: twoDigits(minutes) });
  return `${minutes}:${twoDigits(totalSeconds % 60)}`;
}

export function ticketTone(ticket: KitchenTicket | null | undefined, elapsed: number): TicketTone {
  if (!ticket || ticket.status === 'SERVED') return 'ok';
  if (ticket.rush) return 'rush';
  const targetSeconds = (ticket.target_minutes ?? 0) * 60;
  if (ticket.late || (targetSeconds > 0 && elapsed >= targetSeconds)) return 'late';
  return targetSeconds > 0 && elapsed >= 0.75 * targetSeconds ? 'warn' : 'ok';
}

const SORT_GROUPS: Record<TicketTone, number> = { rush: 0, late: 1, warn: 2, ok: 2 };

export const sortTickets = (tickets: KitchenTicket[], loadedAt?: number, now?: number): KitchenTicket[] =>
  tickets
    .map((ticket) => {
      const waited = liveElapsedSeconds(ticket, loadedAt, now);
      return { ticket, waited, group: SORT_GROUPS[ticketTone(ticket, waited)] };
    })
    .sort((a, b) => a.group - b.group || b.waited - a.waited)
    .map(({ ticket }) => ticket);

/** Returns a text such as "Table A3 · #0042 · Round 2". */
export function ticketHeader(ticket: KitchenTicket, t = (word: string) => word): string {
  const { table_number, order_type, sales_no } = ticket;
  const round = ticket.round_no ?? 1;
  return [
    table_number ? `${t('Table')} ${table_number}` : order_type && t(order_type.replaceAll('_', ' ')),
    sales_no && `#${String(sales_no).split('-').at(-1)}`,
    Math.max(round, ticket.rounds_total ?? 1) > 1 && `${t('Round')} ${round}`,
  ]
    .filter(Boolean)
    .join(' · ');
}

export const isActiveStation = ({ is_active }: KitchenStation): boolean => Number(is_active ?? 1) !== 0;

export function stationTabs(stations: KitchenStation[], summary: KitchenStationSummary[]): StationTab[] {
  const summaryById = new Map(summary.map((row) => [Number(row.station_id), row]));
  const tabs = stations
    .filter(isActiveStation)
    .sort((a, b) => (a.sort_order ?? 0) - (b.sort_order ?? 0))
    .map(({ id, name, color, open_tickets }) => {
      const { open, late, rush, new: newTickets } = summaryById.get(Number(id)) ?? {};
      const toCount = (count: unknown) => Number(count) || 0;
      return {
        id,
        name,
        color: color || '#4F46E5',
        open: toCount(open ?? open_tickets),
        late: toCount(late),
        rush: toCount(rush),
        newCount: toCount(newTickets),
      };
    });
  const sum = (count: keyof TabCounts) => sumOf(tabs, count);
  // A station that is switched off may still have open tickets. Count them too, because the board shows them.
  const hiddenStations = summary.filter(({ station_id }) => !tabs.some(({ id }) => Number(id) === Number(station_id)));
  const totals = {
    open: sum('open') + sumOf(hiddenStations, ({ open }) => Number(open) || 0),
    late: sum('late'),
    rush: sum('rush'),
    newCount: sum('newCount'),
  };
  return [{ id: 'ALL', name: 'All', color: null, ...totals }, ...tabs];
}

/** Returns the ids of new tickets that are not in `knownIds`. At the first read, `knownIds` is null and no ticket is new. */
export const newTicketIds = (knownIds: ReadonlySet<number> | null, tickets: KitchenTicket[]): number[] =>
  knownIds ? tickets.filter(({ id, status }) => status === 'NEW' && !knownIds.has(id)).map(({ id }) => id) : [];

export function socketEvents(shopId: number | undefined, station: StationChoice): string[] {
  if (!shopId) return [];
  return station === 'ALL' ? [`KITCHEN-${shopId}`] : [`KITCHEN-${shopId}`, `KITCHEN-${shopId}-${station}`];
}

export const feedQuery = (station: StationChoice | string): string =>
  `status=active&limit=100${station === 'ALL' ? '' : `&station_id=${encodeURIComponent(station)}`}`;

export const servedQuery = (station: StationChoice): string =>
  `${feedQuery(station).replace('status=active', 'status=SERVED')}&served_within_minutes=30`;

export const itemTitle = ({ name, variant_name }: KitchenTicketItem): string =>
  variant_name ? `${name} (${variant_name})` : name;

export const modifierLines = ({ modifiers }: KitchenTicketItem): string[] =>
  (modifiers ?? []).map(({ name, qty = 1 }) => `+ ${name}${qty > 1 ? ` x${qty}` : ''}`);
