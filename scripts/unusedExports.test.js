import { triedOnly, unusedExports } from './unusedExports.mjs';

test.each([
  ['taken by name', "import { type Id, load as read } from '@/api';", []],
  ['taken in part', "import { load } from './api';", ['Id']],
  ['taken late', "const { load } = await import('./api'); type T = import('./api').Id;", []],
  ['taken whole', "import * as api from './api'; api.load(id as api.Id);", []],
  ['loaded only', "import './api'; const load = 'Id';", ['load', 'Id']],
  ['of a namesake', "import { load, Id } from './other/api';", ['load', 'Id']],
])('%s', (_, code, unused) => {
  const api = "/** `load` it. */\nexport const load = () => keep('load');\nexport type Id = number;\n";
  expect(
    unusedExports([
      ['src/api.web.ts', api],
      ['src/page.tsx', code],
    ]).map(([, name]) => name),
  ).toEqual(unused);
});

test('what its own file uses may stay, and what is unpacked counts under its new name', () => {
  const code = 'export class Refusal {}\nexport const { request: ask, is } = refusalsOf(Refusal);\n';
  expect(unusedExports([['src/a.ts', code]])).toEqual([
    ['src/a.ts', 'ask'],
    ['src/a.ts', 'is'],
  ]);
});

test('what only tests and galleries take belongs on a shelf, but for whole sets of requests', () => {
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
