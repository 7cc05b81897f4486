import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/reply';
import { isSwitchedOn } from '@/lib/shop/shopModules';
import { dotted } from '@/lib/text/dotted';
import { BentoList, BentoRow } from '@/ui/bento/BentoList';
import { BentoIconChip } from '@/ui/bento/BentoPieces';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/customers/checkins';
import type { CheckinRosterBooking, CheckinRosterSession } from './api';

type Marking = {
  /** The id of the booking that is being marked. The other buttons are disabled meanwhile. */
  marking?: number;
  /** Undefined if the user cannot mark anyone. */
  onMark?: (bookingDetailId: number) => void;
};

/** A session or time slot, with all customers who are booked for it. */
export function RosterSession({ session, ...marks }: { session: CheckinRosterSession } & Marking) {
  const t = useT();
  const { start, end, product_name, session_name, staff_name } = session;
  const places = rowsOf(session.bookings);
  const came = places.filter(({ attended }) => isSwitchedOn(attended)).length;
  return (
    <View style={styles.session}>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} accessibilityRole="header">
          {dotted(start && end ? `${start}–${end}` : start, product_name, session_name)}
        </Txt>
        <Txt v="small">{dotted(t('m1.ck.ro.booked', { n: places.length, m: came }), staff_name)}</Txt>
      </View>
      <BentoList>
        {places.map((place) => (
          <Place key={place.booking_detail_id} place={place} {...marks} />
        ))}
      </BentoList>
    </View>
  );
}

function Place({ place, marking, onMark }: { place: CheckinRosterBooking } & Marking) {
  const t = useT();
  const { booking_detail_id: id, status, attendee, customer } = place;
  const name = attendee?.name || customer?.fullname || `#${id}`;
  const hasCome = isSwitchedOn(place.attended);
  const button = onMark && status === 'BOOKED' && (
    <Button
      size="sm"
      variant="soft"
      icon="check"
      label={t('m1.ck.ro.attend')}
      accessibilityLabel={`${t('m1.ck.ro.attend')}: ${name}`}
      loading={marking === id}
      disabled={marking !== undefined}
      onPress={() => onMark(id)}
    />
  );
  return (
    <BentoRow
      leading={<BentoIconChip icon={hasCome ? 'check-square' : 'user'} tone={hasCome ? 'success' : 'soft'} />}
      title={name}
      lines={[attendee?.name && customer?.fullname, t(`m1.ck.ro.status.${status}`) || status]}
      trailing={hasCome ? <StatusChip label={t('m1.ck.ro.attended')} tone="success" /> : button}
    />
  );
}

const styles = StyleSheet.create({ session: { gap: 8, marginTop: 16 }, head: { paddingHorizontal: 4 } });
