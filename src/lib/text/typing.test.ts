import { typedClock, typedDay, typedMoment, typedNumber, typedRupiah, withLeadingZeros } from './typing';

test.each([
  ['1a2', {}, '12'],
  ['-1.5', {}, '15'],
  ['1234', { maxDigits: 3 }, '123'],
  ['1,259', { decimals: 2 }, '1.25'],
  ['1.', { decimals: 2 }, '1.'],
  [',5,', { decimals: 2 }, '0.5'],
  ['', { decimals: 2 }, ''],
])('the number %p with %j is %p', (text, options, kept) => expect(typedNumber(text, options)).toBe(kept));

test.each([
  ['Rp 15.000,00', '15000'],
  ['Rp 15,000.00', '15000'],
  ['IDR 1,500,000.00', '1500000'],
  ['15000.00', '15000'],
  ['15,000', '15000'],
  ['1.500', '1500'],
  ['15.00', '1500'],
  ['1.500.00', '150000'],
  ['007', '7'],
  ['00', '0'],
  ['99.999.999.999', '99999999999'],
])('the amount %p is %p', (text, kept) => expect(typedRupiah(text)).toBe(kept));

test.each([
  [typedDay, '202503091', '2025-03-09'],
  [typedDay, '2025/3/9', '2025-03-09'],
  [typedDay, '2025-12-31-', '2025-12-31'],
  [typedClock, '930', '09:30'],
  [typedClock, '1.30', '01:30'],
  [typedClock, '23595', '23:59'],
  [typedMoment, '202503090930', '2025-03-09 09:30'],
  [(text: string) => typedMoment(text, 'T'), '2025.3.9 9.30', '2025-03-09T09:30'],
])('%p: %p is %p, key by key or pasted', (typed, keys, kept) => {
  const keyByKey = [...keys].reduce((text, key) => typed(text + key), '');
  expect([keyByKey, typed(keys)].map(withLeadingZeros)).toEqual([kept, kept]);
});

test('erasing moves no digit, and a sign can be erased', () => {
  const texts = ['2025-0-09', '2025--09', '2025-', '2025'];
  expect(texts.map(typedDay)).toEqual(texts);
});
