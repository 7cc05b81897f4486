import { saleOf, saleStatusWord, sellingPrice, unitStatusOptions, unitStatusTone, unitStatusWord } from './rules';

test.each([
  [' Returned', 'Dikembalikan', 'warning', 'Retur'],
  ['terjual', 'terjual', 'success', 'terjual'],
  ['RESERVED', 'Dipesan', 'neutral', 'Dipesan'],
  [null, '-', 'neutral', '-'],
])('the status %j reads %s in the tone %s, and %s in the list of sales', (status, ...shown) => {
  expect([unitStatusWord(status, 'id'), unitStatusTone(status), saleStatusWord(status, 'id')]).toEqual(shown);
});

test('an unknown spelling of a status is still a choice in the form', () => {
  expect(unitStatusOptions('sold', 'en').map(({ value }) => value)).toEqual(['AVAILABLE', 'SOLD', 'sold']);
});

test.each([
  [{ status: 'SOLD', sold_date: '2026-01-31' }, '31 Jan 2026'],
  [{ status: 'SOLD' }, '-'],
  [{ status: 'RETURNED', sales_no: 'A1' }, '#A1 • -'],
  [{ status: 'AVAILABLE', sales_no: 'A1' }, null],
])('the sale of the unit %j is %j', (unit, sale) => {
  expect(saleOf({ id: 1, ...unit }, 'id')).toBe(sale);
});

test('a discount price of 0 is ignored', () => {
  expect(sellingPrice({ products: { discount_price: '0.00', price: '15000.00' }, product_variants: null })).toBe(15_000);
});
