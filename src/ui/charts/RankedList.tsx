import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { useBarLooks } from './useBarLooks';

export type RankedItem = {
  label: string;
  /** The length of the bar. */
  value: number;
  /** The text at the end of the row. */
  display: string;
  note?: string;
};

/** Numbered rows with bars. The caller sorts the rows. */
export function RankedList({ data, limit = 8 }: { data: readonly RankedItem[]; limit?: number }) {
  const { color } = useUi();
  const barStyles = useBarLooks();
  const visibleItems = data.slice(0, limit);
  const highestValue = Math.max(1, ...visibleItems.map(({ value }) => value));
  return visibleItems.map(({ label, value, display, note }, i) => (
    <View key={i} style={[styles.item, i > 0 && [styles.divided, { borderTopColor: color.divider }]]}>
      <View style={styles.row}>
        <Txt v="smallBold" color={i === 0 ? color.accent : color.faint} style={styles.rank}>
          {i + 1}
        </Txt>
        <View style={styles.texts}>
          <Txt v="smallBold" numberOfLines={1}>
            {label}
          </Txt>
          {!!note && (
            <Txt v="small" numberOfLines={1}>
              {note}
            </Txt>
          )}
        </View>
        <Txt v="smallBold" numberOfLines={1}>
          {display}
        </Txt>
      </View>
      <View style={[styles.track, { backgroundColor: color.subtle }]}>
        <View
          style={[
            styles.fill,
            i === 0 ? barStyles.first : barStyles.other,
            { width: `${Math.max(3, (value / highestValue) * 100)}%` },
          ]}
        />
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
  // The bar starts below the label, not below the number.
  track: { marginLeft: 28, height: 6, borderRadius: 3, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: 3 },
});
