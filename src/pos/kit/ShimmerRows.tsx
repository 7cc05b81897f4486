/*
 * Stands in for a list that is still loading: it draws `rows` equal rows with an optional picture
 * and two bars. A single Shimmer wraps them all, so they pulse together.
 */
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Bone, Shimmer } from './Shimmer';

type Props = {
  rows?: number;
  /** The size of the placeholder for a picture, or 0 for none. */
  thumb?: number;
  /**
   * Gives each row a filled, rounded box. Without it, a row has only vertical padding and takes on
   * the background behind it.
   */
  boxed?: boolean;
};

export function ShimmerRows({ rows = 2, thumb = 44, boxed = true }: Props) {
  const { color, radius } = useUi();
  const look = boxed ? { backgroundColor: color.surface, borderRadius: radius.tile, padding: 14 } : styles.bare;
  return (
    <Shimmer>
      {Array.from({ length: rows }, (_, row) => (
        <View key={row} style={[styles.row, look]}>
          {thumb > 0 && <Bone w={thumb} h={thumb} r={radius.icon} />}
          <View style={styles.bars}>
            <Bone w="50%" h={14} />
            <Bone w="80%" h={11} />
          </View>
        </View>
      ))}
    </Shimmer>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8 },
  bare: { paddingVertical: 8 },
  bars: { flex: 1, gap: 6 },
});
