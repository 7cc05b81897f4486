import type { TextStyle, ViewStyle } from 'react-native';
import { alpha, darkenTo } from '@/lib/look/colour';
import { type MaybeTheme, rowOf, type Table } from '@/pos/styles/ops/recipes';
import { glowOf, hardShadow, liftOf, SMALL_SHADOW, SOFT_SHADOW } from '@/pos/styles/shadows';
import { BLACK, CLEAR, GLASS_EDGE, onDark, pastelFill, softLineOf, tinted, WHITE } from '@/pos/styles/themeSets';
import { NO_SHADOW } from '@/pos/theme/shadowRecord';

const card = (backgroundColor: string, borderRadius: number, borderWidth: number, borderColor: string, x = 14, y = x) => ({
  backgroundColor,
  borderRadius,
  borderWidth,
  borderColor,
  paddingHorizontal: x,
  paddingVertical: y,
});

/** The normal style, and the changes if the card is selected. */
const OPTION_CARDS: Table<[ViewStyle, ViewStyle]> = {
  compact: ({ c, surface, border }) => [
    card(surface, 4, 1, border, 12, 10),
    { borderColor: c, backgroundColor: tinted(c, 0.06) },
  ],
  touch: ({ c, surface }) => [
    { ...card(surface, 20, 0, c, 18), ...SMALL_SHADOW },
    { borderWidth: 2, ...SOFT_SHADOW },
  ],
  midnight: ({ c, surface, border }) => [
    card(surface, 12, 1, border),
    { borderColor: onDark(c), backgroundColor: alpha(c, 0.14) },
  ],
  mono: ({ border }) => [card(WHITE, 0, 1, border), { borderWidth: 2, borderColor: BLACK }],
  neo: ({ c }) => [
    { ...card(WHITE, 6, 2, BLACK), ...hardShadow(3) },
    { backgroundColor: tinted(c, 0.22), ...hardShadow(0) },
  ],
  ink: ({ selection }) => [card(WHITE, 8, 2, BLACK, 16), { borderWidth: selection.ring, backgroundColor: selection.fill }],
  block: ({ c, subtle }) => [card(subtle, 12, 0, c), { borderWidth: 3, backgroundColor: tinted(c, 0.12) }],
  glass: ({ theme, c, glass }) => [
    card(glass.fill, 16, 1, GLASS_EDGE),
    { borderColor: c, backgroundColor: alpha(c, 0.12), ...glowOf(theme, c, 0.4) },
  ],
  paper: ({ paper }) => [
    { ...card(paper.fill, 0, 1, paper.rule), borderStyle: 'dashed' },
    { borderWidth: 2, borderStyle: 'solid' },
  ],
  bubble: ({ theme, c }) => [card(WHITE, 22, 2, softLineOf(c)), { borderColor: c, backgroundColor: pastelFill(theme, c) }],
  calm: ({ theme, c }) => [
    { ...card(WHITE, 18, 2, CLEAR), ...liftOf(theme, 0.5) },
    { borderColor: c, backgroundColor: tinted(c, 0.05) },
  ],
  table: ({ c, border }) => [card(WHITE, 6, 1, border, 12, 10), { borderColor: c, backgroundColor: tinted(c, 0.06) }],
  desk: ({ theme, c, border }) => [
    { ...card(WHITE, 8, 1, border, 12), ...liftOf(theme, 0.5) },
    { borderColor: c, ...liftOf(theme) },
  ],
};

/** Returns the style of one option in a list. */
export function optionCardStyle(theme: MaybeTheme, selected: boolean, colour?: string): ViewStyle | undefined {
  const row = rowOf(OPTION_CARDS, theme, undefined, colour);
  return row && { ...NO_SHADOW, ...row[0], ...(selected && row[1]) };
}

const TOTALS: Table<TextStyle & { scale?: number }> = {
  compact: ({ text }) => ({ scale: 0.92, color: text }),
  touch: ({ c }) => ({ scale: 1.2, color: c }),
  midnight: ({ c }) => ({ color: onDark(c) }),
  mono: () => ({ scale: 1.5, color: BLACK, letterSpacing: -0.5 }),
  neo: ({ c, on }) => ({ color: on, backgroundColor: c, paddingHorizontal: 6, overflow: 'hidden' }),
  ink: () => ({ scale: 1.4, color: BLACK }),
  block: ({ text }) => ({ scale: 1.3, color: text, letterSpacing: -0.5 }),
  glass: ({ text }) => ({ scale: 1.15, color: text, letterSpacing: -0.3 }),
  paper: ({ paper }) => ({ scale: 1.3, color: paper.rule }),
  bubble: ({ c }) => ({ scale: 1.15, color: darkenTo(c, 4.5) }),
  calm: ({ text }) => ({ scale: 1.15, color: text, letterSpacing: -0.3 }),
  table: ({ text }) => ({ scale: 1.5, color: text, letterSpacing: -0.8 }),
  desk: ({ text }) => ({ scale: 0.95, color: text }),
};

export function totalStyle(theme: MaybeTheme, colour?: string, baseSize = 20): TextStyle | undefined {
  const row = rowOf(TOTALS, theme, undefined, colour);
  if (!row) return undefined;
  const { scale, ...style } = row;
  return scale ? { ...style, fontSize: Math.round(baseSize * scale) } : style;
}
