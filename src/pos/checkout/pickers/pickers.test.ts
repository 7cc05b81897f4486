import { joiningFeeInfo } from '../passQuote';
import { scannedCustomerId } from '../scanCodes';
import { filterTables, namedCustomerSearch, tableAreas } from './pickerFilters';

const tables = [
  { id: 1, table_number: 'B2', area: 'Teras', capacity: 4 },
  { id: 2, table_number: 'B20', area: 'teras', capacity: 6 },
  { id: 3, table_number: 'C1', area: '', capacity: 2 },
];

test.each([
  ['b2', '', ['B2', 'B20']],
  ['2', '', ['B2', 'B20', 'C1']],
  ['', 'Teras', ['B2']],
])('the search "%s" in the area "%s" finds the tables %j', (search, area, found) => {
  expect(filterTables(tables, search, area).map(({ table_number }) => table_number)).toEqual(found);
  expect(tableAreas(tables)).toEqual(['Teras', 'teras']);
});

test('customers whose name is null are never found', () => {
  const phone = '081311200104';
  const customers = [{ fullname: 'Rina Wijaya', phone }, { fullname: '' }, { fullname: null, phone }];
  const find = namedCustomerSearch(customers);
  expect([find('0813'), find('')]).toEqual([[customers[0]], customers.slice(0, 2)]);
});

test.each([
  ['{"id":12}', 12],
  ['12', 12],
  ['012', 12],
  ['"12"', undefined],
  ['Rina', undefined],
])('the customer id in the code %s is %s', (code, id) => expect(scannedCustomerId(code)).toBe(id));

test('a joining fee that is not in the catalogue is named by its id', () => {
  expect(joiningFeeInfo(9, [{ id: 1 }])).toMatchObject({ name: '#9', price: null });
});
