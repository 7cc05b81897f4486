import { StyleSheet, View } from 'react-native';
import { type ThemeColors, useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import { sumOf } from '@/lib/numbers/number';
import type { ChartValue } from './BarChart';

export const splitColors = ({ accent, warning, success, danger, textMuted }: ThemeColors): string[] => [
  accent,
  warning,
  '#14b8d4',
  success,
  danger,
  textMuted,
];

type Props = { data: readonly ChartValue[]; formatValue: (value: number) => string };

/** A bar that is divided into shares, with a line of text for each share. */
export function StackedSplit({ data, formatValue }: Props) {
  const theme = useTheme();
  const colors = splitColors(theme);
  const slices = data.filter(({ value }) => value > 0).map((slice, i) => ({ ...slice, color: colors[i % colors.length] }));
  const total = sumOf(slices, 'value');
  if (!total) return null;
  return (
    <View style={styles.split}>
      <View style={[styles.bar, { backgroundColor: theme.neutralSoft }]}>
        {slices.map(({ value, color }, i) => (
          <View key={i} style={{ flex: value / total, backgroundColor: color }} />
        ))}
      </View>
      <View style={styles.legend}>
        {slices.map(({ label, value, color }, i) => (
          <View key={i} style={styles.row}>
            <View style={[styles.dot, { backgroundColor: color }]} />
            <Txt v="small" color={theme.text} numberOfLines={1} style={styles.label}>
              {label}
            </Txt>
            <Txt v="small">{Math.round((value / total) * 100)}%</Txt>
            <Txt v="smallBold" numberOfLines={1} style={styles.value}>
              {formatValue(value)}
            </Txt>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  split: { gap: 12 },
  bar: { flexDirection: 'row', gap: 2, height: 14, borderRadius: 7, overflow: 'hidden' },
  legend: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  label: { flex: 1 },
  value: { minWidth: 64, textAlign: 'right' },
});
