import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useBusyLayer } from '@/pos/data/busyLayer';
import { useGlobalStore } from '@/pos/data/globalState';

/** Makes an overlay fill its parent. */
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

/** Blocks all taps while the till is busy. A modal is a separate window above the till's layer, so each modal needs its own. */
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
