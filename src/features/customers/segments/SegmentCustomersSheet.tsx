/*
 * Shows the customers of one segment in a modal, page by page. The parent owns `view`: the sheet
 * is open while it has a value, and the sheet asks for another page or for closing through
 * `onChange`. The query follows the segment ID and page in `view`, so a new page number is enough
 * to load other rows.
 */
import { useT } from '@/core/i18n/translate';
import { isOn } from '@/lib/net/flags';
import { groupedThousands } from '@/lib/numbers/money';
import { BentoNote } from '@/ui/bento/BentoControls';
import { BentoRow, BentoRows } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudModal } from '@/ui/crud/CrudModal';
import { CrudPagination } from '@/ui/crud/paging';
import '@/texts/customers/segments';
import type { CustomerRecord } from '../records/api';
import { type CustomerSegment, useSegmentCustomersQuery } from './api';

/**
 * The segment and the page are kept together, so whoever opens another segment must also choose
 * its page. Pages count from 1.
 */
export type SegmentView = { segment: CustomerSegment; page: number };

export function SegmentCustomersSheet({ view, onChange }: { view?: SegmentView; onChange: (view?: SegmentView) => void }) {
  const t = useT();
  // Without a view, the ID is undefined and the query is skipped, so a closed sheet sends no
  // request. The page buttons need `data` as well and stay hidden until the page has loaded.
  const { data, error, isPending, refetch } = useSegmentCustomersQuery(view?.segment.id, view?.page ?? 1);
  return (
    <CrudModal
      open={!!view}
      title={view?.segment.name || t('segments.membersTitle')}
      description={data ? t('segments.previewCount', { count: groupedThousands(data.total) }) : t('segments.membersTitle')}
      cancelLabel={t('segments.close')}
      onClose={() => onChange(undefined)}
    >
      <CrudListState
        isLoading={isPending}
        skeletonCount={3}
        error={error}
        errorTitle={t('segments.membersFailed')}
        onRetry={refetch}
        isEmpty={!data?.rows.length}
        emptyIcon="search"
        emptyTitle={t('segments.membersEmpty')}
        emptyDescription={t('segments.membersEmptyDescription')}
      >
        <BentoRows rows={data?.rows ?? []} Row={MemberRow} />
      </CrudListState>
      {view && data && data.pageTotal > 1 && (
        <CrudPagination
          page={view.page}
          totalPages={data.pageTotal}
          hasPrevious={data.hasPrev}
          hasNext={data.hasNext}
          onPrevious={() => onChange({ ...view, page: Math.max(1, view.page - 1) })}
          onNext={() => onChange({ ...view, page: view.page + 1 })}
        />
      )}
      <BentoNote>{t('segments.optOutHint')}</BentoNote>
    </CrudModal>
  );
}

/**
 * A customer without a name is shown by ID. The contact line leaves out a missing phone or email,
 * and becomes "-" if both are missing. The chip marks customers who have opted out of WhatsApp
 * marketing, because they are still listed as part of the segment.
 */
function MemberRow({ row }: { row: CustomerRecord }) {
  const t = useT();
  return (
    <BentoRow
      title={row.fullname || `#${row.id}`}
      lines={[
        [row.phone, row.email].filter(Boolean).join(' • ') || '-',
        isOn(row.wa_marketing_opt_out) && <StatusChip key="out" label={t('segments.optedOut')} />,
      ]}
    />
  );
}
