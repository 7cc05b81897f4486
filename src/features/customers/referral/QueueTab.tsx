import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useT } from '@/core/i18n/translate';
import { SearchField } from '@/kit/Input';
import { MemoRows } from '@/ui/bento/MemoRows';
import { CrudListState } from '@/ui/crud/CrudListState';
import { Pager, useIsOutdated } from '@/ui/crud/paging';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { useOpening } from '@/ui/hooks/useOpening';
import { ChipTabs, FilterChips } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/customers/referral';
import { ActionSheet, type ActionTarget } from './ActionSheet';
import { useReferralsQuery } from './api';
import { REFERRAL_STATUSES, referralErrorMessage } from './codes';
import { ReferralCard } from './ReferralCard';

const VIEWS = ['review', 'waiting', 'all'] as const;
type QueueFilter = { view: (typeof VIEWS)[number]; status: string; search: string; page: number };

/** Lists the referrals that wait for a review, those whose reward is blocked by a limit, or all. */
export function QueueTab({ reviewCount }: { reviewCount: number | null }) {
  const t = useT();
  const translateError = useErrorTranslator(referralErrorMessage);
  const actionSheet = useOpening<ActionTarget>();
  const [{ view, status, search, page }, setFilter] = useState<QueueFilter>({ view: 'review', status: '', search: '', page: 1 });
  const choose = (changes: Partial<QueueFilter>) => setFilter((current) => ({ ...current, page: 1, ...changes }));
  const debouncedSearch = useDebouncedValue(search, 400);

  const filter = { review: { status: 'IN_REVIEW' }, waiting: { status: 'QUALIFIED' }, all: { status, q: debouncedSearch } }[view];
  const { data, error, isPending, isPlaceholderData, refetch } = useReferralsQuery({ ...filter, page, perPage: 15 });
  const isOutdated = useIsOutdated({ data, isPlaceholderData }, { view, status });
  const rows = (data?.rows ?? []).filter((row) => view !== 'waiting' || row.blocked_reason);
  const pages = data?.totalPages ?? 1;

  const views = VIEWS.map((key) => ({
    key,
    label:
      key === 'review' && reviewCount !== null
        ? t('referral.queue.reviewCount', { count: reviewCount })
        : t(`referral.queue.${key}`),
  }));
  const statuses = [
    { key: '', label: t('referral.queue.anyStatus') },
    ...REFERRAL_STATUSES.map((key) => ({ key, label: t(`referral.status.${key}`) })),
  ];

  return (
    <>
      <SectionCard title={t('referral.queue.title')} subtitle={t('referral.queue.subtitle')}>
        <ChipTabs options={views} value={view} onChange={(view) => choose({ view })} scroll />
        {view === 'all' && (
          <>
            <FilterChips options={statuses} value={status} onChange={(status) => choose({ status })} />
            <SearchField
              value={search}
              onChangeText={(search) => choose({ search })}
              placeholder={t('referral.queue.search')}
              autoCapitalize="none"
            />
          </>
        )}
      </SectionCard>
      <CrudListState
        // While another page or search result loads, do not say that the list is empty.
        isLoading={isPending || (isPlaceholderData && rows.length === 0)}
        isOutdated={isOutdated}
        skeletonCount={3}
        error={translateError(error)}
        errorTitle={t('referral.queue.loadFailed')}
        onRetry={() => refetch()}
        isEmpty={rows.length === 0}
        emptyIcon="user-plus"
        emptyTitle={t(view === 'review' ? 'referral.queue.emptyReview' : 'referral.queue.empty')}
        emptyDescription={t(view === 'review' ? 'referral.queue.emptyReviewHelp' : 'referral.queue.emptyHelp')}
      >
        <View style={styles.cards}>
          <MemoRows rows={rows} Row={ReferralCard} onAction={actionSheet.open} />
        </View>
      </CrudListState>
      {/* Show the page buttons below an empty page too, because other pages may still have rows. */}
      {(pages > 1 || page > 1) && <Pager page={page} pages={pages} onPage={(page) => choose({ page })} />}
      {actionSheet.opened && <ActionSheet target={actionSheet.opened.subject} onClose={actionSheet.close} />}
    </>
  );
}

const styles = StyleSheet.create({ cards: { gap: 8 } });
