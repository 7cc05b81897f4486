/*
 * Extends a full order kit with the calm, table and desk looks and returns that same kit. Kits of
 * other recipes come back unchanged before any shared value is computed. For the rest, the colours
 * and general values are patched, then all steps run in their listed order with one shared object.
 */
import { alpha, readableOn } from '@/lib/look/colour';
import { CENTRED, css, DIGITS, entryOf, patch, ROW_CENTRED } from '../notation';
import type { OrderKitContext, OrderStyleKit } from '../types';
import { cartRows, options, sections } from './cart';
import { buttons, search, topBar } from './controls';
import { keypad, payButton } from './payment';
import { type Family5, sharedValues } from './shared';
import { cartBar, navigation, sheet, summary, toast } from './sheetNavToast';
import { badges, sidebar, tabs, toolbar } from './tabsAndBadges';
import { tiles } from './tiles';

export const R5_RECIPES = ['calm', 'table', 'desk'];

const OVERLAYS = { calm: 'rgba(31,35,40,0.3)', table: 'rgba(17,24,39,0.45)', desk: 'rgba(24,24,27,0.38)' };

/** The tiles take their badges from the step before them. */
const STEPS = [buttons, topBar, search, tabs, sidebar, toolbar, badges, tiles, sections, options, cartRows];
const CHECKOUT_STEPS = [keypad, payButton, sheet, summary, navigation, cartBar, toast];

/** The keys drawn beside what they stand for, where there is a keyboard. */
function keyCaps({ t, c, onP, web, pane, bold, medium }: Family5): OrderStyleKit['kbd'] {
  // Null means that no key caps are drawn. All three must hold: the web platform, hints in the
  // theme, and shortcut hints in its layout. The onFill styles are for caps on a filled button, so
  // they are mixed from onP.
  if (!web || !t.hints || !t.layout.shortcutHints) return null;
  return {
    box: css(CENTRED, pane, { ml: 8, minW: 22, h: 18, px: 5, radius: 4, lineBottom: [2] }),
    text: medium(10.5, c.textMuted, DIGITS),
    onFill: {
      box: css(ROW_CENTRED, { ml: 10, minW: 22, h: 20, px: 6, radius: 4, line: [1, alpha(onP, 0.4)], bg: alpha(onP, 0.14) }),
      text: bold(10.5, onP, DIGITS),
      caption: medium(10.5, onP, { ml: 4 }),
    },
  };
}

/** The calm, the table and the desk recipe. */
export function extendR5(kit: OrderStyleKit, context: OrderKitContext): OrderStyleKit {
  if (!R5_RECIPES.includes(kit.recipe)) return kit;
  const shared = sharedValues(context);
  const { t, page, accent, hint, shadowCard, shadowSm } = shared;
  // The shared wash function always gives a colour, because it falls back to a tint. Taking it
  // only when the theme has a wash lets the kit hold null, both here and for the colour of place
  // 0.
  const wash = t.wash ? shared.wash : null;
  patch(kit.colors, { overlay: entryOf(kit.recipe, OVERLAYS), accent, wash: wash?.(0) ?? null });
  patch(kit, { pageFill: page, kbd: keyCaps(shared), hint, wash, shadowCard, shadowSm, readableOn });
  for (const step of [...STEPS, ...CHECKOUT_STEPS]) step(kit, shared);
  return kit;
}
