/*
 * Turns the recipe of a theme into the flags, shadows and colours that the base blocks share.
 * `baseLook` has to run first, because `Base` is the context merged with its result, and
 * `outlineOf` reads both parts.
 */
import { accentOn, alpha, darkenTo, parseColor } from '@/lib/look/colour';
import { SMALL_SHADOW, SOFT_SHADOW } from '@/pos/styles/shadows';
import { BLACK } from '@/pos/styles/themeSets';
import { kitRecipeOf } from '@/pos/theme/readers';
import { css, EMPTY_STYLE } from '../notation';
import { GREEN, RED } from '../tones';
import type { KitLook, OrderKitContext } from '../types';

/* All order styles start with the base styles in this folder. `drawnStyles.ts` then adds the special styles of some recipes. */
export type Base = OrderKitContext & KitLook;

/**
 * A colour that cannot be parsed never reaches `alpha`; the caller gets the fallback, which is
 * fully transparent by default.
 */
export const withAlpha = (colour: string, opacity: number, fallback = 'rgba(0,0,0,0)') =>
  parseColor(colour) ? alpha(colour, opacity) : fallback;

export function baseLook({ t, themeColors, primary, onP }: OrderKitContext): KitLook {
  const recipe = kitRecipeOf(t);
  const soft = recipe === 'touch';
  return {
    recipe,
    hard: recipe === 'neo',
    soft,
    mono: recipe === 'mono',
    dark: t.dark,
    ink: recipe === 'ink',
    labelIcons: recipe === 'ink',
    sel: t.selection ?? null,
    shadowCard: soft ? SOFT_SHADOW : EMPTY_STYLE,
    shadowSm: soft ? SMALL_SHADOW : EMPTY_STYLE,
    colors: {
      primary,
      onPrimary: onP,
      accent: t.accentContrast ? darkenTo(primary, t.accentContrast) : accentOn(primary, themeColors.surface, t.dark),
      surface: themeColors.surface,
      border: themeColors.border,
      text: themeColors.text,
      success: t.dark ? '#4ADE80' : GREEN,
      danger: t.dark ? '#F87171' : RED,
      overlay: t.dark ? 'rgba(0,0,0,0.6)' : 'rgba(17,24,39,0.45)',
      selFill: t.selection?.fill ?? null,
      selFg: t.selection?.fg ?? null,
      fill: primary,
      onFill: onP,
    },
  };
}

/**
 * The order of the tests decides the line: touch and block have none, neo and ink have 2 in black,
 * mono has 1 in black, and other recipes have 1 in the theme's border colour.
 */
export function outlineOf({ themeColors, hard, ink, mono, soft, recipe }: Base) {
  if (soft || recipe === 'block') return EMPTY_STYLE;
  return css({ line: hard || ink ? [2, BLACK] : [1, mono ? BLACK : themeColors.border] });
}

/**
 * The theme's pay colours replace both defaults together, so its fill is not combined with the
 * text colour meant for the primary colour.
 */
export const payColours = ({ t, primary, onP }: OrderKitContext) => t.pay ?? { fill: primary, fg: onP };
