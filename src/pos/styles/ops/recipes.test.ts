/*
 * Checks, without rendering, the functions that turn a recipe and the caller's props into new
 * props. Most cases use `bare`, which keeps the colours of the theme "compact" and swaps only the
 * recipe, so a difference in the result comes from the recipe. Named themes are used where their
 * own colours matter. The tests of `InteractionHelper.buttonProps` depend on the active theme,
 * which is shared state, and set it before the call.
 */
import { badgeProps, iconBoxProps } from '@/pos/shelf/ops/badges';
import { optionCardStyle, totalStyle } from '@/pos/shelf/ops/cardsAndTotals';
import { headProps, rowProps } from '@/pos/shelf/ops/rows';
import { segmentProps } from '@/pos/shelf/ops/segments';
import { stepIndicatorStyle } from '@/pos/shelf/ops/steps';
import { setActiveTheme } from '@/pos/theme/active';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { NO_SHADOW } from '@/pos/theme/shadowRecord';
import { CLASSIC, POS_THEMES } from '@/pos/theme/themes';
import type { StyleProps } from '@/pos/ui/styleProps';
import { InteractionHelper } from '../interaction';
import { glowOf, liftOf } from '../shadows';
import { accentText } from './accentText';
import { buttonProps } from './buttons';
import { chipProps } from './chips';
import { TILE_RADIUS } from './recipes';
import { inputProps, sheetPartProps, sheetProps } from './sheetsAndInputs';
import { surfaceProps } from './surfaces';

/**
 * In decimal this is 73, 69, 255, the numbers in the `rgba` values expected below. Calls without a
 * colour use the active primary colour, and the case of the focused field expects that to be this
 * blue as well.
 */
const BLUE = '#4945FF';
const GREEN = '#12B76A';

/** Returns the theme "compact" with another recipe. */
const bare = (recipe: string, more?: Partial<PosTheme>): PosTheme => ({ ...POS_THEMES.compact, components: { recipe }, ...more });

/**
 * Collects the functions that replace both corners and borders. `sheetPartProps` is not among
 * them: it sets the border on one side only and no radius, so the test of the corners below would
 * not hold for it.
 */
const allProps = (theme: PosTheme | null, props: StyleProps) => [
  surfaceProps(theme, 'section', props),
  buttonProps(theme, 'pay', props).props,
  chipProps(theme, true, props).props,
  segmentProps(theme, true, props).props,
  badgeProps(theme, GREEN, undefined, props).props,
  iconBoxProps(theme, props).props,
  sheetProps(theme, props),
  inputProps(theme, props),
];

/**
 * Frozen, so a function that writes to the caller's object throws instead of changing it for the
 * next case. `rounded` and `borderLeftColor` are props that a recipe removes, while `mt` has to
 * survive.
 */
const CALLER_PROPS = Object.freeze({ rounded: '2xl', borderLeftColor: 'pink', mt: 2 });

// Covers three ways to have no recipe: no theme, the classic theme, and a name that is not a key
// of `TILE_RADIUS`.
test.each([null, CLASSIC, bare('unheard-of')])(
  'without a known recipe, the caller’s props are returned unchanged (theme %#)',
  (theme) => {
    // The footer is used because it depends on a recipe's row. A body gets its fill without
    // looking up a row.
    const all = [
      ...allProps(theme, CALLER_PROPS),
      headProps(theme, CALLER_PROPS).props,
      sheetPartProps(theme, 'footer', CALLER_PROPS),
    ];
    // `toBe` compares identity, so an equal copy would fail: the functions have to return the same
    // object.
    for (const props of all) expect(props).toBe(CALLER_PROPS);
  },
);

// The names come from the table itself, so a recipe that is added there is tested here without
// further work.
test.each(Object.keys(TILE_RADIUS))('the recipe %s replaces the corners and borders, but not the margins', (recipe) => {
  for (const props of allProps(bare(recipe), CALLER_PROPS)) {
    // `expect.any(Number)` accepts 0 but not undefined. A recipe without a border has to state the
    // width 0.
    expect(props).toMatchObject({ mt: 2, borderRadius: expect.any(Number), borderWidth: expect.any(Number) });
    // It is not enough to set `borderRadius`: if `rounded` stayed, the element would get two
    // settings for its corners.
    expect(props).not.toHaveProperty('rounded');
    expect(props).not.toHaveProperty('borderLeftColor');
  }
});

/**
 * Round numbers make the scaling easy to follow: with the factor 0.5, `y` 10 becomes 5 and `blur`
 * 30 becomes 15. With the factor 0.1, `y` 2 would become 0.2, and the lower limit raises it to 1.
 */
const tintedShadow = (y: number) => bare('calm', { shadow: { style: 'tinted', y, blur: 30, alpha: 0.1 } });

// The results in the second column are computed while the table is built, before any test runs, so
// they don't depend on a theme that a test activates. In the first case the recipe compact scales
// padding by 0.75: 4 steps are 16px, which become 12px.
test.each<[string, unknown, object]>([
  [
    'the padding of the caller is scaled',
    surfaceProps(bare('compact'), 'section', { p: 4, bg: 'red' }),
    { p: '12px', bg: 'red' },
  ],
  [
    'a page header has only a line below it',
    surfaceProps(bare('paper'), 'hero', {}),
    { borderWidth: 0, borderBottomWidth: 1, borderStyle: 'dashed' },
  ],
  [
    'the props in `keep` keep the value of the caller',
    surfaceProps(bare('ink'), 'tile', { bg: 'red', borderWidth: 5 }, ['bg']),
    { bg: 'red', borderWidth: 2 },
  ],
  [
    'the shadow of the recipe overrides the style of the caller',
    surfaceProps(bare('mono'), 'tile', { style: { flex: 1 } }),
    { style: [{ flex: 1 }, NO_SHADOW] },
  ],
  ['a surface of the level "stat" has the corners of a tile', surfaceProps(bare('touch'), 'stat', {}), { borderRadius: 20 }],
  [
    'the recipe replaces the height of the caller',
    buttonProps(bare('compact'), 'pay', { h: 9, minH: 9 }).props,
    { h: '36px', minH: '36px' },
  ],
  [
    'a button with ink colours has a minimum height',
    buttonProps(POS_THEMES.contrast, 'primary', {}).props,
    { minH: '52px', _pressed: { bg: '#FFE600' } },
  ],
  ['a pill button has a minimum width', buttonProps(bare('touch'), 'secondary', {}).props, { px: '24px', minW: '88px' }],
  [
    'a round icon button ignores the padding of the caller',
    buttonProps(bare('glass'), 'icon', { px: 4 }).props,
    { w: '44px', h: '44px', px: 0, borderRadius: 999 },
  ],
  [
    'a pressed button of the recipe neo loses its shadow',
    buttonProps(bare('neo'), 'pay', {}).props,
    { _pressed: { style: { shadowOffset: { width: 0 } } } },
  ],
  ['a pressed ghost button of the recipe neo fades', buttonProps(bare('neo'), 'ghost', {}).props, { _pressed: { opacity: 0.8 } }],
  [
    'the selected chip has a light fill in the recipe deck',
    chipProps(bare('deck'), true, {}, BLUE),
    { props: { bg: '#E9E9FF' }, fg: BLUE },
  ],
  [
    'the selected chip has the ink colours of the theme',
    chipProps(POS_THEMES.bento, true, {}, BLUE),
    { props: { bg: '#12142B' }, fg: '#FFFFFF' },
  ],
  [
    'the selected chip has a readable text colour in a dark recipe',
    chipProps(bare('midnight'), true, {}, BLUE),
    { fg: '#807DFF' },
  ],
  [
    'a chip of the recipe bubble has a border if it is not selected',
    chipProps(bare('bubble'), false, {}, BLUE).props,
    { bg: '#E6E5FF', borderColor: '#BAB8FF' },
  ],
  [
    'a badge of the recipe calm has a dot',
    badgeProps(bare('calm'), GREEN, undefined, {}),
    { props: { bg: '#E3F6ED' }, fg: '#0B6E40', dot: GREEN },
  ],
  [
    'a badge of the recipe ink has a dark fill and capitals',
    badgeProps(bare('ink'), GREEN, undefined, {}),
    { props: { bg: '#095C35' }, fg: '#FFFFFF', upper: true },
  ],
  [
    'the box behind an icon has a light tint of the colour',
    iconBoxProps(bare('calm'), {}, GREEN),
    { props: { bg: '#DEF5EA' }, fg: '#0D804A' },
  ],
  [
    'the box behind an icon keeps the fill of the caller if it has no colour',
    iconBoxProps(bare('glass'), { bg: 'red' }),
    { props: { bg: 'red' }, fg: null },
  ],
  ['the last row of a list has no line below it', rowProps(bare('ink'), true, {}), { borderBottomWidth: 0, minH: '56px' }],
  ['a row has a line below it, even in an unknown recipe', rowProps(bare('unheard-of'), false, {}), { borderBottomWidth: 1 }],
  ['the head of a table has black text on yellow', headProps(bare('neo'), {}, '#FFD23F'), { fg: '#000000' }],
  ['a sheet that fills the screen has square corners', sheetProps(bare('touch'), { rounded: 'none' }), { borderRadius: 0 }],
  ['the footer of a sheet has a line above it', sheetPartProps(bare('bubble'), 'footer', {}), { borderTopWidth: 2 }],
  [
    'a field has the height of the recipe, and a tinted border while it is focused',
    inputProps(bare('calm'), { h: 10 }),
    { h: '48px', _focus: { borderColor: 'rgba(73, 69, 255, 0.45)' } },
  ],
  [
    'the selected card has a thick border and the fill of the theme',
    optionCardStyle(POS_THEMES.contrast, true, BLUE),
    { borderWidth: 3, backgroundColor: '#FFE600' },
  ],
  ['the font size of a total depends on the recipe', totalStyle(bare('compact'), BLUE, 16), { fontSize: 15 }],
  [
    'the current step has the wanted colour',
    stepIndicatorStyle(bare('block'), BLUE),
    { stepStrokeWidth: 0, stepIndicatorCurrentColor: BLUE, separatorStrokeWidth: 6 },
  ],
  [
    'a tinted shadow is scaled by the factor',
    glowOf(tintedShadow(10), BLUE, 0.5),
    { shadowOffset: { height: 5 }, shadowRadius: 15, elevation: 2 },
  ],
  [
    'a raised element has a shadow of at least one point',
    liftOf(tintedShadow(2), 0.1),
    { shadowOffset: { height: 1 }, elevation: 1 },
  ],
])('%s', (_name, result, expected) => {
  // Only the listed keys are compared, so a case names just what its title is about. Arrays have
  // to match in length and order, which proves that a recipe's shadow comes after the caller's
  // style and overrides it.
  expect(result).toMatchObject(expected);
});

test('sizes that the caller did not set stay unset, and a fill in the style of a field is removed', () => {
  // The same button gets `36px` in the table above, where the caller has set `h`.
  expect(buttonProps(bare('compact'), 'pay', {}).props).not.toHaveProperty('h');
  // Each dimension is decided separately: a caller's `h` doesn't bring in a width.
  expect(segmentProps(bare('touch'), true, { h: 9 }).props).not.toHaveProperty('w');
  // This is the opposite case: the caller did set `py`, and a chip with `tile` has to drop it.
  expect(chipProps(bare('touch'), true, { py: 2 }, BLUE, true).props).not.toHaveProperty('py');
  const field = inputProps(bare('calm'), { style: { backgroundColor: 'red', flex: 1 } });
  expect(field).not.toHaveProperty('h');
  // `flex` has to survive, so the function may remove the fill but not the whole style.
  expect(field.style).toEqual({ flex: 1 });
});

// The first theme keeps even a pale yellow, and the next two write in their own dark colour
// whatever the accent is. In "soft", each channel of the yellow is halved: 255 becomes 128 and 230
// becomes 115. In the dark theme, black is moved 60% towards white, which gives 153 per channel.
test.each([
  ['classic', '#FFE600', '#FFE600'],
  ['mono', BLUE, '#000000'],
  ['receipt', BLUE, '#1A1A1A'],
  ['soft', '#FFE600', '#807300'],
  ['midnight', '#000000', '#999999'],
] as const)('in the theme %s, accents in the colour %s have the text colour %s', (id, colour, written) => {
  expect(accentText(POS_THEMES[id], colour)).toBe(written);
});

// The pressed colours show three methods. "classic" lowers the opacity to 0.82. "compact"
// multiplies the channels by 0.8, so 73, 69, 255 become 58, 55, 204. "midnight" moves them 20%
// towards white, so 73 becomes 109 and 69 becomes 106.
test.each([
  ['classic', 'primary', { bg: BLUE, _pressed: { bg: 'rgba(73, 69, 255, 0.82)' } }],
  ['classic', 'danger', { borderColor: '#F5B7B1', _text: { color: '#B91C1C' } }],
  ['neo', 'subtle', { borderColor: '#000000', _hover: { borderColor: '#000000' } }],
  ['contrast', 'pay', { bg: '#000000', minH: '52px', _text: { color: '#FFE600' }, _hover: { bg: '#1A1A1A' } }],
  ['compact', 'primary', { _pressed: { bg: '#3A37CC' } }],
  ['midnight', 'primary', { _pressed: { bg: '#6D6AFF' } }],
] as const)('in the theme %s, a button of the kind "%s" has the right style in each state', (id, variant, expected) => {
  // The call below takes no theme, so the active one decides the result.
  setActiveTheme(id);
  expect(InteractionHelper.buttonProps(BLUE, variant)).toMatchObject(expected);
});

test('withAlpha uses the default text colour for a colour without hexadecimal digits', () => {
  // Each digit of the short form is doubled: `a` becomes `aa`, which is 170.
  expect(InteractionHelper.withAlpha('#abc', 0.5)).toBe('rgba(170, 187, 204, 0.5)');
  // The second argument is left out here, so this also checks that the default opacity is 1.
  expect(InteractionHelper.withAlpha('white')).toBe('rgba(23, 32, 51, 1)');
});
