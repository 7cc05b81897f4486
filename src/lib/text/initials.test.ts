import { initialsOf } from './initials';

test.each([
  ['north star', 'NS', 'NS'],
  ['north', 'NO', 'N'],
  ['  north  star shop ', 'NS', 'NS'],
  ['Kopi & Teh', 'KT', 'KT'],
  ['😀 toko', '😀T', '😀T'],
  [undefined, '', ''],
  ['   ', '', ''],
])('%p is shortened to %p, or to %p', (name, two, one) => expect([initialsOf(name), initialsOf(name, 1)]).toEqual([two, one]));
