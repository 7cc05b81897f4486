import { clamp } from '@/lib/numbers/number';

const GRID = { cellWidth: 176, minColumns: 2, maxColumns: 6 };
const COMPACT = { cellWidth: 124, minColumns: 3, maxColumns: 8 };
const LIST = { cellWidth: 360, minColumns: 1, maxColumns: 2 };

/** Returns the number of columns. A theme's `delta` adds or removes columns, but keeps the minimum. A list ignores `delta`. */
export function gridColumns(width: number, viewMode = 'grid', delta = 0): number {
  const { cellWidth, minColumns, maxColumns } = viewMode === 'list' ? LIST : viewMode === 'compact' ? COMPACT : GRID;
  if (!Number.isFinite(width) || width <= 0) return minColumns;
  const columns = clamp(Math.floor(width / cellWidth), minColumns, maxColumns);
  return viewMode === 'list' ? columns : Math.max(minColumns, columns + (delta || 0));
}
