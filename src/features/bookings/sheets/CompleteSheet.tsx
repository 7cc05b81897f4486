import { Txt } from '@/kit/Txt';
import '@/texts/bookings/bookingSheets';
import '@/texts/bookings/bookings';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCompleteBookingMutation } from '../records/api';
import { BookingAction } from '../records/BookingAction';
import { completePolicyText } from '../records/bookingTexts';
import { Remark } from '../records/Remark';
import { completionOutcome, headline } from './sheetRules';
import { type BookingSheetProps, useBookingSheet } from './useBookingSheet';

export function CompleteSheet({ onCollect, ...props }: BookingSheetProps & { onCollect?: () => void }) {
  const { t, locale, booking, submit, modal } = useBookingSheet(props, () => ({}));
  const complete = useCompleteBookingMutation();
  const entry = booking.policy?.complete;
  const allowed = entry ? entry.allowed : booking.can?.complete !== false;

  return (
    <CrudModal
      {...modal}
      title={t('r18.cmp.title')}
      description={headline(booking, locale)}
      confirmLabel={t('r18.cmp.confirm')}
      confirmDisabled={!allowed}
      onConfirm={() => submit(async () => completionOutcome(await complete(booking.id), locale))}
    >
      <Txt v="small">{t('r18.cmp.intro')}</Txt>
      <Remark text={completePolicyText(booking, locale)} />
      {!allowed && entry?.code === 'BALANCE_DUE' && onCollect && (
        <BookingAction
          block
          label={t('booking.d.collectBalance')}
          onPress={() => {
            props.onClose();
            onCollect();
          }}
        />
      )}
    </CrudModal>
  );
}
