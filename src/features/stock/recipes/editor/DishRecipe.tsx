/*
 * Switches between the saved recipe and a draft of it, which exists only while the form of
 * `useRecordForm` is open. Each change from the fields goes through `edit`, which opens the form
 * if needed. Saving or discarding closes it, and the saved recipe from the props shows again.
 * Saving and deleting share one `useOutcome`, so they also share the busy state and the result
 * message.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { storedRecord } from '@/core/api/storedRecord';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { SlipGuard } from '@/kit/SlipGuard';
import type { AppLocale } from '@/lib/texts';
import { FormButton } from '@/ui/crud/PageActions';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import '@/texts/stock/recipes';
import type { ProductRecipeData, RecipeRecord } from '@/features/stock/recipeRecords';
import { fetchRecipes, type RecipeKind, recipeKeys, saveRecipe, useDeleteRecipeMutation } from '@/features/stock/recipesApi';
import { canSave, computeDraft, type RecipeDraft, recipeBody, storedFigures, toDraftRecipe } from '../recipeDraft';
import { useOutcome } from '../useOutcome';
import { ApplyCostPanel } from './ApplyCostPanel';
import { CostFooter } from './CostFooter';
import { DraftFields } from './DraftFields';

/**
 * Tells the record form how to turn a recipe into a draft, read the current version and save it.
 * Product, variants and add-on options all use this description.
 */
const recipeRecord = (kind: RecipeKind, id: number, variantId: number | null, isNew: boolean, locale: AppLocale) =>
  storedRecord({
    values: (recipe?: RecipeRecord | null) => toDraftRecipe(recipe, locale),
    // The variant travels in the body, because `saveRecipe` gets only the kind and the id of the
    // whole dish.
    payload: (draft) => recipeBody(draft, variantId),
    rows: {
      lines: {
        // A line has no id of its own here, so its ingredient identifies it. This needs each
        // ingredient to occur at most once in a recipe.
        identify: (line) => line.ingredient_id,
        describeRow: ({ name, qty, input_unit }) => `${name}: ${qty} ${input_unit}`,
      },
    },
    displayOnly: ['name', 'unit', 'unit_cost', 'stock'],
    read: async () => {
      const data = await fetchRecipes(kind, id);
      // A variant that is no longer in the response counts as deleted. Without a variant, the
      // recipe is the one of the product or add-on option itself.
      const { recipe } = variantId ? throwIfDeleted(data.variants.find((variant) => variant.id === variantId)) : data;
      // A null recipe is normal if the draft started without one. Otherwise it means that the
      // recipe was deleted in the meantime.
      return isNew ? recipe : throwIfDeleted(recipe);
    },
    update: ({ payload }) => saveRecipe(kind, id, payload),
    stale: [recipeKeys.all],
  });

type Props = {
  kind: RecipeKind;
  id: number;
  variantId?: number | null;
  dish: ProductRecipeData['variants'][number];
  isShown: boolean;
};

/** Shows and edits one recipe. The first change copies the saved recipe into a draft. */
export function DishRecipe({ kind, id, variantId = null, dish: { recipe: savedRecipe, ...dish }, isShown }: Props) {
  const t = useT();
  const locale = useLocale();
  const deleteRecipe = useDeleteRecipeMutation();
  const { busy, attempt, clear, resultMessage } = useOutcome();
  /** Whether there was no recipe when the draft started. */
  const [isNew, setNew] = useState(false);
  const form = useRecordForm(recipeRecord(kind, id, variantId, isNew, locale));
  const [closeCount, setCloseCount] = useState(0);
  // This comes after all hooks, so a hidden recipe keeps its draft while the user looks at another
  // variant.
  if (!isShown) return null;

  const isEdited = form.modal.open;
  const draft = isEdited ? form.values : toDraftRecipe(savedRecipe, locale);
  // A price of 0 becomes null, so the footer treats it as unknown.
  const price = dish.price || null;

  // The order matters on the first change: `form.edit` loads the saved recipe, and `form.set` then
  // puts the change on top. The other way round, the saved values would replace what the user
  // typed. Later changes only need `form.set`.
  function edit(next: RecipeDraft) {
    clear();
    if (!isEdited) {
      setNew(!savedRecipe);
      form.edit(savedRecipe);
    }
    form.set(next);
  }

  function discard() {
    clear();
    form.close();
  }

  const save = () =>
    attempt(async () => {
      // The button is already disabled for such a draft, but this check also protects any other
      // way to call `save`.
      if (!canSave(draft)) throw new Error(t('recipes.fixFirst'));
      await form.write();
      form.close();
      return t('recipes.saved');
    });

  const remove = (id: number) =>
    attempt(async () => {
      await deleteRecipe(id);
      return t('recipes.deleted');
    });

  return (
    <>
      <DraftFields draft={draft} errors={form.fieldErrors} disabled={busy} onChange={edit} />
      {draft.lines.length > 0 && (
        <CostFooter
          figures={savedRecipe && !isEdited ? storedFigures(savedRecipe) : computeDraft(draft, price)}
          price={price}
          isEstimate={isEdited}
        />
      )}
      {resultMessage}
      {isEdited ? (
        <FieldRow>
          <Button block variant="soft" label={t('recipes.discard')} disabled={busy} onPress={discard} />
          <FormButton
            block
            label={t(busy ? 'recipes.saving' : 'recipes.save')}
            disabled={busy || !canSave(draft)}
            onPress={save}
          />
        </FieldRow>
      ) : (
        savedRecipe && (
          <>
            {kind === 'product' && (
              <ApplyCostPanel
                key={savedRecipe.id}
                recipeId={savedRecipe.id}
                currentCost={dish.cost_price}
                onPreviewClosed={() => setCloseCount(closeCount + 1)}
              />
            )}
            <View>
              <Button
                size="sm"
                variant="danger"
                label={t(busy ? 'recipes.deleting' : 'recipes.delete')}
                disabled={busy}
                onPress={() => remove(savedRecipe.id)}
              />
              {/* This button deletes at once, and the user may just have pressed "Discard" here, so ignore a second tap. */}
              <SlipGuard key={closeCount} />
            </View>
          </>
        )
      )}
    </>
  );
}
