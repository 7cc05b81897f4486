/*
 * Turns the check-in data of a period into three blocks: the total with the busiest hour, a heat
 * map of weekdays by hours, and a list of recent days with accepted and denied check-ins. The
 * component fetches nothing and keeps no state. Counts pass through `num` before they are compared
 * or used for a colour in the grid.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { formatDay } from '@/lib/time/dates';
import '@/texts/customers/checkins';
import type { CheckinHeatmap } from './api';

/**
 * Serves both as the column headings and as the template that gives each row of the grid its 24
 * cells.
 */
const HOURS = Array.from({ length: 24 }, (_, hour) => hour);
const MOST_DAYS = 14;
const twoDigits = (hour: number) => String(hour).padStart(2, '0');

export function BusyHours({ data }: { data: CheckinHeatmap }) {
  const t = useT();
  const locale = useLocale();
  const { peak } = data;
  // The list is reversed before it is cut, so the entries at its end are the ones that stay. Of 30
  // days, the 30th comes first and the 17th last.
  const days = rowsOf(data.by_day).reverse().slice(0, MOST_DAYS);
  return (
    <>
      <View>
        <Txt v="title">{t('m1.ck.rep.total', { n: num(data.total) })}</Txt>
        {!!peak && peak.count > 0 && (
          <Txt v="small">
            {t('m1.ck.rep.peak', { day: t(`m1.ck.wd.${peak.weekday}`), hour: twoDigits(peak.hour), n: peak.count })}
          </Txt>
        )}
      </View>
      <HeatmapGrid data={data} />
      {days.length > 0 && (
        <View>
          <Txt v="label">{t('m1.ck.rep.byDay')}</Txt>
          {days.map(({ date, ok, denied }) => (
            <KeyValue
              key={date}
              label={formatDay(date, locale)}
              value={t('m1.ck.rep.okDenied', { ok: num(ok), denied: num(denied) })}
            />
          ))}
        </View>
      )}
    </>
  );
}

/**
 * The position of a row in the grid is its weekday number, and it picks the same `m1.ck.wd.` texts
 * as `peak.weekday`. Reordering the rows would therefore put wrong names beside them.
 */
function HeatmapGrid({ data }: { data: CheckinHeatmap }) {
  const t = useT();
  const { color } = useUi();
  // A grid that is not an array becomes an empty one. Missing rows or hours still give 24 cells,
  // so the columns stay in line.
  const grid = (Array.isArray(data.grid) ? data.grid : []).map((row) => HOURS.map((hour) => num(row?.[hour])));
  // The 1 prevents a division by zero in an empty period. With a maximum of 10, a count of 1 gets
  // an opacity of 0.18 + 0.082 = 0.262 and a count of 10 gets 1, while a count of 0 gets the track
  // colour.
  const max = Math.max(1, ...grid.flat());
  // Start at an opacity of 0.18, so that a single check-in is visible.
  const fill = (count: number) =>
    count > 0 ? { backgroundColor: color.primary, opacity: 0.18 + (0.82 * count) / max } : { backgroundColor: color.track };

  return (
    <View style={styles.rows}>
      <View style={styles.row}>
        <View style={styles.weekday} />
        {HOURS.filter((hour) => hour % 3 === 0).map((hour) => (
          <Txt key={hour} v="tiny" style={styles.threeHours}>
            {twoDigits(hour)}
          </Txt>
        ))}
      </View>
      {grid.map((counts, weekday) => (
        <View key={weekday} style={styles.row}>
          <Txt v="tiny" style={styles.weekday}>
            {t(`m1.ck.wd.${weekday}`)}
          </Txt>
          {counts.map((count, hour) => (
            <View
              key={hour}
              accessible
              accessibilityRole="image"
              accessibilityLabel={`${t(`m1.ck.wd.${weekday}`)} ${hour}:00 ${count}`}
              style={[styles.cell, fill(count)]}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * Headings and cells must use the same gap to line up. In a width W beside the weekday, a heading
 * gets (W - 14) / 8. Three cells with their two gaps get (W - 46) / 8 + 4, which is the same.
 */
const GAP = 2;

const styles = StyleSheet.create({
  rows: { gap: GAP },
  row: { flexDirection: 'row', alignItems: 'center', gap: GAP },
  weekday: { width: 30 },
  // All hours of the day share the width, so that the evening is on the screen too.
  threeHours: { flex: 1 },
  cell: { flex: 1, height: 12, borderRadius: 3 },
});
