/*
 * Checks how stored theme values are normalized for the online shop and the till, and that the
 * picker's groups cover the online shop's themes.
 */
import { normalizePosTheme, normalizeStorefrontTheme, STOREFRONT_THEME_IDS } from '@/lib/shop/themeIds';
import { STOREFRONT_THEME_GROUPS } from './catalogue';

// Spaces around an id are ignored, but upper case is not accepted. Each side has its own default,
// so "neon" is kept for the shop and becomes "bento" for the till.
test.each([
  [' neon ', 'neon', 'bento'],
  ['Neon', 'classic', 'bento'],
  [' pro', 'classic', 'pro'],
  ['PRO', 'classic', 'bento'],
  ['soft', 'soft', 'soft'],
  [7, 'classic', 'bento'],
  [undefined, 'classic', 'bento'],
])('the stored theme %p becomes the theme %s of the online shop and the theme %s of the till', (stored, storefront, till) => {
  expect([normalizeStorefrontTheme(stored), normalizePosTheme(stored)]).toEqual([storefront, till]);
});

test('each theme of the online shop is in exactly one group', () => {
  expect(STOREFRONT_THEME_GROUPS.map(({ ids }) => ids.length)).toEqual([11, 18, 6, 3]);
  // Comparing sorted lists without removing duplicates catches both a missing theme and a repeated
  // one.
  expect(STOREFRONT_THEME_GROUPS.flatMap(({ ids }) => ids).sort()).toEqual([...STOREFRONT_THEME_IDS].sort());
});
