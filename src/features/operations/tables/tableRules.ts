import { readCount } from '@/lib/numbers/readNumber';
import { parseCsv } from '@/lib/text/csv';
import '@/texts/operations/fnbTables';
import { type FnbTable, type FnbTableBulkRow, tableRecord } from './api';

const LOOKS = [
  { state: 'available', chip: 'success', icon: 'success' },
  { state: 'occupied', chip: 'danger', icon: 'danger' },
  { state: 'reserved', chip: 'warning', icon: 'warning' },
  { state: 'waiting', chip: 'warning', icon: 'warning' },
  { state: 'inactive', chip: 'neutral', icon: 'soft' },
] as const;

const plain = (status: FnbTable['status']) => (status ?? '').trim().toLowerCase();

export const statusLook = (status: FnbTable['status']) => LOOKS.find(({ state }) => state === plain(status)) ?? LOOKS[0];

/** By their codes. */
export const statusWords = (t: (key: string) => string) =>
  Object.fromEntries(LOOKS.map(({ state }) => [state.toUpperCase(), t(`fnbTables.status.${state}`)]));

/** A status that nobody knows looks free, and is not counted as free. */
export const countTables = (tables: FnbTable[], state: 'available' | 'occupied'): number =>
  tables.filter(({ status }) => (plain(status) || 'available') === state).length;

export const numberOf = ({ id, table_number }: FnbTable): string => table_number || `#${id}`;

export const CSV_HEADER = 'table_number,area,capacity,status';
export const CSV_TEMPLATE = [CSV_HEADER, 'A1,Indoor,4,AVAILABLE', 'A2,Indoor,2,AVAILABLE', 'VIP-1,VIP,8,INACTIVE'].join('\n');

/** `n` counts the rows below the header, from 1. */
type BulkFault = { kind: 'Empty' | 'RowNumber' | 'RowCapacity'; n: number };

/** The tables in a CSV text, and the first thing that is wrong with it. */
export function readBulkTables(csv: string): { rows: FnbTableBulkRow[]; fault?: BulkFault } {
  const rows = parseCsv(csv).rows.map(({ table_number = '', area = '', capacity, status }) =>
    tableRecord.payload({
      id: undefined,
      table_number,
      area,
      capacity: String(capacity ? readCount(capacity) : 2),
      status: (status || 'AVAILABLE').toUpperCase(),
    }),
  );
  if (rows.length === 0) return { rows, fault: { kind: 'Empty', n: 0 } };
  const bad = rows.findIndex((row) => !row.table_number || !row.capacity);
  return bad < 0 ? { rows } : { rows, fault: { kind: rows[bad].table_number ? 'RowCapacity' : 'RowNumber', n: bad + 1 } };
}
