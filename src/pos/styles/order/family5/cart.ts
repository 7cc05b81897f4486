import { alpha } from '@/lib/look/colour';
import { CLEAR, FIELD_LINE, tinted, WHITE } from '@/pos/styles/themeSets';
import { CENTRED, CLIP, caps, css, DIGITS, EMPTY_STYLE, FULL, fill, MIDDLE, ROW, restyle, strong } from '../notation';
import { RED } from '../tones';
import type { DrawnStyles } from '../types';
import { type Family5, FIELD, GREY, ZINC } from './shared';

export function sections(kit: DrawnStyles, { t, c, page, pane, shadowSm, bold }: Family5) {
  restyle(kit.section, kit.recipe, {
    common: { gap: 10, pageBg: c.pageBg, panelBg: c.pageBg },
    calm: {
      card: css({ bg: WHITE, radius: t.radius.card, p: 16 }, shadowSm),
      title: bold(16, c.text, { tracking: -0.2 }),
      inner: css({ bg: c.subtle, radius: 14, line: [0] }),
      gap: 14,
      pageBg: page,
      panelBg: page,
    },
    table: {
      card: css(pane, { radius: 8, p: 12 }),
      title: bold(11.5, c.textMuted, caps(0.7)),
      inner: css(pane, { bg: c.subtle, radius: 6 }),
    },
    desk: {
      card: css(pane, { radius: 8, p: 12 }, shadowSm),
      title: bold(13.5, c.text),
      inner: css(pane, { bg: '#FAFAFA', radius: 6 }),
    },
  });
}

export function options(kit: DrawnStyles, { c, primary, accent, pane, shadowCard, shadowSm }: Family5) {
  restyle(kit.select, kit.recipe, {
    common: { labelActive: strong(accent), iconActive: accent, radioOn: primary, filledActive: false },
    calm: {
      tile: css({ bg: WHITE, radius: 16, p: 14, line: [2, CLEAR] }, shadowSm),
      tileActive: css({ borderColor: primary, bg: tinted(primary, 0.05) }),
    },
    table: { tile: css(pane, { radius: 6, p: 10 }), tileActive: css({ borderColor: primary, bg: alpha(primary, 0.06) }) },
    desk: {
      tile: css(pane, { radius: 8, p: 10 }),
      tileActive: css({ borderColor: primary }, shadowCard),
      labelActive: strong(c.text),
      iconActive: primary,
    },
  });
}

export function cartRows(kit: DrawnStyles, { t, c, k, primary, onP, wash, table, pane, shadowSm, bold }: Family5) {
  const note = css(pane, { h: 28, px: 8, fontSize: k(12) });
  restyle(kit.cartRow, t.components.cartRow, {
    common: { stacked: false, flush: true, failed: { borderColor: RED } },
    airy: {
      box: css({ bg: WHITE, radius: 18, p: 12 }, shadowSm),
      thumb: 56,
      thumbStyle: css({ radius: 14 }),
      name: bold(14.5, c.text),
      total: bold(15.5, c.text, DIGITS),
      note: css({ h: 40, radius: FULL, line: [0], bg: c.subtle, px: 16, fontSize: k(12) }),
      noteFocused: css({ bg: WHITE, line: [1.5, alpha(primary, 0.4)] }),
      stacked: true,
      flush: false,
    },
    tally: {
      box: css({ py: 9, px: 2, lineBottom: [1, table.rule] }),
      thumb: 0,
      thumbStyle: EMPTY_STYLE,
      name: bold(13, c.text),
      total: bold(14.5, c.text, DIGITS),
      note: css(note, { radius: 4 }),
      layout: 'tally',
    },
    line: {
      box: css({ py: 9, lineBottom: [1, c.divider] }),
      thumb: 36,
      thumbStyle: css({ radius: 6, line: [1, c.border] }),
      name: bold(14, c.text),
      total: bold(14, c.text, DIGITS),
      note: css(note, { radius: 6 }),
      layout: 'inline',
    },
  });
  const qty = (size: number, minW: number) => bold(size, c.text, MIDDLE, DIGITS, { minW });
  restyle(kit.stepper, t.components.cartRow, {
    common: { plus: EMPTY_STYLE, plusFg: c.text, danger: RED },
    airy: {
      size: 34,
      track: css(ROW, { bg: c.subtle, radius: FULL, p: 3 }),
      button: css(CENTRED, { square: 34, radius: FULL, bg: WHITE }, shadowSm),
      buttonPressed: fill(wash(0)),
      plus: fill(primary),
      plusFg: onP,
      qty: qty(15, 32),
      iconSize: 15,
    },
    tally: {
      size: 26,
      track: css(ROW, FIELD, { radius: 6 }, CLIP),
      button: css(CENTRED, { square: 26, bg: WHITE }),
      buttonPressed: fill(GREY),
      qty: qty(13, 28),
      qtyBox: css(CENTRED, { h: 26, minW: 32, lineLeft: [1], lineRight: [1], borderColor: FIELD_LINE, bg: table.zebra }),
      iconSize: 13,
    },
    line: {
      size: 24,
      track: css(ROW, pane, { radius: 6 }, shadowSm),
      button: css(CENTRED, { square: 24, radius: 5 }),
      buttonPressed: fill(ZINC),
      qty: qty(12.5, 24),
      iconSize: 12,
    },
  });
}
