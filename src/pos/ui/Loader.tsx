import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useBusyLayer } from '@/pos/data/busyLayer';
import { useGlobalStore } from '@/pos/data/globalState';

/** Pins an overlay to all edges of its parent. */
export const fullScreenOverlayProps = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;

/** Dims what it lies over while that is busy. */
export function Loader() {
  const color = useGlobalStore(({ state }) => state.main_color);
  return (
    <View testID="busy-layer" style={styles.overlay}>
      <ActivityIndicator color={color} />
    </View>
  );
}

/** Takes all touches while the till is busy. A modal is a window of its own, over the till's layer: it draws this one last. */
export const BusyLayer = () => (useBusyLayer((layer) => layer.busy) ? <Loader /> : null);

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
