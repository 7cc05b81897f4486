import { clamp } from '@/lib/numbers/number';

const GRID = { cell: 176, fewest: 2, most: 6 };
const COMPACT = { cell: 124, fewest: 3, most: 8 };
const LIST = { cell: 360, fewest: 1, most: 2 };

/**
 * Returns the number of columns. With a theme's `delta`, the number may exceed the maximum, but is never below the minimum. A
 * list ignores `delta`.
 */
export function gridColumns(width: number, viewMode = 'grid', delta = 0): number {
  const { cell, fewest, most } = viewMode === 'list' ? LIST : viewMode === 'compact' ? COMPACT : GRID;
  if (!Number.isFinite(width) || width <= 0) return fewest;
  const columns = clamp(Math.floor(width / cell), fewest, most);
  return viewMode === 'list' ? columns : Math.max(fewest, columns + (delta || 0));
}
