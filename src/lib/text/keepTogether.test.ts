import { keepTogether } from './keepTogether';

test.each([
  ['Kue lapis legit · 2 potong · Rp 8.000', 'Kue lapis legit~· 2~potong~· Rp~8.000'],
  ['Periksa bukti pesanan • 7 min ago', 'Periksa bukti pesanan~• 7~min~ago'],
  ['3 gagal, 12 dilewati (5 kg)', '3~gagal, 12~dilewati (5~kg)'],
  ['18,2% konversi', '18,2%~konversi'],
  // With a large amount the two could be wider than their column.
  ['Rp 1.250.000 dibayar, 1.250.000 rupiah', 'Rp 1.250.000 dibayar, 1.250.000 rupiah'],
])('%p is set as %p, where ~ never breaks', (text, set) => expect(keepTogether(text)).toBe(set.replaceAll('~', '\u00a0')));
