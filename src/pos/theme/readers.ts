import { mix, parseColor } from '@/lib/look/colour';
import type { PosTheme } from './PosTheme';

type Maybe<T> = T | null | undefined;

const toHalf = (size: number) => Math.round(size * 2) / 2;

/** A font size in the theme's scale, to the nearest half point. */
export const fs = (theme: Maybe<PosTheme>, size: number) =>
  theme?.fontScale && theme.fontScale !== 1 ? toHalf(size * theme.fontScale) : size;

/** A padding or gap. */
export const sp = (theme: Maybe<PosTheme>, size: number) => (theme?.space ? Math.round(size * theme.space) : size);

/** The size of a product's picture. */
export const img = (theme: Maybe<PosTheme>, size: number) =>
  theme?.layout.cardImageScale ? Math.round(size * theme.layout.cardImageScale) : size;

/** What a finger must hit is never smaller than the theme allows. */
export const tap = (theme: Maybe<PosTheme>, size: number) => Math.max(size, theme?.layout.minTapTarget ?? 0);

type RadiusRole = Exclude<keyof PosTheme['radius'], 'scale'>;

export const rad = (theme: Maybe<PosTheme>, role: RadiusRole, fallback: number) =>
  theme && !theme.layout.originalRadii ? (theme.radius[role] ?? fallback) : fallback;

type ButtonShape = { borderRadius?: number; minHeight?: number; borderWidth?: number; borderColor?: string };

/** What the theme adds to a button of the older screens. */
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

/** Recipes that are drawn as another one. */
const RECIPE_BASE: Record<string, string> = { deck: 'calm' };

/** The family of drawings that the theme's screens are drawn with. */
export function kitRecipeOf(theme: Maybe<PosTheme>): string {
  const recipe = theme?.components?.recipe ?? 'classic';
  return RECIPE_BASE[recipe] ?? recipe;
}

/** Which drawing of a block the theme takes. */
export const variantOf = (theme: Maybe<PosTheme>, block: keyof PosTheme['components']): string =>
  theme?.components?.[block] || 'classic';

/** Whether `orderStyles` has a record for the theme, told without loading its tables. */
export const hasOrderStyles = (theme: Maybe<PosTheme>): boolean =>
  !!theme && theme.id !== 'classic' && Object.keys(theme.components ?? {}).length > 0;

/** Some themes tint the page with the shop's colour. */
export const pageColor = ({ pageTint, colors }: PosTheme, primary: string): string =>
  pageTint && parseColor(primary) ? mix('#FFFFFF', primary, pageTint) : colors.pageBg;

export function hashId(value: unknown): number {
  let hash = 0;
  const text = String(value);
  for (let i = 0; i < text.length; i += 1) hash = (hash * 31 + text.charCodeAt(i)) % 2147483647;
  return hash;
}

/** A category's place in a row of colours that repeats. */
export function placeOf(key: unknown): number {
  const number = String(key).trim() === '' ? Number.NaN : Number(key);
  return Number.isFinite(number) ? Math.abs(Math.trunc(number)) : hashId(key);
}

/** A category's own colour, where the theme has some to give. */
export function categoryHue(theme: Maybe<PosTheme>, key: Maybe<string | number>): string | null {
  const { palette } = theme ?? {};
  if (!palette?.length || key === null || key === undefined || key === '') return null;
  return palette[placeOf(key) % palette.length];
}
