import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import '@/texts/bookings/bookingSheets';
import '@/texts/bookings/bookings';
import '@/texts/common';
import '@/texts/errors';
import { CrudModal } from '@/ui/crud/CrudModal';
import { MeetingLinkField } from '@/ui/fields/MeetingLinkField';
import { useBookingMeetingUrlMutation } from '../records/api';
import { type BookingSheetProps, useBookingSheet } from './useBookingSheet';

export function MeetingLinkSheet(props: BookingSheetProps) {
  const { t, booking, values, change, refuse, submit, modal } = useBookingSheet(props, ({ meeting_url }) => ({
    link: meeting_url ?? '',
  }));
  const saveLink = useBookingMeetingUrlMutation();

  function confirm() {
    const link = cleanMeetingUrl(values.link);
    if (link === null) return refuse(t('r18.err.INVALID_MEETING_URL'));
    return submit(async () => {
      await saveLink({ id: booking.id, meeting_url: link || null });
      return { message: t(link ? 'r18.meet.saved' : 'r18.meet.cleared') };
    });
  }

  return (
    <CrudModal
      {...modal}
      title={t('r18.meet.editTitle')}
      description={booking.product_name}
      confirmLabel={t('common.save')}
      onConfirm={confirm}
    >
      <MeetingLinkField
        label={t('r18.meet.link')}
        helperText={t('r18.meet.linkHint')}
        value={values.link}
        onChangeText={(link) => change({ link })}
      />
    </CrudModal>
  );
}
