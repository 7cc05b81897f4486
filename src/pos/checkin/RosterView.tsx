import { Fragment, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button, IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { EmptyState } from '@/kit/EmptyState';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { addDays } from '@/lib/time/dates';
import type { PosCallback } from '@/pos/data/request';
import { useRead } from '@/pos/data/useRead';
import { ShimmerRows } from '@/pos/kit/ShimmerRows';
import { verbatim } from '@/pos/language/current';
import { todayYmd } from '@/pos/passes/passRules';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { BookingRow } from './BookingRow';
import { type AttendCompletion, attendRoster, type CheckinRoster, checkinRoster } from './checkinCalls';
import { checkinErrorMessage, completionNote, personName, timeRange } from './checkinTexts';
import { deskContext, sendDeskRequest, useFailureAlert } from './useDesk';

/** Shows the bookings of one day, and which customers have attended. */
export function RosterView() {
  const { color } = useUi();
  const { formatDate } = usePassTexts();
  const [day, setDay] = useState(todayYmd);
  return (
    <>
      <View style={styles.row}>
        <IconButton icon="chevron-left" label="Previous day" onPress={() => setDay(addDays(day, -1))} />
        <View style={styles.day}>
          <Txt v="heading">{formatDate(day, 'ddd, DD MMM YYYY')}</Txt>
          {day !== todayYmd() && (
            <Tap onPress={() => setDay(todayYmd())} accessibilityLabel="Today" hitSlop={12}>
              <Txt v="smallBold" color={color.accent}>
                Today
              </Txt>
            </Tap>
          )}
        </View>
        <IconButton icon="chevron-right" label="Next day" onPress={() => setDay(addDays(day, 1))} />
      </View>
      <Sessions key={day} date={day} />
    </>
  );
}

function Sessions({ date }: { date: string }) {
  const passWords = usePassTexts();
  const alertFailure = useFailureAlert();
  const [attendedHere, setAttendedHere] = useState<Record<number, AttendCompletion | null>>({});
  const { subject: attending, run } = useOneAtATime<number>();

  const read = useCallback((done: PosCallback<CheckinRoster>) => checkinRoster(done, { ...deskContext(), date }), [date]);
  const { data, result, load } = useRead(read, { onFocus: true });

  const attend = (bookingDetailId: number) =>
    run(async () => {
      const outcome = await sendDeskRequest<{ completion?: AttendCompletion }>((done, session) =>
        attendRoster(done, { ...session, bookingDetailId }),
      );
      if (!outcome.ok) return alertFailure(outcome, 'Could not mark attendance');
      setAttendedHere((others) => ({ ...others, [bookingDetailId]: outcome.data?.completion ?? null }));
    }, bookingDetailId);

  if (data === undefined)
    return result ? (
      <EmptyState
        icon="alert-circle"
        title={checkinErrorMessage(result.error ?? result.response, passWords.t, passWords) || 'Could not load the roster.'}
        action={<Button variant="soft" label="Try again" onPress={load} />}
      />
    ) : (
      <ShimmerRows rows={3} />
    );
  const sessions = rowsOf(data?.sessions);
  if (sessions.length === 0)
    return <EmptyState icon="calendar" title="No sessions on this day" subtitle="Booked sessions show up here." />;

  return sessions.map((session, index) => {
    const bookings = rowsOf(session.bookings).map((booking) =>
      booking.booking_detail_id in attendedHere ? { ...booking, attended: true } : booking,
    );
    const attendedCount = bookings.filter(({ attended }) => attended).length;
    return (
      <Card key={index}>
        <View style={styles.row}>
          <View style={styles.grow}>
            <Txt v="heading">{verbatim(joinWithDots(session.product_name, session.session_name)) || '-'}</Txt>
            <Txt v="small">{verbatim(joinWithDots(timeRange(session.start, session.end), session.staff_name))}</Txt>
          </View>
          <StatusPill tone="primary" label={`${attendedCount}/${bookings.length}`} />
        </View>
        {bookings.map((booking) => (
          <Fragment key={booking.booking_detail_id}>
            <Divider />
            <BookingRow
              booking={booking}
              title={verbatim(personName(booking))}
              subtitle={completionNote(attendedHere[booking.booking_detail_id], passWords.t)}
              attending={attending}
              onAttend={date > todayYmd() ? undefined : () => attend(booking.booking_detail_id)}
              statusTone={booking.status === 'NO_SHOW' ? 'danger' : 'neutral'}
            />
          </Fragment>
        ))}
      </Card>
    );
  });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  day: { flex: 1, alignItems: 'center' },
  grow: { flex: 1 },
});
