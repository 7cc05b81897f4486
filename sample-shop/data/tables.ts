type Table = [number: string, area: string, seats: number, shape: 'round' | 'square' | 'rectangle', x: number, y: number];

/** The tables of a restaurant, on a canvas of 1200 × 760. */
export const TABLES: Table[] = [
  ['A1', 'Dalam', 2, 'square', 80, 80],
  ['A2', 'Dalam', 2, 'square', 280, 80],
  ['A3', 'Dalam', 4, 'square', 480, 80],
  ['A4', 'Dalam', 4, 'round', 80, 300],
  ['A5', 'Dalam', 4, 'round', 280, 300],
  ['A6', 'Dalam', 6, 'rectangle', 470, 310],
  ['L1', 'Lesehan', 8, 'rectangle', 80, 560],
  ['L2', 'Lesehan', 8, 'rectangle', 340, 560],
  ['T1', 'Teras', 2, 'round', 800, 80],
  ['T2', 'Teras', 4, 'round', 1000, 80],
  ['T3', 'Teras', 4, 'round', 800, 300],
  ['T4', 'Teras', 4, 'round', 1000, 300],
];

/** The tables that are not available. */
export const TABLE_STATES: Partial<Record<string, { status: string; is_active?: number }>> = {
  L2: { status: 'RESERVED' },
  T4: { status: 'INACTIVE', is_active: 0 },
};
