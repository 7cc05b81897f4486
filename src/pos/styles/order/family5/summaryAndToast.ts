/*
 * Styles the order summary and the toast of the calm, table and desk recipes. The summary goes
 * through restyle with a "common" entry, while the toast is looked up directly and replaces the
 * kit's toast as a whole.
 */
import { WHITE } from '@/pos/styles/themeSets';
import { caps, css, DIGITS, entryOf, FULL, RIGHT_TEXT, ROW, restyle } from '../notation';
import { ADDED_GREEN, RED } from '../tones';
import type { DrawnStyles, ToastSpec } from '../types';
import type { Family5 } from './shared';

/** In the recipe "desk", the fill of elements that float above the page. */
export const DESK_DARK = '#18181B';

export function summary(kit: DrawnStyles, { t, themeColors, whiteBox, shadowSm, bold, medium, regular }: Family5) {
  // "Common" holds only label, value and negative. Title, box, divider and the total styles have
  // to come from each look, so a new look must bring them all. Table sets its total at size 32 and
  // asks for it to be stacked, while calm (24) and desk (18) do not set that flag.
  restyle(kit.summary, kit.recipe, {
    common: {
      label: regular(13, themeColors.textMuted),
      value: medium(13, themeColors.text, DIGITS),
      negative: medium(13, RED, DIGITS),
    },
    calm: {
      box: css({ bg: WHITE, radius: t.radius.card, p: 18 }, shadowSm),
      title: bold(16, themeColors.text, { mb: 12 }),
      divider: css({ h: 1, bg: themeColors.divider, my: 4 }),
      totalLabel: bold(15, themeColors.text),
      totalValue: bold(24, themeColors.text, DIGITS, { tracking: -0.4 }),
    },
    table: {
      box: css(whiteBox, { radius: 8, p: 12 }),
      title: bold(11.5, themeColors.textMuted, caps(0.7), { mb: 10 }),
      value: medium(13, themeColors.text, RIGHT_TEXT, DIGITS),
      divider: css({ h: 0, lineTop: [1, themeColors.border], my: 6 }),
      totalLabel: bold(11.5, themeColors.textMuted, caps(0.8)),
      totalValue: bold(32, themeColors.text, DIGITS, { tracking: -1 }),
      totalStacked: true,
    },
    desk: {
      box: css(whiteBox, { radius: 8, p: 12 }, shadowSm),
      title: bold(13.5, themeColors.text, { mb: 12 }),
      label: regular(12.5, themeColors.textMuted),
      value: medium(12.5, themeColors.text, DIGITS),
      divider: css({ h: 1, bg: themeColors.divider, my: 3 }),
      totalLabel: bold(13.5, themeColors.text),
      totalValue: bold(18, themeColors.text, DIGITS),
    },
  });
}

export function toast(kit: DrawnStyles, { themeColors, accent, whiteBox, floatShadow }: Family5) {
  // In the table look the left line of 4 in green replaces one side of the white box's thin
  // border; the other three sides stay at 1.
  const recipeStyles = entryOf<ToastSpec>(kit.recipe, {
    calm: {
      box: css(ROW, { bg: WHITE, radius: FULL, px: 22, py: 14 }, floatShadow),
      fg: themeColors.text,
      icon: accent,
      size: 15,
    },
    table: {
      box: css(ROW, whiteBox, { radius: 6, lineLeft: [4, ADDED_GREEN], px: 16, py: 12 }),
      fg: themeColors.text,
      icon: ADDED_GREEN,
      size: 14,
    },
    desk: { box: css(ROW, { bg: DESK_DARK, radius: 8, px: 16, py: 11 }, floatShadow), fg: WHITE, icon: '#4ADE80', size: 13 },
  });
  // Without an entry for the recipe the kit keeps the toast it had. The row flag is added last, so
  // it holds for every look and the entries need not set it.
  if (recipeStyles) kit.toast = { ...recipeStyles, row: true };
}
