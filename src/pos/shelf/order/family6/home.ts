/*
 * Builds the styles of the home screen blocks from the family 6 values. It is a pure function: it
 * touches no kit and returns a new object on each call, which the caller stores.
 */
import { alpha, mix } from '@/lib/look/colour';
import type { Family6 } from '@/pos/styles/order/family6/shared';
import { CENTRED, CLIP, css, DIGITS, FULL, ROW } from '@/pos/styles/order/notation';
import type { HomeBlocks } from '@/pos/styles/order/OrderStyleKit';
import { BLACK, WHITE } from '@/pos/styles/themeSets';

/**
 * The hero gradient runs from `primary` mixed with 0.22 white to `primary` mixed with 0.22 black,
 * so it follows the theme colour. The decorative ring is 190 wide and hangs 50 over the right edge
 * and 60 over the top, leaving 140 by 130 inside; without CLIP on the hero box the rest would
 * show. Small tiles set no icon background or icon colour, unlike `big` and `row`. The `tints` are
 * fixed pairs that ignore the theme, each a pale background with a strong foreground of the same
 * hue, so replace both halves of a pair together.
 */
export const homeBlocks = ({
  themeColors,
  k,
  primary,
  onP,
  ink,
  accent,
  shadowSm,
  bold,
  medium,
  regular,
}: Family6): HomeBlocks => ({
  hero: {
    box: css({ radius: 26, p: 20, bg: primary }, CLIP),
    gradient: { from: mix(primary, WHITE, 0.22), to: mix(primary, BLACK, 0.22) },
    label: medium(13, alpha(onP, 0.86)),
    value: bold(32, onP, DIGITS, { tracking: -1, mt: 4 }),
    chip: {
      box: css(ROW, { alignSelf: 'flex-start', bg: alpha(onP, 0.18), radius: FULL, px: 10, py: 5, mt: 10 }),
      text: bold(12, onP, { ml: 5 }),
    },
    line: onP,
    dot: ink.highlight,
    split: css({ flexDirection: 'row', mt: 16, pt: 14, lineTop: [1, alpha(onP, 0.22)] }),
    splitValue: bold(16, onP, DIGITS),
    splitLabel: regular(12, alpha(onP, 0.8), { mt: 1 }),
    ring: css({ position: 'absolute', right: -50, top: -60, square: 190, radius: FULL, bg: alpha(WHITE, 0.08) }),
  },
  tile: {
    box: css({ bg: WHITE, radius: 22, p: 14 }, shadowSm),
    icon: css(CENTRED, { square: 38, radius: 12 }),
    title: bold(14.5, themeColors.text, { mt: 10 }),
    sub: medium(12, themeColors.textMuted, { mt: 2 }),
  },
  big: {
    box: css({ bg: ink.fill, radius: 22, p: 16, justifyContent: 'space-between' }),
    icon: css(CENTRED, { square: 48, radius: 16, bg: ink.highlight }),
    iconColor: ink.onHighlight,
    title: bold(20, ink.fg, { lineHeight: k(24) }),
    sub: medium(12, ink.muted, { mt: 4 }),
  },
  section: bold(15.5, themeColors.text, { tracking: -0.2 }),
  link: bold(12.5, accent),
  row: {
    box: css(ROW, { bg: WHITE, radius: 18, px: 14, py: 12 }, shadowSm),
    icon: css(CENTRED, { square: 40, radius: 12, bg: alpha(primary, 0.1), mr: 12 }),
    iconColor: accent,
    title: bold(14, themeColors.text),
    sub: regular(12, themeColors.textMuted, { mt: 1 }),
  },
  tints: [
    { bg: '#FFF1D6', fg: '#B86E00' },
    { bg: '#FDE6E1', fg: '#D9452B' },
    { bg: '#E5F4EA', fg: '#1F8A4C' },
    { bg: '#EFE8FF', fg: '#6E3FD9' },
  ],
});
