/*
 * Builds the complete style kit of a theme for one primary colour and platform, and keeps it for
 * later calls. The base tables come first, then three extenders run in turn, each on the record
 * that the one before returned. Themes without order styles get null before the cache is read.
 */
import { onPrimary } from '@/pos/theme/fills';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { categoryHue, fs, hasOrderStyles, pageColor } from '@/pos/theme/readers';
import { baseBadge } from './base/badges';
import { baseCheckout } from './base/checkout';
import { baseControls } from './base/controls';
import { baseLook } from './base/look';
import { baseCartBar, baseNav } from './base/navigation';
import { baseSheet, baseSummary } from './base/sheetAndSummary';
import { baseTile } from './base/tiles';
import { extendR4 } from './family4/extendR4';
import { extendR5 } from './family5/extendR5';
import { extendR6 } from './family6/extendR6';
import { typeIn } from './notation';
import type { OrderKitContext, OrderStyleKit } from './types';

/* These tables are large and few things read them: whoever does is loaded with `late`, never with the start or a page. */

function build(t: PosTheme, primary: string, platform: string): OrderStyleKit {
  const k = (size: number) => fs(t, size);
  const [page, onP, web] = [pageColor(t, primary), onPrimary(primary, t), platform === 'web'];
  const context: OrderKitContext = { t, c: t.colors, primary, k, web, page, onP, ...typeIn(k) };
  const look = baseLook(context);
  const base = { ...context, ...look };
  const badge = baseBadge(base);
  // Order matters in this literal: the nulls stand before `look`, so that `look` can replace them,
  // and later entries win over both.
  const kit: OrderStyleKit = {
    id: t.id,
    theme: t,
    platform,
    web,
    pageFill: page,
    onGradient: onP,
    ...{ gradient: null, edge: null, ornament: null, cartPanel: null, sidebar: null, toast: null, kbd: null, wash: null },
    ...look,
    // A category without a hue of its own takes the primary colour.
    hueOf: (category) => categoryHue(t, category) ?? primary,
    ...baseControls(base),
    badge,
    tile: baseTile(base, badge),
    ...baseCheckout(base),
    sheet: baseSheet(base),
    summary: baseSummary(base),
    nav: baseNav(base),
    cartBar: baseCartBar(base),
  };
  return [extendR4, extendR5, extendR6].reduce((record, extend) => extend(record, context), kit);
}

/**
 * Entries stay for the life of the module. Callers share each kit, so changing one after it is
 * built changes it for all of them.
 */
const built = new Map<string, OrderStyleKit>();

/** Equal inputs give the same record, so that tiles can compare by identity. Null where the classic drawing holds. */
export function orderStyles(theme?: PosTheme | null, primary = '#4945FF', platform = 'web'): OrderStyleKit | null {
  if (!theme || !hasOrderStyles(theme)) return null;
  // The theme counts by its id alone: another theme object with the same id, colour and platform
  // gets the kit that was built first.
  const key = [theme.id, primary, platform].join('|');
  const kit = built.get(key) ?? build(theme, primary, platform);
  built.set(key, kit);
  return kit;
}
