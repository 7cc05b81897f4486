import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { ThemedText } from '@/ui/primitives/Themed';
import { useBarLooks } from './useBarLooks';

export type RankedItem = {
  label: string;
  /** Sets the length of the bar. */
  value: number;
  /** What is written at the end of the row. */
  display: string;
  note?: string;
};

/** Numbered rows with a bar each, in the order given. */
export function RankedList({ data, limit = 8 }: { data: readonly RankedItem[]; limit?: number }) {
  const { divider, neutralSoft } = useTheme();
  const looks = useBarLooks();
  const shown = data.slice(0, limit);
  const top = Math.max(1, ...shown.map(({ value }) => value));
  return shown.map(({ label, value, display, note }, i) => (
    <View key={i} style={[styles.item, i > 0 && [styles.divided, { borderTopColor: divider }]]}>
      <View style={styles.row}>
        <ThemedText type="smallBold" themeColor={i === 0 ? 'accent' : 'textMuted'} style={styles.rank}>
          {i + 1}
        </ThemedText>
        <View style={styles.texts}>
          <ThemedText type="smallBold" themeColor="textStrong" numberOfLines={1}>
            {label}
          </ThemedText>
          {!!note && (
            <ThemedText type="small" themeColor="textSecondary" numberOfLines={1}>
              {note}
            </ThemedText>
          )}
        </View>
        <ThemedText type="smallBold" themeColor="textStrong" numberOfLines={1}>
          {display}
        </ThemedText>
      </View>
      <View style={[styles.track, { backgroundColor: neutralSoft }]}>
        <View style={[styles.fill, i === 0 ? looks.first : looks.other, { width: `${Math.max(3, (value / top) * 100)}%` }]} />
      </View>
    </View>
  ));
}

const styles = StyleSheet.create({
  item: { paddingVertical: 10, gap: 8 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  rank: { width: 18 },
  texts: { flex: 1, minWidth: 0 },
  // Begins under the label.
  track: { marginLeft: 28, height: 6, borderRadius: 3, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: 3 },
});
