import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { WEEKDAY_ORDER } from '@/lib/time/dates';
import { BentoIconButton } from '@/ui/bento/BentoControls';
import { FormButton } from '@/ui/crud/PageActions';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { ClockField } from '@/ui/fields/TimeFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/bookings/bookingStaff';
import '@/texts/common';
import { weekdayKey } from '../records/bookingModel';
import type { BookingStaff } from '../records/setupRecords';
import { hoursRecord, warningsOf } from './api';
import { type Interval, validDay, validWeek } from './staffWeek';

const MONDAY = 1;

export function StaffHoursEditor({ staff }: { staff: BookingStaff }) {
  const t = useT();
  const form = useRecordForm(hoursRecord, { row: staff, followsRow: true });
  const { follows, week } = form.values;
  const setWeek = (changed: typeof week) => form.set({ week: changed });

  function findError() {
    if (follows) return null;
    if (validWeek(week)) return week.some((day) => day.length > 0) ? null : t('booking.hours.needOneDay');
    // Name the days with errors, because the message is below a long list.
    const invalidDays = WEEKDAY_ORDER.filter((weekday) => !validDay(week[weekday])).map((weekday) => t(weekdayKey(weekday)));
    return `${invalidDays.join(', ')}: ${t('booking.hours.invalid')}`;
  }

  function save() {
    const saveOptions = { validate: () => ({ week: findError() }), successMessage: t('booking.hours.saved') };
    return form.save(saveOptions, async () => {
      const count = warningsOf(await form.write(), 'BOOKING_OUTSIDE_HOURS');
      if (count > 0) saveOptions.successMessage += `. ${t('booking.hours.outside', { count })}`;
    });
  }

  const tabs = [
    { key: true, label: t('booking.hours.follow') },
    { key: false, label: t('booking.hours.custom') },
  ];
  return (
    <SectionCard title={t('booking.hours.title')} subtitle={t('booking.hours.hint')}>
      {/* Also set `week` to its current value, because this clears the error of the working hours. */}
      <ChipTabs options={tabs} value={follows} onChange={(chosen) => form.set({ follows: chosen, week })} />
      {!follows &&
        WEEKDAY_ORDER.map((weekday) => (
          <DayCard
            key={weekday}
            name={t(weekdayKey(weekday))}
            intervals={week[weekday]}
            onChange={(intervals) => setWeek(week.map((day, i) => (i === weekday ? intervals : day)))}
            onCopy={weekday === MONDAY ? () => setWeek(week.map(() => week[MONDAY])) : undefined}
          />
        ))}
      <FieldError message={form.fieldErrors.week || form.fieldErrors.follows} />
      <FieldError message={form.error} />
      <FormButton block label={t(form.busy ? 'common.saving' : 'booking.hours.save')} disabled={form.busy} onPress={save} />
    </SectionCard>
  );
}

type DayProps = { name: string; intervals: Interval[]; onChange: (intervals: Interval[]) => void; onCopy?: () => void };

function DayCard({ name, intervals, onChange, onCopy }: DayProps) {
  const t = useT();
  const isOff = intervals.length === 0;
  // Add the weekday to the labels for screen readers, because the fields of all seven days have the same labels.
  const labelWithDay = (key: string) => `${t(key)}: ${name}`;
  const clockField = (index: number, edge: keyof Interval, placeholder: string) => (
    <View style={styles.grow}>
      <ClockField
        accessibilityLabel={labelWithDay(`booking.hours.${edge}`)}
        placeholder={placeholder}
        value={intervals[index][edge]}
        onChange={(time) => onChange(intervals.map((interval, i) => (i === index ? { ...interval, [edge]: time } : interval)))}
      />
    </View>
  );
  return (
    <Inset style={styles.day}>
      <View style={styles.row}>
        <Txt v="bodyBold" style={styles.grow}>
          {name}
        </Txt>
        {isOff && <Txt v="small">{t('booking.hours.dayOff')}</Txt>}
      </View>
      {intervals.map((_, i) => (
        <View key={i} style={styles.row}>
          {clockField(i, 'start', '09:00')}
          <Txt>-</Txt>
          {clockField(i, 'end', '17:00')}
          <BentoIconButton
            icon="trash-2"
            label={labelWithDay('booking.hours.remove')}
            onPress={() => onChange(intervals.filter((_other, n) => n !== i))}
          />
        </View>
      ))}
      <View style={[styles.row, styles.wrap]}>
        <Button
          size="sm"
          variant="soft"
          label={t('booking.hours.addInterval')}
          accessibilityLabel={labelWithDay('booking.hours.addInterval')}
          onPress={() => onChange([...intervals, { start: isOff ? '09:00' : '13:00', end: '17:00' }])}
        />
        {onCopy && !isOff && <Button size="sm" variant="soft" label={t('booking.hours.copyAll')} onPress={onCopy} />}
      </View>
    </Inset>
  );
}

const styles = StyleSheet.create({
  day: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wrap: { flexWrap: 'wrap' },
  grow: { flex: 1, minWidth: 0 },
});
