/*
 * Checks the sorting, filtering and counting of tables, the size and zoom of the map, and the QR
 * page with the link it carries. The first tests share one list of three tables that differ in
 * status and in how complete they are. The rest build their own small inputs.
 */
import { storefrontUrl } from '@/lib/links/storefrontUrl';
import { parseTableMetadata } from '@/lib/shop/tableLayout';
import { tableQrPage } from '@/pos/tables/tableQrPage';
import type { FnbTable } from './billModel';
import { byAreaAndNumber, filterTables, floorCounts, mapSize, nextZoom } from './floor';

/**
 * Table numbers and capacities mix numbers and text on purpose, and the third table has neither.
 * It also carries sales numbers in both `open_sales` and `current_order`.
 */
const TABLES: FnbTable[] = [
  { id: 1, table_number: 7, area: 'Teras', capacity: '4', operational_status: 'AVAILABLE' },
  { id: 2, table_number: 'L2', capacity: 8, operational_status: 'RESERVED' },
  {
    id: 3,
    area: 'Teras',
    operational_status: 'OCCUPIED',
    current_order: { sales_no: 'INV-2', customers: { fullname: 'Maya' } },
    open_sales: [{ id: 1, sales_no: 'INV-1' }, { id: 2 }],
  },
];

// The search ignores case and outer spaces, and finds a sales number that occurs only in
// `open_sales`.
test.each([
  [{ search: '7' }, [1]],
  [{ search: ' inv-1 ' }, [3]],
  [{ search: 'maya' }, [3]],
  [{ status: 'AVAILABLE' }, [1]],
  [{ area: 'Teras' }, [1, 3]],
])('the filter %j finds the right tables', (filters, ids) => {
  expect(filterTables(TABLES, { search: '', status: '', area: '', ...filters }).map(({ id }) => id)).toEqual(ids);
});

test('tables are sorted by number, so that B2 comes before B10', () => {
  // As plain text, B10 would come before B2. No table has an area, so the numbers alone decide.
  const numbers = ['B10', 'B2', 'B1'].map((table_number, id) => ({ id, table_number }));
  expect(numbers.sort(byAreaAndNumber).map(({ table_number }) => table_number)).toEqual(['B1', 'B2', 'B10']);
});

test('a reserved table counts as neither available nor occupied', () => {
  // The 8 seats of the reserved table count towards `seats` but not `freeSeats`: 4 + 8 = 12. The
  // occupied table adds two bills and no seats.
  expect(floorCounts(TABLES)).toEqual({ available: 1, occupied: 1, bills: 2, freeSeats: 4, seats: 12 });
});

test('the map grows with its tables, and zooming stops at its limits', () => {
  const far = parseTableMetadata({ layout: { shape: 'rectangle', chairs: {} }, map: { x: 2000 } });
  // 2,000 for the position, 140 for the table and 80 for the margin make 2,220.
  expect(mapSize([far])).toEqual({ width: 2220, height: 760 });
  // The second and third steps would reach 1.5 and 0.3, so they stop at 1.4 and 0.35.
  expect([nextZoom(0.7, 1), nextZoom(1.4, 1), nextZoom(0.4, -1), nextZoom(0.35, 1)]).toEqual([0.8, 1.4, 0.35, 0.45]);
});

test('the QR page of a table contains its address and escapes its names', () => {
  // The & has to be encoded, or it would start a new parameter in the link. A blank shop name
  // gives null instead of a link.
  const address = storefrontUrl(' kenanga ', { tbl: 'a&b' })!;
  expect([address, storefrontUrl(' ')]).toEqual(['https://kenanga.korvanta.shop/?tbl=a%26b', null]);
  const page = tableQrPage({ table: '<b>', shop: 'Kopi & Roti', address });
  for (const piece of ['<title>QR - Table &lt;b&gt;', '<p>Kopi &amp; Roti</p><h1>Table &lt;b&gt;', address])
    expect(page).toContain(piece);
});
