import { componentKitOverrides, paletteFrom } from './kitOverrides';
import { navigationThemeFor } from './navigationTheme';
import type { PosTheme } from './PosTheme';
import { CLASSIC, getPosTheme } from './themes';

const bento = getPosTheme('bento');
const overrides = (change: Partial<PosTheme>, primary = '#4945FF') => componentKitOverrides({ ...bento, ...change }, primary)!;

test('the classic theme keeps the looks of the platform', () => {
  expect([componentKitOverrides(CLASSIC), componentKitOverrides(null), navigationThemeFor(CLASSIC)]).toEqual([null, null, null]);
});

test('the navigator gets the theme’s surfaces', () => {
  const theme = navigationThemeFor(getPosTheme('midnight'));
  expect(theme).toMatchObject({ dark: true, colors: { primary: '#4945FF', background: '#0E1116' } });
});

test('shades of a colour', () => {
  expect(Object.values(paletteFrom('#4945FF')!)).toEqual(
    '#f0f0ff #dedeff #bdbcff #9997ff #716eff #4945ff #4945FF #3734bf #2c2999 #211f73'.split(' '),
  );
  expect([paletteFrom('#4945FF80'), paletteFrom('red')]).toEqual([null, null]);
  expect(overrides({}, 'red').palettes).toEqual({});
});

test('a dark theme has greys of its own, but a black button stays black', () => {
  const { palettes } = componentKitOverrides({ ...getPosTheme('midnight'), button: { style: 'black' } })!;
  expect(palettes.gray[900]).toBe('#E6EAF2');
  expect(palettes.dark[600]).toBe('#000000');
});

test('shadows grow with their level', () => {
  const { shadows } = overrides({ shadow: { style: 'tinted', y: 6, blur: 18 } });
  expect(
    [0, 1, 9].map((level) => [shadows[level].shadowOffset.height, shadows[level].shadowRadius, shadows[level].elevation]),
  ).toEqual([
    [3, 9, 2],
    [4, 11, 3],
    [8, 23, 8],
  ]);
});

test('sizes follow the type scale, and corners the kind of sheet', () => {
  expect(overrides({}).fontSizes).toBeUndefined();
  expect(overrides({ fontScale: 0.88 }).fontSizes).toMatchObject({ md: 14, '2xs': 9 });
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
