import { folderCircles } from './folderCircles.mjs';

const pairs = (text) => text.split(', ').map((pair) => pair.split(' > '));

test.each([
  ['two folders that import each other through different files', 's/a/1 > s/b/1, s/b/2 > s/a/2', [2]],
  ['three folders in a circle', 's/a/1 > s/b/1, s/b/1 > s/c/1, s/c/2 > s/a/1', [3]],
  ['two areas that import each other through their subfolders', 's/a/x/1 > s/b/x/1, s/b/y/1 > s/a/y/1', [2]],
  ['two folders that import the same folder', 's/a/1 > s/b/1, s/a/1 > s/c/1, s/b/1 > s/c/1', []],
  ['a folder and its subfolder', 's/a/1 > s/a/x/1, s/a/x/1 > s/a/2', []],
])('circles between folders are found correctly: %s', (_, imports, lengths) => {
  expect(folderCircles(pairs(imports)).map((circle) => circle.length)).toEqual(lengths);
});
