/*
 * Turns an order kit into its family 5 look, changing the kit in place and returning the same
 * object. Kits with another recipe leave at once, untouched. Otherwise the base drawing comes
 * first, then the page-wide values, and then the steps in array order, some of which read what was
 * written before them.
 */
import { alpha, readableOn } from '@/lib/look/colour';
import { drawR5, R5_RECIPES } from '@/pos/styles/order/family5/drawR5';
import { type Family5, family5Values } from '@/pos/styles/order/family5/shared';
import { CENTRED, css, DIGITS, patch, ROW_CENTRED } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import type { OrderKitContext } from '@/pos/styles/order/types';
import { buttons, search, topBar } from './controls';
import { keypad, payButton } from './payment';
import { cartBar, navigation, sheet } from './sheetAndNav';
import { badges, sidebar, tabs, toolbar } from './tabsAndBadges';

function tileBadges(kit: OrderStyleKit, { t }: Family5) {
  // A theme without a product tile setting matches none of these names, so its tile badges stay as
  // they were.
  if (['wash', 'row', 'pane'].includes(t.components.productTile ?? ''))
    patch(kit.tile, { soldOut: kit.badge('dark'), promo: kit.badge('primary') });
}

function cartPanel(kit: OrderStyleKit, { themeColors }: Family5) {
  // The panel background is copied from the section styles, so these must hold their final value
  // before this step runs; a later change to `panelBg` would not reach the cart.
  const bg = kit.section.panelBg;
  const border = kit.recipe === 'calm' ? { borderLeftWidth: 0 } : { borderLeftWidth: 1, borderColor: themeColors.border };
  // This replaces the whole object instead of patching it, so fields set earlier on
  // `kit.cartPanel` are dropped.
  kit.cartPanel = { bg, bgOverlay: bg, border, topEdge: null, sideEdge: null, header: null, receipt: false };
}

/** `tileBadges` must run after `badges`, because it uses the badge styles that `badges` has set. */
const STEPS = [buttons, topBar, search, tabs, sidebar, toolbar, badges, tileBadges, cartPanel];
const CHECKOUT_STEPS = [keypad, payButton, sheet, navigation, cartBar];

/** Returns the styles of the keyboard shortcuts on buttons, or null outside a browser and in themes without shortcuts. */
function keyCaps({ t, themeColors, onP, web, whiteBox, bold, medium }: Family5): OrderStyleKit['kbd'] {
  if (!web || !t.hints || !t.layout.shortcutHints) return null;
  // The plain box is for light buttons; `onFill` mixes its line and background from `onP`, so it
  // suits buttons filled with `primary`.
  return {
    box: css(CENTRED, whiteBox, { ml: 8, minW: 22, h: 18, px: 5, radius: 4, lineBottom: [2] }),
    text: medium(10.5, themeColors.textMuted, DIGITS),
    onFill: {
      box: css(ROW_CENTRED, { ml: 10, minW: 22, h: 20, px: 6, radius: 4, line: [1, alpha(onP, 0.4)], bg: alpha(onP, 0.14) }),
      text: bold(10.5, onP, DIGITS),
      caption: medium(10.5, onP, { ml: 4 }),
    },
  };
}

export function extendR5(kit: OrderStyleKit, context: OrderKitContext): OrderStyleKit {
  if (!R5_RECIPES.includes(kit.recipe)) return kit;
  const family = family5Values(context);
  drawR5(kit, family);
  const { t, page, hint, wash } = family;
  // The key caps have to be in the kit before the steps run, because `payButton` reads `kit.kbd`
  // and would otherwise miss the new `onFill` styles.
  patch(kit, { pageFill: page, kbd: keyCaps(family), hint, wash: t.wash ? wash : null, readableOn });
  for (const step of [...STEPS, ...CHECKOUT_STEPS]) step(kit, family);
  return kit;
}
