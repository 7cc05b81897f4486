import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import '@/texts/stock/recipes';
import type { ApplyCostResult } from '../recipeRecords';
import { useApplyCostMutation } from '../recipesApi';
import { useOutcome } from './useOutcome';

/** Without `recipeId`, the costs of all recipes are copied to the products. */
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
      // The back end calculates the costs again, so the saved costs may differ from the preview.
      const { updated } = await applyCost({ recipeIds, confirm: true });
      setPreview(undefined);
      return recipeId ? t('recipes.apply.done') : t('recipes.apply.doneCount', { count: updated ?? 0 });
    });

  return { preview, busy, resultMessage, check, confirm, discardPreview: () => setPreview(undefined) };
}
