import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import '@/texts/bookings/bookingSheets';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useDepositRefundedMutation } from '../records/api';
import { type BookingSheetProps, useBookingSheet } from './useBookingSheet';

export function RefundPaidSheet(props: BookingSheetProps) {
  const { t, booking, submit, modal } = useBookingSheet(props, () => ({}), { keepsError: true });
  const markRefunded = useDepositRefundedMutation();

  const confirm = () =>
    submit(async () => {
      await markRefunded(booking.id);
      return { message: t('booking.dr.done') };
    });

  return (
    <CrudModal {...modal} title={t('booking.dr.title')} confirmLabel={t('booking.dr.confirm')} onConfirm={confirm}>
      <Txt>{t('booking.dr.body', { amount: formatCurrency(booking.money.deposit_amount) })}</Txt>
    </CrudModal>
  );
}
