/*
 * Gives a finished style kit the look of white floating blocks beside ink-coloured ones, and
 * returns it. A theme without an ink, or with a recipe other than `deck`, gets its kit back
 * untouched. Otherwise the shared values are computed once, the page colour is written into the
 * kit, and five steps run over the same kit in a fixed order. What a step returns is ignored, so
 * it takes effect only by changing the kit.
 */
import { CLEAR, tinted, WHITE } from '@/pos/styles/themeSets';
import { shadowRecord } from '@/pos/theme/shadowRecord';
import { CENTRED, CLIP, css, DIGITS, FULL, fill, patch, ROW } from '../notation';
import type { OrderKitContext, OrderStyleKit } from '../types';
import { homeBlocks } from './home';
import { avatarBar, glowingPay, inkPills, plates } from './looks';
import { type Family6, sharedValues } from './shared';

function inkBlocks(kit: OrderStyleKit, { c, primary, onP, ink, accent, lift, smallLift, bold, medium }: Family6) {
  // `patch` is shallow: the `box` given here replaces the old one as a whole, while fields that
  // are not named keep their earlier styles.
  patch(kit.search, {
    box: css(ROW, { h: 48, radius: 16, bg: WHITE }, smallLift),
    boxFocused: { shadowColor: primary, shadowOpacity: 0.18, shadowRadius: 14 },
    clear: css({ bg: c.subtle, radius: FULL }),
  });
  patch(kit.toolbar, {
    group: css({ flexDirection: 'row', bg: WHITE, radius: 14, p: 4, mr: 8 }, CLIP, smallLift),
    button: css(ROW, { px: 11, minH: 32, radius: 10 }),
    buttonActive: fill(ink.fill),
    labelActive: { color: ink.fg },
    iconActive: ink.fg,
  });
  // The resting tile already has the 2-point border, so selecting it changes only colours and the
  // tile keeps its size.
  patch(kit.select, {
    tile: css({ bg: WHITE, radius: 18, p: 12, line: [2, CLEAR] }, smallLift),
    tileActive: css({ borderColor: primary, bg: tinted(primary, 0.08) }),
    labelActive: { fontFamily: 'Lato-Bold', color: accent },
    iconActive: accent,
    radioOn: primary,
    grid: { columns: 3, gap: 8, minHeight: 96 },
  });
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
  const box = css(ROW, { bg: ink.fill, radius: 18, px: 20, py: 13 }, lift);
  // `toast` may be null at this point, and `Object.assign` throws on a null target, so the block
  // is set as a whole instead of patched.
  kit.toast = { box, fg: ink.fg, icon: ink.highlight, row: true, size: 14.5 };
}

/**
 * White cards that float, and ink for what matters most. Other themes name an ink too, for the kit's chips and buttons; only
 * the deck is built around it, and their own recipes would be lost under these white cards.
 */
export function extendR6(kit: OrderStyleKit, context: OrderKitContext): OrderStyleKit {
  const { ink, components, layout } = context.t;
  if (!ink || components.recipe !== 'deck') return kit;
  const shared = sharedValues(context, ink);
  const { page, accent } = shared;
  patch(kit, { inkSet: ink, pageFill: page, home: layout.homeHero ? homeBlocks(shared) : null });
  patch(kit.colors, { accent });
  patch(kit.section, { pageBg: page, panelBg: page });
  if (kit.cartPanel) patch(kit.cartPanel, { bg: page, bgOverlay: page });
  // `css` merges into a new object, so the footer keeps its other styles and the old object is not
  // changed.
  kit.pay.footer = css(kit.pay.footer, fill(page));
  for (const step of [inkBlocks, avatarBar, inkPills, plates, glowingPay]) step(kit, shared);
  return kit;
}
