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

export const ProductRecipeScreen = () => <WithId Page={ProductRecipe} missing="recipes.noProduct" />;
export const AddonRecipeScreen = () => <WithId Page={AddonRecipe} missing="recipes.noAddon" />;

function WithId({ Page, missing }: { Page: ComponentType<{ id: number }>; missing: string }) {
  const t = useT();
  const id = idParam(useLocalSearchParams().id);
  return (
    <RecipesGate>
      {id ? (
        <Page key={id} id={id} />
      ) : (
        <ClosedPage icon="coffee" title={t(`${missing}Title`)} description={t(`${missing}Description`)} />
      )}
    </RecipesGate>
  );
}

const ProductRecipe = ({ id }: { id: number }) => <RecipePage kind="product" id={id} recipe={useProductRecipeQuery(id)} />;
const AddonRecipe = ({ id }: { id: number }) => <RecipePage kind="addon" id={id} recipe={useAddonRecipeQuery(id)} />;

type PageProps = { kind: RecipeKind; id: number; recipe: ReturnType<typeof useProductRecipeQuery> };

function RecipePage({ kind, id, recipe }: PageProps) {
  const t = useT();
  const locale = useLocale();
  const settings = useRecipeSettingsQuery();
  const name = recipe.data?.product?.name;
  const title = name ? t(`recipes.${kind}Title`, { name }) : (getRouteText(`/${kind}-recipe`, locale)?.label ?? 'Recipe');
  const both = {
    data: settings.data && recipe.data,
    error: recipe.error ?? settings.error,
    refetch: () => Promise.all([recipe.refetch(), settings.refetch()]),
  };

  return (
    <DashboardFrame refreshing={recipe.isRefetching} onRefresh={recipe.refetch}>
      <SectionCard title={title} subtitle={t(`recipes.${kind}Subtitle`)}>
        <QueryContent of={both}>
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
