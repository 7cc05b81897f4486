/*
 * Draws the recent daily revenue as a small bar chart. The rows of the overview pass through
 * `trendPoints`, which yields a label and a value per day, and `Bars` scales them against the
 * highest day. Fewer than two points give a message instead of a chart. A press normally calls the
 * parent's handler, but after a failure without data it repeats the request.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import type { ReportOverview } from '@/features/reports/overviewApi';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { BentoTile } from '@/ui/bento/BentoTile';
import { useBarLooks } from '@/ui/charts/useBarLooks';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { EmptyRow } from './EmptyRow';
import { type TrendPoint, trendPoints } from './homeFigures';
import { isDataMissing } from './missing';
import '@/texts/home/home';

const BARS_HEIGHT = 84;
/** The height of the bars with their labels. The placeholder and the error have the same height. */
const CONTENT_HEIGHT = BARS_HEIGHT + 21;

type Props = { overview: UseQueryResult<ReportOverview>; onPress: () => void };

export function TrendTile({ overview, onPress }: Props) {
  const t = useT();
  const locale = useLocale();
  const failed = isDataMissing(overview);
  // Also runs while there is no data yet, so the loading and error branches must come before or
  // replace the chart below.
  const points = trendPoints(rowsOf(overview.data?.charts?.sales_trend), locale);
  return (
    <BentoTile label={t('home.trend')} onPress={failed ? () => overview.refetch() : onPress}>
      <View style={styles.content}>
        {overview.isLoading ? (
          <Skeleton height={CONTENT_HEIGHT} />
        ) : points.length > 1 ? (
          <Bars points={points} />
        ) : (
          <EmptyRow art="chart" text={t(failed ? 'home.notLoaded' : 'home.noTrend')} />
        )}
      </View>
    </BentoTile>
  );
}

/**
 * Expects at least two points, which the tile checks first. With an empty list, `Math.max` would
 * return -Infinity.
 */
function Bars({ points }: { points: TrendPoint[] }) {
  const barStyles = useBarLooks();
  const highest = Math.max(...points.map(({ value }) => value));
  // Picks the first of several equal days, so only one bar is highlighted. If no day has revenue,
  // the result is -1 and no bar stands out.
  const best = points.findIndex(({ value }) => value > 0 && value === highest);
  // Heights are percentages of the bar area. The values 50, 200 and 0 give 25%, 100% and 6%: the
  // lower limit keeps an empty day visible, and dividing by at least 1 avoids 0 / 0 when all days
  // are 0.
  return (
    <>
      <View style={[styles.columns, styles.bars]}>
        {points.map(({ value }, i) => (
          <View
            key={i}
            style={[
              styles.bar,
              i === best ? barStyles.first : barStyles.other,
              { height: `${Math.max(6, (value / Math.max(1, highest)) * 100)}%` },
            ]}
          />
        ))}
      </View>
      <View style={styles.columns}>
        {points.map(({ label }, i) => (
          <Txt key={i} v="tiny" numberOfLines={1} style={styles.label}>
            {label}
          </Txt>
        ))}
      </View>
    </>
  );
}

/**
 * Bars and labels are two separate rows. They line up only because both use `columns` for the gap
 * and `flex: 1` for each item.
 */
const styles = StyleSheet.create({
  content: { minHeight: CONTENT_HEIGHT, justifyContent: 'center' },
  columns: { flexDirection: 'row', gap: 6 },
  bars: { height: BARS_HEIGHT, alignItems: 'flex-end', marginBottom: 6 },
  bar: { flex: 1, borderRadius: 6 },
  label: { flex: 1, textAlign: 'center' },
});
