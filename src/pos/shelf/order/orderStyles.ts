/*
 * Builds the full record of order styles for a theme and keeps it for as long as the module is
 * loaded. `build` starts from the drawn styles, adds the base parts, and passes the result through
 * three extenders, each of which receives what the one before returned.
 */
import { baseStyles, contextOf } from '@/pos/styles/order/drawnStyles';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { categoryHue, hasOrderStyles, variantOf } from '@/pos/theme/readers';
import { baseBadge } from './base/badges';
import { baseCheckout } from './base/checkout';
import { baseControls } from './base/controls';
import { baseCartBar, baseNav } from './base/navigation';
import { baseSheet } from './base/sheet';
import { extendR4 } from './family4/extendR4';
import { extendR5 } from './family5/extendR5';
import { extendR6 } from './family6/extendR6';

function build(t: PosTheme, primary: string, platform: string): OrderStyleKit {
  const context = contextOf(t, primary, platform);
  const drawn = baseStyles(context);
  const base = { ...context, ...drawn };
  const badge = baseBadge(base);
  const promo = badge(variantOf(t, 'productTile') === 'brutal' ? 'warning' : 'dark');
  // Later entries win over earlier ones with the same key, so the order of the spreads matters.
  // `tile` spreads `drawn.tile` again, because it would otherwise lose the drawn tile styles.
  const kit: OrderStyleKit = {
    ...drawn,
    id: t.id,
    platform,
    web: context.web,
    pageFill: context.page,
    onGradient: context.onP,
    ...{ gradient: null, cartPanel: null, sidebar: null, kbd: null, wash: null },
    hueOf: (category) => categoryHue(t, category) ?? primary,
    ...baseControls(base),
    badge,
    tile: { ...drawn.tile, soldOut: badge('dark'), promo },
    ...baseCheckout(base),
    sheet: baseSheet(base),
    nav: baseNav(base),
    cartBar: baseCartBar(base),
  };
  return [extendR4, extendR5, extendR6].reduce((record, extend) => extend(record, context), kit);
}

const builtKits = new Map<string, OrderStyleKit>();

/** Returns the order styles of a theme, or null if the theme has none. Equal arguments return the same object. */
export function orderStyles(theme?: PosTheme | null, primary = '#4945FF', platform = 'web'): OrderStyleKit | null {
  if (!theme || !hasOrderStyles(theme)) return null;
  // Only the id stands for the theme, as in 'neo|#4945FF|web'. A theme with other contents but the
  // same id gets the record built first.
  const key = [theme.id, primary, platform].join('|');
  const kit = builtKits.get(key) ?? build(theme, primary, platform);
  builtKits.set(key, kit);
  return kit;
}
