/*
 * Restyles the keypad, the pay button and the sheet of an existing kit. Each function picks its
 * look by its own component setting in the theme, not by the kit's recipe, so a theme can combine
 * an adder keypad with a bubble sheet. The tables share one shape: a common part and three named
 * looks. Nothing is returned; the work is done on the kit's own blocks. The sheet also reads the
 * kit's overlay colour, so the colours must be set before it is called.
 */
import { alpha } from '@/lib/look/colour';
import { payColours } from '@/pos/styles/order/base/look';
import { type Family4, GLASS_BORDER, whiteAlpha } from '@/pos/styles/order/family4/shared';
import {
  boldText,
  CENTRED,
  CLIP,
  caps,
  css,
  DIGITS,
  FULL,
  fill,
  ROW,
  ROW_CENTRED,
  restyle,
  WITHOUT_SHADOW,
} from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { GREEN } from '@/pos/styles/order/tones';
import { CLEAR, GLASS_EDGE, WHITE } from '@/pos/styles/themeSets';
import { DEEP_RED } from '../tones';

/**
 * The names of the looks differ from the recipe names: the paper-like keypad is called adder here,
 * and a theme has to use that name to get it.
 */
export function keypad(kit: OrderStyleKit, family: Family4) {
  const { t, themeColors, k, primary, onP, page, paper, rule, dashedPaper, softBorder, pastel, shadowSm, bold, medium } = family;
  // The first part of the input style in all three looks, which then add only the box around the
  // text.
  const input = boldText(themeColors.text, DIGITS);
  // The common part colours the active chip with primary; adder lists its own chip colours because
  // it is drawn in rule and paper throughout. The pressed adder key goes from a bottom line of 4
  // to one of 1 and moves down by the same 3, so it looks pushed in. The dashed chips turn solid
  // when active.
  restyle(kit.keypad, t.components.keypad, {
    common: {
      chipActive: css({ bg: primary, borderColor: primary }),
      chipTextActive: { color: onP },
      changeOkFg: GREEN,
      changeShortFg: DEEP_RED,
      hard: false,
    },
    glass: {
      panel: css({ bg: whiteAlpha(0.55), radius: 18, p: 14 }, GLASS_BORDER, shadowSm),
      key: css({ h: 54, radius: 14, bg: whiteAlpha(0.8) }, GLASS_BORDER),
      keyPressed: fill(alpha(primary, 0.18)),
      keyText: medium(22, themeColors.text, DIGITS),
      chip: css({ radius: FULL, h: 40, px: 16, bg: whiteAlpha(0.8) }, GLASS_BORDER),
      input: css(input, { radius: 14, bg: whiteAlpha(0.85) }, GLASS_BORDER),
      change: css({ radius: 14, line: [1] }),
      changeOk: css({ bg: 'rgba(220,252,231,0.8)', borderColor: GLASS_EDGE }),
      changeShort: css({ bg: 'rgba(254,226,226,0.8)', borderColor: GLASS_EDGE }),
    },
    adder: {
      panel: css({ bg: page, radius: 0, p: 12, line: [1, rule] }),
      key: css({ h: 50, radius: 0, bg: paper, line: [1, rule], lineBottom: [4] }),
      keyPressed: css({ lineBottom: [1], down: 3 }),
      keyText: bold(20, rule, DIGITS),
      chip: css(dashedPaper, { h: 34, px: 10 }),
      chipActive: css({ bg: rule, borderStyle: 'solid' }),
      chipText: bold(12, rule, DIGITS),
      chipTextActive: { color: paper },
      input: css(input, { radius: 0, line: [0, rule], lineBottom: [2], bg: CLEAR }),
      inputFont: k(28),
      change: css({ radius: 0, line: [0], lineTop: [1, rule, 'dashed'], px: 2 }),
      changeOk: fill(CLEAR),
      changeShort: fill(CLEAR),
      changeOkFg: rule,
      changeFont: k(28),
      title: bold(11, rule, caps(1.6)),
      clear: bold(12, themeColors.textMuted, { textDecorationLine: 'underline' }),
    },
    bubble: {
      panel: css({ bg: pastel(0), radius: 28, p: 16 }, softBorder),
      key: css({ square: 60, radius: FULL, alignSelf: 'center', line: [2, whiteAlpha(0.95)] }, shadowSm),
      // Colours the digits in groups of three: 1 to 3 give pastel(1), 4 to 6 pastel(2) and 7 to 9
      // pastel(3). For example, 5 / 3 is 1.67, which rounds up to 2. The pattern accepts exactly
      // one digit from 1 to 9, so '0', '00' and keys with a word or sign are white. pastel(0) is
      // left to the panel behind the keys.
      keyFor: (label) => fill(/^[1-9]$/.test(String(label)) ? pastel(Math.ceil(Number(label) / 3)) : WHITE),
      keyPressed: css({ scale: 0.9 }),
      keyText: bold(22, themeColors.text, DIGITS),
      gap: 10,
      chip: css({ radius: FULL, h: 44, px: 16, bg: WHITE }, softBorder),
      input: css(input, { radius: FULL, bg: WHITE }, softBorder),
      change: css({ radius: FULL, px: 22, line: [2] }),
      changeOk: css({ bg: '#DCFCE7', borderColor: '#86EFAC' }),
      changeShort: css({ bg: '#FFE4E6', borderColor: '#FDA4AF' }),
      changeShortFg: '#BE123C',
    },
  });
}

/**
 * The names here are gradient, printed and bubble, again separate from the recipe names.
 */
export function payButton(kit: OrderStyleKit, family: Family4) {
  const { t, themeColors, primary, onP, page, paper, gradient, onGradient, ornament, shadowCard, edgeOf, bold } = family;
  // Only the printed look uses the pay colours; the other two are filled with primary.
  const pay = payColours(family);
  // Icons are off in the common part and only the gradient look turns them on. Printed sets its
  // row to start at the left, so that label, joiner and amount follow each other like a line of
  // text. The gradient and bubble buttons have a shadow, so their disabled styles must remove it
  // as well as change the fill; printed has none and needs the fill alone.
  restyle(kit.pay, t.components.payButton, {
    common: { showIcon: false, disabledFg: WHITE, hard: false },
    gradient: {
      button: css({ h: 60, radius: t.radius.card, bg: primary, px: 20 }, CLIP, shadowCard),
      label: bold(17, onGradient),
      amount: bold(19, onGradient, DIGITS),
      icon: onGradient,
      showIcon: true,
      gradient,
      footer: css({ bg: CLEAR, p: 14 }),
      disabled: css(fill('#DCD9E8'), WITHOUT_SHADOW),
      pressed: css({ opacity: 0.92, scale: 0.99 }),
    },
    printed: {
      button: css({ h: 64, radius: 0, bg: pay.fill, px: 18 }),
      layout: css(ROW, { justifyContent: 'flex-start' }),
      label: bold(17, pay.fg, caps(2)),
      amount: bold(19, pay.fg, DIGITS),
      icon: pay.fg,
      text: 'Pay',
      joiner: '▸',
      joinerStyle: bold(17, pay.fg, { mx: 10 }),
      footer: css({ bg: page, px: 12, pb: 12, pt: 0 }),
      edgeAbove: edgeOf(paper, 8, { side: 'bottom' }),
      disabled: fill(themeColors.mutedBg),
      disabledFg: themeColors.track,
      pressed: { opacity: 0.85 },
    },
    bubble: {
      button: css({ h: 60, radius: FULL, bg: primary, px: 24, line: [3, whiteAlpha(0.75)] }, shadowCard),
      layout: ROW_CENTRED,
      label: bold(17, onP),
      amount: bold(17, onP, DIGITS, { ml: 10 }),
      icon: onP,
      ornament,
      ornamentStyle: bold(14, onP, { mx: 8, opacity: 0.9 }),
      footer: css({ bg: WHITE, p: 14 }),
      disabled: css({ bg: '#F3D9E5', borderColor: WHITE }, WITHOUT_SHADOW),
      pressed: css({ scale: 0.97 }),
    },
  });
}

/**
 * The looks are glass, paper and bubble. Paper sets a torn-off kind of edge through edgeOf where
 * the other two set a handle.
 */
export function sheet(kit: OrderStyleKit, family: Family4) {
  const { t, themeColors, primary, glass, paper, rule, dashedPaper, solidPaper, softBorder, pastel, softLine, deep } = family;
  const { shadowCard, shadowSm, edgeOf, bold } = family;
  // Holds what the glass and bubble handles have in common; each adds its size and colour.
  const handle = css({ alignSelf: 'center', radius: FULL, mt: 10 });
  // closeLabel is null for all three looks, so their close buttons are squares with room for an
  // icon only. The bubble header edge uses pastel(0), the same colour as the header fill, so the
  // edge reads as part of the header. Change both together. On a phone the bubble panel drops its
  // line of 3 on all sides and keeps it at the top, where the rounded corners still show.
  restyle(kit.sheet, t.components.sheet, {
    common: { closeLabel: null, overlay: kit.colors.overlay, hard: false },
    glass: {
      panel: css({ bg: whiteAlpha(0.97), radius: 24 }, GLASS_BORDER, shadowCard),
      panelPhone: css({ radius: 0, topRadius: 24 }),
      header: fill(CLEAR),
      body: fill(CLEAR),
      footer: css({ bg: whiteAlpha(0.7), lineTop: [1, themeColors.divider] }),
      title: bold(20, themeColors.text, { tracking: -0.3 }),
      handle: css(handle, { w: 40, h: 5, bg: alpha(primary, 0.3) }),
      close: css(CENTRED, { square: 40, radius: FULL, bg: glass.strong, line: [1, themeColors.border] }),
      closeFg: themeColors.text,
      listItem: css({ bg: whiteAlpha(0.8), radius: 16, p: 14 }, GLASS_BORDER, shadowSm),
    },
    paper: {
      panel: css({ bg: paper, radius: 0, line: [0] }),
      panelPhone: css({ radius: 0 }),
      header: css({ bg: paper, lineBottom: [1, rule, 'dashed'] }),
      body: fill(paper),
      footer: css({ bg: paper, lineTop: [1, rule, 'dashed'] }),
      title: bold(15, rule, caps(2)),
      close: css(CENTRED, solidPaper, { square: 34 }),
      closeFg: rule,
      listItem: css(dashedPaper, { p: 12 }),
      edge: edgeOf(paper, 8),
    },
    bubble: {
      panel: css({ bg: WHITE, radius: 32, line: [3, softLine] }, shadowCard),
      panelPhone: css({ radius: 0, topRadius: 32, line: [0], lineTop: [3] }),
      header: fill(pastel(0)),
      body: fill(WHITE),
      footer: fill(pastel(0)),
      title: bold(19, themeColors.text),
      handle: css(handle, { w: 48, h: 6, bg: softLine }),
      close: css(CENTRED, { square: 40, radius: FULL, bg: WHITE }, softBorder),
      closeFg: deep,
      listItem: css({ bg: WHITE, radius: 22, p: 14 }, softBorder),
      headerEdge: edgeOf(pastel(0), 12),
    },
  });
}
