/*
 * Holds three optional looks for family 6: the avatar top bar with its navigation, the ink-filled
 * category tabs and the glowing pay button. Each function checks one theme component setting and
 * returns without a change when it does not match, so a caller can run all three on any theme of
 * the family.
 */
import { initialsOf } from '@/lib/text/initials';
import type { Family6 } from '@/pos/styles/order/family6/shared';
import {
  boldText,
  CENTER_TEXT,
  CENTRED,
  css,
  DIGITS,
  EMPTY_STYLE,
  FULL,
  fill,
  patch,
  ROW_CENTRED,
  WITHOUT_SHADOW,
} from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { WHITE } from '@/pos/styles/themeSets';
import { activeColours } from '../base/navigation';

export function avatarBar(
  kit: OrderStyleKit,
  { t, themeColors, primary, onP, page, accent, shadowSm, shadowLg, glow, bold, medium }: Family6,
) {
  // The navigation below depends on this check too: a theme with another top bar keeps its earlier
  // navigation, even if it asks for a floating one.
  if (t.components.topBar !== 'avatar') return;
  patch(kit.topBar, {
    bar: fill(page),
    title: boldText(themeColors.text, { tracking: -0.4 }),
    titleSize: 20,
    subtitle: medium(12.5, themeColors.textMuted),
    iconButton: css(CENTRED, { bg: WHITE, square: 44, radius: 14 }, shadowSm),
    iconButtonPressed: fill(themeColors.subtle),
    paddingV: 12,
    avatar: { box: css(CENTRED, { square: 44, radius: 14, bg: primary, mr: 12 }), text: bold(15, onP, { tracking: 0.2 }) },
    initialsOf,
    newSaleInNav: !!t.layout.floatingNav,
  });
  // The button's top margin of −30 lifts more than half of its 54 height, so it rises above the
  // bar.
  const floating = {
    wrap: css({ px: 14, pt: 6, pb: 14, bg: page }),
    fab: css(CENTRED, { square: 54, radius: 18, bg: primary, mt: -30 }, glow),
    fabIcon: onP,
    fabSlot: css(CENTRED, { w: 70 }),
  };
  // `floating` and `newSaleInNav` hang on the same layout switch and must stay in step, so that
  // the top bar and the navigation agree on where a new sale starts. The active colours are spread
  // after the faint icon and label.
  patch(kit.nav, {
    bar: css({ bg: WHITE, radius: 24 }, shadowLg),
    barHeight: 66,
    rail: css({ bg: WHITE, zIndex: 3 }, shadowSm),
    item: css(CENTRED, { py: 6, radius: 16 }),
    icon: themeColors.faint,
    label: boldText(themeColors.faint, CENTER_TEXT, { fontSize: 10.5 }),
    ...activeColours(accent),
    bubble: css(CENTRED, { h: 26, minW: 30 }),
    bubbleActive: EMPTY_STYLE,
    floating: t.layout.floatingNav ? floating : null,
  });
}

export function inkPills(kit: OrderStyleKit, { t, ink, shadowSm, bold }: Family6) {
  if (t.components.categoryTabs !== 'inkpill') return;
  // Inactive pills are white with a fixed grey-blue label; the active one takes its fill and label
  // colour from the ink set, so both must come from there to stay readable.
  patch(kit.tabs, {
    height: [40, 42],
    hueFill: false,
    tab: css(ROW_CENTRED, { px: 16, mr: 8, radius: FULL, bg: WHITE }, shadowSm),
    tabActive: fill(ink.fill),
    label: bold(13, '#5B5F78'),
    labelActive: { color: ink.fg },
    inset: 2,
  });
}

export function glowingPay(kit: OrderStyleKit, { t, primary, onP, page, glow, bold }: Family6) {
  if (t.components.payButton !== 'glow') return;
  // The footer given here takes the place of the one set before, so it names the page colour
  // again. Disabling the button swaps the fill and adds WITHOUT_SHADOW, or the glow would remain
  // around a button that cannot be pressed.
  patch(kit.pay, {
    button: css({ h: 58, radius: 20, bg: primary, px: 20 }, glow),
    layout: ROW_CENTRED,
    label: bold(17, onP),
    amount: bold(17, onP, DIGITS, { ml: 6 }),
    icon: onP,
    iconName: 'check',
    iconSize: 20,
    footer: css({ bg: page, px: 14, pt: 10, pb: 16 }),
    disabled: css(fill('#DCDDE6'), WITHOUT_SHADOW),
    disabledFg: WHITE,
    pressed: css({ scale: 0.98 }),
  });
}
