/*
 * Checks the style records that `orderStyles` builds for the till's themes: which calls share a
 * record, what the variants, tones, colours and platform change, and whether the styles from
 * `drawnStyles` agree with the full kit. `stylesOf` reads a registered theme unchanged, while
 * `stylesWith` builds the record of an altered copy. The cache inside `orderStyles` outlives a
 * single test, so the tests in this file share it.
 */
import { POS_THEME_IDS, type PosThemeId } from '@/lib/shop/themeIds';
import { drawnStyles } from '@/pos/styles/order/drawnStyles';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { CLASSIC, POS_THEMES } from '@/pos/theme/themes';
import { orderStyles } from './orderStyles';

/**
 * The `!` only removes null from the type, so an id without order styles, such as 'classic', would
 * fail at the first property read. An omitted colour or platform falls back to the defaults of
 * `orderStyles`.
 */
const stylesOf = (id: PosThemeId, primary?: string, platform?: string) => orderStyles(POS_THEMES[id], primary, platform)!;

/**
 * Grows through the whole file and is never reset, so two altered copies of one theme cannot
 * collide. In a full run the first copies are 'soft1', 'catalog2' and 'neo3'.
 */
let changedThemes = 0;
/** Styles are cached by the theme's id, so a changed theme needs a new id. */
function stylesWith(id: PosThemeId, changes: Partial<PosTheme>, platform?: string) {
  const theme = POS_THEMES[id];
  changedThemes += 1;
  // Merged one level deep, so a test that names one variant keeps the theme's other variants.
  // Other keys of `changes`, such as `layout`, replace the theme's value as a whole.
  const components = { ...theme.components, ...changes.components };
  return orderStyles({ ...theme, ...changes, components, id: `${id}${changedThemes}` as PosThemeId }, undefined, platform)!;
}

test('equal themes, colours and platforms share one record of styles, and the classic theme has no record', () => {
  for (const theme of [null, CLASSIC, { ...POS_THEMES.neo, components: {} }]) expect(orderStyles(theme)).toBeNull();
  // `toBe` compares identity: spelling out the default colour and platform must lead to the same
  // cached object, not just an equal one.
  expect(stylesOf('neo')).toBe(stylesOf('neo', '#4945FF', 'web'));
  expect(stylesOf('neo')).not.toBe(stylesOf('neo', '#4945FF', 'android'));
  expect(stylesOf('neo', '#16A34A').tile.add.backgroundColor).toBe('#16A34A');
  expect(stylesOf('neo').tile.add.backgroundColor).toBe('#4945FF');
});

test.each(POS_THEME_IDS.filter((id) => id !== 'classic'))(
  'the theme %s has all sizes that other code reads, even with an invalid colour',
  (id) => {
    const kit = stylesOf(id, 'teal-ish');
    const { tile, cartRow, stepper } = kit;
    const sizes = [tile.add.height, tile.name.fontSize, tile.name.height, cartRow.note.height, stepper.size];
    for (const size of [...sizes, ...(tile.addKind === 'square' ? [tile.add.width] : [])]) expect(size).toBeGreaterThan(0);
    // `JSON.stringify` leaves out undefined properties and writes a NaN number as null, so this
    // finds the two words inside strings, such as a colour put together from failed arithmetic.
    expect(JSON.stringify(kit)).not.toMatch(/NaN|undefined/);
    // 'constructor' exists on every plain object by inheritance. The lookup must not find that
    // function and has to fall back to the neutral block.
    expect(kit.badge('constructor')).toBe(kit.badge('neutral'));
  },
);

test.each([
  ['tiles', 'success', '#16A34A', '#000000'],
  ['tiles', 'danger', '#DC2626', '#FFFFFF'],
  ['contrast', 'primary', '#3A37CC', '#FFFFFF'],
  ['contrast', 'neutral', '#FFFFFF', '#000000'],
  ['neo', 'warning', '#FFD23F', '#000000'],
  ['mono', 'dark', '#000000', '#FFFFFF'],
  ['receipt', 'dark', '#1A1A1A', '#FFFDF7'],
  ['receipt', 'primary', 'transparent', '#1A1A1A'],
  ['soft', 'dark', 'rgba(31,35,40,0.84)', '#FFFFFF'],
  ['catalog', 'danger', 'rgba(220, 38, 38, 0.08)', '#DC2626'],
] as const)(
  'in the theme %s, a badge with the tone "%s" has the fill %s and the text colour %s',
  (id, tone, backgroundColor, color) => {
    // `toMatchObject` ignores further properties, so a badge may also have borders or padding
    // without breaking a row of the table.
    expect(stylesOf(id).badge(tone)).toMatchObject({ box: { backgroundColor }, text: { color } });
  },
);

test('each component follows its own variant, not the recipe', () => {
  const mixed = stylesWith('soft', { components: { topBar: 'glass', productTile: 'bubble', badge: 'brutal' } });
  expect(mixed.nav.bar.borderTopLeftRadius).toBe(22);
  expect(mixed.colors.overlay).toBe('rgba(31,35,40,0.3)');
  expect(mixed.tile.softFill?.(3)).toBe('#E6E5FF');
  expect(mixed.tile.soldOut.box.borderWidth).toBe(1.5);
  expect(stylesWith('catalog', { components: { sheet: 'calm' } }).sheet).toMatchObject({
    panel: { borderRadius: 24 },
    overlay: 'rgba(17,24,39,0.45)',
  });
  // An unknown variant is no error: the bar gets a height of 70 and no gradient.
  expect(stylesWith('neo', { components: { topBar: 'other' } }).nav).toMatchObject({ barHeight: 70, gradient: null });
  // The spread in `stylesWith` copies a key even if its value is undefined, so this really removes
  // the table from the theme.
  expect(stylesWith('catalog', { table: undefined }).tile.table).toBeNull();
});

// Category '-7.9' gets the colour of 7, so sign and fraction do not count. On the keypad, 1 and 3
// share the first colour, 4 has the second and 9 the third, while 0 and 000 stay white.
test('the pastel colour of a tile depends on its category, and the pastel colour of a key on its row in the keypad', () => {
  const { tabs, tile, keypad, colors } = stylesOf('kawaii');
  expect(tabs.softFill?.('__all__')).toBe('#FFFFFF');
  expect(tabs.softFill?.('-7.9')).toBe(tile.softFill?.(7));
  expect(tile.softFill?.(7)).not.toBe(colors.pastel);
  expect(tile.softFill?.(undefined)).toBe(colors.pastel);
  const keys = [1, '3', 4, 9, 0, '000'].map((key) => keypad.keyFor?.(key).backgroundColor);
  expect(keys).toEqual([...[1, 1, 2, 3].map((place) => tile.softFill?.(place)), '#FFFFFF', '#FFFFFF']);
});

test('key caps, focus outlines and blur exist only in a browser', () => {
  const keyboard = { hints: { pay: 'F9' }, layout: { shortcutHints: true } };
  expect(stylesWith('pro', keyboard)).toMatchObject({
    pay: { hint: 'F9', kbd: { box: { height: 20 } } },
    search: { boxFocused: { outlineWidth: 3 } },
  });
  // Same changes as above, but `stylesWith` gives this copy a new id, and the platform is part of
  // the cache key as well.
  const phone = stylesWith('pro', keyboard, 'android');
  expect([phone.kbd, phone.pay.hint, phone.pay.kbd]).toEqual([null, null, null]);
  expect(phone.search.boxFocused).toEqual({ borderColor: '#4945FF' });
  expect(stylesOf('aurora').topBar.bar).toHaveProperty('backdropFilter', 'blur(18px)');
  expect(stylesOf('aurora', undefined, 'android').topBar.bar).not.toHaveProperty('backdropFilter');
});

test('the recipe "deck" is "calm" with ink colours; in other themes, ink does not change the recipe', () => {
  expect(stylesOf('bento', '#16A34A')).toMatchObject({
    recipe: 'calm',
    colors: { accent: '#12823B' },
    cartRow: { thumb: 56 },
    tile: { hideCategory: true },
    toast: { box: { backgroundColor: '#12142B' } },
    pay: { footer: { paddingBottom: 16 } },
  });
  expect(stylesOf('bento').home?.hero.gradient).toEqual({ from: '#716EFF', to: '#3936C7' });
  // The empty `layout` replaces the theme's whole layout, which takes away the home styles, the
  // floating navigation and the new sale button in it.
  expect(stylesWith('bento', { layout: {} })).toMatchObject({
    home: null,
    nav: { floating: null },
    topBar: { newSaleInNav: false },
  });
  expect(stylesWith('bento', { ink: undefined }).toast?.box.backgroundColor).toBe('#FFFFFF');
  expect(stylesOf('midnight')).toMatchObject({
    toast: null,
    select: { tile: { backgroundColor: POS_THEMES.midnight.colors.surface } },
  });
});

// Functions made by two separate builds are never equal, so the JSON round trip drops them and
// leaves plain values to compare. The kit may contain more than the drawn styles. For the classic
// theme, both sides become an empty object.
test.each(POS_THEME_IDS)('in the theme %s, the styles that the till uses are the same as those of the whole kit', (id) => {
  const drawn = drawnStyles(POS_THEMES[id], '#16A34A', 'android');
  expect(orderStyles(POS_THEMES[id], '#16A34A', 'android') ?? {}).toMatchObject(JSON.parse(JSON.stringify(drawn)) ?? {});
});
