/*
 * Derives what the floor view needs from a list of tables without changing that list. The status
 * comes from `operational_status`, and everything about bills goes through `getOpenBills`, so
 * filters, totals and counts agree on which bills are open. The map functions at the end depend
 * only on positions, shapes and the zoom level.
 */
import { clamp, sumOf } from '@/lib/numbers/number';
import { CANVAS_HEIGHT, CANVAS_WIDTH, type TableMetadata, tableSize } from '@/lib/shop/tableLayout';
import { matching } from '@/lib/text/search';
import { readInstant } from '@/lib/time/dates';
import { type FnbTable, getOpenBills } from './billModel';

/** Sorts, filters and counts the tables of the Tables tab. */

const toText = (value: unknown) => String(value ?? '');

/**
 * Compares the numbers only if the areas are equal, since `localeCompare` then returns 0. Tables
 * without an area count as an empty text and come first. The `numeric` option puts B2 before B10.
 */
export const byAreaAndNumber = (a: FnbTable, b: FnbTable): number =>
  toText(a.area).localeCompare(toText(b.area)) ||
  toText(a.table_number).localeCompare(toText(b.table_number), undefined, { numeric: true });

/**
 * Falls back to the id if the table number is missing, empty or 0.
 */
export const tableLabel = (table?: Partial<FnbTable> | null): string => toText(table?.table_number || table?.id);
/**
 * A missing capacity or one that is not a number counts as 0, which keeps NaN out of the sums.
 */
export const seatsOf = ({ capacity }: FnbTable): number => Number(capacity) || 0;
export const isOccupied = ({ operational_status }: FnbTable): boolean => operational_status === 'OCCUPIED';

/**
 * Any other status, including a missing one, is shown as available. `floorCounts` is stricter and
 * counts a table as available only if its status says so.
 */
export function tableStatus(table: FnbTable) {
  if (isOccupied(table)) return { label: 'Occupied', tone: 'warning' } as const;
  if (table.operational_status === 'RESERVED') return { label: 'Reserved', tone: 'info' } as const;
  if (table.operational_status === 'INACTIVE') return { label: 'Out of use', tone: 'neutral' } as const;
  return { label: 'Available', tone: 'success' } as const;
}

export const billTotalOf = (table: FnbTable): number => sumOf(getOpenBills(table), 'total_price');

/**
 * A start time that is missing or cannot be read is replaced by `now`, which gives 0 minutes. A
 * start in the future, such as from a clock that is ahead, also gives 0. Started minutes are not
 * counted: 150 seconds give 2.
 */
export const minutesSeated = ({ current_order }: FnbTable, now = Date.now()): number =>
  Math.max(0, Math.floor((now - (readInstant(current_order?.created_at) ?? now)) / 60_000));

/** An empty `status` or `area` matches every table. */
export type FloorFilters = { search: string; status: string; area: string };

/**
 * A table must pass the status, the area and the search. The search covers the sales numbers of
 * all its open bills, not just that of the current order.
 */
export function filterTables(tables: FnbTable[], { search, status, area }: FloorFilters): readonly FnbTable[] {
  const filtered = tables.filter((table) => (!status || table.operational_status === status) && (!area || table.area === area));
  return matching(filtered, search, (table) => [
    toText(table.table_number),
    table.area,
    table.current_order?.customers?.fullname,
    table.current_order?.sales_no,
    ...getOpenBills(table).map((bill) => bill.sales_no),
  ]);
}

export function floorCounts(tables: FnbTable[]) {
  // Reserved, occupied and inactive tables are left out here, so their seats appear in `seats` but
  // not in `freeSeats`.
  const free = tables.filter(({ operational_status }) => operational_status === 'AVAILABLE');
  const countSeats = (group: FnbTable[]) => sumOf(group, seatsOf);
  return {
    available: free.length,
    occupied: tables.filter(isOccupied).length,
    bills: tables.flatMap(getOpenBills).length,
    freeSeats: countSeats(free),
    seats: countSeats(tables),
  };
}

/** Returns the areas in the order of the tables. An empty text stands for tables without an area. */
export const areasOf = (tables: FnbTable[]): string[] => [...new Set(tables.map(({ area }) => area || ''))];

/**
 * Space kept free to the right of and below the outermost tables.
 */
const MARGIN = 80;

/** Returns the size of the map. Tables near or beyond its right or bottom edge make the map larger. */
export const mapSize = (placedTables: TableMetadata[]) => ({
  width: Math.max(CANVAS_WIDTH, ...placedTables.map(({ map, layout }) => map.x + tableSize(layout.shape).width + MARGIN)),
  height: Math.max(CANVAS_HEIGHT, ...placedTables.map(({ map, layout }) => map.y + tableSize(layout.shape).height + MARGIN)),
});

export const INITIAL_ZOOM = 0.7;
/**
 * Calculates in whole hundredths, because 0.7 + 0.1 gives 0.7999999999999999 in floating point,
 * while (70 + 10) / 100 gives 0.8. The limit applies after the step, so zooming out from 0.4 stops
 * at 0.35, and the next step in leads to 0.45.
 */
export const nextZoom = (zoom: number, steps: 1 | -1): number => clamp(Math.round(zoom * 100 + steps * 10) / 100, 0.35, 1.4);
