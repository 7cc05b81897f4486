import {
  areaColor,
  clampAxis,
  clampChairCount,
  clampMapPosition,
  composeNoteWithTableMetadata,
  DEFAULT_TABLE_LAYOUT,
  DEFAULT_TABLE_METADATA,
  extractTableMetadataFromNote,
  placedMetadata,
} from './tableLayout';

const LONG = { shape: 'rectangle', chairs: { top: 3, right: 0, bottom: 3, left: 0 } };
const PLACED = JSON.stringify({ layout: LONG, map: { x: 400, y: 120 } });
const placedAt = (layout: object, x: number, y: number) => ({ layout, map: { x, y } });

test.each([
  ['a layout with a position', PLACED, placedAt(LONG, 400, 120)],
  ['a bare layout', JSON.stringify(LONG), placedAt(LONG, 80, 80)],
  ['a layout as text', JSON.stringify({ layout: JSON.stringify(LONG) }), placedAt(LONG, 80, 80)],
  ['only a position', '{"map":{"x":"120.5","y":null}}', placedAt(DEFAULT_TABLE_LAYOUT, 121, 80)],
  ['an unknown shape', '{"shape":"Round","chairs":{"top":5}}', DEFAULT_TABLE_METADATA],
  ['text after the JSON', `${PLACED} [[table-layout]]`, DEFAULT_TABLE_METADATA],
  ['a list', '[1]', DEFAULT_TABLE_METADATA],
  ['nothing', '', DEFAULT_TABLE_METADATA],
])('the data behind the marker of a note is read correctly: %s', (_, rest, metadata) => {
  const note = ` Dekat kolam\n\n[[table-layout]] ${rest}`;
  expect(extractTableMetadataFromNote(note)).toEqual({ note: ' Dekat kolam', metadata });
  expect(placedMetadata(note, 6)).toEqual(metadata);
});

test('the data in a note is always written in the same form', () => {
  const disordered = { map: { y: 120.2, x: 400 }, layout: { chairs: { bottom: '3', top: 2.5 }, shape: 'rectangle' } };
  expect(composeNoteWithTableMetadata(' Dekat kolam ', disordered)).toBe(`Dekat kolam\n\n[[table-layout]] ${PLACED}`);
  expect(composeNoteWithTableMetadata(null, PLACED)).toBe(`[[table-layout]] ${PLACED}`);
});

test('tables without the marker in their note stand on a grid', () => {
  const positions = [0, 4, 5, 6].map((index) => Object.values(placedMetadata('[[TABLE-LAYOUT]]', index).map).join());
  expect(positions).toEqual(['80,80', '880,80', '80,250', '280,250']);
});

test('the chairs and the position of a table stay within their limits', () => {
  expect([3.5, -1, 12, 'x', null, true, [3]].map(clampChairCount)).toEqual([4, 0, 8, 0, 0, 1, 0]);
  expect([2500, -5, '', Number.POSITIVE_INFINITY].map(clampAxis)).toEqual([2000, 0, 0, 0]);
  expect(clampMapPosition(5000, -3, 'rectangle')).toEqual({ x: 1060, y: 0 });
  expect(clampMapPosition('x', 5000, 'round')).toEqual({ x: 0, y: 652 });
});

test('the name of an area decides its colour', () => {
  const fills = ['A1', 'Indoor', 'VIP', ' ', ''].map((area) => areaColor(area).background);
  expect(fills).toEqual(['#fef3c7', '#d1fae5', '#ffedd5', '#e0f2fe', '#f1f5f9']);
});
