import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { type Pair, usePick } from '@/core/i18n/translate';
import { PeriodChips } from '@/ui/charts/PeriodChips';
import { EmptyState, ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import '@/texts/common';
import { FocusReport, hasReport } from './FocusReport';
import type { ReportFocus } from './focusDefinitions';
import { useReportOverviewQuery } from './overviewApi';
import { FIRST_PERIOD, REPORT_PERIODS } from './periods';
import { usePeriod } from './usePeriod';

const NOT_LOADED: Pair = { id: 'Gagal memuat laporan', en: 'Unable to load report' };
const NO_DATA: Pair = { id: 'Belum ada data di periode ini.', en: 'No data in this period yet.' };
const TRY_LONGER: Pair = { id: 'Coba periode yang lebih panjang.', en: 'Try a longer period.' };

export function LegacyReportScreen({ title, focus }: { title: string; focus: ReportFocus }) {
  const pick = usePick();
  const locale = useLocale();
  const { period, range, choose } = usePeriod(REPORT_PERIODS, FIRST_PERIOD.key);
  const [expanded, setExpanded] = useState(false);
  const { data: report, error, isLoading, isFetching, isRefetching, refetch } = useReportOverviewQuery(range);

  const content = () => {
    if (isLoading) return [150, 230, 190].map((height) => <Skeleton key={height} height={height} radius={28} />);
    if (error) return <ErrorState title={pick(NOT_LOADED)} description={error.message} onRetry={refetch} />;
    if (!report || !hasReport(focus, report))
      return <EmptyState icon="trending-up" title={pick(NO_DATA)} description={pick(TRY_LONGER)} />;
    return (
      <FadeInContent>
        <FocusReport
          focus={focus}
          report={report}
          title={title}
          period={period.label[locale]}
          isFetching={isFetching}
          expanded={expanded}
          onExpand={setExpanded}
        />
      </FadeInContent>
    );
  };

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <PeriodChips
        locale={locale}
        options={REPORT_PERIODS}
        value={period.key}
        onChange={(key) => {
          choose(key);
          setExpanded(false);
        }}
      />
      <View style={styles.content}>{content()}</View>
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ content: { gap: 10, marginTop: 6 } });
