/*
 * Fills in the section, option, cart row and stepper styles of an order kit for the looks of
 * glass, paper and bubbles. Each function builds a map of looks with a "common" entry and hands it
 * to restyle along with the key that picks the look. Nothing is returned, because the result lives
 * in the kit that was passed in. Sections and options go by the kit's recipe, while cart rows and
 * steppers go by the theme's cartRow component, so one theme can mix them.
 */
import { alpha } from '@/lib/look/colour';
import { CLEAR, WHITE } from '@/pos/styles/themeSets';
import { boldText, CENTER_TEXT, CENTRED, CLIP, caps, css, DIGITS, EMPTY_STYLE, FULL, fill, ROW, restyle } from '../notation';
import { RED } from '../tones';
import type { DrawnStyles } from '../types';
import { type Family4, GLASS_BORDER, whiteAlpha } from './shared';

export function sections(kit: DrawnStyles, family: Family4) {
  const { t, themeColors, glass, paper, rule, dashedPaper, softBorder, pastel, shadowSm, bold } = family;
  const radius = t.radius.card;
  // Paper names its own gap (2, against 14) and page fill, so a new value in "common" for these
  // two does not change the paper look.
  restyle(kit.section, kit.recipe, {
    common: { gap: 14, pageBg: CLEAR },
    glass: {
      card: css({ bg: glass.fill, radius, p: 16 }, GLASS_BORDER, shadowSm),
      title: bold(16, themeColors.text, { tracking: -0.2 }),
      inner: css({ bg: whiteAlpha(0.62), radius: 14 }, GLASS_BORDER),
      panelBg: whiteAlpha(0.42),
    },
    paper: {
      card: css({ bg: paper, lineTop: [1], borderColor: rule, borderStyle: 'dashed', radius: 0, pt: 12, pb: 12, px: 2 }),
      title: bold(12, rule, caps(1.6)),
      inner: css(dashedPaper, { borderColor: themeColors.border }),
      gap: 2,
      pageBg: paper,
      panelBg: paper,
    },
    bubble: {
      card: css({ bg: WHITE, radius, p: 16 }, softBorder),
      title: bold(16, themeColors.text),
      inner: css({ bg: pastel(0), radius: 20, line: [0] }),
      panelBg: WHITE,
    },
  });
}

export function options(kit: DrawnStyles, { themeColors, primary, rule, dashedPaper, softBorder, pastel, deep }: Family4) {
  // The active styles are partial and count on the tile style beneath them. Glass and bubble
  // change just the fill and border colour, so the border keeps its width of 1 or 2 and the
  // content does not shift. Paper tiles are dashed, so the active style has to name "solid"
  // itself, and its border grows from 1 to 2.
  restyle(kit.select, kit.recipe, {
    common: { radioOn: primary, filledActive: false },
    glass: {
      tile: css({ bg: whiteAlpha(0.6), radius: 14, p: 12 }, GLASS_BORDER),
      tileActive: css({ bg: alpha(primary, 0.12), borderColor: primary }),
      labelActive: boldText(primary),
      iconActive: primary,
    },
    paper: {
      tile: css(dashedPaper, { p: 10 }),
      tileActive: css({ borderStyle: 'solid', borderWidth: 2, bg: themeColors.subtle }),
      labelActive: boldText(rule, { textDecorationLine: 'underline' }),
      iconActive: rule,
      radioOn: rule,
    },
    bubble: {
      tile: css({ bg: WHITE, radius: 20, p: 14 }, softBorder),
      tileActive: css({ bg: pastel(0), borderColor: primary }),
      labelActive: boldText(deep),
      iconActive: deep,
    },
  });
}

export function cartRows(kit: DrawnStyles, family: Family4) {
  const { t, themeColors, k, primary, onP, paper, rule, ruleSoft, softBorder, pastel, deep } = family;
  const { gradient, onGradient, bold, regular } = family;
  // The shared start of the note field. Later arguments of css replace these values: "tape" turns
  // the pill of height 40 into a flat field of height 30 with just a bottom line, and its
  // noteFocused then recolours that one line.
  const note = css({ h: 40, radius: FULL, px: 14, fontSize: k(12) });
  restyle(kit.cartRow, t.components.cartRow, {
    common: { name: bold(15, themeColors.text), failed: { borderColor: RED }, hard: false },
    glass: {
      box: css({ bg: whiteAlpha(0.66), radius: 16, p: 12 }, GLASS_BORDER),
      thumb: 56,
      thumbStyle: css({ radius: FULL }),
      total: bold(16, themeColors.text, DIGITS),
      note: css(note, fill(whiteAlpha(0.7)), GLASS_BORDER),
      stacked: true,
    },
    tape: {
      box: css({ py: 8 }),
      thumb: 0,
      thumbStyle: EMPTY_STYLE,
      name: bold(13, rule, caps()),
      total: bold(14, rule, DIGITS),
      unit: regular(12, themeColors.textMuted, DIGITS),
      note: css(note, { h: 30, radius: 0, line: [0], lineBottom: [1, ruleSoft], bg: CLEAR, px: 0 }),
      noteFocused: { borderBottomColor: rule },
      leader: css({ flex: 1, lineBottom: [1], borderColor: ruleSoft, borderStyle: 'dotted', mx: 6, mb: 4, minW: 12 }),
      stacked: false,
    },
    bubble: {
      box: css({ bg: WHITE, radius: 22, p: 12 }, softBorder),
      thumb: 56,
      thumbStyle: css({ radius: FULL }, softBorder),
      total: bold(16, deep, DIGITS),
      note: css(note, fill(WHITE), softBorder),
      stacked: true,
    },
  });
  // The stepper uses the same key as the row, so the two stay in one look. In each look "size"
  // repeats the button's "square" (36, 28 or 38), so change both together. A pressed "tape" button
  // swaps its colours: the fill becomes the rule colour and the sign becomes the paper colour,
  // which keeps the sign visible.
  restyle(kit.stepper, t.components.cartRow, {
    common: { danger: RED, hard: false },
    glass: {
      size: 36,
      track: css(ROW, { bg: whiteAlpha(0.8), radius: FULL, p: 3 }, GLASS_BORDER),
      button: css(CENTRED, { square: 36, radius: FULL }, CLIP),
      buttonPressed: fill(alpha(primary, 0.12)),
      plus: fill(primary),
      plusFg: onGradient,
      plusGradient: gradient,
      qty: bold(15, themeColors.text, CENTER_TEXT, DIGITS, { minW: 32 }),
      iconSize: 15,
    },
    tape: {
      size: 28,
      button: css(CENTRED, { square: 28, radius: 0, line: [1, rule], bg: paper }),
      buttonPressed: fill(rule),
      plus: EMPTY_STYLE,
      plusFg: rule,
      fg: rule,
      fgPressed: paper,
      qty: bold(14, rule, CENTER_TEXT, DIGITS, { minW: 30 }),
      iconSize: 13,
    },
    bubble: {
      size: 38,
      button: css(CENTRED, { square: 38, radius: FULL, bg: pastel(0) }, softBorder),
      buttonPressed: css({ scale: 0.9 }),
      plus: css({ bg: primary, borderColor: primary }),
      plusFg: onP,
      qty: bold(16, deep, CENTER_TEXT, DIGITS, { minW: 34 }),
      iconSize: 16,
    },
  });
}
