import { getActivePrimary } from '@/pos/theme/active';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { NO_SHADOW, type Shadow, shadowRecord } from '@/pos/theme/shadowRecord';

export const SOFT_SHADOW = shadowRecord('#000000', [0, 8], 0.08, 24, 4);
export const SMALL_SHADOW = shadowRecord('#000000', [0, 3], 0.07, 10, 2);
export const HAIRLINE_SHADOW = shadowRecord('#000000', [0, 1], 0.1, 2, 1);

/** Returns a solid shadow, moved to the right and down by `offset`. The shadow is not visible if `offset` is 0. */
export const hardShadow = (offset: number, colour = '#000000') => shadowRecord(colour, [offset, offset], 1, 0, offset ? 3 : 0);

/** Returns the theme's tinted shadow, scaled by `factor`. Returns no shadow if the theme's shadows are not tinted. */
export function glowOf({ shadow }: PosTheme, colour?: string, factor = 1): Shadow {
  if (shadow.style !== 'tinted') return NO_SHADOW;
  const { color, y = 0, blur = 0, alpha = 0 } = shadow;
  const tint = color || colour || getActivePrimary();
  return shadowRecord(tint, [0, Math.round(y * factor)], alpha, Math.round(blur * factor), factor >= 1 ? 4 : 2);
}

/** Returns the shadow from `glowOf`, moved so that it is always a little below the element. */
export function liftOf(theme: PosTheme, factor = 1, colour?: string): Shadow {
  if (theme.shadow.style !== 'tinted') return NO_SHADOW;
  const { shadowColor, shadowOffset, shadowOpacity, shadowRadius, elevation } = glowOf(theme, colour, factor);
  return shadowRecord(
    shadowColor,
    [0, Math.max(1, shadowOffset.height)],
    shadowOpacity,
    Math.max(1, shadowRadius),
    elevation - 1,
  );
}

/** Returns the shadow of an element that floats above the page, or no shadow if the theme's shadows are not tinted. */
export function floatOf({ shadow }: PosTheme): Shadow {
  if (shadow.style !== 'tinted') return NO_SHADOW;
  return shadowRecord(shadow.color || '#000000', [0, 16], Math.min(0.16, (shadow.alpha ?? 0) * 2.4), 40, 8);
}
