import { compactIdr, compactIdrLong, formatIdr, money } from './money';

test.each([
  [0, 'Rp\u00a00'],
  [999, 'Rp\u00a0999'],
  [1_500_000, 'Rp\u00a01.500.000'],
  [-150_000, '-Rp\u00a0150.000'],
  [-0.2, 'Rp\u00a00'],
])('%d rupiah is written as %p', (amount, text) => {
  expect(formatIdr(amount)).toBe(text);
});

test.each([
  ['Rp ', 0, 'Rp 0'],
  [undefined, '', '0'],
  ['$', 1234.56, `$${(1234.6).toLocaleString()}`],
  ['', -0.25, (-0.3).toLocaleString()],
])('with the prefix %p, the amount %p is written as %p', (prefix, amount, text) => {
  expect(money(prefix, amount)).toBe(text);
});

test.each([
  [0, 'Rp 0', 'Rp 0'],
  [999, 'Rp 999', 'Rp 999'],
  [1000, 'Rp 1 rb', 'Rp 1K'],
  [12_345, 'Rp 12,3 rb', 'Rp 12.3K'],
  [999_950, 'Rp 1000 rb', 'Rp 1000K'],
  [-1_250_000, '-Rp 1,3 jt', '-Rp 1.3M'],
  [2_500_000_000, 'Rp 2,5 M', 'Rp 2.5B'],
  [-0.3, '-Rp 0', '-Rp 0'],
])('in a chart, %d rupiah is written as %p, in English as %p', (amount, id, en) => {
  expect([compactIdr(amount), compactIdr(amount, 'en')]).toEqual([id, en]);
});

test.each([
  [0, 'Rp 0'],
  [1234.5, 'Rp 1.235'],
  [9999, 'Rp 9.999'],
  [10_000, 'Rp 10 rb'],
  [12_345, 'Rp 12,3 rb'],
  [-25_000, 'Rp -25 rb'],
  [-12_350, 'Rp -12,4 rb'],
  [999_990, 'Rp 1.000 rb'],
  [1_500_000, 'Rp 1,5 jt'],
  [2_000_000_000, 'Rp 2 M'],
])('in a narrow place, %d rupiah is written as %p', (amount, text) => {
  expect(compactIdrLong(amount)).toBe(text);
});
