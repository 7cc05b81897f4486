import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { ListRow } from '@/kit/ListRow';
import type { PillTone } from '@/kit/tones';
import { outcomeLabel } from '@/pos/orderKit/bookingStatusTexts';
import { upper } from '@/pos/passes/passRules';
import type { Booking } from './checkinCalls';
import { canAttend } from './checkinTexts';

type Props = {
  booking: Booking;
  title: string;
  subtitle?: string;
  /** The id of the booking that is being marked as attended. It may be a booking in another row. */
  attending: number | null;
  /** Omit this if the booking cannot be marked as attended here. */
  onAttend?: () => void;
  statusTone?: PillTone;
};

const statusText = (status?: string | null) =>
  outcomeLabel({ booking_status: status }) || (upper(status) === 'BOOKED' ? 'Booked' : status || '-');

export function BookingRow({ booking, title, subtitle, attending, onAttend, statusTone }: Props) {
  const state = booking.attended ? (
    <StatusPill tone="success" label="Attended" />
  ) : onAttend && canAttend(booking) ? (
    <Button
      size="sm"
      icon="check"
      label="Attend"
      onPress={onAttend}
      loading={attending === booking.booking_detail_id}
      disabled={attending !== null}
    />
  ) : (
    <StatusPill tone={statusTone} label={statusText(booking.status)} />
  );
  return <ListRow boxed={false} title={title} subtitle={subtitle} right={state} style={ROW} />;
}

const ROW = { minHeight: 40, paddingVertical: 0 };
