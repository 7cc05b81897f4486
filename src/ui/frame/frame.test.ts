import { shopLetterOf } from '@/lib/text/initials';
import { tabLabel } from './bottomTabs';
import { screenPathOf } from './useScreenPath';

test.each([
  ['/(tabs)/sales/?page=2', '/sales'],
  ['/(tabs)', '/'],
  ['', '/'],
  [undefined, '/'],
  ['carts', '/carts'],
])('the path %j belongs to the page %s', (path, page) => {
  expect(screenPathOf(path)).toBe(page);
});

test.each([
  ['/shop', 'en', 'Menu'],
  ['/sales', 'id', 'Pesanan'],
  ['/reports', 'id', 'Laporan'],
  ['/ask-ai', 'en', null],
] as const)('tabLabel returns the right title for the path %s in the language "%s": %s', (path, locale, label) => {
  expect(tabLabel(path, locale)).toBe(label);
});

test.each([
  ['  "melati" batik', 'M'],
  ['24 jam', '2'],
  ['🌸 Bunga', '🌸'],
  ['…', '…'],
  ['--', ''],
  [undefined, ''],
])('the letter for a shop with the name %j is %j', (name, letter) => {
  expect(shopLetterOf(name)).toBe(letter);
});
