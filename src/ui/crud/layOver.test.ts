import { layOver } from './layOver';

const before = { name: 'Kopi', price: 10, unit: 'Rp', lines: [{ qty: 1, stock: 5 }] };
const together = [['price', 'unit']] as const;

test.each([
  ['an untouched field takes what came from elsewhere', [before], {}, { price: 12 }, { price: 12 }, []],
  ['an edit stays', [before], { name: 'Teh' }, { price: 12 }, { price: 12 }, []],
  ['both wrote the same', [before], { price: 12 }, { price: 12 }, {}, []],
  ['both changed one field', [before], { price: 11 }, { price: 12 }, {}, ['price']],
  ['a list is one field', [before], { lines: [] }, { lines: [{ qty: 2, stock: 5 }] }, {}, ['lines']],
  ['what its rows only show is nobody’s change', [before], { lines: [] }, { lines: [{ qty: 1, stock: 4 }] }, {}, []],
  ['what means nothing apart is never mixed', [before], { unit: '%' }, { price: 12 }, {}, ['price', 'unit']],
  ['what was sent without an answer had arrived', [before, { ...before, price: 11 }], { price: 11 }, { price: 11 }, {}, []],
  ['and is taken back', [before, { ...before, price: 11 }], {}, { price: 11 }, {}, []],
  [
    'a key that was sent with its unit reads blank as ever',
    [
      { ...before, price: '' },
      { ...before, price: 'key', unit: '%' },
    ],
    { price: 'key', unit: '%' },
    { price: '', unit: '%' },
    {},
    [],
  ],
  ['and is changed elsewhere after that', [before, { ...before, price: 11 }], { price: 11 }, { price: 12 }, {}, ['price']],
])('%s', (_, known, edits, elsewhere, news, clashes) => {
  expect(layOver(known, { ...before, ...edits }, { ...before, ...elsewhere }, { together, shown: ['stock'] })).toEqual({
    news,
    clashes,
  });
});
