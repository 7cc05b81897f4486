/*
 * Styles the order summary box, its lines and its total for the glass, paper and bubble recipes,
 * by passing one map of looks to restyle with the kit's recipe as key.
 */
import { WHITE } from '@/pos/styles/themeSets';
import { CENTER_TEXT, caps, css, DIGITS, FULL, RIGHT_TEXT, restyle } from '../notation';
import { RED } from '../tones';
import type { DrawnStyles } from '../types';
import { type Family4, GLASS_BORDER } from './shared';

export function summary(kit: DrawnStyles, family: Family4) {
  const { t, themeColors, glass, paper, rule, softBorder, pastel, softLine, deep, shadowSm, bold, medium, regular } = family;
  const radius = t.radius.card;
  // Paper recolours title, label and value but leaves "negative" to "common", so negative amounts
  // stay red there too. Dashed and dotted dividers have height 0 and a top line, since a filled
  // box like the one in glass can only give a solid stroke. The doubleRule has height 4 with a
  // line of 1 at top and bottom, which leaves 2 between them if the lines count within the height.
  restyle(kit.summary, kit.recipe, {
    common: {
      title: bold(16, themeColors.text, { mb: 12 }),
      label: regular(13, themeColors.textMuted),
      value: medium(13, themeColors.text, DIGITS),
      negative: medium(13, RED, DIGITS),
    },
    glass: {
      box: css({ bg: glass.fill, radius, p: 18 }, GLASS_BORDER, shadowSm),
      divider: css({ h: 1, bg: 'rgba(27,27,47,0.08)', my: 4 }),
      totalValue: bold(24, themeColors.text, DIGITS, { tracking: -0.4 }),
    },
    paper: {
      box: css({ bg: paper, radius: 0, lineTop: [1], borderColor: rule, borderStyle: 'dashed', py: 12, px: 2 }),
      title: bold(12, rule, caps(2), CENTER_TEXT, { mb: 10 }),
      label: regular(13, rule, caps()),
      value: medium(13, rule, RIGHT_TEXT, DIGITS),
      divider: css({ h: 0, lineTop: [1, rule, 'dashed'], my: 6 }),
      totalLabel: bold(15, rule, caps(1.5)),
      totalValue: bold(26, rule, DIGITS),
      doubleRule: css({ h: 4, lineTop: [1], lineBottom: [1], borderColor: rule, mt: 8 }),
      thanks: bold(11, rule, caps(2), CENTER_TEXT),
    },
    bubble: {
      box: css({ bg: pastel(0), radius, p: 18 }, softBorder),
      divider: css({ h: 0, lineTop: [2, softLine, 'dotted'], my: 4 }),
      totalValue: bold(22, deep, DIGITS),
      totalBlock: css({ bg: WHITE, radius: FULL, px: 14, py: 4 }),
    },
  });
}
