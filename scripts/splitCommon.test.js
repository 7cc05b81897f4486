import { loader, modulesOf, split } from './splitCommon.mjs';

const define = (id, needs, size = 0) => `__d(function(g,r){${'x'.repeat(size)}},${id},${JSON.stringify(needs)});`;

test('modules of several lines are read, without the modules that they load later', () => {
  const code = `__d(function(){\`a\nb\`},1,{"0":2,"1":9,"paths":{"9":"/page.js"}});\n__d(function(){},2,[null])`;
  expect(modulesOf(code).map(({ id, needs }) => [id, needs])).toEqual([
    [1, [2]],
    [2, []],
  ]);
});

test('code for the start stays common, large parts are shared, and small parts are copied', () => {
  const common = [define(1, [2]), define(2, []), define(3, [4], 50), define(4, []), define(5, []), define(6, [])].join('\n');
  const pages = { a: define(10, [3, 5]), b: define(11, [3, 1, 6]), c: define(12, [5]), '_layout-1.js': define(13, [6]) };
  const result = split(common, define(0, [1]), pages, 40);

  expect(modulesOf(result.common).map(({ id }) => id)).toEqual([1, 2, 6]);
  expect(result.needs).toEqual({ a: ['shared-1.js'], b: ['shared-1.js'] });
  expect(modulesOf(result.shared['shared-1.js']).map(({ id }) => id)).toEqual([3, 4]);
  expect(modulesOf(result.pages.a).map(({ id }) => id)).toEqual([5, 10]);
  expect(modulesOf(result.pages.c).map(({ id }) => id)).toEqual([5, 12]);
});

test('a page runs only after its shared files', async () => {
  const window = {};
  const fetchedAhead = [];
  const document = { createElement: () => ({}), head: { appendChild: ({ href }) => fetchedAhead.push(href) } };
  new Function('globalThis', 'document', loader({ page: ['shared'] }))(window, document);
  const ran = [];
  window.__loadBundleAsync = async (file) => {
    if (file === 'shared') await Promise.resolve();
    ran.push(file);
  };

  await window.__loadBundleAsync('page');
  expect([fetchedAhead, ran]).toEqual([['page'], ['shared', 'page']]);
});
