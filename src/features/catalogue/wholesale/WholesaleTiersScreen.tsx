/*
 * Lists products with a summary of their wholesale tiers, below a card for setting tiers in bulk.
 * The search text, the filter and the page number live in one state object, and the query in
 * `./api` is derived from it. While a new query loads, the rows of the previous one stay in place,
 * so the list distinguishes between outdated, empty and failed data. Pressing a row opens the
 * wholesale page of that product.
 */
import { useRouter } from 'expo-router';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { StatusChip } from '@/ui/bento/StatusChip';
import { Pager, useIsOutdated } from '@/ui/crud/paging';
import { EmptyState, RetryLine } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { Outdated } from '@/ui/Outdated';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/wholesale';
import { OVERVIEW_PAGE, useWholesaleOverviewQuery, type WholesaleOverviewRow } from './api';
import { BulkTierCard } from './BulkTierCard';
import { wholesaleErrorMessage } from './errors';
import { describeStep } from './tierRules';
import { WholesaleGate } from './WholesaleGate';

/**
 * The gate wraps the screen from outside, so for cashiers and unsupported shops `WholesaleTiers`
 * never mounts and its overview query never starts.
 */
export const WholesaleTiersScreen = () => (
  <WholesaleGate>
    <WholesaleTiers />
  </WholesaleGate>
);

/**
 * The keys go unchanged into the query as `only`, so they must match the values that
 * `OverviewParams` allows.
 */
const FILTERS = [
  { key: '', text: 'wholesale.filterAll' },
  { key: 'tiered', text: 'wholesale.filterTiered' },
  { key: 'legacy', text: 'wholesale.filterLegacy' },
] as const;

function WholesaleTiers() {
  const t = useT();
  const locale = useLocale();
  // One object holds all three values, so a new search or filter returns to page 1 in the same
  // update. Otherwise, page 5 of the old list could be requested from a much shorter new one.
  const [listState, setListState] = useState({ typed: '', only: '' as (typeof FILTERS)[number]['key'], page: 1 });
  const { typed, only, page } = listState;
  // The text field shows `typed` at once, but the query waits until the typing has paused for 300
  // ms.
  const search = useDebouncedValue(typed, 300);
  const { data, error, isPending, isRefetching, isPlaceholderData, refetch } = useWholesaleOverviewQuery({ search, only, page });

  const isOutdated = useIsOutdated({ data, isPlaceholderData }, { only });
  // This is false while there is no data, because `undefined` is not 0. A first load or a failed
  // one therefore does not look like an empty list.
  const isEmpty = data?.rows.length === 0;
  // The query uses its default limit, which is also `OVERVIEW_PAGE`, so both must stay equal. 41
  // products give 41 / 20 = 2.05, thus 3 pages. An absent or unreadable total counts as 0, and an
  // empty list still has 1 page.
  const pageCount = Math.max(1, Math.ceil((Number(data?.meta.total ?? data?.rows.length) || 0) / OVERVIEW_PAGE));
  // After tiers are applied, a filtered list can have fewer pages. In this case, show the last page.
  if (data && !isPlaceholderData && page > pageCount) setListState({ ...listState, page: pageCount });

  // The refresh indicator ignores requests that show placeholder rows, because those come from a
  // new search, filter or page and not from a repeated request.
  return (
    <DashboardFrame refreshing={isRefetching && !isPlaceholderData} onRefresh={refetch}>
      <BulkTierCard />
      <SectionCard title={t('wholesale.listTitle')} subtitle={t('wholesale.listSubtitle')}>
        <BentoSearch
          value={typed}
          onChangeText={(text) => setListState({ only, typed: text, page: 1 })}
          placeholder={t('wholesale.listSearch')}
        />
        <ChipTabs
          options={FILTERS.map(({ key, text }) => ({ key, label: t(text) }))}
          value={only}
          onChange={(key) => setListState({ typed, only: key, page: 1 })}
        />
        {(isPending || (isOutdated && isEmpty)) && <SkeletonRows count={3} />}
        {error && <RetryLine message={wholesaleErrorMessage(error, locale)} onRetry={refetch} />}
        {isEmpty && !isOutdated && !error && (
          <EmptyState icon="layers" title={t('wholesale.listEmptyTitle')} description={t('wholesale.listEmptyDescription')} />
        )}
        <Outdated when={isOutdated} style={styles.rows}>
          {data?.rows.map((row) => (
            <ProductRow key={row.product_id} row={row} />
          ))}
        </Outdated>
        {pageCount > 1 && <Pager page={page} pages={pageCount} onPage={(page) => setListState({ ...listState, page })} />}
      </SectionCard>
    </DashboardFrame>
  );
}

/**
 * Each typed letter renders the whole list again. Thanks to `memo`, a row whose `row` object is
 * unchanged is skipped.
 */
const ProductRow = memo(function ProductRow({ row }: { row: WholesaleOverviewRow }) {
  const t = useT();
  const locale = useLocale();
  const router = useRouter();
  const { color } = useUi();
  // The back end can send a count without a first tier, so both are checked below. The comparisons
  // with 0 matter too: a bare 0 would be rendered as text outside a text element, which React
  // Native does not allow.
  const { tier_count: count, first_tier, variant_sets } = row;
  return (
    <Inset
      accessibilityLabel={row.product_name}
      onPress={() => router.push(`/product-wholesale?id=${row.product_id}`)}
      style={styles.row}
    >
      <View style={styles.texts}>
        <Txt v="bodyBold" numberOfLines={1}>
          {row.product_name}
        </Txt>
        <View style={styles.facts}>
          <Txt v="small">{formatIdr(Number(row.price))}</Txt>
          {count > 0 && first_tier && (
            <Txt v="smallBold">{t('wholesale.rowTiers', { count, first: describeStep(first_tier, locale) })}</Txt>
          )}
          {row.source === 'legacy' && <StatusChip tone="info" label={t('wholesale.legacyChip')} />}
          {variant_sets > 0 && <StatusChip tone="lavender" label={t('wholesale.rowVariantSets', { count: variant_sets })} />}
        </View>
      </View>
      <Icon name="chevron-right" size={18} color={color.faint} />
    </Inset>
  );
});

const styles = StyleSheet.create({
  rows: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
});
