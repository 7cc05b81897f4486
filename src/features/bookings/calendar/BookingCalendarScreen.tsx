import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useDay } from '@/kit/hooks/useDay';
import { Txt } from '@/kit/Txt';
import { addDays, formatDay, weekdayOf } from '@/lib/time/dates';
import '@/texts/bookings/bookingServices';
import '@/texts/bookings/bookingWords';
import '@/texts/bookings/bookings';
import '@/texts/common';
import { ClosedPage } from '@/ui/ClosedPage';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { Outdated } from '@/ui/Outdated';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useBookingAccess } from '../records/access';
import { useBookingCalendarQuery } from '../records/api';
import { weekdayKey } from '../records/bookingModel';
import { bookingErrorMessage } from '../records/errors';
import { useBookingServicesQuery } from '../records/setupApi';
import { serviceOption } from '../records/setupRecords';
import { DayPicker } from './DayPicker';
import { StaffDayGrid } from './StaffDayGrid';
import { useDaySwipe } from './useDaySwipe';

export function BookingCalendarScreen() {
  const t = useT();
  if (useBookingAccess().isBookingShop) return <CalendarView />;
  return <ClosedPage heading={t('booking.cal.title')} icon="calendar" title={t('booking.notBookingShop')} />;
}

function CalendarView() {
  const t = useT();
  const locale = useLocale();
  const router = useRouter();
  const today = useDay(useShopTimezone());
  const [day, setDay] = useState(today);
  const [productId, setProductId] = useState<number | null>(null);
  const services = useBookingServicesQuery();
  const { data: feed, ...query } = useBookingCalendarQuery(day, day, { product_id: productId });
  const swipe = useDaySwipe((days) => setDay((shownDay) => addDays(shownDay, days)));

  function grid() {
    if (query.isPending)
      return (
        <>
          <Skeleton height={36} />
          <Skeleton height={260} radius={14} />
        </>
      );
    if (query.error || !feed)
      return (
        <ErrorState
          title={t('booking.cal.loadFailed')}
          description={bookingErrorMessage(query.error, locale)}
          onRetry={() => query.refetch()}
        />
      );
    return (
      <Outdated when={query.isPlaceholderData}>
        {feed.events.length === 0 && <Txt v="small">{t('booking.cal.empty')}</Txt>}
        <StaffDayGrid
          feed={feed}
          day={day}
          isToday={day === today}
          onOpen={({ id }) => swipe.wasSwipe() || router.push(`/booking-detail?id=${id}`)}
          onTouchScroller={swipe.ignoreTouch}
        />
      </Outdated>
    );
  }

  return (
    <DashboardFrame refreshing={query.isRefetching} onRefresh={query.refetch}>
      <SectionCard title={t('booking.cal.title')} subtitle={t('booking.cal.subtitle')}>
        <DayPicker day={day} today={today} onDay={setDay} />
        <CrudSelectField<number>
          label={t('booking.cal.serviceFilter')}
          placeholder={t('booking.cal.allServices')}
          allowClear
          clearLabel={t('booking.cal.allServices')}
          optionsQuery={services}
          options={(services.data ?? []).map(serviceOption)}
          value={productId ?? undefined}
          onChange={setProductId}
        />
      </SectionCard>
      <View testID="day-swipe" {...swipe.handlers}>
        <SectionCard title={formatDay(day, locale)} subtitle={t(weekdayKey(weekdayOf(day)))}>
          {grid()}
        </SectionCard>
      </View>
    </DashboardFrame>
  );
}
