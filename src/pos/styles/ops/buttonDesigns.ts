/*
 * Holds the button designs of the themed recipes and resolves one of them to a complete spec. Each
 * recipe is a function that turns the colours of the current row into a shared `base` and a look
 * for each kind. `buttonSpec` gets the row from `rowOf` and merges three layers: no shadow, then
 * the base, then the kind. Later layers win, so a kind states just what differs from its base. The
 * specs are data; turning them into style props is left to the caller.
 */
import { alpha, bestOn, darkenTo, shiftHue } from '@/lib/look/colour';
import { NO_SHADOW, type Shadow } from '@/pos/theme/shadowRecord';
import { glowOf, hardShadow, liftOf, SMALL_SHADOW, SOFT_SHADOW } from '../shadows';
import { BLACK, CLEAR, FIELD_LINE, GLASS_EDGE, onDark, pastelFill, softLineOf, tinted, WHITE, washFill } from '../themeSets';
import { type ByRecipe, type MaybeTheme, rowOf } from './recipes';

/**
 * `pay` is the one kind that a recipe may leave out; see `buttonSpec` for its fallback.
 */
export type ButtonKind = 'primary' | 'pay' | 'secondary' | 'accent' | 'danger' | 'dark' | 'ghost';

export type OpsButtonSpec = {
  r: number;
  /** The height `h` and the side padding `px`. The function `sizeOf` decides which buttons use these values. */
  h?: string;
  px?: string;
  /** If this is set and the caller sets no size, `h` is the minimum height of the button. */
  minTap?: boolean;
  /**
   * Border width. With 0, the border colour has no effect.
   */
  bw: number;
  bd?: string;
  dashed?: boolean;
  bg: string;
  fg: string;
  /**
   * Start and end colour of the fill. `bg` must still be set, as it is a required field.
   */
  gradient?: [string, string];
  shadow: Shadow;
  /** This field and the next two apply while the button is pressed. If all three are undefined, the button fades instead. */
  pressed?: Shadow;
  /**
   * Takes priority over `pressed` if both are set.
   */
  pressedBg?: string;
  pressedFg?: string;
  /** Letter spacing. */
  ls?: number;
  bold?: boolean;
  upper?: boolean;
  underline?: boolean;
};

/**
 * A kind must give its own fill and text colour, so that neither is inherited from the base by
 * accident.
 */
type KindLook = Partial<OpsButtonSpec> & Pick<OpsButtonSpec, 'bg' | 'fg'>;
/**
 * The base must give the radius and the border width. Together with the two colours of the kind
 * and the default shadow, this fills all required fields of `OpsButtonSpec`.
 */
type RecipeButtons = Record<Exclude<ButtonKind, 'pay'>, KindLook> & {
  base: Partial<OpsButtonSpec> & Pick<OpsButtonSpec, 'r' | 'bw'>;
  /** If this is missing, the kind "pay" looks like "primary". */
  pay?: KindLook;
};

const RED = '#B91C1C';
const FLAT = { shadow: NO_SHADOW };
/**
 * `bd` is added only if it is given. A key with the value undefined would overwrite the border
 * colour of the base in the later spread; the black line in `neo`, for example, would be lost.
 */
const paint = (bg: string, fg: string, bd?: string): KindLook => ({ bg, fg, ...(bd && { bd }) });
/**
 * The border has the colour of the fill, so a solid button is as large as a bordered one of the
 * same recipe but shows no line.
 */
const solid = (bg: string, fg: string) => paint(bg, fg, bg);
/**
 * Sets the border width and the shadow explicitly, because the base of many recipes would
 * otherwise give them to the ghost button.
 */
const ghost = (fg: string): KindLook => ({ bg: CLEAR, fg, bw: 0, ...FLAT });
/** Returns a look whose text has the given colour, darkened until it is readable on the light fill `bg`. */
const readable = (bg: string, colour: string, bd?: string) => paint(bg, darkenTo(colour, 4.5, bg), bd);

/**
 * The arguments of each recipe are colours already worked out for the theme and the accent, so a
 * function here needs no checks for a missing theme.
 */
const BUTTONS: ByRecipe<RecipeButtons> = {
  compact: ({ colour, onColour, surface, ink, text, textMuted }) => ({
    base: { r: 4, h: '36px', px: '12px', bw: 1 },
    primary: solid(colour, onColour),
    accent: paint(surface, colour, colour),
    danger: paint(surface, RED, '#FCA5A5'),
    dark: solid(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(surface, text, FIELD_LINE),
  }),
  // The base has a small shadow, so the kinds that should lie flat must add `FLAT` after their
  // colours.
  touch: ({ colour, onColour, surface, ink, text, textMuted }) => ({
    base: { r: 999, h: '56px', px: '24px', bw: 0, shadow: SMALL_SHADOW },
    primary: { ...paint(colour, onColour), shadow: SOFT_SHADOW },
    accent: { ...paint(tinted(colour, 0.12), colour), ...FLAT },
    danger: { ...paint('#FEE2E2', RED), ...FLAT },
    dark: paint(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(surface, text),
  }),
  midnight: ({ colour, onColour, subtle, ink, text, textMuted, border, borderStrong }) => ({
    base: { r: 10, bw: 1 },
    primary: solid(colour, onColour),
    accent: paint(alpha(colour, 0.14), onDark(colour), alpha(colour, 0.55)),
    danger: paint('#2A1618', '#FCA5A5', '#5B2328'),
    dark: paint(ink, text, borderStrong),
    ghost: ghost(textMuted),
    secondary: paint(subtle, text, border),
  }),
  // Primary is black here whatever the accent is. `pay` therefore has its own entry; without it,
  // the pay button would be black too.
  mono: ({ colour, onColour }) => ({
    base: { r: 0, bw: 1, ls: 0.5 },
    pay: solid(colour, onColour),
    primary: solid(BLACK, WHITE),
    accent: solid(BLACK, WHITE),
    danger: paint(WHITE, RED, RED),
    dark: solid(BLACK, WHITE),
    ghost: ghost(BLACK),
    secondary: paint(WHITE, BLACK, BLACK),
  }),
  // Pressing swaps the shadow of size 3 for one of size 0. The ghost button has no shadow to lose,
  // so it clears `pressed` with an explicit undefined and fades instead.
  neo: ({ colour, onColour }) => ({
    base: { r: 6, bw: 2, bd: BLACK, shadow: hardShadow(3), pressed: hardShadow(0) },
    primary: paint(colour, onColour),
    accent: paint(colour, onColour),
    danger: paint('#FFE4E6', RED),
    dark: { ...paint(BLACK, WHITE), shadow: hardShadow(3, colour) },
    ghost: { ...ghost(BLACK), pressed: undefined },
    secondary: paint(WHITE, BLACK),
  }),
  // `selection` comes from the row and `themeSelection` from the theme itself, where it may be
  // missing; the pressed colours are then undefined and the button fades. If the theme has no pay
  // colours, `pay` is undefined as well and the primary look is used.
  ink: ({ colour, onColour, selection, theme: { pay, selection: themeSelection } }) => ({
    base: {
      r: 8,
      h: '52px',
      px: '18px',
      bw: 2,
      bd: BLACK,
      bold: true,
      minTap: true,
      pressedBg: themeSelection?.fill,
      pressedFg: themeSelection?.fg,
    },
    pay: pay && paint(pay.fill, pay.fg),
    primary: paint(colour, onColour),
    accent: paint(selection.fill, selection.fg),
    danger: paint(WHITE, '#991B1B', '#991B1B'),
    dark: paint(BLACK, WHITE),
    ghost: { ...ghost(BLACK), underline: true },
    secondary: paint(WHITE, BLACK),
  }),
  // The pay button overrides the base height of 48px with 56px and keeps the rest of the base.
  block: ({ colour, onColour, ink, track, text, textMuted }) => ({
    base: { r: 12, h: '48px', px: '20px', bw: 0 },
    pay: { ...paint(colour, onColour), h: '56px' },
    primary: paint(colour, onColour),
    accent: paint(ink, WHITE),
    danger: paint('#DC2626', WHITE),
    dark: paint(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(track, text),
  }),
  glass: ({ theme, colour, onColour, glass, ink, text, textMuted }) => {
    // Undefined if the theme has no gradient. Otherwise it runs from the accent to the same accent
    // with a shifted hue, and the pay text is chosen to suit both ends, not just the first.
    const gradient: KindLook['gradient'] = theme.gradient && [colour, shiftHue(colour, theme.gradient.shift)];
    return {
      base: { r: 14, h: '46px', px: '18px', bw: 1, bd: GLASS_EDGE },
      pay: { ...solid(colour, gradient ? bestOn(gradient) : onColour), gradient, shadow: glowOf(theme, colour, 0.6) },
      primary: { ...solid(colour, onColour), shadow: glowOf(theme, colour, 0.5) },
      accent: readable(tinted(colour, 0.12), colour),
      danger: paint('rgba(254,226,226,0.85)', RED),
      dark: solid(ink, WHITE),
      ghost: ghost(textMuted),
      secondary: paint(glass.strong, text),
    };
  },
  // The pay and dark kinds look the same: the theme's pay colours, or else the paper colours
  // inverted. Secondary replaces the base line of 1.5 with a dashed line of 1.
  paper: ({ colour, paper: { fill, rule }, theme: { pay } }) => ({
    base: { r: 0, bw: 1.5, bd: rule, ls: 1, upper: true, bold: true },
    pay: solid(pay?.fill ?? rule, pay?.fg ?? fill),
    primary: paint(fill, rule),
    accent: readable(fill, colour, colour),
    danger: paint(fill, RED, RED),
    dark: solid(pay?.fill ?? rule, pay?.fg ?? fill),
    ghost: { ...ghost(rule), underline: true },
    secondary: { ...paint(fill, rule), bw: 1, dashed: true },
  }),
  bubble: ({ theme, colour, onColour, ink, text, textMuted }) => ({
    base: { r: 999, h: '48px', px: '22px', bw: 2, bd: softLineOf(colour) },
    primary: { ...paint(colour, onColour, 'rgba(255,255,255,0.7)'), shadow: glowOf(theme, colour, 0.5) },
    accent: readable(pastelFill(theme, colour), colour),
    danger: paint('#FFE4EC', '#BE185D', '#FBB6CE'),
    dark: solid(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(WHITE, text),
  }),
  // The base and primary use the same kind of lift, at half strength and at the default strength,
  // so the primary button is told apart by its shadow as well as its fill.
  calm: ({ theme, colour, onColour, ink, text, textMuted }) => ({
    base: { r: 999, h: '48px', px: '22px', bw: 0, shadow: liftOf(theme, 0.5) },
    primary: { ...paint(colour, onColour), shadow: liftOf(theme) },
    accent: { ...readable(washFill(theme, colour), colour), ...FLAT },
    danger: { ...paint('#FEF1F1', '#DC2626'), ...FLAT },
    dark: paint(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(WHITE, text),
  }),
  table: ({ colour, onColour, ink, text }) => ({
    base: { r: 6, h: '38px', px: '14px', bw: 1 },
    primary: solid(colour, onColour),
    accent: readable(tinted(colour, 0.08), colour, colour),
    danger: paint(WHITE, RED, '#FCA5A5'),
    dark: solid(ink, WHITE),
    ghost: ghost(darkenTo(colour, 4.5)),
    secondary: paint(WHITE, text, FIELD_LINE),
  }),
  desk: ({ theme, colour, onColour, ink, text, textMuted, border }) => ({
    base: { r: 8, h: '34px', px: '12px', bw: 1, shadow: liftOf(theme, 0.5) },
    primary: solid(colour, onColour),
    accent: readable(WHITE, colour, border),
    danger: paint(WHITE, '#DC2626', border),
    dark: solid(ink, WHITE),
    ghost: ghost(textMuted),
    secondary: paint(WHITE, text, border),
  }),
};

/**
 * Returns undefined when `rowOf` finds no row for the theme. Callers must then leave the button's
 * own look alone.
 */
export function buttonSpec(theme: MaybeTheme, kind: ButtonKind = 'secondary', colour?: string): OpsButtonSpec | undefined {
  const row = rowOf(BUTTONS, theme, undefined, colour);
  // For example, `pay` in `touch` has no entry, so it takes `primary`: the base gives radius 999
  // and height 56px, and the soft shadow replaces the small one. `FLAT` comes first so that
  // `shadow` is defined even if neither the base nor the kind sets it.
  return row && { ...FLAT, ...row.base, ...(row[kind] ?? (kind === 'pay' ? row.primary : row.secondary)) };
}
