/*
 * Lists the ingredients with search, a low-stock filter, paging and the sheet for adding or
 * editing one. Search text and filter feed the list query, whose first page also carries the
 * totals for the header tile and the filter chip. A single form serves the add button, the rows
 * and the row menu, so one IngredientEditor at the bottom is enough. The menu adds deletion and
 * the stock actions.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Chip } from '@/kit/Chip';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoChipRow, BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useIsOutdated } from '@/ui/crud/paging';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import '@/texts/stock/recipes';
import { useDeleteIngredientMutation, useIngredientsInfiniteQuery, useRecipeSettingsQuery } from '@/features/stock/recipesApi';
import { RecipesGate } from '../access';
import { Warning } from '../CostChange';
import { useFailureText } from '../errors';
import { IngredientEditor } from './IngredientEditor';
import { IngredientRow } from './IngredientRow';
import { ingredientRecord } from './ingredientForm';
import { useStockActions } from './useStockActions';

/**
 * The gate stays outside so that the list query and the other hooks in Ingredients don't start
 * unless it renders them.
 */
export const IngredientsScreen = () => (
  <RecipesGate>
    <Ingredients />
  </RecipesGate>
);

function Ingredients() {
  const t = useT();
  const router = useRouter();
  const failureText = useFailureText();
  const locale = useLocale();
  const stockActions = useStockActions();
  const deleteIngredient = useDeleteIngredientMutation();
  const form = useRecordForm(ingredientRecord);
  const [search, setSearch] = useState('');
  const [lowOnly, setLowOnly] = useState(false);

  // The field shows typing at once, but the query waits for a 300 ms pause, so typing "sugar"
  // quickly makes one request and not five.
  const searchTerm = useDebouncedValue(search, 300);
  const { data: settings } = useRecipeSettingsQuery();
  const list = useIngredientsInfiniteQuery({ search: searchTerm, low: lowOnly });
  const isOutdated = useIsOutdated(list, { lowOnly });
  // Totals come from the first page's summary, not from counting loaded rows, which would grow as
  // more pages are fetched. Before any data arrives the total is a dash and both alarms are 0.
  const { total = '–', low = 0, out = 0 } = list.data?.pages[0].summary ?? {};
  // A zero count contributes false, not text. With no warnings at all the tile falls back to its
  // subtitle.
  const stockWarnings = joinWithDots(
    low > 0 && t('recipes.ingredient.low', { count: low }),
    out > 0 && t('recipes.ingredient.out', { count: out }),
  );
  // Meant for a list with no ingredients yet. An active search or the low filter shows the "no
  // match" text instead.
  const emptyHint = `${t('recipes.ingredient.emptyDescription')} ${t('recipes.ingredient.emptyHint')}`;

  const menu = useRowMenu({
    kind: 'ingredient',
    nameOf: (row) => row.name,
    onEdit: form.edit,
    // Rejects again, but with translated text as the reason, so the menu still sees the deletion
    // fail and has words to show for it.
    onDelete: (id) => deleteIngredient(id).catch((thrown) => Promise.reject(failureText(thrown))),
    deleteTitle: t('recipes.ingredient.deleteTitle'),
    deletedMessage: t('recipes.ingredient.deleted'),
    // These are the same actions that UsageTile offers inside the sheet, built here from the row's
    // id.
    more: (row) => stockActions(row.id),
  });

  // The low chip adds both alarms: 3 low and 1 out gives 4 in red, since one being out is enough
  // for the danger tone. A sum of 0 becomes undefined, so that no 0 is passed as a count.
  return (
    <DashboardFrame
      refreshing={list.isRefetching}
      onRefresh={list.refetch}
      fab={<CrudFab label={t('recipes.ingredient.add')} onPress={() => form.open()} />}
    >
      {settings?.supported === false && <Warning>{t('recipes.unsupportedDescription')}</Warning>}
      <BentoTile
        tone="accent"
        icon="coffee"
        label={getRouteText('/ingredients', locale)?.label ?? 'Ingredients'}
        value={String(total)}
        caption={stockWarnings || t('recipes.ingredient.subtitle')}
      />
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('recipes.ingredient.search')} />
      <BentoChipRow>
        <Chip label={t('recipes.ingredient.filterAll')} active={!lowOnly} onPress={() => setLowOnly(false)} />
        <Chip
          label={t('recipes.ingredient.filterLow')}
          count={num(low) + num(out) || undefined}
          tone={out > 0 ? 'danger' : 'warning'}
          active={lowOnly}
          onPress={() => setLowOnly(true)}
        />
        <Chip icon="book-open" label={t('recipes.ingredient.toRecipes')} onPress={() => router.push('/recipes')} />
      </BentoChipRow>
      <CrudListState
        isLoading={list.isLoading}
        isOutdated={isOutdated}
        error={list.error}
        errorTitle={failureText(list.error)}
        onRetry={list.retry}
        isEmpty={list.rows.length === 0}
        emptyIcon="coffee"
        emptyTitle={t('recipes.ingredient.emptyTitle')}
        emptyDescription={searchTerm.trim() || lowOnly ? t('recipes.ingredient.noMatch') : emptyHint}
      >
        <BentoRows rows={list.rows} Row={IngredientRow} onEdit={form.edit} onMenu={menu.open} />
      </CrudListState>
      <ShowMoreRows list={list} />

      <IngredientEditor form={form} />
      {menu.sheets}
    </DashboardFrame>
  );
}
