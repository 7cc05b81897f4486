import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr, formatSignedIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatQty } from '@/lib/numbers/quantity';
import { formatUtcAsWib } from '@/lib/time/dates';
import { BentoRows } from '@/ui/bento/BentoList';
import { CrudListState } from '@/ui/crud/CrudListState';
import { useIsOutdated } from '@/ui/crud/paging';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { useFirstRead } from '@/ui/hooks/useFirstRead';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonStats } from '@/ui/skeleton/layouts';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { Notice } from '@/ui/tiles/Notice';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import '@/texts/stock/counts';
import '@/texts/stock/lossReport';
import { useOpnameReviewQuery } from '../api';
import {
  type OpnameReviewSummary,
  postedCount,
  type ReviewFilter,
  type StockOpnameLine,
  type StockOpnameRecord,
} from '../records';
import { ReviewRow } from './ReviewRow';
import { useSignInk } from './useSignInk';

/** Shows how finalizing the stock-take will change the stock. If it is already finalized, shows how the stock has changed. */
export function ReviewTab({ opname, onRecount }: { opname: StockOpnameRecord; onRecount: (line: StockOpnameLine) => void }) {
  const t = useT();
  const locale = useLocale();
  const [filter, setFilter] = useState<ReviewFilter>('changes');
  const list = useOpnameReviewQuery(opname.id, { filter });
  const isOutdated = useIsOutdated(list, { filter });
  const isFinalized = opname.status === 'FINALIZED';
  // The cached review may lack the latest counts.
  const isWaiting = useFirstRead(list) && !isFinalized;
  const summary = isWaiting ? undefined : (list.data?.pages.at(-1)?.summary ?? opname.summary);

  return (
    <>
      {summary ? (
        <Figures summary={summary} isFinalized={isFinalized} />
      ) : (
        (isWaiting || list.isLoading) && <SkeletonStats count={6} />
      )}
      {isFinalized ? (
        <Notice tone="success" icon="check-circle">
          <Txt v="smallBold">
            {t('opname.finalizedNotice', {
              count: postedCount(summary),
              date: formatUtcAsWib(opname.finalized_at, locale),
            })}
          </Txt>
        </Notice>
      ) : (
        <UncountedWarning summary={summary} />
      )}
      <Txt v="small">{t(isFinalized ? 'opname.review.storedSubtitle' : 'opname.review.subtitle')}</Txt>
      <FilterChips<ReviewFilter>
        options={[
          { key: 'changes', label: t('opname.review.filter.changes') },
          { key: 'all_counted', label: t('opname.review.filter.allCounted') },
        ]}
        value={filter}
        onChange={setFilter}
      />
      <CrudListState
        isLoading={isWaiting || list.isLoading}
        isOutdated={isOutdated}
        error={list.error}
        isEmpty={list.rows.length === 0}
        onRetry={list.retry}
        skeletonCount={4}
        errorTitle={t('opname.review.failed')}
        emptyIcon="check-square"
        emptyTitle={t('opname.review.empty')}
        emptyDescription=""
      >
        <BentoRows rows={list.rows} Row={ReviewRow} isFinalized={isFinalized} onRecount={onRecount} />
      </CrudListState>
      <ShowMoreRows list={list} uncounted />
    </>
  );
}

export function UncountedWarning({ summary }: { summary?: OpnameReviewSummary }) {
  const t = useT();
  const locale = useLocale();
  return (
    num(summary?.uncounted) > 0 && (
      <Notice tone="warning" icon="alert-triangle">
        <Txt v="smallBold">{t('opname.review.uncountedWarning', { count: formatQty(summary?.uncounted, locale) })}</Txt>
      </Notice>
    )
  );
}

function Figures({ summary, isFinalized }: { summary: OpnameReviewSummary; isFinalized: boolean }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const colorOf = useSignInk();
  const warning = (count?: number) => ({ value: formatQty(count, locale), color: num(count) > 0 ? color.warning : undefined });
  return (
    <FadeInContent style={statGrid}>
      <StatTile
        label={t(isFinalized ? 'opname.review.posted' : 'opname.review.toPost')}
        value={formatQty(postedCount(summary), locale)}
      />
      <StatTile label={t('lossReport.net')} value={formatSignedIdr(num(summary.net_value))} color={colorOf(summary.net_value)} />
      <StatTile label={t('lossReport.loss')} value={formatIdr(num(summary.loss_value))} color={color.danger} />
      <StatTile label={t('lossReport.gain')} value={formatIdr(num(summary.gain_value))} color={color.success} />
      <StatTile label={t('opname.review.uncounted')} {...warning(summary.uncounted)} />
      <StatTile label={t('opname.review.moved')} {...warning(summary.moved_since_snapshot)} />
    </FadeInContent>
  );
}
