import { saleOf, saleStatusText, sellingPrice, unitStatusOptions, unitStatusText, unitStatusTone } from './rules';

test.each([
  [' Returned', 'Dikembalikan', 'warning', 'Retur'],
  ['terjual', 'terjual', 'success', 'terjual'],
  ['RESERVED', 'Dipesan', 'neutral', 'Dipesan'],
  [null, '-', 'neutral', '-'],
])('the status %j is shown as %s in the colour %s, and as %s in the list of sales', (status, ...shown) => {
  expect([unitStatusText(status, 'id'), unitStatusTone(status), saleStatusText(status, 'id')]).toEqual(shown);
});

test('if a unit has an unknown status, the form still offers this status', () => {
  expect(unitStatusOptions('sold', 'en').map(({ value }) => value)).toEqual(['AVAILABLE', 'SOLD', 'sold']);
});

test.each([
  [{ status: 'SOLD', sold_date: '2026-01-31' }, '31 Jan 2026'],
  [{ status: 'SOLD' }, '-'],
  [{ status: 'RETURNED', sales_no: 'A1' }, '#A1 • -'],
  [{ status: 'AVAILABLE', sales_no: 'A1' }, null],
])('the sale of the unit %j is shown as %j', (unit, sale) => {
  expect(saleOf({ id: 1, ...unit }, 'id')).toBe(sale);
});

test('a discounted price of 0 means that there is no discount', () => {
  expect(sellingPrice({ products: { discount_price: '0.00', price: '15000.00' }, product_variants: null })).toBe(15_000);
});
