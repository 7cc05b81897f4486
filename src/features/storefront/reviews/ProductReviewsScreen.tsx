import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { Txt } from '@/kit/Txt';
import { idParam } from '@/lib/links/routeParams';
import { num } from '@/lib/numbers/number';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { useIsOutdated } from '@/ui/crud/paging';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/common';
import '@/texts/storefront/reviews';
import { useReviewInboxInfiniteQuery, useReviewStatsQuery } from './api';
import { countActiveFilters, type FilterValues, filtersOf, NO_CHOICES, TAB_KEYS, TABS } from './inboxFilters';
import { ReviewCard } from './ReviewCard';
import { SmallButton } from './ReviewContent';
import { ReviewDetailSheet } from './ReviewDetailSheet';
import { ReviewFilters } from './ReviewFilters';
import { ReviewPhotoViewer } from './ReviewPhotoViewer';
import { ReviewSettingsSheet } from './ReviewSettingsSheet';
import type { ProductReview, ReviewPhoto, ReviewStats } from './records';
import { useBulkModeration } from './useBulkModeration';
import { useReviewMenu } from './useReviewMenu';

type Params = { tab?: string; product_id?: string; product_name?: string; review_id?: string };

function initialFilters({ product_id, product_name }: Params): FilterValues {
  const id = idParam(product_id);
  return { ...NO_CHOICES, product: id ? { id, name: product_name || `#${id}` } : null };
}

/** The reviews of customers. Cashiers cannot answer or moderate them. */
export function ProductReviewsScreen() {
  const t = useT();
  const params = useLocalSearchParams<Params>();
  const canWrite = !useIsCashier();
  const [chosenTab, setTab] = useState(TAB_KEYS.find((key) => key === params.tab));
  const [choices, setChoices] = useState(initialFilters(params));
  const [typedSearch, setTypedSearch] = useState('');
  const [filtersOpen, setFiltersOpen] = useState(false);
  const [settingsOpen, setSettingsOpen] = useState(false);
  const [requestedId, setRequestedId] = useState(idParam(params.review_id));
  const [detail, setDetail] = useState<ProductReview | null>(null);
  const [photoViewer, setPhotoViewer] = useState<{ photos: ReviewPhoto[]; index: number } | null>(null);

  const tab = chosenTab ?? 'all';
  const search = useDebouncedValue(typedSearch, 300);
  const statsQuery = useReviewStatsQuery();
  const stats = statsQuery.data;
  const inbox = useReviewInboxInfiniteQuery(filtersOf(tab, choices, search), 20, requestedId !== null);
  const isOutdated = useIsOutdated(inbox, { tab, choices });
  const bulk = useBulkModeration(inbox.rows, isOutdated);
  const menu = useReviewMenu(canWrite, setDetail);
  const filterCount = countActiveFilters(choices);
  const changeFilters = (changes: Partial<FilterValues>) => setChoices((now) => ({ ...now, ...changes }));

  if (!chosenTab && stats) setTab(TABS.pending.count(stats) > 0 ? 'pending' : 'all');
  // Wait until the list has been re-read, because a cached list may not contain the requested review.
  if (requestedId && inbox.data && !inbox.isFetching) {
    setRequestedId(null);
    // Do not replace a review that the user has opened since.
    setDetail((opened) => opened ?? inbox.rows.find(({ id }) => id === requestedId) ?? null);
  }

  return (
    <DashboardFrame
      refreshing={inbox.isRefetching && !inbox.isPlaceholderData}
      onRefresh={() => Promise.all([inbox.refetch(), statsQuery.refetch()])}
    >
      {(stats || !statsQuery.isError) && <StatsTile stats={stats} />}
      <View style={styles.line}>
        <Txt v="small" style={styles.mode}>
          {stats && t(stats.effective_mode === 'MANUAL' ? 'reviews.mode.manual' : 'reviews.mode.auto')}
        </Txt>
        <SmallButton
          variant="surface"
          icon="settings"
          label={t('reviews.settingsButton')}
          onPress={() => setSettingsOpen(true)}
        />
      </View>
      <FilterChips
        options={TAB_KEYS.map((key) => {
          const count = stats && TABS[key].count(stats);
          return { key, label: t(`reviews.tab.${key}`), count, tone: count ? TABS[key].tone : undefined };
        })}
        value={tab}
        onChange={setTab}
      />
      <BentoSearch value={typedSearch} onChangeText={setTypedSearch} placeholder={t('reviews.searchPlaceholder')} />
      <View style={styles.line}>
        <SmallButton
          variant={filterCount ? 'soft' : 'surface'}
          icon="sliders"
          iconRight={filtersOpen ? 'chevron-up' : 'chevron-down'}
          label={filterCount ? t('reviews.filtersActive', { count: filterCount }) : t('reviews.filters')}
          onPress={() => setFiltersOpen(!filtersOpen)}
        />
        {canWrite && (
          <SmallButton
            variant="surface"
            label={t(bulk.selectMode ? 'common.cancel' : 'reviews.select')}
            onPress={bulk.toggleMode}
          />
        )}
      </View>
      {choices.product && (
        <SmallButton
          icon="package"
          iconRight="x"
          label={choices.product.name}
          accessibilityLabel={t('reviews.clearProduct')}
          onPress={() => changeFilters({ product: null })}
          style={styles.product}
        />
      )}
      {filtersOpen && <ReviewFilters choices={choices} onChange={changeFilters} />}
      {bulk.bar}
      <CrudListState
        isLoading={inbox.isLoading}
        isOutdated={isOutdated}
        error={inbox.error}
        errorTitle={t('reviews.loadFailed')}
        onRetry={inbox.retry}
        isEmpty={inbox.rows.length === 0}
        emptyIcon="message-square"
        emptyTitle={t(tab === 'pending' || tab === 'reported' ? `reviews.empty.${tab}` : 'reviews.empty.title')}
        emptyDescription={t(filterCount || search ? 'reviews.empty.filtered' : 'reviews.empty.description')}
      >
        <BentoRows
          rows={bulk.rows}
          Row={ReviewCard}
          selectMode={bulk.selectMode}
          onOpen={setDetail}
          onToggleSelect={bulk.toggle}
          onOpenPhoto={(photos, index) => setPhotoViewer({ photos, index })}
          onMenu={menu.open}
        />
      </CrudListState>
      <ShowMoreRows list={inbox} />

      {menu.sheets}
      {bulk.sheets}
      <ReviewDetailSheet review={detail} canWrite={canWrite} onClose={() => setDetail(null)} />
      <ReviewSettingsSheet open={settingsOpen} canWrite={canWrite} onClose={() => setSettingsOpen(false)} />
      {photoViewer && <ReviewPhotoViewer {...photoViewer} onClose={() => setPhotoViewer(null)} />}
    </DashboardFrame>
  );
}

function StatsTile({ stats }: { stats?: ReviewStats }) {
  const t = useT();
  const locale = useLocale();
  const tile = { icon: 'star', label: t('reviews.stats.average') };
  if (!stats) return <BentoTile {...tile} value="–" />;
  const { average_rating, reply_rate, total } = stats;
  const average = average_rating == null ? '-' : num(average_rating).toFixed(1);
  const rate = reply_rate == null ? '-' : `${Math.round(num(reply_rate) * 100)}%`;
  return (
    <BentoTile
      {...tile}
      value={locale === 'id' ? average.replace('.', ',') : average}
      unit="/ 5"
      caption={t('reviews.stats.caption', { n: num(total), rate })}
    />
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  mode: { flex: 1 },
  product: { alignSelf: 'flex-start', maxWidth: '100%' },
});
