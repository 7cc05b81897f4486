import { contrast, mix, onPrimary as onPrimaryByBrightness, parseColor, readableOn, shiftHue } from '@/lib/look/colour';
import { getActivePrimary, getActiveTheme } from './active';
import { C } from './mapping';
import type { PosTheme } from './PosTheme';

type FillKind = 'selected' | 'pay';

/** Returns the text colour for a fill. The default fill is the till's main colour. */
export function onPrimary(colour = getActivePrimary(), theme = getActiveTheme()): string {
  if (!theme.button.darkTextOnPrimary) return onPrimaryByBrightness(colour);
  return (contrast(colour, '#000000') ?? 0) >= 4.5 ? '#000000' : '#FFFFFF';
}

/** Returns the theme's own colours for this kind of control, if the theme has any. */
function themeFill(kind?: FillKind) {
  const theme = getActiveTheme();
  if (theme.id === 'classic') return undefined;
  return kind === 'selected' ? theme.selection : kind === 'pay' ? theme.pay : undefined;
}

/** Returns the fill of a control whose colour is `colour` in the classic theme. */
export function P(colour: string, kind?: FillKind): string {
  const { id, button } = getActiveTheme();
  if (id === 'classic') return colour;
  return themeFill(kind)?.fill ?? (kind ? colour : (button.fill ?? colour));
}

/** Returns the text colour for a control that has the fill from `P`. */
export function PText(colour: string, kind?: FillKind): string {
  const fill = P(colour, kind);
  return themeFill(kind)?.fg ?? (fill === colour ? onPrimary(colour) : readableOn(fill));
}

/** Returns the keyboard shortcut of an action, or null. */
export const hintOf = ({ layout, hints }: PosTheme, name: string): string | null =>
  (layout.shortcutHints && hints?.[name]) || null;

/** Returns a colour for secondary fills: a very light tint of `colour`, or a dark colour in a dark theme. */
export function softAccentOf(colour: string): string {
  if (!parseColor(colour)) return '#F3F4F6';
  const tint = mix('#FFFFFF', colour, 0.1);
  return getActiveTheme().dark ? C(tint) : tint;
}

function hueShifted(hues: number[], colour: string, index: unknown): string {
  const place = Math.abs(Math.trunc(Number(index) || 0));
  return shiftHue(colour, hues[place % hues.length] ?? 0);
}

/** Returns the pastel colour of the theme for a position in a list. */
export const pastelOf = ({ pastel }: PosTheme, colour: string, index: unknown = 0): string | null =>
  pastel && parseColor(colour) ? mix(hueShifted(pastel.hues, colour, index), '#FFFFFF', pastel.lift) : null;

/** Returns a lighter colour than `pastelOf`: white with a small share of the colour. */
export const washOf = ({ wash }: PosTheme, colour: string, index: unknown = 0): string | null =>
  wash && parseColor(colour) ? mix('#FFFFFF', hueShifted(wash.hues, colour, index), wash.alpha) : null;
