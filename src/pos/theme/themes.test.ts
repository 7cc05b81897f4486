/*
 * Tests the theme lookup and the readers on the real theme records, so a change of theme data,
 * such as the card radius of "neo", can make them fail.
 */
import { categoryHue, fs, hashId, kitRecipeOf, rad } from './readers';
import { CLASSIC, getPosTheme, POS_THEMES, resolvePosThemeId } from './themes';

test.each([
  [' Neo ', 'neo'],
  ['NEO', 'neo'],
  ['neon', 'bento'],
  ['', 'bento'],
  [7, 'bento'],
  [null, 'bento'],
])('the theme name %p means %s', (value, id) => expect(getPosTheme(value).id).toBe(id));

test.each([
  [undefined, 'kawaii', 'kawaii'],
  ['tiles', 'kawaii', 'tiles'],
  ['gone', 'gone too', 'bento'],
])('a shop with the theme %p, last shown in %p, gets the theme %s', (shop, previous, id) =>
  expect(resolvePosThemeId(shop, previous)).toBe(id),
);

test('themes cannot be changed', () => {
  // `scale` lies two levels down, so this fails if only the outer record is frozen.
  expect(() => Object.assign(POS_THEMES.neo.radius.scale, { md: 1 })).toThrow();
});

test('font sizes are rounded to half points', () => {
  const sizes = [11, 12.5, 14, 16, 17, 20, 32];
  expect(sizes.map((size) => fs(POS_THEMES.compact, size))).toEqual([10, 11.5, 13, 14.5, 15.5, 18.5, 29.5]);
  expect(sizes.map((size) => fs(POS_THEMES.touch, size))).toEqual([12, 14, 15.5, 17.5, 18.5, 22, 35]);
  expect(sizes.map((size) => fs(CLASSIC, size))).toEqual(sizes);
});

test('a category always has the same colour', () => {
  const { tiles, bento } = POS_THEMES;
  const [, , third] = tiles.palette!;
  // 12 modulo the ten palette entries is 2, the third colour; -12.7 is first truncated and loses
  // its sign.
  expect([categoryHue(tiles, 12), categoryHue(tiles, '12'), categoryHue(tiles, -12.7)]).toEqual([third, third, third]);
  // `Number(' ')` would be 0, so blank text is hashed instead of being taken as an id.
  expect(categoryHue(tiles, ' ')).toBe(tiles.palette![hashId(' ') % 10]);
  expect([categoryHue(tiles, ''), categoryHue(tiles, null), categoryHue(bento, 12)]).toEqual([null, null, null]);
  // The steps are 97, then 97 * 31 + 98 = 3105, then 3105 * 31 + 99 = 96354.
  expect(hashId('abc')).toBe(96354);
});

test('the classic theme keeps the corners of the caller, and the theme "bento" uses the recipe "calm"', () => {
  expect([rad(CLASSIC, 'card', 7), rad(POS_THEMES.neo, 'card', 7), rad(null, 'card', 7)]).toEqual([7, 6, 7]);
  expect([kitRecipeOf(POS_THEMES.bento), kitRecipeOf(CLASSIC), kitRecipeOf(null)]).toEqual(['calm', 'classic', 'classic']);
});
