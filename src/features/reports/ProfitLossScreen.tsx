import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useDay } from '@/kit/hooks/useDay';
import { Txt } from '@/kit/Txt';
import { formatClock } from '@/lib/time/dates';
import { PeriodChips } from '@/ui/charts/PeriodChips';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import '@/texts/common';
import '@/texts/reports/profitLoss';
import { ProfitLoss } from './ProfitLoss';
import { FIRST_PERIOD, REPORT_PERIODS } from './periods';
import { useProfitLossQuery } from './profitLossApi';
import { usePeriod } from './usePeriod';

export function ProfitLossScreen() {
  const t = useT();
  const locale = useLocale();
  const { period, range, choose } = usePeriod(REPORT_PERIODS, FIRST_PERIOD.key, useDay());
  const { data: report, error, isLoading, isRefetching, refetch } = useProfitLossQuery(range);

  const dayText = (day: string) => formatClock(new Date(day), 'D MMM YYYY', locale);
  const { start_date: first, end_date: last } = range;

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <PeriodChips locale={locale} options={REPORT_PERIODS} value={period.key} onChange={choose} />
      <Txt v="small">{first === last ? dayText(first) : `${dayText(first)} → ${dayText(last)}`}</Txt>
      {isLoading ? (
        <View style={styles.bones}>
          <Skeleton height={56} radius={20} />
          <Skeleton height={140} radius={28} />
          <Skeleton height={300} radius={28} />
        </View>
      ) : error || !report ? (
        <ErrorState title={t('profitLoss.loadFailed')} description={error?.message} onRetry={refetch} />
      ) : (
        <FadeInContent>
          <ProfitLoss report={report} />
        </FadeInContent>
      )}
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ bones: { gap: 10 } });
