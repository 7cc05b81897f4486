import { triedOnly, unusedExports } from './unusedExports.mjs';

test.each([
  ['by name', "import { type Id, load as read } from '@/api';", []],
  ['by name, except one', "import { load } from './api';", ['Id']],
  ['with a late import', "const { load } = await import('./api'); type T = import('./api').Id;", []],
  ['as a namespace', "import * as api from './api'; api.load(id as api.Id);", []],
  ['only for its side effects', "import './api'; const load = 'Id';", ['load', 'Id']],
  ['from another file with the same name', "import { load, Id } from './other/api';", ['load', 'Id']],
])('the unused exports of a file are found if it is imported %s', (_, code, unused) => {
  const api = "/** `load` it. */\nexport const load = () => keep('load');\nexport type Id = number;\n";
  expect(
    unusedExports([
      ['src/api.web.ts', api],
      ['src/page.tsx', code],
    ]).map(([, name]) => name),
  ).toEqual(unused);
});

test('an export that its own file uses is not reported, and a destructured one is reported by its new name', () => {
  const code = 'export class Refusal {}\nexport const { request: ask, is } = refusalsOf(Refusal);\n';
  expect(unusedExports([['src/a.ts', code]])).toEqual([
    ['src/a.ts', 'ask'],
    ['src/a.ts', 'is'],
  ]);
});

test('an export that only tests and galleries use belongs on a shelf, unless it is a request of a domain', () => {
  const piece = 'export const Piece = 1;\n';
  const takenBy = (user, file) =>
    triedOnly([
      [file, piece],
      [user, `import { Piece } from '@/${file.slice(4, -3)}';`],
    ]).map(([, name]) => name);

  for (const user of [
    'src/ui/tiles/Piece.test.tsx',
    'src/ui/gallery/Tiles.tsx',
    'src/pos/TillGallery.tsx',
    'e2e/tiles.journey.ts',
  ])
    expect([user, takenBy(user, 'src/ui/tiles/piece.ts')]).toEqual([user, ['Piece']]);
  for (const user of ['src/ui/Page.tsx', 'src/ui/shelf/Old.tsx'])
    expect([user, takenBy(user, 'src/ui/tiles/piece.ts')]).toEqual([user, []]);
  for (const file of [
    'src/ui/shelf/piece.ts',
    'src/features/stock/api.ts',
    'src/features/stock/recipesApi.ts',
    'scripts/piece.ts',
  ])
    expect([file, takenBy('src/ui/Piece.test.tsx', file)]).toEqual([file, []]);
});
