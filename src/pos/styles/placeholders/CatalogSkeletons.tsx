import { View } from 'react-native';
import { themedSheet } from '@/pos/theme/active';
import { BW, C, R } from '@/pos/theme/mapping';
import { AfterAMoment } from './AfterAMoment';
import { ThemedShimmer } from './Shimmer';

const PRODUCTS = ['a', 'b', 'c', 'd', 'e', 'f'];

/** Stands in for the whole till while it starts: a header, a search field and two rows of products. */
export const StartupSkeleton = () => (
  <View accessibilityLabel="Loading Korvanta POS" style={styles.startup}>
    <AfterAMoment>
      <View style={styles.header}>
        <View>
          <ThemedShimmer width={96} height={12} />
          <ThemedShimmer width={180} height={24} mt={2} />
        </View>
        <ThemedShimmer width={120} height={46} borderRadius={R(16) as number} />
      </View>
      <ThemedShimmer height={54} borderRadius={R(20) as number} mb={5} />
      <View style={styles.grid}>
        {PRODUCTS.map((key) => (
          <View key={key} style={styles.cell}>
            <ProductCardSkeleton />
          </View>
        ))}
      </View>
    </AfterAMoment>
  </View>
);

const ProductCardSkeleton = () => (
  <View style={styles.card}>
    <ThemedShimmer height={132} borderRadius={0} />
    <View style={styles.body}>
      <View style={styles.row}>
        <ThemedShimmer width="42%" height={18} rounded="full" />
        <ThemedShimmer width={32} height={32} circle />
      </View>
      <ThemedShimmer width="82%" height={14} mt={2} />
      <ThemedShimmer width="56%" height={14} mt={1.5} />
      <ThemedShimmer width="40%" height={15} mt={2} />
      <ThemedShimmer height={44} borderRadius={16} mt={2} />
    </View>
  </View>
);

const styles = themedSheet(
  () =>
    ({
      startup: { flex: 1, width: '100%', paddingHorizontal: 16, paddingTop: 20, backgroundColor: C('#EEF2F4') },
      header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 20 },
      grid: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: 4, paddingHorizontal: 8 },
      cell: { width: `${100 / 3}%`, paddingHorizontal: 4, paddingBottom: 8 },
      card: {
        overflow: 'hidden',
        borderRadius: 17,
        backgroundColor: C('#FCFCFB'),
        borderWidth: BW(1) as number,
        borderColor: C('#DDE4EA', 'bd'),
      },
      body: { padding: 14 },
      row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    }) as const,
);
