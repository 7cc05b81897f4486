import { layOver } from './layOver';

const before = { name: 'Kopi', price: 10, unit: 'Rp', lines: [1] };
const together = [['price', 'unit']] as const;

test.each([
  ['an untouched field takes what came from elsewhere', [before], {}, { price: 12 }, { price: 12 }, []],
  ['an edit stays', [before], { name: 'Teh' }, { price: 12 }, { price: 12 }, []],
  ['both wrote the same', [before], { price: 12 }, { price: 12 }, {}, []],
  ['both changed one field', [before], { price: 11 }, { price: 12 }, {}, ['price']],
  ['a list is one field', [before], { lines: [1, 2] }, { lines: [1, 3] }, {}, ['lines']],
  ['what means nothing apart is never mixed', [before], { unit: '%' }, { price: 12 }, {}, ['price', 'unit']],
  ['what was sent without an answer had arrived', [before, { ...before, price: 11 }], { price: 11 }, { price: 11 }, {}, []],
  ['and is taken back', [before, { ...before, price: 11 }], {}, { price: 11 }, {}, []],
  ['and is changed elsewhere after that', [before, { ...before, price: 11 }], { price: 11 }, { price: 12 }, {}, ['price']],
])('%s', (_, known, edits, elsewhere, news, clashes) => {
  expect(layOver(known, { ...before, ...edits }, { ...before, ...elsewhere }, together)).toEqual({ news, clashes });
});
