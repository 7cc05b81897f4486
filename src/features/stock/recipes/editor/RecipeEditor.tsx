import { useState } from 'react';
import { View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { FieldRow } from '@/ui/fields/FieldRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/stock/recipes';
import type { ProductRecipeData, RecipeSaveBody } from '@/features/stock/recipeRecords';
import { useDeleteRecipeMutation } from '@/features/stock/recipesApi';
import { canSave, computeDraft, type RecipeDraft, recipeBody, storedFigures, toDraftRecipe } from '../recipeDraft';
import { useOutcome } from '../useOutcome';
import { ApplyCostPanel } from './ApplyCostPanel';
import { CostFooter } from './CostFooter';
import { DraftFields } from './DraftFields';

type Props = { data: ProductRecipeData; isAddon: boolean; onSave: (body: RecipeSaveBody) => Promise<unknown> };

/** The recipe of a product and those of its variants, one at a time. Each keeps its own unsaved draft. */
export function RecipeEditor({ data, isAddon, onSave }: Props) {
  const t = useT();
  const deleteRecipe = useDeleteRecipeMutation();
  const { busy, attempt, clear, lines } = useOutcome();
  const [chosen, setChosen] = useState('product');
  const [folds, setFolds] = useState(0);
  const [drafts, setDrafts] = useState<Record<string, RecipeDraft | undefined>>({});

  const variant = data.variants.find(({ id }) => String(id) === chosen);
  // A variant may be deleted meanwhile: its draft must not be saved as the product's.
  const scope = variant ? chosen : 'product';
  const dish = variant ?? data.product;
  const stored = (variant ?? data).recipe;
  const price = dish?.price || null;
  const unsaved = drafts[scope];
  const draft = unsaved ?? toDraftRecipe(stored);
  const keep = (next?: RecipeDraft) => setDrafts((all) => ({ ...all, [scope]: next }));

  function edit(next?: RecipeDraft) {
    clear();
    keep(next);
  }

  const save = () =>
    attempt(async () => {
      if (!canSave(draft)) throw new Error(t('recipes.fixFirst'));
      await onSave(recipeBody(draft, variant?.id ?? null));
      keep();
      return t('recipes.saved');
    });

  const remove = (id: number) =>
    attempt(async () => {
      await deleteRecipe(id);
      keep();
      return t('recipes.deleted');
    });

  const scopes = data.variants.map(({ id, name }) => ({ key: String(id), label: name || `#${id}` }));
  const scopeHint = !variant ? 'recipes.variantProductHint' : stored ? 'recipes.variantOwn' : 'recipes.variantInherit';

  return (
    <>
      {scopes.length > 0 && (
        <>
          <ChipTabs
            scroll
            accessibilityLabel={t('recipes.scopeLabel')}
            tabs={[{ key: 'product', label: t('recipes.scopeProduct') }, ...scopes]}
            value={scope}
            onChange={setChosen}
          />
          <Txt v="small">{t(scopeHint)}</Txt>
        </>
      )}
      <Txt v="small">{t(isAddon ? 'recipes.addonHint' : 'recipes.hint')}</Txt>
      <DraftFields draft={draft} disabled={busy} onChange={edit} />
      {draft.lines.length > 0 && (
        <CostFooter
          figures={stored && !unsaved ? storedFigures(stored) : computeDraft(draft, price)}
          price={price}
          live={!!unsaved}
        />
      )}
      {lines}
      {unsaved ? (
        <FieldRow>
          <Button block variant="soft" label={t('recipes.discard')} disabled={busy} onPress={() => edit()} />
          <Button block label={t(busy ? 'recipes.saving' : 'recipes.save')} disabled={busy || !canSave(draft)} onPress={save} />
        </FieldRow>
      ) : (
        stored && (
          <>
            {!isAddon && (
              <ApplyCostPanel
                key={stored.id}
                recipeId={stored.id}
                currentCost={dish?.cost_price}
                onFold={() => setFolds(folds + 1)}
              />
            )}
            <View>
              <Button
                size="sm"
                variant="danger"
                label={t(busy ? 'recipes.deleting' : 'recipes.delete')}
                disabled={busy}
                onPress={() => remove(stored.id)}
              />
              {/* It asks no question, and comes to lie where a draft or a preview was just discarded. */}
              <SlipGuard key={folds} />
            </View>
          </>
        )
      )}
    </>
  );
}
