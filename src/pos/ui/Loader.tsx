import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useBusyLayer } from '@/pos/data/busyLayer';
import { useGlobalStore } from '@/pos/data/globalState';

export const fullScreenOverlayProps = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;

/** Dims its parent and shows a spinner. */
export function Loader() {
  const color = useGlobalStore(({ state }) => state.main_color);
  return (
    <View testID="busy-layer" style={styles.overlay}>
      <ActivityIndicator color={color} />
    </View>
  );
}

/** Blocks taps while the till is busy. Each modal needs its own `BusyLayer`, because a modal is a window above the till. */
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
