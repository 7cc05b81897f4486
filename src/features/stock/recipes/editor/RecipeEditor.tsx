import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/stock/recipes';
import type { ProductRecipeData } from '@/features/stock/recipeRecords';
import type { RecipeKind } from '@/features/stock/recipesApi';
import { DishRecipe } from './DishRecipe';

type Props = { kind: RecipeKind; id: number; data: ProductRecipeData };

/** The recipes of a product and its variants, or the recipe of an add-on option. The user sees one recipe at a time. */
export function RecipeEditor({ kind, id, data: { product, recipe, variants } }: Props) {
  const t = useT();
  const [scope, setScope] = useState('product');

  const variant = variants.find((each) => String(each.id) === scope);
  const scopes = variants.map(({ id, name }) => ({ key: String(id), label: name || `#${id}` }));
  const scopeHint = !variant ? 'recipes.variantProductHint' : variant.recipe ? 'recipes.variantOwn' : 'recipes.variantInherit';

  return (
    <>
      {scopes.length > 0 && (
        <>
          <ChipTabs
            scroll
            accessibilityLabel={t('recipes.scopeLabel')}
            options={[{ key: 'product', label: t('recipes.scopeProduct') }, ...scopes]}
            value={variant ? scope : 'product'}
            onChange={setScope}
          />
          <Txt v="small">{t(scopeHint)}</Txt>
        </>
      )}
      <Txt v="small">{t(kind === 'addon' ? 'recipes.addonHint' : 'recipes.hint')}</Txt>
      {/* Keep the recipes of the product and of all variants mounted, so that no unsaved draft is lost. */}
      <DishRecipe kind={kind} id={id} dish={{ ...product, recipe }} isShown={!variant} />
      {variants.map((each) => (
        <DishRecipe key={each.id} kind={kind} id={id} variantId={each.id} dish={each} isShown={each === variant} />
      ))}
    </>
  );
}
