/*
 * Lets the user set the planned date and time of an existing post, both in WIB. The fields edit
 * the form values, which are checked on saving and then turned into an update by
 * `schedulePayload`.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import { ClockField, DayField } from '@/ui/fields/TimeFields';
import '@/texts/marketing/marketingCalendar';
import type { scheduleRecord } from './api';
import { instantOf } from './plan';

export function ScheduleSheet({ form }: { form: RecordForm<typeof scheduleRecord> }) {
  const t = useT();
  // The title is not editable here. `scheduleValues` puts it in the form so that the sheet can
  // show which post is being planned.
  const { title, date } = form.values;
  const save = () =>
    form.save({
      // `instantOf` reads both fields together and does not tell which one is wrong. A valid date
      // with the time '24:00' gives null too.
      validate: () => (instantOf(form.values) ? null : { date: t('contentCalendar.dateInvalid') }),
      successMessage: t('contentCalendar.scheduledToast'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t('contentCalendar.scheduleTitle')}
      description={title || undefined}
      confirmLabel={t('contentCalendar.schedule')}
      onConfirm={save}
    >
      <FieldRow>
        <DayField {...form.pick('date')} label={`${t('contentCalendar.date')} (WIB)`} required />
        {/* The error for an invalid time is shown at the date field. Setting the unchanged date again clears this error. */}
        <ClockField
          label={`${t('contentCalendar.time')} (WIB)`}
          placeholder="HH:mm"
          {...form.pick('time')}
          onChange={(time) => form.set({ date, time })}
          required
        />
      </FieldRow>
    </CrudModal>
  );
}
