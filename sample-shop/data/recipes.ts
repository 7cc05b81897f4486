import type { BaseUnit } from '@/features/stock/recipeRecords';

/** More ingredients of Warung Kenanga, in addition to those in `GOODS`. The cost of the honey is unknown. */
export const PANTRY: [name: string, unit: BaseUnit, cost: number | null, stock: number, reorder: number][] = [
  ['Bumbu Dasar', 'g', 60, 4800, 1000],
  ['Cabai Merah', 'g', 55, 2600, 500],
  ['Teh Tubruk', 'g', 90, 1500, 250],
  ['Jeruk Peras', 'g', 18, 1450, 1000],
  ['Madu', 'ml', null, 900, 200],
];

/** A dish is a product, "product / variant", or the option of an add-on. The quantities are for one batch. */
export const RECIPES: [dish: string, portions: number, waste: number, batch: Record<string, number>][] = [
  ['Nasi Goreng Kampung', 1, 5, { Beras: 120, Telur: 1, 'Ayam Potong': 60, 'Bumbu Dasar': 30, 'Minyak Goreng': 25 }],
  ['Nasi Liwet Ayam', 10, 0, { Beras: 1500, 'Ayam Potong': 2000, 'Bumbu Dasar': 300, 'Cabai Merah': 100 }],
  ['Ayam Goreng Lengkuas', 4, 10, { 'Ayam Potong': 900, 'Bumbu Dasar': 100, 'Minyak Goreng': 200 }],
  ['Ayam Bakar Madu', 4, 0, { 'Ayam Potong': 900, 'Bumbu Dasar': 80, Madu: 60 }],
  ['Es Teh Manis', 10, 0, { 'Teh Tubruk': 50, 'Gula Pasir': 250 }],
  ['Es Teh Manis / Jumbo', 10, 0, { 'Teh Tubruk': 80, 'Gula Pasir': 400 }],
  ['Es Jeruk', 1, 0, { 'Jeruk Peras': 180 }],
  ['Telur ceplok', 1, 0, { Telur: 1, 'Minyak Goreng': 10 }],
];
