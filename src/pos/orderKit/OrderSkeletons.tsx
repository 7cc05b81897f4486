import { type DimensionValue, StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';

const range = (count: number) => Array.from({ length: count }, (_, i) => i);

function Bone({ w = '100%', h = 12, r = Math.min(8, h / 2) }: { w?: DimensionValue; h?: number; r?: number }) {
  const { color } = useUi();
  return <View style={{ width: w, height: h, borderRadius: r, backgroundColor: color.subtle }} />;
}

export const OrderCardsSkeleton = ({ count = 5, columns = 1 }) => (
  <View style={styles.grid}>
    {range(count).map((card) => (
      <View key={card} style={[styles.cell, { width: `${100 / columns}%` }]}>
        <Card style={styles.stack}>
          <View style={styles.row}>
            <Bone w={46} h={46} r={12} />
            <View style={styles.texts}>
              <Bone w="55%" h={14} />
              <Bone w="38%" h={10} />
            </View>
            <Bone w={64} h={22} r={11} />
          </View>
          <View style={styles.row}>
            <Bone w="45%" h={10} />
            <Bone w={80} h={16} />
          </View>
        </Card>
      </View>
    ))}
  </View>
);

export const OrderDetailSkeleton = () => (
  <View style={styles.stack}>
    <Card style={styles.row}>
      {range(4).map((step) => (
        <View key={step} style={[styles.texts, styles.centred]}>
          <Bone w={30} h={30} r={15} />
          <Bone w="70%" h={9} />
        </View>
      ))}
    </Card>
    {range(2).map((card) => (
      <Card key={card} style={styles.stack}>
        <Bone w="30%" h={14} />
        {range(3).map((line) => (
          <View key={line} style={styles.row}>
            <Bone w={44} h={44} r={12} />
            <View style={styles.texts}>
              <Bone w="60%" />
              <Bone w="35%" h={10} />
            </View>
            <Bone w={70} h={14} />
          </View>
        ))}
      </Card>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -5 },
  cell: { padding: 5 },
  stack: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  texts: { flex: 1, gap: 8 },
  centred: { alignItems: 'center' },
});
