/*
 * Checks the initials of names, including emoji, extra spaces and blank names, which give "?".
 */
import { initialsOf } from './initials';

test.each([
  ['north star', 'NS'],
  ['north', 'N'],
  ['  north  star shop ', 'NS'],
  ['😀 toko', '😀T'],
  [undefined, '?'],
  ['', '?'],
  ['   ', '?'],
])('%p is shortened to %p', (name, initials) => expect(initialsOf(name)).toBe(initials));
