/*
 * Checks the values that `componentKitOverrides` and `navigationThemeFor` derive from a theme.
 * Most cases start from the bento theme and replace one property, so that the result depends on
 * that change.
 */
import { componentKitOverrides, paletteFrom } from './kitOverrides';
import { navigationThemeFor } from './navigationTheme';
import type { PosTheme } from './PosTheme';
import { CLASSIC, getPosTheme } from './themes';

const bento = getPosTheme('bento');
/**
 * The `!` holds because the spread keeps bento's id, and null is returned for the classic theme or
 * a missing one.
 */
const overrides = (change: Partial<PosTheme>, primary = '#4945FF') => componentKitOverrides({ ...bento, ...change }, primary)!;

test('the classic theme does not change the older elements or the navigator', () => {
  expect([componentKitOverrides(CLASSIC), componentKitOverrides(null), navigationThemeFor(CLASSIC)]).toEqual([null, null, null]);
});

test('the navigator uses the colours of the theme', () => {
  const theme = navigationThemeFor(getPosTheme('midnight'));
  expect(theme).toMatchObject({ dark: true, colors: { primary: '#4945FF', background: '#0E1116' } });
});

test('paletteFrom returns lighter and darker shades of a colour', () => {
  expect(Object.values(paletteFrom('#4945FF')!)).toEqual(
    '#f0f0ff #dedeff #bdbcff #9997ff #716eff #4945ff #4945FF #3734bf #2c2999 #211f73'.split(' '),
  );
  // A colour with an alpha part or a colour name gives no palette, and the overrides then leave
  // out `primary`.
  expect([paletteFrom('#4945FF80'), paletteFrom('red')]).toEqual([null, null]);
  expect(overrides({}, 'red').palettes).toEqual({});
});

test('a dark theme has its own greys, but a black button stays black', () => {
  const { palettes } = componentKitOverrides({ ...getPosTheme('midnight'), button: { style: 'black' } })!;
  expect(palettes.gray[900]).toBe('#E6EAF2');
  // The black palette is spread last and so replaces the greys under `dark`.
  expect(palettes.dark[600]).toBe('#000000');
});

test('shadows become larger with their level', () => {
  const { shadows } = overrides({ shadow: { style: 'tinted', y: 6, blur: 18 } });
  // Level 1 has the factor 0.5 + 1/12, so y = 6 becomes 3.5, rounded to 4, and blur = 18 becomes
  // 10.5, rounded to 11. At level 9 the elevation would be 11 but is capped at 8.
  expect(
    [0, 1, 9].map((level) => [shadows[level].shadowOffset.height, shadows[level].shadowRadius, shadows[level].elevation]),
  ).toEqual([
    [3, 9, 2],
    [4, 11, 3],
    [8, 23, 8],
  ]);
});

test('font sizes follow the theme’s scale, and corners follow its kind of sheet', () => {
  expect(overrides({}).fontSizes).toBeUndefined();
  expect(overrides({ fontScale: 0.88 }).fontSizes).toMatchObject({ md: 14, '2xs': 9 });
  // 'square' has no entry in the radius tables, so both corners fall back to the card radius of
  // bento, 22.
  const corners = ['bubble', 'paper', 'square'].map((sheet) => {
    const { dialog, actionSheet } = overrides({ components: { sheet } }).components;
    return [dialog.borderRadius, actionSheet.borderTopLeftRadius];
  });
  expect(corners).toEqual([
    [28, 32],
    [0, 0],
    [22, 22],
  ]);
});
