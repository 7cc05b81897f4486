import { initialsOf } from './initials';

test.each([
  ['north star', 'NS', 'NS'],
  ['north', 'NO', 'N'],
  ['  north  star shop ', 'NS', 'NS'],
  ['Kopi & Teh', 'KT', 'KT'],
  ['😀 toko', '😀T', '😀T'],
  [undefined, '', ''],
  ['   ', '', ''],
])('the initials of %p are %p, or %p if a single word gives one letter', (name, two, one) =>
  expect([initialsOf(name), initialsOf(name, 1)]).toEqual([two, one]),
);
