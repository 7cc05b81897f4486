import { onPrimary } from '@/pos/theme/fills';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { fs, hasOrderStyles, pageColor } from '@/pos/theme/readers';
import { baseCart } from './base/cart';
import { baseLook } from './base/look';
import { baseSummary } from './base/summary';
import { baseTile } from './base/tiles';
import { drawR4 } from './family4/drawR4';
import { family4Values } from './family4/shared';
import { drawR5 } from './family5/drawR5';
import { family5Values } from './family5/shared';
import { drawR6, inkOf } from './family6/drawR6';
import { family6Values } from './family6/shared';
import { textStylesFor } from './notation';
import type { DrawnStyles, OrderKitContext } from './types';

/*
 * A recipe is the design of a theme, such as "glass". The folders `family4` to `family6` each hold the styles of several recipes.
 * This file needs large tables of styles, so import it only into components that load through `late`.
 */

export function contextOf(t: PosTheme, primary: string, platform: string): OrderKitContext {
  const k = (size: number) => fs(t, size);
  const [page, onP] = [pageColor(t, primary), onPrimary(primary, t)];
  return { t, themeColors: t.colors, primary, k, web: platform === 'web', page, onP, ...textStylesFor(k) };
}

/** Returns the base styles of a theme, without the special styles of its recipe. */
export function baseStyles(context: OrderKitContext): DrawnStyles {
  const look = baseLook(context);
  const base = { ...context, ...look };
  const blocks = { tile: baseTile(base), ...baseCart(base), summary: baseSummary(base) };
  return { theme: context.t, edge: null, ornament: null, toast: null, ...look, ...blocks };
}

function build(t: PosTheme, primary: string, platform: string): DrawnStyles {
  const context = contextOf(t, primary, platform);
  const kit = baseStyles(context);
  drawR4(kit, family4Values(context));
  drawR5(kit, family5Values(context));
  const ink = inkOf(t);
  if (ink) drawR6(kit, family6Values(context, ink));
  return kit;
}

const builtStyles = new Map<string, DrawnStyles>();

/** Returns the theme's order styles, such as those of tiles, cart rows and totals. Returns null for the classic theme. */
export function drawnStyles(theme?: PosTheme | null, primary = '#4945FF', platform = 'web'): DrawnStyles | null {
  if (!theme || !hasOrderStyles(theme)) return null;
  const key = [theme.id, primary, platform].join('|');
  const kit = builtStyles.get(key) ?? build(theme, primary, platform);
  builtStyles.set(key, kit);
  return kit;
}
