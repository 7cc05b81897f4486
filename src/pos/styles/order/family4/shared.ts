/*
 * Works out the values that the family4 style functions share, such as paper colours, shadows,
 * borders and the gradient, from one order kit context. They are computed for every theme, not
 * just those of the three recipes, so a theme that borrows a single look finds them filled in.
 */
import { bestOn, darkenTo, shiftHue } from '@/lib/look/colour';
import { glowOf } from '@/pos/styles/shadows';
import { GLASS_EDGE, glassOf, paperOf, pastelFill, softLineOf } from '@/pos/styles/themeSets';
import { css, EMPTY_STYLE } from '../notation';
import type { Edge, OrderKitContext } from '../types';

/** The white border of boxes that look like glass. */
export const GLASS_BORDER = css({ line: [1, GLASS_EDGE] });

export const whiteAlpha = (opacity: number) => `rgba(255,255,255,${opacity})`;

export function family4Values(context: OrderKitContext) {
  const { t, themeColors, primary, onP } = context;
  const { fill: paper, rule, ruleSoft } = paperOf(t);
  // Null without a theme gradient, and onGradient then falls back to onP. With one, the text
  // colour is chosen against both ends of the gradient.
  const gradient = t.gradient ? { from: primary, to: shiftHue(primary, t.gradient.shift) } : null;
  const softLine = t.pastel ? softLineOf(primary) : themeColors.border;
  const glow = (share: number) => (t.shadow.style === 'tinted' ? glowOf(t, primary, share) : EMPTY_STYLE);
  return {
    ...context,
    glass: glassOf(t),
    paper,
    rule,
    ruleSoft,
    shadowCard: glow(1),
    shadowSm: glow(0.5),
    gradient,
    onGradient: gradient ? bestOn([gradient.from, gradient.to]) : onP,
    softLine,
    deep: darkenTo(primary, 4.5),
    pastel: (place: number) => pastelFill(t, primary, place),
    ornament: t.ornament ?? null,
    dashedPaper: css({ bg: paper, radius: 0, line: [1, rule, 'dashed'] }),
    solidPaper: css({ bg: paper, radius: 0, line: [1.5, rule] }),
    /** The thick, soft border of the recipe "bubble". */
    softBorder: css({ line: [2, softLine] }),
    // Gives null when the theme has no edge. The extra values are spread last, so they can replace
    // kind, colour or size.
    edgeOf: (color: string, size: number, more?: Partial<Edge>): Edge | null =>
      t.edge ? { kind: t.edge, color, size, ...more } : null,
  };
}

export type Family4 = ReturnType<typeof family4Values>;
