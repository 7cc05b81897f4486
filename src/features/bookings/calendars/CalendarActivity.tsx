import { Pressable, StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { localDate } from '@/lib/time/dates';
import { MonthBar, MonthGrid } from '@/ui/MonthGrid';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { Inset } from '@/ui/tiles/Inset';
import { GroupLabel } from '@/ui/tiles/RowTile';
import '@/texts/bookings/bookingCalendars';
import type { useCalendarTimelineQuery } from './api';
import { activityOn, chosenDay, timeSpan } from './calendarRules';
import { FailedRow } from './FailedRow';

type Props = {
  query: ReturnType<typeof useCalendarTimelineQuery>;
  month: string;
  pickedDay?: string;
  onMonth: (month: string) => void;
  onPick: (day: string) => void;
};

/** Shows the bookings and blocked dates of a calendar in a month. The entries of the chosen day are listed below. */
export function CalendarActivity({ query: { data, error, isLoading, refetch }, month, pickedDay, onMonth, onPick }: Props) {
  const t = useT();
  const { color } = useUi();
  const today = localDate();
  const shownDay = chosenDay(data, month, pickedDay, today);

  return (
    <>
      <GroupLabel>{t('calendars.activity')}</GroupLabel>
      <Card style={styles.card}>
        <MonthBar month={month} onChange={onMonth} />
        {isLoading && <MonthGrid month={month}>{() => <Skeleton height={64} radius={12} />}</MonthGrid>}
        {error && <FailedRow title={t('calendars.timelineFailed')} onRetry={refetch} />}
        {data !== undefined && (
          <>
            <MonthGrid month={month}>
              {({ day, number }) => {
                const { bookings, blocks } = activityOn(data, day);
                const backgroundColor = day === shownDay ? color.primarySoft : day === today ? color.infoSoft : color.subtle;
                return (
                  <Pressable
                    accessibilityRole="button"
                    accessibilityLabel={day}
                    accessibilityState={{ selected: day === shownDay }}
                    onPress={() => onPick(day)}
                    style={[styles.day, { backgroundColor }]}
                  >
                    <Txt v="smallBold">{number}</Txt>
                    {bookings.length > 0 && <Txt v="small" color={color.info}>{`${bookings.length}B`}</Txt>}
                    {blocks.length > 0 && <Txt v="small" color={color.danger}>{`${blocks.length}X`}</Txt>}
                  </Pressable>
                );
              }}
            </MonthGrid>
            <Txt v="small">{t('calendars.legendBookings')}</Txt>
            <Txt v="bodyBold" accessibilityRole="header">
              {shownDay ?? t('calendars.pickDate')}
            </Txt>
            {!!shownDay && <DayEntries {...activityOn(data, shownDay)} />}
          </>
        )}
      </Card>
    </>
  );
}

function DayEntries({ bookings, blocks }: ReturnType<typeof activityOn>) {
  const t = useT();
  const { color } = useUi();
  if (bookings.length + blocks.length === 0) return <Txt v="small">{t('calendars.nothingOnDay')}</Txt>;
  return (
    <View style={styles.entries}>
      {bookings.map((booking) => (
        <Inset key={booking.id}>
          <Txt v="bodyBold">{booking.session_name || t('calendars.sessionBooking')}</Txt>
          <Txt v="small">
            {joinWithDots(
              num(booking.is_all_day) ? t('calendars.allDay') : timeSpan(booking.session_start_time, booking.session_end_time),
              booking.product_name || t('calendars.unknownProduct'),
              `${num(booking.qty)}x`,
            )}
          </Txt>
        </Inset>
      ))}
      {blocks.map(({ id, notes }) => (
        <Inset key={`blocked ${id}`} tone="danger">
          <Txt v="bodyBold" color={color.danger}>
            {t('calendars.blocked')}
          </Txt>
          <Txt v="small">{notes || t('calendars.blockedNote')}</Txt>
        </Inset>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  day: { flexGrow: 1, minHeight: 64, alignItems: 'center', paddingVertical: 6, borderRadius: 12 },
  entries: { gap: 8 },
});
