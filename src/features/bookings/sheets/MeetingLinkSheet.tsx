import { useEffect, useEffectEvent } from 'react';
import { useT } from '@/core/i18n/translate';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import '@/texts/bookings/bookingSheets';
import '@/texts/bookings/bookings';
import '@/texts/common';
import '@/texts/errors';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { MeetingLinkField } from '@/ui/fields/MeetingLinkField';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import { meetingRecord } from '../records/api';
import type { BookingSheetProps } from './useBookingSheet';

export function MeetingLinkSheet({ open, booking, onClose }: BookingSheetProps) {
  const t = useT();
  const form = useRecordForm(meetingRecord);
  const isStillOpen = useIsStillOpen(String(booking.id), open);
  const openForm = useEffectEvent(() => form.edit(booking));
  const closeForm = useEffectEvent(form.close);
  useEffect(() => {
    if (!open) return;
    openForm();
    return () => closeForm();
  }, [open]);

  async function save() {
    const link = cleanMeetingUrl(form.values.link);
    const saved = await form.save({
      validate: () => ({ link: link === null ? t('r18.err.INVALID_MEETING_URL') : null }),
      successMessage: t(link ? 'r18.meet.saved' : 'r18.meet.cleared'),
    });
    if (saved && isStillOpen()) onClose();
  }

  return (
    <CrudModal
      {...form.modal}
      onClose={onClose}
      title={t('r18.meet.editTitle')}
      description={booking.product_name}
      confirmLabel={t('common.save')}
      cancelLabel={t('common.cancel')}
      onConfirm={save}
    >
      <MeetingLinkField {...form.text('link')} label={t('r18.meet.link')} helperText={t('r18.meet.linkHint')} />
    </CrudModal>
  );
}
