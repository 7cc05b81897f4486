import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell, StatusPill } from '@/kit/Badges';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { BentoRow, BentoRows } from '@/ui/bento/BentoList';
import { CrudListState } from '@/ui/crud/CrudListState';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Wrap } from '@/ui/Wrap';
import { useMarketingPostsPageQuery } from '../api';
import { countText, Note, SmallButton } from '../CardContent';
import { originOf, POST_FILTERS } from '../posts';
import type { MarketingPost } from '../records';
import { HistoryDetail } from './HistoryDetail';

const FILTERS = {
  ...POST_FILTERS,
  range: {
    label: 'Date Range',
    options: [
      { value: 'all', label: 'All Time' },
      { value: 'today', label: 'Today' },
      { value: 'last_7_days', label: 'Last 7 Days' },
      { value: 'this_month', label: 'This Month' },
    ],
  },
  sort: {
    label: 'Sort',
    options: [
      { value: 'recent', label: 'Most Recent' },
      { value: 'oldest', label: 'Oldest First' },
      { value: 'clicks', label: 'Most Clicks' },
      { value: 'orders', label: 'Most Orders' },
    ],
  },
};

const ICONS: Record<string, string> = {
  instagram: 'instagram',
  facebook: 'facebook',
  whatsapp: 'message-circle',
  tiktok: 'music',
};

export function MarketingHistoryScreen() {
  const [filters, setFilters] = useState({ channel: 'all', status: 'all', range: 'all', sort: 'recent', page: 1 });
  const [post, setPost] = useState<MarketingPost>();
  const { data, error, isLoading, isRefetching, refetch } = useMarketingPostsPageQuery({ ...filters, pageSize: 20 });

  const filterField = (name: keyof typeof FILTERS) => (
    <CrudSelectField
      {...FILTERS[name]}
      value={filters[name]}
      onChange={(value: string) => setFilters({ ...filters, [name]: value, page: 1 })}
    />
  );
  const changePage = (step: number) => setFilters({ ...filters, page: Math.max(1, filters.page + step) });
  const [page, pages] = [num(data?.meta.page), num(data?.meta.total_pages)];

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <SectionCard
        title="Marketing History"
        subtitle="Review the larger archive of drafted, scheduled, and published outbound posts."
      >
        <FieldRow>
          {filterField('channel')}
          {filterField('status')}
        </FieldRow>
        <FieldRow>
          {filterField('range')}
          {filterField('sort')}
        </FieldRow>
      </SectionCard>
      <CrudListState isLoading={isLoading} skeletonCount={4} error={error} onRetry={refetch} isEmpty={!data}>
        {data?.items.length ? (
          <>
            <BentoRows rows={data.items} Row={HistoryRow} onOpen={setPost} />
            <View style={styles.paging}>
              <Txt v="small">{`Page ${page} of ${pages} · ${countText(data.meta.total)} posts`}</Txt>
              <Wrap>
                {page > 1 && <SmallButton icon="chevron-left" label="Previous" onPress={() => changePage(-1)} />}
                {page < pages && <SmallButton iconRight="chevron-right" label="Next" onPress={() => changePage(1)} />}
              </Wrap>
            </View>
          </>
        ) : (
          <EmptyState icon="clock" description="No history matches the current filters." />
        )}
      </CrudListState>
      <HistoryDetail post={post} onClose={() => setPost(undefined)} />
    </DashboardFrame>
  );
}

const HistoryRow = ({ row, onOpen }: { row: MarketingPost; onOpen: (post: MarketingPost) => void }) => (
  <BentoRow
    leading={<IconWell tone="primary" icon={ICONS[row.channel?.toLowerCase() ?? ''] ?? 'send'} />}
    title={row.headline || row.campaign_name || 'Post log'}
    lines={[
      originOf(row),
      <Note key="caption" lines={2}>
        {row.caption}
      </Note>,
      <View key="figures" style={styles.figures}>
        <StatusPill tone="primary" label={`${countText(row.attribution?.clicks_count)} clicks`} />
        <StatusPill tone="success" label={`${countText(row.attribution?.events?.order_created)} orders`} />
      </View>,
    ]}
    onPress={() => onOpen(row)}
  />
);

const styles = StyleSheet.create({
  paging: { alignItems: 'center', gap: 8, marginTop: 12 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 4 },
});
