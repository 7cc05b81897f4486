import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Chip } from '@/kit/Chip';
import { Field } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useFieldLook } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { monthOf } from '@/lib/time/monthGrid';
import { posDay } from '@/pos/data/posDate';
import { MonthGrid } from '@/pos/kit/MonthGrid';
import { Sheet } from '@/pos/kit/Sheet';
import { DATE_FILTERS, type LaneFilters, TYPE_FILTERS, withDay } from './orderLanesModel';

type Props = { visible: boolean; filters: LaneFilters; onChange: (filters: LaneFilters) => void; onClose: () => void };

export function LaneFiltersSheet({ visible, filters, onChange, onClose }: Props) {
  const [calendar, setCalendar] = useState({ open: false, end: 'from' as 'from' | 'to', month: '' });
  const openCalendar = (end: 'from' | 'to') =>
    setCalendar({ open: true, end, month: monthOf(filters[end] || posDay(Date.now())!) });
  const closeCalendar = () => setCalendar({ ...calendar, open: false });
  function pickDay(day: string) {
    onChange(withDay(filters, calendar.end, day));
    closeCalendar();
  }

  const renderChips = (name: 'type' | 'date', choices: { key: string; label: string }[]) => (
    <View style={styles.chips}>
      {choices.map(({ key, label }) => (
        <Chip key={key} label={label} active={filters[name] === key} onPress={() => onChange({ ...filters, [name]: key })} />
      ))}
    </View>
  );

  return (
    <>
      <Sheet visible={visible} onClose={onClose} title="Filters" footer={<Button label="Close" onPress={onClose} />}>
        <Field label="Order type">{renderChips('type', TYPE_FILTERS)}</Field>
        <Field label="Date">{renderChips('date', DATE_FILTERS)}</Field>
        {filters.date === 'CUSTOM' && (
          <View style={styles.row}>
            <DayField label="Date From" day={filters.from} onPress={() => openCalendar('from')} />
            <DayField label="Date To" day={filters.to} onPress={() => openCalendar('to')} />
          </View>
        )}
      </Sheet>
      <Sheet
        visible={calendar.open}
        onClose={closeCalendar}
        maxWidth={460}
        title={calendar.end === 'from' ? 'Select Start Date' : 'Select End Date'}
        footer={
          <View style={styles.row}>
            <Button variant="surface" label="Clear" onPress={() => pickDay('')} style={styles.grow} />
            <Button label="Close" onPress={closeCalendar} style={styles.grow} />
          </View>
        }
      >
        <MonthGrid
          month={calendar.month}
          onMonth={(month) => setCalendar({ ...calendar, month })}
          selected={filters[calendar.end]}
          onPick={pickDay}
        />
      </Sheet>
    </>
  );
}

function DayField({ label, day, onPress }: { label: string; day: string; onPress: () => void }) {
  const { ui, box } = useFieldLook();
  return (
    <Field label={label} style={styles.grow}>
      <Tap onPress={onPress} accessibilityLabel={label} style={[styles.row, styles.day, { borderRadius: ui.radius.input }, box]}>
        <Icon name="calendar" size={16} color={ui.color.muted} />
        <Txt v={day ? 'body' : 'muted'}>{day || 'YYYY-MM-DD'}</Txt>
      </Tap>
    </Field>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1 },
  day: { height: 48, paddingHorizontal: 14 },
});
