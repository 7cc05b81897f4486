import { folderCircles } from './folderCircles.mjs';

const pairs = (text) => text.split(', ').map((pair) => pair.split(' > '));

test.each([
  ['two folders, by other files', 's/a/1 > s/b/1, s/b/2 > s/a/2', [2]],
  ['three folders', 's/a/1 > s/b/1, s/b/1 > s/c/1, s/c/2 > s/a/1', [3]],
  ['two areas, by folders inside them', 's/a/x/1 > s/b/x/1, s/b/y/1 > s/a/y/1', [2]],
  ['two ways to one folder', 's/a/1 > s/b/1, s/a/1 > s/c/1, s/b/1 > s/c/1', []],
  ['a folder and one inside it', 's/a/1 > s/a/x/1, s/a/x/1 > s/a/2', []],
])('%s', (_, imports, lengths) => {
  expect(folderCircles(pairs(imports)).map((circle) => circle.length)).toEqual(lengths);
});
