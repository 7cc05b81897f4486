import { alpha } from '@/lib/look/colour';
import { CLEAR, WHITE } from '@/pos/styles/themeSets';
import { CENTRED, CLIP, caps, css, DIGITS, EMPTY_STYLE, FULL, fill, MIDDLE, ROW, restyle, strong } from '../notation';
import { RED } from '../tones';
import type { DrawnStyles } from '../types';
import { type Family4, frost, RIM } from './shared';

export function sections(kit: DrawnStyles, shared: Family4) {
  const { t, c, glass, paper, rule, slip, puffy, pastel, shadowSm, bold } = shared;
  const radius = t.radius.card;
  restyle(kit.section, kit.recipe, {
    common: { gap: 14, pageBg: CLEAR },
    glass: {
      card: css({ bg: glass.fill, radius, p: 16 }, RIM, shadowSm),
      title: bold(16, c.text, { tracking: -0.2 }),
      inner: css({ bg: frost(0.62), radius: 14 }, RIM),
      panelBg: frost(0.42),
    },
    paper: {
      card: css({ bg: paper, lineTop: [1], borderColor: rule, borderStyle: 'dashed', radius: 0, pt: 12, pb: 12, px: 2 }),
      title: bold(12, rule, caps(1.6)),
      inner: css(slip, { borderColor: c.border }),
      gap: 2,
      pageBg: paper,
      panelBg: paper,
    },
    bubble: {
      card: css({ bg: WHITE, radius, p: 16 }, puffy),
      title: bold(16, c.text),
      inner: css({ bg: pastel(0), radius: 20, line: [0] }),
      panelBg: WHITE,
    },
  });
}

export function options(kit: DrawnStyles, { c, primary, rule, slip, puffy, pastel, deep }: Family4) {
  restyle(kit.select, kit.recipe, {
    common: { radioOn: primary, filledActive: false },
    glass: {
      tile: css({ bg: frost(0.6), radius: 14, p: 12 }, RIM),
      tileActive: css({ bg: alpha(primary, 0.12), borderColor: primary }),
      labelActive: strong(primary),
      iconActive: primary,
    },
    paper: {
      tile: css(slip, { p: 10 }),
      tileActive: css({ borderStyle: 'solid', borderWidth: 2, bg: c.subtle }),
      labelActive: strong(rule, { textDecorationLine: 'underline' }),
      iconActive: rule,
      radioOn: rule,
    },
    bubble: {
      tile: css({ bg: WHITE, radius: 20, p: 14 }, puffy),
      tileActive: css({ bg: pastel(0), borderColor: primary }),
      labelActive: strong(deep),
      iconActive: deep,
    },
  });
}

export function cartRows(kit: DrawnStyles, shared: Family4) {
  const { t, c, k, primary, onP, paper, rule, ruleSoft, puffy, pastel, deep, gradient, onGradient, bold, regular } = shared;
  const note = css({ h: 40, radius: FULL, px: 14, fontSize: k(12) });
  restyle(kit.cartRow, t.components.cartRow, {
    common: { name: bold(15, c.text), failed: { borderColor: RED }, hard: false },
    glass: {
      box: css({ bg: frost(0.66), radius: 16, p: 12 }, RIM),
      thumb: 56,
      thumbStyle: css({ radius: FULL }),
      total: bold(16, c.text, DIGITS),
      note: css(note, fill(frost(0.7)), RIM),
      stacked: true,
    },
    tape: {
      box: css({ py: 8 }),
      thumb: 0,
      thumbStyle: EMPTY_STYLE,
      name: bold(13, rule, caps()),
      total: bold(14, rule, DIGITS),
      unit: regular(12, c.textMuted, DIGITS),
      note: css(note, { h: 30, radius: 0, line: [0], lineBottom: [1, ruleSoft], bg: CLEAR, px: 0 }),
      noteFocused: { borderBottomColor: rule },
      leader: css({ flex: 1, lineBottom: [1], borderColor: ruleSoft, borderStyle: 'dotted', mx: 6, mb: 4, minW: 12 }),
      stacked: false,
    },
    bubble: {
      box: css({ bg: WHITE, radius: 22, p: 12 }, puffy),
      thumb: 56,
      thumbStyle: css({ radius: FULL }, puffy),
      total: bold(16, deep, DIGITS),
      note: css(note, fill(WHITE), puffy),
      stacked: true,
    },
  });
  restyle(kit.stepper, t.components.cartRow, {
    common: { danger: RED, hard: false },
    glass: {
      size: 36,
      track: css(ROW, { bg: frost(0.8), radius: FULL, p: 3 }, RIM),
      button: css(CENTRED, { square: 36, radius: FULL }, CLIP),
      buttonPressed: fill(alpha(primary, 0.12)),
      plus: fill(primary),
      plusFg: onGradient,
      plusGradient: gradient,
      qty: bold(15, c.text, MIDDLE, DIGITS, { minW: 32 }),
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
      qty: bold(14, rule, MIDDLE, DIGITS, { minW: 30 }),
      iconSize: 13,
    },
    bubble: {
      size: 38,
      button: css(CENTRED, { square: 38, radius: FULL, bg: pastel(0) }, puffy),
      buttonPressed: css({ scale: 0.9 }),
      plus: css({ bg: primary, borderColor: primary }),
      plusFg: onP,
      qty: bold(16, deep, MIDDLE, DIGITS, { minW: 34 }),
      iconSize: 16,
    },
  });
}
