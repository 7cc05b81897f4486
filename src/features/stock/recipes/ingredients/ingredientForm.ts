import type { IngredientRecord, IngredientSaveBody } from '@/features/stock/recipeRecords';

/** An ingredient as its form holds it; without one, the blank form. */
export const ingredientForm = (row?: IngredientRecord) => ({
  row,
  name: row?.name ?? '',
  unit: row?.unit ?? 'g',
  cost: String(row?.cost_price ?? ''),
  reorder: String(row?.reorder_point ?? ''),
  sku: row?.sku ?? '',
  opening: '',
});

export type IngredientForm = ReturnType<typeof ingredientForm>;

const numberOrNull = (text: string) => (text === '' ? null : Number(text));

export const ingredientBody = ({ row, name, unit, cost, reorder, sku, opening }: IngredientForm): IngredientSaveBody => ({
  name: name.trim(),
  unit,
  cost_price: numberOrNull(cost),
  reorder_point: numberOrNull(reorder),
  sku: sku.trim() || undefined,
  opening_stock: row || opening === '' ? undefined : Number(opening),
});
