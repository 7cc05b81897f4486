/*
 * Turns a theme and the shop's colour into one plain object of radii, shadows, palettes, font
 * sizes and element styles. `componentKitOverrides` is the entry point and gathers the results of
 * the smaller functions above it. Optional parts are spread in under a condition, so a key that is
 * absent means that the theme has no wish of its own there. The code keeps no state, so a change
 * of theme or colour needs a new call.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import { mix } from '@/lib/look/colour';
import { onPrimary } from './fills';
import { KIT_RADII, radiusBucket } from './mapping';
import type { PosTheme } from './PosTheme';
import { fs } from './readers';
import { NO_SHADOW, type Shadow, shadowRecord } from './shadowRecord';

/** Mixes two colours. Unlike `mix`, returns lower-case digits. */
export const mixHex = (from: string, to: string, amount: number) => mix(from, to, amount).toLowerCase();

const SHADES = [50, 100, 200, 300, 400, 500, 600, 700, 800, 900] as const;
export type Palette = Record<(typeof SHADES)[number], string>;

/**
 * Pairs colours with shades by position, so the list must hold ten colours in the order of
 * `SHADES`.
 */
const palette = (colours: string[]) => Object.fromEntries(SHADES.map((shade, i) => [shade, colours[i]])) as Palette;

/** Returns lighter and darker shades of a colour. The shades 500 and 600 are the colour itself. */
export function paletteFrom(colour?: string | null): Palette | null {
  // Accepts three or six hex digits. Names and colours with alpha give null.
  if (!colour || !/^#([0-9a-f]{3}|[0-9a-f]{6})$/i.test(colour)) return null;
  // The last share is 0, which yields the colour itself in lower case for shade 500. Shade 600
  // then gets the colour as it was written: '#4945FF' gives '#4945ff' and '#4945FF'.
  const lighter = [0.92, 0.82, 0.64, 0.44, 0.22, 0].map((share) => mixHex(colour, '#ffffff', share));
  const darker = [0.25, 0.4, 0.55].map((share) => mixHex(colour, '#000000', share));
  return palette([...lighter, colour, ...darker]);
}

/**
 * In a dark theme these names all share one palette built from the theme's colours.
 */
const GREYS = ['muted', 'trueGray', 'gray', 'coolGray', 'warmGray', 'blueGray', 'light', 'text', 'dark'];
/**
 * The order is not from light to dark throughout: 600 is full black, while 700 and 800 are a
 * little lighter.
 */
const BLACKS = palette('#F5F5F5 #E5E5E5 #D4D4D4 #A3A3A3 #525252 #262626 #000000 #171717 #262626 #000000'.split(' '));

/**
 * The order of the spreads matters. `BLACKS` comes last, so a black button keeps its black in a
 * dark theme, where `dark` would otherwise run towards the light text colour.
 */
function palettesOf({ button, colors, dark }: PosTheme, primary?: string | null): Record<string, Palette> {
  const { surface, subtle, track, borderStrong, faint, textMuted, text } = colors;
  // Shades 600 to 800 are steps from `textMuted` to `text`. With six colours before them and
  // `text` after them, the list has the ten entries that `palette` needs.
  const middleShades = [0.35, 0.6, 0.8].map((share) => mixHex(textMuted, text, share));
  const greys = palette([surface, subtle, track, borderStrong, faint, textMuted, ...middleShades, text]);
  const primaryPalette = paletteFrom(primary);
  return {
    ...(dark && Object.fromEntries(GREYS.map((name) => [name, greys]))),
    ...(primaryPalette && { primary: primaryPalette }),
    ...(button.style === 'black' && { dark: BLACKS }),
  };
}

/** Returns the shadow of a level from 0 to 9. */
function shadowAt({ shadow }: PosTheme, primary: string | null | undefined, level: number): Shadow {
  // The zeros make a tinted shadow without `alpha` fully transparent.
  const { style, color, offset = 0, y = 0, blur = 0, alpha = 0 } = shadow;
  const elevation = Math.min(2 + level, 8);
  // Runs from 0.5 at level 0 to 1.25 at level 9. Level 6 gives 1, the theme's own size, and is the
  // level of the toast.
  const factor = 0.5 + level / 12;
  switch (style) {
    case 'hard':
      // A hard shadow ignores the level: it has the same offset to the right and down, and no
      // blur.
      return shadowRecord(color ?? '#000000', [offset, offset], 1, 0, 3);
    case 'tinted':
      return shadowRecord(
        color || primary || '#000000',
        [0, Math.round(y * factor)],
        alpha,
        Math.round(blur * factor),
        elevation,
      );
    case 'soft':
      // At level 6 this is an offset of 10, an opacity of 0.086 and a blur of 24.
      return shadowRecord('#000000', [0, 4 + level], 0.05 + 0.006 * level, 12 + 2 * level, elevation);
    default:
      return NO_SHADOW;
  }
}

const FONT_SIZES = {
  '2xs': 10,
  xs: 12,
  sm: 14,
  md: 16,
  lg: 18,
  xl: 20,
  '2xl': 24,
  '3xl': 30,
  '4xl': 36,
  '5xl': 48,
  '6xl': 60,
  '7xl': 72,
  '8xl': 96,
  '9xl': 128,
};

const FONTS_BY_WEIGHT = { 300: 'Lato-Light', 400: 'Lato-Regular', 500: 'Lato-Medium', 700: 'Lato-Bold' };

/** The corner radius of dialogs and bottom sheets, by the theme's variant of the sheet. */
const DIALOG_RADIUS: Record<string, number> = { block: 16, glass: 24, paper: 0, bubble: 28, calm: 20, form: 8, dialog: 10 };
/**
 * Starts from the dialog radii and raises two of them. 'rounded' exists here alone, so such a
 * theme has sheets of 28 but dialogs with the card radius.
 */
const SHEET_RADIUS: Record<string, number> = { ...DIALOG_RADIUS, rounded: 28, bubble: 32, calm: 24 };

type ElementStyle = ViewStyle & { text?: TextStyle; pressed?: ViewStyle; focused?: ViewStyle; placeholder?: string };

/**
 * Builds the button style. `solid` appears for outlined buttons and gives them a surface fill,
 * where a missing border becomes 1 wide. If no primary colour is passed, `onPrimary` reads the
 * active one from the store.
 */
function buttonOf(theme: PosTheme, primary?: string | null): ElementStyle & { scheme?: 'dark'; solid?: ElementStyle } {
  const { border, button, colors, layout, radius, shadow } = theme;
  const hard = shadow.style === 'hard';
  // In a theme with hard shadows the general border wins over the button's own, which may be
  // undefined.
  const outline = hard ? { width: border.width, color: colors.borderStrong } : button.border;
  return {
    borderRadius: radius.button,
    ...(layout.buttonHeight && { minHeight: layout.buttonHeight }),
    ...(outline && { borderWidth: outline.width, borderColor: outline.color }),
    ...(hard && { ...shadowAt(theme, primary, 0), pressed: { shadowOffset: { width: 0, height: 0 } } }),
    ...(button.style === 'black' && { scheme: 'dark' }),
    text: {
      ...(button.border && { fontWeight: '700' }),
      ...(button.uppercase && { textTransform: 'uppercase' }),
      ...(button.letterSpacing && { letterSpacing: button.letterSpacing }),
      ...(button.darkTextOnPrimary && { color: onPrimary(primary || undefined, theme) }),
    },
    ...(button.outline && {
      solid: {
        backgroundColor: colors.surface,
        borderWidth: button.border?.width ?? 1,
        borderColor: button.border?.color ?? colors.borderStrong,
        text: { color: colors.text },
        pressed: { backgroundColor: colors.track },
      },
    }),
  };
}

/**
 * Builds the style of text fields, which `componentKitOverrides` also reduces to the style for
 * selects.
 */
function inputOf({ border, colors, focusRing, radius, selection, shadow }: PosTheme, primary?: string | null): ElementStyle {
  // `??` keeps a width of 0. Such a field has no visible edge, so it gets the `subtle` fill below
  // to stand out.
  const width = border.inputWidth ?? 1;
  // A focus ring takes precedence over the selection colours. With neither, `focused` is left out.
  const focused = focusRing
    ? { borderColor: focusRing.color || primary || colors.text, backgroundColor: colors.surface }
    : selection && { borderWidth: selection.ring, borderColor: selection.ringColor, backgroundColor: selection.fill };
  return {
    borderRadius: radius.input,
    borderWidth: width,
    borderColor: border.inputColor ?? (shadow.style === 'hard' ? colors.borderStrong : colors.border),
    backgroundColor: width === 0 ? colors.subtle : colors.surface,
    text: { color: colors.text },
    placeholder: colors.faint,
    ...(focused && { focused }),
  };
}

/** Returns the theme's styles for the elements of `pos/ui`, or null for the classic theme. */
export function componentKitOverrides(theme?: PosTheme | null, primary?: string | null) {
  if (!theme || theme.id === 'classic') return null;
  const { border, button, colors, components, dark, fontScale, radius, shadow } = theme;
  const { surface, subtle, text, divider, borderStrong, track } = colors;
  const hard = shadow.style === 'hard';
  // Decides whether dialogs and bottom sheets get a border; the button's own border counts too.
  const hasBorder = hard || !!button.border || border.style === 'chunky';
  const sheet = components.sheet ?? 'classic';
  const filledWith = (backgroundColor: string): ElementStyle => ({ backgroundColor, text: { color: text } });
  // `??` matters for the radius: 'paper' has 0, which must not fall back to the card radius.
  const dialog: ElementStyle = {
    ...filledWith(surface),
    borderRadius: DIALOG_RADIUS[sheet] ?? radius.card,
    ...(hasBorder && { borderWidth: border.width, borderColor: borderStrong }),
  };
  const sheetRadius = SHEET_RADIUS[sheet] ?? radius.card;
  // The cast satisfies the compiler. Other variants find no entry at run time and get the surface
  // colour with a divider line.
  const [headerBg, headerLine] =
    { block: [track, track], form: [subtle, colors.border] }[sheet as 'block' | 'form'] ?? ([surface, divider] as const);
  const input = inputOf(theme, primary);
  // A select is an input without its fill and its focus style.
  const { focused: _, backgroundColor: __, ...select } = input;
  // Makes the pairs for levels 0 to 9, which become the keys of `shadows` beside `none`.
  const levels = Array.from({ length: 10 }, (_level, level) => [level, shadowAt(theme, primary, level)]);
  return {
    radii: Object.fromEntries(Object.entries(KIT_RADII).map(([name, px]) => [name, radius.scale[radiusBucket(px)]])),
    shadows: { none: NO_SHADOW, ...Object.fromEntries(levels) } as Record<string | number, Shadow>,
    fonts: FONTS_BY_WEIGHT,
    palettes: palettesOf(theme, primary),
    ...(fontScale !== 1 && {
      fontSizes: Object.fromEntries(Object.entries(FONT_SIZES).map(([name, size]) => [name, fs(theme, size)])),
    }),
    components: {
      text: { color: text },
      button: buttonOf(theme, primary),
      iconButton: { borderRadius: radius.button },
      input,
      select,
      badge: { borderRadius: radius.chip, ...(hard && { borderWidth: border.width, borderColor: borderStrong }) },
      dialog,
      dialogHeader: { ...filledWith(headerBg), borderColor: headerLine },
      dialogBody: filledWith(surface),
      dialogFooter: { ...filledWith(surface), borderColor: divider },
      dialogClose: { borderRadius: radius.button, text: { color: colors.textMuted } },
      actionSheet: {
        backgroundColor: surface,
        borderTopLeftRadius: sheetRadius,
        borderTopRightRadius: sheetRadius,
        ...(hasBorder && { borderTopWidth: border.width, borderColor: borderStrong }),
      },
      actionSheetItem: { ...filledWith(surface), pressed: { backgroundColor: subtle } },
      checkbox: { borderRadius: Math.min(radius.input, 6), backgroundColor: surface, borderColor: borderStrong },
      radio: { borderRadius: 9999, backgroundColor: surface, borderColor: borderStrong },
      switch: { offTrack: track, thumb: '#FFFFFF' },
      divider: { backgroundColor: divider },
      toast: {
        backgroundColor: dark ? track : colors.ink,
        borderRadius: radius.card,
        ...(shadow.style !== 'none' && shadowAt(theme, primary, 6)),
        text: { color: dark ? text : '#FFFFFF' },
      },
      avatar: { borderRadius: 9999 },
    },
  };
}
