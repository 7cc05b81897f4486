import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Chip } from '@/kit/Chip';
import { WEEKDAY_ORDER } from '@/lib/time/dates';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudFieldHint } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { ClockField, DayField } from '@/ui/fields/TimeFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/catalogue/priceRules';
import '@/texts/catalogue/priceRuleSummary';
import { PRICE_RULE_TYPES } from './priceRulePayload';
import type { priceRuleRecord } from './priceRulesApi';

export function ScheduleFields({ form }: { form: RecordForm<typeof priceRuleRecord> }) {
  const t = useT();
  const { rule_type, weekdays, start_date, start_time } = form.values;
  const isWeekly = rule_type === 'WEEKLY';
  const toggleDay = (day: number) =>
    form.set({ weekdays: weekdays.includes(day) ? weekdays.filter((other) => other !== day) : [...weekdays, day] });

  // Setting a field clears its error. The error of a range may be shown at the start field, so set the start again too.
  const setEndDate = (end_date: string) => form.set({ start_date, end_date });
  const setEndTime = (end_time: string) => form.set({ start_time, end_time });

  return (
    <>
      <CrudField label={t('priceRules.fieldRuleType')} error={form.fieldErrors.rule_type}>
        <ChipTabs
          {...form.pick('rule_type')}
          options={PRICE_RULE_TYPES.map((type) => ({ key: type, label: t(`priceRules.type.${type}`) }))}
        />
      </CrudField>
      {isWeekly && (
        <>
          <CrudField label={t('priceRules.fieldWeekdays')} error={form.fieldErrors.weekdays} required>
            <View style={styles.days}>
              {WEEKDAY_ORDER.map((day) => (
                <Chip
                  key={day}
                  role="checkbox"
                  label={t(`priceRules.day.${day}`)}
                  active={weekdays.includes(day)}
                  onPress={() => toggleDay(day)}
                />
              ))}
            </View>
          </CrudField>
          <CrudFieldHint>{t('priceRules.weeklyDatesHint')}</CrudFieldHint>
        </>
      )}
      <FieldRow>
        <DayField {...form.pick('start_date')} label={t('priceRules.fieldStartDate')} required={!isWeekly} />
        <DayField {...form.pick('end_date')} onChange={setEndDate} label={t('priceRules.fieldEndDate')} required={!isWeekly} />
      </FieldRow>
      <CrudField
        label={t('priceRules.fieldTimeWindow')}
        helperText={t('priceRules.timeWindowHint')}
        error={form.fieldErrors.start_time}
      >
        <FieldRow>
          <ClockField
            {...form.pick('start_time')}
            error={null}
            accessibilityLabel={t('priceRules.startTimePlaceholder')}
            placeholder={t('priceRules.startTimePlaceholder')}
          />
          <ClockField
            {...form.pick('end_time')}
            onChange={setEndTime}
            accessibilityLabel={t('priceRules.endTimePlaceholder')}
            placeholder={t('priceRules.endTimePlaceholder')}
          />
        </FieldRow>
      </CrudField>
    </>
  );
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
