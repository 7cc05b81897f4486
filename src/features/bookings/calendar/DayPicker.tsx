import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button, IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { addDays, formatDay, isIsoDay } from '@/lib/time/dates';
import '@/texts/bookings/bookings';
import { DayField } from '@/ui/fields/TimeFields';

export function DayPicker({ day, today, onDay }: { day: string; today: string; onDay: (day: string) => void }) {
  const t = useT();
  const locale = useLocale();
  const [typedDay, setTyped] = useState('');

  function goToTypedDay() {
    onDay(typedDay);
    setTyped('');
  }

  return (
    <>
      <View style={styles.row}>
        <IconButton icon="chevron-left" size={40} label={t('booking.cal.prev')} onPress={() => onDay(addDays(day, -1))} />
        <View style={[styles.grow, styles.day]}>
          <Txt v="smallBold">{formatDay(day, locale)}</Txt>
          {day === today && <Txt v="tiny">{t('booking.cal.today')}</Txt>}
        </View>
        <IconButton icon="chevron-right" size={40} label={t('booking.cal.next')} onPress={() => onDay(addDays(day, 1))} />
      </View>
      <View style={styles.row}>
        <Button size="sm" variant="soft" label={t('booking.cal.today')} disabled={day === today} onPress={() => onDay(today)} />
        <View style={styles.grow}>
          <DayField
            accessibilityLabel={t('booking.cal.dateJumpName')}
            placeholder={t('booking.cal.dateJump')}
            value={typedDay}
            onChange={setTyped}
          />
        </View>
        <Button size="sm" label={t('booking.cal.go')} disabled={!isIsoDay(typedDay)} onPress={goToTypedDay} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
  day: { alignItems: 'center' },
});
