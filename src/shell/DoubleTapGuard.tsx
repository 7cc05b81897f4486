import { useNavigation } from 'expo-router';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

/** Longer than the pause in a double tap, but short, because the user may go back to the previous page at once. */
const IGNORE_TAPS_MS = 500;

/** Ignores the second tap of a double tap, which would open the next page twice on a slow phone. */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const leftAt = useRef(-Infinity);
  useEffect(
    () =>
      navigation.addListener('blur', () => {
        leftAt.current = performance.now();
      }),
    [navigation],
  );
  return (
    <View style={styles.page} onStartShouldSetResponderCapture={() => performance.now() - leftAt.current < IGNORE_TAPS_MS}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
