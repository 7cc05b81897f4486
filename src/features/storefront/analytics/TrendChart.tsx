import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Line, Path, Rect } from 'react-native-svg';
import { useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { formatCompact, formatDay } from './figures';
import { Legend } from './Legend';
import type { TrendPoint } from './records';
import { BASELINE, barsOf, GUIDES, HEIGHT, labelledPoints, lineOf, peakOf } from './trendGeometry';

export type TrendSeries = { key: Exclude<keyof TrendPoint, 'day'>; label: string; color: string };

type Props = {
  points: TrendPoint[];
  /** The first series is the main one. Its peak is shown above the chart, and bars show only this series. */
  series: TrendSeries[];
  mode: 'line' | 'bar';
  locale: AppLocale;
  formatValue?: (value: number) => string;
};

/** The margin on the left and right of the chart, so that a dot at the edge is not cut. */
const SIDE_MARGIN = 5;

export function TrendChart({ points, series, mode, locale, formatValue = (value) => formatCompact(value, locale) }: Props) {
  const theme = useTheme();
  const [width, setWidth] = useState(0);
  const visibleSeries = (mode === 'bar' ? series.slice(0, 1) : series).map((one) => ({
    ...one,
    values: points.map((point) => num(point[one.key])),
  }));
  const peak = peakOf(visibleSeries[0]?.values ?? []);

  function shapeOf({ key, color, values }: (typeof visibleSeries)[number]) {
    if (mode === 'bar') return barsOf(values, width).map((bar, i) => <Rect key={i} {...bar} fill={color} />);
    const { path, end } = lineOf(values, width);
    return (
      <G key={key}>
        <Path d={path} fill="none" stroke={color} strokeWidth={2.25} strokeLinecap="round" strokeLinejoin="round" />
        <Circle cx={end.x} cy={end.y} r={3.5} fill={color} stroke={theme.backgroundElement} strokeWidth={1.5} />
      </G>
    );
  }

  return (
    <View>
      <Txt v="tiny" style={styles.label}>
        {peak > 0 ? formatValue(peak) : '0'}
      </Txt>
      <View
        aria-hidden
        style={styles.plot}
        onLayout={({ nativeEvent }) => setWidth(Math.round(nativeEvent.layout.width) || width)}
      >
        {width > 0 && points.length > 0 && (
          <Svg
            width={width + 2 * SIDE_MARGIN}
            height={HEIGHT}
            viewBox={`${-SIDE_MARGIN} 0 ${width + 2 * SIDE_MARGIN} ${HEIGHT}`}
            style={styles.drawing}
          >
            {GUIDES.map((y) => (
              <Line
                key={y}
                x1={0}
                x2={width}
                y1={y}
                y2={y}
                stroke={theme.border}
                strokeWidth={StyleSheet.hairlineWidth || 1}
                strokeDasharray={y === BASELINE ? undefined : '3 4'}
              />
            ))}
            {visibleSeries.map(shapeOf)}
          </Svg>
        )}
      </View>
      <View style={[styles.days, points.length === 1 && styles.oneDay]}>
        {labelledPoints(points.length).map((i) => (
          <Txt key={i} v="tiny" numberOfLines={1} style={styles.label}>
            {formatDay(points[i]?.day ?? '', locale)}
          </Txt>
        ))}
      </View>
      <Legend items={visibleSeries} />
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontSize: 11, lineHeight: 14 },
  plot: { height: HEIGHT },
  drawing: { position: 'absolute', left: -SIDE_MARGIN },
  days: { flexDirection: 'row', justifyContent: 'space-between' },
  oneDay: { justifyContent: 'center' },
});
