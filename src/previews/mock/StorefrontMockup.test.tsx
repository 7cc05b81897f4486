/*
 * Renders the storefront themes with a fixed shop and checks the resulting tree: texts, colours,
 * fonts, number of cards and scaling. `renderTheme` merges changes into a preset, and the helpers
 * below it read texts or boxes from the last render. Some tests loop over the presets and collect
 * the ids of those that fail, so one run names each offender. The last tests call the tint and
 * name helpers directly, without rendering.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { contrastRatio } from '../theme/colours';
import { MOCK_LABEL_KEYS, type MockContext, type MockSpec } from '../theme/records';
import { STOREFRONT_THEMES } from '../theme/storefrontPresets';
import { Fitted } from './Fitted';
import { StorefrontMockup } from './StorefrontMockup';
import { CHIP_STYLES } from './storefront/chips/chipStyles';
import { CARDS, SfCard } from './storefront/SfCard';
import { BARS } from './storefront/SfCheckout';
import { CHIP_ROWS } from './storefront/SfChips';
import { GRIDS } from './storefront/SfGrid';
import { HEADERS } from './storefront/SfHeader';
import { SECTION_TITLES } from './storefront/SfSection';
import { shopHandle, shopSlug, splitInitial } from './storefront/sampleTexts';
import { photoTint } from './tones';

type ThemeId = keyof typeof STOREFRONT_THEMES;

/**
 * Each label is its own key, so an expected text such as 'product' shows which label was used. The
 * three fixed texts contain capitals, which makes changes of case visible, such as '--all' and
 * 'ALL'.
 */
const labels = {
  ...Object.fromEntries(Object.keys(MOCK_LABEL_KEYS).map((label) => [label, label])),
  all: 'All',
  addToCart: '+ Cart',
  newBadge: 'New!',
} as MockContext['labels'];

/**
 * The merge is shallow: passing `components` replaces the whole set of the preset, and parts that
 * are not named lose their variant.
 */
function renderTheme(id: ThemeId, shop: Partial<MockContext> = {}, changes: Partial<MockSpec> = {}) {
  const preset = STOREFRONT_THEMES[id];
  const context = { mainColor: '#4945FF', shopName: 'Kopi & Teh 88', currency: 'Rp', labels, ...shop };
  return render(<StorefrontMockup preset={{ ...preset, mock: { ...preset.mock, ...changes } }} context={context} />);
}

/**
 * `MockFrame` sets `aria-hidden`, so the queries must include hidden elements to find the texts.
 */
const queryTexts = (text: string | RegExp) => screen.queryAllByText(text, { includeHiddenElements: true });
type Box = { props: { style: StyleProp<ViewStyle> }; children: Box[] };
const frame = () => screen.toJSON() as unknown as Box;
/**
 * The path leads from the frame through the measuring view of `Fitted` to the page that gets the
 * scale.
 */
const page = () => frame().children[0].children[0];
const presets = Object.values(STOREFRONT_THEMES);

afterEach(() => jest.useRealTimers());

// Equal sets check both directions: a variant that no theme uses fails, and so does a name that
// has no entry in the tables.
test.each([
  ['header', HEADERS],
  ['chips', { ...CHIP_ROWS, ...CHIP_STYLES }],
  ['section', SECTION_TITLES],
  ['grid', GRIDS],
  ['card', CARDS],
  ['checkout', BARS],
] as const)('the variants of the component "%s" are exactly those that the themes use', (component, kinds) => {
  const usedVariants = presets.flatMap(({ mock }) => mock.components[component] ?? []);
  expect(new Set(usedVariants)).toEqual(new Set(Object.keys(kinds)));
});

test.each(presets.map(({ id }) => id as ThemeId))(
  'the theme %s shows the shop’s currency and ignores the text size of the phone',
  (id) => {
    // No theme may write a currency of its own, so 'Rp' must vanish when the shop uses '$'. The
    // search for 'undefined' also catches a missing label.
    renderTheme(id, { currency: '$' });
    expect(queryTexts('$4.50')).not.toHaveLength(0);
    expect(queryTexts(/Rp|undefined/)).toHaveLength(0);
    expect(screen.UNSAFE_getAllByType(Text).filter((text) => text.props.allowFontScaling !== false)).toHaveLength(0);
  },
);

test.each(['#fef9c3', '#0a1020'])('no theme shows a text in the main colour %s on a similar background', (mainColor) => {
  const faint = presets.filter(({ id, mock }) => {
    // Only themes with a contrast below 3 matter here. The pale yellow, for example, reaches about
    // 1.1 on white.
    if (contrastRatio(mainColor, mock.surface) >= 3) return false;
    renderTheme(id as ThemeId, { mainColor });
    return screen.UNSAFE_getAllByType(Text).some((text) => StyleSheet.flatten(text.props.style).color === mainColor);
  });
  expect(faint.map(({ id }) => id)).toEqual([]);
});

test('no theme uses a bundled font in italics or with another weight, because Android would replace the font', () => {
  // The underscore marks a bundled font such as 'Inter_600SemiBold', whose name already contains
  // its weight.
  const isLost = ({ fontFamily, fontStyle, fontWeight }: TextStyle) => fontFamily?.includes('_') && (fontStyle || fontWeight);
  const lost = presets.filter(({ id }) => {
    renderTheme(id as ThemeId);
    return screen.UNSAFE_getAllByType(Text).some((text) => isLost(StyleSheet.flatten(text.props.style)));
  });
  expect(lost.map(({ id }) => id)).toEqual([]);
});

// A string matches a complete text, so 'K' counts only a text that is exactly this letter. A count
// of 0 asserts that the text is absent, and 'S' with 'ection' shows a label split after its
// initial.
test.each<[ThemeId, Record<string, number>]>([
  ['terminal', { '~/kopi-teh-88': 1, '--all': 1, '// 02 · general': 1, '[PROMO]': 1, '[ CART ]': 2 }],
  ['editorial', { NEW: 1, product: 3 }],
  ['gallery', { ALL: 1, SECTION: 1, product: 4 }],
  ['feed', { 'Kopi & Teh 88': 1, kopiteh88: 1 }],
  ['dynamic', { 'KOPI & TEH 88': 1, newDrop: 1, '-20%': 1 }],
  ['onyx', { 'Rp56.000': 1, sold: 1 }],
  ['catalog', { '−': 1, '+ add': 2, 'total (3)': 1, 'Rp90.000': 1 }],
  ['fresh', { fresh: 1, '2 · Rp90.000': 1 }],
  ['campus', { K: 1, 'NEW!': 1 }],
  ['playschool', { S: 1, ection: 1 }],
  ['academy', { 'Kopi & Teh 88': 0, search: 1 }],
])('the theme %s shows each of its texts the right number of times', (id, expected) => {
  renderTheme(id);
  expect(Object.fromEntries(Object.keys(expected).map((text) => [text, queryTexts(text).length]))).toEqual(expected);
});

// Each entry is the index of a card, followed by its layout or aspect if it has one, in the order
// of the tree. The last two names are not variants and must give the default of two cards.
// 'constructor' exists on every plain object, so a simple table lookup would find an inherited
// function.
test.each([
  ['cover', ['0 feature', '1', '2']],
  ['list', ['0 row', '1 row', '2 row']],
  ['rows', ['0 row', '1 row', '2 row', '3 row']],
  ['single', ['0']],
  ['masonry', ['0 0.75', '3 1', '1 1', '2 0.8']],
  ['bands', ['0', '1', '2', '3']],
  ['Masonry', ['0', '1']],
  ['constructor', ['0', '1']],
])('the grid "%s" has the right cards', (grid, places) => {
  renderTheme('classic', {}, { components: { grid } });
  const cards = screen
    .UNSAFE_getAllByType(SfCard)
    .map(({ props }) => `${props.index} ${props.layout ?? props.aspect ?? ''}`.trim());
  expect(cards).toEqual(places);
});

test('a component that shows nothing adds no gap to the page', () => {
  // Without `pageBg`, the page takes 6% of the main colour over white: for red, 0.06 × 73 + 0.94 ×
  // 255 is 244, or f4.
  renderTheme('classic', {}, { pageBg: undefined, components: { chips: 'none', section: 'none' } });
  expect(StyleSheet.flatten(frame().props.style).backgroundColor).toBe('#f4f4ff');
  // 'classic' draws no pattern, so the column is the first child. A component that returns null
  // leaves no child for `gap` to separate.
  const [column] = page().children;
  expect(column.children).toHaveLength(2);
});

// The limits are 140 and 180: 105 / 140 gives 0.75 and 270 / 180 gives 1.5. Both limits themselves
// need no transform, and a width of 0 counts as not yet measured.
test.each([
  [105, [{ scale: 0.75 }]],
  [140, undefined],
  [180, undefined],
  [270, [{ scale: 1.5 }]],
  [0, undefined],
])('in a frame with the width %i, the transform of the page is %j', (width, transform) => {
  renderTheme('classic');
  // Nothing is laid out in a test, so the event supplies the size. `findByType` stops at the
  // outermost view, which holds `onLayout`.
  fireEvent(screen.UNSAFE_getByType(Fitted).findByType(View), 'layout', {
    nativeEvent: { layout: { width, height: width / 0.7 } },
  });
  expect(StyleSheet.flatten(page().props.style).transform).toEqual(transform);
});

test('the date of the sale in March is 3.3', () => {
  // Months count from 0, so 2 is March. The clock must be set before the render, and the day 15
  // shows that the text depends on the month alone.
  jest.useFakeTimers({ now: new Date(2027, 2, 15) });
  renderTheme('megasale');
  expect(queryTexts('3.3')).toHaveLength(2);
});

test.each([
  [false, 0, '#c7c7c7'],
  [false, 1, '#999999'],
  [true, 2, '#424242'],
  [true, 3, '#303030'],
])('in a theme with dark=%s, the colour of the photo with the index %i is %s', (dark, index, tint) => {
  // Surface and main colour are neutral, so the expected tints are pure greys that differ only in
  // lightness.
  expect(photoTint({ ...STOREFRONT_THEMES.classic.mock, dark, surface: '#646464' }, '#000000', index)).toBe(tint);
});

// The folder joins words with hyphens, the account drops the gaps, and both fall back to 'shop' if
// nothing usable remains. The initial is a whole visible character: the flag consists of two code
// points and must not be split.
test.each([
  ['100% Asli!', '100-asli', '100asli', '1'],
  [' --abc-- ', 'abc', 'abc', '-'],
  ['toko kita', 'toko-kita', 'tokokita', 'T'],
  ['🌸花屋', 'shop', 'shop', '🌸'],
  ['🇮🇩 Mart', 'mart', 'mart', '🇮🇩'],
])('the shop name %j becomes a folder, an account and an initial', (name, folder, account, initial) => {
  expect([shopSlug(name), shopHandle(name), splitInitial(name)[0]]).toEqual([folder, account, initial]);
});
