import { buildCsv, parseCsv, safeCell } from './csv';

test.each([
  [[], 'Nama,"Isi, bersih"\n'],
  [[[null, 0]], 'Nama,"Isi, bersih"\n,0'],
  [
    [
      [' TV 32" ', 'Rp 1,000'],
      ['a\nb', false],
    ],
    'Nama,"Isi, bersih"\n" TV 32"" ","Rp 1,000"\n"a\nb",false',
  ],
  // Without the quotes, a spreadsheet would start a new row after "\r" and run the formula "=1+1".
  [[['a\r=1+1', 1]], 'Nama,"Isi, bersih"\n"a\r=1+1",1'],
])('the rows %j are written as %j', (rows, text) => {
  const cell = (i: number) => (row: (string | number | boolean | null)[]) => row[i];
  expect(
    buildCsv(
      [
        ['Nama', cell(0)],
        ['Isi, bersih', cell(1)],
      ],
      rows,
    ),
  ).toBe(text);
});

test('only a text that begins like a formula gets an apostrophe', () => {
  const cells = ['=A1', '+62812', -5, '@x', ' =A1', 'a=b', 5, null];
  expect(cells.map(safeCell)).toEqual(["'=A1", "'+62812", "'-5", "'@x", ' =A1', 'a=b', '5', '']);
});

test.each([
  ['', [], []],
  [
    '\ufeffa, b\r\n\r\n , \r1,2,3\n4',
    ['a', 'b'],
    [
      { a: '1', b: '2' },
      { a: '4', b: '' },
    ],
  ],
  ['a\n" x,""y""\r\nz "', ['a'], [{ a: 'x,"y"\nz' }]],
  ['a,b\nx"1,2"y;z,"open\nend', ['a', 'b'], [{ a: 'x1,2y;z', b: 'open\nend' }]],
  ['a,a\n1,2', ['a', 'a'], [{ a: '2' }]],
])('the CSV text %j is read correctly', (text, headers, rows) => expect(parseCsv(text)).toMatchObject({ headers, rows }));
