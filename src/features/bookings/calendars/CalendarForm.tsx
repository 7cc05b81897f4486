import { useT } from '@/core/i18n/translate';
import { isNotOff } from '@/lib/net/flags';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingCalendars';
import { type BookingCalendar, useCreateCalendarMutation, useUpdateCalendarMutation } from './api';

/** Without a calendar, the blank form. */
export const calendarValues = (calendar?: BookingCalendar) => ({
  id: calendar?.id,
  name: calendar?.name ?? '',
  notes: calendar?.notes ?? '',
  active: isNotOff(calendar?.status),
});

export function CalendarForm({ form }: { form: CrudForm<ReturnType<typeof calendarValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateCalendarMutation();
  const update = useUpdateCalendarMutation();
  const { id, name, notes, active } = form.values;
  const payload = { name: name.trim(), notes: notes.trim() || null, status: Number(active) };

  const saveCalendar = () =>
    form.save(() => (id ? update({ id, payload }) : create(payload)), {
      validate: () => requireFields({ name }, copy('required')),
      successMessage: copy(id ? 'saved' : 'created'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'calendars.calTitleEdit' : 'calendars.calTitleNew')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={saveCalendar}
    >
      <FormTile title={t('calendars.calTile')} hint={t('calendars.calTileHint')}>
        <CrudTextField {...form.text('name')} label={t('calendars.name')} placeholder={t('calendars.namePh')} required />
        <CrudTextField {...form.text('notes')} label={t('calendars.notes')} placeholder={t('calendars.notes')} multiline />
        <SwitchRow {...form.toggle('active')} title={t('calendars.active')} hint={t('calendars.statusHint')} />
      </FormTile>
    </CrudModal>
  );
}
