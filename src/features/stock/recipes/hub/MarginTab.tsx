/*
 * Reports recipe margins: summary tiles, sort and filter chips, the rows, and the bulk cost update
 * below them. The sort order is part of the query, while the incomplete filter works on the rows
 * already loaded. Tiles and rows read the same report, but the tiles sit outside QueryContent and
 * appear as soon as a summary exists. MarginRow then compares the cost worked out from the recipe
 * with the stored one.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import '@/texts/stock/recipes';
import type { CostReportRow } from '@/features/stock/recipeRecords';
import { type CostSort, useCostReportQuery } from '@/features/stock/recipesApi';
import { QueryContent } from '../QueryContent';
import { percentOrDash, rupiahOrDash } from '../recipeTexts';
import { ApplyAllCosts } from './ApplyAllCosts';
import { NoRecipes, RecipeRow } from './RecipeRow';

export function MarginTab() {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  // Passed to useCostReportQuery, so a change asks for a different report instead of reordering
  // the rows here.
  const [sort, setSort] = useState<CostSort>('margin_asc');
  const [incompleteOnly, setIncompleteOnly] = useState(false);
  const report = useCostReportQuery(sort);
  // Undefined until a report has data. The tiles and the "not all" line must both allow for that.
  const summary = report.data?.summary;

  return (
    <>
      {summary && (
        <View style={statGrid}>
          <StatTile label={t('recipes.hub.kpiRecipes')} value={summary.recipes} />
          <StatTile label={t('recipes.hub.kpiAvg')} value={percentOrDash(summary.average_margin_pct, locale)} />
          <StatTile
            label={t('recipes.hub.kpiIncomplete')}
            value={summary.incomplete_cost}
            color={summary.incomplete_cost > 0 ? color.warning : undefined}
          />
          <StatTile label={t('recipes.hub.kpiNoRecipe')} value={summary.products_without_recipe} />
        </View>
      )}
      <View>
        <ChipTabs<CostSort>
          options={[
            { key: 'margin_asc', label: t('recipes.hub.worstFirst') },
            { key: 'margin_desc', label: t('recipes.hub.bestFirst') },
          ]}
          value={sort}
          onChange={setSort}
        />
        <ChipTabs
          options={[
            { key: false, label: t('recipes.hub.allRecipes') },
            { key: true, label: t('recipes.hub.incompleteOnly') },
          ]}
          value={incompleteOnly}
          onChange={setIncompleteOnly}
        />
      </View>
      <QueryContent query={report}>
        {({ rows }) => {
          // The unfiltered length is still needed below. It tells "the filter hid everything" from
          // "there are no recipes", and it is what the summary total is compared with: 100 rows of
          // 140 recipes shows the note, whether or not the filter is on.
          const visibleRows = incompleteOnly ? rows.filter((row) => !row.cost_complete) : rows;
          if (visibleRows.length === 0) return <NoRecipes isFiltered={rows.length > 0} />;
          return (
            <>
              {visibleRows.map((row) => (
                <MarginRow key={row.recipe_id} row={row} />
              ))}
              {!!summary && summary.recipes > rows.length && (
                <Txt v="small">{t('recipes.hub.notAll', { n: rows.length, total: summary.recipes })}</Txt>
              )}
            </>
          );
        }}
      </QueryContent>
      <ApplyAllCosts />
    </>
  );
}

function MarginRow({ row }: { row: CostReportRow }) {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  const { price, theoretical_cost: cost, current_cost_price: storedCost, cost_complete, margin_pct } = row;
  // Both costs must be known before they can differ. Stored 12000 against a calculated 12500 gives
  // the chip, which quotes the stored 12000; a null on either side gives none.
  const isCostOutdated = storedCost != null && cost != null && storedCost !== cost;
  // A missing margin isn't coloured as a loss: Number(null) is 0 and Number(undefined) is NaN, and
  // neither is below 0.
  const margin = (
    <Txt v="bodyBold" color={Number(margin_pct) < 0 ? color.danger : undefined}>
      {percentOrDash(margin_pct, locale)}
    </Txt>
  );
  return (
    <RecipeRow row={row} figure={margin}>
      <Txt v="small">{t('recipes.hub.priceCost', { price: rupiahOrDash(price), cost: rupiahOrDash(cost) })}</Txt>
      {(isCostOutdated || !cost_complete) && (
        <View style={styles.chips}>
          {!cost_complete && <StatusChip tone="warning" label={t('recipes.hub.incompleteChip')} />}
          {isCostOutdated && <StatusChip tone="info" label={t('recipes.hub.driftChip', { cost: formatIdr(storedCost) })} />}
        </View>
      )}
    </RecipeRow>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 } });
