/*
 * Describes how an ingredient becomes form text and how that text becomes a save request. Numbers
 * are held as strings, so an empty field stays distinct from 0.
 */
import { storedRecord } from '@/core/api/storedRecord';
import type { IngredientRecord, IngredientSaveBody } from '@/features/stock/recipeRecords';
import { fetchIngredient, STALE_WITH_COST, saveIngredient } from '@/features/stock/recipesApi';
import { recipesErrorMessage } from '../errors';

/**
 * Number('') would be 0, so empty text must be caught first: '' gives null, '0' gives 0.
 */
const numberOrNull = (text: string) => (text === '' ? null : Number(text));

export const ingredientRecord = storedRecord({
  values: (row?: IngredientRecord) => ({
    id: row?.id,
    title: row?.name,
    uses: row?.used_in_recipes ?? 0,
    name: row?.name ?? '',
    unit: row?.unit ?? 'g',
    cost: String(row?.cost_price ?? ''),
    reorder: String(row?.reorder_point ?? ''),
    sku: row?.sku ?? '',
    opening: '',
  }),
  // Opening stock is sent for a new ingredient only, and left out if the field is empty.
  payload: ({ id, name, unit, cost, reorder, sku, opening }): IngredientSaveBody => ({
    name: name.trim(),
    unit,
    cost_price: numberOrNull(cost),
    reorder_point: numberOrNull(reorder),
    sku: sku.trim() || undefined,
    opening_stock: id || opening === '' ? undefined : Number(opening),
  }),
  fieldGroups: [['unit', 'cost']],
  read: fetchIngredient,
  create: (payload) => saveIngredient({ payload }),
  update: saveIngredient,
  stale: STALE_WITH_COST,
  errorText: recipesErrorMessage,
});
