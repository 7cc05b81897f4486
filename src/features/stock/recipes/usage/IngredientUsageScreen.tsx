import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { formatDay, presetRange } from '@/lib/time/dates';
import { StatusChip } from '@/ui/bento/StatusChip';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { Notice } from '@/ui/tiles/Notice';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/common';
import '@/texts/stock/recipes';
import type { UsageReport, UsageReportSummary } from '@/features/stock/recipeRecords';
import { useUsageReportQuery } from '@/features/stock/recipesApi';
import { RecipesGate } from '../access';
import { QueryContent } from '../QueryContent';
import { UsageCard } from './UsageCard';
import { usageCsv } from './usageCsv';

const PERIODS = [
  { key: 'thisMonth', label: 'recipes.usage.thisMonth' },
  { key: 'lastMonth', label: 'recipes.usage.lastMonth' },
  { key: 'last7', label: 'recipes.usage.days7' },
  { key: 'last30', label: 'recipes.usage.days30' },
];

export const IngredientUsageScreen = () => (
  <RecipesGate>
    <Usage />
  </RecipesGate>
);

function Usage() {
  const t = useT();
  const locale = useLocale();
  const [period, setPeriod] = useState('thisMonth');
  const chosenDays = presetRange(period, useShopTimezone());
  const report = useUsageReportQuery(chosenDays);
  // While another period loads, the figures of the previous period stay visible, so show the dates of those figures.
  const { date_from = chosenDays.from, date_to = chosenDays.to } = report.data?.range ?? {};
  const title = getRouteText('/ingredient-usage', locale)?.label ?? 'Ingredient usage';

  return (
    <DashboardFrame refreshing={report.isRefetching} onRefresh={report.refetch}>
      <SectionCard title={title} subtitle={t('recipes.usage.subtitle')}>
        <ChipTabs
          scroll
          options={PERIODS.map(({ key, label }) => ({ key, label: t(label) }))}
          value={period}
          onChange={setPeriod}
        />
        <Txt v="small">{t('recipes.usage.range', { from: formatDay(date_from, locale), to: formatDay(date_to, locale) })}</Txt>
        <QueryContent query={report}>
          {(data) => (
            <>
              {data.summary && <Summary {...data.summary} />}
              {data.rows.length > 0 ? (
                <ExportButton report={data} />
              ) : (
                <EmptyState
                  icon="bar-chart-2"
                  title={t('recipes.usage.emptyTitle')}
                  description={t('recipes.usage.emptyDescription')}
                />
              )}
              {data.rows.map((row) => (
                <UsageCard key={row.ingredient_id} row={row} />
              ))}
            </>
          )}
        </QueryContent>
      </SectionCard>
    </DashboardFrame>
  );
}

function Summary({ ingredients, used_cost, shortfall_events }: UsageReportSummary) {
  const t = useT();
  const { danger } = useUi().color;
  return (
    <>
      {shortfall_events > 0 && (
        <Notice tone="danger" icon="alert-triangle">
          <Txt v="smallBold" color={danger}>
            {t('recipes.usage.shortfallCallout', { count: shortfall_events })}
          </Txt>
          <Txt v="small" color={danger}>
            {t('recipes.usage.shortfallHint')}
          </Txt>
        </Notice>
      )}
      <View style={styles.chips}>
        <StatusChip label={t('recipes.usage.ingredients', { count: ingredients })} />
        <StatusChip tone="info" label={t('recipes.usage.totalCost', { cost: formatIdr(used_cost) })} />
      </View>
    </>
  );
}

function ExportButton({ report }: { report: UsageReport }) {
  const t = useT();
  const toast = useToast();
  const { share, busy } = useShareCsv();

  async function exportRows() {
    if (await share(usageCsv(report))) toast.success(t('recipes.usage.exported', { count: report.rows.length }));
  }

  const label = t(busy ? 'common.saving' : 'recipes.usage.exportCsv');
  return <Button size="sm" variant="soft" icon="download" label={label} disabled={busy} onPress={exportRows} />;
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 } });
