import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Bone, Shimmer } from '@/pos/kit/Shimmer';

const TicketBones = () => (
  <Card style={styles.stack}>
    <Bone w="55%" h={18} />
    <Bone w="35%" />
    <Bone h={40} />
    <Bone h={40} />
    <Bone h={48} r={14} />
  </Card>
);

export function KdsSkeleton({ isMobile, toolbar }: { isMobile?: boolean; toolbar?: boolean }) {
  const narrow = useWindowDimensions().width < 900;
  const stacked = isMobile ?? narrow;
  return (
    <Shimmer style={[styles.stack, toolbar && styles.page]}>
      {toolbar && (
        <>
          <Bone h={48} r={16} />
          <View style={styles.row}>
            {[72, 104, 96].map((width) => (
              <Bone key={width} w={width} h={40} r={20} />
            ))}
          </View>
          <Bone w={160} />
        </>
      )}
      <View style={stacked ? styles.stack : styles.row}>
        {[0, 1, 2].map((lane) => (
          <View key={lane} style={[styles.stack, !stacked && styles.lane]}>
            <Bone w="45%" h={22} />
            <TicketBones />
            {!stacked && <TicketBones />}
          </View>
        ))}
      </View>
    </Shimmer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', paddingHorizontal: 16, paddingTop: 4 },
  stack: { gap: 12 },
  row: { flexDirection: 'row', gap: 12 },
  lane: { flex: 1 },
});
