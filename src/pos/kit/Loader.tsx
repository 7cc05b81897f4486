import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useGlobalStore } from '@/pos/data/stores';

/** Pins an overlay to all edges of its parent. */
export const fullScreenOverlayProps = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;

/** Dims what it lies over while that is busy. */
export function Loader() {
  const color = useGlobalStore(({ state }) => state.main_color);
  return (
    <View style={styles.overlay}>
      <ActivityIndicator color={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...fullScreenOverlayProps,
    zIndex: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(43, 43, 43, 0.3)',
  },
});
