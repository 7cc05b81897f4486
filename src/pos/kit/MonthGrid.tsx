/*
 * Draws one month as rows of weeks, with buttons for the months before and after. It holds no
 * month or choice of its own: the caller passes both in and changes them when `onMonth` or
 * `onPick` reports a tap. Days and months stay texts throughout, so limits and the chosen day are
 * found by comparing texts.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { CENTER_TEXT, Txt } from '@/kit/Txt';
import { addMonths, lastDayOf, monthGrid } from '@/lib/time/monthGrid';
import { posDateFormat } from '@/pos/data/posDate';

/**
 * The order must match the days in each week of `monthGrid`, because names and days line up only
 * by their position.
 */
const WEEKDAYS = ['Su', 'Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa'];

type Props = {
  /** A month such as "2025-03". Days are "YYYY-MM-DD". */
  month: string;
  /**
   * Receives the neighbouring month. The grid moves only when the caller passes that month back as
   * `month`.
   */
  onMonth: (month: string) => void;
  selected?: string | null;
  onPick: (day: string) => void;
  /** The first and the last day that can be chosen. */
  bounds?: { min?: string; max?: string };
  /**
   * Single days that cannot be chosen, in addition to `bounds`. They have no effect on the month
   * buttons.
   */
  disabledDays?: readonly string[];
};

export function MonthGrid({ month, onMonth, selected, onPick, bounds: { min, max } = {}, disabledDays }: Props) {
  const { color, tabular } = useUi();
  // Comparing texts works because year, month and day come in this order with leading zeros. Both
  // bounds can be chosen themselves: with a `min` of "2025-03-10", the 9th is disabled and the
  // 10th is not. In that month the button for the previous month is disabled too, because
  // "2025-03-01" is not after `min`.
  const isDisabled = (day: string) => (!!min && day < min) || (!!max && day > max) || !!disabledDays?.includes(day);
  return (
    <View>
      <View style={[styles.row, styles.head]}>
        <IconButton
          icon="chevron-left"
          label="Previous month"
          size={40}
          disabled={!!min && `${month}-01` <= min}
          onPress={() => onMonth(addMonths(month, -1))}
        />
        <Txt v="heading" style={[styles.column, CENTER_TEXT]}>
          {posDateFormat(`${month}-01`, 'MMMM YYYY')}
        </Txt>
        <IconButton
          icon="chevron-right"
          label="Next month"
          size={40}
          disabled={!!max && lastDayOf(month) >= max}
          onPress={() => onMonth(addMonths(month, 1))}
        />
      </View>
      <View style={styles.row}>
        {WEEKDAYS.map((name) => (
          <Txt key={name} v="label" style={[styles.column, CENTER_TEXT]}>
            {name}
          </Txt>
        ))}
      </View>
      {monthGrid(month).map((week) => (
        <View key={week[0].day} style={styles.row}>
          {week.map(({ day, number, inMonth }) => {
            // Days of the neighbouring months leave an empty column. Without it, the other days of
            // the week would spread out and no longer stand under their weekday.
            if (!inMonth) return <View key={day} style={styles.column} />;
            // Needs exactly the same text, so a `selected` with a time added would mark no day.
            const chosen = day === selected;
            return (
              <Tap
                key={day}
                accessibilityLabel={day}
                accessibilityState={{ selected: chosen }}
                disabled={isDisabled(day)}
                onPress={() => onPick(day)}
                style={[styles.column, styles.cell, isDisabled(day) && styles.faded]}
              >
                <View style={[styles.day, chosen && { backgroundColor: color.ink }]}>
                  <Txt v={chosen ? 'bodyBold' : 'body'} color={chosen ? color.onInk : undefined} style={tabular}>
                    {number}
                  </Txt>
                </View>
              </Tap>
            );
          })}
        </View>
      ))}
    </View>
  );
}

/**
 * The equal `flex` of the columns keeps the weekday names and the days aligned across separate
 * rows. The radius of `day` is half its width, which makes the mark of the chosen day a circle.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  head: { marginBottom: 10 },
  column: { flex: 1 },
  cell: { height: 42, alignItems: 'center', justifyContent: 'center' },
  // Android loses the round corners of a box that gets its colour after the first render, unless the box clips its content.
  day: { width: 36, height: 36, borderRadius: 18, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.3 },
});
