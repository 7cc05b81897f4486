import { formatQty, formatSignedQty, itemName } from './quantity';

test.each([
  [1234.5, 'id', '1.234,5', '+1.234,5'],
  ['1234.5', 'en', '1,234.5', '+1,234.5'],
  [0.12345, 'id', '0,123', '+0,123'],
  [-3, 'id', '-3', '−3'],
  [-0, 'id', '0', '0'],
  ['', 'id', '0', '0'],
  [null, 'id', '-', '-'],
  ['abc', 'en', '-', '-'],
] as const)('%p in %s is %p, as a change %p', (value, locale, plain, signed) =>
  expect([formatQty(value, locale), formatSignedQty(value, locale)]).toEqual([plain, signed]),
);

test('an item is named with its variant', () => expect([itemName('Teh', 'Besar'), itemName('')]).toEqual(['Teh · Besar', '-']));
