import { WHITE } from '@/pos/styles/themeSets';
import { caps, css, DIGITS, entryOf, FULL, RIGHT, ROW, restyle } from '../notation';
import { ADDED_GREEN, RED } from '../tones';
import type { DrawnStyles, ToastSpec } from '../types';
import type { Family5 } from './shared';

/** In the recipe "desk", the fill of elements that float above the page. */
export const NIGHT = '#18181B';

export function summary(kit: DrawnStyles, { t, c, pane, shadowSm, bold, medium, regular }: Family5) {
  restyle(kit.summary, kit.recipe, {
    common: { label: regular(13, c.textMuted), value: medium(13, c.text, DIGITS), negative: medium(13, RED, DIGITS) },
    calm: {
      box: css({ bg: WHITE, radius: t.radius.card, p: 18 }, shadowSm),
      title: bold(16, c.text, { mb: 12 }),
      divider: css({ h: 1, bg: c.divider, my: 4 }),
      totalLabel: bold(15, c.text),
      totalValue: bold(24, c.text, DIGITS, { tracking: -0.4 }),
    },
    table: {
      box: css(pane, { radius: 8, p: 12 }),
      title: bold(11.5, c.textMuted, caps(0.7), { mb: 10 }),
      value: medium(13, c.text, RIGHT, DIGITS),
      divider: css({ h: 0, lineTop: [1, c.border], my: 6 }),
      totalLabel: bold(11.5, c.textMuted, caps(0.8)),
      totalValue: bold(32, c.text, DIGITS, { tracking: -1 }),
      totalStacked: true,
    },
    desk: {
      box: css(pane, { radius: 8, p: 12 }, shadowSm),
      title: bold(13.5, c.text, { mb: 12 }),
      label: regular(12.5, c.textMuted),
      value: medium(12.5, c.text, DIGITS),
      divider: css({ h: 1, bg: c.divider, my: 3 }),
      totalLabel: bold(13.5, c.text),
      totalValue: bold(18, c.text, DIGITS),
    },
  });
}

export function toast(kit: DrawnStyles, { c, accent, pane, float }: Family5) {
  const look = entryOf<ToastSpec>(kit.recipe, {
    calm: { box: css(ROW, { bg: WHITE, radius: FULL, px: 22, py: 14 }, float), fg: c.text, icon: accent, size: 15 },
    table: {
      box: css(ROW, pane, { radius: 6, lineLeft: [4, ADDED_GREEN], px: 16, py: 12 }),
      fg: c.text,
      icon: ADDED_GREEN,
      size: 14,
    },
    desk: { box: css(ROW, { bg: NIGHT, radius: 8, px: 16, py: 11 }, float), fg: WHITE, icon: '#4ADE80', size: 13 },
  });
  if (look) kit.toast = { ...look, row: true };
}
