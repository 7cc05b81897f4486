import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf, recordOf } from '@/core/api/envelope';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { sendWrite } from '@/core/api/sendWrite';
import { storedRecord } from '@/core/api/storedRecord';
import { withQuery } from '@/core/api/withQuery';
import { isOn } from '@/lib/net/flags';
import { rowsOf } from '@/lib/net/responseBody';
import { kitchenErrorText } from './errors';

type Flag = boolean | number | string | null;
type Seconds = number | null;

export type KitchenStation = {
  id: number;
  name: string;
  color?: string | null;
  sort_order?: number | null;
  target_minutes?: number | null;
  printer_name?: string | null;
  printer_id?: string | null;
  is_default?: Flag;
  is_active?: Flag;
  open_tickets?: number | null;
  seller_id?: number | null;
};

export type RoutingTarget = 'CATEGORY' | 'PRODUCT';
/** If `station_id` is null, the back end deletes the rule. */
export type KitchenRoutingRule = { target_type: RoutingTarget; target_id: number } & (
  | { station_id: number | null }
  // No kitchen station gets the product.
  | { skip: true }
);
export type KitchenRoutingEntry = {
  id: number;
  name: string;
  rule?: { skip?: Flag; station_id?: number | null } | null;
  /** The rule that decided the station: "PRODUCT" or "CATEGORY". Any other value means the default station. */
  source?: string | null;
  resolved_station_id?: number | null;
};
export type KitchenRouting = { default_station_id?: number | null } & Record<'categories' | 'products', KitchenRoutingEntry[]>;

type Averages = Partial<Record<'avg_wait_seconds' | 'avg_prep_seconds' | 'avg_total_seconds', Seconds>>;
type Tickets = { tickets: number; late_tickets: number; p90_total_seconds?: Seconds };
export type PrepTimeTotals = Tickets & { avg_total_seconds?: Seconds; late_pct?: number | null };
export type StationPrepTimes = Tickets & Averages & { station_id: number; name: string; items_done: number };
export type ProductPrepTimes = Averages & { product_id: number; name: string; qty_done: number };
export type LateKitchenTicket = {
  ticket_id: number;
  sales_no: string;
  station_name: string;
  minutes: number;
  target_minutes?: number | null;
  still_open?: Flag;
};
export type PrepTimeReport = {
  overall: PrepTimeTotals;
  stations: StationPrepTimes[];
  products: ProductPrepTimes[];
  late: LateKitchenTicket[];
};

const KITCHEN_KEY = ['kitchen'];
const FAILED_TEXT = 'Request failed';

const fetchStations = async () => listOf<KitchenStation>(await apiRequest('kitchen-stations?include_inactive=1'), FAILED_TEXT);

async function fetchRouting(): Promise<KitchenRouting> {
  const routing = recordOf<KitchenRouting>(await apiRequest('kitchen-stations/routing?all_products=1'), FAILED_TEXT);
  return { ...routing, categories: rowsOf(routing.categories), products: rowsOf(routing.products) };
}

async function fetchPrepTimes(path: string): Promise<PrepTimeReport> {
  const { overall, stations, products, late } = recordOf<PrepTimeReport>(await apiRequest(path), FAILED_TEXT);
  if (!overall) throw new Error(FAILED_TEXT);
  return { overall, stations: rowsOf(stations), products: rowsOf(products), late: rowsOf(late) };
}

export const useKitchenStationsQuery = (enabled = true) =>
  useQuery({ queryKey: [...KITCHEN_KEY, 'stations'], queryFn: fetchStations, enabled });

export const useKitchenRoutingQuery = (enabled = true) =>
  useQuery({ queryKey: [...KITCHEN_KEY, 'routing'], queryFn: fetchRouting, enabled });

export function usePrepTimeReportQuery(
  { date_from, date_to }: { date_from: string; date_to: string },
  stationId?: number | null,
) {
  const path = withQuery('kitchen-reports/prep-times', { date_from, date_to, station_id: stationId });
  return useQuery({ queryKey: [...KITCHEN_KEY, 'prep-times', path.split('?')[1]], queryFn: () => fetchPrepTimes(path) });
}

const send = (method: 'POST' | 'PUT' | 'DELETE', path: string, body?: object) => sendWrite(method, path, body, FAILED_TEXT);

export const STATION_COLORS = ['#F97316', '#0EA5E9', '#22C55E', '#EAB308', '#EF4444', '#A855F7', '#14B8A6', '#64748B'];

export const stationRecord = storedRecord({
  values: (station?: KitchenStation) => ({
    id: station?.id,
    name: station?.name ?? '',
    color: station?.color || STATION_COLORS[0],
    sort_order: String(station?.sort_order ?? 1),
    target_minutes: String(station?.target_minutes ?? ''),
    printer_name: station?.printer_name ?? '',
    printer_id: station?.printer_id ?? '',
    is_default: isOn(station?.is_default),
    is_active: !station || isOn(station.is_active),
  }),
  payload: (station) => ({
    name: station.name.trim(),
    color: station.color,
    sort_order: Number(station.sort_order),
    target_minutes: station.target_minutes.trim() ? Number(station.target_minutes) : null,
    printer_name: station.printer_name.trim() || null,
    printer_id: station.printer_id.trim() || null,
    is_default: station.is_default,
    ...(station.id !== undefined && { is_active: station.is_active }),
  }),
  fieldGroups: [['printer_name', 'printer_id']],
  read: async (id) => throwIfDeleted((await fetchStations()).find((station) => station.id === id)),
  create: (payload) => send('POST', 'kitchen-stations', payload),
  update: ({ id, payload }) => send('PUT', `kitchen-stations/${id}`, payload),
  stale: [KITCHEN_KEY],
  errorText: kitchenErrorText,
});

const useKitchenWrite = <Input>(write: (input: Input) => Promise<unknown>) =>
  useWriteWithErrorText(write, [KITCHEN_KEY], kitchenErrorText);

export const useDeleteKitchenStationMutation = () => useKitchenWrite((id: number) => send('DELETE', `kitchen-stations/${id}`));
export const useSaveRoutingMutation = () =>
  useKitchenWrite((rules: KitchenRoutingRule[]) => send('PUT', 'kitchen-stations/routing', { rules }));
