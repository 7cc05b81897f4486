import { StyleSheet, View } from 'react-native';
import { Txt } from '@/kit/Txt';

export const Legend = ({ items }: { items: { label: string; color: string }[] }) => (
  <View style={styles.legend}>
    {items.map(({ label, color }) => (
      <View key={label} style={styles.item}>
        <View style={[styles.swatch, { backgroundColor: color }]} />
        <Txt v="small">{label}</Txt>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 4, marginTop: 8 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  swatch: { width: 10, height: 10, borderRadius: 3 },
});
