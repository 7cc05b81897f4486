/*
 * Builds the base styles of the order summary: its box, its lines of label and value, and the
 * total. The recipe picks the box and the total from a table, while flags such as `mono` and
 * `hard` adjust the parts that all recipes share.
 */
import { BLACK, tinted, WHITE } from '@/pos/styles/themeSets';
import { caps, css, DIGITS, EMPTY_STYLE, entryOf } from '../notation';
import type { DrawnStyles } from '../types';
import type { Base } from './look';

export function baseSummary(base: Base): DrawnStyles['summary'] {
  const { t, themeColors, k, colors, primary, onP, recipe, sel, hard, mono, ink, bold, medium, regular } = base;
  const radius = t.radius.card;
  // A recipe that is not in the table gets two empty styles, so its summary has no box of its own
  // and an unstyled total. Without that fallback, taking the result apart would throw.
  const [box, totalValue] = entryOf(recipe, {
    compact: [css({ bg: WHITE, line: [1, themeColors.border], radius, p: 12 }), bold(18, themeColors.text, DIGITS)],
    touch: [css({ bg: tinted(primary, 0.08), radius, p: 20 }), bold(24, primary)],
    midnight: [css({ bg: themeColors.surface, line: [1, themeColors.border], radius, p: 16 }), bold(22, colors.accent, DIGITS)],
    mono: [
      css({ bg: WHITE, lineTop: [2, BLACK], lineBottom: [2, BLACK], radius: 0, py: 14, px: 2 }),
      bold(34, BLACK, DIGITS, { tracking: -1 }),
    ],
    neo: [css({ bg: WHITE, line: [2, BLACK], radius, p: 16 }), bold(18, onP, DIGITS)],
    ink: [css({ bg: WHITE, line: [3, BLACK], radius, p: 16 }), bold(30, BLACK, DIGITS, { tracking: -0.5 })],
    block: [css({ bg: themeColors.subtle, radius, p: 18 }), bold(28, themeColors.text, DIGITS, { tracking: -0.6 })],
  }) ?? [EMPTY_STYLE, EMPTY_STYLE];
  const heading = mono ? bold(12, themeColors.text, caps(1.6)) : bold(15, themeColors.text);
  const value = (sel ? bold : medium)(13, themeColors.text, DIGITS);
  const ruleColour = ink ? BLACK : recipe === 'block' ? themeColors.track : themeColors.divider;
  // The height must follow the same recipes as `ruleColour`: ink and block get 2, all others 1.
  // For mono the divider below ignores this rule and uses a dashed line.
  const rule = { h: ink || recipe === 'block' ? 2 : 1, bg: ruleColour };
  return {
    box,
    title: css(heading, { mb: 12 }, hard && caps()),
    label: (sel ? bold : regular)(13, themeColors.textMuted, mono && { ...caps(0.8), fontSize: k(11) }),
    value,
    negative: { ...value, color: sel ? '#991B1B' : colors.danger },
    divider: css(mono ? { h: 0, lineTop: [1, BLACK, 'dashed'] } : rule, { my: 4 }),
    totalLabel: heading,
    totalValue,
    totalBlock: hard ? css({ bg: primary, line: [2, BLACK], radius: 4, px: 8, py: 2 }) : null,
    totalStacked: mono,
    doubleRule: null,
    thanks: null,
    hard,
  };
}
