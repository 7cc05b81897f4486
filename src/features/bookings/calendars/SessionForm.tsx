import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Chip } from '@/kit/Chip';
import { WEEKDAY_ORDER } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { errorsInWords } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ClockField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingCalendars';
import '@/texts/bookings/bookingWords';
import { weekdayKey } from '../records/bookingModel';
import type { sessionRecord } from './api';
import { validateSession } from './calendarRules';

type Props = { form: RecordForm<ReturnType<typeof sessionRecord>>; calendarTitle: string };

export function SessionForm({ form, calendarTitle }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, days, allDay } = form.values;
  const save = () =>
    form.save({
      validate: () =>
        errorsInWords(validateSession(form.values), (fault) => (fault === 'required' ? copy(fault) : t(`calendars.${fault}`))),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'calendars.sesTitleEdit' : 'calendars.sesTitleNew')}
      description={calendarTitle}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('calendars.sesTileWhen')}>
          <CrudField label={t('calendars.days')} error={form.fieldErrors.days} required>
            <View style={styles.days}>
              {WEEKDAY_ORDER.map((day) => (
                <Chip
                  key={day}
                  label={t(weekdayKey(day)).slice(0, 3)}
                  active={days.includes(day)}
                  onPress={() => form.set({ days: days.includes(day) ? days.filter((other) => other !== day) : [...days, day] })}
                />
              ))}
            </View>
          </CrudField>
          <SwitchRow {...form.toggle('allDay')} title={t('calendars.allDay')} hint={t('calendars.allDayHint')} />
          {!allDay && (
            <FieldRow>
              <ClockField {...form.pick('start_time')} label={t('calendars.start')} placeholder="09:00" required />
              <ClockField {...form.pick('end_time')} label={t('calendars.end')} placeholder="17:00" required />
            </FieldRow>
          )}
        </FormTile>
        <FormTile title={t('calendars.sesTileMore')}>
          <CrudTextField
            {...form.text('session_name')}
            label={t('calendars.sessionName')}
            placeholder={t('calendars.sessionNamePh')}
          />
          <NumberField
            {...form.pick('capacity')}
            label={t('calendars.capacity')}
            helperText={t('calendars.capacityHint')}
            placeholder="0"
          />
          <SwitchRow {...form.toggle('active')} title={t('calendars.active')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}

const styles = StyleSheet.create({ days: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
