import { keepTogether } from './keepTogether';

test.each([
  ['Kue lapis legit · 2 potong · Rp 8.000', 'Kue lapis legit~· 2~potong~· Rp~8.000'],
  ['Periksa bukti pesanan • 7 min ago', 'Periksa bukti pesanan~• 7~min~ago'],
  ['3 gagal, 12 dilewati (5 kg)', '3~gagal, 12~dilewati (5~kg)'],
  ['18,2% konversi', '18,2%~konversi'],
  // After a large amount, the space stays normal, because the amount and the next word can be too wide for one line.
  ['Rp 1.250.000 dibayar, 1.250.000 rupiah', 'Rp 1.250.000 dibayar, 1.250.000 rupiah'],
])('the spaces in %p are replaced as in %p, where a tilde is a no-break space', (text, set) =>
  expect(keepTogether(text)).toBe(set.replaceAll('~', '\u00a0')),
);
