import { calculateTax, normalizeRate, taxAddedTotal } from './orderTax';

const taxes = (tax_rate: unknown, service_charge_rate: unknown, more = {}) => ({ tax_rate, service_charge_rate, ...more });
const inclusive = { tax_inclusive: 1 };
const serviceUntaxed = { service_charge_taxable: 0 };

test.each([
  ['on top of the prices, with a taxed service charge', 1000, taxes(11, 5), [50, 116, 1050, 166]],
  ['on top of the prices, with an untaxed service charge', 1000, taxes(11, 5, serviceUntaxed), [50, 110, 1000, 160]],
  ['inside the prices, with a taxed service charge', 1000, taxes(11, 5, inclusive), [43, 99, 901, 0]],
  [
    'inside the prices, with an untaxed service charge',
    1000,
    taxes(11, 5, { ...inclusive, ...serviceUntaxed }),
    [43, 95, 862, 0],
  ],
  ['inside the prices, with exact amounts', 116_550, taxes(11, 5, inclusive), [5000, 11_550, 105_000, 0]],
  ['half a rupiah, rounded up', 25, taxes(10, 0), [0, 3, 25, 3]],
  ['a subtotal with decimals', 1000.5, taxes(10, 0), [0, 100, 1001, 100]],
  ['a shop without rates', 1000, null, [0, 0, 1000, 0]],
])('tax and service charge are calculated correctly: %s', (_, subtotal, shop, expected) => {
  const tax = calculateTax(subtotal, 0, shop);
  expect([tax.service_charge_amount, tax.tax_amount, tax.taxable_base, taxAddedTotal(tax)]).toEqual(expected);
});

test('tax is calculated after the discount, and is never negative', () => {
  expect(calculateTax(50_000, 15_000, taxes(11, 0)).tax_amount).toBe(3850);
  expect(calculateTax(5000, 9000, taxes(11, 5))).toMatchObject({ tax_amount: 0, taxable_base: 0 });
});

test('the tax settings are read in each form in which they are stored', () => {
  expect([150, -5, 'x', null, '11'].map(normalizeRate)).toEqual([100, 0, 0, 0, 11]);
  const isInclusive = (tax_inclusive: unknown) => calculateTax(1, 0, { tax_inclusive }).tax_inclusive;
  expect([1, '1', true, 0, '0', 'true', '', undefined].map(isInclusive)).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
    false,
    false,
  ]);
  expect(calculateTax(1, 0, {}).tax_label).toBe('PPN');
});
