/*
 * Gives an order kit its family 6 look, built around the theme's ink colours, and returns the same
 * kit changed in place. A theme without ink colours leaves the kit untouched. After the base
 * drawing come the page colours, then four steps that patch separate parts of the kit and do not
 * read each other's results.
 */
import { drawR6, inkOf } from '@/pos/styles/order/family6/drawR6';
import { type Family6, family6Values } from '@/pos/styles/order/family6/shared';
import { CENTRED, CLIP, css, DIGITS, FULL, fill, patch, ROW } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import type { OrderKitContext } from '@/pos/styles/order/types';
import { WHITE } from '@/pos/styles/themeSets';
import { shadowRecord } from '@/pos/theme/shadowRecord';
import { homeBlocks } from './home';
import { avatarBar, glowingPay, inkPills } from './looks';

function inkBlocks(kit: OrderStyleKit, { themeColors, primary, onP, ink, shadowSm, bold, medium }: Family6) {
  patch(kit.search, {
    box: css(ROW, { h: 48, radius: 16, bg: WHITE }, shadowSm),
    boxFocused: { shadowColor: primary, shadowOpacity: 0.18, shadowRadius: 14 },
    clear: css({ bg: themeColors.subtle, radius: FULL }),
  });
  patch(kit.toolbar, {
    group: css({ flexDirection: 'row', bg: WHITE, radius: 14, p: 4, mr: 8 }, CLIP, shadowSm),
    button: css(ROW, { px: 11, minH: 32, radius: 10 }),
    buttonActive: fill(ink.fill),
    labelActive: { color: ink.fg },
    iconActive: ink.fg,
  });
  // The icon box and the `go` button are both 46 high, so with 8 above and below the bar comes to
  // 62. `gradient: null` and `hard: false` switch off values an earlier drawing may have left,
  // which patching alone would keep.
  patch(kit.cartBar, {
    box: css({ bg: ink.fill, radius: 22, pl: 10, pr: 8, py: 8 }, shadowRecord(ink.fill, [0, 14], 0.32, 22, 8)),
    title: bold(17, ink.fg, DIGITS),
    sub: medium(11.5, ink.muted),
    total: bold(17, ink.fg, DIGITS),
    icon: ink.fg,
    iconBox: css({ square: 46, radius: 15, bg: 'rgba(255,255,255,0.1)' }),
    gradient: null,
    hard: false,
    count: {
      box: css(CENTRED, { position: 'absolute', top: -5, right: -5, minW: 20, h: 20, radius: FULL, px: 5, bg: ink.highlight }),
      text: bold(11, ink.onHighlight, DIGITS),
    },
    go: { box: css(ROW, { h: 46, radius: 15, px: 16, bg: primary }), text: bold(15, onP, { mr: 8 }), icon: onP },
  });
}

export function extendR6(kit: OrderStyleKit, context: OrderKitContext): OrderStyleKit {
  const { t } = context;
  const ink = inkOf(t);
  // This check must precede `family6Values`, which takes the ink set as an argument.
  if (!ink) return kit;
  const family = family6Values(context, ink);
  drawR6(kit, family);
  const { page } = family;
  // `home` is set to null when the layout has no hero, so earlier blocks do not linger.
  patch(kit, { inkSet: ink, pageFill: page, home: t.layout.homeHero ? homeBlocks(family) : null });
  if (kit.cartPanel) patch(kit.cartPanel, { bg: page, bgOverlay: page });
  // Recolours the existing footer and keeps its other styles. It has to happen before
  // `glowingPay`, which sets a complete footer of its own for 'glow' themes.
  kit.pay.footer = css(kit.pay.footer, fill(page));
  for (const step of [inkBlocks, avatarBar, inkPills, glowingPay]) step(kit, family);
  return kit;
}
