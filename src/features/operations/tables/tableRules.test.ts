import { tableRecord } from './api';
import { entryOf, updatesOf } from './floorMap';
import { CSV_TEMPLATE, countTables, readBulkTables, statusStyle } from './tableRules';

test('tables are counted by status in upper and lower case, and a table without a status counts as available', () => {
  const tables = [' Occupied ', 'available', null, '', 'WAITING', 'broken'].map((status, id) => ({ id, status }));
  expect(tables.map(({ status }) => statusStyle(status).chip).join()).toBe('danger,success,success,success,warning,success');
  expect([countTables(tables, 'available'), countTables(tables, 'occupied')]).toEqual([3, 1]);
});

test('the form of a table sends the stored status unchanged, and no note', () => {
  const draft = tableRecord.values({ id: 1, table_number: ' A1 ', area: '  ', capacity: '4.00', status: 'waiting', note: 'x' });
  expect(tableRecord.payload(draft)).toStrictEqual({ table_number: 'A1', area: null, capacity: 4, status: 'waiting' });
});

test.each<readonly [string, string, number]>([
  ['table_number', 'Empty', 0],
  ['', 'Empty', 0],
  ['Table_Number\nA1', 'RowNumber', 1],
  ['table_number,capacity\nA1,2\n\n,\n,4\nA3,0', 'RowNumber', 2],
  ...['0', '-1', '0.4', '4.000', 'four', 'Infinity'].map(
    (seats) => [`table_number,capacity\nA1,${seats}`, 'RowCapacity', 1] as const,
  ),
])('the upload %j is refused with %s in row %i', (csv, kind, n) => expect(readBulkTables(csv).firstError).toEqual({ kind, n }));

test('an uploaded table may have its columns in any order and empty cells, and the number of seats is rounded', () => {
  expect(readBulkTables(CSV_TEMPLATE).firstError).toBeUndefined();
  expect(readBulkTables('status,capacity,x,table_number\nreserved,2.5,y,"A,1"\n,,,B\nodd,16,,C')).toEqual({
    rows: [
      { table_number: 'A,1', area: null, capacity: 3, status: 'RESERVED' },
      { table_number: 'B', area: null, capacity: 2, status: 'AVAILABLE' },
      { table_number: 'C', area: null, capacity: 16, status: 'ODD' },
    ],
  });
});

test.each([
  [null, 6, { x: 280, y: 250 }],
  [null, 59, { x: 880, y: 652 }],
  ['[[table-layout]] {"map":{"x":1500,"y":10}}', 59, { x: 1500, y: 10 }],
])('a table with the note %j, at index %i of the list, starts at %j', (note, index, map) =>
  expect(entryOf({ id: 1, note }, index).metadata.map).toEqual(map),
);

test('a save of the floor map sends only moved tables, and keeps the text of their notes', () => {
  const layout = '{"shape":"round","chairs":{"top":2,"right":2,"bottom":2,"left":2}}';
  const note = `By the window\n\n[[table-layout]] {"layout":${layout},"map":{"x":5,"y":6}}`;
  expect(updatesOf([{ id: 1 }, { id: 2, area: '', note: ' By the window ' }], { 2: { x: 5, y: 6 }, 9: { x: 0, y: 0 } })).toEqual([
    { id: 2, payload: { table_number: '', capacity: 0, status: 'AVAILABLE', area: '', note } },
  ]);
});
