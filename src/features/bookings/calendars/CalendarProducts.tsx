import { useMemo } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoIconButton, BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow, BentoRows } from '@/ui/bento/BentoList';
import { useLoadMore } from '@/ui/crud/paging';
import { useOneTap } from '@/ui/crud/useOneTap';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { GroupLabel } from '@/ui/tiles/RowTile';
import '@/texts/bookings/bookingCalendars';
import { type CalendarProduct, useAssignProductMutation, type useCalendarProductsQuery } from './api';
import { FailedRow } from './FailedRow';

type Props = { calendarId: number; query: ReturnType<typeof useCalendarProductsQuery> };

/** Lists the products that use a calendar, and the products that the user can add to it. */
export function CalendarProducts({ calendarId, query: { data, error, isLoading, refetch } }: Props) {
  const t = useT();
  const assignProduct = useAssignProductMutation();
  const oneTap = useOneTap();
  const [here, others] = useMemo(
    () =>
      [true, false].map((wanted) => (data ?? []).filter((row) => (Number(row.calendar_id) === Number(calendarId)) === wanted)),
    [data, calendarId],
  );
  const { visible, button } = useLoadMore(others, 10, [calendarId]);

  const assign = (id: number, to: number | null) =>
    oneTap.run(id, () => assignProduct({ id, calendarId: to }), t(to ? 'calendars.productAdded' : 'calendars.productRemoved'));

  return (
    <>
      <GroupLabel>{t('calendars.products')}</GroupLabel>
      {isLoading && <SkeletonRows count={3} withIcon={false} />}
      {error && <FailedRow title={t('calendars.productsLoadFailed')} onRetry={refetch} />}
      {!error && data?.length === 0 && <NoneRow title={t('calendars.noProducts')} />}
      {!!data?.length && (
        <>
          {here.length > 0 ? (
            <BentoRows rows={here} Row={ProductRow} isHere onPress={(id: number) => assign(id, null)} />
          ) : (
            <NoneRow title={t('calendars.noneAssigned')} />
          )}
          <GroupLabel>{`${t('calendars.otherProducts')} (${others.length})`}</GroupLabel>
          {others.length > 0 ? (
            <BentoRows rows={visible} Row={ProductRow} onPress={(id: number) => assign(id, calendarId)} />
          ) : (
            <NoneRow title={t('calendars.allAssigned')} isGood />
          )}
          {button}
        </>
      )}
    </>
  );
}

const NoneRow = ({ title, isGood }: { title: string; isGood?: boolean }) => (
  <BentoList>
    <BentoRow
      leading={<BentoIconChip icon={isGood ? 'check' : 'package'} tone={isGood ? 'success' : 'warning'} />}
      title={title}
    />
  </BentoList>
);

function ProductRow({ row, isHere, onPress }: { row: CalendarProduct; isHere?: boolean; onPress: (id: number) => void }) {
  const t = useT();
  const title = row.product_name || `#${row.id}`;
  return (
    <BentoRow
      leading={<BentoIconChip icon="package" tone={isHere ? 'success' : 'soft'} />}
      title={title}
      trailing={
        <BentoIconButton
          icon={isHere ? 'minus-circle' : 'plus'}
          label={`${t(isHere ? 'calendars.removeProduct' : 'calendars.addProduct')}: ${title}`}
          danger={isHere}
          onPress={() => onPress(row.id)}
        />
      }
    />
  );
}
