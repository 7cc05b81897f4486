import { num } from '@/lib/numbers/number';
import {
  clampMapPosition,
  composeNoteWithTableMetadata,
  extractTableMetadataFromNote,
  LAYOUT_NOTE_MARKER,
  type MapPosition,
  placedMetadata,
  type TableMetadata,
  totalChairs,
} from '@/lib/shop/tableLayout';
import type { FnbTable, FnbTableUpdate } from './api';

export type FloorMapEntry = FnbTable & { visibleNote: string; metadata: TableMetadata; dirty: boolean };

/** The unsaved positions by table id, stored separately because a re-read replaces the loaded tables. */
export type Moves = Partial<Record<number, MapPosition>>;

export function entryOf(table: FnbTable, index: number): FloorMapEntry {
  const { layout, map } = placedMetadata(table.note, index);
  // Without a saved layout, tables after the 20th would be outside the map, where the user cannot reach them.
  const reachableMap = table.note?.includes(LAYOUT_NOTE_MARKER) ? map : clampMapPosition(map.x, map.y, layout.shape);
  const visibleNote = extractTableMetadataFromNote(table.note).note;
  return { ...table, visibleNote, metadata: { layout, map: reachableMap }, dirty: false };
}

export const movedTo = (entry: FloorMapEntry, map?: MapPosition): FloorMapEntry =>
  map ? { ...entry, metadata: { ...entry.metadata, map }, dirty: true } : entry;

export const seatsOf = ({ capacity, metadata }: FloorMapEntry): number => num(capacity) || totalChairs(metadata);

/** Returns the updates for the tables that the user has moved. Only their positions change. */
export const updatesOf = (tables: FnbTable[], moves: Moves): FnbTableUpdate[] =>
  tables
    .map((table, index) => movedTo(entryOf(table, index), moves[table.id]))
    .filter(({ dirty }) => dirty)
    .map((entry) => ({
      id: entry.id,
      payload: {
        table_number: entry.table_number ?? '',
        capacity: num(entry.capacity),
        status: entry.status || 'AVAILABLE',
        area: entry.area ?? null,
        note: composeNoteWithTableMetadata(entry.visibleNote, entry.metadata),
      },
    }));
