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
  expect(layOver(known, { ...before, ...edits }, { ...before, ...elsewhere }, { together, shown: ['stock'] })).toMatchObject({
    news,
    clashes,
  });
});

type Line = { id?: string; name: string; qty: string; isGone?: boolean };

/** "tea 2, milk 1#7" as lines, the second with an id from the back end; "-tea 2" has been removed, and waits for the save. */
const linesOf = (text: string) =>
  text.split(', ').flatMap((line): Line[] => {
    const [, gone, name, qty, id] = line.match(/(-?)(\w+) (\d+)#?(.*)/) ?? [];
    return name ? [{ name, qty, ...(id && { id }), ...(gone && { isGone: true }) }] : [];
  });
const textOf = (lines: readonly Line[]) =>
  lines.map(({ id, name, qty, isGone }) => `${isGone ? '-' : ''}${name} ${qty}${id ? `#${id}` : ''}`).join(', ');

const byName = ({ name, isGone }: Line) => !isGone && name;
const byId = ({ id, name, isGone }: Line) => !isGone && (id ?? `new ${name}`);
const byPlace = (_: Line, place: number) => place;

test.each([
  ['edits in other rows', byName, ['tea 1, milk 1'], 'tea 2, milk 1', 'tea 1, milk 3', 'tea 2, milk 3', []],
  ['a row added on each side', byName, ['tea 1'], 'tea 1, milk 1', 'tea 1, salt 1', 'tea 1, milk 1, salt 1', []],
  ['a row removed on each side', byName, ['tea 1, milk 1, salt 1'], 'milk 1, salt 1', 'tea 1, milk 1', 'milk 1', []],
  ['the same row removed twice', byName, ['tea 1, milk 1'], 'milk 2', 'milk 1', 'milk 2', []],
  [
    'a new row stands after the one before it',
    byName,
    ['tea 1, milk 1'],
    'tea 1, milk 2',
    'tea 1, egg 1, milk 1',
    'tea 1, egg 1, milk 2',
    [],
  ],
  ['rows in another order here', byName, ['tea 1, milk 1'], 'milk 1, tea 1', 'tea 1, milk 1, egg 1', 'milk 1, egg 1, tea 1', []],
  ['and there', byName, ['tea 1, milk 1'], 'tea 2, milk 1', 'milk 1, tea 1', 'milk 1, tea 2', []],
  ['a row changed on both sides', byName, ['tea 1, milk 1'], 'tea 2, milk 1', 'tea 3, milk 4', 'tea 2, milk 4', ['tea 3']],
  ['one row added on both sides', byName, [''], 'tea 2', 'tea 3', 'tea 2', ['tea 3']],
  ['changed here, removed there', byName, ['tea 1, milk 1'], 'tea 2, milk 1', 'milk 1', 'tea 2, milk 1', ['tea 2 gone']],
  ['removed here, changed there', byName, ['tea 1, milk 1'], 'milk 1', 'tea 3, milk 1', 'milk 1', ['tea 3']],
  ['two lines with one product', byName, ['tea 1, tea 5'], 'tea 2, tea 5', 'tea 1, tea 6', 'tea 2, tea 6', []],
  ['a second line with the same product', byName, ['tea 1'], 'tea 1, tea 2', 'tea 1, milk 1', 'tea 1, tea 2, milk 1', []],
  ['what was sent without an answer', byName, ['tea 1', 'tea 2, milk 1'], 'tea 1, milk 2', 'tea 2, milk 1', 'tea 1, milk 2', []],
  [
    'a new row that has its id by now',
    byId,
    ['tea 1#7', 'tea 1#7, milk 1'],
    'tea 2#7, milk 1',
    'tea 1#7, milk 1#8',
    'tea 2#7, milk 1#8',
    [],
  ],
  ['and was edited since', byId, ['', 'milk 1'], 'milk 2', 'milk 1#8', 'milk 2#8', []],
  ['and stands before another new one', byId, ['', 'milk 1, tea 1'], 'milk 1, tea 1', 'milk 1#8', 'milk 1#8, tea 1', []],
  [
    'a removed row that waits for the save',
    byId,
    ['tea 1#7, milk 1#8'],
    '-tea 1#7, milk 1#8',
    'tea 1#7, milk 2#8',
    'milk 2#8, -tea 1#7',
    [],
  ],
  ['and is gone there, too', byId, ['tea 1#7, milk 1#8'], '-tea 1#7, milk 1#8', 'milk 1#8', 'milk 1#8, -tea 1#7', []],
  [
    'and was typed again',
    byId,
    ['tea 1#7, milk 1#8'],
    '-tea 1#7, milk 1#8, tea 1',
    'tea 1#7, milk 1#8',
    'milk 1#8, tea 1, -tea 1#7',
    [],
  ],
  ['a new row that has arrived, and was removed since', byId, ['', 'milk 1'], '-milk 1', 'milk 1#8', '-milk 1#8', []],
  ['and was typed again after that', byId, ['', 'milk 1'], '-milk 1#8, milk 1', 'milk 1#8', 'milk 1, -milk 1#8', []],
  ['and whose like was removed there', byId, ['tea 1#7', 'tea 1#7, tea 1'], 'tea 1#7, tea 1', 'tea 1#8', 'tea 1#8', []],
  ['places', byPlace, ['mon 8, tue 8'], 'mon 9, tue 8', 'mon 8, tue 0', 'mon 9, tue 0', []],
])('lists are merged by row: %s', (_, by, known, mine, now, merged, told) => {
  const [own, ...others] = [mine, now, ...known].map((text) => ({ lines: linesOf(text) }));
  const { news, clashes, contested } = layOver(others.slice(1), own, others[0], { rows: { lines: { by, tell: () => '' } } });
  expect(textOf({ ...own, ...news }.lines)).toBe(merged);
  expect(contested.map((row) => (row.theirs ? textOf([row.theirs as Line]) : `${textOf([row.mine as Line])} gone`))).toEqual(
    told,
  );
  expect(clashes).toEqual(told.length > 0 ? ['lines'] : []);
});

test('a list whose partner has changed is one field again', () => {
  const [seen, mine, now] = [
    { follows: false, week: [8, 8] },
    { follows: false, week: [9, 8] },
    { follows: true, week: [0, 0] },
  ];
  const rows = { week: { by: (_: number, day: number) => day, tell: String } };
  expect(layOver([seen], mine, now, { together: [['follows', 'week']], rows })).toMatchObject({
    news: {},
    clashes: ['follows', 'week'],
  });
});
