/*
 * Draws one booking as a `MenuRow` of the bookings list. The row gets its colour bar from the
 * staff member, its time line from the date and mode, and its line of people from the customer,
 * attendee and staff. The whole record goes on to `BookingChips`, which shows the status, and this
 * row adds the unpaid balance to those chips.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatDay } from '@/lib/time/dates';
import '@/texts/bookings/bookings';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { BookingChips } from '../records/BookingChips';
import type { BookingRecord } from '../records/bookingRecord';
import { useAttendeeLabel } from '../records/bookingTexts';

export function BookingRow({ today, ...props }: MenuRowProps<BookingRecord> & { today: string }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const attendeeLabel = useAttendeeLabel(locale);
  // `booking` keeps only the fields that are not taken out here, such as `status` and `customer`.
  // `BookingChips` therefore gets `props.row`, since `booking` no longer has `money`.
  const { date, start, end, mode, staff, attendee, service_mode, money, ...booking } = props.row;
  // A booking without a customer name shows the guest text. Missing staff is pointed out for SLOT
  // bookings only. The first hyphen of the sales number becomes a non-breaking one, so the number
  // does not wrap there.
  const people = joinWithDots(
    booking.customer?.name || t('booking.list.guest'),
    attendee?.name && `${attendeeLabel}: ${attendee.name}`,
    staff?.name || (mode === 'SLOT' && t('booking.list.unassigned')),
    service_mode && t(`r18.mode.${service_mode}`),
    booking.sales_no?.replace('-', '\u2011'),
  );
  return (
    <MenuRow
      {...props}
      leading={<View style={[styles.bar, { backgroundColor: staff?.color || color.primarySoft }]} />}
      title={booking.product_name}
      lines={[
        joinWithDots(
          date === today ? t('booking.list.today') : formatDay(date, locale),
          `${start}-${end}`,
          mode === 'SESSION' && booking.session_name,
        ),
        <Txt key="who" v="small" numberOfLines={2}>
          {people}
        </Txt>,
        // The status has its own line. To the right of the other lines, a long status would leave too little room for the time.
        <BookingChips key="state" booking={props.row}>
          {booking.status === 'BOOKED' && num(money.balance_due) > 0 && (
            <Txt v="smallBold" color={color.warning}>
              {t('booking.list.balanceDue', { amount: formatCurrency(money.balance_due) })}
            </Txt>
          )}
        </BookingChips>,
      ]}
    />
  );
}

const styles = StyleSheet.create({ bar: { width: 8, minHeight: 40, borderRadius: 4, alignSelf: 'stretch' } });
