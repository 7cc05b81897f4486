import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { usePick } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatClock } from '@/lib/time/dates';
import { addMonths, type GridDay, monthGrid, monthTitle } from '@/lib/time/monthGrid';
import { BentoIconButton } from '@/ui/bento/BentoControls';

const BUTTON_LABELS = {
  id: { previous: 'Bulan sebelumnya', next: 'Bulan berikutnya' },
  en: { previous: 'Previous month', next: 'Next month' },
};

export function MonthBar({
  month,
  caption,
  onChange,
}: {
  month: string;
  caption?: ReactNode;
  onChange: (month: string) => void;
}) {
  const locale = useLocale();
  const labels = usePick()(BUTTON_LABELS);
  return (
    <View style={styles.bar}>
      <BentoIconButton icon="chevron-left" label={labels.previous} onPress={() => onChange(addMonths(month, -1))} />
      <View style={styles.cell}>
        <Txt v="heading" accessibilityRole="header" style={styles.centred}>
          {monthTitle(month, locale)}
        </Txt>
        {!!caption && (
          <Txt v="small" style={styles.centred}>
            {caption}
          </Txt>
        )}
      </View>
      <BentoIconButton icon="chevron-right" label={labels.next} onPress={() => onChange(addMonths(month, 1))} />
    </View>
  );
}

type Props = {
  month: string;
  weekStart?: 'sunday' | 'monday';
  /** Set this to show the days of the previous and next month too. Otherwise, their cells are empty. */
  neighbours?: boolean;
  children: (day: GridDay) => ReactNode;
};

export function MonthGrid({ month, weekStart, neighbours, children }: Props) {
  const locale = useLocale();
  const weeks = monthGrid(month, weekStart);
  return (
    <View style={styles.grid}>
      <View style={styles.week}>
        {weeks[0].map(({ day }) => (
          <Txt key={day} v="small" numberOfLines={1} style={[styles.cell, styles.centred]}>
            {formatClock(new Date(day), 'ddd', locale)}
          </Txt>
        ))}
      </View>
      {weeks.map((week) => (
        <View key={week[0].day} style={styles.week}>
          {week.map((day) => (
            <View key={day.day} style={styles.cell}>
              {(day.inMonth || neighbours) && children(day)}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grid: { gap: 3 },
  week: { flexDirection: 'row', gap: 3 },
  cell: { flex: 1, minWidth: 0 },
  centred: { textAlign: 'center' },
});
