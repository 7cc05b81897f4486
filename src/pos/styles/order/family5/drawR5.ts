/*
 * Draws the family5 looks into a kit in place. A kit of any other recipe is left untouched;
 * otherwise colours and shadows are patched first and the steps then fill in the single blocks.
 */
import { WHITE } from '@/pos/styles/themeSets';
import { entryOf, patch } from '../notation';
import type { DrawnStyles } from '../types';
import { cartRows, options, sections } from './cart';
import type { Family5 } from './shared';
import { summary, toast } from './summaryAndToast';
import { tiles } from './tiles';

export const R5_RECIPES = ['calm', 'table', 'desk'];

const OVERLAYS = { calm: 'rgba(31,35,40,0.3)', table: 'rgba(17,24,39,0.45)', desk: 'rgba(24,24,27,0.38)' };

/** Adds the styles of the recipes "calm", "table" and "desk". */
export function drawR5(kit: DrawnStyles, family: Family5) {
  if (!R5_RECIPES.includes(kit.recipe)) return;
  const { t, accent, wash, shadowCard, shadowSm } = family;
  // The family's wash function falls back to a tint, so the theme itself is asked whether it has a
  // wash.
  patch(kit.colors, { overlay: entryOf(kit.recipe, OVERLAYS), accent, wash: t.wash ? wash(0) : null });
  if (kit.recipe === 'desk') patch(kit.colors, { fill: WHITE, onFill: t.colors.text });
  patch(kit, { shadowCard, shadowSm });
  for (const step of [tiles, sections, options, cartRows, summary, toast]) step(kit, family);
}
