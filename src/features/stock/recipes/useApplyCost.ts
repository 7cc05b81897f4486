import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import '@/texts/stock/recipes';
import type { ApplyCostResult } from '../recipeRecords';
import { useApplyCostMutation } from '../recipesApi';
import { useOutcome } from './useOutcome';

/**
 * Returns functions that copy the calculated cost of one recipe, or of all recipes, to the products. `check` loads a preview, and
 * `confirm` saves the costs.
 */
export function useApplyCost(recipeId?: number) {
  const t = useT();
  const applyCost = useApplyCostMutation();
  const { busy, attempt, resultMessage } = useOutcome();
  const [preview, setPreview] = useState<ApplyCostResult>();
  const recipeIds = recipeId ? [recipeId] : undefined;

  const check = () =>
    attempt(async () => {
      const result = await applyCost({ recipeIds, confirm: false });
      if (recipeId && result.items.length === 0) return t('recipes.apply.nothing');
      setPreview(result);
    });

  const confirm = () =>
    attempt(async () => {
      const { updated } = await applyCost({ recipeIds, confirm: true });
      setPreview(undefined);
      return recipeId ? t('recipes.apply.done') : t('recipes.apply.doneCount', { count: updated ?? 0 });
    });

  return { preview, busy, resultMessage, check, confirm, discardPreview: () => setPreview(undefined) };
}
