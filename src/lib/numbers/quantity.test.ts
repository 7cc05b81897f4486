import { fmtNum, formatQty, formatSignedQty, itemName } from './quantity';

test.each([
  [1234.5, 'id', '1.234,5', '+1.234,5'],
  ['1234.5', 'en', '1,234.5', '+1,234.5'],
  [0.12345, 'id', '0,123', '+0,123'],
  [-3, 'id', '-3', '−3'],
  [-0, 'id', '0', '0'],
  ['', 'id', '0', '0'],
  [null, 'id', '-', '-'],
  ['abc', 'en', '-', '-'],
] as const)('the quantity %p in the language %p is %p, and as a change of stock %p', (value, locale, plain, signed) =>
  expect([formatQty(value, locale), formatSignedQty(value, locale)]).toEqual([plain, signed]),
);

test('the name of an item contains its variant', () =>
  expect([itemName('Teh', 'Besar'), itemName('')]).toEqual(['Teh · Besar', '-']));

test.each([
  [1234.5, 2, '1.234,5'],
  ['2.3456', 2, '2,35'],
  [1.005, 2, '1,01'],
  [-2.5, 0, '-3'],
  [-0.04, 1, '0'],
  ['', 2, '0'],
  [null, 2, '-'],
  ['x', 2, '-'],
])('%p with at most %d decimals is written as %s', (value, decimals, text) => expect(fmtNum(value, 'id', decimals)).toBe(text));
