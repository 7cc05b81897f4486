import { memo } from 'react';
import { ClassicProductCard } from './ClassicProductCard';
import { ThemedProductTile } from './ThemedProductTile';
import type { ProductTileProps } from './tileProps';

/** One product in a grid or a list. Without order styles (`os`), it is the classic card. */
export const ProductItemPos = memo(function ProductItemPos({ os, ...props }: ProductTileProps) {
  return os ? <ThemedProductTile {...props} os={os} /> : <ClassicProductCard {...props} />;
});
