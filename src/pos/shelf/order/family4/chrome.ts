/*
 * Restyles the top bar, the navigation and the category tabs of an existing kit. The first two are
 * both chosen by the theme's topBar setting, so they always change as a pair, while the tabs
 * follow categoryTabs and call their paper-like look ticket. The rule for the "all" key and the
 * helper for active colours come from the base styles, which keeps both layers in step. Each
 * function alters the kit and returns nothing.
 */
import { alpha } from '@/lib/look/colour';
import { type Family4, GLASS_BORDER, whiteAlpha } from '@/pos/styles/order/family4/shared';
import {
  boldText,
  CENTER_TEXT,
  CENTRED,
  CLIP,
  caps,
  css,
  DIGITS,
  EMPTY_STYLE,
  FULL,
  fill,
  ROW_CENTRED,
  restyle,
} from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { CLEAR, GLASS_EDGE, WHITE } from '@/pos/styles/themeSets';
import { placeOf } from '@/pos/theme/readers';
import { isAllCategories } from '../base/controls';
import { activeColours } from '../base/navigation';

/**
 * The paper and bubble looks end in a shaped edge, made with the same colour as the bar's fill; if
 * one of the two changes, the seam between them shows.
 */
export function topBar(kit: OrderStyleKit, family: Family4) {
  const { t, themeColors, primary, web, glass, paper, rule, solidPaper, softBorder, pastel, deep } = family;
  const { shadowSm, edgeOf, regular } = family;
  // Gives a CSS value only on the web and only for a blur other than 0: a blur of 12 becomes
  // 'blur(12px)'. In all other cases the result is null.
  const blur = web && t.glass?.blur ? `blur(${t.glass.blur}px)` : null;
  // Spreading a null blur adds no keys, so native platforms never see the filter properties. Both
  // spellings are set because some WebKit browsers know only the prefixed one. They are added
  // outside css as plain style keys.
  restyle(kit.topBar, t.components.topBar, {
    common: { subtitle: regular(12, themeColors.textMuted), iconColor: themeColors.text, iconColorPressed: themeColors.text },
    glass: {
      bar: {
        ...css({ bg: glass.fill, lineBottom: [1, GLASS_EDGE] }),
        ...(blur && { backdropFilter: blur, WebkitBackdropFilter: blur }),
      },
      title: boldText(themeColors.text, { tracking: -0.4 }),
      titleSize: 22,
      iconButton: css(CENTRED, { bg: glass.strong, square: 44, radius: FULL }, GLASS_BORDER, shadowSm),
      iconButtonPressed: fill(alpha(primary, 0.16)),
      paddingV: 14,
    },
    paper: {
      bar: fill(paper),
      title: boldText(rule, caps(1.6)),
      titleSize: 18,
      subtitle: regular(11, themeColors.textMuted, caps(0.6)),
      iconButton: css(CENTRED, solidPaper, { square: 40 }),
      iconButtonPressed: fill(themeColors.track),
      paddingV: 12,
      edge: edgeOf(paper, 7),
    },
    bubble: {
      bar: fill(pastel(0)),
      title: boldText(themeColors.text, { tracking: -0.2 }),
      titleSize: 22,
      iconButton: css(CENTRED, { bg: WHITE, square: 46, radius: FULL }, softBorder, shadowSm),
      iconButtonPressed: css({ bg: pastel(1), scale: 0.94 }),
      iconColor: deep,
      paddingV: 16,
      edge: edgeOf(pastel(0), 12),
    },
  });
}

/**
 * Chosen by the same topBar setting as the bar at the top, so a new look has to be added to both
 * tables under one name.
 */
export function navigation(kit: OrderStyleKit, family: Family4) {
  const { t, themeColors, primary, paper, rule, pastel, softLine, deep, gradient, onGradient, shadowSm, edgeOf } = family;
  // The common label. Paper extends it with caps and a size of 9, so a change of font here reaches
  // paper too.
  const label = css({ fontFamily: 'Lato-Regular', fontSize: 10, color: themeColors.textMuted }, CENTER_TEXT);
  // The idle paper entry already has a dashed line in the CLEAR colour, so activating it only
  // needs a border colour and nothing moves. Bubble leaves itemActive empty because its mark is
  // the small bubble, which reserves a line of 2 in the same way. The two looks with an edge also
  // raise the rail with zIndex 3, above siblings that have a lower one.
  restyle(kit.nav, t.components.topBar, {
    common: { barHeight: 70, label, icon: themeColors.textMuted, hardActive: false },
    glass: {
      bar: css({ bg: whiteAlpha(0.82), lineTop: [1, GLASS_EDGE], topRadius: 22 }, shadowSm),
      rail: css({ bg: whiteAlpha(0.6), lineRight: [1, GLASS_EDGE] }),
      item: css(CENTRED, { py: 8, radius: 16 }, CLIP),
      itemActive: fill(primary),
      gradient,
      ...activeColours(onGradient),
    },
    paper: {
      bar: fill(paper),
      barHeight: 66,
      rail: css({ bg: paper, zIndex: 3 }),
      item: css(CENTRED, { py: 7, line: [1, CLEAR, 'dashed'] }),
      itemActive: { borderColor: rule },
      icon: themeColors.faint,
      label: css(label, caps(0.6), { fontSize: 9 }),
      ...activeColours(rule),
      edge: edgeOf(paper, 7),
    },
    bubble: {
      bar: fill(WHITE),
      rail: css({ bg: WHITE, zIndex: 3 }),
      item: css(CENTRED, { py: 6, radius: FULL }),
      itemActive: EMPTY_STYLE,
      ...activeColours(deep),
      edge: edgeOf(WHITE, 9),
      bubble: css(CENTRED, { w: 50, h: 32, radius: FULL, line: [2, CLEAR] }),
      bubbleActive: css({ bg: pastel(0), borderColor: softLine }),
    },
  });
}

export function tabs(kit: OrderStyleKit, family: Family4) {
  const { t, themeColors, primary, onP, glass, paper, rule, dashedPaper, softBorder, pastel } = family;
  const { gradient, onGradient, ornament, shadowSm, bold, medium, regular } = family;
  // hueFill is switched off for all three looks, because the base styles turn it on whenever the
  // theme has a palette. Bubble colours its tabs through softFill instead. An active ticket tab
  // changes its dashed border to a solid one and swaps its colours: paper text on a rule fill.
  restyle(kit.tabs, t.components.categoryTabs, {
    common: { hueFill: false },
    glass: {
      height: [52, 56],
      strip: css({ bg: glass.fill, radius: FULL, p: 5 }, GLASS_BORDER, shadowSm),
      tab: css(CENTRED, { px: 20, radius: FULL, mr: 4 }),
      tabActive: fill(primary),
      label: medium(14, themeColors.textMuted),
      labelActive: boldText(onGradient),
      gradient,
      inset: 10,
    },
    ticket: {
      height: [40, 44],
      tab: css(ROW_CENTRED, dashedPaper, { px: 12, mr: 8 }),
      tabActive: css({ bg: rule, borderStyle: 'solid' }),
      label: bold(11, rule, caps(1.2)),
      labelActive: { color: paper },
      index: regular(10, themeColors.textMuted, DIGITS, { mr: 6 }),
      indexActive: { color: themeColors.faint },
      inset: 0,
    },
    bubble: {
      height: [50, 54],
      tab: css(ROW_CENTRED, { px: 18, mr: 10, radius: FULL, bg: WHITE }, softBorder),
      tabActive: css({ bg: primary, borderColor: primary }, shadowSm),
      label: bold(14, themeColors.text),
      labelActive: { color: onP },
      // The "all" tab is white and skips placeOf, since its key names no category; an empty or
      // missing key is treated the same way. Other tabs take the pastel that belongs to their
      // place.
      softFill: (key) => (isAllCategories(key) ? WHITE : pastel(placeOf(key))),
      ornament,
      inset: 6,
    },
  });
}
