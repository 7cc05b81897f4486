/*
 * Builds the complete theme records once, when the module loads, and finds one of them by a name
 * of any type. Each record combines three layers: the fallback greys, the shared base of its id
 * from `POS_THEME_BASES`, and the changes written here, where a later layer wins. Radii are the
 * exception, because they are computed from the base alone. All importers share the same objects,
 * so the records are frozen through all their levels. Lookups normalize the name first and fall
 * back to the default id, so they return a theme for unknown input too.
 */
import { CATEGORY_HUES, POS_THEME_BASES } from '@/lib/shop/posThemes';
import { DEFAULT_POS_THEME_ID, normalizePosThemeId, type PosThemeId } from '@/lib/shop/themeIds';
import type { PosTheme } from './PosTheme';

/**
 * What a theme may set on top of its base. `shadow` and `border` are required because `theme()`
 * has no default for them. `colors` may be partial, since the greys and the base supply the
 * remaining tokens. A `radius` given here has no effect: `theme()` replaces it with the one
 * computed from the base.
 */
type ThemeChanges = Omit<Partial<PosTheme>, 'colors'> &
  Pick<PosTheme, 'shadow' | 'border'> & { colors?: Partial<PosTheme['colors']> };

/**
 * The lowest layer of the colours, for tokens that neither the base nor the theme sets. In
 * "classic", for example, `subtle` becomes #F3F4F6 instead of the value here. These greys suit
 * light pages, so a dark theme has to bring its own, as "midnight" does for `subtle`, `track`,
 * `mutedBg`, `ink`, `faint` and `divider`.
 */
const GREYS = {
  subtle: '#F9FAFB',
  track: '#E5E7EB',
  mutedBg: '#9CA3AF',
  ink: '#111827',
  faint: '#9CA3AF',
  onAccent: '#FFFFFF',
  border: '#E5E7EB',
  divider: '#EEF0F3',
};

/**
 * Freezes a record and the objects and arrays inside it, and returns the same record, not a copy.
 * Values that a theme holds by reference are frozen as well: `FLAT`, `HAIRLINE` and the imported
 * `CATEGORY_HUES`, which is the palette of "tiles". The record must not contain itself, because
 * the recursion would then not end.
 */
function deepFreeze<T extends object>(record: T): T {
  // `typeof null` is "object", so the first test keeps null away from `Object.values`, which would
  // throw.
  for (const value of Object.values(record)) if (value && typeof value === 'object') deepFreeze(value);
  // `Object.freeze` covers one level only, which is why the nested values are handled above. A
  // later write to the record throws a TypeError in module code.
  return Object.freeze(record);
}

/**
 * Merges the base of `id` with `changes` into one record. Optional parts that neither supplies,
 * such as `palette` or `glass`, stay undefined, and readers like `categoryHue` have to allow for
 * that.
 */
function theme(id: PosThemeId, changes: ThemeChanges): PosTheme {
  // `fontScale` gets no default: without one, `fs` returns sizes unchanged and does not round
  // them.
  const { name, tagline, dark = false, fontScale, radius, colors, highlight } = POS_THEME_BASES[id];
  // `line` is the base's name for the token `borderStrong`, so it is taken out here and not spread
  // with the others. `pageBg` and `border` need their defaults at this point, because the merge
  // below writes both keys explicitly, and an undefined `border` would overwrite the one from
  // `GREYS`.
  const { line, pageBg = '#FFFFFF', border = GREYS.border, ...base } = colors;
  const { card, button, input, full } = radius;
  // The steps of the scale are shares of the card radius, rounded to whole pixels. For "neo",
  // whose card radius is 6, they are xs 1, sm 2, md 4, lg 5 and xl 6. `R(16)` falls into the
  // bucket "lg" there and gives 5.
  const shareOfCard = (share: number) => Math.round(card * share);
  // The order of the keys matters. Those above `...changes` are defaults, which a theme replaces
  // whole: a given `layout` is not merged with anything. The keys below it are merged or computed,
  // and moving `...changes` to the end would drop the greys and `darkTextOnPrimary`. `ink` stays
  // undefined if the theme has none. Otherwise it takes the base's `highlight` unless it sets its
  // own: "midnight", "contrast" and "bento" use the base's, while "mono" sets #FFFFFF.
  return deepFreeze({
    id,
    name,
    tagline,
    dark,
    fontScale,
    layout: {},
    components: {},
    ...changes,
    ink: changes.ink && { highlight, ...changes.ink },
    colors: { ...GREYS, ...base, pageBg, border, borderStrong: line, ...changes.colors },
    radius: {
      card,
      button,
      input,
      chip: full,
      pill: full,
      scale: { none: 0, xs: shareOfCard(0.2), sm: shareOfCard(0.4), md: shareOfCard(0.6), lg: shareOfCard(0.8), xl: card, full },
    },
    button: { darkTextOnPrimary: true, ...changes.button },
  });
}

/**
 * `as const` keeps the type of `style` at the literal "none" instead of string, which the style
 * type of the theme would not accept. With this style, `shadowStyle` returns an empty object and
 * `S` clears the shadow properties.
 */
const FLAT = { style: 'none' } as const;
/**
 * `BW` turns widths above 0 and below 2 into 1 for this style, so 1.5 becomes 1, while 2 stays 2.
 */
const HAIRLINE = { style: 'hairline', width: 1 } as const;
/**
 * Greys shared by "tiles" and "pro". They contain no border colours: "tiles" adds its own, and
 * "pro" takes those of its base.
 */
const ZINC = { subtle: '#F4F4F5', track: '#E4E4E7', mutedBg: '#A1A1AA', ink: '#18181B', faint: '#A1A1AA', divider: '#EDEDEF' };

/**
 * The record type demands an entry for each theme id, so a new id does not compile until it has a
 * theme. It does not check that the key equals the id passed to `theme()`; keep the two the same.
 * The outer `Object.freeze` is needed because `theme()` freezes only the single themes. Names in
 * `components` select the variant of a block, and `variantOf` gives "classic" for a block left
 * out. A "tinted" shadow needs `alpha`, because `themeShadow` uses 0 without it and the shadow
 * would be invisible.
 */
export const POS_THEMES: Readonly<Record<PosThemeId, PosTheme>> = Object.freeze({
  classic: theme('classic', {
    colors: { subtle: '#F3F4F6' },
    shadow: { style: 'classic' },
    border: { style: 'plain', width: 1 },
    layout: { originalRadii: true },
  }),
  compact: theme('compact', {
    fontSet: 'inter',
    space: 0.75,
    shadow: FLAT,
    border: HAIRLINE,
    layout: { cardImageScale: 0.8, gridColumnsDelta: 1, defaultView: 'compact' },
    components: {
      recipe: 'compact',
      sheet: 'square',
      topBar: 'flat',
      badge: 'outline',
      productTile: 'flat',
      cartRow: 'dense',
    },
  }),
  touch: theme('touch', {
    pageTint: 0.05,
    space: 1.15,
    colors: { subtle: '#F5F6FA', borderStrong: '#C9CDD6' },
    shadow: { style: 'soft' },
    border: { style: 'none', width: 0 },
    layout: { minTapTarget: 52, buttonHeight: 52, cardImageScale: 1.2, gridColumnsDelta: -1 },
    components: { recipe: 'touch', sheet: 'rounded', topBar: 'tinted', badge: 'pill', productTile: 'large' },
  }),
  midnight: theme('midnight', {
    fontSet: 'manrope',
    colors: {
      subtle: '#1D222A',
      track: '#262C36',
      mutedBg: '#3A4250',
      ink: '#2E3540',
      faint: '#5D6676',
      divider: '#20252E',
    },
    shadow: FLAT,
    border: { style: 'plain', width: 1 },
    ink: { fill: '#2B3342', fg: '#FFFFFF', muted: '#AFB7C6' },
    components: { recipe: 'midnight', sheet: 'dark', topBar: 'dark', badge: 'tint', productTile: 'panel' },
    shimmer: { base: '#1D222A' },
  }),
  mono: theme('mono', {
    fontSet: 'worksans',
    colors: {
      subtle: '#F5F5F5',
      track: '#E5E5E5',
      mutedBg: '#8A8A8A',
      ink: '#000000',
      faint: '#8A8A8A',
      divider: '#E5E5E5',
    },
    shadow: FLAT,
    border: HAIRLINE,
    button: { style: 'black', uppercase: true, letterSpacing: 0.6 },
    pay: { fill: '#000000', fg: '#FFFFFF' },
    ink: { fill: '#000000', fg: '#FFFFFF', muted: '#BDBDBD', highlight: '#FFFFFF', onHighlight: '#000000' },
    components: {
      recipe: 'mono',
      sheet: 'square',
      topBar: 'rule',
      badge: 'outline',
      productTile: 'mono',
      cartRow: 'ledger',
    },
  }),
  neo: theme('neo', {
    fontSet: 'spacegrotesk',
    colors: {
      subtle: '#FFF1CC',
      track: '#F0E4C3',
      mutedBg: '#A8A29E',
      ink: '#000000',
      faint: '#71717A',
      divider: '#000000',
    },
    shadow: { style: 'hard', color: '#000000', offset: 3 },
    border: { style: 'thick', width: 2, inputWidth: 2 },
    button: { style: 'brutal' },
    selection: { fill: '#FFD84D', fg: '#000000', ring: 2, ringColor: '#000000' },
    ink: { fill: '#FFD84D', fg: '#000000', muted: '#3F3F46', highlight: '#FFFFFF', onHighlight: '#000000' },
    components: { recipe: 'neo', sheet: 'brutal', topBar: 'brutal', badge: 'brutal', productTile: 'brutal' },
  }),
  contrast: theme('contrast', {
    fontSet: 'atkinson',
    colors: {
      subtle: '#F2F2F2',
      track: '#D9D9D9',
      mutedBg: '#595959',
      ink: '#000000',
      faint: '#595959',
      divider: '#000000',
    },
    shadow: FLAT,
    border: { style: 'thick', width: 2, inputWidth: 2 },
    button: { border: { width: 2, color: '#000000' } },
    selection: { fill: '#FFE600', fg: '#000000', ring: 3, ringColor: '#000000' },
    pay: { fill: '#000000', fg: '#FFE600' },
    ink: { fill: '#000000', fg: '#FFFFFF', muted: '#E5E5E5', onHighlight: '#000000' },
    focusRing: { color: '#000000', width: 3, offset: 2 },
    layout: { minTapTarget: 52, buttonHeight: 52 },
    components: { recipe: 'ink', sheet: 'outline', topBar: 'outline', badge: 'solid', productTile: 'bold' },
    accentContrast: 7,
  }),
  tiles: theme('tiles', {
    fontSet: 'rubik',
    colors: { ...ZINC, border: '#E4E4E7', borderStrong: '#D4D4D8' },
    shadow: FLAT,
    border: { style: 'none', width: 0 },
    palette: CATEGORY_HUES,
    ink: { fill: '#18181B', fg: '#FFFFFF', muted: '#B4B4BB', highlight: '#F97316', onHighlight: '#18181B' },
    layout: { minTapTarget: 48 },
    components: { recipe: 'block', sheet: 'block', topBar: 'block', badge: 'swatch', productTile: 'swatch' },
  }),
  aurora: theme('aurora', {
    fontSet: 'outfit',
    pageTint: 0.09,
    gradient: { shift: -35 },
    colors: {
      subtle: '#F3F2FB',
      track: '#E3E1F2',
      mutedBg: '#A5A3BD',
      ink: '#1B1B2F',
      faint: '#8F8FA6',
      divider: '#E6E4F3',
    },
    shadow: { style: 'tinted', color: '#3B2F8F', y: 8, blur: 24, alpha: 0.1 },
    border: { style: 'plain', width: 1 },
    glass: {
      fill: 'rgba(255, 255, 255, 0.7)',
      strong: 'rgba(255, 255, 255, 0.9)',
      edge: 'rgba(255, 255, 255, 0.65)',
      blur: 18,
    },
    components: {
      recipe: 'glass',
      sheet: 'glass',
      topBar: 'glass',
      categoryTabs: 'glass',
      badge: 'glass',
      productTile: 'glass',
      cartRow: 'glass',
      keypad: 'glass',
      payButton: 'gradient',
    },
  }),
  receipt: theme('receipt', {
    fontSet: 'plexmono',
    colors: {
      subtle: '#F6F3E9',
      track: '#E6E2D6',
      mutedBg: '#A39E92',
      ink: '#1A1A1A',
      faint: '#8C877C',
      divider: '#C9C4B8',
    },
    shadow: FLAT,
    border: HAIRLINE,
    button: { uppercase: true },
    paper: { fill: '#FFFDF7', rule: '#1A1A1A', ruleSoft: '#C9C4B8', dash: 'dashed' },
    ink: { fill: '#1A1A1A', fg: '#FFFDF7', muted: '#C9C4B8', highlight: '#FFFDF7', onHighlight: '#1A1A1A' },
    edge: 'zigzag',
    components: {
      recipe: 'paper',
      sheet: 'paper',
      topBar: 'paper',
      categoryTabs: 'ticket',
      badge: 'stamp',
      productTile: 'tag',
      cartRow: 'tape',
      keypad: 'adder',
      payButton: 'printed',
    },
  }),
  kawaii: theme('kawaii', {
    fontSet: 'quicksand',
    colors: {
      subtle: '#FFF0F6',
      track: '#FBDDEA',
      mutedBg: '#D9A9C0',
      ink: '#5B3A4E',
      faint: '#C29BAF',
      borderStrong: '#EFA9C8',
      divider: '#FBE1EC',
    },
    shadow: { style: 'tinted', color: '#E0559A', y: 6, blur: 18, alpha: 0.14 },
    border: { style: 'none', width: 0, inputWidth: 1.5, inputColor: '#F9C6DD' },
    pastel: { hues: [0, 40, 110, 180, 250], lift: 0.78 },
    edge: 'scallop',
    ornament: '✿',
    ink: { fill: '#FBC3DA', fg: '#5B3A4E', muted: '#6B465B', highlight: '#FFFFFF', onHighlight: '#B8326F' },
    components: {
      recipe: 'bubble',
      sheet: 'bubble',
      topBar: 'bubble',
      categoryTabs: 'bubble',
      badge: 'sparkle',
      productTile: 'bubble',
      cartRow: 'bubble',
      keypad: 'bubble',
      payButton: 'bubble',
    },
  }),
  soft: theme('soft', {
    fontSet: 'plusjakarta',
    space: 1.1,
    colors: {
      subtle: '#F5F5F0',
      track: '#E9E9E2',
      mutedBg: '#A8A9A0',
      ink: '#1F2328',
      faint: '#9A9C94',
      border: '#ECECE6',
      borderStrong: '#D8D8D0',
      divider: '#EFEFEA',
    },
    shadow: { style: 'tinted', color: '#2B2A20', y: 8, blur: 24, alpha: 0.06 },
    border: { style: 'none', width: 0, inputWidth: 0 },
    wash: { hues: [0, 45, 150, 200, 290], alpha: 0.12 },
    ink: { fill: '#3B424A', fg: '#FFFFFF', muted: '#C9CED3', highlight: '#E9ECE4', onHighlight: '#2A2F35' },
    components: {
      recipe: 'calm',
      sheet: 'calm',
      topBar: 'calm',
      categoryTabs: 'ring',
      badge: 'dot',
      productTile: 'wash',
      cartRow: 'airy',
      keypad: 'capsule',
      payButton: 'capsule',
    },
  }),
  catalog: theme('catalog', {
    fontSet: 'intersemi',
    space: 0.85,
    shadow: FLAT,
    border: HAIRLINE,
    focusRing: { width: 2, offset: 2 },
    table: { zebra: '#F9FAFB', head: '#F3F4F6', rule: '#E5E7EB', columns: ['sku', 'name', 'stock', 'price'] },
    layout: { defaultView: 'list' },
    components: {
      recipe: 'table',
      sheet: 'form',
      topBar: 'scan',
      categoryTabs: 'filter',
      badge: 'flag',
      productTile: 'row',
      cartRow: 'tally',
      keypad: 'numpad',
      payButton: 'total',
    },
  }),
  pro: theme('pro', {
    fontSet: 'intersemi',
    space: 0.75,
    colors: ZINC,
    shadow: FLAT,
    border: HAIRLINE,
    focusRing: { width: 2, offset: 2 },
    layout: { categorySidebar: true, cardImageScale: 0.85, gridColumnsDelta: 1 },
    components: {
      recipe: 'desk',
      sheet: 'dialog',
      topBar: 'desk',
      categoryTabs: 'sidebar',
      badge: 'label',
      productTile: 'pane',
      cartRow: 'line',
      keypad: 'keycap',
      payButton: 'hotkey',
    },
  }),
  bento: theme('bento', {
    fontSet: 'plusjakarta',
    colors: {
      subtle: '#F1F2F7',
      track: '#E6E8F0',
      mutedBg: '#9A9DB2',
      ink: '#12142B',
      faint: '#9A9DB2',
      border: '#E8E9F0',
      borderStrong: '#D3D6E2',
      divider: '#EEEFF4',
    },
    shadow: { style: 'tinted', color: '#12142B', y: 6, blur: 18, alpha: 0.06 },
    border: { style: 'none', width: 0, inputWidth: 0 },
    ink: { fill: '#12142B', fg: '#FFFFFF', muted: '#B7B9CC', onHighlight: '#12142B' },
    shimmer: { base: '#E9EAF1' },
    layout: { floatingNav: true, homeHero: true },
    components: {
      recipe: 'deck',
      sheet: 'calm',
      topBar: 'avatar',
      categoryTabs: 'inkpill',
      badge: 'dot',
      productTile: 'plate',
      cartRow: 'airy',
      keypad: 'capsule',
      payButton: 'glow',
    },
  }),
});

/** In this theme, components keep the colours that are written in their code. Other themes replace these colours. */
export const CLASSIC = POS_THEMES.classic;

/**
 * Normalizing ignores case and outer spaces but does not guess: " Neo " gives "neo", while "neon",
 * 7 and null give the default, "bento". Repeated calls return the same object, so themes can be
 * compared by identity.
 */
export const getPosTheme = (value?: unknown): PosTheme => POS_THEMES[normalizePosThemeId(value) ?? DEFAULT_POS_THEME_ID];

/** Returns the id of the shop's theme. If the shop has no known theme, returns the previous theme, or else the default. */
export const resolvePosThemeId = (shopValue: unknown, previous?: unknown): PosThemeId =>
  normalizePosThemeId(shopValue) ?? normalizePosThemeId(previous) ?? DEFAULT_POS_THEME_ID;
