/*
 * Turns a theme, a primary colour and a set of fonts into the colours, shadows, radii and sizes
 * that components read. `buildUiTokens` is the entry: it gets the palette from `colorsOf` and
 * calls `liftOf` three times, with factors 1, 0.5 and 1.6. The theme's `dark` flag picks one half
 * of each colour table and decides how the soft primary colours are made. Nothing is cached here,
 * so two calls with equal arguments return different objects.
 */
import { accentOn, alpha, mix, onPrimary, readableOn } from './colour';

/** A theme's own values. `buildUiTokens` calculates the tokens from them. */
export type UiLook = {
  id: string;
  dark: boolean;
  radius: { card: number; button: number; input: number; chip: number };
  colors: Record<'pageBg' | 'surface' | 'subtle' | 'track' | 'text' | 'textMuted' | 'faint' | 'border' | 'divider', string>;
  border: { width: number };
  /**
   * Only `style` is required. 'tinted' reads `y`, `blur` and `alpha`, 'hard' reads `offset`, and
   * both read `color`. 'soft' and 'classic' ignore all of these.
   */
  shadow: { style: string; color?: string; alpha?: number; y?: number; blur?: number; offset?: number };
  /** The colours of strongly filled boxes, such as a selected chip. By default, these boxes are filled with the text colour. */
  ink?: { fill: string; fg: string; muted: string; highlight?: string; onHighlight?: string };
};

export type UiFontFaces = {
  regular: string;
  medium: string;
  bold: string;
  /** Whether one font family serves all weights, so that texts must set `fontWeight`. */
  synthetic: boolean;
};

/**
 * iOS draws a shadow from the `shadow…` fields and Android from `elevation`, so each lift carries
 * both.
 */
type Lift = {
  shadowColor: string;
  shadowOffset: { width: number; height: number };
  shadowOpacity: number;
  shadowRadius: number;
  elevation: number;
  /** Set only for hard shadows, because Android blurs a shadow that `elevation` draws. */
  boxShadow?: string;
};

export type ToneColors = { bg: string; fg: string };

/**
 * A light background is an opaque pastel, while a dark one is its own foreground at 16 or 18
 * percent opacity, so the surface shows through. Both lists have the same hues in the same order,
 * so keep them aligned: an index then keeps its hue when the theme switches.
 */
const TINTS: Record<'light' | 'dark', ToneColors[]> = {
  light: [
    { bg: '#FFF1D6', fg: '#B86E00' },
    { bg: '#FDE6E1', fg: '#D9452B' },
    { bg: '#E5F4EA', fg: '#1F8A4C' },
    { bg: '#EFE8FF', fg: '#6E3FD9' },
    { bg: '#E3F0FF', fg: '#1C6ED6' },
  ],
  dark: [
    { bg: 'rgba(251,191,36,0.16)', fg: '#FBBF24' },
    { bg: 'rgba(248,113,113,0.16)', fg: '#F87171' },
    { bg: 'rgba(74,222,128,0.16)', fg: '#4ADE80' },
    { bg: 'rgba(167,139,250,0.18)', fg: '#A78BFA' },
    { bg: 'rgba(96,165,250,0.16)', fg: '#60A5FA' },
  ],
};

/**
 * These depend on `dark` alone, not on the theme's own colours. Both halves need the same keys,
 * because `colorsOf` spreads one of them into its result.
 */
const STATUS_COLORS = {
  light: {
    success: '#138A4B',
    onSuccess: '#FFFFFF',
    successSoft: '#E8F8EF',
    warning: '#B86E00',
    warningSoft: '#FFF1D6',
    danger: '#D92D20',
    onDanger: '#FFFFFF',
    dangerSoft: '#FDECEA',
    info: '#1C6ED6',
    infoSoft: '#E3F0FF',
    overlay: 'rgba(18,20,43,0.42)',
  },
  dark: {
    success: '#4ADE80',
    onSuccess: '#05210F',
    successSoft: 'rgba(74,222,128,0.14)',
    warning: '#FBBF24',
    warningSoft: 'rgba(251,191,36,0.14)',
    danger: '#F87171',
    onDanger: '#2A0707',
    dangerSoft: 'rgba(248,113,113,0.14)',
    info: '#60A5FA',
    infoSoft: 'rgba(96,165,250,0.14)',
    overlay: 'rgba(0,0,0,0.6)',
  },
};

/**
 * Rounds first and then applies the minimum: with a minimum of 1, a `y` of 0.8 at factor 0.5 gives
 * 0.4, which rounds to 0 and becomes 1.
 */
const atLeast = (minimum: number, value: number) => Math.max(minimum, Math.round(value));

/** The shadow of a surface. `factor` scales blurred shadows. */
export function liftOf(theme: Pick<UiLook, 'shadow'>, factor = 1): Lift {
  const { style, color, alpha: opacity, y, blur, offset } = theme.shadow;
  // Has only two steps, unlike the other values: factors 1 and 1.6 both give 3, and 0.5 gives 1.
  const elevation = factor >= 1 ? 3 : 1;
  switch (style) {
    case 'tinted':
      // `||` replaces 0 and an empty colour with the default, whereas `??` keeps an `alpha` of 0.
      // At factor 1.6, the defaults give a height of 10 (from 9.6) and a radius of 29 (from 28.8).
      return {
        shadowColor: color || '#000000',
        shadowOffset: { width: 0, height: atLeast(1, (y || 6) * factor) },
        shadowOpacity: opacity ?? 0.06,
        shadowRadius: atLeast(1, (blur || 18) * factor),
        elevation,
      };
    case 'soft':
    case 'classic':
      return {
        shadowColor: '#101828',
        shadowOffset: { width: 0, height: Math.round(6 * factor) },
        shadowOpacity: 0.07,
        shadowRadius: Math.round(18 * factor),
        elevation,
      };
    case 'hard': {
      // `factor` is not applied here, so the small, normal and large lifts of a hard theme are
      // equal.
      const [shadowColor, distance] = [color || '#000000', offset || 3];
      return {
        shadowColor,
        shadowOffset: { width: distance, height: distance },
        shadowOpacity: 1,
        shadowRadius: 0,
        elevation: 0,
        boxShadow: `${distance}px ${distance}px 0px ${shadowColor}`,
      };
    }
    default:
      // `style` is any text, so an unknown one ends here. It gets a complete but invisible shadow,
      // and callers need no check for undefined.
      return {
        shadowColor: 'transparent',
        shadowOffset: { width: 0, height: 0 },
        shadowOpacity: 0,
        shadowRadius: 0,
        elevation: 0,
      };
  }
}

function colorsOf(theme: UiLook, primary: string, textOnPrimary: string) {
  const { colors, dark, ink } = theme;
  const inkFill = ink?.fill ?? colors.text;
  // Without `ink`, the fill is the text colour, so the foreground must be chosen against that
  // colour.
  const onInk = ink?.fg ?? readableOn(inkFill);
  // `onHighlight` is chosen against this final value, so a theme may set `highlight` alone.
  const highlight = ink?.highlight ?? mix(primary, '#FFFFFF', dark ? 0.2 : 0.55);
  return {
    page: colors.pageBg,
    surface: colors.surface,
    subtle: colors.subtle,
    track: colors.track,
    text: colors.text,
    muted: colors.textMuted,
    faint: colors.faint,
    line: colors.border,
    divider: colors.divider,
    primary,
    onPrimary: textOnPrimary,
    primarySoft: dark ? alpha(primary, 0.18) : mix(colors.surface, primary, 0.1),
    primarySofter: dark ? alpha(primary, 0.1) : mix(colors.surface, primary, 0.06),
    accent: accentOn(primary, colors.surface, dark),
    ink: inkFill,
    onInk,
    inkMuted: ink?.muted ?? alpha(onInk, 0.7),
    highlight,
    onHighlight: ink?.onHighlight ?? readableOn(highlight),
    ...STATUS_COLORS[dark ? 'dark' : 'light'],
  };
}

/**
 * Inferred from the function, so a new token needs no second declaration.
 */
export type UiTokens = ReturnType<typeof buildUiTokens>;

type Options = {
  /** The colour of text on the primary colour. */
  onPrimary?: string;
  /** Scales a font size. */
  scale?: (size: number) => number;
  buttonHeight?: number;
};

/** The design tokens of dashboard and till. Keep the result, because components compare it by identity. */
export function buildUiTokens(theme: UiLook, primary: string, font: UiFontFaces, options: Options = {}) {
  const { scale = (size) => size, buttonHeight = 50 } = options;
  const { dark } = theme;
  const { card, button, input, chip } = theme.radius;
  // Spreading `false` adds nothing, so when each weight has its own family, the result holds only
  // `fontFamily`.
  const face = (fontFamily: string, fontWeight: '500' | '700') => ({ fontFamily, ...(font.synthetic && { fontWeight }) });
  // Most radii are shares of the card's: a card of 16 gives a tile of 13, an inner radius of 10, a
  // hero of 18 and a sheet of 19, and a card of 0 keeps them all at 0. The button's radius is
  // capped at 20.
  return {
    id: theme.id,
    dark,
    color: colorsOf(theme, primary, options.onPrimary ?? onPrimary(primary)),
    tints: TINTS[dark ? 'dark' : 'light'],
    radius: {
      card,
      tile: atLeast(0, card * 0.82),
      inner: atLeast(0, card * 0.6),
      icon: atLeast(0, card * 0.6),
      hero: atLeast(0, card * 1.15),
      sheet: atLeast(0, card * 1.2),
      button: Math.min(button, 20),
      input,
      chip,
    },
    border: theme.border.width ? { borderWidth: theme.border.width, borderColor: theme.colors.border } : { borderWidth: 0 },
    lift: liftOf(theme),
    liftSm: liftOf(theme, 0.5),
    liftLg: liftOf(theme, 1.6),
    glow: {
      shadowColor: primary,
      shadowOffset: { width: 0, height: 10 },
      shadowOpacity: dark ? 0.45 : 0.3,
      shadowRadius: 18,
      elevation: 6,
    } satisfies Lift,
    font,
    face: { regular: { fontFamily: font.regular }, medium: face(font.medium, '500'), bold: face(font.bold, '700') },
    size: {
      display: scale(32),
      title: scale(20),
      heading: scale(17),
      body: scale(14),
      small: scale(12.5),
      tiny: scale(11),
    },
    /** Scales a font size that is not in `size`. */
    k: scale,
    tabular: { fontVariant: ['tabular-nums' as const] },
    space: { page: 16, gap: 10, section: 20 },
    buttonHeight,
  };
}
