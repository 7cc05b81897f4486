/*
 * Draws a month of days with a dot for each of the first few posts, and reports the day that the
 * user taps. The shown month is local state, while the selected day belongs to the parent and
 * comes back through `selected`. Turning the month therefore leaves the selection alone, and the
 * button for today has to change both. Posts arrive already grouped by day, so a cell just looks
 * up its own.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { formatClock } from '@/lib/time/dates';
import { type GridDay, monthOf } from '@/lib/time/monthGrid';
import { BentoTile } from '@/ui/bento/BentoTile';
import { MonthBar, MonthGrid } from '@/ui/MonthGrid';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import '@/texts/marketing/marketingCalendar';
import type { MarketingPost } from '../records';

/**
 * A day with five posts shows three dots and '+2'.
 */
const MOST_DOTS = 3;

type Props = {
  /**
   * The keys must have the same format as the `day` of a grid cell. `postsByDay` adds no entry for
   * a day without posts, so a lookup can give undefined.
   */
  byDay: ReadonlyMap<string, MarketingPost[]>;
  today: string;
  selected: string | undefined;
  loading: boolean;
  onSelect: (day: string) => void;
};

export function PostMonth({ byDay, today, selected, loading, onSelect }: Props) {
  const t = useT();
  const { color } = useUi();
  // `today` sets the month on the first render only. If it changes later, the shown month stays
  // until the user turns it or presses the button.
  const [month, setMonth] = useState(monthOf(today));

  function showToday() {
    setMonth(monthOf(today));
    onSelect(today);
  }

  // The no-break spaces keep a dot on the same line as its label. The last dot has no colour of
  // its own and takes that of the surrounding caption.
  const legend = (
    <>
      <Text style={{ color: color.warning }}>●</Text>
      {`\u00a0${t('contentCalendar.legendScheduled')} · `}
      <Text style={{ color: color.success }}>●</Text>
      {`\u00a0${t('contentCalendar.legendPosted')} · ●\u00a0${t('contentCalendar.legendDraft')}`}
    </>
  );

  // The changing key remounts the fade when loading ends, so the real days fade in instead of
  // replacing the skeletons abruptly. The grid itself is drawn in both states, and both kinds of
  // cell use `styles.day`, which keeps their minimum height equal.
  return (
    <BentoTile style={styles.tile}>
      <MonthBar month={month} caption={legend} onChange={setMonth} />
      <FadeInContent key={String(loading)}>
        <MonthGrid month={month} weekStart="monday" neighbours>
          {(cell) =>
            loading ? (
              <View style={styles.day}>
                <Skeleton width={16} height={12} radius={4} />
              </View>
            ) : (
              <Day
                {...cell}
                posts={byDay.get(cell.day)}
                isToday={cell.day === today}
                selected={cell.day === selected}
                onSelect={onSelect}
              />
            )
          }
        </MonthGrid>
      </FadeInContent>
      <Button size="sm" variant="soft" label={t('contentCalendar.today')} onPress={showToday} style={styles.today} />
    </BentoTile>
  );
}

type DayProps = GridDay & Pick<Props, 'onSelect'> & { posts?: MarketingPost[]; isToday: boolean; selected: boolean };

/**
 * The default for `posts` covers days that are missing from the map, so the code below can read
 * its length.
 */
function Day({ day, number, inMonth, posts = [], isToday, selected, onSelect }: DayProps) {
  const locale = useLocale();
  const { color } = useUi();
  // On the selected day the number, dots and counter all take the colour meant for the primary
  // background. The dots no longer tell the statuses apart there.
  const colorOnDay = (normalColor: string) => (selected ? color.onPrimary : normalColor);
  // The keys are lower case because the status is lowered before the lookup: 'POSTED' finds
  // `posted`. A draft, an unknown status and a missing one fall back to the muted colour.
  const dots: Record<string, string> = { posted: color.success, scheduled: color.warning };

  // Later styles win, so the selected background replaces the one for today when a day is both.
  return (
    <Tap
      accessibilityRole="button"
      accessibilityLabel={formatClock(new Date(day), 'D MMMM', locale)}
      accessibilityState={{ selected }}
      onPress={() => onSelect(day)}
      style={[
        styles.day,
        isToday && { backgroundColor: color.primarySoft },
        selected && { backgroundColor: color.primary },
        !inMonth && styles.outside,
      ]}
    >
      <Txt v={isToday || posts.length > 0 ? 'bodyBold' : 'body'} color={colorOnDay(inMonth ? color.text : color.muted)}>
        {number}
      </Txt>
      <View style={styles.dots}>
        {posts.slice(0, MOST_DOTS).map(({ id, status }) => (
          <View
            key={id}
            style={[styles.dot, { backgroundColor: colorOnDay(dots[status?.toLowerCase() ?? ''] ?? color.muted) }]}
          />
        ))}
        {posts.length > MOST_DOTS && (
          <Txt v="tiny" color={colorOnDay(color.muted)} allowFontScaling={false} style={styles.more}>
            {`+${posts.length - MOST_DOTS}`}
          </Txt>
        )}
      </View>
    </Tap>
  );
}

/**
 * The row of dots has a fixed height even when it is empty, so numbers stay aligned between days
 * with and without posts. The counter does not scale with the system font, because it would
 * outgrow that row.
 */
const styles = StyleSheet.create({
  tile: { gap: 10, paddingHorizontal: 10 },
  day: { minHeight: 44, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  outside: { opacity: 0.4 },
  dots: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 10 },
  dot: { width: 5, height: 5, borderRadius: 3 },
  more: { fontSize: 9, lineHeight: 10 },
  today: { alignSelf: 'center' },
});
