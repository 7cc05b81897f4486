import { unusedExports } from './unusedExports.mjs';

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
