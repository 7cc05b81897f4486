/*
 * Draws the family4 looks into a kit in place: colours and shadows first, for its own three
 * recipes, then the styles of tiles, sections, options, cart rows and summary for whatever kit it
 * gets.
 */
import { entryOf, patch } from '../notation';
import type { DrawnStyles } from '../types';
import { cartRows, options, sections } from './cart';
import type { Family4 } from './shared';
import { summary } from './summary';
import { tiles } from './tiles';

export const R4_RECIPES = ['glass', 'paper', 'bubble'];

const OVERLAYS = { glass: 'rgba(40,30,80,0.28)', paper: 'rgba(26,26,26,0.35)', bubble: 'rgba(91,58,78,0.3)' };

export function drawR4(kit: DrawnStyles, family: Family4) {
  if (R4_RECIPES.includes(kit.recipe)) {
    const { t, paper, rule, deep, softLine, pastel, ornament, shadowCard, shadowSm } = family;
    const overlay = entryOf(kit.recipe, OVERLAYS);
    // Paper is cleared here and set again below for the paper recipe alone, so the two patches
    // must keep this order.
    patch(kit.colors, { overlay, deep, softLine, paper: null, pastel: t.pastel ? pastel(0) : null });
    if (kit.recipe === 'paper') patch(kit.colors, { paper, fill: paper, onFill: rule });
    patch(kit, { edge: t.edge ?? null, ornament, shadowCard, shadowSm });
  }
  // Themes with other recipes can use some of these styles too.
  for (const step of [tiles, sections, options, cartRows, summary]) step(kit, family);
}
