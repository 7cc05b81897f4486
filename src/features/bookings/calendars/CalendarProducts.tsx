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

export function CalendarProducts({ calendarId, query: { data, error, isLoading, refetch } }: Props) {
  const t = useT();
  const assignProduct = useAssignProductMutation();
  const oneTap = useOneTap();
  const [assignedProducts, otherProducts] = useMemo(
    () =>
      [true, false].map((isAssigned) =>
        (data ?? []).filter((row) => (Number(row.calendar_id) === Number(calendarId)) === isAssigned),
      ),
    [data, calendarId],
  );
  const { visible, button } = useLoadMore(otherProducts, 10, [calendarId]);

  const assign = (id: number, newCalendarId: number | null) =>
    oneTap.run(
      id,
      () => assignProduct({ id, calendarId: newCalendarId }),
      t(newCalendarId ? 'calendars.productAdded' : 'calendars.productRemoved'),
    );

  return (
    <>
      <GroupLabel>{t('calendars.products')}</GroupLabel>
      {isLoading && <SkeletonRows count={3} withIcon={false} />}
      {error && <FailedRow title={t('calendars.productsLoadFailed')} onRetry={refetch} />}
      {!error && data?.length === 0 && <NoneRow title={t('calendars.noProducts')} />}
      {!!data?.length && (
        <>
          {assignedProducts.length > 0 ? (
            <BentoRows rows={assignedProducts} Row={ProductRow} isAssigned onPress={(id: number) => assign(id, null)} />
          ) : (
            <NoneRow title={t('calendars.noneAssigned')} />
          )}
          <GroupLabel>{`${t('calendars.otherProducts')} (${otherProducts.length})`}</GroupLabel>
          {otherProducts.length > 0 ? (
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

function ProductRow({ row, isAssigned, onPress }: { row: CalendarProduct; isAssigned?: boolean; onPress: (id: number) => void }) {
  const t = useT();
  const title = row.product_name || `#${row.id}`;
  return (
    <BentoRow
      leading={<BentoIconChip icon="package" tone={isAssigned ? 'success' : 'soft'} />}
      title={title}
      trailing={
        <BentoIconButton
          icon={isAssigned ? 'minus-circle' : 'plus'}
          label={`${t(isAssigned ? 'calendars.removeProduct' : 'calendars.addProduct')}: ${title}`}
          danger={isAssigned}
          onPress={() => onPress(row.id)}
        />
      }
    />
  );
}
