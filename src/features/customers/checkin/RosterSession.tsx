import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { isSwitchedOn } from '@/lib/shop/shopModules';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/customers/checkins';
import type { CheckinRosterBooking, CheckinRosterSession } from './api';

type MarkProps = {
  /** The id of the booking that is being marked as attended. Until the response arrives, all buttons are disabled. */
  markingId?: number;
  /** Marks a booking as attended. Undefined if the shop has switched check-in off. */
  onMark?: (bookingDetailId: number) => void;
};

/** A session or time slot, with all customers who are booked for it. */
export function RosterSession({ session, ...markProps }: { session: CheckinRosterSession } & MarkProps) {
  const t = useT();
  const { start, end, product_name, session_name, staff_name } = session;
  const bookings = rowsOf(session.bookings);
  const attendedCount = bookings.filter(({ attended }) => isSwitchedOn(attended)).length;
  return (
    <View style={styles.session}>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} accessibilityRole="header">
          {joinWithDots(start && end ? `${start}–${end}` : start, product_name, session_name)}
        </Txt>
        <Txt v="small">{joinWithDots(t('m1.ck.ro.booked', { n: bookings.length, m: attendedCount }), staff_name)}</Txt>
      </View>
      <BentoList>
        {bookings.map((booking) => (
          <BookingRow key={booking.booking_detail_id} booking={booking} {...markProps} />
        ))}
      </BentoList>
    </View>
  );
}

function BookingRow({ booking, markingId, onMark }: { booking: CheckinRosterBooking } & MarkProps) {
  const t = useT();
  const { booking_detail_id: id, status, attendee, customer } = booking;
  const name = attendee?.name || customer?.fullname || `#${id}`;
  const hasAttended = isSwitchedOn(booking.attended);
  const button = onMark && status === 'BOOKED' && (
    <Button
      size="sm"
      variant="soft"
      icon="check"
      label={t('m1.ck.ro.attend')}
      accessibilityLabel={`${t('m1.ck.ro.attend')}: ${name}`}
      loading={markingId === id}
      disabled={markingId !== undefined}
      onPress={() => onMark(id)}
    />
  );
  return (
    <BentoRow
      leading={<BentoIconChip icon={hasAttended ? 'check-square' : 'user'} tone={hasAttended ? 'success' : 'soft'} />}
      title={name}
      lines={[attendee?.name && customer?.fullname, t(`m1.ck.ro.status.${status}`) || status]}
      trailing={hasAttended ? <StatusChip label={t('m1.ck.ro.attended')} tone="success" /> : button}
    />
  );
}

const styles = StyleSheet.create({ session: { gap: 8, marginTop: 16 }, head: { paddingHorizontal: 4 } });
