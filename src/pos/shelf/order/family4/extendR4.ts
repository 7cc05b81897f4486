/*
 * Fits the order kit with its family 4 look by changing the kit in place. Values derived once from
 * the context feed the base drawing, then page colours for the listed recipes, and then the steps
 * in array order. The steps' return values are ignored, so a new step has to write to the kit it
 * receives.
 */
import { drawR4, R4_RECIPES } from '@/pos/styles/order/family4/drawR4';
import { type Family4, family4Values } from '@/pos/styles/order/family4/shared';
import { patch } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import type { OrderKitContext } from '@/pos/styles/order/types';
import { CLEAR } from '@/pos/styles/themeSets';
import { cartBar, cartPanel } from './cart';
import { keypad, payButton, sheet } from './checkout';
import { navigation, tabs, topBar } from './chrome';
import { badges, buttons, search, toolbar } from './controls';

function tileBadges(kit: OrderStyleKit, { t }: Family4) {
  const { productTile = '' } = t.components;
  if (!['glass', 'tag', 'bubble'].includes(productTile)) return;
  // Both badges are built once, here, from the current `kit.badge`. With 'bubble' the promo badge
  // is 'primary'; with 'glass' or 'tag' it is 'dark', like the sold-out one.
  patch(kit.tile, { soldOut: kit.badge('dark'), promo: kit.badge(productTile === 'bubble' ? 'primary' : 'dark') });
}

/** `tileBadges` must run after `badges`, because it uses the badge styles that `badges` has set. */
const STEPS = [buttons, topBar, search, tabs, toolbar, badges, tileBadges, cartPanel];
const CHECKOUT_STEPS = [keypad, payButton, sheet, navigation, cartBar];

export function extendR4(kit: OrderStyleKit, context: OrderKitContext): OrderStyleKit {
  const family = family4Values(context);
  drawR4(kit, family);
  if (R4_RECIPES.includes(kit.recipe)) {
    const { t, web, page, gradient, onGradient } = family;
    // The page becomes CLEAR only when the theme has a page gradient and `web` holds; with the
    // same theme elsewhere it gets the solid `page` colour.
    patch(kit, { pageFill: t.gradient?.page && web ? CLEAR : page, gradient, onGradient });
  }
  for (const step of [...STEPS, ...CHECKOUT_STEPS]) step(kit, family);
  return kit;
}
