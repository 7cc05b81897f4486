import { WHITE } from '@/pos/styles/themeSets';
import { caps, css, DIGITS, FULL, MIDDLE, RIGHT, restyle } from '../notation';
import { RED } from '../tones';
import type { DrawnStyles } from '../types';
import { type Family4, RIM } from './shared';

export function summary(kit: DrawnStyles, shared: Family4) {
  const { t, c, glass, paper, rule, puffy, pastel, softLine, deep, shadowSm, bold, medium, regular } = shared;
  const radius = t.radius.card;
  restyle(kit.summary, kit.recipe, {
    common: {
      title: bold(16, c.text, { mb: 12 }),
      label: regular(13, c.textMuted),
      value: medium(13, c.text, DIGITS),
      negative: medium(13, RED, DIGITS),
    },
    glass: {
      box: css({ bg: glass.fill, radius, p: 18 }, RIM, shadowSm),
      divider: css({ h: 1, bg: 'rgba(27,27,47,0.08)', my: 4 }),
      totalValue: bold(24, c.text, DIGITS, { tracking: -0.4 }),
    },
    paper: {
      box: css({ bg: paper, radius: 0, lineTop: [1], borderColor: rule, borderStyle: 'dashed', py: 12, px: 2 }),
      title: bold(12, rule, caps(2), MIDDLE, { mb: 10 }),
      label: regular(13, rule, caps()),
      value: medium(13, rule, RIGHT, DIGITS),
      divider: css({ h: 0, lineTop: [1, rule, 'dashed'], my: 6 }),
      totalLabel: bold(15, rule, caps(1.5)),
      totalValue: bold(26, rule, DIGITS),
      doubleRule: css({ h: 4, lineTop: [1], lineBottom: [1], borderColor: rule, mt: 8 }),
      thanks: bold(11, rule, caps(2), MIDDLE),
    },
    bubble: {
      box: css({ bg: pastel(0), radius, p: 18 }, puffy),
      divider: css({ h: 0, lineTop: [2, softLine, 'dotted'], my: 4 }),
      totalValue: bold(22, deep, DIGITS),
      totalBlock: css({ bg: WHITE, radius: FULL, px: 14, py: 4 }),
    },
  });
}
