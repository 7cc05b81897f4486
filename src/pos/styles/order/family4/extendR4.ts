/*
 * Extends a full order kit with the glass, paper and bubble looks and returns the same kit object.
 * The shared values are worked out once from the context and passed to every step. Colours, page
 * fill and shadows are set for the three recipes only, but the steps run for any recipe.
 */
import { CLEAR } from '@/pos/styles/themeSets';
import { entryOf, patch } from '../notation';
import type { OrderKitContext, OrderStyleKit } from '../types';
import { cartBar, cartRows, options, sections } from './cart';
import { keypad, payButton, sheet, summary } from './checkout';
import { navigation, tabs, topBar } from './chrome';
import { badges, buttons, search, toolbar } from './controls';
import { sharedValues } from './shared';
import { tiles } from './tiles';

export const R4_RECIPES = ['glass', 'paper', 'bubble'];

/**
 * The keys have to match R4_RECIPES: a recipe listed there without an entry here would find no
 * overlay colour.
 */
const OVERLAYS = { glass: 'rgba(40,30,80,0.28)', paper: 'rgba(26,26,26,0.35)', bubble: 'rgba(91,58,78,0.3)' };

/** The tiles take their badges from the step before them. */
const STEPS = [buttons, topBar, search, tabs, toolbar, badges, tiles, sections, options, cartRows];
const CHECKOUT_STEPS = [keypad, payButton, sheet, summary, navigation, cartBar];

/** Glass, paper and bubbles. A theme of another recipe still gets each block that it names one of their looks for. */
export function extendR4(kit: OrderStyleKit, context: OrderKitContext): OrderStyleKit {
  const shared = sharedValues(context);
  if (R4_RECIPES.includes(kit.recipe)) {
    const { t, web, page, paper, rule, deep, softLine, pastel, gradient, onGradient, ornament, shadowCard, shadowSm } = shared;
    const overlay = entryOf(kit.recipe, OVERLAYS);
    patch(kit.colors, { overlay, deep, softLine, paper: null, pastel: t.pastel ? pastel(0) : null });
    if (kit.recipe === 'paper') patch(kit.colors, { paper, fill: paper, onFill: rule });
    // The page fill is clear only if the theme has a page gradient and the app runs on the web.
    // With either one missing, the plain page colour is used.
    const pageFill = t.gradient?.page && web ? CLEAR : page;
    patch(kit, { pageFill, gradient, onGradient, edge: t.edge ?? null, ornament, shadowCard, shadowSm });
  }
  for (const step of [...STEPS, ...CHECKOUT_STEPS]) step(kit, shared);
  return kit;
}
