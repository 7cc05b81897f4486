import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { clamp } from '@/lib/numbers/number';

type Props = {
  percent: number;
  /** The minimum width in percent, so that a small percentage is visible. */
  least?: number;
  color?: string;
};

/** Shows a percentage as a bar. Screen readers skip the bar, because the page also shows the value as a text. */
export function ProportionBar({ percent, least = 0, color }: Props) {
  const { accent, neutralSoft } = useTheme();
  const width = `${clamp(percent, least, 100)}%` as const;
  return (
    <View aria-hidden style={[styles.track, { backgroundColor: neutralSoft }]}>
      <View style={[styles.fill, { width, backgroundColor: color ?? accent }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 8, borderRadius: 4, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: 4 },
});
