/*
 * Picks the base sizes of a product card by layout and view mode, then passes them through the
 * theme's readers for corners, images and spacing.
 */
import type { PosTheme } from './PosTheme';
import { img, rad, sp } from './readers';
import { CLASSIC } from './themes';

export type ProductCardMetrics = { radius: number; imageHeight: number; listImageSize: number; bodyPadding: number };

const DESKTOP = { radius: 18, image: 138, compactImage: 96, listImage: 92 };
const TABLET = { radius: 17, image: 132, compactImage: 88, listImage: 78 };
/**
 * Used for 'phone' and for a layout name that is neither 'desktop' nor 'tablet'. A missing layout
 * counts as 'tablet' instead.
 */
const PHONE = { radius: 16, image: 118, compactImage: 78, listImage: 78 };

/** Returns the sizes of the classic product card. The placeholder of the card uses these sizes too. */
export function productCardMetrics(viewMode?: string, layout = 'tablet', theme: PosTheme = CLASSIC): ProductCardMetrics {
  const sizes = layout === 'desktop' ? DESKTOP : layout === 'tablet' ? TABLET : PHONE;
  // A compact card has the same radius 14 and padding 8 in each layout. Its list image still
  // follows the layout.
  const compact = viewMode === 'compact';
  return {
    radius: rad(theme, 'card', compact ? 14 : sizes.radius),
    imageHeight: img(theme, compact ? sizes.compactImage : sizes.image),
    listImageSize: img(theme, sizes.listImage),
    bodyPadding: sp(theme, compact ? 8 : 14),
  };
}
