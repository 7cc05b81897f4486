import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingCalendars';
import type { calendarRecord } from './api';

export function CalendarForm({ form }: { form: RecordForm<typeof calendarRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, name } = form.values;
  const save = () => form.save({ validate: () => requireFields({ name }, copy('required')) });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'calendars.calTitleEdit' : 'calendars.calTitleNew')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormTile title={t('calendars.calTile')} hint={t('calendars.calTileHint')}>
        <CrudTextField {...form.text('name')} label={t('calendars.name')} placeholder={t('calendars.namePh')} required />
        <CrudTextField {...form.text('notes')} label={t('calendars.notes')} placeholder={t('calendars.notes')} multiline />
        <SwitchRow {...form.toggle('active')} title={t('calendars.active')} hint={t('calendars.statusHint')} />
      </FormTile>
    </CrudModal>
  );
}
