import type { UseQueryResult } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getRouteText } from '@/core/i18n/routeTable';
import { useAuthStore } from '@/core/session/authStore';
import { useIsCashier } from '@/core/shop/roles';
import { useTheme } from '@/core/theme/themeColors';
import { shareOrCopyText } from '@/features/marketing/useShareText';
import { Icon } from '@/kit/icons/Glyph';
import { Txt } from '@/kit/Txt';
import { storefrontUrl } from '@/lib/links/storefrontUrl';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { ClosedPage } from '@/ui/ClosedPage';
import { EmptyState, ErrorState } from '@/ui/crud/StateBlocks';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonRows, SkeletonSection, SkeletonStats } from '@/ui/skeleton/layouts';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/storefront/storefrontAnalytics';
import { isRefused, useStorefrontAnalyticsProducts, useStorefrontAnalyticsReport, useStorefrontAnalyticsSources } from './api';
import { DevicesSection } from './DevicesSection';
import { FunnelSection } from './FunnelSection';
import { formatDayRange, updatedAgo } from './figures';
import { KpiGrid } from './KpiGrid';
import { ProductsSection } from './ProductsSection';
import { RangeChips } from './RangeChips';
import type { AnalyticsMeta, AnalyticsRange, AnalyticsReply, ProductSort, SourceDim } from './records';
import { SearchesSection } from './SearchesSection';
import { SourcesSection } from './SourcesSection';
import type { Ranking } from './sectionPieces';
import { type TrendMode, TrendSection } from './TrendSection';
import { useFigures } from './useFigures';

function useForbiddenTexts() {
  const { t } = useFigures();
  return { title: t('sfAnalytics.forbiddenTitle'), description: t('sfAnalytics.forbiddenDescription') };
}

export function StorefrontAnalyticsScreen() {
  const forbiddenTexts = useForbiddenTexts();
  return useIsCashier() ? <ClosedPage {...forbiddenTexts} /> : <StorefrontAnalyticsContent />;
}

/** The report contains the rows for the first tab of a ranking. The rows for the other tabs are requested separately. */
const rankingOf = <Row,>(
  query: UseQueryResult<AnalyticsReply<Row[]>>,
  isRequested: boolean,
  reportRows?: Row[],
): Ranking<Row> => ({
  rows: rowsOf(isRequested ? query.data?.data : reportRows),
  loading: isRequested && query.isPending,
  failed: isRequested && query.isError,
  onRetry: query.refetch,
});

function StorefrontAnalyticsContent() {
  const { t, locale } = useFigures();
  const forbiddenTexts = useForbiddenTexts();
  const router = useRouter();
  const [range, setRange] = useState<AnalyticsRange>({ range: '7d' });
  const [sort, setSort] = useState<ProductSort>('views');
  const [dim, setDim] = useState<SourceDim>('source');
  const [trend, setTrend] = useState<TrendMode>('traffic');
  const [isLowerPartShown, setLowerPartShown] = useState(false);
  const { data: response, error, isPending, isRefetching, refetch } = useStorefrontAnalyticsReport(range);
  const products = useStorefrontAnalyticsProducts(range, sort, sort !== 'views' && !!response);
  const sources = useStorefrontAnalyticsSources(range, dim, dim !== 'source' && !!response);

  // If the report is already in the cache, render the upper part of the page first, so that the page opens faster.
  useEffect(() => {
    const timer = setTimeout(() => setLowerPartShown(true), 60);
    return () => clearTimeout(timer);
  }, []);

  function content() {
    if (isPending)
      return (
        <>
          <SkeletonStats count={6} />
          <Placeholder rows={5} />
          <Placeholder rows={3} />
        </>
      );
    if (isRefused(error))
      return (
        <SectionCard title={forbiddenTexts.title}>
          <EmptyState icon="lock" {...forbiddenTexts} />
        </SectionCard>
      );
    const report = response?.data;
    if (error || !report)
      return <ErrorState title={t('sfAnalytics.loadFailed')} description={error?.message} onRetry={refetch} />;
    if (!num(report.overview?.current?.sessions) && !num(report.overview?.current?.paid_orders)) return <NoTraffic />;
    return (
      <FadeInContent>
        <View style={styles.sections}>
          <KpiGrid report={report} />
          <FunnelSection steps={rowsOf(report.funnel?.steps)} />
          {isLowerPartShown ? (
            <>
              <TrendSection points={rowsOf(report.timeseries?.points)} mode={trend} onModeChange={setTrend} />
              <ProductsSection
                {...rankingOf(products, sort !== 'views', report.top_products)}
                sort={sort}
                onSortChange={setSort}
              />
              <SourcesSection
                {...rankingOf(sources, dim !== 'source', report.sources)}
                channels={rowsOf(report.channels)}
                dim={dim}
                onDimChange={setDim}
                onOpenCampaign={(id) => router.push(`/marketing?campaign=${id}`)}
              />
              <DevicesSection rows={rowsOf(report.devices)} />
              <SearchesSection rows={rowsOf(report.searches)} />
            </>
          ) : (
            <Placeholder rows={3} />
          )}
        </View>
      </FadeInContent>
    );
  }

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <SectionCard
        title={getRouteText('/storefront-analytics', locale)?.label ?? 'Storefront Analytics'}
        subtitle={t('sfAnalytics.subtitle')}
      >
        <RangeChips selectedRange={range} onApply={setRange} />
        {response && <HeaderMeta meta={response.meta} />}
      </SectionCard>
      {content()}
    </DashboardFrame>
  );
}

const Placeholder = ({ rows }: { rows: number }) => (
  <SkeletonSection>
    <SkeletonRows count={rows} withIcon={false} />
  </SkeletonSection>
);

function HeaderMeta({ meta }: { meta: AnalyticsMeta }) {
  const { locale } = useFigures();
  const { textMuted } = useTheme();
  const age = useMemo(() => updatedAgo(meta.updated_at, locale), [meta, locale]);
  if (Object.keys(meta).length === 0) return null;
  return (
    <View style={styles.meta}>
      <Icon name="calendar" size={13} color={textMuted} />
      <Txt v="tiny">{formatDayRange(meta.from, meta.to, locale)}</Txt>
      <Txt v="tiny">·</Txt>
      <Icon name="clock" size={13} color={textMuted} />
      <Txt v="tiny">{age}</Txt>
    </View>
  );
}

function NoTraffic() {
  const { t } = useFigures();
  const toast = useToast();
  const address = useAuthStore((state) => storefrontUrl(state.shop?.shop_username));

  function shareStoreLink() {
    if (!address) return toast.error(t('sfAnalytics.empty.noLink'));
    shareOrCopyText(address).catch((error) => toast.error(failureText(error, t('sfAnalytics.empty.shareFailed'))));
  }

  return (
    <SectionCard title={t('sfAnalytics.empty.title')}>
      <EmptyState
        icon="shopping-bag"
        title={t('sfAnalytics.empty.title')}
        description={t('sfAnalytics.empty.description')}
        actionLabel={t('sfAnalytics.empty.share')}
        onAction={shareStoreLink}
      />
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  sections: { gap: 12 },
  meta: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
});
