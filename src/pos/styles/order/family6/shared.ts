/*
 * Derives the values that the steps of this family share: the ink with its highlight colours
 * filled in, an accent darkened from the primary colour, and shadows scaled from the theme's own.
 */
import { darkenTo, readableOn } from '@/lib/look/colour';
import { BLACK } from '@/pos/styles/themeSets';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { shadowRecord } from '@/pos/theme/shadowRecord';
import type { OrderKitContext } from '../types';

export function family6Values(context: OrderKitContext, ink: NonNullable<PosTheme['ink']>) {
  const { t, primary } = context;
  const { color, y = 0, blur = 0, alpha = 0 } = t.shadow;
  const { highlight = primary, onHighlight = readableOn(highlight) } = ink;
  // With y 8 and blur 20, a share of 0.5 gives 4 and 10. Both stay at 1 or more, even where the
  // theme sets neither.
  const scaledShadow = (share: number, elevation: number) =>
    shadowRecord(
      color || BLACK,
      [0, Math.max(1, Math.round(y * share))],
      alpha,
      Math.max(1, Math.round(blur * share)),
      elevation,
    );
  return {
    ...context,
    ink: { ...ink, highlight, onHighlight },
    page: t.colors.pageBg,
    accent: darkenTo(primary, 4.5),
    shadowCard: scaledShadow(1, 3),
    shadowSm: scaledShadow(0.5, 1),
    shadowLg: scaledShadow(1.6, 3),
    glow: shadowRecord(primary, [0, 10], 0.32, 18, 6),
  };
}

export type Family6 = ReturnType<typeof family6Values>;
