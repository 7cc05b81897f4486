import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { WEEKDAY_ORDER } from '@/lib/time/dates';
import { BentoIconButton } from '@/ui/bento/BentoPieces';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { ClockField } from '@/ui/fields/TimeFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/bookings/bookingStaff';
import '@/texts/common';
import { weekdayKey } from '../records/bookingModel';
import { useSetStaffHoursMutation } from '../records/setupApi';
import type { BookingStaff } from '../records/setupRecords';
import { type Interval, toDays, toWeek, validDay, validWeek, type Week } from './staffWeek';

const MONDAY = 1;

export function StaffHoursEditor({ staff }: { staff: BookingStaff }) {
  const t = useT();
  const setHours = useSetStaffHoursMutation();
  const { submit, busy, error, reset } = useCrudSubmit();
  const [follows, setFollows] = useState(!!staff.follows_open_hours);
  const [week, setWeek] = useState(() => toWeek(staff.hours ?? []));

  function changeWeek(changed: Week) {
    setWeek(changed);
    reset();
  }

  function save() {
    const outcome = { successMessage: t('booking.hours.saved') };
    submit(async () => {
      const days = follows ? [] : toDays(week);
      if (!follows && !validWeek(week)) {
        // The week is two screens long, and the failure stands at its foot.
        const wrong = WEEKDAY_ORDER.filter((weekday) => !validDay(week[weekday])).map((weekday) => t(weekdayKey(weekday)));
        throw new Error(`${wrong.join(', ')}: ${t('booking.hours.invalid')}`);
      }
      // No days at all is how "whenever the shop is open" is sent: the opposite of what was meant.
      if (!follows && days.length === 0) throw new Error(t('booking.hours.needOneDay'));
      const { warnings } = await setHours({ id: staff.id, days });
      const count = warnings.filter(({ code }) => code === 'BOOKING_OUTSIDE_HOURS').length;
      if (count > 0) outcome.successMessage += `. ${t('booking.hours.outside', { count })}`;
    }, outcome);
  }

  const tabs = [
    { key: true, label: t('booking.hours.follow') },
    { key: false, label: t('booking.hours.custom') },
  ];
  return (
    <SectionCard title={t('booking.hours.title')} subtitle={t('booking.hours.hint')}>
      <ChipTabs
        tabs={tabs}
        value={follows}
        onChange={(follows) => {
          setFollows(follows);
          reset();
        }}
      />
      {!follows &&
        WEEKDAY_ORDER.map((weekday) => (
          <DayCard
            key={weekday}
            name={t(weekdayKey(weekday))}
            intervals={week[weekday]}
            onChange={(intervals) => changeWeek(week.map((day, i) => (i === weekday ? intervals : day)))}
            onCopy={weekday === MONDAY ? () => changeWeek(week.map(() => week[MONDAY])) : undefined}
          />
        ))}
      <FieldError message={error} />
      <Button block label={t(busy ? 'common.saving' : 'booking.hours.save')} disabled={busy} onPress={save} />
    </SectionCard>
  );
}

type DayProps = { name: string; intervals: Interval[]; onChange: (intervals: Interval[]) => void; onCopy?: () => void };

function DayCard({ name, intervals, onChange, onCopy }: DayProps) {
  const t = useT();
  const isOff = intervals.length === 0;
  // Seven cards look alike to a screen reader without their day.
  const named = (key: string) => `${t(key)}: ${name}`;
  const clock = (index: number, edge: keyof Interval, placeholder: string) => (
    <View style={styles.grow}>
      <ClockField
        accessibilityLabel={named(`booking.hours.${edge}`)}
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
          {clock(i, 'start', '09:00')}
          <Txt>-</Txt>
          {clock(i, 'end', '17:00')}
          <BentoIconButton
            icon="trash-2"
            label={named('booking.hours.remove')}
            onPress={() => onChange(intervals.filter((_other, n) => n !== i))}
          />
        </View>
      ))}
      <View style={[styles.row, styles.wrap]}>
        <Button
          size="sm"
          variant="soft"
          label={t('booking.hours.addInterval')}
          accessibilityLabel={named('booking.hours.addInterval')}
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
