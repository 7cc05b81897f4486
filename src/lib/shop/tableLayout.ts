import { isRecord, parseJson } from '../net/http';
import { textOf } from '../net/responseBody';
import { clamp, sumOf } from '../numbers/number';

const TABLE_SHAPES = ['round', 'square', 'rectangle'] as const;
export type TableShape = (typeof TABLE_SHAPES)[number];
export type TableLayout = { shape: TableShape; chairs: { top: number; right: number; bottom: number; left: number } };
/** The top left corner of the table, in units of the canvas. */
export type MapPosition = { x: number; y: number };
export type TableMetadata = { layout: TableLayout; map: MapPosition };
export type AreaColors = { background: string; border: string; text: string };

/** The shape, the chairs and the position of a table are stored in the table's note, behind this marker. */
export const LAYOUT_NOTE_MARKER = '[[table-layout]]';
export const CANVAS_WIDTH = 1200;
export const CANVAS_HEIGHT = 760;

export const DEFAULT_TABLE_LAYOUT: TableLayout = { shape: 'round', chairs: { top: 2, right: 2, bottom: 2, left: 2 } };
export const DEFAULT_TABLE_MAP: MapPosition = { x: 80, y: 80 };
export const DEFAULT_TABLE_METADATA: TableMetadata = { layout: DEFAULT_TABLE_LAYOUT, map: DEFAULT_TABLE_MAP };

function wholeUpTo(max: number, value: unknown): number {
  const number = value && typeof value === 'object' ? Number.NaN : Number(value);
  return Number.isFinite(number) ? clamp(Math.round(number), 0, max) : 0;
}

export const clampChairCount = (value: unknown): number => wholeUpTo(8, value);
export const clampAxis = (value: unknown): number => wholeUpTo(2000, value);

const fieldsOf = (value: unknown) => (isRecord(value) ? value : {});
const parseFields = (value: unknown) => fieldsOf(typeof value === 'string' ? parseJson(value) : value);

export function parseTableLayout(value: unknown): TableLayout {
  const fields = parseFields(value);
  const shape = TABLE_SHAPES.find((known) => known === fields.shape);
  if (!shape || !fields.chairs) return parseTableLayout(DEFAULT_TABLE_LAYOUT);
  const chairsAt = (name: string) => clampChairCount(fieldsOf(fields.chairs)[name]);
  return {
    shape,
    chairs: { top: chairsAt('top'), right: chairsAt('right'), bottom: chairsAt('bottom'), left: chairsAt('left') },
  };
}

/** Always returns a new record, which the caller can change. Older notes contain only a layout. */
export function parseTableMetadata(value: unknown): TableMetadata {
  const fields = parseFields(value);
  const { x, y } = fieldsOf(fields.map);
  return {
    layout: parseTableLayout(fields.layout || fields.map ? fields.layout : fields),
    map: { x: clampAxis(x ?? DEFAULT_TABLE_MAP.x), y: clampAxis(y ?? DEFAULT_TABLE_MAP.y) },
  };
}

/** Splits a note into the text that a user wrote and the data behind the marker. */
export function extractTableMetadataFromNote(note: unknown): { note: string; metadata: TableMetadata } {
  const text = textOf(note);
  const markerStart = text.indexOf(LAYOUT_NOTE_MARKER);
  if (markerStart < 0) return { note: text, metadata: parseTableMetadata(DEFAULT_TABLE_METADATA) };
  return {
    note: text.slice(0, markerStart).trimEnd(),
    metadata: parseTableMetadata(text.slice(markerStart + LAYOUT_NOTE_MARKER.length).trim()),
  };
}

export const metadataToFieldValue = (metadata: TableMetadata): string => JSON.stringify(metadata);

export function composeNoteWithTableMetadata(note: unknown, metadata: unknown): string {
  const markerLine = `${LAYOUT_NOTE_MARKER} ${metadataToFieldValue(parseTableMetadata(metadata))}`;
  return [textOf(note).trim(), markerLine].filter(Boolean).join('\n\n');
}

const gridPosition = (index: number): MapPosition => ({ x: 80 + (index % 5) * 200, y: 80 + Math.floor(index / 5) * 170 });

export function placedMetadata(note: unknown, index: number): TableMetadata {
  const { metadata } = extractTableMetadataFromNote(note);
  return textOf(note).includes(LAYOUT_NOTE_MARKER) ? metadata : { ...metadata, map: gridPosition(index) };
}

export const totalChairs = ({ layout: { chairs } }: TableMetadata): number =>
  chairs.top + chairs.right + chairs.bottom + chairs.left;

export function tableSize(shape: string): { width: number; height: number; borderRadius: number } {
  if (shape === 'rectangle') return { width: 140, height: 88, borderRadius: 20 };
  return { width: 108, height: 108, borderRadius: shape === 'square' ? 22 : 999 };
}

/** Keeps the whole table inside the canvas. */
export function clampMapPosition(x: unknown, y: unknown, shape: string): MapPosition {
  const { width, height } = tableSize(shape);
  return { x: wholeUpTo(CANVAS_WIDTH - width, x), y: wholeUpTo(CANVAS_HEIGHT - height, y) };
}

const NO_AREA: AreaColors = { background: '#f1f5f9', border: '#cbd5e1', text: '#0f172a' };
const AREA_PALETTE: AreaColors[] = [
  { background: '#fef3c7', border: '#fcd34d', text: '#92400e' },
  { background: '#d1fae5', border: '#6ee7b7', text: '#065f46' },
  { background: '#e0f2fe', border: '#7dd3fc', text: '#075985' },
  { background: '#ffe4e6', border: '#fda4af', text: '#9f1239' },
  { background: '#ede9fe', border: '#c4b5fd', text: '#5b21b6' },
  { background: '#ffedd5', border: '#fdba74', text: '#9a3412' },
];

/** Chooses the colours of an area by its name. The till passes the palette of its theme. */
export function areaColor(area?: string | null, palette: readonly AreaColors[] = AREA_PALETTE, neutral = NO_AREA): AreaColors {
  if (!area) return neutral;
  return palette[sumOf(area.split(''), (unit) => unit.charCodeAt(0)) % palette.length];
}
