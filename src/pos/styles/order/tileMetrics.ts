import type { PosTheme } from '@/pos/theme/PosTheme';
import { variantOf } from '@/pos/theme/readers';

/** The sizes of pictures by kind of tile. In a list, 0 means no picture. */
const PICTURES: Record<string, [shareOfGridHeight: number, sizeInList: number]> = {
  flat: [0.9, 56],
  large: [1, 84],
  panel: [0.95, 64],
  mono: [1, 0],
  brutal: [0.92, 64],
  bold: [0.8, 56],
  swatch: [1, 0],
  glass: [0.95, 64],
  tag: [0.72, 56],
  bubble: [0.78, 64],
  wash: [0.92, 64],
  row: [0.6, 32],
  pane: [0.82, 44],
};

/** Returns the sizes of a themed tile. The placeholder of the tile uses these sizes too. */
export function tileMetrics(theme?: PosTheme | null, view = 'grid', device = 'tablet') {
  const variant = variantOf(theme, 'productTile');
  const [share, listImageSize] = PICTURES[variant] ?? [1, 64];
  const [gridHeight, compactHeight] = device === 'desktop' ? [138, 96] : device === 'tablet' ? [132, 88] : [118, 78];
  const coverHeight = Math.round((view === 'compact' ? compactHeight : gridHeight) * (theme?.layout.cardImageScale || 1) * share);
  const thumbHeight = view === 'compact' ? 0 : 44;
  const imageMode: 'thumb' | 'cover' = variant === 'swatch' ? 'thumb' : 'cover';
  return {
    variant,
    imageMode,
    imageHeight: imageMode === 'thumb' ? thumbHeight : coverHeight,
    listImageSize,
    radius: theme?.radius.card ?? 0,
  };
}

export type TileMetrics = ReturnType<typeof tileMetrics>;

/** In lists and compact grids, a square button of this size replaces a tile's wide add button. */
export const squareInPlaceOfBar = (variant: string) => (variant === 'large' ? 44 : variant === 'bold' ? 48 : 34);
