/*
 * Computes the styles of selectable cards and of total amounts for each theme recipe.
 * `optionCardStyle` lays the changes for a selected card over the normal style, and `totalStyle`
 * turns a relative scale into a font size. Both return undefined if `rowOf` finds no row, so the
 * caller has to cope without a themed style.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import { alpha, darkenTo } from '@/lib/look/colour';
import { type ByRecipe, type MaybeTheme, rowOf } from '@/pos/styles/ops/recipes';
import { glowOf, hardShadow, liftOf, SMALL_SHADOW, SOFT_SHADOW } from '@/pos/styles/shadows';
import { BLACK, CLEAR, GLASS_EDGE, onDark, pastelFill, softLineOf, tinted, WHITE } from '@/pos/styles/themeSets';
import { NO_SHADOW } from '@/pos/theme/shadowRecord';

/**
 * The vertical padding follows the horizontal one unless it is given: 18 alone pads all sides by
 * 18, while 12, 10 gives 12 at the sides and 10 above and below.
 */
const card = (backgroundColor: string, borderRadius: number, borderWidth: number, borderColor: string, x = 14, y = x) => ({
  backgroundColor,
  borderRadius,
  borderWidth,
  borderColor,
  paddingHorizontal: x,
  paddingVertical: y,
});

/** The normal style, and the changes if the card is selected. */
const OPTION_CARDS: ByRecipe<[ViewStyle, ViewStyle]> = {
  compact: ({ colour, surface, border }) => [
    card(surface, 4, 1, border, 12, 10),
    { borderColor: colour, backgroundColor: tinted(colour, 0.06) },
  ],
  // The border has a width of 0 but already the right colour, so selecting the card only needs to
  // set the width.
  touch: ({ colour, surface }) => [
    { ...card(surface, 20, 0, colour, 18), ...SMALL_SHADOW },
    { borderWidth: 2, ...SOFT_SHADOW },
  ],
  midnight: ({ colour, surface, border }) => [
    card(surface, 12, 1, border),
    { borderColor: onDark(colour), backgroundColor: alpha(colour, 0.14) },
  ],
  mono: ({ border }) => [card(WHITE, 0, 1, border), { borderWidth: 2, borderColor: BLACK }],
  // The selected style must name `hardShadow(0)`, because the `hardShadow(3)` of the normal style
  // would otherwise remain.
  neo: ({ colour }) => [
    { ...card(WHITE, 6, 2, BLACK), ...hardShadow(3) },
    { backgroundColor: tinted(colour, 0.22), ...hardShadow(0) },
  ],
  ink: ({ selection }) => [card(WHITE, 8, 2, BLACK, 16), { borderWidth: selection.ring, backgroundColor: selection.fill }],
  block: ({ colour, subtle }) => [card(subtle, 12, 0, colour), { borderWidth: 3, backgroundColor: tinted(colour, 0.12) }],
  glass: ({ theme, colour, glass }) => [
    card(glass.fill, 16, 1, GLASS_EDGE),
    { borderColor: colour, backgroundColor: alpha(colour, 0.12), ...glowOf(theme, colour, 0.4) },
  ],
  paper: ({ paper }) => [
    { ...card(paper.fill, 0, 1, paper.rule), borderStyle: 'dashed' },
    { borderWidth: 2, borderStyle: 'solid' },
  ],
  bubble: ({ theme, colour }) => [
    card(WHITE, 22, 2, softLineOf(colour)),
    { borderColor: colour, backgroundColor: pastelFill(theme, colour) },
  ],
  // The transparent border reserves its 2 points in advance. Selecting the card only colours it,
  // so the content does not move.
  calm: ({ theme, colour }) => [
    { ...card(WHITE, 18, 2, CLEAR), ...liftOf(theme, 0.5) },
    { borderColor: colour, backgroundColor: tinted(colour, 0.05) },
  ],
  table: ({ colour, border }) => [
    card(WHITE, 6, 1, border, 12, 10),
    { borderColor: colour, backgroundColor: tinted(colour, 0.06) },
  ],
  desk: ({ theme, colour, border }) => [
    { ...card(WHITE, 8, 1, border, 12), ...liftOf(theme, 0.5) },
    { borderColor: colour, ...liftOf(theme) },
  ],
};

export function optionCardStyle(theme: MaybeTheme, selected: boolean, colour?: string): ViewStyle | undefined {
  const row = rowOf(OPTION_CARDS, theme, undefined, colour);
  // Later spreads win: a recipe's shadow replaces `NO_SHADOW`, and the selected changes replace
  // the normal values. If `selected` is false, spreading it adds nothing.
  return row && { ...NO_SHADOW, ...row[0], ...(selected && row[1]) };
}

/**
 * `scale` multiplies the caller's base size. It is not a text style, so `totalStyle` removes it
 * before returning the rest.
 */
const TOTALS: ByRecipe<TextStyle & { scale?: number }> = {
  compact: ({ text }) => ({ scale: 0.92, color: text }),
  touch: ({ colour }) => ({ scale: 1.2, color: colour }),
  midnight: ({ colour }) => ({ color: onDark(colour) }),
  mono: () => ({ scale: 1.5, color: BLACK, letterSpacing: -0.5 }),
  neo: ({ colour, onColour }) => ({ color: onColour, backgroundColor: colour, paddingHorizontal: 6, overflow: 'hidden' }),
  ink: () => ({ scale: 1.4, color: BLACK }),
  block: ({ text }) => ({ scale: 1.3, color: text, letterSpacing: -0.5 }),
  glass: ({ text }) => ({ scale: 1.15, color: text, letterSpacing: -0.3 }),
  paper: ({ paper }) => ({ scale: 1.3, color: paper.rule }),
  bubble: ({ colour }) => ({ scale: 1.15, color: darkenTo(colour, 4.5) }),
  calm: ({ text }) => ({ scale: 1.15, color: text, letterSpacing: -0.3 }),
  table: ({ text }) => ({ scale: 1.5, color: text, letterSpacing: -0.8 }),
  desk: ({ text }) => ({ scale: 0.95, color: text }),
};

export function totalStyle(theme: MaybeTheme, colour?: string, baseSize = 20): TextStyle | undefined {
  const row = rowOf(TOTALS, theme, undefined, colour);
  if (!row) return undefined;
  const { scale, ...style } = row;
  // With a base size of 20, a scale of 0.92 gives 18.4, rounded to 18, and 1.15 gives 23. Recipes
  // without a scale, `midnight` and `neo`, return no font size, so `baseSize` has no effect on
  // them.
  return scale ? { ...style, fontSize: Math.round(baseSize * scale) } : style;
}
