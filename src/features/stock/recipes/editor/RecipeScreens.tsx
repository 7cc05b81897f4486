/*
 * Opens the recipe editor for a product or an add-on named by the id in the route. PageWithId
 * reads that id and shows either a closed page or a small wrapper, which runs the query for its
 * kind and hands the result to RecipePage. RecipePage joins the settings query to it and renders
 * the editor, or a plain notice when the settings report recipes as unsupported.
 */
import { useLocalSearchParams } from 'expo-router';
import type { ComponentType } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/stock/recipes';
import { type RecipeKind, useAddonRecipeQuery, useProductRecipeQuery, useRecipeSettingsQuery } from '@/features/stock/recipesApi';
import { RecipesGate } from '../access';
import { QueryContent } from '../QueryContent';
import { RecipeEditor } from './RecipeEditor';

export const ProductRecipeScreen = () => <PageWithId Page={ProductRecipe} missingKey="recipes.noProduct" />;
export const AddonRecipeScreen = () => <PageWithId Page={AddonRecipe} missingKey="recipes.noAddon" />;

function PageWithId({ Page, missingKey }: { Page: ComponentType<{ id: number }>; missingKey: string }) {
  const t = useT();
  // An absent or zero id counts as missing. The id is also the page's key, so moving from product
  // 5 to product 8 remounts the page and no editor state carries over.
  const id = idParam(useLocalSearchParams().id);
  return (
    <RecipesGate>
      {id ? (
        <Page key={id} id={id} />
      ) : (
        <ClosedPage icon="coffee" title={t(`${missingKey}Title`)} description={t(`${missingKey}Description`)} />
      )}
    </RecipesGate>
  );
}

const ProductRecipe = ({ id }: { id: number }) => <RecipePage kind="product" id={id} recipeQuery={useProductRecipeQuery(id)} />;
const AddonRecipe = ({ id }: { id: number }) => <RecipePage kind="addon" id={id} recipeQuery={useAddonRecipeQuery(id)} />;

/**
 * Both recipe hooks must return the same query type, since RecipePage treats them alike.
 */
type PageProps = { kind: RecipeKind; id: number; recipeQuery: ReturnType<typeof useProductRecipeQuery> };

function RecipePage({ kind, id, recipeQuery }: PageProps) {
  const t = useT();
  const locale = useLocale();
  const settings = useRecipeSettingsQuery();
  const name = recipeQuery.data?.product?.name;
  // Until a name arrives, the route's label stands in: kind "addon" looks up "/addon-recipe", then
  // uses "recipes.addonTitle" with the name.
  const title = name ? t(`recipes.${kind}Title`, { name }) : (getRouteText(`/${kind}-recipe`, locale)?.label ?? 'Recipe');
  // Data stays undefined until both queries have theirs, so the editor isn't given a recipe whose
  // support is still unknown. A recipe error wins over a settings error.
  const combinedQuery = {
    data: settings.data && recipeQuery.data,
    error: recipeQuery.error ?? settings.error,
    refetch: () => Promise.all([recipeQuery.refetch(), settings.refetch()]),
  };

  return (
    <DashboardFrame refreshing={recipeQuery.isRefetching} onRefresh={recipeQuery.refetch}>
      <SectionCard title={title} subtitle={t(`recipes.${kind}Subtitle`)}>
        <QueryContent query={combinedQuery}>
          {(data) =>
            settings.data?.supported === false ? (
              <Txt v="small">{t('recipes.unsupportedDescription')}</Txt>
            ) : (
              <RecipeEditor kind={kind} id={id} data={data} />
            )
          }
        </QueryContent>
      </SectionCard>
    </DashboardFrame>
  );
}
