/*
 * Fills in the section, option, cart row and stepper styles for the calm, table and desk recipes.
 * Sections and options are looked up by recipe; rows and steppers by the theme's cartRow
 * component, whose looks are "airy", "tally" and "line". The shared whiteBox is the usual starting
 * point, and later css arguments adjust its radius, padding or fill.
 */
import { alpha } from '@/lib/look/colour';
import { CLEAR, FIELD_LINE, tinted, WHITE } from '@/pos/styles/themeSets';
import { boldText, CENTER_TEXT, CENTRED, CLIP, caps, css, DIGITS, EMPTY_STYLE, FULL, fill, ROW, restyle } from '../notation';
import { RED } from '../tones';
import type { DrawnStyles } from '../types';
import { DESK_GREY, type Family5, FIELD_BOX, TABLE_GREY } from './shared';

export function sections(kit: DrawnStyles, { t, themeColors, page, whiteBox, shadowSm, bold }: Family5) {
  restyle(kit.section, kit.recipe, {
    common: { gap: 10, pageBg: themeColors.pageBg, panelBg: themeColors.pageBg },
    calm: {
      card: css({ bg: WHITE, radius: t.radius.card, p: 16 }, shadowSm),
      title: bold(16, themeColors.text, { tracking: -0.2 }),
      inner: css({ bg: themeColors.subtle, radius: 14, line: [0] }),
      gap: 14,
      pageBg: page,
      panelBg: page,
    },
    table: {
      card: css(whiteBox, { radius: 8, p: 12 }),
      title: bold(11.5, themeColors.textMuted, caps(0.7)),
      inner: css(whiteBox, { bg: themeColors.subtle, radius: 6 }),
    },
    desk: {
      card: css(whiteBox, { radius: 8, p: 12 }, shadowSm),
      title: bold(13.5, themeColors.text),
      inner: css(whiteBox, { bg: '#FAFAFA', radius: 6 }),
    },
  });
}

export function options(kit: DrawnStyles, { themeColors, primary, accent, whiteBox, shadowCard, shadowSm }: Family5) {
  // A calm tile has a clear border of width 2 from the start, so choosing it only colours the
  // border and nothing moves by 2. Desk marks the choice with border and shadow and keeps the
  // label in the text colour. Its shadow is empty in themes whose shadows are not tinted, so the
  // border has to be enough by itself.
  restyle(kit.select, kit.recipe, {
    common: { labelActive: boldText(accent), iconActive: accent, radioOn: primary, filledActive: false },
    calm: {
      tile: css({ bg: WHITE, radius: 16, p: 14, line: [2, CLEAR] }, shadowSm),
      tileActive: css({ borderColor: primary, bg: tinted(primary, 0.05) }),
    },
    table: { tile: css(whiteBox, { radius: 6, p: 10 }), tileActive: css({ borderColor: primary, bg: alpha(primary, 0.06) }) },
    desk: {
      tile: css(whiteBox, { radius: 8, p: 10 }),
      tileActive: css({ borderColor: primary }, shadowCard),
      labelActive: boldText(themeColors.text),
      iconActive: primary,
    },
  });
}

export function cartRows(kit: DrawnStyles, { t, themeColors, k, primary, onP, wash, table, whiteBox, shadowSm, bold }: Family5) {
  // The compact note field of "tally" and "line", which differ only in radius. "Airy" builds its
  // own pill of height 40 and does not use this.
  const note = css(whiteBox, { h: 28, px: 8, fontSize: k(12) });
  restyle(kit.cartRow, t.components.cartRow, {
    common: { stacked: false, flush: true, failed: { borderColor: RED } },
    airy: {
      box: css({ bg: WHITE, radius: 18, p: 12 }, shadowSm),
      thumb: 56,
      thumbStyle: css({ radius: 14 }),
      name: bold(14.5, themeColors.text),
      total: bold(15.5, themeColors.text, DIGITS),
      note: css({ h: 40, radius: FULL, line: [0], bg: themeColors.subtle, px: 16, fontSize: k(12) }),
      noteFocused: css({ bg: WHITE, line: [1.5, alpha(primary, 0.4)] }),
      stacked: true,
      flush: false,
    },
    tally: {
      box: css({ py: 9, px: 2, lineBottom: [1, table.rule] }),
      thumb: 0,
      thumbStyle: EMPTY_STYLE,
      name: bold(13, themeColors.text),
      total: bold(14.5, themeColors.text, DIGITS),
      note: css(note, { radius: 4 }),
      layout: 'tally',
    },
    line: {
      box: css({ py: 9, lineBottom: [1, themeColors.divider] }),
      thumb: 36,
      thumbStyle: css({ radius: 6, line: [1, themeColors.border] }),
      name: bold(14, themeColors.text),
      total: bold(14, themeColors.text, DIGITS),
      note: css(note, { radius: 6 }),
      layout: 'inline',
    },
  });
  // The minimum width keeps the buttons in place while the number changes: qty(15, 32) reserves
  // 32, so going from 9 to 10 does not widen the stepper as long as both fit.
  const qty = (size: number, minW: number) => bold(size, themeColors.text, CENTER_TEXT, DIGITS, { minW });
  // "Common" leaves the plus button without a style of its own, so in "tally" and "line" it looks
  // like the minus button; "airy" fills it with primary. In "tally" the buttons have no radius,
  // and the clipped track rounds the outer corners. Its qtyBox height of 26 has to follow the
  // button size.
  restyle(kit.stepper, t.components.cartRow, {
    common: { plus: EMPTY_STYLE, plusFg: themeColors.text, danger: RED },
    airy: {
      size: 34,
      track: css(ROW, { bg: themeColors.subtle, radius: FULL, p: 3 }),
      button: css(CENTRED, { square: 34, radius: FULL, bg: WHITE }, shadowSm),
      buttonPressed: fill(wash(0)),
      plus: fill(primary),
      plusFg: onP,
      qty: qty(15, 32),
      iconSize: 15,
    },
    tally: {
      size: 26,
      track: css(ROW, FIELD_BOX, { radius: 6 }, CLIP),
      button: css(CENTRED, { square: 26, bg: WHITE }),
      buttonPressed: fill(TABLE_GREY),
      qty: qty(13, 28),
      qtyBox: css(CENTRED, { h: 26, minW: 32, lineLeft: [1], lineRight: [1], borderColor: FIELD_LINE, bg: table.zebra }),
      iconSize: 13,
    },
    line: {
      size: 24,
      track: css(ROW, whiteBox, { radius: 6 }, shadowSm),
      button: css(CENTRED, { square: 24, radius: 5 }),
      buttonPressed: fill(DESK_GREY),
      qty: qty(12.5, 24),
      iconSize: 12,
    },
  });
}
