/*
 * Builds the default navigation styles and the default cart bar. Both pick an entry by name from a
 * table and fall back to empty styles when the name has no entry. The navigation lays the entry
 * over a full set of defaults, so an entry holds only what differs. The cart bar entry holds two
 * boxes and a few colours, and the text styles are derived from those colours afterwards.
 */
import { type Base, payColours, withAlpha } from '@/pos/styles/order/base/look';
import {
  boldText,
  CENTER_TEXT,
  CENTRED,
  caps,
  css,
  DIGITS,
  EMPTY_STYLE,
  entryOf,
  FULL,
  fill,
  type Line,
  type Style,
} from '@/pos/styles/order/notation';
import type { OrderBlocks } from '@/pos/styles/order/OrderStyleKit';
import { SOFT_SHADOW } from '@/pos/styles/shadows';
import { BLACK, CLEAR, NEO_YELLOW, WHITE } from '@/pos/styles/themeSets';
import { variantOf } from '@/pos/theme/readers';

/**
 * Idle colour for the look whose bars are filled with the theme's ink colour. It serves both the
 * idle entries and the muted rail text there, so the two stay equal.
 */
const ZINC = '#A1A1AA';

/** Returns the styles of the bottom bar and the side rail, each with a line that separates it from the page. */
export const linedNav = (bg: string, line: Line) => ({ bar: css({ bg, lineTop: line }), rail: css({ bg, lineRight: line }) });

/** Returns the colours for the icon and the label of the current entry. */
export const activeColours = (icon: string, label = icon) => ({ iconActive: icon, labelActive: boldText(label) });

/**
 * The look is chosen by the theme's 'topBar' variant, so the navigation changes together with the
 * top bar and has no setting of its own.
 */
export function baseNav({ t, themeColors, k, colors, primary, onP, sel, hard, mono }: Base): OrderBlocks['nav'] {
  const variant = variantOf(t, 'topBar');
  // Shared by the looks with rounded entries. The rule look builds its own item without a radius,
  // so changes here do not reach it.
  const item = css(CENTRED, { py: 8, radius: t.radius.button });
  const idleColour = variant === 'block' ? ZINC : themeColors.textMuted;
  // The whole table is built on every call, including the entries that are not picked. Values that
  // may be missing therefore need a guard in each entry, as outline does for sel. The brutal and
  // outline items carry a line in the CLEAR colour while idle; the active style then changes only
  // the colours, and the entry keeps its size when it is selected.
  const variantStyles = entryOf<Partial<OrderBlocks['nav']>>(variant, {
    flat: {
      ...linedNav(WHITE, [1, themeColors.border]),
      barHeight: 62,
      item,
      itemActive: fill(themeColors.subtle),
      indicator: css({ position: 'absolute', bg: primary }),
    },
    tinted: {
      bar: css({ bg: WHITE, radius: FULL, mx: 10, mb: 10 }, SOFT_SHADOW),
      rail: css(fill(WHITE), SOFT_SHADOW),
      item: css(item, { radius: FULL }),
      bubble: css(CENTRED, { w: 52, h: 32, radius: FULL }),
      bubbleActive: fill(primary),
      ...activeColours(onP, primary),
    },
    dark: {
      ...linedNav(themeColors.surface, [1, themeColors.border]),
      barHeight: 68,
      item,
      itemActive: fill(withAlpha(primary, 0.14)),
      ...activeColours(colors.accent),
    },
    rule: {
      ...linedNav(WHITE, [1, BLACK]),
      barHeight: 64,
      item: css(CENTRED, { py: 8 }),
      itemActive: fill(BLACK),
      ...activeColours(WHITE),
    },
    brutal: {
      ...linedNav(WHITE, [3, BLACK]),
      item: css(item, { py: 7, line: [2, CLEAR] }),
      itemActive: css({ bg: primary, borderColor: BLACK }),
      ...activeColours(onP),
    },
    outline: {
      ...linedNav(WHITE, [4, BLACK]),
      barHeight: 76,
      item: css(item, { py: 6, line: [3, CLEAR] }),
      itemActive: sel ? css({ bg: sel.fill, borderColor: sel.ringColor }) : EMPTY_STYLE,
      ...activeColours(sel?.fg ?? BLACK),
    },
    block: {
      bar: fill(themeColors.ink),
      barHeight: 74,
      rail: fill(themeColors.ink),
      railText: WHITE,
      railMuted: ZINC,
      logoBg: WHITE,
      item,
      itemActive: fill(primary),
      ...activeColours(onP),
    },
  });
  // The variant is spread last so that it wins over the defaults above it. The flat look sets no
  // active colours and so keeps primary from activeColours. If the variant has no entry, the
  // spread adds nothing and the defaults remain. In the label, the mono part comes after the sizes
  // of 12 (with sel) and 10 (without), since it brings its own size and spacing.
  return {
    variant,
    barHeight: 70,
    ...{ bar: EMPTY_STYLE, rail: EMPTY_STYLE, item: EMPTY_STYLE, itemActive: EMPTY_STYLE },
    ...{ railText: null, railMuted: null, logoBg: null, bubble: null, bubbleActive: null, indicator: null },
    ...{ gradient: null, edge: null, floating: null },
    icon: idleColour,
    label: css(
      { fontFamily: sel ? 'Lato-Bold' : 'Lato-Regular', fontSize: sel ? 12 : 10, color: idleColour },
      CENTER_TEXT,
      mono && { ...caps(0.8), fontSize: k(9) },
    ),
    ...activeColours(primary),
    hardActive: hard,
    ...variantStyles,
  };
}

/** `fg` is the colour of the title. The total and the icon have this colour too, unless `accent` is set. */
type BarLook = { box: Style; iconBox: Style; fg?: string; sub?: string; accent?: string };

/**
 * Picks by recipe, not by a component variant as baseNav does. The mono and ink flags from the
 * Base are used as well, but only for the size of the total.
 */
export function baseCartBar(base: Base): OrderBlocks['cartBar'] {
  const { t, themeColors, colors, primary, onP, recipe, hard, mono, ink, bold, regular } = base;
  const { card, button } = t.radius;
  // Only the ink look reads these colours; the others use primary or fixed colours.
  const pay = payColours(base);
  const recipeStyles = entryOf<BarLook>(recipe, {
    compact: {
      box: css({ bg: '#111827', radius: card, px: 14, py: 10 }),
      iconBox: css({ square: 36, radius: button, bg: 'rgba(255,255,255,0.12)' }),
      fg: WHITE,
      sub: '#9CA3AF',
    },
    touch: {
      box: css({ bg: primary, radius: FULL, px: 22, py: 14 }, SOFT_SHADOW),
      iconBox: css({ square: 44, radius: FULL, bg: 'rgba(255,255,255,0.22)' }),
      fg: onP,
      sub: withAlpha(onP, 0.75),
    },
    midnight: {
      box: css({ bg: themeColors.surface, line: [1, withAlpha(primary, 0.5)], radius: card, px: 14, py: 12 }),
      iconBox: css({ square: 40, radius: button, bg: withAlpha(primary, 0.16) }),
      fg: themeColors.text,
      sub: themeColors.textMuted,
      accent: colors.accent,
    },
    mono: {
      box: css({ bg: BLACK, radius: 0, px: 16, py: 14 }),
      iconBox: css({ square: 36, radius: 0, line: [1, WHITE] }),
      fg: WHITE,
      sub: '#A3A3A3',
    },
    neo: {
      box: css({ bg: NEO_YELLOW, line: [2, BLACK], radius: card, px: 14, py: 12 }),
      iconBox: css({ square: 40, radius: button, bg: WHITE, line: [2, BLACK] }),
      fg: BLACK,
      sub: '#3F3F46',
    },
    ink: {
      box: css({ bg: pay.fill, line: [2, BLACK], radius: card, px: 16, py: 14 }),
      iconBox: css({ square: 40, radius: 6, line: [2, pay.fg] }),
      fg: pay.fg,
      sub: WHITE,
    },
    block: {
      box: css({ bg: primary, radius: card, px: 18, py: 16 }),
      iconBox: css({ square: 44, radius: button, bg: 'rgba(255,255,255,0.22)' }),
      fg: onP,
      sub: withAlpha(onP, 0.8),
    },
  });
  // The default for accent reads fg, so fg has to stay before it in this pattern. Midnight is the
  // one look with its own accent: its title takes the text colour while icon and total take the
  // accent. For compact, accent is missing and becomes WHITE, the same as fg. With an unknown
  // recipe both boxes are empty and the three colours are undefined.
  const { box, iconBox, fg, sub, accent = fg }: BarLook = recipeStyles ?? { box: EMPTY_STYLE, iconBox: EMPTY_STYLE };
  // The three conditions joined by || are evaluated together before the ?, so any one of them
  // gives a total of 20. A touch bar with neither flag gets 16.
  return {
    box,
    iconBox,
    icon: accent,
    title: bold(14, fg),
    sub: regular(11, sub),
    total: bold(mono || ink || recipe === 'block' ? 20 : 16, accent, DIGITS),
    hard,
    ...{ gradient: null, count: null, go: null },
  };
}
