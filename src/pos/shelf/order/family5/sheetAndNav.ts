/*
 * Styles the sheets, the navigation and the cart bar of family 5. Each function writes one part of
 * the kit and shares nothing with the others, but they choose their variant differently: sheets by
 * the theme's sheet setting, navigation by its top bar setting, and the cart bar by the kit's
 * recipe.
 */
import { alpha } from '@/lib/look/colour';
import { type Family5, FIELD_BOX } from '@/pos/styles/order/family5/shared';
import { DESK_DARK } from '@/pos/styles/order/family5/summaryAndToast';
import { CENTER_TEXT, CENTRED, css, DIGITS, EMPTY_STYLE, FULL, fill, restyle } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { BLACK, CLEAR, WHITE } from '@/pos/styles/themeSets';
import { shadowRecord } from '@/pos/theme/shadowRecord';
import { activeColours, linedNav } from '../base/navigation';

export function sheet(
  kit: OrderStyleKit,
  { t, themeColors, primary, page, table, whiteBox, floatShadow, shadowSm, bold }: Family5,
) {
  // Builds the parts that 'form' and 'dialog' have in common, with one background for both header
  // and footer: the table head colour for 'form', white for 'dialog'. On phones these two lose
  // radius and outline, while 'calm' keeps rounded top corners.
  const linedParts = (bg: string) => ({
    panelPhone: css({ radius: 0, line: [0] }),
    header: css({ bg, lineBottom: [1, themeColors.border] }),
    footer: css({ bg, lineTop: [1, themeColors.border] }),
    title: bold(15, themeColors.text),
  });
  // The overlay colour is read from the kit as it stands now, so `kit.colors` must be settled
  // before this step.
  restyle(kit.sheet, t.components.sheet, {
    common: { overlay: kit.colors.overlay },
    calm: {
      panel: css({ bg: WHITE, radius: 24 }, floatShadow),
      panelPhone: css({ radius: 0, topRadius: 24 }),
      header: fill(WHITE),
      body: fill(page),
      footer: fill(WHITE),
      title: bold(18, themeColors.text, { tracking: -0.2 }),
      handle: css({ alignSelf: 'center', w: 36, h: 4, radius: FULL, bg: '#E2E2DC', mt: 10 }),
      close: css(CENTRED, { square: 36, radius: FULL, bg: themeColors.subtle }),
      listItem: css({ bg: WHITE, radius: 16, p: 14 }, shadowSm),
    },
    form: {
      ...linedParts(table.head),
      panel: css(whiteBox, { radius: 8 }),
      body: fill(WHITE),
      close: css(CENTRED, FIELD_BOX, { square: 30, radius: 6 }),
      listItem: css(whiteBox, { bg: table.zebra, radius: 6, p: 12, lineLeft: [3, primary] }),
    },
    dialog: {
      ...linedParts(WHITE),
      panel: css(whiteBox, { radius: 10 }, floatShadow),
      body: fill('#FAFAFA'),
      close: css(CENTRED, whiteBox, { square: 28, radius: 6 }),
      closeFg: themeColors.textMuted,
      listItem: css(whiteBox, { radius: 8, p: 12 }, shadowSm),
    },
  });
}

export function navigation(kit: OrderStyleKit, { t, themeColors, primary, onP, accent, table, shadowSm }: Family5) {
  const label = css({ fontFamily: 'Lato-Regular', fontSize: 10, color: themeColors.textMuted }, CENTER_TEXT);
  // The variant comes from the top bar setting, so changing a theme's top bar also changes its
  // navigation. Spread order matters in the lined variants: 'scan' replaces the `bar` and desk the
  // `rail` that `linedNav` may supply, and 'scan' spreads its active colours last because its
  // active item is filled with `primary` and needs `onP` on top. Desk items carry a clear line of
  // 1, so becoming active only recolours the line and does not shift the content. The calm bar
  // throws its shadow upwards with an offset of −4, in BLACK if the theme names no shadow colour.
  restyle(kit.nav, t.components.topBar, {
    common: { label, barHeight: 60, ...activeColours(accent, themeColors.text) },
    calm: {
      bar: css({ bg: WHITE, topRadius: 24 }, shadowRecord(t.shadow.color || BLACK, [0, -4], 0.05, 18, 6)),
      barHeight: 70,
      rail: css({ bg: WHITE, zIndex: 3 }, shadowSm),
      item: css(CENTRED, { py: 6, radius: FULL }),
      itemActive: EMPTY_STYLE,
      bubble: css(CENTRED, { w: 56, h: 30, radius: FULL }),
      bubbleActive: fill(alpha(primary, 0.12)),
    },
    scan: {
      ...linedNav(WHITE, [1, themeColors.border]),
      bar: css({ bg: table.head, lineTop: [1, themeColors.border] }),
      item: css(CENTRED, { py: 7, radius: 6 }),
      itemActive: fill(primary),
      ...activeColours(onP),
    },
    desk: {
      ...linedNav(WHITE, [1, themeColors.border]),
      rail: css({ bg: themeColors.pageBg, lineRight: [1, themeColors.border] }),
      item: css(CENTRED, { py: 7, radius: 8, line: [1, CLEAR] }),
      itemActive: css({ bg: WHITE, borderColor: themeColors.border }, shadowSm),
    },
  });
}

export function cartBar(kit: OrderStyleKit, { themeColors, primary, onP, shadowCard, bold, regular }: Family5) {
  // Title and total share the first colour, and the second is for the quieter line between them.
  // The size applies to the total alone: 21 for table, 17 for the other two.
  const textStyles = (fg: string, sub: string, totalSize: number) => ({
    title: bold(14, fg),
    sub: regular(11, sub),
    total: bold(totalSize, fg, DIGITS),
  });
  // The common icon colour `onP` fits boxes tinted with `primary` or placed on it. The desk bar is
  // dark whatever the primary colour is, so it sets a white icon. In calm, the icon box of 46 with
  // 8 above and below makes the bar 62 high, and `pl: 8` repeats that gap on the left.
  restyle(kit.cartBar, kit.recipe, {
    common: { icon: onP },
    calm: {
      box: css({ bg: WHITE, radius: FULL, pl: 8, pr: 18, py: 8 }, shadowCard),
      iconBox: css({ square: 46, radius: FULL, bg: primary }),
      ...textStyles(themeColors.text, themeColors.textMuted, 17),
    },
    table: {
      box: css({ bg: primary, radius: 8, px: 14, py: 10 }),
      iconBox: css({ square: 36, radius: 6, bg: alpha(onP, 0.18) }),
      ...textStyles(onP, alpha(onP, 0.78), 21),
    },
    desk: {
      box: css({ bg: DESK_DARK, radius: 10, px: 14, py: 10 }, shadowCard),
      iconBox: css({ square: 34, radius: 8, bg: 'rgba(255,255,255,0.1)' }),
      icon: WHITE,
      ...textStyles(WHITE, '#A1A1AA', 17),
    },
  });
}
