/*
 * Checks how the functions of `mapping.ts` and `fills.ts` translate classic values into those of
 * the active theme. They read the theme from a shared store that is not reset between tests, so a
 * test has to set its theme before it reads a value. Many expected values come from the active
 * theme itself, while the others are written out as numbers or hex colours.
 */
import { getActiveTheme, setActivePrimary, setActiveTheme, themedSheet, themeKey } from './active';
import { onPrimary, P, PText, pastelOf, softAccentOf, washOf } from './fills';
import { BW, C, F, R, S, shadowStyle, T } from './mapping';
import { CLASSIC, getPosTheme } from './themes';

const primary = '#4945FF';
/**
 * Creates a new object each time, so `setActiveTheme` sees a change even if the id is still
 * 'bento'. Properties are replaced whole, not merged: a new `border` loses bento's other border
 * values.
 */
const themeWith = (change: object) => setActiveTheme({ ...getPosTheme('bento'), ...change }, primary);

test('the classic theme does not change any value', () => {
  setActiveTheme('classic', primary);
  expect([C('#123456', 'fg'), R(20), S(9), BW(1), F(13), P(primary, 'pay')]).toEqual(['#123456', 20, 9, 1, 13, primary]);
  expect(shadowStyle()).toEqual({});
});

// The same grey can become different theme colours: '#9CA3AF' is `mutedBg` as a background but
// `faint` as text.
test.each([
  ['bg', '#FFFFFF', 'surface'],
  ['bg', '#FAFAFA', 'subtle'],
  ['bg', '#F3F4F6', 'subtle'],
  ['bg', '#EEF2F4', 'pageBg'],
  ['bg', 'coolGray.200', 'pageBg'],
  ['bg', '#9CA3AF', 'mutedBg'],
  ['bg', '#111827', 'ink'],
  ['fg', 'white', 'onAccent'],
  ['fg', '#9CA3AF', 'faint'],
  ['fg', '#6B7280', 'textMuted'],
  ['fg', '#1F2937', 'text'],
  ['bd', '#D1D5DB', 'border'],
  ['bd', '#374151', 'borderStrong'],
] as const)('in the role "%s", the grey %s is replaced with the theme colour "%s"', (role, grey, token) => {
  setActiveTheme('soft', primary);
  expect(C(grey, role)).toBe(getActiveTheme().colors[token]);
});

// Light backgrounds turn dark and dark texts turn light, while the strong red stays. Colours with
// alpha, malformed ones and unknown shades come back unchanged.
test.each([
  ['#DCFCE7', 'bg', '#164125'],
  ['#7F1D1D', 'fg', '#EAA4A4'],
  ['#FECACA', 'bd', '#732626'],
  ['#DC2626', 'fg', '#DC2626'],
  ['rgba(0,0,0,0.5)', 'bg', 'rgba(0,0,0,0.5)'],
  ['transparent', 'bg', 'transparent'],
  ['#12', 'bg', '#12'],
  ['coolGray.250', 'bg', 'coolGray.250'],
] as const)('in a dark theme, the colour %s in the role "%s" becomes %s', (colour, role, result) => {
  setActiveTheme('midnight', primary);
  expect(C(colour, role)).toBe(result);
});

test('only a tinted page changes with the shop’s colour, and only then are styles rebuilt', () => {
  setActiveTheme('touch', primary);
  // The sheet must be read through `sheet.page` each time, since the getter does the rebuilding. A
  // copy of `page` would keep the old colour.
  const sheet = themedSheet(() => ({ page: { backgroundColor: C('#EEF2F4') } }));
  expect([T('pageBg'), sheet.page.backgroundColor]).toEqual(['#F6F6FF', '#F6F6FF']);
  setActivePrimary('#DC2626');
  expect(sheet.page.backgroundColor).toBe('#FDF4F4');

  // No colour is passed, so '#DC2626' stays active and the next call is a real change. The key
  // still holds because `soft` does not tint the page.
  setActiveTheme('soft');
  const key = themeKey();
  setActivePrimary('#16A34A');
  expect(themeKey()).toBe(key);
});

test('corners are mapped to the theme’s own radii', () => {
  setActiveTheme('soft', primary);
  const { scale, card } = getActiveTheme().radius;
  expect([R('10px'), R('2xl'), R('auto'), R(4, 'card'), R('full', 'circle')]).toEqual([scale.md, scale.lg, 'auto', card, 9999]);
});

// 'none' removes a thin line but keeps a width of 3, 'thick' leaves 0 alone, and text such as
// 'auto' passes through.
test.each([
  [{ style: 'none' }, '1px', undefined, 0],
  [{ style: 'none' }, 3, undefined, 3],
  [{ style: 'hairline' }, 0.5, undefined, 1],
  [{ style: 'thick' }, 1, undefined, 2],
  [{ style: 'thick' }, 0, undefined, 0],
  [{ style: 'plain', inputWidth: 0 }, 1, 'input', 0],
  [{ style: 'plain' }, 'auto', undefined, 'auto'],
] as const)('in a theme with the border %j, the border width %p is replaced correctly', (border, width, kind, result) => {
  themeWith({ border });
  expect(BW(width, kind)).toBe(result);
});

test('shadows are replaced with those of the theme', () => {
  themeWith({ shadow: { style: 'tinted', y: 6, blur: 18, alpha: 0.2 } });
  // The colour is the primary one, as the theme's shadow names none: '#4945FF' is 73, 69, 255.
  expect(S('x', 'boxShadow')).toBe('0px 6px 18px rgba(73,69,255,0.2)');
  // When pressed, y drops from 6 to 2, while opacity and blur are halved from 0.2 and 18.
  expect(shadowStyle('pressed')).toMatchObject({
    shadowOffset: { height: 2 },
    shadowOpacity: 0.1,
    shadowRadius: 9,
    elevation: 1,
  });
  themeWith({ shadow: { style: 'hard', color: '#000000', offset: 4 } });
  expect([S('x', 'boxShadow'), S(5, 'elevation'), S(3)]).toEqual(['4px 4px 0px #000000', 5, 3]);
  themeWith({ shadow: { style: 'none' } });
  // The replacement for "no shadow" depends on the property: 0 for an elevation, 'none' for a
  // plain value. A property that has nothing to do with shadows keeps its value.
  expect([S(5, 'elevation'), S(3), S('x', 'zIndex')]).toEqual([0, 'none', 'x']);
});

test('if the theme has its own fill for a control, the text colour matches it', () => {
  setActiveTheme('contrast', primary);
  // The pay button takes both colours from the theme. The plain button keeps its own fill, so its
  // text colour comes from `onPrimary`.
  expect([P(primary, 'pay'), PText(primary, 'pay'), P(primary), PText(primary)]).toEqual([
    '#000000',
    '#FFE600',
    primary,
    '#FFFFFF',
  ]);
  themeWith({ button: { fill: '#FACC15' } });
  // `button.fill` applies when no kind is given, so the selected control keeps the primary colour.
  expect([P(primary), PText(primary), P(primary, 'selected')]).toEqual(['#FACC15', '#000000', primary]);
});

test('the text colour on the shop’s colour depends on the contrast if the theme says so', () => {
  const green = '#16A34A';
  // Without `darkTextOnPrimary`, brightness decides and gives white. With it, black is chosen from
  // a contrast of 4.5 upwards.
  expect([onPrimary(green, { ...CLASSIC, button: {} }), onPrimary(green, CLASSIC)]).toEqual(['#FFFFFF', '#000000']);
  setActiveTheme('soft', primary);
  // A tenth of the colour is mixed into white: red is 255 - 0.1 × (255 - 73), about 237 or 'ED'.
  expect([softAccentOf(primary), softAccentOf('?')]).toEqual(['#EDECFF', '#F3F4F6']);
});

test('each item of a list gets the next hue of the theme, and the first hue follows the last', () => {
  const [kawaii, soft] = [getPosTheme('kawaii'), getPosTheme('soft')];
  // -6.5 is cut to -6 and made positive. Place 6 wraps round to the same hue as place 1, as it
  // does with five hues.
  expect([pastelOf(kawaii, '#FF0000', 1), pastelOf(kawaii, '#FF0000', -6.5)]).toEqual(['#FFECC7', '#FFECC7']);
  // Null stands for both an unreadable colour and a theme without wash colours.
  expect([washOf(soft, '#FF0000', 1), washOf(soft, '?'), washOf(kawaii, '#FF0000')]).toEqual(['#FFF7E0', null, null]);
});
