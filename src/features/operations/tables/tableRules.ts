import { readNumber } from '@/lib/numbers/readNumber';
import { parseCsv } from '@/lib/text/csv';
import '@/texts/operations/fnbTables';
import { type FnbTable, type FnbTableBulkRow, tableRecord } from './api';

const STATUS_STYLES = [
  { state: 'available', chip: 'success', icon: 'success' },
  { state: 'occupied', chip: 'danger', icon: 'danger' },
  { state: 'reserved', chip: 'warning', icon: 'warning' },
  { state: 'waiting', chip: 'warning', icon: 'warning' },
  { state: 'inactive', chip: 'neutral', icon: 'soft' },
] as const;

const normalized = (status: FnbTable['status']) => (status ?? '').trim().toLowerCase();

export const statusStyle = (status: FnbTable['status']) =>
  STATUS_STYLES.find(({ state }) => state === normalized(status)) ?? STATUS_STYLES[0];

/** The keys of the result are codes such as "OCCUPIED". */
export const statusLabels = (t: (key: string) => string) =>
  Object.fromEntries(STATUS_STYLES.map(({ state }) => [state.toUpperCase(), t(`fnbTables.status.${state}`)]));

export const countTables = (tables: FnbTable[], state: 'available' | 'occupied'): number =>
  tables.filter(({ status }) => (normalized(status) || 'available') === state).length;

export const numberOf = ({ id, table_number }: FnbTable): string => table_number || `#${id}`;

export const CSV_HEADER = 'table_number,area,capacity,status';
export const CSV_TEMPLATE = [CSV_HEADER, 'A1,Indoor,4,AVAILABLE', 'A2,Indoor,2,AVAILABLE', 'VIP-1,VIP,8,INACTIVE'].join('\n');

/** `n` is the number of the row. The first row below the header is 1. */
type BulkFault = { kind: 'Empty' | 'RowNumber' | 'RowCapacity'; n: number };

/** Reads the number of seats of a table. Returns NaN for an unclear number such as "12.000", which can mean 12 or 12,000. */
function readSeats(text: string): number {
  const seats = readNumber(text);
  return seats === readNumber(text, { decimal: true }) ? seats : Number.NaN;
}

export function readBulkTables(csv: string): { rows: FnbTableBulkRow[]; firstError?: BulkFault } {
  const rows = parseCsv(csv).rows.map(({ table_number = '', area = '', capacity, status }) =>
    tableRecord.payload({
      id: undefined,
      table_number,
      area,
      capacity: String(capacity ? readSeats(capacity) : 2),
      status: (status || 'AVAILABLE').toUpperCase(),
    }),
  );
  if (rows.length === 0) return { rows, firstError: { kind: 'Empty', n: 0 } };
  const invalidIndex = rows.findIndex((row) => !row.table_number || !row.capacity);
  return invalidIndex < 0
    ? { rows }
    : { rows, firstError: { kind: rows[invalidIndex].table_number ? 'RowCapacity' : 'RowNumber', n: invalidIndex + 1 } };
}
