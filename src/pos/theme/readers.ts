import { mix, parseColor } from '@/lib/look/colour';
import type { PosTheme } from './PosTheme';

type Maybe<T> = T | null | undefined;

const roundToHalf = (size: number) => Math.round(size * 2) / 2;

/** Scales a font size and rounds it to half points. */
export const fs = (theme: Maybe<PosTheme>, size: number) =>
  theme?.fontScale && theme.fontScale !== 1 ? roundToHalf(size * theme.fontScale) : size;

/** Scales a padding or gap. */
export const sp = (theme: Maybe<PosTheme>, size: number) => (theme?.space ? Math.round(size * theme.space) : size);

/** Scales the size of a product picture. */
export const img = (theme: Maybe<PosTheme>, size: number) =>
  theme?.layout.cardImageScale ? Math.round(size * theme.layout.cardImageScale) : size;

/** Returns `size`, or the theme's minimum size for pressable elements if `size` is smaller. */
export const tap = (theme: Maybe<PosTheme>, size: number) => Math.max(size, theme?.layout.minTapTarget ?? 0);

type RadiusRole = Exclude<keyof PosTheme['radius'], 'scale'>;

export const rad = (theme: Maybe<PosTheme>, role: RadiusRole, fallback: number) =>
  theme && !theme.layout.originalRadii ? (theme.radius[role] ?? fallback) : fallback;

type ButtonShape = { borderRadius?: number; minHeight?: number; borderWidth?: number; borderColor?: string };

/** Returns the theme's corners, border and minimum height for a button of `pos/ui`. */
export function buttonShape(theme: Maybe<PosTheme>): ButtonShape {
  if (!theme || theme.layout.originalRadii) return {};
  const { border, button, colors, layout, radius } = theme;
  const outline = button.style === 'brutal' ? { width: border.width, color: colors.borderStrong } : button.border;
  return {
    borderRadius: radius.button,
    ...(layout.buttonHeight && { minHeight: layout.buttonHeight }),
    ...(outline && { borderWidth: outline.width, borderColor: outline.color }),
  };
}

/** The recipes that use the styles of another recipe: "deck" uses the styles of "calm". */
const RECIPE_BASE: Record<string, string> = { deck: 'calm' };

export function kitRecipeOf(theme: Maybe<PosTheme>): string {
  const recipe = theme?.components?.recipe ?? 'classic';
  return RECIPE_BASE[recipe] ?? recipe;
}

export const variantOf = (theme: Maybe<PosTheme>, block: keyof PosTheme['components']): string =>
  theme?.components?.[block] || 'classic';

/** Do not move this check to `drawnStyles.ts`, because callers would then load large tables of styles. */
export const hasOrderStyles = (theme: Maybe<PosTheme>): boolean =>
  !!theme && theme.id !== 'classic' && Object.keys(theme.components ?? {}).length > 0;

/** Returns the page colour, which some themes tint with the shop's colour. */
export const pageColor = ({ pageTint, colors }: PosTheme, primary: string): string =>
  pageTint && parseColor(primary) ? mix('#FFFFFF', primary, pageTint) : colors.pageBg;

export function hashId(value: unknown): number {
  let hash = 0;
  const text = String(value);
  for (let i = 0; i < text.length; i += 1) hash = (hash * 31 + text.charCodeAt(i)) % 2147483647;
  return hash;
}

/** Returns a number that selects the colour of a category in a palette: its numeric id, or else a hash of its key. */
export function placeOf(key: unknown): number {
  const number = String(key).trim() === '' ? Number.NaN : Number(key);
  return Number.isFinite(number) ? Math.abs(Math.trunc(number)) : hashId(key);
}

/** Returns the colour of a category, or null if the theme has no palette or `key` is empty. */
export function categoryHue(theme: Maybe<PosTheme>, key: Maybe<string | number>): string | null {
  const { palette } = theme ?? {};
  if (!palette?.length || key === null || key === undefined || key === '') return null;
  return palette[placeOf(key) % palette.length];
}
