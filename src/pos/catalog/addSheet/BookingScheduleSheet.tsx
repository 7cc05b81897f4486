import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Chip } from '@/kit/Chip';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { isSessionFull, sessionHours } from '@/pos/data/lineTexts';
import type { BookingSession } from '@/pos/goods/types';
import { MonthGrid } from '@/pos/kit/MonthGrid';
import { Sheet } from '@/pos/kit/Sheet';
import { say } from '@/pos/language/current';
import { todayYmd } from '@/pos/passes/passRules';
import type { BookingSchedule } from './useBookingSchedule';

/** Returns a text such as "Pagi (09.00 - 12.00) • 2 slot". */
function sessionLabel(session: BookingSession, index: number): string {
  const name = session.session_name || session.name || `${say('Session')} ${index + 1}`;
  const hours = sessionHours(session, ' - ');
  const freePlaces = session.remaining_capacity;
  return [
    `${name}${hours && ` (${hours})`}`,
    // If a session has no limit, show no number of free places.
    typeof freePlaces === 'number' && `${freePlaces} slot`,
    isSessionFull(session) && say('Full Booked'),
  ]
    .filter(Boolean)
    .join(' • ');
}

export function BookingScheduleSheet({ schedule, onConfirm }: { schedule: BookingSchedule; onConfirm: () => void }) {
  const { color } = useUi();
  const { checking, dateAvailable, couldNotCheck, sessions, sessionId } = schedule;
  // While a day is checked, the sheet still shows the sessions of the day that was chosen before.
  const canConfirm = !checking && dateAvailable && sessionId !== null;
  return (
    <Sheet
      visible={schedule.isOpen}
      onClose={schedule.close}
      title="Select Booking Schedule"
      maxWidth={520}
      footer={<Button label="Confirm Booking" size="lg" block disabled={!canConfirm} onPress={onConfirm} />}
    >
      <Card style={styles.calendar}>
        <MonthGrid
          month={schedule.month}
          onMonth={schedule.setMonth}
          selected={schedule.date}
          onPick={schedule.setDate}
          bounds={{ min: todayYmd() }}
          disabledDays={schedule.disabledDays}
        />
      </Card>
      <Txt v="small" color={checking ? undefined : color.danger} accessibilityLiveRegion="polite" style={styles.status}>
        {checking && 'Checking availability...'}
        {!checking && couldNotCheck && 'Could not check this date.'}
        {!checking && !couldNotCheck && !dateAvailable && 'This date is not available for booking'}
      </Txt>
      <Txt v="heading">Session</Txt>
      <View style={styles.sessions}>
        {sessions.map((session, i) => (
          <Chip
            key={session.id}
            label={sessionLabel(session, i)}
            active={session.id === sessionId}
            disabled={session.is_available === false || !dateAvailable}
            onPress={() => schedule.pickSession(session.id)}
          />
        ))}
        {couldNotCheck && (
          <Button variant="surface" icon="refresh-cw" label="Try again" loading={checking} onPress={schedule.check} />
        )}
        {!couldNotCheck && sessions.length === 0 && (
          <Txt v="muted">
            {schedule.hasNoSchedule
              ? 'This service has no schedule yet. Set it up in the dashboard, under Booking Services.'
              : 'No session available for selected date.'}
          </Txt>
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  calendar: { padding: 12 },
  // Keep the height of the line while it is empty, so that the calendar does not move.
  status: { minHeight: 18, marginTop: 6 },
  // Leave room for four rows, so that the calendar does not move if another day has more or fewer sessions.
  sessions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    alignContent: 'flex-start',
    gap: 8,
    marginTop: 8,
    minHeight: 184,
  },
});
