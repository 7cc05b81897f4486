import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { t, useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { idParam } from '@/lib/links/routeParams';
import '@/texts/bookings/bookingWords';
import '@/texts/bookings/bookings';
import '@/texts/common';
import { ClosedPage } from '@/ui/ClosedPage';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonList, SkeletonSection } from '@/ui/skeleton/layouts';
import { useBookingAccess } from '../records/access';
import { useBookingQuery } from '../records/api';
import { bookingErrorMessage } from '../records/errors';
import type { SheetKey } from '../records/offeredActions';
import { BookingSheets } from '../sheets/BookingSheets';
import { ActionsCard, HistoryCard, MoneyCard } from './DetailCards';
import { MainCard } from './MainCard';

export function BookingDetailScreen() {
  const t = useT();
  const id = idParam(useLocalSearchParams().id);
  const { isBookingShop } = useBookingAccess();
  if (isBookingShop && id) return <Detail key={id} id={id} />;
  return (
    <ClosedPage
      heading={t('booking.d.title')}
      icon="calendar"
      title={t(isBookingShop ? 'booking.d.notFound' : 'booking.notBookingShop')}
    />
  );
}

function Detail({ id }: { id: number }) {
  const locale = useLocale();
  const { data: booking, error, isPending, isRefetching, refetch } = useBookingQuery(id);
  const [sheet, setSheet] = useState<SheetKey | null>(null);

  function cards() {
    if (isPending)
      return (
        <>
          <SkeletonSection />
          <SkeletonList count={2} />
        </>
      );
    // If the booking cannot be re-read, do not show the cached booking, because its actions and balance may have changed.
    if (error || !booking)
      return (
        <ErrorState
          title={t(locale, 'booking.d.loadFailed')}
          description={bookingErrorMessage(error, locale)}
          onRetry={() => refetch()}
        />
      );
    const cardProps = { booking, locale };
    return (
      <>
        <MainCard {...cardProps} onEditLink={() => setSheet('meeting')} />
        <MoneyCard {...cardProps} />
        <ActionsCard {...cardProps} onAction={setSheet} />
        {booking.manageable === false && <Txt v="small">{t(locale, 'booking.d.notManageable')}</Txt>}
        <HistoryCard {...cardProps} />
      </>
    );
  }

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      {cards()}
      {booking && <BookingSheets booking={booking} sheet={sheet} onSheet={setSheet} />}
    </DashboardFrame>
  );
}
